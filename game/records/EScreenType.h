/*
 * Gives the reported windows fixed numbers, written out so that a new entry doesn't shift the
 * others.
 */
#pragma once

namespace Game::Systems::AnalyticsSystem {

// Windows whose visits are reported.
enum class EScreenType : int {
    Briefing = 0,
    BuyBonus = 1,
    BuyBooster = 2,
    BuyLife = 3,
    PremiumMarket = 4,
    ChestStar = 5,
    ChestLevel = 6,
    MenuTutorial = 7,
    PurchaseError = 8,
    ChestLevelPopup = 9,
    ChestStarPopup = 10,
    Settings = 11,
    Update = 12,
    NoGemsPopup = 13,
    LifeStorage = 14,
    Rate = 15,
    Feedback = 16,
    Support = 17,
    EnergyStorage = 18,
    BuyEnergy = 19,
    ChestAd = 20,
    DailyRewards = 21,
    LevelBriefing = 22,
    // Here the popup comes before its window, 23 and 24; for the star chest the window is 5 and
    // the popup 10.
    ChestSuperAdPopup = 23,
    ChestSuperAd = 24,
    FacebookLogin = 25,
};

}  // namespace Game::Systems::AnalyticsSystem
