#include "game/rewards/Reward.h"

namespace Game::Rewards {

namespace {

using Managers::ChestManager::ChestSetItemType;

ERewardKind ToKind(ChestSetItemType type) {
    switch (type) {
        case ChestSetItemType::Coin:
            return ERewardKind::Coins;
        case ChestSetItemType::Hammer:
            return ERewardKind::Hammer;
        case ChestSetItemType::SpeedBooster:
            return ERewardKind::SpeedBooster;
        case ChestSetItemType::ResourceBooster:
            return ERewardKind::ResourceBooster;
        case ChestSetItemType::LifeRestore:
            return ERewardKind::Restore;
        case ChestSetItemType::LifeIncreaseMax:
            return ERewardKind::EnergyMaximum;
        case ChestSetItemType::LifeInfinity:
            return ERewardKind::EnergyInfinity;
    }
    return ERewardKind::Coins;
}

}  // namespace

std::vector<Reward> ToRewards(const std::vector<Managers::ChestManager::ChestSetItem>& items) {
    std::vector<Reward> rewards;
    for (const auto& item : items) rewards.push_back({ToKind(item.ItemType), item.Count});
    return rewards;
}

}  // namespace Game::Rewards
