/*
 * Reports the current level as left when the game goes from play straight to the menu. It follows
 * the changes of the game state and keeps none itself.
 */
#include "game/analytics/handlers/LevelQuitToMenuHandler.h"

#include "engine/signals/SignalBus.h"
#include "game/analytics/AnalyticsLevelContext.h"

namespace Game::Systems::AnalyticsSystem::Handlers {

LevelQuitToMenuHandler::LevelQuitToMenuHandler(Engine::SignalBus& signalBus,
                                               const AnalyticsLevelContext& level)
    : _level(level) {
    signalBus.Subscribe<Managers::GameManager::GameStateChangedSignal>(
        this, &LevelQuitToMenuHandler::OnGameStateChanged);
}

void LevelQuitToMenuHandler::OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal) {
    using Managers::GameManager::GameState;
    // Both ends of the change count. Reaching the menu from PreGameplay, or leaving Gameplay for
    // another state, reports nothing here.
    if (signal.OldGameState == GameState::Gameplay && signal.NewGameState == GameState::Menu)
        _level.ReportQuit(ELevelQuitReason::QuitToMenu);
}

}  // namespace Game::Systems::AnalyticsSystem::Handlers
