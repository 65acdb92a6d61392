#pragma once

#include "engine/Forward.h"
#include "game/core/IGameAnalytics.h"
#include "game/shared/GameSignals.h"

namespace Game::Systems::AnalyticsSystem::Handlers {

// Whoever collects reports has to send them before the game is gone.
class ApplicationQuitHandler final {
public:
    ApplicationQuitHandler(Engine::SignalBus& signalBus, IGameAnalyticsGroup& analytics);

private:
    void OnApplicationPause(const Managers::GameManager::ApplicationPauseSignal& signal);
    void OnQuit() { _analytics.Report(Flush{}); }

    IGameAnalyticsGroup& _analytics;
};

}  // namespace Game::Systems::AnalyticsSystem::Handlers
