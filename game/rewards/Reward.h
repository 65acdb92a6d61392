#pragma once

#include <optional>
#include <vector>

#include "engine/base/Geometry.h"
#include "game/records/ChestSet.h"
#include "game/records/EAnalyticsItemType.h"
#include "game/records/EBuyItemReason.h"
#include "game/records/EGameAccessType.h"
#include "game/records/ERewardKind.h"
#include "game/records/EnergyStorage.h"
#include "game/records/LifeStorage.h"

namespace Game::Rewards {

struct Reward {
    ERewardKind Kind = ERewardKind::Coins;
    int Count = 0;

    friend bool operator==(const Reward&, const Reward&) = default;
};

// A reward as analytics count it.
struct ReportedItem {
    Systems::AnalyticsSystem::EAnalyticsItemType Type;
    int Count;
};
// `access`: what the player pays for levels with.
ReportedItem ToReportedItem(const Reward& reward, Managers::GameAccessManager::EGameAccessType access);

// What a chest holds, as rewards.
std::vector<Reward> ToRewards(const std::vector<Managers::ChestManager::ChestSetItem>& items);

// How restores are split between the counter and the storage when a part of one is missing.
enum class ERestoreRounding : int {
    // Only what fits whole goes to the counter.
    Down,
    // The last one may fill it up; where at most half of one is missing, it comes on top.
    Up,
};

// Icons that fly from a place on the screen, in pixels, to the counters of the menu.
struct RewardFlight {
    Engine::Vec3 Position;
    // Coins fly to the home button rather than to their counter.
    bool CoinsToHome = false;
    // Hammers and boosters fly as well.
    bool WithItems = false;
};

struct RewardOrigin {
    // Reported with each item, unless it was bought.
    std::optional<Systems::AnalyticsSystem::EBuyItemReason> Reason = {};
    Managers::EnergyStorageManager::EnergyStorage::ESourceType EnergySource =
        Managers::EnergyStorageManager::EnergyStorage::ESourceType::User;
    Managers::LifeStorageManager::LifeStorage::ESourceType LifeSource =
        Managers::LifeStorageManager::LifeStorage::ESourceType::User;
    ERestoreRounding Rounding = ERestoreRounding::Up;
    // Without one the counters change at once.
    std::optional<RewardFlight> Flight = {};
};

}  // namespace Game::Rewards
