#pragma once

#include "game/economy/ads/IAdSystem.h"

namespace Game::Systems {

// For builds without ads: every one counts as watched at once. Bind it in place of the network's.
class DummyMonetization final : public IAdSystem {
public:
    bool IsReady(AdTypes, const std::string&) const override { return true; }
    Engine::Promise<AdShowResult> ShowRewarded(AdTypes type, const std::string& placement) override;
    Engine::Promise<AdShowResult> ShowInterstitial(AdTypes type, const std::string& placement) override;
    Engine::Promise<AdShowResult> ShowBanner(AdTypes type, const std::string& placement) override;
    void HideBanner(AdTypes type, const std::string& placement) override;
    bool IsInitialized() const override { return true; }
    void Initialize(bool onlyRewarded) override;
};

}  // namespace Game::Systems
