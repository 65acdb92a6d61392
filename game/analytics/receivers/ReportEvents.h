#pragma once

#include <nlohmann/json.hpp>
#include <optional>
#include <string>

#include "game/core/Reports.h"

namespace Game::Systems::AnalyticsSystem {

struct AnalyticsEvent {
    std::string Name;
    // An object, or null for an event without any.
    nlohmann::ordered_json Parameters;
};

// The event that all services know a report by; nothing for a report that is not an event.
std::optional<AnalyticsEvent> DescribeReport(const AnyReport& report);

}  // namespace Game::Systems::AnalyticsSystem
