/*
 * Ties the tabs to one scroll view. A tap calls SelectTab, which keeps the type, toggles each tab
 * by it and returns the view to its start. RefreshTab hides the view while the block layer's
 * SelectClick returns true for that type; news of the store or the network runs it alone.
 */
#include "game/shop/PremiumMarketTabController.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/ui/Button.h"
#include "engine/ui/ScrollView.h"
#include "game/core/audio/ClickSound.h"
#include "game/rewards/market/MarketSignals.h"
#include "game/shared/NetworkSignals.h"
#include "game/shop/PremiumMarketBlockLayer.h"
#include "game/shop/PremiumMarketTab.h"

namespace Game::UI {

using namespace Managers::AudioManager;

BRENNVALE_COMPONENT(PremiumMarketTabController, Engine::Component);

void PremiumMarketTabController::Construct(Engine::SignalBus& signalBus) {
    for (auto& tab : _tabs) {
        // The call is virtual, so a subclass can redirect taps as well.
        OnClickWithSound(tab->GetButton(), GetLifetime().GetToken(), signalBus,
                         [this, type = tab->GetPremiumMarketType()] { SelectTab(type); });
    }
    signalBus.Subscribe<Systems::PremiumMarket::PremiumMarketInitializedSignal>(
        this, &PremiumMarketTabController::RefreshTab);
    signalBus.Subscribe<Managers::NetworkManager::NetworkStatusChangedSignal>(
        this, &PremiumMarketTabController::RefreshTab);
}

void PremiumMarketTabController::Fields(Engine::FieldVisitor& visit) {
    visit("Tabs", _tabs)("BlockLayer", _blockLayer)("ScrollView", _scrollView);
}

void PremiumMarketTabController::SelectTab(EPremiumMarketType type) {
    _type = type;
    for (auto& tab : _tabs) tab->Toggle(tab->GetPremiumMarketType() == type);
    RefreshTab();
    // Stopped first, or a scroll still under way could carry the view off its start.
    _scrollView->StopMoving();
    _scrollView->SetNormalizedPosition({0, 1});
}

void PremiumMarketTabController::RefreshTab() {
    _scrollView->GetObject().SetActive(!_blockLayer->SelectClick(_type));
}

}  // namespace Game::UI
