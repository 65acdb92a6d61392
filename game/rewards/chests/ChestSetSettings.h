#pragma once

#include <array>
#include <vector>

#include "game/records/ChestSet.h"
#include "game/records/DailyRewardsSettings.h"

namespace Game::Managers::ChestManager {

// What is in the chests and the daily rewards of one group of players, and when chests come.
struct ChestSetSettings {
    using Containers = std::vector<ChestSetContainer>;
    using Sets = std::vector<ChestSet>;

    // In the order in which the player gets them.
    Containers AdChestSets;
    Containers SuperAdChestSets;
    Containers LevelChestSets;
    Containers StarChestSets;
    std::array<Sets, 7> RewardDaySets;

    // A level chest comes after so many levels, and once after each of the overridden ones.
    int LevelCompleteCount = 10;
    std::vector<int> LevelChestOverridedLevels{5};

    // Levels count from 0. The next ad chest comes after the minutes or the levels, whichever pass first.
    int AdChestMinimumLevel = 15;
    int AdChestIntervalInMinutes = 24;
    int AdChestIntervalInLevels = 10;

    // So many watched ads fill one.
    int SuperAdChestCount = 10;
    bool SuperAdEnabled = false;
    int SuperAdChestShowLevel = 28;

    void Fields(Engine::FieldVisitor& visit);
    // The first day's for anything that is no day.
    const Sets& GetRewardForDay(DailyRewardsManager::EDay day) const;
};

}  // namespace Game::Managers::ChestManager
