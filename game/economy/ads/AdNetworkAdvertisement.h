#pragma once

#include "game/economy/ads/IAdSystem.h"

namespace Services {
class IAdNetwork;
}

namespace Game::Systems {

struct CommonAdSettings;

// Turns the answers of the platform's ads into one promise a show. Only one is shown at a time: a second one
// makes the first fail.
class AdNetworkAdvertisement final : public IAdSystem {
public:
    AdNetworkAdvertisement(Services::IAdNetwork& network, const CommonAdSettings& settings)
        : _network(network), _settings(settings) {}

    bool IsReady(AdTypes type, const std::string& placement) const override;
    Engine::Promise<AdShowResult> ShowRewarded(AdTypes type, const std::string& placement) override;
    Engine::Promise<AdShowResult> ShowInterstitial(AdTypes type, const std::string& placement) override {
        return ShowRewarded(type, placement);
    }
    bool IsInitialized() const override;
    void Initialize() override;

private:
    Services::IAdNetwork& _network;
    const CommonAdSettings& _settings;
    Engine::Promise<AdShowResult> _shown;
};

}  // namespace Game::Systems
