/*
 * Sells a lost level its extra time. ExtraTimeOfferSignal carries the number of the offer into
 * Show(), which picks the layout and sets the price. From then on each answer first passes
 * CanChoose(): coins, a watched ad or a bot's click end in GiveTime(), which closes the window and
 * fires IncreaseLevelTimeSignal, while the close button moves the game to GameOver. A failed
 * purchase or a failed ad leaves the window open for another choice.
 */
#include "game/levelwindows/FailPromoWindow.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "game/core/IGameAnalytics.h"
#include "game/core/flow/GameManager.h"
#include "game/core/flow/PlayedLevel.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/economy/ads/AdSystem.h"
#include "game/economy/market/CoinMarket.h"
#include "game/level/LevelTimeSignals.h"
#include "game/shop/NoCoinsOffer.h"
#include "game/windows/GenericErrorWindow.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

using Managers::GameManager::GameState;
using Systems::AdShowResult;
using namespace Systems::AnalyticsSystem;

namespace {
// Sent with IncreaseLevelTimeSignal, whichever way the time was obtained.
constexpr float offeredSeconds = 30;
// Who still taps the map in the last second must neither pay nor give up.
constexpr double orderingSeconds = 1;
}  // namespace

BRENNVALE_COMPONENT(FailPromoWindow, StandardWindow);

void FailPromoWindow::Construct(GameWindowManager& windowManager, WindowManager& globalWindows,
                                Managers::GameManager::GameManager& gameManager,
                                Managers::CoinMarket::CoinMarket& market, Systems::AdSystem& adSystem,
                                Systems::LocalizationSystem& localizationSystem, NoCoinsOffer& noCoins,
                                const Managers::LevelSettingsManager::PlayedLevel& level) {
    _windowManager = &windowManager;
    _globalWindows = &globalWindows;
    _gameManager = &gameManager;
    _market = &market;
    _adSystem = &adSystem;
    _localizationSystem = &localizationSystem;
    _noCoins = &noCoins;
    _level = &level;
    Register(windowManager);
    // Both promo buttons run the same purchase, just as both price labels get the same text in
    // Show().
    OnClick(_promoButton.Get(), [this] { OnPromoClick(); });
    OnClick(_promoButtonCopy.Get(), [this] { OnPromoClick(); });
    OnClick(_adButton.Get(), [this] { OnAdRewardClick(); });
    OnClick(_closeButton.Get(), [this] { OnCloseClick(); });
    GetSignalBus().Subscribe<Systems::LocalizationChangedSignal>(this, &FailPromoWindow::Localize);
    GetSignalBus().Subscribe<Level::ExtraTimeOfferSignal>(this, &FailPromoWindow::OnExtraTimeOffer);
}

void FailPromoWindow::Fields(Engine::FieldVisitor& visit) {
    visit("NormalLayout", _normalLayout)("AdLayout", _adLayout)("PromoButton", _promoButton)(
        "PromoButtonCopy", _promoButtonCopy)("PriceTextField", _priceTextField)(
        "PriceTextFieldCopy", _priceTextFieldCopy)("AdButton", _adButton)("CloseButton", _closeButton)(
        "TextLevel", _textLevel);
}

void FailPromoWindow::OnExtraTimeOffer(const Level::ExtraTimeOfferSignal& offer) {
    _windowManager->Show<FailPromoWindow>({offer.TryCount});
}

// Index counts from 0, so index 4 is shown as level 5. It runs on each Show() and again when the
// language changes.
void FailPromoWindow::Localize() {
    _textLevel->SetText(
        _localizationSystem->_("ui.window.promo.level"_text, {std::to_string(_level->Index + 1)}));
}

void FailPromoWindow::Show() {
    // Ads are for every other time, beginning with the first.
    const bool isAdOffered = _adSystem->IsAdExtraTimeRewardReadyToShow() && _tryCount % 2 == 0;
    _normalLayout->SetActive(!isAdOffered);
    _adLayout->SetActive(isAdOffered);
    // Must come after the choice of layout, which still needs the count of the offer before. That
    // is 0 at first, so offer 1 may show the ad; offer 2 then sees 1 and shows none, and offer 3
    // sees 2. The price below needs the new count.
    _tryCount = _params.TryCount;
    const auto price = std::to_string(_market->GetAdditionalLevelTimePrice(_tryCount));
    _priceTextField->SetText(price);
    _priceTextFieldCopy->SetText(price);
    Localize();
    Open(orderingSeconds);
    FadeIn();
}

// While an ad is on, or once the game has left Gameplay, taps do nothing. This keeps one offer
// from being answered twice.
bool FailPromoWindow::CanChoose() const {
    return !IsClosing() && !_isAdShown && _gameManager->GetCurrentState() == GameState::Gameplay;
}

void FailPromoWindow::GiveTime() {
    Close();
    GetSignalBus().Fire(Level::IncreaseLevelTimeSignal{offeredSeconds});
}

void FailPromoWindow::OnBotPromoClick() {
    if (CanChoose()) GiveTime();
}

void FailPromoWindow::OnPromoClick() {
    if (!CanChoose()) return;
    // Charges for the same count that Show() priced. Without enough coins the window stays open
    // beneath the offer of more.
    if (_market->PurchaseAdditionalLevelTime(_tryCount)) return GiveTime();
    _noCoins->Show();
}

void FailPromoWindow::OnAdRewardClick() {
    if (!CanChoose()) return;
    _isAdShown = true;
    // The token ties the callback to this window's lifetime, because the callback uses this.
    _adSystem->ShowAdExtraTimeReward({{EAnalyticsItemType::BoostExtraTime, 1}})
        .Then([this](AdShowResult result) { OnAdShown(result); }, GetLifetime().GetToken());
}

void FailPromoWindow::OnAdShown(AdShowResult result) {
    // Cleared before the result is looked at, so that the buttons work again after a failed ad.
    _isAdShown = false;
    if (result == AdShowResult::Failed) {
        return _globalWindows->Show<GenericErrorWindow>({"ui.ad_error.text"_text});
    }
    GiveTime();
    if (GetAnalytics())
        GetAnalytics()->Report(ItemForFree{EAnalyticsItemType::BoostExtraTime, 1, EBuyItemReason::ExtraAd});
}

void FailPromoWindow::OnCloseClick() {
    if (!CanChoose()) return;
    Close();
    _gameManager->ChangeState(GameState::GameOver);
}

}  // namespace Game::UI
