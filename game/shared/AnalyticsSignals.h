#pragma once

#include <map>
#include <string>

namespace Game::Systems::AnalyticsSystem {

// The player has reached this level by winning the one before it.
struct AnalyticsLevelProgressSignal {
    int Level = 0;
};

// What the attribution service knows about where the player came from.
struct AppsFlyerConversionDataReceived {
    std::map<std::string, std::string> Properties;
};

// A server's message, opened by the player or only arrived.
struct RemoteMessageReceived {
    bool NotificationOpened = false;
    std::string NotificationData;
    std::string NotificationTag;
};

// From now on events reach that service.
struct FirebaseInitializedSignal {};

// One more ad was watched.
struct AdWatchedCountUpdated {};

}  // namespace Game::Systems::AnalyticsSystem
