#pragma once

namespace Game::Systems::AnalyticsSystem {

// Why the player obtained an item.
enum class EBuyItemReason : int {
    Market = 0,
    ChestStar = 1,
    ChestLevel = 2,
    LevelWon = 3,
    ExtraTimePromo = 4,
    Tutorial = 5,
    ChestAd = 6,
    DailyReward = 7,
    ExtraAd = 8,
    ChestSuperAd = 9,
    StorageAd = 10,
    FBConnection = 11,
};

}  // namespace Game::Systems::AnalyticsSystem
