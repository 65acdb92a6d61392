#pragma once

#include <string>

namespace Game::Systems::PremiumMarket {

// All products have their prices.
struct PremiumMarketInitializedSignal {};

// The catalogue was replaced.
struct PremiumMarketUpdatedSignal {};

// Something was bought for real money, and the player has it.
struct PremiumMarketIAPPurchaseSignal {
    std::string ProductId;
};

}  // namespace Game::Systems::PremiumMarket

namespace Game::Managers::SaleManager {

// Sales were loaded, started, sold, have run out or have new prices.
struct SaleManagerUpdatedSignal {};

}  // namespace Game::Managers::SaleManager
