/*
 * Runs a shop window whose cards follow from the product catalogue and the player's paying habit.
 * Show and both market signals lead to MakeCards, which asks the derived class for an offer, fills
 * the shelf with it and then calls OnCardsMade. Construct has to come first, as the other steps
 * use the pointers it stores.
 */
#include "game/shop/BasePremiumMarketWindow.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/time/Clock.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/records/EScreenType.h"
#include "game/rewards/market/MarketSignals.h"
#include "game/rewards/market/PremiumMarket.h"
#include "game/shared/NetworkSignals.h"
#include "game/windows/WindowManager.h"

namespace Game::UI {

using Managers::NetworkManager::NetworkForceCheckSignal;
using namespace Systems::PremiumMarket;

BRENNVALE_COMPONENT(BasePremiumMarketWindow, StandardWindow);

void BasePremiumMarketWindow::Construct(WindowManager& windowManager, const PremiumMarket& premiumMarket,
                                        const Managers::SaveManager::ISaveManager& saveManager,
                                        const Engine::Clock& clock) {
    // Only addresses are kept, so these objects must outlive the window.
    _clock = &clock;
    _premiumMarket = &premiumMarket;
    _saveManager = &saveManager;
    Register(windowManager);
    OnClick(_closeButton.Get(), [this] { Close(); });
}

void BasePremiumMarketWindow::Fields(Engine::FieldVisitor& visit) {
    visit("CloseButton", _closeButton)("Shelf", _shelf);
}

void BasePremiumMarketWindow::Initialize() {
    StandardWindow::Initialize();
    GetSignalBus().Subscribe<PremiumMarketUpdatedSignal>(this, &BasePremiumMarketWindow::ChangePrices);
    GetSignalBus().Subscribe<PremiumMarketIAPPurchaseSignal>(this, &BasePremiumMarketWindow::ChangePrices);
}

// ---- The cards

void BasePremiumMarketWindow::ChangePrices() {
    // A signal that comes while the window is inactive can be dropped, since Show makes the cards
    // anew.
    if (GetObject().IsActive()) MakeCards();
}

void BasePremiumMarketWindow::MakeCards() {
    // Taken from the active storage on each fill, so no older habit is kept here.
    const auto habit = PayingHabit::Of(*_saveManager->GetActiveStorage());
    _shelf->Fill(ChooseOffer(_premiumMarket->GetProducts(), habit));
    OnCardsMade();
}

// ---- The window

void BasePremiumMarketWindow::Show() {
    // Asks at once on opening; Update repeats the question by the timer.
    GetSignalBus().Fire(NetworkForceCheckSignal{});
    MakeCards();
    BeginVisit(Systems::AnalyticsSystem::EScreenType::PremiumMarket);
    StandardWindow::Show();
}

void BasePremiumMarketWindow::Hide() {
    StandardWindow::Hide();
    // Nothing can be bought while it fades.
    GetGroup().SetInteractable(false);
}

void BasePremiumMarketWindow::Update() {
    // Unscaled time keeps the checks coming when game time is slowed or paused.
    if (_networkTimer.Tick(_clock->UnscaledDeltaTime())) GetSignalBus().Fire(NetworkForceCheckSignal{});
}

}  // namespace Game::UI
