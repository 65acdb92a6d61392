/*
 * Shows the offer that MarketOffer::Choose picks for the player's paying habit. The second
 * bundle's card is hidden while a sale is active: OnCardsMade decides that, and runs again at each
 * update of the sales. A button closes this window and opens the full shop.
 */
#include "game/shop/PremiumMarketWindow.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/ui/Button.h"
#include "game/rewards/market/MarketSignals.h"
#include "game/rewards/market/SaleManager.h"
#include "game/shop/PremiumMarketFullWindow.h"
#include "game/shop/PremiumMarketItem.h"
#include "game/windows/WindowManager.h"

namespace Game::UI {

BRENNVALE_COMPONENT(PremiumMarketWindow, BasePremiumMarketWindow);

void PremiumMarketWindow::Construct(WindowManager& windowManager,
                                    const Managers::SaleManager::SaleManager& saleManager) {
    _windowManager = &windowManager;
    _saleManager = &saleManager;
    OnClick(_fullButton.Get(), [this] { OnFullButton(); });
    GetSignalBus().Subscribe<Managers::SaleManager::SaleManagerUpdatedSignal>(
        this, &PremiumMarketWindow::OnCardsMade);
}

void PremiumMarketWindow::Fields(Engine::FieldVisitor& visit) {
    BasePremiumMarketWindow::Fields(visit);
    visit("FullButton", _fullButton);
}

MarketOffer PremiumMarketWindow::ChooseOffer(const ProductList& products, const PayingHabit& habit) const {
    return MarketOffer::Choose(products, habit);
}

void PremiumMarketWindow::OnCardsMade() {
    const auto& bundles = GetShelf().GetBundleCards();
    // The signal can come while there are no cards, and an offer may have fewer than two bundles.
    if (bundles.size() < 2) return;
    bundles[1]->GetObject().SetActive(_saleManager->GetActiveSale() == nullptr);
}

void PremiumMarketWindow::OnFullButton() {
    // A second tap while the window closes must not open the full shop again.
    if (IsClosing()) return;
    Close();
    _windowManager->Show<PremiumMarketFullWindow>();
}

}  // namespace Game::UI
