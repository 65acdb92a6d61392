#pragma once

#include "engine/Forward.h"
#include "game/analytics/receivers/AppsFlyerAnalyticsSystem.h"
#include "game/shared/AnalyticsSignals.h"

namespace Game::Systems::AnalyticsSystem {

// Gets what the attribution service gets, but for payments, and the user's properties. Until
// FirebaseInitializedSignal all of it is lost.
class FirebaseAnalyticsSystem final : public AppsFlyerAnalyticsSystem {
public:
    FirebaseAnalyticsSystem(Services::IAnalyticsReceivers& receivers, Engine::SignalBus& signalBus);
    void Report(const AnyReport& report) override;

private:
    void OnInitialized();

    bool _isFirebaseInitialized = false;
};

}  // namespace Game::Systems::AnalyticsSystem
