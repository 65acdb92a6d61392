#pragma once

#include <vector>

#include "engine/fields/Asset.h"
#include "engine/scene/Component.h"
#include "engine/scene/Link.h"
#include "engine/scene/ObjectTemplate.h"
#include "engine/scene/World.h"
#include "game/shop/MarketOffer.h"

namespace Game::UI {

class PremiumMarketItem;

// Where the shop's cards lie while it is open.
class MarketShelf final : public Engine::Component {
public:
    void Fields(Engine::FieldVisitor& visit) override;
    void OnDisable() override { Clear(); }

    // The sale and these products, in place of what lay there.
    void Fill(const MarketOffer& offer);

    // Goes with the others.
    template <class Card>
    Card& AddCard(const Engine::Asset<Engine::ObjectTemplate>& source, Engine::Object& place) {
        auto& object = GetObject().GetWorld().Instantiate(*source, {.parent = &place});
        _cards.push_back(&object);
        return *object.Find<Card>();
    }
    const std::vector<PremiumMarketItem*>& GetBundleCards() const { return _bundleCards; }

private:
    void Clear();

    std::vector<PremiumMarketItem*> _bundleCards;
    std::vector<Engine::Object*> _cards;
    Engine::Link<Engine::Object> _bundlePlace;
    Engine::Link<Engine::Object> _packPlace;
    Engine::Asset<Engine::ObjectTemplate> _saleItem;
    Engine::Asset<Engine::ObjectTemplate> _packItem;
    Engine::Asset<Engine::ObjectTemplate> _item;
};

}  // namespace Game::UI
