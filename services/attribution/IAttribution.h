#pragma once

#include <string>

namespace Services {

struct AttributionSettings {
    std::string DeveloperKey;
    std::string ApplicationId;
    bool IsDebug = false;
};

struct PurchaseToValidate {
    std::string PublicKey;
    std::string Signature;
    std::string PurchaseData;
    // As decimal text.
    std::string Price;
    std::string Currency;
};

// Hears the answers, on the main thread and never inside a call.
class IAttributionListener {
public:
    virtual ~IAttributionListener() = default;
    // A JSON object: from which campaign the player came, and more.
    virtual void OnConversionData(const std::string& data) = 0;
    virtual void OnPurchaseValidated(const std::string& result) = 0;
    virtual void OnPurchaseRefused(const std::string& error) = 0;
};

// The service that tells which advertisement brought a player.
class IAttribution {
public:
    virtual ~IAttribution() = default;
    // The listener has to outlive the service's work, which ends with the run.
    virtual void Start(const AttributionSettings& settings, IAttributionListener& listener) = 0;
    virtual void ValidatePurchase(const PurchaseToValidate& purchase) = 0;
};

}  // namespace Services
