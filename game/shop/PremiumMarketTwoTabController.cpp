/*
 * Checks the type before passing it on, since the base would close every tab for a type that none
 * has.
 */
#include "game/shop/PremiumMarketTwoTabController.h"

#include <algorithm>

#include "game/shop/PremiumMarketTab.h"

namespace Game::UI {

BRENNVALE_COMPONENT(PremiumMarketTwoTabController, PremiumMarketTabController);

void PremiumMarketTwoTabController::SelectTab(EPremiumMarketType type) {
    const auto& tabs = GetTabs();
    const bool isThere =
        std::ranges::any_of(tabs, [&](auto& tab) { return tab->GetPremiumMarketType() == type; });
    // Needs at least one tab.
    PremiumMarketTabController::SelectTab(isThere ? type : tabs.front()->GetPremiumMarketType());
}

}  // namespace Game::UI
