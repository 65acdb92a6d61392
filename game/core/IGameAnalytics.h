#pragma once

#include <string>

namespace Game::Systems::AnalyticsSystem {

// What the game reports about its players.
class IGameAnalytics {
public:
    virtual ~IGameAnalytics() = default;
    // The build is older than the server's minimum.
    virtual void UpdateRequired(const std::string& version) = 0;
};

// Passes each report on to every service.
class IGameAnalyticsGroup : public IGameAnalytics {};

}  // namespace Game::Systems::AnalyticsSystem
