#pragma once

#include "engine/container/Container.h"
#include "game/economy/ads/IAdSystem.h"

namespace Services {
class IAdNetwork;
}

namespace Game::Bot {
class IBotSystem;
}

namespace Game::Systems {

struct CommonAdSettings;

// Turns the answers of the platform's ads into one promise a show. Only one is shown at a time: a second one
// makes the first fail. While the bot plays, every ad counts as watched at once.
class AdNetworkAdvertisement final : public IAdSystem {
public:
    AdNetworkAdvertisement(Services::IAdNetwork& network, const CommonAdSettings& settings,
                           Engine::Lazy<Bot::IBotSystem> bot)
        : _network(network), _settings(settings), _bot(bot) {}

    bool IsReady(AdTypes type, const std::string& placement) const override;
    Engine::Promise<AdShowResult> ShowRewarded(AdTypes type, const std::string& placement) override;
    Engine::Promise<AdShowResult> ShowInterstitial(AdTypes type, const std::string& placement) override {
        return ShowRewarded(type, placement);
    }
    Engine::Promise<AdShowResult> ShowBanner(AdTypes type, const std::string& placement) override;
    void HideBanner(AdTypes type, const std::string& placement) override;
    bool IsInitialized() const override;
    void Initialize(bool onlyRewarded) override;

private:
    // What is still shown has failed. Only a promise's first answer counts, so a late one does no harm.
    void ClearCallbacks();

    Services::IAdNetwork& _network;
    const CommonAdSettings& _settings;
    Engine::Lazy<Bot::IBotSystem> _bot;
    Engine::Promise<AdShowResult> _shown;
};

}  // namespace Game::Systems
