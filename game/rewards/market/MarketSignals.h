#pragma once

#include <string>

namespace Game::Systems::PremiumMarket {

// All products have their prices.
struct PremiumMarketInitializedSignal {};

// The catalogue was replaced.
struct PremiumMarketUpdatedSignal {};

// The store was asked for a purchase, or has answered.
struct PremiumMarketOrderSignal {};

// Something was bought for real money, and the player has it.
struct PremiumMarketIAPPurchaseSignal {
    std::string ProductId;
};

}  // namespace Game::Systems::PremiumMarket

namespace Game::Managers::SaleManager {

// Sales were loaded, started, sold, have run out or have new prices.
struct SaleManagerUpdatedSignal {};

}  // namespace Game::Managers::SaleManager
