/*
 * Reports the begin of a session three seconds after the start and after each return from a pause.
 * Notifications that come in meanwhile fill _session, and ReportSoon sends whatever it holds by
 * then.
 */
#include "game/analytics/handlers/AnalyticsSessionBeginHandler.h"

#include <utility>

#include "engine/signals/SignalBus.h"
#include "game/core/flow/AsyncManager.h"

namespace Game::Systems::AnalyticsSystem::Handlers {

void AnalyticsSessionBeginHandler::Initialize() {
    _signalBus.Subscribe<Managers::GameManager::ApplicationPauseSignal>(
        this, &AnalyticsSessionBeginHandler::OnApplicationPause);
    _signalBus.Subscribe<NotificationSystem::LocalNotificationReceived>(
        this, &AnalyticsSessionBeginHandler::OnLocalNotification);
    _signalBus.Subscribe<RemoteMessageReceived>(this, &AnalyticsSessionBeginHandler::OnRemoteMessage);
    _asyncManager.StartRoutine(ReportSoon(), _lifetime);
}

void AnalyticsSessionBeginHandler::OnApplicationPause(
    const Managers::GameManager::ApplicationPauseSignal& signal) {
    if (signal.Flag) {
        // Forgets a notification from before the pause, so that it is not taken for the cause of
        // the next session.
        _session = {};
    } else {
        _asyncManager.StartRoutine(ReportSoon(), _lifetime);
    }
}

void AnalyticsSessionBeginHandler::OnLocalNotification(
    const NotificationSystem::LocalNotificationReceived& signal) {
    // A local notification has nothing but its id to tell, so the id fills both places.
    _session = {EAnalyticsSessionBeginType::Push, signal.NotificationId, signal.NotificationId};
}

void AnalyticsSessionBeginHandler::OnRemoteMessage(const RemoteMessageReceived& signal) {
    // A message that merely arrived did not bring the player and leaves _session as it was.
    if (signal.NotificationOpened)
        _session = {EAnalyticsSessionBeginType::Push, signal.NotificationTag, signal.NotificationData};
}

Engine::Routine AnalyticsSessionBeginHandler::ReportSoon() {
    co_await Engine::Seconds(3);
    // Takes the value and leaves an empty one, so that the next session does not inherit this
    // notification.
    _analytics.Report(std::exchange(_session, {}));
}

}  // namespace Game::Systems::AnalyticsSystem::Handlers
