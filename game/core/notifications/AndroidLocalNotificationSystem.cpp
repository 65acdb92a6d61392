/*
 * Keeps a list of wanted notifications and mirrors it to the device when the application pauses.
 * Signals and direct calls change the list alone, and fire times are moved out of the quiet hours
 * as they enter it. Each pause signal first drops what is due too soon and empties the device;
 * only going to the background then sends the rest. What the device reports back goes to analytics
 * and onto the signal bus.
 */
#include "game/core/notifications/AndroidLocalNotificationSystem.h"

#include <fmt/chrono.h>

#include "engine/fields/FieldVisitor.h"
#include "engine/signals/SignalBus.h"
#include "engine/time/Clock.h"
#include "game/core/IGameAnalytics.h"
#include "game/shared/DevModeSignals.h"
#include "game/shared/GameSignals.h"
#include "game/shared/LogSystem.h"
#include "game/shared/helpers/WallClock.h"

namespace Game::Systems::NotificationSystem {

using namespace std::chrono_literals;
using Services::LocalNotification;

namespace {

constexpr auto channelId = "default_channel_id";
// What is due sooner would come while the player is still putting the device away.
constexpr auto shortestWait = 10s;

}  // namespace

void NotificationSettings::Fields(Engine::FieldVisitor& visit) {
    visit("MinHour", MinHour)("MaxHour", MaxHour)("IsLogging", IsLogging);
    // Both hours may be equal, and MaxHour counts as a whole: with 20, a notification at 20:59 is
    // still allowed.
    visit.Check(MinHour >= 0 && MinHour <= MaxHour && MaxHour < 24, "MinHour",
                "and MaxHour are hours of a day");
}

AndroidLocalNotificationSystem::AndroidLocalNotificationSystem(
    Engine::SignalBus& signalBus, const NotificationSettings& settings, Services::ILocalNotifications& device,
    const Engine::Clock& clock, const LogSystem& logSystem, AnalyticsSystem::IGameAnalyticsGroup* analytics)
    : _signalBus(signalBus),
      _settings(settings),
      _device(device),
      _clock(clock),
      _logSystem(logSystem),
      _analytics(analytics) {
    // Must match the channel that OnApplicationPause names when it sends.
    _device.RegisterChannel({channelId, "Default Channel", "Generic notifications"});
    // Those of the last run.
    _device.CancelAll();
}

void AndroidLocalNotificationSystem::Initialize() {
    using Self = AndroidLocalNotificationSystem;
    _signalBus.Subscribe<ScheduleLocalNotificationSignal>(this, &Self::OnSchedule);
    _signalBus.Subscribe<CancelLocalNotificationSignal>(this, &Self::OnCancel);
    _signalBus.Subscribe<Managers::GameManager::ApplicationPauseSignal>(this, &Self::OnApplicationPause);
    _signalBus.Subscribe<DevModeCommandSignal>(this, &Self::OnDevModeCommand);
    _device.SetOnReceived([this](const std::string& id) { OnReceived(id); });
}

void AndroidLocalNotificationSystem::Dispose() {
    // The callback from Initialize holds a bare this, so the device must let go of it before this
    // object dies.
    _device.SetOnReceived({});
}

void AndroidLocalNotificationSystem::OnReceived(const std::string& notificationId) {
    // Analytics may be null; the signal goes out regardless.
    if (_analytics) _analytics->Report(AnalyticsSystem::PushNotificationClick{notificationId});
    _signalBus.Fire(LocalNotificationReceived{notificationId});
}

// ---- What is wanted

void AndroidLocalNotificationSystem::OnSchedule(const ScheduleLocalNotificationSignal& signal) {
    ScheduleNotification(signal.NotificationId, signal.Title, signal.Text, signal.Time);
}

void AndroidLocalNotificationSystem::OnCancel(const CancelLocalNotificationSignal& signal) {
    CancelNotification(signal.NotificationId);
}

void AndroidLocalNotificationSystem::ScheduleNotification(const std::string& notificationId,
                                                          const std::string& title, const std::string& text,
                                                          std::chrono::local_seconds fireTime) {
    // Taking the old entry out first keeps one for each id. The renewed one moves to the end of
    // the list.
    CancelNotification(notificationId);
    // The id travels as intentData, which is what CancelNotification compares.
    _pending.push_back({title, text, OutsideQuietHours(fireTime), "notification", notificationId});
    LogEach("Schedule notification: ", _pending.back());
}

void AndroidLocalNotificationSystem::CancelNotification(const std::string& notificationId) {
    const auto count = std::erase_if(
        _pending, [&](const LocalNotification& pending) { return pending.intentData == notificationId; });
    // ScheduleNotification comes through here for new ids too, so nothing is logged when nothing
    // was removed.
    if (count > 0 && _settings.IsLogging) _logSystem.LogTrace("Cancel notification: " + notificationId);
}

std::chrono::local_seconds AndroidLocalNotificationSystem::OutsideQuietHours(
    std::chrono::local_seconds time) const {
    // Time since local midnight, cut down to the full hour.
    const auto hour =
        std::chrono::floor<std::chrono::hours>(time - std::chrono::floor<std::chrono::days>(time));
    const std::chrono::hours first(_settings.MinHour);
    // Whole hours are added, so the minutes stay. With 10 and 20, 07:30 gets 3 hours and becomes
    // 10:30; 22:15 gets 24 - 22 + 10 = 12 hours and becomes 10:15 on the next day.
    if (hour < first) return time + (first - hour);
    return hour.count() > _settings.MaxHour ? time + (24h - hour + first) : time;
}

void AndroidLocalNotificationSystem::ClearOldNotifications() {
    // Fire times are local, so the clock's UTC has to become wall time before the two can be
    // compared.
    const auto soon = ToWallClock(_clock.Utc()) + shortestWait;
    std::erase_if(_pending, [&](const LocalNotification& pending) { return pending.fireTime <= soon; });
}

void AndroidLocalNotificationSystem::LogEach(std::string_view what,
                                             const LocalNotification& notification) const {
    if (!_settings.IsLogging) return;
    // The same count of seconds under another type, so that the log shows the local time as it
    // stands, without a shift between zones.
    const std::chrono::sys_seconds time(notification.fireTime.time_since_epoch());
    _logSystem.LogTrace(fmt::format("{}{} on time: {:%Y-%m-%d %H:%M}", what, notification.intentData, time));
}

// ---- The device

void AndroidLocalNotificationSystem::OnApplicationPause(
    const Managers::GameManager::ApplicationPauseSignal& signal) {
    ClearOldNotifications();
    // Without this, a second pause would send again what the device already has. On the way back
    // into the game it leaves the device empty.
    _device.CancelAll();
    if (!signal.Flag) return;
    _logSystem.LogTrace("Sync notifications in background.");
    // The list itself is kept, so entries that are still ahead are sent again at the next pause.
    for (auto& notification : _pending) {
        LogEach("Post notification: ", notification);
        _device.Send(notification, channelId);
    }
}

void AndroidLocalNotificationSystem::OnDevModeCommand(const DevModeCommandSignal& signal) {
    if (signal.Command != DevModeCommandSignal::ECommand::RescheduleNotifications) return;
    // Three entries would come 20, 30 and 40 seconds from now, quiet hours or not. The first
    // survives ClearOldNotifications only if the game is paused within 10 seconds, because
    // shortestWait is taken off.
    auto time = ToWallClock(_clock.Utc()) + 20s;
    for (auto& notification : _pending) {
        notification.fireTime = time;
        time += 10s;
    }
}

}  // namespace Game::Systems::NotificationSystem
