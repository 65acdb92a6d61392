/*
 * Works out figures about the player's state for analytics: the current level from the active
 * save, and the worth of the owned boosters and bonuses at the prices of the premium market.
 */
#include "game/analytics/AnalyticsGlobalContext.h"

#include <algorithm>

#include "game/level/IBonus.h"
#include "game/level/IBooster.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/records/ELevelType.h"
#include "game/rewards/market/PremiumMarket.h"
#include "game/rules/bonuses/BonusManager.h"
#include "game/rules/boosters/BoosterManager.h"

namespace Game::Systems::AnalyticsSystem {

namespace {

// By the first product that has the item. What is not for sale is worth nothing.
std::int64_t GetValue(const std::vector<PremiumMarket::HardProduct>& products, int owned, auto items,
                      auto isItem) {
    if (owned <= 0) return 0;
    for (auto& product : products) {
        // `items` is a pointer to a member and picks the product's list of boosters or of bonuses,
        // so one function serves both.
        const auto& contents = product.*items;
        const auto found = std::ranges::find_if(contents, isItem);
        // A count of 0 must not be divided by; the search then goes on with the next product.
        // Owning 3 of an item sold as 5 for 100 gives 3 * 20 = 60, whatever else the product
        // holds.
        if (found != contents.end() && found->Count > 0)
            return std::int64_t{owned} * (product.Price / found->Count);
    }
    return 0;
}

}  // namespace

int AnalyticsGlobalContext::GetCurrentLevel() const {
    using Managers::LevelSettingsManager::ELevelType;
    // An active storage has to exist by now, as the pointer is used unchecked.
    auto& save = *_saveManager.GetActiveStorage();
    // A saved level of 7 gives 7 for the type `Previous` and 8 for the others.
    return save.GetCurrentLevel() + (save.GetTypeLevel() == ELevelType::Previous ? 0 : 1);
}

std::int64_t AnalyticsGlobalContext::GetCoinsInItems() const {
    using PremiumMarket::HardProduct;
    auto& products = _premiumMarket.Get().GetHardProducts();
    std::int64_t coins = 0;
    for (auto* booster : _boosterManager.Get().GetBonuses()) {
        auto& settings = booster->Settings();
        coins += GetValue(products, settings.CountBooster, &HardProduct::Boosters,
                          [&](auto& item) { return item.BoosterType == settings.Type; });
    }
    for (auto* bonus : _bonusManager.Get().GetBonuses()) {
        auto& settings = bonus->Settings();
        coins += GetValue(products, settings.CountBonus, &HardProduct::Bonuses,
                          [&](auto& item) { return item.BonusType == settings.Type; });
    }
    return coins;
}

}  // namespace Game::Systems::AnalyticsSystem
