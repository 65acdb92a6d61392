#pragma once

#include "game/core/Reports.h"

namespace Game::Systems::AnalyticsSystem {

// Hears what the game reports about its players: `analytics.Report(ScreenVisit{EScreenType::Settings})`.
class IGameAnalytics {
public:
    virtual ~IGameAnalytics() = default;
    virtual void Report(const AnyReport& report) = 0;
};

// Passes each report on to every service. A service that fails keeps it from nobody else, least of all from
// the reporter.
class IGameAnalyticsGroup : public IGameAnalytics {};

}  // namespace Game::Systems::AnalyticsSystem
