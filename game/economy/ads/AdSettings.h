#pragma once

#include <string>
#include <vector>

#include "engine/Forward.h"

namespace Game::Systems {

// How often ads interrupt the game from a level on. Both count loads of levels.
struct InterstitialRecord {
    int Level = 0;
    // Between two interstitials.
    int Incounter = 0;
    // By how much a rewarded ad puts the next one off.
    int RWBonus = 0;

    void Fields(Engine::FieldVisitor& visit);
};

struct InterstitialSettings {
    // By ascending level; at least one.
    std::vector<InterstitialRecord> Records;

    const InterstitialRecord& GetForLevel(int level) const;
    void Fields(Engine::FieldVisitor& visit);
};

// When one group of players is offered ads. Level numbers count from 1, times are in seconds.
struct AdSettings {
    bool AdDoubleRewardEnabled = true;
    int AdDoubleRewardLevelInterval = 5;
    int AdDoubleRewardMinLevel = 4;
    // From here on, whoever declines to double his coins sees an interstitial.
    int AdIgnoreDoubleRewardInterstitial = 20;
    double AdEnergyTimeout = 86400;
    int AdBoosterRewardLevelInterval = 2;
    double AdBoosterRewardTimeout = 300;
    int AdBoosterRewardMinLevel = 10;
    InterstitialSettings Interstitial;

    void Fields(Engine::FieldVisitor& visit);
};

// The network's names for what the game shows.
struct CommonAdSettings {
    std::string GameId = "brennvale";
    bool TestMode = false;
    std::string AdBannerPlacement = "banner";
    std::string AdDoubleRewardPlacement = "rewardedVideo";
    std::string AdEnergyPlacement = "rewardedVideo";
    std::string AdChestPlacement = "rewardedVideo";
    std::string AdExtraTimePlacement = "rewardedVideo";
    std::string AdInterstitialPlacement = "video";
    std::string AdChestDoubleRewardPlacement = "rewardedVideo";
    std::string AdBoosterRewardPlacement = "rewardedVideo";

    void Fields(Engine::FieldVisitor& visit);
};

struct AdGroupSettings {
    AdSettings AdSettingsA;
    AdSettings AdSettingsB;
    AdSettings AdSettingsC;

    void Fields(Engine::FieldVisitor& visit);
};

}  // namespace Game::Systems
