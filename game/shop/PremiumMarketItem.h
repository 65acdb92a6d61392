#pragma once

#include <memory>

#include "engine/Forward.h"
#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "game/core/Forward.h"
#include "game/level/Forward.h"
#include "game/persistence/Forward.h"
#include "game/records/Forward.h"
#include "game/rewards/Forward.h"
#include "game/shared/Forward.h"
#include "game/shop/Forward.h"

namespace Game::UI {

// The card of a pack of coins in the shop. Where the price was, it shows a lock while the product cannot be
// bought: the store or the network is away, or the store doesn't sell it.
class PremiumMarketItem : public Engine::Component {
public:
    using Product = std::shared_ptr<const Systems::PremiumMarket::PremiumProduct>;

    void Construct(const Systems::PremiumMarket::PremiumMarket& premiumMarket,
                   const Managers::NetworkManager::INetworkManager& networkManager, Checkout& checkout,
                   Systems::LocalizationSystem& localizationSystem, Engine::SignalBus& signalBus,
                   const Managers::SaveManager::ISaveManager& saveManager, IUIIconLocator& iconLocator);
    void Fields(Engine::FieldVisitor& visit) override;

    void SetProduct(Product product);

protected:
    // What the product holds.
    virtual void ShowContents();
    virtual void Localize();
    virtual void LockToggle(bool isForSale);
    void UpdateItem();

    const Systems::PremiumMarket::PremiumProduct& GetProduct() const { return *_product; }
    const Systems::LocalizationSystem& GetTexts() const { return *_localizationSystem; }
    IUIIconLocator& GetIcons() const { return *_iconLocator; }

private:
    void OnLocalizationChanged();
    void OnBuyButton();

    const Systems::PremiumMarket::PremiumMarket* _premiumMarket = nullptr;
    const Managers::NetworkManager::INetworkManager* _networkManager = nullptr;
    Checkout* _checkout = nullptr;
    Systems::LocalizationSystem* _localizationSystem = nullptr;
    const Managers::SaveManager::ISaveManager* _saveManager = nullptr;
    IUIIconLocator* _iconLocator = nullptr;
    Product _product;

    Engine::Link<Engine::UiImage> _picture;
    Engine::Link<Engine::Label> _coinText;
    Engine::Link<Engine::Label> _priceText;
    Engine::Link<Engine::Label> _lockText;
    Engine::Link<Engine::Button> _buyButton;
    Engine::Link<Engine::Button> _lockButton;
    // For who has never paid: whatever he buys ends the ads between levels. May be missing.
    Engine::Link<Engine::Object> _noAdsBanner;
};

}  // namespace Game::UI
