/*
 * Makes the shop's cards from templates and takes them away again. Fill clears the shelf, then
 * lays the sale card and the bundles in one place and the packs in the other. Cards added from
 * outside through AddCard join the same list, so they have to be added after Fill.
 */
#include "game/shop/MarketShelf.h"

#include <utility>

#include "engine/fields/FieldVisitor.h"
#include "game/shop/PremiumMarketSaleItem.h"

namespace Game::UI {

BRENNVALE_COMPONENT(MarketShelf, Engine::Component);

void MarketShelf::Fields(Engine::FieldVisitor& visit) {
    visit("BundlePlace", _bundlePlace)("PackPlace", _packPlace)("SaleItem", _saleItem)("PackItem", _packItem)(
        "Item", _item);
}

void MarketShelf::Fill(const MarketOffer& offer) {
    Clear();
    AddCard<PremiumMarketSaleItem>(_saleItem, *_bundlePlace).ReinitializeProduct();
    for (auto& bundle : offer.Bundles) {
        auto& card = AddCard<PremiumMarketItem>(_packItem, *_bundlePlace);
        card.SetProduct(bundle);
        _bundleCards.push_back(&card);
    }
    for (auto& pack : offer.Packs) AddCard<PremiumMarketItem>(_item, *_packPlace).SetProduct(pack);
}

// One of them may have started the purchase that is just being answered; it dies with the frame.
void MarketShelf::Clear() {
    // The list is emptied before a card is touched, so a call that comes back here finds nothing
    // to destroy twice.
    for (auto* card : std::exchange(_cards, {})) {
        // Out of sight at once, since the object itself lasts until the frame ends.
        card->SetActive(false);
        card->Destroy();
    }
    _bundleCards.clear();
}

}  // namespace Game::UI
