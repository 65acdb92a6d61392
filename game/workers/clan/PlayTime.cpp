/*
 * Touches count before and during play unless the game is paused, and in whatever state while a
 * tutorial overlay exists and asks for an order.
 */
#include "game/workers/clan/PlayTime.h"

namespace Game::Level {

using Managers::GameManager::GameState;

bool PlayTime::IsTouchable() const {
    const GameState state = _gameManager.GetCurrentState();
    const bool isPlaying = state == GameState::PreGameplay || state == GameState::Gameplay;
    return (isPlaying && !_gamePauseManager.IsPaused()) ||
           (_tutorialOverlay && _tutorialOverlay->IsAskingForOrder());
}

}  // namespace Game::Level
