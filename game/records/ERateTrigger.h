#pragma once

namespace Game::Managers::RateManager {

// What opened the window that asks for a rating.
enum class ERateTrigger : int {
    Unknown = 0,
    StarChest = 1,
    LevelChest = 2,
    AdChest = 3,
    Settings = 4,
    SuperAdChest = 5,
};

}  // namespace Game::Managers::RateManager
