#pragma once

#include <string>
#include <vector>

namespace Game::Systems::AnalyticsSystem::Handlers {

// Where the player came from, as the attribution service reports it; kept in the save. The values belong to
// the keys at the same position.
struct AppsFlyerData {
    std::vector<std::string> Keys;
    std::vector<std::string> Values;

    void SetValue(const std::string& key, const std::string& value);
};

}  // namespace Game::Systems::AnalyticsSystem::Handlers
