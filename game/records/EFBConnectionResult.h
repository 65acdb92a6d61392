#pragma once

namespace Game::Systems::AnalyticsSystem {

// How the login to the social network ended.
enum class EFBConnectionResult : int { Success = 0, Fail = 1 };

}  // namespace Game::Systems::AnalyticsSystem
