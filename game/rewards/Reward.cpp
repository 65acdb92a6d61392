/*
 * Translates rewards: into the items that analytics count, and from the contents of a chest.
 * Neither function changes any state.
 */
#include "game/rewards/Reward.h"

#include "game/records/EnumExtensions.h"

namespace Game::Rewards {

namespace {

using Managers::GameAccessManager::EGameAccessType;
using Systems::AnalyticsSystem::EAnalyticsItemType;

// As what one restore is reported, whatever a level costs.
constexpr int reportedEnergy = 10;

}  // namespace

// The same reward is reported as an energy or a life item, depending on what the player pays for
// levels with.
ReportedItem ToReportedItem(const Reward& reward, EGameAccessType access) {
    using enum EAnalyticsItemType;
    const bool isEnergy = access == EGameAccessType::Energy;
    const int count = reward.Count;
    switch (reward.Kind) {
        case ERewardKind::Coins:
            return {Coin, count};
        case ERewardKind::Hammer:
            return {Hammer, count};
        case ERewardKind::SpeedBooster:
            return {SpeedMultiplier, count};
        case ERewardKind::ResourceBooster:
            return {ResourcesMultiplier, count};
        case ERewardKind::Restore:
            // Three restores are reported as 30 energy, or as 3 lives.
            return isEnergy ? ReportedItem{EnergyRestore, count * reportedEnergy}
                            : ReportedItem{LifeRestore, count};
        // Reported as one step, whatever the count.
        case ERewardKind::EnergyMaximum:
            return {isEnergy ? EnergyIncreaseMax : LifeIncreaseMax, 1};
        case ERewardKind::EnergyInfinity:
            return {isEnergy ? EnergyInfinity : LifeInfinity, count};
        // Names lives outright, so the access type does not matter here.
        case ERewardKind::LifesInfinity:
            return {LifeInfinity, count};
    }
    // Reached only by a kind that no case names; it counts as no coins.
    return {Coin, 0};
}

// Keeps the order and any duplicates; RewardGiver merges them later.
std::vector<Reward> ToRewards(const std::vector<Managers::ChestManager::ChestSetItem>& items) {
    std::vector<Reward> rewards;
    for (const auto& item : items)
        rewards.push_back({EnumExtensions::GetRewardKind(item.ItemType), item.Count});
    return rewards;
}

}  // namespace Game::Rewards
