#pragma once

#include <span>

#include "engine/fields/EnumNames.h"

namespace Game::Managers::ChestManager {

enum class EChestType : int {
    StarChest = 0,
    LevelChest = 1,
    AdChest = 2,
    DailyReward = 3,
    SuperAdChest = 4,
};

inline constexpr Engine::EnumName<EChestType> chestTypeNames[] = {{EChestType::StarChest, "StarChest"},
                                                                  {EChestType::LevelChest, "LevelChest"},
                                                                  {EChestType::AdChest, "AdChest"},
                                                                  {EChestType::DailyReward, "DailyReward"},
                                                                  {EChestType::SuperAdChest, "SuperAdChest"}};
constexpr std::span<const Engine::EnumName<EChestType>> NamesOf(EChestType) {
    return chestTypeNames;
}

}  // namespace Game::Managers::ChestManager
