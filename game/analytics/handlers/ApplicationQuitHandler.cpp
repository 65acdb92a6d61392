/*
 * Sends a Flush report to the analytics group when the game is paused or quits.
 */
#include "game/analytics/handlers/ApplicationQuitHandler.h"

#include "engine/app/Lifecycle.h"
#include "engine/signals/SignalBus.h"

namespace Game::Systems::AnalyticsSystem::Handlers {

ApplicationQuitHandler::ApplicationQuitHandler(Engine::SignalBus& signalBus, IGameAnalyticsGroup& analytics)
    : _analytics(analytics) {
    signalBus.Subscribe<Managers::GameManager::ApplicationPauseSignal>(
        this, &ApplicationQuitHandler::OnApplicationPause);
    signalBus.Subscribe<Engine::QuitSignal>(this, &ApplicationQuitHandler::OnQuit);
}

void ApplicationQuitHandler::OnApplicationPause(const Managers::GameManager::ApplicationPauseSignal& signal) {
    // Does not wait for the quit signal, since a paused app may be ended without one. Coming back
    // from the pause flushes nothing.
    if (signal.Flag) OnQuit();
}

}  // namespace Game::Systems::AnalyticsSystem::Handlers
