/*
 * Declares a window that shares ownership of one sale and reaches its services through plain
 * pointers. Construct sets the services once, SetParams stores the sale, and Show builds the view
 * from both, so they have to run in that order. The links and cells are filled through Fields
 * before any of them can be drawn.
 */
#pragma once

#include <memory>
#include <vector>

#include "engine/Forward.h"
#include "game/core/Forward.h"
#include "game/level/Forward.h"
#include "game/records/Forward.h"
#include "game/rewards/Forward.h"
#include "game/shared/helpers/Timer.h"
#include "game/shop/Forward.h"
#include "game/windows/Forward.h"
#include "game/windows/StandardWindow.h"

namespace Game::UI {

// Shows what is in the sale that is running, what it saves and how long it lasts. Closes when the time is up.
class SaleWindow final : public StandardWindow {
public:
    using Sale = Managers::SaleManager::Sale;
    // Null: nothing to show, and it stays closed.
    using Params = std::shared_ptr<const Sale>;

    // Keeps the addresses of its arguments, so each of these services has to outlive the window.
    void Construct(MenuWindowManager& windowManager, Systems::LocalizationSystem& localizationSystem,
                   const Managers::NetworkTimeManager::NetworkTimeManager& time,
                   const Systems::PremiumMarket::InAppManager& inAppManager, Checkout& checkout,
                   IUIIconLocator& iconLocator, const Engine::Clock& clock);
    void Fields(Engine::FieldVisitor& visit) override;
    // Only stores the sale and draws nothing; Show has to follow.
    void SetParams(Params sale) { _currentSale = std::move(sale); }
    void Show() override;
    void Update() override;

private:
    // A thing in the sale; without any of it the place is gone.
    struct Cell {
        // Active only while the count is above 0.
        Engine::Link<Engine::Object> Place;
        // Energy gets a time span here, the other cells an "X" and the number, such as "X 3".
        Engine::Link<Engine::Label> Count;
        void Fields(Engine::FieldVisitor& visit);
        void Show(int count, const std::string& text);
    };

    void ShowContents();
    // Runs from Show and again from each subscribed signal, so it must stay repeatable: it sets
    // texts and states and adds nothing up.
    void Localize();
    void ShowPrices();
    // Also closes the window once no time is left, so callers should do nothing with the sale
    // afterwards.
    void UpdateCountdown();
    void OnBuyButton();

    Systems::LocalizationSystem* _localizationSystem = nullptr;
    const Managers::NetworkTimeManager::NetworkTimeManager* _time = nullptr;
    const Systems::PremiumMarket::InAppManager* _inAppManager = nullptr;
    Checkout* _checkout = nullptr;
    IUIIconLocator* _iconLocator = nullptr;
    const Engine::Clock* _clock = nullptr;
    // Shared, so the record stays alive while the window holds it, even if its other owners let
    // go. Checkout is given the same pointer.
    std::shared_ptr<const Sale> _currentSale;
    // Paces Update so that the countdown text is not built again on each frame.
    Timer _timer{1, Timer::endless};

    Engine::Link<Engine::Label> _bigLabel;
    Engine::Link<Engine::Label> _smallLabel;
    Engine::Link<Engine::Label> _countDownText;
    Engine::Link<Engine::Object> _oldPrice;
    Engine::Link<Engine::Label> _oldPriceText;
    Engine::Link<Engine::Object> _discountFlag;
    Engine::Link<Engine::Label> _discountText;
    Engine::Link<Engine::Label> _buyText;
    Engine::Link<Engine::UiImage> _picture;
    Engine::Link<Engine::Button> _buyButton;
    Engine::Link<Engine::Button> _closeButton;
    Cell _coins;
    Cell _energy;
    Cell _hammers;
    Cell _resources;
    Cell _acceleration;
};

}  // namespace Game::UI
