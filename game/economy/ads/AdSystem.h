#pragma once

#include <functional>
#include <map>

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "game/economy/ads/AdSettings.h"
#include "game/economy/ads/IAdSystem.h"
#include "game/persistence/Forward.h"
#include "game/records/EAdType.h"
#include "game/records/EAnalyticsItemType.h"
#include "game/shared/Forward.h"

namespace Game::Systems {

using AdReward = std::map<AnalyticsSystem::EAnalyticsItemType, int>;

// An ad was shown, to its end or not.
struct AdShowedSignal {
    AnalyticsSystem::EAdType AdType = AnalyticsSystem::EAdType::RewardedVideo;
    AnalyticsSystem::EAdPlacement AdPlacement = AnalyticsSystem::EAdPlacement::None;
    AdReward Reward;
};

// Everything about ads: when one may be offered, when the next one interrupts the game, and showing them. The
// reward is up to whoever shows the ad; players who have paid are never interrupted.
class AdSystem final : public Engine::IInitializable {
public:
    using Result = Engine::Promise<AdShowResult>;

    AdSystem(const AdGroupSettings& settings, const CommonAdSettings& commonSettings, IAdSystem& network,
             Managers::SaveManager::ISaveManager& saveManager,
             Managers::NetworkTimeManager::INetworkTimeManager& time, Engine::SignalBus& signalBus);
    void Initialize() override;

    bool IsInitialized() const { return _network.IsInitialized(); }

    bool IsAdChestPlacementReady() const;
    Result ShowAdChestAds(const AdReward& reward);
    bool IsAdDoubleChestRewardReadyToShow() const;
    Result ShowAdChestDoubleReward(const AdReward& reward);
    bool IsAdEnergyRewardReadyToShow() const;
    Result ShowAdEnergyReward(const AdReward& reward);
    // `level` counts from 1.
    bool IsAdBoosterRewardReadyToShow(int level) const;
    Result ShowAdBoosterReward(const AdReward& reward);
    // `level` counts from 0.
    bool IsAdDoubleRewardReadyToShow(int level) const;
    Result ShowAdDoubleReward(int level, const AdReward& reward);
    // Never offered for now.
    bool IsAdExtraTimeRewardReadyToShow() const { return false; }
    Result ShowAdExtraTimeReward(const AdReward& reward);

    // Whether declining the double reward of this level, from 0, leads to an interstitial.
    bool IsAdDoubleRewardInterstitialToShow(int level) const;
    Result ShowInterstitial();
    // Not for players who have paid.
    void ShowBottomBanner();
    void HideBottomBanner();
    // How many levels will be loaded before the next interstitial.
    int GetInterstitialScore() const;
    void ResetInterstitialScore();

    // With every load of a level.
    void DecreaseAdBoosterRewardScore();
    void DecreaseInterstitialScore();

private:
    Managers::SaveManager::ISaveStorage& Save() const;
    const AdSettings& GetSettings() const;
    const InterstitialRecord& GetPacing() const;
    bool IsReady(const std::string& placement) const {
        return _network.IsReady(AdTypes::Rewarded, placement);
    }
    // `onShown` notes what the ad uses up. One that fails uses up nothing.
    Result ShowRewardedAd(const std::string& placement, AnalyticsSystem::EAdPlacement purpose,
                          const AdReward& reward, std::function<void()> onShown = {});
    void OnNetworkTimeReloaded();
    void IncreaseInterstitialScore();
    void SetInterstitialScore(int score);

    const AdGroupSettings& _settings;
    const CommonAdSettings& _commonSettings;
    IAdSystem& _network;
    Managers::SaveManager::ISaveManager& _saveManager;
    Managers::NetworkTimeManager::INetworkTimeManager& _time;
    Engine::SignalBus& _signalBus;
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Systems
