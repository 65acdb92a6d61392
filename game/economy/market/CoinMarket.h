#pragma once

#include <vector>

#include "engine/Forward.h"
#include "game/core/Forward.h"
#include "game/economy/Forward.h"
#include "game/records/BonusPlayerSettings.h"
#include "game/records/BoosterPlayerSettings.h"
#include "game/records/EAnalyticsItemType.h"

namespace Game::Managers::CoinMarket {

struct CoinBonusProduct {
    BonusManager::BonusType BonusType{};
    int Count = 1;
    int Price = 0;

    void Fields(Engine::FieldVisitor& visit);
};

struct CoinBoosterProduct {
    BoosterManager::BoosterType BoosterType{};
    int Count = 1;
    int Price = 0;

    void Fields(Engine::FieldVisitor& visit);
};

// Prices in coins.
struct CoinMarketSettings {
    int PricePerOneLife = 50;
    int PricePerOneEnergy = 50;
    // More time after the first time-out of a level, and what every further one adds.
    int FailFirstAdditionalTime = 100;
    int FailSecondAdditionalTime = 300;
    std::vector<CoinBoosterProduct> CoinBoosterProducts;
    std::vector<CoinBonusProduct> CoinBonusProducts;

    void Fields(Engine::FieldVisitor& visit);
};

// Sells for coins. A purchase takes and saves the coins and answers true, or false if there are too few; the
// buyer hands out the goods.
class CoinMarket final {
public:
    CoinMarket(const CoinMarketSettings& settings, CoinManager::CoinManager& coinManager,
               EnergyManager::EnergyManager& energyManager, const LifesManager::LifesManager& lifesManager,
               Systems::AnalyticsSystem::IGameAnalyticsGroup* analytics)
        : _settings(settings),
          _coinManager(coinManager),
          _energyManager(energyManager),
          _lifesManager(lifesManager),
          _analytics(analytics) {}

    // `tryNumber`: for the how manieth time the level's time is up, from 1.
    int GetAdditionalLevelTimePrice(int tryNumber) const;
    bool PurchaseAdditionalLevelTime(int tryNumber);

    // These fill up, whatever is missing.
    int GetLifePrice() const { return _settings.PricePerOneLife; }
    bool PurchaseLife();
    int GetEnergyPrice() const { return _settings.PricePerOneEnergy; }
    bool PurchaseEnergy();

    // These throw std::logic_error for what is not on offer.
    const CoinBonusProduct& GetBonusProduct(BonusManager::BonusType type) const;
    bool PurchaseBonus(BonusManager::BonusType type);
    const CoinBoosterProduct& GetBoosterProduct(BoosterManager::BoosterType type) const;
    bool PurchaseBooster(BoosterManager::BoosterType type);

private:
    bool Purchase(Systems::AnalyticsSystem::EAnalyticsItemType item, int count, int price);

    const CoinMarketSettings& _settings;
    CoinManager::CoinManager& _coinManager;
    EnergyManager::EnergyManager& _energyManager;
    const LifesManager::LifesManager& _lifesManager;
    Systems::AnalyticsSystem::IGameAnalyticsGroup* _analytics;
};

}  // namespace Game::Managers::CoinMarket
