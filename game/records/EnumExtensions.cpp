#include "game/records/EnumExtensions.h"
#include "engine/fields/EnumNames.h"

#include <fmt/format.h>

#include <stdexcept>

namespace Game::EnumExtensions {

using Managers::BonusManager::BonusType;
using Managers::BoosterManager::BoosterType;
using Managers::ChestManager::ChestSetItemType;
using Managers::ChestManager::EChestType;
using Managers::DailyRewardsManager::EDay;
using Managers::VersionManager::GameLevelGroup;
using Systems::AnalyticsSystem::EBuyItemReason;

namespace {

template <class E>
[[noreturn]] void ThrowNoConvert(E value) {
    throw std::logic_error(fmt::format("No convert {}", Engine::EnumToText(value)));
}

}  // namespace

EDay Next(EDay day) {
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
    ThrowNoConvert(type);
}

BoosterType GetBoosterType(ChestSetItemType type) {
    if (type == ChestSetItemType::SpeedBooster) return BoosterType::Acceleration;
    if (type == ChestSetItemType::ResourceBooster) return BoosterType::StartPack;
    ThrowNoConvert(type);
}

BonusType GetBonusType(ChestSetItemType type) {
    if (type == ChestSetItemType::Hammer) return BonusType::MultifunctionalHammer;
    ThrowNoConvert(type);
}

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
    throw std::logic_error(fmt::format("Need next group for {}", static_cast<int>(group)));
}

}  // namespace Game::EnumExtensions
