#pragma once

#include "game/core/Reports.h"

namespace Game::Systems::AnalyticsSystem {

// What describes the player, in the order in which it became known.
class AnalyticsUserProperties final {
public:
    void Set(const std::string& key, UserProperty value);
    const UserProperties& GetDictionary() const { return _userProperties; }

private:
    UserProperties _userProperties;
};

}  // namespace Game::Systems::AnalyticsSystem
