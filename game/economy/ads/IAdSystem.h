#pragma once

#include <string>

#include "engine/async/Promise.h"

namespace Game::Systems {

// A skipped ad counts as watched.
enum class AdShowResult : int { Success = 0, Skipped = 1, Failed = 2 };

enum class AdTypes : int {
    Interstitial = 0,
    Rewarded = 1,
    NonSkippable = 2,
    Banner = 3,
    BannerBottom = 4,
    MediumRectangule = 5,
};

// One network's ads. What is shown is promised a result, never a rejection.
class IAdSystem {
public:
    virtual ~IAdSystem() = default;
    virtual bool IsReady(AdTypes type, const std::string& placement) const = 0;
    virtual Engine::Promise<AdShowResult> ShowRewarded(AdTypes type, const std::string& placement) = 0;
    virtual Engine::Promise<AdShowResult> ShowInterstitial(AdTypes type, const std::string& placement) = 0;
    virtual Engine::Promise<AdShowResult> ShowBanner(AdTypes type, const std::string& placement) = 0;
    virtual void HideBanner(AdTypes type, const std::string& placement) = 0;
    virtual bool IsInitialized() const = 0;
    // `onlyRewarded`: the player has paid, and is shown only what he asks for.
    virtual void Initialize(bool onlyRewarded) = 0;
};

}  // namespace Game::Systems
