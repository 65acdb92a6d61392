#pragma once

#include <string>

namespace Game::Systems::PremiumMarket {

struct BuyResultArgs;

// Hands out what was paid for, whether somebody waits for it or not: the game may have been ended between the
// payment and its answer.
class IPurchaseReceiver {
public:
    virtual ~IPurchaseReceiver() = default;
    // False for a product that it doesn't know; the payment then stays open.
    virtual bool Receive(const std::string& productId, const BuyResultArgs& payment) = 0;
};

}  // namespace Game::Systems::PremiumMarket
