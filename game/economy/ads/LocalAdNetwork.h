#pragma once

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "services/ads/IAdNetwork.h"

namespace Game::Systems {

// Ads for devices without a network of their own: a panel over everything, on which the player decides how
// the ad ends. It can be finished once it has run its time, and skipped or made to fail before. A banner is a
// strip below the game.
class LocalAdNetwork final : public Engine::Component, public Services::IAdNetwork {
public:
    void Construct(const Engine::Clock& clock);
    void Fields(Engine::FieldVisitor& visit) override;
    void Update() override;

    void Initialize(const std::string&, bool) override { _isInitialized = true; }
    bool IsInitialized() const override { return _isInitialized; }
    bool IsReady(const std::string&) const override { return _isInitialized && !_onShown; }
    void Show(const std::string& placement, OnShown onShown) override;
    void ShowBanner(const std::string&) override { _banner->SetActive(true); }
    void HideBanner() override { _banner->SetActive(false); }

private:
    void End(Services::AdOutcome outcome);

    const Engine::Clock* _clock = nullptr;
    Engine::Link<Engine::Object> _ad;
    Engine::Link<Engine::Object> _banner;
    Engine::Link<Engine::Button> _finishButton;
    Engine::Link<Engine::Button> _skipButton;
    Engine::Link<Engine::Button> _failButton;
    Engine::Link<Engine::UiImage> _progress;
    float _seconds = 3;
    float _age = 0;
    bool _isInitialized = false;
    // While an ad is shown.
    OnShown _onShown;
};

}  // namespace Game::Systems
