/*
 * Sells by one path: the public methods work out item, count and price, and Purchase checks the
 * balance, reports the sale, takes the coins and saves them. Prices come from the settings, while
 * the life and energy managers are only asked what is missing and how long the wait is. Analytics
 * may be null, and sales then go unreported.
 */
#include "game/economy/market/CoinMarket.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "engine/fields/EnumNames.h"
#include "engine/fields/FieldVisitor.h"
#include "game/core/IGameAnalytics.h"
#include "game/economy/energy/EnergyManager.h"
#include "game/economy/lifes/LifesManager.h"
#include "game/economy/wallets/CoinManager.h"
#include "game/records/EnumExtensions.h"

namespace Game::Managers::CoinMarket {

using BoosterManager::BoosterType;
using Systems::AnalyticsSystem::EAnalyticsItemType;
using Systems::AnalyticsSystem::ItemPurchase;
using Systems::AnalyticsSystem::ItemSpent;

namespace {

// Serves both product lists, with the member pointer naming the field to compare. The first match
// wins. The result refers into the list itself, so it is valid only while that list stays
// unchanged.
template <class Product, class Type>
const Product& FindProduct(const std::vector<Product>& products, Type Product::*key, Type type) {
    auto found = std::ranges::find(products, type, key);
    if (found != products.end()) return *found;
    throw std::logic_error(fmt::format("{} is not for sale.", Engine::EnumToText(type)));
}

}  // namespace

void CoinBonusProduct::Fields(Engine::FieldVisitor& visit) {
    visit("BonusType", BonusType)("Count", Count)("Price", Price);
}

void CoinBoosterProduct::Fields(Engine::FieldVisitor& visit) {
    visit("BoosterType", BoosterType)("Count", Count)("Price", Price);
}

void CoinMarketSettings::Fields(Engine::FieldVisitor& visit) {
    visit("PricePerOneLife", PricePerOneLife)("PricePerOneEnergy", PricePerOneEnergy)(
        "FailFirstAdditionalTime", FailFirstAdditionalTime)(
        "FailSecondAdditionalTime", FailSecondAdditionalTime)("CoinBoosterProducts", CoinBoosterProducts)(
        "CoinBonusProducts", CoinBonusProducts);
}

bool CoinMarket::Purchase(EAnalyticsItemType item, int count, int price) {
    // Comes first, so that a refused purchase leaves no report and no change.
    if (!_coinManager.HasCount(price)) return false;
    if (_analytics) _analytics->Report(ItemPurchase{item, count, static_cast<float>(price)});
    _coinManager.Decrease(price);
    _coinManager.SaveCoins();
    return true;
}

int CoinMarket::GetAdditionalLevelTimePrice(int tryNumber) const {
    // With the default prices the first try costs 100, the second 400 and the third 700.
    return _settings.FailFirstAdditionalTime + (tryNumber - 1) * _settings.FailSecondAdditionalTime;
}

bool CoinMarket::PurchaseAdditionalLevelTime(int tryNumber) {
    if (!Purchase(EAnalyticsItemType::BoostExtraTime, 1, GetAdditionalLevelTimePrice(tryNumber)))
        return false;
    // Extra time is reported as spent right after it is reported as bought.
    if (_analytics) _analytics->Report(ItemSpent{EAnalyticsItemType::BoostExtraTime});
    return true;
}

bool CoinMarket::PurchaseLife() {
    const auto timeToRestore = static_cast<float>(_lifesManager.CurrentLastTime());
    // The number of missing lives goes only into the report. The price is for the whole refill: by
    // default 50, whether 1 life is missing or 5.
    if (!Purchase(EAnalyticsItemType::LifeRestore, _lifesManager.NotEnoughLife(), GetLifePrice()))
        return false;
    if (_analytics)
        _analytics->Report(
            Systems::AnalyticsSystem::PurchaseLife{timeToRestore, static_cast<float>(GetLifePrice())});
    return true;
}

bool CoinMarket::PurchaseEnergy() {
    // Read before the purchase, so that the report tells how long the player would have had to
    // wait when buying; -1 if there was no wait.
    const float timeToRestore = _energyManager.TimeToRestore();
    if (!Purchase(EAnalyticsItemType::EnergyRestore, _energyManager.NotEnoughEnergy(), GetEnergyPrice()))
        return false;
    if (_analytics)
        _analytics->Report(
            Systems::AnalyticsSystem::PurchaseEnergy{timeToRestore, static_cast<float>(GetEnergyPrice())});
    return true;
}

const CoinBonusProduct& CoinMarket::GetBonusProduct(BonusManager::BonusType type) const {
    return FindProduct(_settings.CoinBonusProducts, &CoinBonusProduct::BonusType, type);
}

bool CoinMarket::PurchaseBonus(BonusManager::BonusType type) {
    // The look-up comes before the payment, so a type that is not on offer throws before any coins
    // are taken.
    auto& offer = GetBonusProduct(type);
    return Purchase(EAnalyticsItemType::Hammer, offer.Count, offer.Price);
}

const CoinBoosterProduct& CoinMarket::GetBoosterProduct(BoosterType type) const {
    return FindProduct(_settings.CoinBoosterProducts, &CoinBoosterProduct::BoosterType, type);
}

bool CoinMarket::PurchaseBooster(BoosterType type) {
    // As with a bonus, an unknown type throws here and costs nothing.
    auto& offer = GetBoosterProduct(type);
    return Purchase(EnumExtensions::GetAnalyticsItemType(type), offer.Count, offer.Price);
}

}  // namespace Game::Managers::CoinMarket
