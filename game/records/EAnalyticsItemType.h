/*
 * Numbers items for analytics. ChestSetItemType numbers them differently, so a cast between the
 * two is wrong: Coin is 10 here and 0 there.
 */
#pragma once

namespace Game::Systems::AnalyticsSystem {

// What players obtain and spend.
enum class EAnalyticsItemType : int {
    SpeedMultiplier = 0,
    ResourcesMultiplier = 1,
    Hammer = 2,
    BoostExtraTime = 3,
    LifeRestore = 4,
    EnergyRestore = 5,
    LifeIncreaseMax = 6,
    LifeInfinity = 7,
    EnergyIncreaseMax = 8,
    EnergyInfinity = 9,
    Coin = 10,
};

}  // namespace Game::Systems::AnalyticsSystem
