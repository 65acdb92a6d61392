#pragma once

#include "engine/Forward.h"
#include "game/core/Forward.h"
#include "game/economy/Forward.h"
#include "game/shop/Forward.h"
#include "game/windows/Forward.h"
#include "game/windows/StandardWindow.h"

namespace Game::Level {
struct ExtraTimeOfferSignal;
}

namespace Game::UI {

// Opens when the level's time is up, and offers 30 seconds more, for coins or an ad. Who closes it has lost.
class FailPromoWindow final : public StandardWindow {
public:
    void Construct(GameWindowManager& windowManager, WindowManager& globalWindows,
                   Managers::GameManager::GameManager& gameManager, Managers::CoinMarket::CoinMarket& market,
                   Systems::AdSystem& adSystem, Systems::LocalizationSystem& localizationSystem,
                   NoCoinsOffer& noCoins, const Managers::LevelSettingsManager::PlayedLevel& level);
    void Fields(Engine::FieldVisitor& visit) override;
    struct Params {
        // For the how manieth time it is offered, from 1.
        int TryCount = 1;
    };
    void SetParams(Params params) { _params = params; }
    void Show() override;

    // Gives the time for nothing, to a bot that could not win without it.
    void OnBotPromoClick();

private:
    void OnExtraTimeOffer(const Level::ExtraTimeOfferSignal& offer);
    void Localize();
    bool CanChoose() const;
    void OnPromoClick();
    void OnAdRewardClick();
    void OnAdShown(Systems::AdShowResult result);
    void OnCloseClick();
    void GiveTime();

    GameWindowManager* _windowManager = nullptr;
    WindowManager* _globalWindows = nullptr;
    Managers::GameManager::GameManager* _gameManager = nullptr;
    Managers::CoinMarket::CoinMarket* _market = nullptr;
    Systems::AdSystem* _adSystem = nullptr;
    Systems::LocalizationSystem* _localizationSystem = nullptr;
    NoCoinsOffer* _noCoins = nullptr;
    const Managers::LevelSettingsManager::PlayedLevel* _level = nullptr;
    Params _params;
    // Of the offer before.
    int _tryCount = 0;
    bool _isAdShown = false;

    Engine::Link<Engine::Object> _normalLayout;
    Engine::Link<Engine::Object> _adLayout;
    Engine::Link<Engine::Button> _promoButton;
    Engine::Link<Engine::Button> _promoButtonCopy;
    Engine::Link<Engine::Label> _priceTextField;
    Engine::Link<Engine::Label> _priceTextFieldCopy;
    Engine::Link<Engine::Button> _adButton;
    Engine::Link<Engine::Button> _closeButton;
    Engine::Link<Engine::Label> _textLevel;
};

}  // namespace Game::UI
