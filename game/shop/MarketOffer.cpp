/*
 * Picks which bundles and packs to offer. Sort splits the products into two lists, each rising by
 * coins, and Choose takes a few places from each by what the player has bought so far. The
 * products are shared with the catalogue, not copied.
 */
#include "game/shop/MarketOffer.h"

#include <algorithm>

#include "game/persistence/save/ISaveStorage.h"

namespace Game::UI {
namespace {

using Systems::PremiumMarket::PremiumProduct;

constexpr std::size_t shownPacks = 3;

// Places aren't checked, so callers must pass only ones below the list's size.
ProductList Pick(const ProductList& sorted, std::initializer_list<std::size_t> places) {
    ProductList picked;
    for (auto place : places) picked.push_back(sorted[place]);
    return picked;
}

// How many of the list the player is ready for, if that leaves a choice of three.
std::size_t Reach(const ProductList& sorted, const PayingHabit& habit, int largestBought) {
    // With 2 as the largest and eight products the reach is 6, so the last three are places 3 to
    // 5, just above it. With five products it stops at 5, and the three slide back to places 2 to
    // 4.
    const auto reach = std::min(static_cast<std::size_t>(std::max(largestBought, 0)) + 4, sorted.size());
    // Zero stands for no such choice; otherwise the reach is at least 3, so callers can subtract 3
    // from it.
    return habit.HasPaid && reach >= 3 ? reach : 0;
}

ProductList ChooseBundles(const ProductList& sorted, const PayingHabit& habit) {
    if (const auto reach = Reach(sorted, habit, habit.MaxBundle)) return Pick(sorted, {reach - 3, reach - 1});
    if (sorted.size() < 3) return {};
    // Four products give places 0 and 2, three give 0 and 1.
    return Pick(sorted, {0, sorted.size() == 3 ? 1u : 2u});
}

ProductList ChoosePacks(const ProductList& sorted, const PayingHabit& habit) {
    // The largest comes first here, places 5, 4 and 3 for a reach of 6, while the list below
    // rises.
    if (const auto reach = Reach(sorted, habit, habit.MaxPack)) {
        return Pick(sorted, {reach - 1, reach - 2, reach - 3});
    }
    return {sorted.begin(),
            sorted.begin() + static_cast<std::ptrdiff_t>(std::min(shownPacks, sorted.size()))};
}

}  // namespace

PayingHabit PayingHabit::Of(const Managers::SaveManager::ISaveStorage& save) {
    return {save.GetIsPayUser(), save.GetMaxBundle(), save.GetMaxHardPack()};
}

MarketOffer MarketOffer::Sort(const ProductList& products) {
    MarketOffer all;
    for (auto& product : products) (product->IsPack() ? all.Bundles : all.Packs).push_back(product);
    // Stable, so products with equal coins keep the catalogue's order.
    std::ranges::stable_sort(all.Bundles, {}, [](auto& product) { return product->Coins; });
    std::ranges::stable_sort(all.Packs, {}, [](auto& product) { return product->Coins; });
    return all;
}

MarketOffer MarketOffer::Choose(const ProductList& products, const PayingHabit& habit) {
    const auto all = Sort(products);
    return {ChooseBundles(all.Bundles, habit), ChoosePacks(all.Packs, habit)};
}

}  // namespace Game::UI
