/*
 * Keeps a worker at or inside an object while it is busy. Start reports to the target and Stop
 * empties the provider or runs the end action before it reports the finish. If the target has
 * gone, these messages are left out, but the worker still gets his animation or visibility back.
 */
#include "game/workers/ai/AIProducingTasks.h"

#include "game/level/IAIFacade.h"
#include "game/records/BalanceSettings.h"
#include "game/workers/ai/AIInteractTasks.h"

namespace Game::Level {

namespace {

void SetVisible(IAIFacade& worker, bool isVisible) {
    if (auto* view = worker.GetViewController()) view->SetVisibility(isVisible);
}

}  // namespace

void AIPressingButtonTask::Start(IAIFacade& worker) {
    AITask::Start(worker);
    if (!_target) return;
    _target->OnInteractionStarted();
    FaceTarget(worker, *_target.Get(), static_cast<float>(Entities::EInteractionType::Button));
}

void AIPressingButtonTask::Stop(IAIFacade& worker) {
    AITask::Stop(worker);
    worker.GetAnimationController().SetState(EAIAnimationState::Staying);
    if (!_target) return;
    _producingProvider.SetEmpty();
    _target->OnInteractionFinished(1);
}

void AIWaitWhileBusyTask::Start(IAIFacade& worker) {
    AITask::Start(worker);
    if (!_target) return;
    _target->OnInteractionStarted();
    SetVisible(worker, false);
}

void AIWaitWhileBusyTask::Stop(IAIFacade& worker) {
    AITask::Stop(worker);
    if (_target) _producingProvider.SetEmpty();
    // Outside the checks of the target, or he would stay invisible once it has gone.
    SetVisible(worker, true);
    if (_target) _target->OnInteractionFinished(1);
}

void AIWaitAndFunction::Start(IAIFacade& worker) {
    AITask::Start(worker);
    if (!_target) return;
    _target->OnInteractionStarted();
    SetVisible(worker, false);
}

void AIWaitAndFunction::Stop(IAIFacade& worker) {
    AITask::Stop(worker);
    if (_target) _endAction(worker);
    SetVisible(worker, true);
    // Checked again, since the end action may have removed the target.
    if (_target) _target->OnInteractionFinished(1);
}

}  // namespace Game::Level
