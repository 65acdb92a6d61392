#pragma once

#include <string>

#include "game/records/BoosterPlayerSettings.h"
#include "game/records/ChestSet.h"
#include "game/records/DailyRewardsSettings.h"
#include "game/records/EAnalyticsItemType.h"
#include "game/records/EBuyItemReason.h"
#include "game/records/EChestType.h"
#include "game/records/ERewardKind.h"
#include "game/shared/GameVersion.h"

// What one enumeration means in terms of another. Values without a counterpart throw std::logic_error.
namespace Game::EnumExtensions {

// After the seventh day comes the first.
Managers::DailyRewardsManager::EDay Next(Managers::DailyRewardsManager::EDay day);

Systems::AnalyticsSystem::EBuyItemReason GetBuyItemReason(Managers::ChestManager::EChestType type);
Rewards::ERewardKind GetRewardKind(Managers::ChestManager::ChestSetItemType type);

// Boosters that players can get have a reward's kind, and one by which they are reported.
Rewards::ERewardKind GetRewardKind(Managers::BoosterManager::BoosterType type);
Managers::BoosterManager::BoosterType GetBoosterType(Rewards::ERewardKind kind);
Systems::AnalyticsSystem::EAnalyticsItemType GetAnalyticsItemType(Managers::BoosterManager::BoosterType type);

// How names of scenes and settings end for the group: nothing for A.
std::string ToStringOrNull(Managers::VersionManager::GameLevelGroup group);
// After C comes A.
Managers::VersionManager::GameLevelGroup Next(Managers::VersionManager::GameLevelGroup group);

}  // namespace Game::EnumExtensions
