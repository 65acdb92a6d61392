/*
 * Describes a report as an event and hands it to the subclass, or drops it without one.
 */
#include "game/analytics/GenericAnalyticsSystem.h"

#include "game/analytics/ReportEvents.h"

namespace Game::Systems::AnalyticsSystem {

void GenericAnalyticsSystem::Report(const AnyReport& report) {
    if (const auto event = DescribeReport(report)) LogEvent(event->Name, event->Parameters);
}

}  // namespace Game::Systems::AnalyticsSystem
