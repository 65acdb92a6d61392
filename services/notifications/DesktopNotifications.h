#pragma once

#include <condition_variable>
#include <ctime>
#include <mutex>
#include <thread>
#include <vector>

#include "services/notifications/ILocalNotifications.h"

namespace Services {

// Notifications of a desktop, which takes only those that are due: they come while the game runs, though not
// on the screen.
class DesktopNotifications final : public ILocalNotifications {
public:
    // Whether the desktop shows any.
    static bool IsAvailable();

    DesktopNotifications();

    void RegisterChannel(const NotificationChannel&) override {}
    void Send(const LocalNotification& notification, const std::string& channelId) override;
    void CancelAll() override;
    // It does not tell who has looked at one.
    void SetOnReceived(OnReceived) override {}

private:
    struct Pending {
        std::time_t due;
        std::string title;
        std::string text;
    };
    void Watch(const std::stop_token& stop);

    std::mutex _mutex;
    std::condition_variable_any _changed;
    std::vector<Pending> _pending;
    // Last, since it uses the others.
    std::jthread _watch;
};

}  // namespace Services
