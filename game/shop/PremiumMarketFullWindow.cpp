#include "game/shop/PremiumMarketFullWindow.h"

#include <algorithm>

#include "engine/fields/FieldVisitor.h"
#include "engine/ui/ScrollView.h"

namespace Game::UI {

BRENNVALE_COMPONENT(PremiumMarketFullWindow, BasePremiumMarketWindow);

void PremiumMarketFullWindow::Fields(Engine::FieldVisitor& visit) {
    BasePremiumMarketWindow::Fields(visit);
    visit("ScrollView", _scrollView);
}

void PremiumMarketFullWindow::Show() {
    BasePremiumMarketWindow::Show();
    _scrollView->StopMoving();
    _scrollView->SetNormalizedPosition({0, 1});
}

// Who has paid before sees the largest bundles first.
MarketOffer PremiumMarketFullWindow::ChooseOffer(const ProductList& products,
                                                 const PayingHabit& habit) const {
    auto all = MarketOffer::Sort(products);
    if (habit.HasPaid) std::ranges::reverse(all.Bundles);
    return all;
}

}  // namespace Game::UI
