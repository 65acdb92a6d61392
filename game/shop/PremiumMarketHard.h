/*
 * Keeps a product and the services needed to show it and buy it with coins; SetProduct has to be
 * called before the button can buy what the card shows.
 */
#pragma once

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "game/core/Forward.h"
#include "game/level/Forward.h"
#include "game/rewards/market/PremiumMarket.h"
#include "game/shop/Forward.h"

namespace Game::UI {

// The card of something that the shop sells for coins.
class PremiumMarketHard final : public Engine::Component {
public:
    using Product = Systems::PremiumMarket::HardProduct;

    void Construct(Systems::PremiumMarket::PremiumMarket& premiumMarket, IUIIconLocator& iconLocator,
                   Systems::LocalizationSystem& localizationSystem, Engine::SignalBus& signalBus,
                   NoCoinsOffer& noCoins, const Engine::Clock& clock);
    void Fields(Engine::FieldVisitor& visit) override;

    // The picture and the count are those of the first thing in it.
    void SetProduct(const Product& product);

private:
    void OnBuyButton();

    // Not owned: these five must outlive the card's use of them.
    Systems::PremiumMarket::PremiumMarket* _premiumMarket = nullptr;
    IUIIconLocator* _iconLocator = nullptr;
    Systems::LocalizationSystem* _localizationSystem = nullptr;
    NoCoinsOffer* _noCoins = nullptr;
    const Engine::Clock* _clock = nullptr;
    // In the clock's real time; ignored taps count too.
    double _lastTap = 0;
    // A copy, so a purchase doesn't depend on the caller's object living on.
    Product _product;
    Engine::Link<Engine::Button> _buyButton;
    Engine::Link<Engine::Label> _priceText;
    Engine::Link<Engine::Label> _amountText;
    Engine::Link<Engine::UiImage> _icon;
};

}  // namespace Game::UI
