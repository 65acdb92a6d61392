/*
 * Offers three ways to energy: a refill from the coin market, an ad, or the storage tab of the
 * menu. Show decides which buttons are there and sets the texts that stay, while Update keeps
 * count, timer and the restore button current through ShowEnergy. A refill and a watched ad both
 * add the energy first and then end in CheerAndClose. The handlers of all three ways do nothing
 * once the window is closing.
 */
#include "game/shop/BuyEnergyWindow.h"

#include "engine/animation/SkeletonGraphic.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/core/flow/GameManager.h"
#include "game/core/flow/MenuStateArguments.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/economy/ads/AdSystem.h"
#include "game/economy/energy/EnergyManager.h"
#include "game/economy/energy/EnergyTimer.h"
#include "game/economy/market/CoinMarket.h"
#include "game/records/EScreenType.h"
#include "game/shop/NoCoinsOffer.h"
#include "game/windows/GenericErrorWindow.h"
#include "game/windows/SceneWindowManagers.h"
#include "game/windows/tabs/TabsManager.h"

namespace Game::UI {

using namespace Managers::GameManager;
using Systems::AdShowResult;

BRENNVALE_COMPONENT(BuyEnergyWindow, StandardWindow);

void BuyEnergyWindow::Construct(WindowManager& windowManager, GameManager& gameManager,
                                Managers::EnergyManager::EnergyManager& energyManager,
                                Managers::CoinMarket::CoinMarket& market,
                                Systems::LocalizationSystem& localizationSystem,
                                MenuWindowManagerMirror& menuWindows, Systems::AdSystem& adSystem,
                                NoCoinsOffer& noCoins) {
    _windowManager = &windowManager;
    _gameManager = &gameManager;
    _energyManager = &energyManager;
    _market = &market;
    _localizationSystem = &localizationSystem;
    _menuWindows = &menuWindows;
    _adSystem = &adSystem;
    _noCoins = &noCoins;
    Register(windowManager);
    OnClick(_cancelButton.Get(), [this] { OnCancelClick(); });
    OnClick(_restoreButton.Get(), [this] { OnRestoreClick(); });
    OnClick(_storageButton.Get(), [this] { OnStorageClick(); });
    OnClick(_adRewardButton.Get(), [this] { OnAdRewardClick(); });
    GetSignalBus().Subscribe<Systems::LocalizationChangedSignal>(this, &BuyEnergyWindow::Localize);
}

void BuyEnergyWindow::Fields(Engine::FieldVisitor& visit) {
    visit("Friends", _friends)("LabelText", _labelText)("CountText", _countText)("TimerText", _timerText)(
        "PriceText", _priceText)("StorageText", _storageText)("RestoreText", _restoreText)("AdText", _adText)(
        "CancelButton", _cancelButton)("RestoreButton", _restoreButton)("StorageButton", _storageButton)(
        "AdRewardButton", _adRewardButton);
}

// Runs on Show and again when the language changes. Count and timer are left out because
// ShowEnergy rewrites them on every Update.
void BuyEnergyWindow::Localize() {
    const auto& texts = *_localizationSystem;
    // NotEnough gets its own heading; any other type gets the plain one for buying.
    const bool isShort = _currentParams.Type == EBuyEnergyWindowType::NotEnough;
    _labelText->SetText(
        texts._(isShort ? "ui.window.buyenergy.notenough"_text : "ui.window.buyenergy.buy"_text));
    _storageText->SetText(texts._("ui.window.buyenergy.storage"_text));
    _restoreText->SetText(texts._("ui.window.buyenergy.restore"_text));
    _adText->SetText(texts._("ui.window.buyenergy.ad"_text));
}

void BuyEnergyWindow::Show() {
    // Both must hold: an ad is ready, and HasEnergy says no. It is decided once per Show, so the
    // button does not appear later while the window stays open.
    const bool isAdOffered = _adSystem->IsAdEnergyRewardReadyToShow() && !_energyManager->HasEnergy();
    _adRewardButton->GetObject().SetActive(isAdOffered);
    // OnAdRewardClick hides this button, and after a watched ad nothing else brings it back for
    // the next visit.
    _restoreButton->GetObject().SetActive(true);
    _priceText->SetText(std::to_string(_market->GetEnergyPrice()));
    Localize();
    ShowEnergy();
    BeginVisit(Systems::AnalyticsSystem::EScreenType::BuyEnergy);
    StandardWindow::Show();
    Play(_energyManager->IsFull() ? "cheer" : "sad");
}

void BuyEnergyWindow::Update() {
    ShowEnergy();
}

void BuyEnergyWindow::ShowEnergy() {
    _countText->SetText(_localizationSystem->_("ui.window.buyenergy.count"_text,
                                               {std::to_string(_energyManager->GetCurrentEnergy()),
                                                std::to_string(_energyManager->GetMaximumEnergy())}));
    _timerText->SetText(Managers::EnergyManager::GetTimerText(*_localizationSystem, *_energyManager));
    // Follows the energy while the window is open, so the button goes dead as soon as the energy
    // is full.
    _restoreButton->SetInteractable(!_energyManager->IsFull());
}

void BuyEnergyWindow::Play(const std::string& animation) {
    for (auto& one : _friends) one->SetAnimationName(animation);
}

// ---- Three ways to energy

void BuyEnergyWindow::OnRestoreClick() {
    // Fullness is asked again here, since the button's state dates from the last ShowEnergy;
    // otherwise coins could be spent on nothing.
    if (IsClosing() || _energyManager->IsFull()) return;
    // The purchase comes before the energy: if it fails, none is added, the offer for missing
    // coins appears and this window stays open.
    if (!_market->PurchaseEnergy()) return _noCoins->Show();
    _energyManager->RestoreEnergy(_energyManager->NotEnoughEnergy());
    StartRoutine(CheerAndClose());
}

// The energy has been added before this starts; the wait only leaves the animation time to be
// seen. Real seconds make it last 0.6 seconds whatever the speed of game time.
Engine::Routine BuyEnergyWindow::CheerAndClose() {
    Play("cheer");
    co_await Engine::RealSeconds(0.6);
    Close();
}

void BuyEnergyWindow::OnAdRewardClick() {
    if (IsClosing()) return;
    // Both buttons go while the ad runs, so that neither a second ad nor a refill can be started
    // before the result is in.
    _restoreButton->GetObject().SetActive(false);
    _adRewardButton->GetObject().SetActive(false);
    using Systems::AnalyticsSystem::EAnalyticsItemType;
    // The callback uses this window, and the ad may end after it is gone; the token ties both
    // handlers to the window's lifetime.
    const auto owner = GetLifetime().GetToken();
    // Catch stands before Then, so a rejected request arrives in OnAdShown as Failed and takes the
    // same path as an ad that reports failure itself.
    _adSystem->ShowAdEnergyReward({{EAnalyticsItemType::EnergyRestore, _energyManager->EnergyPerGame()}})
        .Catch([](const Engine::Rejection&) { return AdShowResult::Failed; }, owner)
        .Then([this](AdShowResult result) { OnAdShown(result); }, owner);
}

void BuyEnergyWindow::OnAdShown(AdShowResult result) {
    // After a failure no energy is added and the window stays open. Only the refill button
    // returns; the ad button stays hidden until the next Show.
    if (result == AdShowResult::Failed) {
        _restoreButton->GetObject().SetActive(true);
        return _windowManager->Show<GenericErrorWindow>({"ui.ad_error.text"_text});
    }
    // An ad is worth the energy of one game, while the refill adds all that is missing.
    _energyManager->RestoreEnergy(_energyManager->EnergyPerGame());
    StartRoutine(CheerAndClose());
}

void BuyEnergyWindow::OnStorageClick() {
    if (IsClosing()) return;
    auto* menu = _menuWindows->GetManager();
    // From outside the menu the tab travels with the state change as an argument. In the menu it
    // is switched directly, provided the menu's window manager exists; without one the window just
    // closes.
    if (_gameManager->GetCurrentState() != GameState::Menu) {
        _gameManager->ChangeState(GameState::Menu, {MenuStateArguments{ETab::EnergyStorage}});
    } else if (menu) {
        menu->GetTabsManager().ShowTab(ETab::EnergyStorage);
    }
    Close();
}

}  // namespace Game::UI
