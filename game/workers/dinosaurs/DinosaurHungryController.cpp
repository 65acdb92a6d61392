/*
 * Runs one task and then leads the dinosaur home to its meal, all as queued steps. _hasWorked and
 * the hunger provider together decide whether it must eat before it is free again.
 */
#include "game/workers/dinosaurs/DinosaurHungryController.h"

#include "game/level/IBuilding.h"
#include "game/workers/clan/WorkerFacade.h"

namespace Game::Level {

DinosaurHungryController::DinosaurHungryController(const Services& services)
    : WorkerController(services),
      _hungryProvider(*services.worker.GetObject().FindInChildren<IHungryProvider>(true)) {}

void DinosaurHungryController::RunTask(const TaskPointer& task) {
    BeginTask(task);
    auto* target = task->GetTarget();
    if (!target) return CancelTask();
    const bool isPrimary = task->IsFirstWorkerAssigned(GetWorker());
    PushPipeline(task, *target, isPrimary);
    // With several workers on one task, only the first one assigned finishes it.
    if (isPrimary) ThenSetStatus(task, ETaskStatus::Finished);
    Then([this] {
        _hasWorked = true;
        GoHomeTask(0);
    });
}

void DinosaurHungryController::GoHomeTask(float) {
    // WalkHome runs as a step of its own, so it looks at the hunger when its turn comes, not when
    // it is queued.
    Then([this] { WalkHome(); });
    Then([this] { SetFree(); });
}

void DinosaurHungryController::WalkHome() {
    // Also if it was called off while it waited for food.
    const bool needsMeal = _hasWorked || _hungryProvider.IsHungry();
    // Nobody sends it off before it has eaten.
    Then([this, isBusy = needsMeal] { isBusy ? SetBusy() : SetFree(); });
    if (auto* home = GetWorker().GetHome()) {
        Push(Steps().MoveToPosition(home->GetWorkerPosition(GetWorker()), 0, false));
    }
    if (needsMeal && !_hungryProvider.IsAllFeed()) {
        _hasWorked = false;
        Then([this] { _hungryProvider.Hungry(); });
        Push(Steps().WaitFood(_hungryProvider));
    }
    Then([this] { SetFree(); });
}

}  // namespace Game::Level
