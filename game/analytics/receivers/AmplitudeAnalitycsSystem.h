/*
 * Declares the Amplitude receiver, which extends the generic system at two points: Report adds
 * users and payments, and LogEvent hands finished events to the service.
 */
#pragma once

#include "game/analytics/receivers/GenericAnalyticsSystem.h"
#include "game/economy/Forward.h"
#include "services/analytics/IAnalytics.h"

namespace Game::Systems::AnalyticsSystem {

// Both values are read once, when the receiver is created, to start the service. Logging is off
// unless it is asked for.
struct AmplitudeSettings {
    std::string ApiKey;
    bool IsLogging = false;
};

// Gets every event, who the user is, and what he pays in US dollars.
class AmplitudeAnalitycsSystem final : public GenericAnalyticsSystem {
public:
    AmplitudeAnalitycsSystem(const AmplitudeSettings& settings, Services::IAnalyticsReceivers& receivers,
                             const Managers::CurrencyManager::CurrencyManager& currencyManager);
    void Report(const AnyReport& report) override;

protected:
    void LogEvent(const std::string& name, const nlohmann::ordered_json& parameters) override;

private:
    void ReportRevenue(const RevenueEventData& data);

    Services::IAnalytics& _service;
    // Used only to convert prices; has to outlive the receiver.
    const Managers::CurrencyManager::CurrencyManager& _currencyManager;
};

}  // namespace Game::Systems::AnalyticsSystem
