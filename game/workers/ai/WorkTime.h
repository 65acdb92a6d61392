#pragma once

#include "engine/time/Clock.h"
#include "game/core/flow/GameManager.h"
#include "game/core/flow/GamePauseManager.h"

namespace Game::Level {

// Time as it passes for workers: it stands still while the game is paused, but not for their way home after a
// victory.
class WorkTime final {
public:
    WorkTime(const Engine::Clock& clock, const Managers::GameManager::GameManager& gameManager,
             const Managers::GameManager::GamePauseManager& gamePauseManager)
        : _clock(clock), _gameManager(gameManager), _gamePauseManager(gamePauseManager) {}

    bool IsRunning() const {
        return !_gamePauseManager.IsPaused() ||
               _gameManager.GetCurrentState() == Managers::GameManager::GameState::Victory;
    }
    float DeltaTime() const { return _clock.DeltaTime(); }

private:
    const Engine::Clock& _clock;
    const Managers::GameManager::GameManager& _gameManager;
    const Managers::GameManager::GamePauseManager& _gamePauseManager;
};

}  // namespace Game::Level
