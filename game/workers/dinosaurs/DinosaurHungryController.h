#pragma once

#include "engine/container/Hooks.h"
#include "game/workers/clan/WorkerController.h"

namespace Game::Level {

// Works once for each meal: then it goes home, becomes hungry and is busy until somebody has fed it.
class DinosaurHungryController final : public WorkerController, public Engine::IInitializable {
public:
    explicit DinosaurHungryController(const Services& services);
    void Initialize() override { GoHomeTask(0); }
    void RunTask(const TaskPointer& task) override;
    void GoHomeTask(float delay) override;

private:
    void WalkHome();

    IHungryProvider& _hungryProvider;
    // Since its latest meal. It comes hungry into the level.
    bool _hasWorked = true;
};

}  // namespace Game::Level
