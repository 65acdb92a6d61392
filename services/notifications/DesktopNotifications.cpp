/*
 * Keeps notifications in memory and shows each one when it is due by running a command-line
 * program. Send and CancelAll change the pending list under the mutex and wake the thread that
 * runs Watch, which sleeps until the earliest entry is due. Nothing is stored on disk, so what is
 * still pending ends with the object.
 */
#include "services/notifications/DesktopNotifications.h"

#include <spawn.h>
#include <sys/wait.h>
#include <unistd.h>

#include <algorithm>
#include <cstdlib>
#include <filesystem>
#include <sstream>

namespace Services {

namespace {

constexpr auto program = "notify-send";

// Splits the wall time into its fields as if it were UTC, then lets mktime read those fields in
// the device's time zone. Where clocks are two hours ahead, 18:00 on the wall becomes 16:00 UTC.
std::time_t ToUtc(std::chrono::local_seconds wallTime) {
    const auto asIfUtc = static_cast<std::time_t>(wallTime.time_since_epoch().count());
    std::tm parts{};
    gmtime_r(&asIfUtc, &parts);
    // Whether summer time holds on that day.
    parts.tm_isdst = -1;
    return std::mktime(&parts);
}

// As arguments of their own, never through a shell.
void ShowNow(std::string title, std::string text) {
    // The "--" ends the options, so a title that starts with a dash stays a title. The array must
    // live until the spawn, since the arguments point into its strings.
    std::string words[] = {program, "--app-name=Brennvale", "--", std::move(title), std::move(text)};
    std::vector<char*> arguments;
    for (auto& word : words) arguments.push_back(word.data());
    arguments.push_back(nullptr);
    pid_t process = 0;
    if (posix_spawnp(&process, program, nullptr, nullptr, arguments.data(), environ) == 0) {
        // Collects the ended child, which would otherwise stay as a zombie. This blocks until the
        // program is done.
        waitpid(process, nullptr, 0);
    }
}

}  // namespace

bool DesktopNotifications::IsAvailable() {
    const char* path = std::getenv("PATH");
    if (!std::getenv("DBUS_SESSION_BUS_ADDRESS") || !path) return false;
    std::istringstream folders(path);
    for (std::string folder; std::getline(folders, folder, ':');) {
        // Looks along PATH as posix_spawnp will, without starting the program.
        if (access((std::filesystem::path(folder) / program).c_str(), X_OK) == 0) return true;
    }
    return false;
}

DesktopNotifications::DesktopNotifications() : _watch([this](const std::stop_token& stop) { Watch(stop); }) {}

void DesktopNotifications::Send(const LocalNotification& notification, const std::string&) {
    {
        const std::scoped_lock lock(_mutex);
        _pending.push_back({ToUtc(notification.fireTime), notification.title, notification.text});
    }
    // Wakes Watch even if the new one is not next; its predicate then sends it back to sleep.
    _changed.notify_all();
}

void DesktopNotifications::CancelAll() {
    {
        const std::scoped_lock lock(_mutex);
        _pending.clear();
    }
    _changed.notify_all();
}

void DesktopNotifications::Watch(const std::stop_token& stop) {
    std::unique_lock lock(_mutex);
    while (!stop.stop_requested()) {
        // Of several due in the same second the first in the list is taken, so they appear in the
        // order in which they were sent.
        const auto next = std::ranges::min_element(_pending, {}, &Pending::due);
        if (next == _pending.end()) {
            _changed.wait(lock, stop, [this] { return !_pending.empty(); });
            continue;
        }
        // Copied, because the list can change during the wait and leave the iterator dangling. For
        // the same reason each wait ends in a new search.
        const auto due = next->due;
        if (due > std::time(nullptr)) {
            // Woken early it looks again: what was next may be cancelled.
            const auto isOther = [&] {
                const auto first = std::ranges::min_element(_pending, {}, &Pending::due);
                return first == _pending.end() || first->due != due;
            };
            _changed.wait_until(lock, stop, std::chrono::system_clock::from_time_t(due), isOther);
            continue;
        }
        auto shown = std::move(*next);
        _pending.erase(next);
        // Showing waits for another process, and Send and CancelAll must not be held up by that.
        lock.unlock();
        ShowNow(std::move(shown.title), std::move(shown.text));
        lock.lock();
    }
}

}  // namespace Services
