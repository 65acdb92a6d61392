/*
 * Turns the sale of lives into a stop on the way to a level. Show starts with the restore button,
 * OnLifesChanged swaps it for play once there is a life, and a click on play closes the window and
 * runs the callback from Params.
 */
#include "game/shop/NotLifeWindow.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/economy/lifes/LifesManager.h"
#include "game/shared/WalletSignals.h"
#include "game/shop/PremiumMarketWindow.h"
#include "game/windows/WindowManager.h"

namespace Game::UI {

BRENNVALE_COMPONENT(NotLifeWindow, BuyLifeWindow);

// Hides the base's Construct by name; both have to run, as the texts and the lives come from the
// other one.
void NotLifeWindow::Construct(WindowManager& windowManager) {
    _windowManager = &windowManager;
    OnClick(_playButton.Get(), [this] { OnPlayClick(); });
}

void NotLifeWindow::Fields(Engine::FieldVisitor& visit) {
    BuyLifeWindow::Fields(visit);
    visit("PlayButton", _playButton)("PlayText", _playText);
}

void NotLifeWindow::Localize() {
    BuyLifeWindow::Localize();
    _playText->SetText(GetTexts()._("ui.window.notlife.play"_text));
}

void NotLifeWindow::Show() {
    BuyLifeWindow::Show();
    // Undoes the swap of an earlier showing.
    ShowPlay(false);
}

void NotLifeWindow::ShowPlay(bool canPlay) {
    _playButton->GetObject().SetActive(canPlay);
    GetRestoreButton().GetObject().SetActive(!canPlay);
}

void NotLifeWindow::OnLifesChanged(const Managers::LifesManager::LifesChangedSignal& signal) {
    // Replaces the base handler, so a single life is enough here and the signal doesn't lock the
    // restore button.
    if (signal.Count > 0 && IsShowing()) ShowPlay(true);
}

void NotLifeWindow::OnTooFewCoins() {
    _windowManager->Show<PremiumMarketWindow>();
}

void NotLifeWindow::OnPlayClick() {
    if (IsClosing() || !GetLifes().IsLifes()) return;
    Close();
    // An empty callback is allowed; the click then only closes the window.
    if (_currentParams.Play) _currentParams.Play();
}

}  // namespace Game::UI
