#pragma once

namespace Game::Systems::PremiumMarket {

// Why a purchase for real money came to nothing.
enum class BuyRequestFailureReason : int {
    ProductNotAvailable = 0,
    NotInitialized = 1,
    Exception = 2,
    FailedToPurchase = 3,
    ProductUnavailable = 4,
    DuplicateTransaction = 5,
    ExistingPurchasePending = 6,
    PaymentDeclined = 7,
    PurchasingUnavailable = 8,
    SignatureInvalid = 9,
    Unknown = 10,
    UserCancelled = 11,
};

}  // namespace Game::Systems::PremiumMarket
