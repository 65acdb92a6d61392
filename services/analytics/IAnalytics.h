#pragma once

#include <nlohmann/json_fwd.hpp>
#include <string>

namespace Services {

// One receiver of what players do.
class IAnalytics {
public:
    virtual ~IAnalytics() = default;
    // For a service that asks who sends. `isLogging`: it writes into the log what it gets.
    virtual void Start(const std::string& key, bool isLogging) = 0;
    // `parameters`: an object, or null.
    virtual void LogEvent(const std::string& name, const nlohmann::ordered_json& parameters) = 0;
    // By which the service tells users apart.
    virtual void SetUserId(const std::string& id) = 0;
    // An object; they replace those of the same name.
    virtual void SetUserProperties(const nlohmann::ordered_json& properties) = 0;
    virtual void LogRevenue(const nlohmann::ordered_json& revenue) = 0;
};

enum class EAnalyticsReceiver { Engine, AppsFlyer, Firebase, Facebook, Amplitude };

// All receivers of the platform.
class IAnalyticsReceivers {
public:
    virtual ~IAnalyticsReceivers() = default;
    virtual IAnalytics& Get(EAnalyticsReceiver receiver) = 0;
};

}  // namespace Services
