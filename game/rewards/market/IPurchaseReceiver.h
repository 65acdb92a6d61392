#pragma once

#include <string>

#include "game/records/Forward.h"

namespace Game::Systems::PremiumMarket {

struct BuyResultArgs;

// Hands out what was paid for, whether somebody waits for it or not: the game may have been ended between the
// payment and its answer.
class IPurchaseReceiver {
public:
    virtual ~IPurchaseReceiver() = default;
    // `sold`: what was ordered, as it was then; null if nobody has noted it. False for a product that it then
    // doesn't know; the payment stays open.
    virtual bool Receive(const std::string& productId, const PremiumProduct* sold,
                         const BuyResultArgs& payment) = 0;
};

}  // namespace Game::Systems::PremiumMarket
