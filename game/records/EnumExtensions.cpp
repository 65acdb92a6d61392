/*
 * Translates between the enumerations of chests, boosters, rewards and analytics, and steps
 * through days and level groups. The translations name their cases and never cast, because equal
 * meanings have different numbers in different enumerations. Those for chest types, boosters and
 * reward kinds throw when nothing fits, while an unknown chest item becomes coins. The functions
 * share no state and can be called in any order.
 */
#include "game/records/EnumExtensions.h"
#include "engine/fields/EnumNames.h"

#include <fmt/format.h>

#include <stdexcept>

namespace Game::EnumExtensions {

using Managers::BoosterManager::BoosterType;
using Managers::ChestManager::ChestSetItemType;
using Managers::ChestManager::EChestType;
using Managers::DailyRewardsManager::EDay;
using Managers::VersionManager::GameLevelGroup;
using Rewards::ERewardKind;
using Systems::AnalyticsSystem::EAnalyticsItemType;
using Systems::AnalyticsSystem::EBuyItemReason;

namespace {

// Being noreturn, it lets a function end with this call after its switch, with no made-up value to
// return.
template <class E>
[[noreturn]] void ThrowNoConvert(E value) {
    throw std::logic_error(fmt::format("No convert {}", Engine::EnumToText(value)));
}

}  // namespace

EDay Next(EDay day) {
    // Day3 gives Day4, and Day7 wraps to Day1, as does a number above 7. The cast is valid because
    // the days are numbered without gaps.
    return day < EDay::Day7 ? static_cast<EDay>(static_cast<int>(day) + 1) : EDay::Day1;
}

EBuyItemReason GetBuyItemReason(EChestType type) {
    switch (type) {
        case EChestType::StarChest:
            return EBuyItemReason::ChestStar;
        case EChestType::LevelChest:
            return EBuyItemReason::ChestLevel;
        case EChestType::AdChest:
            return EBuyItemReason::ChestAd;
        case EChestType::DailyReward:
            return EBuyItemReason::DailyReward;
        case EChestType::SuperAdChest:
            return EBuyItemReason::ChestSuperAd;
    }
    // Reached only by a number that names no chest, since each named one has returned.
    ThrowNoConvert(type);
}

ERewardKind GetRewardKind(ChestSetItemType type) {
    switch (type) {
        case ChestSetItemType::Coin:
            return ERewardKind::Coins;
        case ChestSetItemType::Hammer:
            return ERewardKind::Hammer;
        case ChestSetItemType::SpeedBooster:
            return ERewardKind::SpeedBooster;
        case ChestSetItemType::ResourceBooster:
            return ERewardKind::ResourceBooster;
        // Chest items named after lives are given as energy or restores. LifesInfinity never
        // results from a chest item, and LifeInfinity becomes a kind that is counted in minutes,
        // not hours.
        case ChestSetItemType::LifeRestore:
            return ERewardKind::Restore;
        case ChestSetItemType::LifeIncreaseMax:
            return ERewardKind::EnergyMaximum;
        case ChestSetItemType::LifeInfinity:
            return ERewardKind::EnergyInfinity;
    }
    // Saved by a version that has more of them.
    return ERewardKind::Coins;
}

ERewardKind GetRewardKind(BoosterType type) {
    switch (type) {
        case BoosterType::Acceleration:
            return ERewardKind::SpeedBooster;
        case BoosterType::StartPack:
            return ERewardKind::ResourceBooster;
        // Listed by name instead of a default, so that a compiler can warn when a new booster is
        // missing from the switch.
        case BoosterType::None:
        case BoosterType::UpgradeBuildings:
            break;
    }
    ThrowNoConvert(type);
}

// The reverse of GetRewardKind for boosters: Acceleration becomes SpeedBooster there and comes
// back as Acceleration here. Kinds that aren't boosters throw.
BoosterType GetBoosterType(ERewardKind kind) {
    switch (kind) {
        case ERewardKind::SpeedBooster:
            return BoosterType::Acceleration;
        case ERewardKind::ResourceBooster:
            return BoosterType::StartPack;
        case ERewardKind::Coins:
        case ERewardKind::Hammer:
        case ERewardKind::Restore:
        case ERewardKind::EnergyMaximum:
        case ERewardKind::EnergyInfinity:
        case ERewardKind::LifesInfinity:
            break;
    }
    ThrowNoConvert(kind);
}

EAnalyticsItemType GetAnalyticsItemType(BoosterType type) {
    switch (type) {
        case BoosterType::Acceleration:
            return EAnalyticsItemType::SpeedMultiplier;
        case BoosterType::StartPack:
            return EAnalyticsItemType::ResourcesMultiplier;
        case BoosterType::None:
        case BoosterType::UpgradeBuildings:
            break;
    }
    ThrowNoConvert(type);
}

// In spite of the name there is no null: A gives an empty string.
std::string ToStringOrNull(GameLevelGroup group) {
    return group == GameLevelGroup::A ? std::string() : std::string(Engine::EnumToText(group));
}

GameLevelGroup Next(GameLevelGroup group) {
    switch (group) {
        case GameLevelGroup::A:
            return GameLevelGroup::B;
        case GameLevelGroup::B:
            return GameLevelGroup::C;
        case GameLevelGroup::C:
            return GameLevelGroup::A;
    }
    // Prints the number, as a value that gets here is none of the groups above.
    throw std::logic_error(fmt::format("Need next group for {}", static_cast<int>(group)));
}

}  // namespace Game::EnumExtensions
