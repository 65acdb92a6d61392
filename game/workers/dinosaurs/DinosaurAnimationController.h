/*
 * Gives dinosaurs the shared AnimationController unchanged; the constructor only hands on the
 * worker and the pause manager.
 */
#pragma once

#include "game/workers/clan/AnimationController.h"

namespace Game::Level {

// Dinosaurs neither greet nor mourn.
class DinosaurAnimationController final : public AnimationController {
public:
    DinosaurAnimationController(WorkerFacade& worker,
                                const Managers::GameManager::GamePauseManager& gamePauseManager)
        : AnimationController(worker, gamePauseManager) {}
};

}  // namespace Game::Level
