/*
 * Binds the chest tables and timing numbers of one group to their field names, checks the level
 * interval and looks up a day's reward table.
 */
#include "game/rewards/chests/ChestSetSettings.h"

#include "engine/fields/AssetType.h"

namespace Game::Managers::ChestManager {

BRENNVALE_SETTINGS(ChestSetSettings);

void ChestSetSettings::Fields(Engine::FieldVisitor& visit) {
    visit("AdChestSets", AdChestSets)("SuperAdChestSets", SuperAdChestSets)("LevelChestSets", LevelChestSets)(
        "StarChestSets", StarChestSets);
    // The names count from 1 and the array from 0: RewardDaySets[0] is read as RewardDay1Sets.
    for (std::size_t i = 0; i < RewardDaySets.size(); ++i) {
        visit("RewardDay" + std::to_string(i + 1) + "Sets", RewardDaySets[i]);
    }
    visit("LevelCompleteCount", LevelCompleteCount)("LevelChestOverridedLevels", LevelChestOverridedLevels);
    visit("AdChestMinimumLevel", AdChestMinimumLevel)("AdChestIntervalInMinutes", AdChestIntervalInMinutes)(
        "AdChestIntervalInLevels", AdChestIntervalInLevels);
    visit("SuperAdChestCount", SuperAdChestCount)("SuperAdEnabled", SuperAdEnabled)("SuperAdChestShowLevel",
                                                                                    SuperAdChestShowLevel);
    visit.Check(LevelCompleteCount > 0, "LevelCompleteCount", "has to be above 0");
}

const ChestSetSettings::Sets& ChestSetSettings::GetRewardForDay(DailyRewardsManager::EDay day) const {
    // A day of value 1 gives index 0. A value of 0 wraps round to the largest std::size_t, so the
    // one upper bound test catches it as well as 8.
    const auto index = static_cast<std::size_t>(day) - 1;
    return RewardDaySets[index < RewardDaySets.size() ? index : 0];
}

}  // namespace Game::Managers::ChestManager
