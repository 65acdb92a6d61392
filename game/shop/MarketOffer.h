#pragma once

#include <memory>
#include <vector>

#include "game/persistence/Forward.h"
#include "game/records/PremiumProduct.h"

namespace Game::UI {

using ProductList = std::vector<std::shared_ptr<Systems::PremiumMarket::PremiumProduct>>;

// How far a player has gone with his money.
struct PayingHabit {
    bool HasPaid = false;
    // The largest bundle and pack that he ever bought, by their places in the catalogue.
    int MaxBundle = 0;
    int MaxPack = 0;

    static PayingHabit Of(const Managers::SaveManager::ISaveStorage& save);
};

// What the shop shows first.
struct MarketOffer {
    ProductList Bundles;
    ProductList Packs;

    // The whole catalogue, each kind by its coins.
    static MarketOffer Sort(const ProductList& products);
    // A few of each: small ones for who never paid, else those just above what he is used to.
    static MarketOffer Choose(const ProductList& products, const PayingHabit& habit);
};

}  // namespace Game::UI
