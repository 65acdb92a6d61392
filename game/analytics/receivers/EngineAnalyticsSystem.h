/*
 * Hands events to the platform's analytics without changing their names or parameters; how reports
 * become events is left to the generic system.
 */
#pragma once

#include "game/analytics/receivers/GenericAnalyticsSystem.h"
#include "services/analytics/IAnalytics.h"

namespace Game::Systems::AnalyticsSystem {

// The platform's own analytics get every event as it is.
class EngineAnalyticsSystem final : public GenericAnalyticsSystem {
public:
    // The empty braces mean default rules: no event filter or milestones are set here.
    explicit EngineAnalyticsSystem(Services::IAnalyticsReceivers& receivers)
        : GenericAnalyticsSystem({}), _service(receivers.Get(Services::EAnalyticsReceiver::Engine)) {}

protected:
    void LogEvent(const std::string& name, const nlohmann::ordered_json& parameters) override {
        _service.LogEvent(name, parameters);
    }

private:
    Services::IAnalytics& _service;
};

}  // namespace Game::Systems::AnalyticsSystem
