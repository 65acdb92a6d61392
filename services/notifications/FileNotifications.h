#pragma once

#include <filesystem>
#include <vector>

#include "engine/data/Files.h"
#include "services/notifications/ILocalNotifications.h"

namespace Services {

// For devices that show no notifications: a file holds those that would be shown, one a line, with their
// times.
class FileNotifications final : public ILocalNotifications {
public:
    explicit FileNotifications(const Engine::AppFolders& folders)
        : _file(folders.persistentData / "notifications.jsonl") {}

    void RegisterChannel(const NotificationChannel&) override {}
    void Send(const LocalNotification& notification, const std::string& channelId) override;
    void CancelAll() override;
    void SetOnReceived(OnReceived) override {}

private:
    std::filesystem::path _file;
    std::string _lines;
};

}  // namespace Services
