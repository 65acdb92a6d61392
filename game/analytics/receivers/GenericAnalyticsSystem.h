#pragma once

#include <nlohmann/json.hpp>
#include <span>

#include "game/analytics/receivers/ReportFilter.h"
#include "game/core/IGameAnalytics.h"

namespace Game::Systems::AnalyticsSystem {

// What one service wants to know.
struct ReceiverRules {
    // Of these it gets the event that all services share. What has no event is not sent.
    ReportFilter Events = ReportFilter::All();
    // Levels, from 1, whose first victory is an event of its own.
    std::span<const int> Milestones;
    // Takes the id, the year of birth and the gender of a user. Others throw std::logic_error.
    bool KnowsPersons = false;
};

// Turns reports into a service's events.
class GenericAnalyticsSystem : public IGameAnalytics {
public:
    explicit GenericAnalyticsSystem(const ReceiverRules& rules) : _rules(rules) {}
    void Report(const AnyReport& report) override;

protected:
    // `parameters`: an object, or null.
    virtual void LogEvent(const std::string& name, const nlohmann::ordered_json& parameters) = 0;

private:
    ReceiverRules _rules;
};

}  // namespace Game::Systems::AnalyticsSystem
