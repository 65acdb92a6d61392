#pragma once

#include <cstdint>
#include <functional>
#include <string>
#include <vector>

namespace Services {

// What the store knows about something that is for sale.
struct StoreProduct {
    std::string Id;
    // In millionths of the currency, so that no digit is lost.
    std::int64_t Price = 0;
    // As the store writes it.
    std::string PriceText;
    // ISO 4217 code.
    std::string Currency;
    bool IsAvailable = true;
};

// Something was paid for.
struct StorePurchase {
    std::string ProductId;
    std::string TransactionId;
    std::string Receipt;
};

enum class StoreFailure {
    PurchasingUnavailable,
    ExistingPurchasePending,
    ProductUnavailable,
    SignatureInvalid,
    UserCancelled,
    PaymentDeclined,
    DuplicateTransaction,
    Unknown,
};

// Hears what the store has to say: on the main thread and never inside a call to the store.
class IStoreListener {
public:
    virtual ~IStoreListener() = default;
    virtual void OnStoreInitialized() = 0;
    virtual void OnStoreFailed() = 0;
    virtual void OnPurchased(const StorePurchase& purchase) = 0;
    virtual void OnPurchaseFailed(const std::string& productId, StoreFailure reason) = 0;
};

// The platform's store for real money. Everything it sells can be bought again and again.
class IStore {
public:
    virtual ~IStore() = default;

    // Looks up these products, and no others, for prices. Payments that were never finished are announced
    // again once it has answered. Another call takes the place of one that was not answered yet.
    virtual void Initialize(const std::vector<std::string>& productIds, IStoreListener& listener) = 0;
    // Null while the store has not answered, and for what it does not sell.
    virtual const StoreProduct* FindProduct(const std::string& productId) const = 0;
    virtual void Purchase(const std::string& productId) = 0;
    // The player has what he paid for: the payment need not be announced any more.
    virtual void Finish(const std::string& transactionId) = 0;

    // Whether this platform lets players ask for their old purchases.
    virtual bool CanRestorePurchases() const = 0;
    // They are announced like new ones, then comes the answer.
    virtual void RestorePurchases(std::function<void(bool isSuccess)> onAnswer) = 0;
};

}  // namespace Services
