#pragma once

#include <string>
#include <vector>

#include "engine/Forward.h"
#include "game/records/BonusPlayerSettings.h"
#include "game/records/BoosterPlayerSettings.h"

namespace Game::Systems::PremiumMarket {

enum class PremiumProductType : int { bundle = 0, pack = 1 };

struct PremiumBoosterSubProduct {
    Managers::BoosterManager::BoosterType BoosterType = Managers::BoosterManager::BoosterType::None;
    int Count = 0;

    void Fields(Engine::FieldVisitor& visit);
};

struct PremiumBonusSubProduct {
    Managers::BonusManager::BonusType BonusType = Managers::BonusManager::BonusType::Acceleration;
    int Count = 0;

    void Fields(Engine::FieldVisitor& visit);
};

// A product of the shop with all it contains.
struct PremiumProduct {
    std::vector<PremiumBoosterSubProduct> Boosters;
    std::vector<PremiumBonusSubProduct> Bonuses;
    int Coins = 0;
    // The store's product id.
    std::string Id;
    int EnergyHours = 0;
    std::string Label;
    // The name of the product's picture.
    std::string Sprite;
    PremiumProductType Type = PremiumProductType::bundle;
    // Hundredths of the store's currency, or coins for a product that is sold for coins.
    int Price = 0;
    std::string PriceTitle = "0";

    // Products with contents beyond coins.
    bool IsPack() const { return Type == PremiumProductType::bundle; }
    // Prices come from the store.
    void Fields(Engine::FieldVisitor& visit);
};

}  // namespace Game::Systems::PremiumMarket
