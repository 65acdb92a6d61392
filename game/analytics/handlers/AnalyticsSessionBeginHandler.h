#pragma once

#include "engine/Forward.h"
#include "engine/async/RoutineRunner.h"
#include "engine/container/Hooks.h"
#include "game/core/Forward.h"
#include "game/core/IGameAnalytics.h"
#include "game/shared/AnalyticsSignals.h"
#include "game/shared/GameSignals.h"
#include "game/shared/NotificationSignals.h"

namespace Game::Systems::AnalyticsSystem::Handlers {

// Reports each session some seconds after the player has come, so that the notification that brought him is
// known by then.
class AnalyticsSessionBeginHandler final : public Engine::IInitializable {
public:
    AnalyticsSessionBeginHandler(Engine::SignalBus& signalBus,
                                 Managers::AsyncManager::AsyncManager& asyncManager,
                                 IGameAnalyticsGroup& analytics)
        : _signalBus(signalBus), _asyncManager(asyncManager), _analytics(analytics) {}
    void Initialize() override;

private:
    void OnApplicationPause(const Managers::GameManager::ApplicationPauseSignal& signal);
    void OnLocalNotification(const NotificationSystem::LocalNotificationReceived& signal);
    void OnRemoteMessage(const RemoteMessageReceived& signal);
    Engine::Routine ReportSoon();

    Engine::SignalBus& _signalBus;
    Managers::AsyncManager::AsyncManager& _asyncManager;
    IGameAnalyticsGroup& _analytics;
    // What a notification has brought.
    SessionBegin _session;
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Systems::AnalyticsSystem::Handlers
