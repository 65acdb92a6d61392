#pragma once

#include <chrono>
#include <string>

namespace Game::Systems::NotificationSystem {

// The player is to be told something at a time when he may not be playing. It takes the place of what was
// wanted under the same id.
struct ScheduleLocalNotificationSignal {
    std::string NotificationId;
    std::string Title;
    std::string Text;
    // By the clock on his wall.
    std::chrono::local_seconds Time;
};

// That has become pointless.
struct CancelLocalNotificationSignal {
    std::string NotificationId;
};

// The player came by one of them.
struct LocalNotificationReceived {
    std::string NotificationId;
};

}  // namespace Game::Systems::NotificationSystem
