/*
 * Fills a window from one sale record and keeps it current. Show first puts in the counts and the
 * picture, which do not depend on the language, and then Localize writes the texts, the prices and
 * the countdown. Three signals run Localize again, while Update refreshes just the countdown. All
 * of this reads _currentSale, so SetParams has to come before Show. Buying is handed on to
 * Checkout.
 */
#include "game/shop/SaleWindow.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "engine/fields/FieldVisitor.h"
#include "engine/time/Clock.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/UiImage.h"
#include "game/core/localization/FormatHelper.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/core/network/NetworkTimeManager.h"
#include "game/level/IUIIconLocator.h"
#include "game/records/Sale.h"
#include "game/rewards/market/InAppManager.h"
#include "game/rewards/market/MarketSignals.h"
#include "game/shared/helpers/CurrencyFormatter.h"
#include "game/shop/Checkout.h"
#include "game/shop/ProductTexts.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

using Managers::BonusManager::BonusType;
using Managers::BoosterManager::BoosterType;
using Systems::PremiumMarket::PremiumBonusSubProduct;
using Systems::PremiumMarket::PremiumBoosterSubProduct;

namespace {

// How many of one type are in a product.
template <class Parts, class Type>
int CountOf(const Parts& parts, Type std::decay_t<decltype(parts[0])>::*key, Type type) {
    // Takes the first entry of the type and does not add up later ones; a type that is not in the
    // product gives 0, which hides its cell.
    const auto found = std::ranges::find(parts, type, key);
    return found == parts.end() ? 0 : found->Count;
}

}  // namespace

BRENNVALE_COMPONENT(SaleWindow, StandardWindow);

void SaleWindow::Construct(MenuWindowManager& windowManager, Systems::LocalizationSystem& localizationSystem,
                           const Managers::NetworkTimeManager::NetworkTimeManager& time,
                           const Systems::PremiumMarket::InAppManager& inAppManager, Checkout& checkout,
                           IUIIconLocator& iconLocator, const Engine::Clock& clock) {
    _localizationSystem = &localizationSystem;
    _time = &time;
    _inAppManager = &inAppManager;
    _checkout = &checkout;
    _iconLocator = &iconLocator;
    _clock = &clock;
    Register(windowManager);
    // The token ties both button callbacks, which capture this, to the lifetime of the window.
    auto owner = GetLifetime().GetToken();
    _buyButton->AddListener(owner, [this] { OnBuyButton(); });
    _closeButton->AddListener(owner, [this] { Close(); });
    // The signals lead to Localize and not to Show, so a new language or a changed order rewrites
    // texts and prices without opening the window or loading the picture again.
    GetSignalBus().Subscribe<Systems::LocalizationChangedSignal>(this, &SaleWindow::Localize);
    GetSignalBus().Subscribe<Systems::PremiumMarket::PremiumMarketOrderSignal>(this, &SaleWindow::Localize);
    // The store may answer while the window is open.
    GetSignalBus().Subscribe<Managers::SaleManager::SaleManagerUpdatedSignal>(this, &SaleWindow::Localize);
}

void SaleWindow::Cell::Fields(Engine::FieldVisitor& visit) {
    visit("Place", Place)("Count", Count);
}

// The text is set even when the place is hidden, so a count of 0 leaves "X 0" in a label whose
// place is switched off.
void SaleWindow::Cell::Show(int count, const std::string& text) {
    Place->SetActive(count > 0);
    Count->SetText(text);
}

void SaleWindow::Fields(Engine::FieldVisitor& visit) {
    visit("BigLabel", _bigLabel)("SmallLabel", _smallLabel)("CountDownText", _countDownText)(
        "OldPrice", _oldPrice)("OldPriceText", _oldPriceText)("DiscountFlag", _discountFlag)(
        "DiscountText", _discountText)("BuyText", _buyText)("Picture", _picture)("BuyButton", _buyButton)(
        "CloseButton", _closeButton)("Coins", _coins)("Energy", _energy)("Hammers", _hammers)(
        "Resources", _resources)("Acceleration", _acceleration);
}

void SaleWindow::Show() {
    // Returning before StandardWindow::Show is what keeps the window closed when there is no sale.
    if (!_currentSale) return;
    ShowContents();
    Localize();
    StandardWindow::Show();
}

