/*
 * Builds a worker's queue from chained calls, each of which ends in `PushTask`. A call only
 * queues; its action runs later, with the worker passed in. Actions given as functions go through
 * `WhileAlive` first.
 */
#include "game/mapobjects/WorkerSteps.h"

#include "game/level/Bars.h"
#include "game/level/IAIFacade.h"
#include "game/level/ITaskManager.h"

namespace Game::MapObjects {

using namespace Level;

WorkerSteps& WorkerSteps::Then(AITaskPointer step) {
    _worker.PushTask(std::move(step));
    return *this;
}

WorkerSteps& WorkerSteps::Then(std::function<void(IAIFacade&)> action) {
    return Then(_factory.Function(WhileAlive(std::move(action))));
}

// Captures a copy of the weak owner, not `this`, so the action may outlive this object; the owner
// is tested at each run.
IAITaskFactory::Action WorkerSteps::WhileAlive(IAITaskFactory::Action action) const {
    return [owner = _owner, action = std::move(action)](IAIFacade& worker) {
        if (owner) action(worker);
    };
}

WorkerSteps& WorkerSteps::ThenSetStatus(ETaskStatus status) {
    return Then(
        [&tasks = _taskManager, task = _task, status](IAIFacade&) { tasks.SetTaskStatus(task, status); });
}

WorkerSteps& WorkerSteps::ThenShowWorker() {
    return Then([](IAIFacade& worker) {
        if (auto* view = worker.GetViewController()) view->SetVisibility(true);
    });
}

WorkerSteps& WorkerSteps::ThenWalkTo(const Engine::Vec3& place, IAITaskFactory::Action onCancelled) {
    return Then(_factory.MoveToPositionWithCancelCallback(place, 0, WhileAlive(std::move(onCancelled))));
}

// The status follows the walk in the queue, so a worker still on his way does not set it.
WorkerSteps& WorkerSteps::ThenArriveAt(Engine::Object& place) {
    ThenShowWorker();
    Then(_factory.MoveToObject(place, 0, false));
    ThenSetStatus(ETaskStatus::WaitingOthers);
    return Then(_factory.WaitForOtherWorkers(_task));
}

// Without `buttons` only the status changes. The target is held by reference, so it must live as
// long as the owner.
WorkerSteps& WorkerSteps::ThenOfferCancel(ICancelButtonManager* buttons, ITaskTarget& target) {
    ThenSetStatus(ETaskStatus::WaitingCancel);
    return Then([buttons, &target](IAIFacade&) {
        if (buttons) buttons->Spawn(target);
    });
}

}  // namespace Game::MapObjects
