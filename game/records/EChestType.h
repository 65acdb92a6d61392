/*
 * Tells chests apart by their source; GetBuyItemReason turns each into a reason for analytics.
 */
#pragma once

namespace Game::Managers::ChestManager {

enum class EChestType : int {
    StarChest = 0,
    LevelChest = 1,
    AdChest = 2,
    DailyReward = 3,
    SuperAdChest = 4,
};

}  // namespace Game::Managers::ChestManager