void SaleWindow::ShowContents() {
    const auto& sale = *_currentSale;
    const int hammers =
        CountOf(sale.Bonuses, &PremiumBonusSubProduct::BonusType, BonusType::MultifunctionalHammer);
    const int resources =
        CountOf(sale.Boosters, &PremiumBoosterSubProduct::BoosterType, BoosterType::StartPack);
    const int acceleration =
        CountOf(sale.Boosters, &PremiumBoosterSubProduct::BoosterType, BoosterType::Acceleration);
    _coins.Show(sale.Coins, fmt::format("X {}", sale.Coins));
    _hammers.Show(hammers, fmt::format("X {}", hammers));
    _resources.Show(resources, fmt::format("X {}", resources));
    _acceleration.Show(acceleration, fmt::format("X {}", acceleration));
    // The icon arrives later through the callback, so the window does not wait for it; the token
    // bounds the callback to the window's lifetime.
    _iconLocator->GetIconToStringAsync(sale.Sprite, GetLifetime().GetToken(),
                                       [this](auto sprite) { _picture->SetSprite(std::move(sprite)); });
}

void SaleWindow::Localize() {
    // The subscriptions exist from Construct on, so a signal can come before any sale has been
    // set.
    if (!_currentSale) return;
    const auto& texts = *_localizationSystem;
    const auto& sale = *_currentSale;
    _bigLabel->SetText(texts._("ui.market.sale.special_offer"_text));
    _smallLabel->SetText(texts._("ui.window.salewindow.countdown_label"_text));
    // Energy is shown here and not in ShowContents because its text is a localized time span that
    // has to change with the language.
    _energy.Show(sale.EnergyHours, ProductTexts::EnergyHours(texts, sale.EnergyHours));
    ShowPrices();
    UpdateCountdown();
}

void SaleWindow::ShowPrices() {
    const auto& texts = *_localizationSystem;
    const auto& sale = *_currentSale;
    // An order that is under way replaces the price on the button; PremiumMarketOrderSignal brings
    // the code back here when that changes.
    _buyText->SetText(_inAppManager->IsOrdered(sale.Id)
                          ? texts._("ui.market.ordered"_text)
                          : texts._("ui.window.salewindow.buy"_text, {sale.PriceTitle}));
    _oldPrice->SetActive(sale.HasOldPrice());
    _discountFlag->SetActive(sale.HasOldPrice());
    // Without an old price both places are already hidden, so their labels need no text.
    if (!sale.HasOldPrice()) return;

    // A price of 0 means that there is no store price to use. The sale's own Price counts
    // hundredths, so 499 becomes 4.99.
    double price = _inAppManager->GetPrice(sale.Id).ToNumber();
    // The store may be away just now.
    if (price == 0) price = sale.Price / 100.0;
    // Works back from the reduced price: 4.99 at a discount of 50 gives 4.99 * 100 / 50 = 9.98,
    // which is rounded to 10. Only the old price is rounded to a whole number.
    const double oldPrice = std::nearbyint(price * 100 / (100 - sale.Discount));
    const auto oldPriceText =
        CurrencyFormatter::FormatCurrency(oldPrice, _inAppManager->GetPriceCurrency(sale.Id));
    _oldPriceText->SetText(texts._("ui.window.salewindow.old_price"_text, {oldPriceText}));
    _discountText->SetText(texts._("ui.market.sale.small_flag"_text, {std::to_string(sale.Discount)}));
}

void SaleWindow::UpdateCountdown() {
    // The end is worked out afresh from the network time on each call, so no error adds up between
    // ticks. A sale that began at 12:00 and lasts two hours has 30 minutes left at 13:30; at 14:00
    // the rest is zero and the window closes.
    const auto rest = _currentSale->StartDate + _currentSale->TimeDuration - _time->GetUTCDateTime();
    if (rest <= TimeSpan(0)) return Close();
    _countDownText->SetText(FormatHelper::FormatTimeSpanDHM(*_localizationSystem, rest));
}

void SaleWindow::Update() {
    // Unscaled time keeps the countdown going when game time is slowed or stopped. The check for
    // closing comes first, so an expired sale does not call Close again while the window fades.
    if (IsClosing() || !_timer.Tick(_clock->UnscaledDeltaTime())) return;
    UpdateCountdown();
}

void SaleWindow::OnBuyButton() {
    // A click can still arrive while the window is closing and must not start a purchase then. The
    // button's position goes along with the sale.
    if (!IsClosing()) _checkout->Buy(_buyButton->GetTransform().Position(), _currentSale);
}

}  // namespace Game::UI
