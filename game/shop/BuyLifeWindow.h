/*
 * Declares the window that sells lives and the points where a subclass can bend it. Managers and
 * widgets are private, and protected getters lend out the few a subclass needs. OnRestoreClick is
 * not virtual, so a subclass changes what surrounds the purchase, not the order of paying and
 * restoring.
 */
#pragma once

#include <string_view>

#include "engine/Forward.h"
#include "game/core/Forward.h"
#include "game/economy/Forward.h"
#include "game/shared/Forward.h"
#include "game/shop/Forward.h"
#include "game/windows/StandardWindow.h"

namespace Game::UI {

// Fills the lives up for coins, where players pay with lives.
class BuyLifeWindow : public StandardWindow {
public:
    void Construct(WindowManager& windowManager, Managers::LifesManager::LifesManager& lifesManager,
                   Managers::CoinMarket::CoinMarket& market, Systems::LocalizationSystem& localizationSystem,
                   NoCoinsOffer& noCoins);
    void Fields(Engine::FieldVisitor& visit) override;
    void Show() override;

protected:
    // Where its texts stand.
    virtual std::string_view GetTextGroup() const { return "buylife"; }
    // Runs on Show and on a change of language; an override has to call this one to keep the base
    // texts.
    virtual void Localize();
    // An override that doesn't call this one takes over the restore button's state as well.
    virtual void OnLifesChanged(const Managers::LifesManager::LifesChangedSignal& signal);
    virtual void OnTooFewCoins();

    // These getters follow their pointers unchecked, so they are of use only after Construct and
    // Fields.
    Managers::LifesManager::LifesManager& GetLifes() const { return *_lifesManager; }
    const Systems::LocalizationSystem& GetTexts() const { return *_localizationSystem; }
    Engine::Button& GetRestoreButton() const { return *_restoreButton; }

private:
    void OnRestoreClick();

    Managers::LifesManager::LifesManager* _lifesManager = nullptr;
    Managers::CoinMarket::CoinMarket* _market = nullptr;
    Systems::LocalizationSystem* _localizationSystem = nullptr;
    NoCoinsOffer* _noCoins = nullptr;

    Engine::Link<Engine::Label> _labelText;
    Engine::Link<Engine::Label> _fullText;
    Engine::Link<Engine::Label> _restoreText;
    Engine::Link<Engine::Label> _priceText;
    Engine::Link<Engine::Button> _cancelButton;
    Engine::Link<Engine::Button> _restoreButton;
};

}  // namespace Game::UI
