/*
 * Passes a report to the services in turn; a standard exception from one is logged and the next
 * still gets the report.
 */
#include "game/analytics/GameAnalyticsGroup.h"

#include <exception>

#include "game/shared/LogSystem.h"

namespace Game::Systems::AnalyticsSystem {

void GameAnalyticsGroup::Report(const AnyReport& report) {
    for (auto* system : _analyticSystems) {
        try {
            system->Report(report);
        } catch (const std::exception& error) {
            LogSystem::Error("An analytics service has failed: ", error.what());
        }
    }
}

}  // namespace Game::Systems::AnalyticsSystem
