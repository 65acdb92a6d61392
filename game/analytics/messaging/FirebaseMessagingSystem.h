#pragma once

#include "engine/Forward.h"
#include "engine/base/Lifetime.h"
#include "engine/container/Hooks.h"
#include "game/core/IGameAnalytics.h"

namespace Services {
class IPushMessaging;
struct PushMessage;
}  // namespace Services

namespace Game::Systems::AnalyticsSystem {

// Starts the service for messages from a server and tells the game what it brings. Its analytics begin with
// it.
class FirebaseMessagingSystem final : public Engine::IInitializable {
public:
    FirebaseMessagingSystem(IGameAnalyticsGroup& analytics, Engine::SignalBus& signalBus,
                            Services::IPushMessaging& messaging)
        : _analytics(analytics), _signalBus(signalBus), _messaging(messaging) {}
    void Initialize() override;

private:
    void InitializeFirebase();
    void OnMessageReceived(const Services::PushMessage& message);

    IGameAnalyticsGroup& _analytics;
    Engine::SignalBus& _signalBus;
    Services::IPushMessaging& _messaging;
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Systems::AnalyticsSystem
