#pragma once

#include <nlohmann/json.hpp>

#include "game/core/IGameAnalytics.h"

namespace Game::Systems::AnalyticsSystem {

// Turns reports into events with the names that all services share. What has no event is not sent.
class GenericAnalyticsSystem : public IGameAnalytics {
public:
    void Report(const AnyReport& report) override;

protected:
    // `parameters`: an object, or null.
    virtual void LogEvent(const std::string& name, const nlohmann::ordered_json& parameters) = 0;
};

}  // namespace Game::Systems::AnalyticsSystem
