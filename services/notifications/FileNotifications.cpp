/*
 * Writes the notifications to a file as JSON lines instead of showing them. The text of all those
 * sent since the start or the last CancelAll is kept in memory and written whole at every Send.
 */
#include "services/notifications/FileNotifications.h"

#include <fmt/chrono.h>

#include <nlohmann/json.hpp>

namespace Services {

void FileNotifications::Send(const LocalNotification& notification, const std::string& channelId) {
    // As if the wall's clock showed UTC.
    const std::chrono::sys_seconds time(notification.fireTime.time_since_epoch());
    const nlohmann::ordered_json line = {{"time", fmt::format("{:%Y-%m-%d %H:%M:%S}", time)},
                                         {"id", notification.intentData},
                                         {"title", notification.title},
                                         {"text", notification.text},
                                         {"channel", channelId}};
    // The dump escapes line breaks inside a text, so one notification stays one line.
    _lines += line.dump() + '\n';
    Engine::Files::Write(_file, _lines);
}

void FileNotifications::CancelAll() {
    // Without this the next Send would write the cancelled ones again.
    _lines.clear();
    std::error_code error;
    std::filesystem::remove(_file, error);
}

}  // namespace Services
