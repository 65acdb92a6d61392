/*
 * Decides when an ad may be offered, has the network show it and notes in the save what it used
 * up. The rewarded shows all run through ShowRewardedAd, which waits for the result, does the
 * placement's bookkeeping and fires AdShowedSignal. Scores and times live in the active save and
 * are fetched anew at each use. Interstitials and the banner skip the bookkeeping and are held
 * back from paying players.
 */
#include "game/economy/ads/AdSystem.h"

#include <algorithm>

#include "engine/fields/EnumNames.h"
#include "engine/signals/SignalBus.h"
#include "game/core/network/NetworkTimeManager.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/shared/GameVersion.h"
#include "game/shared/INetworkTimeManager.h"
#include "game/shared/LogSystem.h"

namespace Game::Systems {

using AnalyticsSystem::EAdPlacement;
using AnalyticsSystem::EAdType;

AdSystem::AdSystem(const AdGroupSettings& settings, const CommonAdSettings& commonSettings,
                   IAdSystem& network, Managers::SaveManager::ISaveManager& saveManager,
                   Managers::NetworkTimeManager::INetworkTimeManager& time, Engine::SignalBus& signalBus)
    : _settings(settings),
      _commonSettings(commonSettings),
      _network(network),
      _saveManager(saveManager),
      _time(time),
      _signalBus(signalBus) {
    // This reads the save while the object is being built, so an active storage has to exist by
    // then.
    _network.Initialize(Save().GetIsPayUser());
}

void AdSystem::Initialize() {
    _signalBus.Subscribe<Managers::NetworkTimeManager::NetworkTimeReloadedSignal>(
        this, &AdSystem::OnNetworkTimeReloaded);
}

// The clock may have been ahead. Nobody waits for a day that was never there.
void AdSystem::OnNetworkTimeReloaded() {
    const double now = _time.GetTotalSeconds();
    auto& save = Save();
    // A stored time ahead of now would make the time passed negative. With 5000 stored, now at
    // 1000 and a timeout of 300, the offer would stay shut until 5300; pulled back to 1000, it
    // opens after 1300.
    if (save.GetLastTimeAdEnergyReward() > now) save.SetLastTimeAdEnergyReward(now);
    if (save.GetLastTimeAdBoosterReward() > now) save.SetLastTimeAdBoosterReward(now);
    if (save.GetLastTimeAdExtraTimeReward() > now) save.SetLastTimeAdExtraTimeReward(now);
    if (save.GetLastTimeAdChestOpened() > now) save.SetLastTimeAdChestOpened(now);
}

Managers::SaveManager::ISaveStorage& AdSystem::Save() const {
    // Looked up on each call and not kept, so a change of the active storage takes effect at once.
    return *_saveManager.GetActiveStorage();
}

const AdSettings& AdSystem::GetSettings() const {
    // Pointers go in so that the result refers to the settings themselves and not to a copy.
    return *Managers::VersionManager::GetLevelGroupValue(Save().GetLevelGroup(), &_settings.AdSettingsA,
                                                         &_settings.AdSettingsB, &_settings.AdSettingsC);
}

const InterstitialRecord& AdSystem::GetPacing() const {
    return GetSettings().Interstitial.GetForLevel(Save().GetCurrentLevel());
}

// ---- For a reward

bool AdSystem::IsAdChestPlacementReady() const {
    return IsReady(_commonSettings.AdChestPlacement);
}

AdSystem::Result AdSystem::ShowAdChestAds(const AdReward& reward) {
    return ShowRewardedAd(_commonSettings.AdChestPlacement, EAdPlacement::AdChest, reward);
}

bool AdSystem::IsAdDoubleChestRewardReadyToShow() const {
    return IsReady(_commonSettings.AdChestDoubleRewardPlacement);
}

AdSystem::Result AdSystem::ShowAdChestDoubleReward(const AdReward& reward) {
    return ShowRewardedAd(_commonSettings.AdChestDoubleRewardPlacement, EAdPlacement::DoubleChest, reward);
}

bool AdSystem::IsAdEnergyRewardReadyToShow() const {
    const double passed = _time.GetTotalSeconds() - Save().GetLastTimeAdEnergyReward();
    // The comparison is strict: with the default of 86400 an offer opens once more than a full day
    // has passed.
    return IsReady(_commonSettings.AdEnergyPlacement) && passed > GetSettings().AdEnergyTimeout;
}

AdSystem::Result AdSystem::ShowAdEnergyReward(const AdReward& reward) {
    // The time is taken when the ad has ended, not when it was asked for.
    return ShowRewardedAd(_commonSettings.AdEnergyPlacement, EAdPlacement::EnergyForAd, reward,
                          [this] { Save().SetLastTimeAdEnergyReward(_time.GetTotalSeconds()); });
}

bool AdSystem::IsAdBoosterRewardReadyToShow(int level) const {
    auto& save = Save();
    auto& settings = GetSettings();
    if (level < settings.AdBoosterRewardMinLevel) return false;
    if (save.GetIsPayUser()) {
        LogSystem::Trace("[ADBOOSTER] Paying user, disabled.");
        return false;
    }
    const double passed = _time.GetTotalSeconds() - save.GetLastTimeAdBoosterReward();
    // It puts off the interstitial that would come after this level.
    const bool allowedByInterstitial = save.GetInterstitialScore() == 1;
    LogSystem::Trace(
        fmt::format("[ADBOOSTER] All ad type mode: allowedByInterstitial: {}", allowedByInterstitial));
    // The score has to be below zero, not just at it. A watched ad sets it to
    // AdBoosterRewardLevelInterval, 2 by default, and each load of a level takes one off: 1, 0,
    // then -1, so the third load opens the offer again.
    return save.GetAdBoosterRewardScore() < 0 && passed > settings.AdBoosterRewardTimeout &&
           allowedByInterstitial && IsReady(_commonSettings.AdBoosterRewardPlacement);
}

AdSystem::Result AdSystem::ShowAdBoosterReward(const AdReward& reward) {
    return ShowRewardedAd(_commonSettings.AdBoosterRewardPlacement, EAdPlacement::RandomBooster, reward,
                          [this] {
                              Save().SetLastTimeAdBoosterReward(_time.GetTotalSeconds());
                              Save().SetAdBoosterRewardScore(GetSettings().AdBoosterRewardLevelInterval);
                          });
}

bool AdSystem::IsAdDoubleRewardReadyToShow(int level) const {
    auto& settings = GetSettings();
    // The last doubled level and `level` both count from 0, so their difference needs no
    // correction, while the minimum counts from 1 and needs the + 1. With the defaults, doubling
    // at level 7 shuts the offer until 12, and level 3 is the first that reaches the minimum of 4.
    return level - Save().GetLastLevelDoubleReward() >= settings.AdDoubleRewardLevelInterval &&
           IsReady(_commonSettings.AdDoubleRewardPlacement) && settings.AdDoubleRewardEnabled &&
           level + 1 >= settings.AdDoubleRewardMinLevel;
}

AdSystem::Result AdSystem::ShowAdDoubleReward(int level, const AdReward& reward) {
    // The level is captured by value, so the one noted is the one the ad was offered for, whatever
    // is current when it ends.
    return ShowRewardedAd(_commonSettings.AdDoubleRewardPlacement, EAdPlacement::DoubleCoins, reward,
                          [this, level] { Save().SetLastLevelDoubleReward(level); });
}

AdSystem::Result AdSystem::ShowAdExtraTimeReward(const AdReward& reward) {
    return ShowRewardedAd(_commonSettings.AdExtraTimePlacement, EAdPlacement::AdExtraTime, reward,
                          [this] { Save().SetLastTimeAdExtraTimeReward(_time.GetTotalSeconds()); });
}

AdSystem::Result AdSystem::ShowRewardedAd(const std::string& placement, EAdPlacement purpose,
                                          const AdReward& reward, std::function<void()> onShown) {
    // The ad may end long after this method has returned, so the reward and `onShown` are kept by
    // value in the continuation. It also uses `this` and is therefore bound to the token of
    // `_lifetime`.
    return _network.ShowRewarded(AdTypes::Rewarded, placement)
        .Then(
            [this, purpose, reward, onShown = std::move(onShown)](AdShowResult result) {
                IncreaseInterstitialScore();
                // Leaving here keeps the timeout or level interval unspent, so the player can try
                // again. A skipped ad goes on like a finished one.
                if (result == AdShowResult::Failed) return result;
                // The save is brought up to date before the signal, so its listeners already see
                // the offer as used.
                if (onShown) onShown();
                _signalBus.Fire(AdShowedSignal{EAdType::RewardedVideo, purpose, reward});
                return result;
            },
            _lifetime.GetToken());
}

// ---- In between

bool AdSystem::IsAdDoubleRewardInterstitialToShow(int level) const {
    // `level` counts from 0 and the setting from 1: with the default of 20, level 19 is the first
    // to qualify.
    return level + 1 >= GetSettings().AdIgnoreDoubleRewardInterstitial;
}

AdSystem::Result AdSystem::ShowInterstitial() {
    // Paying players get a result without the network being asked, and no signal is fired.
    if (Save().GetIsPayUser()) return Result::Resolved(AdShowResult::Failed);
    return _network.ShowInterstitial(AdTypes::Interstitial, _commonSettings.AdInterstitialPlacement)
        .Then(
            [this](AdShowResult result) {
                LogSystem::Trace(
                    fmt::format("Show interstitial ads with result: {}", Engine::EnumToText(result)));
                // A skipped interstitial was still seen, so it is announced too, with no placement
                // and an empty reward.
                if (result != AdShowResult::Failed) {
                    _signalBus.Fire(AdShowedSignal{EAdType::Interstitial, EAdPlacement::None, {}});
                }
                return result;
            },
            _lifetime.GetToken());
}

void AdSystem::ShowBottomBanner() {
    if (Save().GetIsPayUser()) return;
    _network.ShowBanner(AdTypes::BannerBottom, _commonSettings.AdBannerPlacement)
        .Then(
            [this](AdShowResult result) {
                if (result == AdShowResult::Failed) return;
                _signalBus.Fire(AdShowedSignal{EAdType::Banner, EAdPlacement::None, {}});
            },
            _lifetime.GetToken());
}

void AdSystem::HideBottomBanner() {
    // There is no check for paying players here, so a banner that was up before the purchase can
    // still be taken down.
    _network.HideBanner(AdTypes::BannerBottom, _commonSettings.AdBannerPlacement);
}

int AdSystem::GetInterstitialScore() const {
    return Save().GetInterstitialScore();
}

void AdSystem::SetInterstitialScore(int score) {
    Save().SetInterstitialScore(score);
    LogSystem::Trace(fmt::format("Interstitial score: {}", score));
}

void AdSystem::ResetInterstitialScore() {
    Save().SetInterstitialScore(GetPacing().Incounter);
}

void AdSystem::IncreaseInterstitialScore() {
    auto& pacing = GetPacing();
    // The bonus cannot pile up beyond two loads over the normal interval. With an Incounter of 3
    // and an RWBonus of 2, a score of 2 rises to 4, and the next bonus stops at 5 instead of 6.
    SetInterstitialScore(std::min(GetInterstitialScore() + pacing.RWBonus, pacing.Incounter + 2));
}

void AdSystem::DecreaseInterstitialScore() {
    // The score stays at 0 until it is reset or a bonus raises it.
    SetInterstitialScore(std::max(GetInterstitialScore() - 1, 0));
}

void AdSystem::DecreaseAdBoosterRewardScore() {
    // Unlike the interstitial score this one has no floor, because IsAdBoosterRewardReadyToShow
    // waits for it to go below zero.
    Save().SetAdBoosterRewardScore(Save().GetAdBoosterRewardScore() - 1);
}

}  // namespace Game::Systems
