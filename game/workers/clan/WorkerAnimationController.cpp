/*
 * Adds greetings, random variants and a sad pose to the common animation states. Initialize greets
 * through the Welcome state, and Tick greets again after each full idle timeout spent in Staying.
 */
#include "game/workers/clan/WorkerAnimationController.h"

#include "game/workers/clan/WorkerFacade.h"
#include "game/workers/clan/WorkerModel.h"

namespace Game::Level {

void WorkerAnimationController::Initialize() {
    AnimationController::Initialize();
    SetState(EAIAnimationState::Welcome);
}

void WorkerAnimationController::Tick() {
    AnimationController::Tick();
    if (GetState() == EAIAnimationState::Staying) {
        _idleTimeout -= _clock.DeltaTime();
        if (_idleTimeout >= 0) return;
        Greet();
    }
    // Reached after a greeting and in every tick outside Staying, so the countdown restarts from
    // 10 whenever he has been doing something else.
    _idleTimeout = idleTimeoutMax;
}

void WorkerAnimationController::SetState(EAIAnimationState animationState) {
    if (animationState == GetState()) return;
    AnimationController::SetState(animationState);
    SetFloat("sad", animationState == EAIAnimationState::Sad);
    switch (animationState) {
        case EAIAnimationState::Dancing:
            SetFloat("dance_idx", static_cast<float>(_random.Below(2)));
            break;
        case EAIAnimationState::Welcome:
            Greet();
            // Welcome lasts only for this call: the nested call moves on to Staying, which turns
            // him to the viewer.
            SetState(EAIAnimationState::Staying);
            break;
        case EAIAnimationState::Staying:
        case EAIAnimationState::Sad:
            Face(eDirection::Bottom);
            break;
        case EAIAnimationState::Moving:
        case EAIAnimationState::Working:
        case EAIAnimationState::Appearing:
            break;
    }
}

void WorkerAnimationController::Greet() {
    SetFloat("hello_idx", static_cast<float>(_random.Below(2)));
    SetTrigger("hello");
}

bool WorkerAnimationController::IsHitting() const {
    const auto& task = GetWorker().GetModel().GetCurrentTask();
    // In an Async task the hits of each worker on it count, not just those of the first.
    return AnimationController::IsHitting() || (task && task->GetTaskType() == ETaskType::Async);
}

}  // namespace Game::Level
