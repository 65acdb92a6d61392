#pragma once

namespace Game::Systems::AnalyticsSystem {

// How a level was left before its end.
enum class ELevelQuitReason : int { QuitToMenu = 0, CloseApp = 1 };

}  // namespace Game::Systems::AnalyticsSystem
