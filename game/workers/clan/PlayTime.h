#pragma once

#include "game/core/flow/GameManager.h"
#include "game/core/flow/GamePauseManager.h"
#include "game/level/Input.h"

namespace Game::Level {

// Whether the player may touch the clan now: while he plays, and while a tutorial tells him to.
class PlayTime final {
public:
    PlayTime(const Managers::GameManager::GameManager& gameManager,
             const Managers::GameManager::GamePauseManager& gamePauseManager,
             const ITutorialOverlay* tutorialOverlay)
        : _gameManager(gameManager), _gamePauseManager(gamePauseManager), _tutorialOverlay(tutorialOverlay) {}
    bool IsTouchable() const;

private:
    const Managers::GameManager::GameManager& _gameManager;
    const Managers::GameManager::GamePauseManager& _gamePauseManager;
    const ITutorialOverlay* _tutorialOverlay;
};

}  // namespace Game::Level
