#pragma once

namespace Game::Systems::AnalyticsSystem {

// What brought the player into the game.
enum class EAnalyticsSessionBeginType : int { Empty = 0, Push = 1 };

}  // namespace Game::Systems::AnalyticsSystem
