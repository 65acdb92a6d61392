/*
 * Runs the shop as a page that is hidden at Initialize and filled each time it is shown. Show and
 * Hide frame a visit for the analytics. While the page is showing, each update of the market fills
 * the shelf again through ChangePrices, with an offer chosen from the current products and the
 * player's paying habit.
 */
#include "game/shop/PremiumMarketTabWindow.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"
#include "engine/signals/SignalBus.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/records/EScreenType.h"
#include "game/rewards/market/MarketSignals.h"
#include "game/rewards/market/PremiumMarket.h"
#include "game/shop/MarketShelf.h"
#include "game/shop/PremiumMarketTabController.h"
#include "game/windows/WindowSignals.h"

namespace Game::UI {

using namespace Systems::PremiumMarket;

BRENNVALE_COMPONENT(PremiumMarketTabWindow, TabWindow);

void PremiumMarketTabWindow::Construct(const PremiumMarket& premiumMarket,
                                       const Managers::SaveManager::ISaveManager& saveManager,
                                       Engine::SignalBus& signalBus, const Engine::Clock& clock,
                                       Systems::AnalyticsSystem::IGameAnalyticsGroup* analytics) {
    _premiumMarket = &premiumMarket;
    _saveManager = &saveManager;
    _signalBus = &signalBus;
    _visits = {clock, analytics};
    signalBus.Subscribe<PremiumMarketUpdatedSignal>(this, &PremiumMarketTabWindow::ChangePrices);
}

void PremiumMarketTabWindow::Fields(Engine::FieldVisitor& visit) {
    TabWindow::Fields(visit);
    visit("Shelf", _shelf)("Tabs", _tabs);
}

void PremiumMarketTabWindow::Initialize() {
    GetObject().SetActive(false);
}

void PremiumMarketTabWindow::ChangePrices() {
    // Nothing is lost by leaving here: Show fills the shelf afresh.
    if (!IsShowing()) return;
    _shelf->Fill(MarketOffer::Choose(_premiumMarket->GetProducts(),
                                     PayingHabit::Of(*_saveManager->GetActiveStorage())));
}

void PremiumMarketTabWindow::Show() {
    _visits.Begin(Systems::AnalyticsSystem::EScreenType::PremiumMarket);
    GetObject().SetActive(true);
    TabWindow::Show();
    // After TabWindow::Show, as ChangePrices returns early unless the page counts as showing.
    ChangePrices();
    _tabs->SelectTab(EPremiumMarketType::Packs);
    // Last, so listeners find the page filled and its section chosen.
    AnnounceOpened(*_signalBus, ETabType::Market);
}

void PremiumMarketTabWindow::Hide() {
    TabWindow::Hide();
    _visits.End();
}

}  // namespace Game::UI
