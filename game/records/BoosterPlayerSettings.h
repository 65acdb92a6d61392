#pragma once

#include <utility>
#include <vector>

namespace Game::Managers::BoosterManager {

enum class BoosterType : int { None = 0, Acceleration = 1, StartPack = 2, UpgradeBuildings = 3 };

// What the player has of one booster; kept in the save.
struct BoosterPlayerSettings {
    BoosterType Type = BoosterType::None;
    int CountBooster = 0;
};

// Free boosters granted for single levels, with the 1-based level number; kept in the save.
struct BoosterPromoSettings {
    std::vector<std::pair<BoosterType, int>> promoBoosters;
};

}  // namespace Game::Managers::BoosterManager
