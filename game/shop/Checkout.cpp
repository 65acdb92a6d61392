/*
 * Starts a purchase and turns its answer into a result window. Success also closes the shop
 * windows, while a failure is translated into a result and leaves them open. The callbacks hold
 * this object, so it has to outlive the request.
 */
#include "game/shop/Checkout.h"

#include "game/rewards/market/PremiumMarket.h"
#include "game/shop/PremiumMarketFullWindow.h"
#include "game/shop/PremiumMarketWindow.h"
#include "game/shop/PurchaseResultWindow.h"
#include "game/shop/SaleWindow.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

using Systems::PremiumMarket::BuyRequestFailureReason;

namespace {

template <class Window>
void HideIfShown(WindowManager& windows) {
    auto* window = windows.FindWindow<Window>();
    if (window && window->IsShowing()) windows.Hide(*window);
}

PurchaseResult ToResult(BuyRequestFailureReason reason) {
    switch (reason) {
        case BuyRequestFailureReason::UserCancelled:
            return PurchaseResult::Cancel;
        case BuyRequestFailureReason::ExistingPurchasePending:
            return PurchaseResult::Pending;
        case BuyRequestFailureReason::NotInitialized:
        case BuyRequestFailureReason::PurchasingUnavailable:
            return PurchaseResult::NoConnect;
        // Reasons without a case of their own, later additions included, count as a refusal.
        default:
            return PurchaseResult::Refused;
    }
}

}  // namespace

void Checkout::Buy(const Engine::Vec3& position,
                   std::shared_ptr<const Systems::PremiumMarket::PremiumProduct> product) {
    _market.PurchaseProduct(
        position, std::move(product),
        [this] {
            // The result goes up before the shop goes down, so no gap without a window lies
            // between them.
            Tell(PurchaseResult::Success);
            CloseShop();
        },
        [this](BuyRequestFailureReason reason) { Tell(ToResult(reason)); });
}

void Checkout::Tell(PurchaseResult result) {
    _windowManager.Show<PurchaseResultWindow>(result);
}

void Checkout::CloseShop() {
    HideIfShown<PremiumMarketWindow>(_windowManager);
    HideIfShown<PremiumMarketFullWindow>(_windowManager);
    // The sale window is looked for among the menu's windows, whose manager may be absent.
    if (auto* menu = _menuWindows.GetManager()) HideIfShown<SaleWindow>(*menu);
}

}  // namespace Game::UI
