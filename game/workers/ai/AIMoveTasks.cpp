/*
 * Moves workers by walking, teleporting or flying. The walks share AIMoveTask: Start lets the
 * subclass set the destination and Stop resets the movement, whether he arrived or not. Walks with
 * a cancel callback note their arrival in Tick, so that Stop can tell the two apart.
 */
#include "game/workers/ai/AIMoveTasks.h"

#include "game/workers/ai/MoveTowards.h"
#include "game/workers/ai/WorkTime.h"

namespace Game::Level {

void AIMoveTask::Start(IAIFacade& worker) {
    AITask::Start(worker);
    SetTarget(worker);
    auto& animation = worker.GetAnimationController();
    animation.SetState(EAIAnimationState::Moving);
    animation.SetMoveType(_moveType);
}

void AIMoveTask::Stop(IAIFacade& worker) {
    AITask::Stop(worker);
    worker.GetMovementController().Reset();
    worker.GetAnimationController().SetState(EAIAnimationState::Staying);
}

void AIMoveToObjectTask::SetTarget(IAIFacade& worker) {
    if (_target) worker.GetMovementController().MoveTo(*_target.Get(), _inclusive);
}

void AIMoveToPlaceTask::SetTarget(IAIFacade& worker) {
    auto& movement = worker.GetMovementController();
    // If he is beside the object already no walk begins, and the first Tick goes straight on to
    // choosing his place.
    if (_target && !movement.IsBeside(*_target.Get())) movement.MoveTo(*_target.Get(), false);
}

// Works in two stages: the walk to the object, then one step to the place chosen on arrival. If
// the step needs no movement, the same Tick ends the task.
bool AIMoveToPlaceTask::Tick(IAIFacade& worker) {
    auto& movement = worker.GetMovementController();
    if (movement.IsMoving()) return false;
    if (!_hasPlace && _target) {
        _hasPlace = true;
        movement.StepAside(_choosePlace(worker));
    }
    return _isDone = !movement.IsMoving();
}

void AIMoveToPlaceTask::Stop(IAIFacade& worker) {
    // Comes before the base class resets the movement.
    if (_cancelCallback && !_isDone) _cancelCallback(worker);
    AIMoveTask::Stop(worker);
}

bool AIMoveToPositionTask::Tick(IAIFacade& worker) {
    return _isDone = AIMoveTask::Tick(worker);
}

void AIMoveToPositionTask::Stop(IAIFacade& worker) {
    if (_cancelCallback && !_isDone) _cancelCallback(worker);
    AIMoveTask::Stop(worker);
}

void AITeleportToPositionTask::Stop(IAIFacade& worker) {
    AITask::Stop(worker);
    // The jump is made in Stop, so he gets there even if the task is cut short.
    worker.GetObject().GetTransform().SetPosition2D(_target);
    worker.GetAnimationController().SetState(EAIAnimationState::Staying);
}

void AIDragAndDropTask::Start(IAIFacade& worker) {
    AITask::Start(worker);
    worker.GetAnimationController().SetState(EAIAnimationState::Moving);
}

bool AIDragAndDropTask::Tick(IAIFacade& worker) {
    auto& transform = worker.GetObject().GetTransform();
    // At a speed of 4 and a frame of 0.5 seconds the step is 2 units.
    return MoveTowards(transform, _target, _speed * _time.DeltaTime()) < _epsilon;
}

void AIDragAndDropTask::Stop(IAIFacade& worker) {
    AITask::Stop(worker);
    worker.GetAnimationController().SetState(EAIAnimationState::Staying);
}

}  // namespace Game::Level
