/*
 * Shows a pack of coins and hands taps on its buy button to the checkout. SetProduct stores the
 * product, then runs ShowContents, Localize and UpdateItem, the first two of which subclasses can
 * extend with parts of their own. Signals from the store, the orders and the network run
 * UpdateItem alone, which sets the price text and picks between the buy button and the lock; a
 * change of language runs all three steps again. Construct must come before SetProduct, and
 * SetProduct needs a product that isn't null.
 */
#include "game/shop/PremiumMarketItem.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/ui/Button.h"
#include "engine/ui/Label.h"
#include "engine/ui/UiImage.h"
#include "game/core/audio/ClickSound.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/level/IUIIconLocator.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/rewards/market/MarketSignals.h"
#include "game/rewards/market/PremiumMarket.h"
#include "game/shared/INetworkManager.h"
#include "game/shared/NetworkSignals.h"
#include "game/shop/Checkout.h"
#include "game/shop/PurchaseResultWindow.h"

namespace Game::UI {

using namespace Managers::AudioManager;
using namespace Systems::PremiumMarket;

BRENNVALE_COMPONENT(PremiumMarketItem, Engine::Component);

void PremiumMarketItem::Construct(const PremiumMarket& premiumMarket,
                                  const Managers::NetworkManager::INetworkManager& networkManager,
                                  Checkout& checkout, Systems::LocalizationSystem& localizationSystem,
                                  Engine::SignalBus& signalBus,
                                  const Managers::SaveManager::ISaveManager& saveManager,
                                  IUIIconLocator& iconLocator) {
    _premiumMarket = &premiumMarket;
    _networkManager = &networkManager;
    _checkout = &checkout;
    _localizationSystem = &localizationSystem;
    _saveManager = &saveManager;
    _iconLocator = &iconLocator;
    auto owner = GetLifetime().GetToken();
    OnClickWithSound(*_buyButton, owner, signalBus, [this] { OnBuyButton(); });
    OnClickWithSound(*_lockButton, owner, signalBus, [this] { _checkout->Tell(PurchaseResult::NoConnect); });
    // These signals may come before the first product, so their handlers return while _product is
    // null.
    signalBus.Subscribe<Systems::LocalizationChangedSignal>(this, &PremiumMarketItem::OnLocalizationChanged);
    signalBus.Subscribe<PremiumMarketInitializedSignal>(this, &PremiumMarketItem::UpdateItem);
    signalBus.Subscribe<PremiumMarketOrderSignal>(this, &PremiumMarketItem::UpdateItem);
    signalBus.Subscribe<PremiumMarketIAPPurchaseSignal>(this, &PremiumMarketItem::UpdateItem);
    signalBus.Subscribe<Managers::NetworkManager::NetworkStatusChangedSignal>(this,
                                                                              &PremiumMarketItem::UpdateItem);
}

void PremiumMarketItem::Fields(Engine::FieldVisitor& visit) {
    visit("Picture", _picture)("CoinText", _coinText)("PriceText", _priceText)("LockText", _lockText)(
        "BuyButton", _buyButton)("LockButton", _lockButton)("NoAdsBanner", _noAdsBanner);
}

void PremiumMarketItem::SetProduct(Product product) {
    _product = std::move(product);
    ShowContents();
    Localize();
    UpdateItem();
}

void PremiumMarketItem::ShowContents() {
    _coinText->SetText("X " + std::to_string(_product->Coins));
    // Hidden until the new sprite arrives, so the picture of a former product doesn't stay; a null
    // sprite leaves it hidden.
    _picture->GetObject().SetActive(false);
    _iconLocator->GetIconToStringAsync(_product->Sprite, GetLifetime().GetToken(), [this](auto sprite) {
        if (!sprite) return;
        _picture->SetSprite(std::move(sprite));
        _picture->GetObject().SetActive(true);
    });
}

void PremiumMarketItem::OnLocalizationChanged() {
    if (!_product) return;
    // The contents are rebuilt too, as subclasses put translated text in them, such as the hours
    // of energy on a tile.
    ShowContents();
    Localize();
    UpdateItem();
}

void PremiumMarketItem::Localize() {
    _lockText->SetText(_localizationSystem->_("ui.market.lock"_text));
}

void PremiumMarketItem::UpdateItem() {
    if (!_product) return;
    const bool isOrdered = _premiumMarket->IsOrdered(_product->Id);
    // An ordered product shows the text for that in place of its price, but the order alone
    // doesn't lock it.
    _priceText->SetText(isOrdered ? _localizationSystem->_("ui.market.ordered"_text) : _product->PriceTitle);
    if (_noAdsBanner) _noAdsBanner->SetActive(!_saveManager->GetActiveStorage()->GetIsPayUser());
    // All three must hold: with the store ready and the network up, a Price of 0 still brings the
    // lock.
    LockToggle(_premiumMarket->IsInitialized() && _networkManager->IsNetworkAviability() &&
               _product->Price > 0);
}

void PremiumMarketItem::LockToggle(bool isForSale) {
    _buyButton->GetObject().SetActive(isForSale);
    _lockButton->GetObject().SetActive(!isForSale);
}

void PremiumMarketItem::OnBuyButton() {
    _checkout->Buy(_buyButton->GetTransform().Position(), _product);
}

}  // namespace Game::UI
