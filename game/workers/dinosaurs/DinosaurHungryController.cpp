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
    if (isPrimary) ThenSetStatus(task, ETaskStatus::Finished);
    Then([this] {
        _hasWorked = true;
        GoHomeTask(0);
    });
}

void DinosaurHungryController::GoHomeTask(float) {
    Then([this] { WalkHome(); });
    Then([this] { SetFree(); });
}

void DinosaurHungryController::WalkHome() {
    const bool willBeHungry = _hasWorked && !_hungryProvider.IsAllFeed();
    // Nobody sends it off before it has eaten.
    Then([this, isBusy = _hasWorked] { isBusy ? SetBusy() : SetFree(); });
    if (auto* home = GetWorker().GetHome()) {
        Push(Steps().MoveToPosition(home->GetWorkerPosition(GetWorker()), 0, false));
    }
    if (willBeHungry) {
        _hasWorked = false;
        Then([this] { _hungryProvider.Hungry(); });
        Push(Steps().WaitFood(_hungryProvider));
    }
    Then([this] { SetFree(); });
}

}  // namespace Game::Level
