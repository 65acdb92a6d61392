#pragma once

#include <optional>
#include <string>

namespace Game::Systems::AnalyticsSystem::Handlers {

// The name under which a value of the attribution service is kept and reported; nothing for what the game has
// no use for.
std::optional<std::string> FindAttributionName(const std::string& key);

}  // namespace Game::Systems::AnalyticsSystem::Handlers
