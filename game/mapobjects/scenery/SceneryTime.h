#pragma once

#include "game/core/flow/GameManager.h"
#include "game/core/flow/GamePauseManager.h"

namespace Game::MapObjects {

// The scenery stands still with the game, but not before it begins nor after a victory.
inline bool IsSceneryMoving(const Managers::GameManager::GamePauseManager& gamePauseManager,
                            const Managers::GameManager::GameManager& gameManager) {
    using Managers::GameManager::GameState;
    if (!gamePauseManager.IsPaused()) return true;
    const GameState state = gameManager.GetCurrentState();
    return state == GameState::Victory || state == GameState::PreGameplay;
}

}  // namespace Game::MapObjects
