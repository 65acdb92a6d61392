/*
 * Keeps the properties as a list of pairs: a known key gets its new value in place, a new one goes
 * to the end.
 */
#include "game/analytics/AnalyticsUserProperties.h"

#include <algorithm>

namespace Game::Systems::AnalyticsSystem {

void AnalyticsUserProperties::Set(const std::string& key, UserProperty value) {
    const auto found = std::ranges::find(_userProperties, key, &UserProperties::value_type::first);
    if (found == _userProperties.end()) {
        _userProperties.emplace_back(key, std::move(value));
    } else {
        found->second = std::move(value);
    }
}

}  // namespace Game::Systems::AnalyticsSystem
