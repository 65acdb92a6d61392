#pragma once

#include "game/analytics/GenericAnalyticsSystem.h"
#include "services/analytics/IAnalytics.h"

namespace Game::Systems::AnalyticsSystem {

// Hands every event to the platform's analytics as it is.
class EngineAnalyticsSystem final : public GenericAnalyticsSystem {
public:
    explicit EngineAnalyticsSystem(Services::IAnalytics& service) : _service(service) {}

protected:
    void LogEvent(const std::string& name, const nlohmann::ordered_json& parameters) override {
        _service.LogEvent(name, parameters);
    }

private:
    Services::IAnalytics& _service;
};

}  // namespace Game::Systems::AnalyticsSystem
