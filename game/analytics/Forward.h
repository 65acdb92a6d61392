#pragma once

// What several headers refer to without its definition.

namespace Game::Systems::AnalyticsSystem {
class AnalyticsGlobalContext;
class AnalyticsLevelContext;
}  // namespace Game::Systems::AnalyticsSystem
