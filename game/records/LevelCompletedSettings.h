#pragma once

#include <vector>

namespace Game::Managers::LevelCompletedManager {

// One level that was won at least once.
struct LevelInfo {
    int Number = 0;
    bool IsStar = false;
    bool IsHardGems = false;
};

// The player's won levels, sorted by number; kept in the save.
struct Settings {
    std::vector<LevelInfo> CompletedLevel;
};

}  // namespace Game::Managers::LevelCompletedManager
