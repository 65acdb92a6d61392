#pragma once

#include "game/workers/clan/WorkerController.h"

namespace Game::Level {

// Flies straight to its work, and is home again at once.
class CloudController final : public WorkerController {
public:
    using WorkerController::WorkerController;
    void GoHomeTask(float delay) override;

private:
    void PushMovement(ITaskTarget& target) override;
};

}  // namespace Game::Level
