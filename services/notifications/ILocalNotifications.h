#pragma once

#include <chrono>
#include <functional>
#include <string>

namespace Services {

struct NotificationChannel {
    std::string id;
    std::string name;
    std::string description;
};

struct LocalNotification {
    std::string title;
    std::string text;
    // By the clock on the player's wall.
    std::chrono::local_seconds fireTime;
    // The name of a picture that ships with the application.
    std::string smallIcon;
    // Handed back when the player opens it.
    std::string intentData;
};

// Messages that the device shows by itself, also while the game is closed.
class ILocalNotifications {
public:
    using OnReceived = std::function<void(const std::string& intentData)>;

    virtual ~ILocalNotifications() = default;
    virtual void RegisterChannel(const NotificationChannel& channel) = 0;
    virtual void Send(const LocalNotification& notification, const std::string& channelId) = 0;
    // Those on the screen and those to come.
    virtual void CancelAll() = 0;
    // Called on the main thread; an empty function ends it.
    virtual void SetOnReceived(OnReceived onReceived) = 0;
};

}  // namespace Services
