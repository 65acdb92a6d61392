/*
 * Declares one window for two occasions, told apart by the type in its Params. The managers come
 * in through Construct and the widgets through Fields. Paying and watching an ad are private
 * handlers, while the ways to the storage and out are public and can be called without a button.
 * An ad takes a click and then its result, which arrives in OnAdShown.
 */
#pragma once

#include <vector>

#include "engine/Forward.h"
#include "engine/async/RoutineRunner.h"
#include "game/core/Forward.h"
#include "game/economy/Forward.h"
#include "game/shop/Forward.h"
#include "game/windows/Forward.h"
#include "game/windows/StandardWindow.h"

namespace Game::UI {

// Whether the player came for more energy, or has too little for a level.
enum class EBuyEnergyWindowType : int { Buy = 0, NotEnough = 1 };

// Fills the energy up for coins, gives enough for a level for an ad, or leads to the parcels in the storage.
class BuyEnergyWindow final : public StandardWindow {
public:
    // With nothing set, it means a plain visit to buy.
    struct Params {
        EBuyEnergyWindowType Type = EBuyEnergyWindowType::Buy;
    };

    void Construct(WindowManager& windowManager, Managers::GameManager::GameManager& gameManager,
                   Managers::EnergyManager::EnergyManager& energyManager,
                   Managers::CoinMarket::CoinMarket& market, Systems::LocalizationSystem& localizationSystem,
                   MenuWindowManagerMirror& menuWindows, Systems::AdSystem& adSystem, NoCoinsOffer& noCoins);
    void Fields(Engine::FieldVisitor& visit) override;
    // Only stores the choice; what is already drawn stays as it is until something draws it again.
    void SetParams(Params params) { _currentParams = params; }
    void Show() override;
    void Update() override;

    // The bot's ways out.
    void OnStorageClick();
    void OnCancelClick() { Close(); }

private:
    void Localize();
    void ShowEnergy();
    void OnRestoreClick();
    void OnAdRewardClick();
    void OnAdShown(Systems::AdShowResult result);
    void Play(const std::string& animation);
    // Returns a routine, so its steps can spread over frames instead of holding up the caller.
    Engine::Routine CheerAndClose();

    // Borrowed, not owned, and null until Construct has run.
    WindowManager* _windowManager = nullptr;
    Managers::GameManager::GameManager* _gameManager = nullptr;
    Managers::EnergyManager::EnergyManager* _energyManager = nullptr;
    Managers::CoinMarket::CoinMarket* _market = nullptr;
    Systems::LocalizationSystem* _localizationSystem = nullptr;
    MenuWindowManagerMirror* _menuWindows = nullptr;
    Systems::AdSystem* _adSystem = nullptr;
    NoCoinsOffer* _noCoins = nullptr;
    Params _currentParams;

    std::vector<Engine::Link<Engine::SkeletonGraphic>> _friends;
    Engine::Link<Engine::Label> _labelText;
    Engine::Link<Engine::Label> _countText;
    Engine::Link<Engine::Label> _timerText;
    Engine::Link<Engine::Label> _priceText;
    Engine::Link<Engine::Label> _storageText;
    Engine::Link<Engine::Label> _restoreText;
    Engine::Link<Engine::Label> _adText;
    Engine::Link<Engine::Button> _cancelButton;
    Engine::Link<Engine::Button> _restoreButton;
    Engine::Link<Engine::Button> _storageButton;
    Engine::Link<Engine::Button> _adRewardButton;
};

}  // namespace Game::UI
