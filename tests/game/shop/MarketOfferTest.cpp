/*
 * Checks which bundles and packs the market offers for a given number of products and a given
 * paying habit. A table of cases feeds one loop, which builds the products, lets
 * `MarketOffer::Choose` pick from them and compares the picked ids, in order, with the expected
 * text.
 */
#include "game/shop/MarketOffer.h"

#include <gtest/gtest.h>

namespace {

using namespace Game::UI;
using Game::Systems::PremiumMarket::PremiumProduct;
using Game::Systems::PremiumMarket::PremiumProductType;

// Joins the ids with a space after each, the last included, so an expected text reads "b0 b2 " and
// an empty offer is "".
std::string Names(const ProductList& products) {
    std::string names;
    for (auto& product : products) names += product->Id + " ";
    return names;
}

TEST(MarketOfferTest, SuitsWhatThePlayerIsUsedTo) {
    struct Case {
        int bundles, packs;
        PayingHabit habit;
        std::string shownBundles, shownPacks;
    };
    // Without a habit the packs rise from the cheapest; with one they fall, as in "g3 g2 g1 ",
    // unless there are just two. A habit beyond the range stops at the dearest: 9 with three packs
    // gives "g2 g1 g0 ". Two bundles are too few to show any.
    for (auto& c : std::vector<Case>{{5, 6, {}, "b0 b2 ", "g0 g1 g2 "},
                                     {3, 2, {}, "b0 b1 ", "g0 g1 "},
                                     {2, 6, {}, "", "g0 g1 g2 "},
                                     {5, 6, {true, 0, 0}, "b1 b3 ", "g3 g2 g1 "},
                                     {5, 6, {true, 3, 2}, "b2 b4 ", "g5 g4 g3 "},
                                     {3, 3, {true, 9, 9}, "b0 b2 ", "g2 g1 g0 "},
                                     {2, 2, {true, 1, 1}, "", "g0 g1 "}}) {
        ProductList products;
        const auto add = [&](char kind, PremiumProductType type, int count) {
            // Adds the dearest first, so the expected order can't come from the order of the list.
            for (int i = count - 1; i >= 0; --i) {
                auto product = std::make_shared<PremiumProduct>();
                product->Id = kind + std::to_string(i);
                product->Type = type;
                // Coins grow with the number in the id: g0 has 0 and g5 has 500, so ids show the
                // order by coins.
                product->Coins = 100 * i;
                products.push_back(product);
            }
        };
        add('g', PremiumProductType::pack, c.packs);
        add('b', PremiumProductType::bundle, c.bundles);
        const auto offer = MarketOffer::Choose(products, c.habit);
        EXPECT_EQ(Names(offer.Bundles), c.shownBundles) << c.bundles << " " << c.habit.MaxBundle;
        EXPECT_EQ(Names(offer.Packs), c.shownPacks) << c.packs << " " << c.habit.MaxPack;
    }
}

}  // namespace
