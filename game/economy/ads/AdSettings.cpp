/*
 * Lists the ad settings by name for a field visitor and picks the interstitial pacing that applies
 * to a level. AdSystem reads the outcome: it chooses one AdSettings by the player's level group
 * and asks its Interstitial for the record of the current level.
 */
#include "game/economy/ads/AdSettings.h"

#include "engine/fields/FieldVisitor.h"

namespace Game::Systems {

void InterstitialRecord::Fields(Engine::FieldVisitor& visit) {
    visit("Level", Level)("Incounter", Incounter)("RWBonus", RWBonus);
}

void InterstitialSettings::Fields(Engine::FieldVisitor& visit) {
    visit("Records", Records);
    // GetForLevel falls back on the first record, so an empty list would leave it nothing to
    // return.
    visit.Check(!Records.empty(), "Records", "needs at least one record");
}

const InterstitialRecord& InterstitialSettings::GetForLevel(int level) const {
    // Going backwards through the ascending records finds the highest Level that is not above the
    // player's. With records for 1, 10 and 20, level 15 passes over 20 and gets the one for 10.
    for (auto record = Records.rbegin(); record != Records.rend(); ++record) {
        if (record->Level <= level) return *record;
    }
    // A level below the first record gets that first record. On an empty list at() throws.
    return Records.at(0);
}

void AdSettings::Fields(Engine::FieldVisitor& visit) {
    visit("AdDoubleRewardEnabled", AdDoubleRewardEnabled)("AdDoubleRewardLevelInterval",
                                                          AdDoubleRewardLevelInterval)(
        "AdDoubleRewardMinLevel", AdDoubleRewardMinLevel)("AdIgnoreDoubleRewardInterstitial",
                                                          AdIgnoreDoubleRewardInterstitial)(
        "AdEnergyTimeout", AdEnergyTimeout)("AdBoosterRewardLevelInterval", AdBoosterRewardLevelInterval)(
        "AdBoosterRewardTimeout", AdBoosterRewardTimeout)("AdBoosterRewardMinLevel", AdBoosterRewardMinLevel)(
        "Interstitial", Interstitial);
}

void CommonAdSettings::Fields(Engine::FieldVisitor& visit) {
    visit("GameId", GameId)("TestMode", TestMode)("AdBannerPlacement", AdBannerPlacement)(
        "AdDoubleRewardPlacement", AdDoubleRewardPlacement)("AdEnergyPlacement", AdEnergyPlacement)(
        "AdChestPlacement", AdChestPlacement)("AdExtraTimePlacement", AdExtraTimePlacement)(
        "AdInterstitialPlacement", AdInterstitialPlacement)(
        "AdChestDoubleRewardPlacement", AdChestDoubleRewardPlacement)("AdBoosterRewardPlacement",
                                                                      AdBoosterRewardPlacement);
}

void AdGroupSettings::Fields(Engine::FieldVisitor& visit) {
    visit("AdSettingsA", AdSettingsA)("AdSettingsB", AdSettingsB)("AdSettingsC", AdSettingsC);
}

}  // namespace Game::Systems
