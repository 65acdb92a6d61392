/*
 * Brings up push messaging in steps and passes on each message. Initialize first checks the
 * dependencies, and only if they are available does InitializeFirebase listen, join the topic and
 * ask for permission. After that OnMessageReceived logs each message and fires it as a signal.
 */
#include "game/analytics/messaging/FirebaseMessagingSystem.h"

#include <fmt/format.h>

#include "engine/signals/SignalBus.h"
#include "game/shared/AnalyticsSignals.h"
#include "game/shared/LogSystem.h"
#include "services/messaging/IPushMessaging.h"

namespace Game::Systems::AnalyticsSystem {

void FirebaseMessagingSystem::Initialize() {
    // The callbacks capture `this`, so the token of _lifetime goes along with them.
    _messaging.CheckDependencies(_lifetime.GetToken(), [this](Services::EMessagingStatus status) {
        if (status == Services::EMessagingStatus::Available) return InitializeFirebase();
        LogSystem::Error(
            fmt::format("Could not resolve all Firebase dependencies: {}", Engine::EnumToText(status)));
    });
}

void FirebaseMessagingSystem::InitializeFirebase() {
    const auto owner = _lifetime.GetToken();
    _messaging.Listen(owner, [this](auto& message) { OnMessageReceived(message); });
    _messaging.Subscribe("AppTopic", owner, [] { LogSystem::Trace("Firebase topic subscribed!"); });
    LogSystem::Trace("Firebase: Make permission request.");
    _messaging.RequestPermission(owner, [] { LogSystem::Trace("Firebase: Permission request completed."); });
    // Fired after the requests above are made, not from their callbacks, so it does not tell
    // whether the player has granted permission.
    _signalBus.Fire(FirebaseInitializedSignal{});
}

void FirebaseMessagingSystem::OnMessageReceived(const Services::PushMessage& message) {
    LogSystem::Info(fmt::format("Push notification received: {} {} {} {}",
                                message.IsOpened ? "opened" : "arrived", message.Id, message.Title,
                                message.Tag));
    // Only an opened message is a click. One that merely arrived is still passed on below, with
    // its flag unset.
    if (message.IsOpened) _analytics.Report(PushNotificationClick{message.Id});
    _signalBus.Fire(RemoteMessageReceived{message.IsOpened, message.Id, message.Tag});
}

}  // namespace Game::Systems::AnalyticsSystem
