/*
 * Sends up to two events for one report: a milestone under its own name, then the event that
 * DescribeReport gives, if the rules accept the report.
 */
#include "game/analytics/receivers/GenericAnalyticsSystem.h"

#include <fmt/format.h>

#include <algorithm>
#include <stdexcept>

#include "game/analytics/receivers/ReportEvents.h"

namespace Game::Systems::AnalyticsSystem {

namespace {

constexpr auto persons = ReportFilter::Only<SetUserBirthYear, SetUserId, SetUserGender>();

}  // namespace

void GenericAnalyticsSystem::Report(const AnyReport& report) {
    if (!_rules.KnowsPersons && persons.Accepts(report))
        throw std::logic_error("It takes nothing about persons.");
    const auto* victory = std::get_if<LevelWon>(&report);
    // Stands before the filter, so a milestone goes out even where Events leaves LevelWon out.
    // With 10 among the milestones, level 10 gives "level_10_won".
    if (victory && std::ranges::count(_rules.Milestones, victory->Level) > 0)
        LogEvent(fmt::format("level_{}_won", victory->Level), nullptr);
    if (!_rules.Events.Accepts(report)) return;
    if (const auto event = DescribeReport(report)) LogEvent(event->Name, event->Parameters);
}

}  // namespace Game::Systems::AnalyticsSystem
