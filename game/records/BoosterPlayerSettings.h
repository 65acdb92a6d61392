#pragma once

#include <span>
#include <utility>
#include <vector>

#include "engine/fields/EnumNames.h"

namespace Game::Managers::BoosterManager {

enum class BoosterType : int { None = 0, Acceleration = 1, StartPack = 2, UpgradeBuildings = 3 };

inline constexpr Engine::EnumName<BoosterType> boosterTypeNames[] = {
    {BoosterType::None, "None"},
    {BoosterType::Acceleration, "Acceleration"},
    {BoosterType::StartPack, "StartPack"},
    {BoosterType::UpgradeBuildings, "UpgradeBuildings"}};
constexpr std::span<const Engine::EnumName<BoosterType>> NamesOf(BoosterType) {
    return boosterTypeNames;
}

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
