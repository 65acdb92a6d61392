#pragma once

#include "game/records/PremiumProduct.h"
#include "game/shared/DateTime.h"

namespace Game::Managers::SaleManager {

// A special offer that was started for this player; kept in the save.
struct Sale : Systems::PremiumMarket::PremiumProduct {
    std::string SaleId;
    // Percent.
    int Discount = 0;
    DateTime StartDate = minDateTime;
    TimeSpan TimeDuration{0};
    bool IsPurchased = false;
    // When the menu last opened the sale window by itself.
    DateTime LastShowTime = minDateTime;
    bool IsFirstShow = false;
    // The store has priced the sale.
    bool IsInitialized = false;
    int UnlockLevel = 0;
    bool NonPayersOnly = false;

    // A server's file may hold any number.
    bool HasOldPrice() const { return Discount > 0 && Discount < 100; }
    bool IsFinished(DateTime now) const { return StartDate + TimeDuration < now; }
};

}  // namespace Game::Managers::SaleManager
