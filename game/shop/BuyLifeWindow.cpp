/*
 * Sells a full set of lives for a single payment. Show writes the texts and the price and unlocks
 * the button, which the lives signal then locks or unlocks as the count changes. A click pays,
 * restores and closes the window, or goes to OnTooFewCoins and leaves the window open.
 */
#include "game/shop/BuyLifeWindow.h"

#include <fmt/format.h>

#include "engine/fields/FieldVisitor.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/economy/lifes/LifesManager.h"
#include "game/economy/market/CoinMarket.h"
#include "game/records/EScreenType.h"
#include "game/shared/WalletSignals.h"
#include "game/shop/NoCoinsOffer.h"
#include "game/windows/WindowManager.h"

namespace Game::UI {

using Managers::LifesManager::LifesChangedSignal;

BRENNVALE_COMPONENT(BuyLifeWindow, StandardWindow);

namespace {

// Localize puts its keys together at run time, so they are listed here by the same pattern: two
// groups by three endings make six, from ui.window.buylife.label to ui.window.notlife.restore. A
// new group or ending has to be added here too.
const bool lifeTextsAreNamed = Engine::NamesInCode::Add(Engine::NameKind::Text, [] {
    std::vector<std::string> keys;
    for (auto* group : {"buylife", "notlife"}) {
        for (auto* ending : {"label", "full", "restore"}) {
            keys.push_back(fmt::format("ui.window.{}.{}", group, ending));
        }
    }
    return keys;
});

}  // namespace

void BuyLifeWindow::Construct(WindowManager& windowManager,
                              Managers::LifesManager::LifesManager& lifesManager,
                              Managers::CoinMarket::CoinMarket& market,
                              Systems::LocalizationSystem& localizationSystem, NoCoinsOffer& noCoins) {
    _lifesManager = &lifesManager;
    _market = &market;
    _localizationSystem = &localizationSystem;
    _noCoins = &noCoins;
    Register(windowManager);
    OnClick(_cancelButton.Get(), [this] { Close(); });
    OnClick(_restoreButton.Get(), [this] { OnRestoreClick(); });
    // Localize and OnLifesChanged are virtual, so these subscriptions reach a subclass's overrides
    // and it need not subscribe again.
    GetSignalBus().Subscribe<Systems::LocalizationChangedSignal>(this, &BuyLifeWindow::Localize);
    GetSignalBus().Subscribe<LifesChangedSignal>(this, &BuyLifeWindow::OnLifesChanged);
}

void BuyLifeWindow::Fields(Engine::FieldVisitor& visit) {
    visit("LabelText", _labelText)("FullText", _fullText)("RestoreText", _restoreText)(
        "PriceText", _priceText)("CancelButton", _cancelButton)("RestoreButton", _restoreButton);
}

void BuyLifeWindow::Localize() {
    const auto text = [this](const char* ending) {
        return _localizationSystem->_(
            Engine::TextKey(fmt::format("ui.window.{}.{}", GetTextGroup(), ending)));
    };
    _labelText->SetText(text("label"));
    _fullText->SetText(text("full"));
    _restoreText->SetText(text("restore"));
}

void BuyLifeWindow::Show() {
    Localize();
    _priceText->SetText(std::to_string(_market->GetLifePrice()));
    _restoreButton->SetInteractable(true);
    BeginVisit(Systems::AnalyticsSystem::EScreenType::BuyLife);
    StandardWindow::Show();
}

void BuyLifeWindow::OnLifesChanged(const LifesChangedSignal&) {
    _restoreButton->SetInteractable(!_lifesManager->IsFull());
}

void BuyLifeWindow::OnRestoreClick() {
    // Checked before paying, so that no coins go for lives that are already full.
    if (IsClosing() || _lifesManager->IsFull()) return;
    // One payment covers the whole loop below: with 2 of 5 lives it restores three. The loop
    // relies on RestoreLife bringing the count nearer to full.
    if (!_market->PurchaseLife()) return OnTooFewCoins();
    while (!_lifesManager->IsFull()) _lifesManager->RestoreLife();
    Close();
}

void BuyLifeWindow::OnTooFewCoins() {
    _noCoins->Show();
}

}  // namespace Game::UI
