#pragma once

#include <string>

#include "game/records/BonusPlayerSettings.h"
#include "game/records/BoosterPlayerSettings.h"
#include "game/records/ChestSet.h"
#include "game/records/DailyRewardsSettings.h"
#include "game/records/EBuyItemReason.h"
#include "game/records/EChestType.h"
#include "game/shared/GameVersion.h"

// What one enumeration means in terms of another. Values without a counterpart throw std::logic_error.
namespace Game::EnumExtensions {

// After the seventh day comes the first.
Managers::DailyRewardsManager::EDay Next(Managers::DailyRewardsManager::EDay day);

Systems::AnalyticsSystem::EBuyItemReason GetBuyItemReason(Managers::ChestManager::EChestType type);
Managers::BoosterManager::BoosterType GetBoosterType(Managers::ChestManager::ChestSetItemType type);
Managers::BonusManager::BonusType GetBonusType(Managers::ChestManager::ChestSetItemType type);

// How names of scenes and settings end for the group: nothing for A.
std::string ToStringOrNull(Managers::VersionManager::GameLevelGroup group);
// After C comes A.
Managers::VersionManager::GameLevelGroup Next(Managers::VersionManager::GameLevelGroup group);

}  // namespace Game::EnumExtensions
