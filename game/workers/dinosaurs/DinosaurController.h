#pragma once

#include "game/workers/clan/WorkerController.h"

namespace Game::Level {

// Lives at its hut: after each task it waits a while where it is and walks home.
class DinosaurController final : public WorkerController {
public:
    using WorkerController::WorkerController;
    void GoHomeTask(float delay) override;
};

}  // namespace Game::Level
