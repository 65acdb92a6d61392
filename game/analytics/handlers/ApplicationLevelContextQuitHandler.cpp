/*
 * Reports the current level as left when the game is paused or quits while a level is being
 * prepared or played. Both signals end in OnQuit, which asks the game manager for the state at
 * that moment.
 */
#include "game/analytics/handlers/ApplicationLevelContextQuitHandler.h"

#include "engine/app/Lifecycle.h"
#include "engine/signals/SignalBus.h"
#include "game/analytics/AnalyticsLevelContext.h"
#include "game/core/flow/GameManager.h"

namespace Game::Systems::AnalyticsSystem::Handlers {

ApplicationLevelContextQuitHandler::ApplicationLevelContextQuitHandler(
    Engine::SignalBus& signalBus, const Managers::GameManager::GameManager& gameManager,
    const AnalyticsLevelContext& level)
    : _gameManager(gameManager), _level(level) {
    signalBus.Subscribe<Managers::GameManager::ApplicationPauseSignal>(
        this, &ApplicationLevelContextQuitHandler::OnApplicationPause);
    signalBus.Subscribe<Engine::QuitSignal>(this, &ApplicationLevelContextQuitHandler::OnQuit);
}

void ApplicationLevelContextQuitHandler::OnApplicationPause(
    const Managers::GameManager::ApplicationPauseSignal& signal) {
    // Going to the background counts as leaving, because a mobile system may end a paused app
    // without any further notice. The return, with the flag unset, reports nothing.
    if (signal.Flag) OnQuit();
}

void ApplicationLevelContextQuitHandler::OnQuit() {
    using Managers::GameManager::GameState;
    const auto state = _gameManager.GetCurrentState();
    // In other states, such as the menu, there is no level to report.
    if (state == GameState::PreGameplay || state == GameState::Gameplay)
        _level.ReportQuit(ELevelQuitReason::CloseApp);
}

}  // namespace Game::Systems::AnalyticsSystem::Handlers
