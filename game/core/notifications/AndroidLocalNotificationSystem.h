#pragma once

#include <string>
#include <vector>

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "game/core/Forward.h"
#include "game/shared/Forward.h"
#include "game/shared/NotificationSignals.h"
#include "services/notifications/ILocalNotifications.h"

namespace Game::Systems::NotificationSystem {

struct NotificationSettings {
    // The hours of the day in which the player may be disturbed.
    int MinHour = 10;
    int MaxHour = 20;
    // A line in the log for each notification.
    bool IsLogging = false;

    void Fields(Engine::FieldVisitor& visit);
};

// Keeps the notifications that are wanted, one for each id, and hands them to the device only while the game
// is not on the screen. Those that would come at night wait for the morning.
class AndroidLocalNotificationSystem final : public Engine::IInitializable, public Engine::IDisposable {
public:
    AndroidLocalNotificationSystem(Engine::SignalBus& signalBus, const NotificationSettings& settings,
                                   Services::ILocalNotifications& device, const Engine::Clock& clock,
                                   const LogSystem& logSystem,
                                   AnalyticsSystem::IGameAnalyticsGroup* analytics);
    void Initialize() override;
    void Dispose() override;

    void ScheduleNotification(const std::string& notificationId, const std::string& title,
                              const std::string& text, std::chrono::local_seconds fireTime);
    void CancelNotification(const std::string& notificationId);

private:
    std::chrono::local_seconds OutsideQuietHours(std::chrono::local_seconds time) const;
    void ClearOldNotifications();
    void LogEach(std::string_view what, const Services::LocalNotification& notification) const;
    void OnReceived(const std::string& notificationId);
    void OnSchedule(const ScheduleLocalNotificationSignal& signal);
    void OnCancel(const CancelLocalNotificationSignal& signal);
    void OnApplicationPause(const Managers::GameManager::ApplicationPauseSignal& signal);
    void OnDevModeCommand(const DevModeCommandSignal& signal);

    Engine::SignalBus& _signalBus;
    const NotificationSettings& _settings;
    Services::ILocalNotifications& _device;
    const Engine::Clock& _clock;
    const LogSystem& _logSystem;
    AnalyticsSystem::IGameAnalyticsGroup* _analytics;
    // In the order in which they were wanted.
    std::vector<Services::LocalNotification> _pending;
};

}  // namespace Game::Systems::NotificationSystem
