/*
 * Holds workers back for a time, until a condition is met, or just long enough to run a function.
 * The conditions are polled in each Tick, and where a target has gone the wait ends.
 */
#include "game/workers/ai/AIWaitTasks.h"

#include <limits>

#include "game/level/IAIFacade.h"
#include "game/workers/ai/WorkTime.h"

namespace Game::Level {

bool AITimeoutTask::Tick(IAIFacade&) {
    _timeout -= _time.DeltaTime();
    return _timeout < 0;
}

void AIFunctionTask::Start(IAIFacade& worker) {
    AITask::Start(worker);
    _action(worker);
}

bool AIWaitAviabilityTask::Tick(IAIFacade&) {
    return !_target || !_target->IsPreLastState();
}

void AIWaitForOtherWorkers::Start(IAIFacade& worker) {
    AITask::Start(worker);
    // Must come before the first Tick, which waits for him too.
    if (auto* self = worker.GetObject().Find<IWorker>()) _task->SetWorkerReady(*self);
}

bool AIWaitForOtherWorkers::Tick(IAIFacade&) {
    const auto* target = _task->GetTarget();
    if (!target) return true;
    // With three assigned workers, two at the target aren't enough, even if both are ready.
    return target->GetWorkerCount() == _task->GetAssignedWorkersCount() && _task->IsAllWorkersReady();
}

bool AIWaitFoodTask::Tick(IAIFacade&) {
    // Hunger pauses the delay but doesn't restart it.
    if (!_hungryProvider.IsHungry()) _delay -= _time.DeltaTime();
    return _delay < 0;
}

float AIWaitFoodTask::LastTime() const {
    return _hungryProvider.IsHungry() ? std::numeric_limits<float>::max() : _delay;
}

}  // namespace Game::Level
