#pragma once

namespace Game::Systems::AnalyticsSystem {

enum class EAdType : int { Banner = 0, RewardedVideo = 1, Interstitial = 2 };

// What an ad was watched for.
enum class EAdPlacement : int {
    AdChest = 0,
    DoubleCoins = 1,
    DoubleChest = 2,
    RandomBooster = 3,
    EnergyForAd = 4,
    None = 5,
    AdExtraTime = 6,
};

}  // namespace Game::Systems::AnalyticsSystem
