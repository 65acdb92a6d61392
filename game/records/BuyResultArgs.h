#pragma once

#include <string>

#include "game/records/CurrencyType.h"

namespace Game::Systems::PremiumMarket {

// What the store tells about a completed purchase.
struct BuyResultArgs {
    std::string Receipt;
    std::string Signature;
    Managers::CurrencyManager::CurrencyType CurrencyType{};
    // In that currency.
    double Price = 0;
    std::string FullReceipt;
    std::string TransactionId;
    std::string Payload;
};

}  // namespace Game::Systems::PremiumMarket
