/*
 * Shows one product sold for coins and passes taps on its button to the market. SetProduct stores
 * the product and fills in price, count and picture from it; OnBuyButton later buys that stored
 * copy. Construct has to come before both, since they use the services it keeps. When the market
 * refuses the purchase, the no-coins offer opens.
 */
#include "game/shop/PremiumMarketHard.h"

#include <utility>

#include "engine/fields/EnumNames.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/time/Clock.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/UiImage.h"
#include "game/core/audio/ClickSound.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/level/IUIIconLocator.h"
#include "game/shop/NoCoinsOffer.h"
#include "game/windows/StandardWindow.h"

namespace Game::UI {

using namespace Managers::AudioManager;

BRENNVALE_COMPONENT(PremiumMarketHard, Engine::Component);

void PremiumMarketHard::Construct(Systems::PremiumMarket::PremiumMarket& premiumMarket,
                                  IUIIconLocator& iconLocator,
                                  Systems::LocalizationSystem& localizationSystem,
                                  Engine::SignalBus& signalBus, NoCoinsOffer& noCoins,
                                  const Engine::Clock& clock) {
    _premiumMarket = &premiumMarket;
    _iconLocator = &iconLocator;
    _localizationSystem = &localizationSystem;
    _noCoins = &noCoins;
    _clock = &clock;
    OnClickWithSound(*_buyButton, GetLifetime().GetToken(), signalBus, [this] { OnBuyButton(); });
}

void PremiumMarketHard::Fields(Engine::FieldVisitor& visit) {
    visit("BuyButton", _buyButton)("PriceText", _priceText)("AmountText", _amountText)("Icon", _icon);
}

void PremiumMarketHard::SetProduct(const Product& product) {
    _product = product;
    _priceText->SetText(std::to_string(product.Price));
    const auto show = [this](std::string_view type, int count) {
        _amountText->SetText(_localizationSystem->_("ui.market.amount"_text, {std::to_string(count)}));
        // The sprite arrives later and is written to this card's icon, so the request is tied to
        // the card's lifetime.
        _iconLocator->GetIconToStringAsync(std::string(type) + "Market", GetLifetime().GetToken(),
                                           [this](auto sprite) { _icon->SetSprite(std::move(sprite)); });
    };
    // Bonuses come before boosters: a product with 2 of a bonus and 5 of a booster shows the bonus
    // and the count 2. With neither, just the price changes.
    if (!product.Bonuses.empty()) {
        show(Engine::EnumToText(product.Bonuses[0].BonusType), product.Bonuses[0].Count);
    } else if (!product.Boosters.empty()) {
        show(Engine::EnumToText(product.Boosters[0].BoosterType), product.Boosters[0].Count);
    }
}

void PremiumMarketHard::OnBuyButton() {
    // Each purchase takes a tap of its own.
    const double now = _clock->RealTime();
    // An ignored tap also moves _lastTap, so quick taps stay ignored until there is a pause of at
    // least doubleTapSeconds.
    if (now - std::exchange(_lastTap, now) < StandardWindow::doubleTapSeconds) return;
    if (!_premiumMarket->PurchaseHardProduct(_buyButton->GetTransform().Position(), _product))
        _noCoins->Show();
}

}  // namespace Game::UI
