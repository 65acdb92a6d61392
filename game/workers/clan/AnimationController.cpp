/*
 * Translates what a worker does into parameters, speed and facing for the animators of his view.
 * Initialize must run first, since it collects the animators that SetFloat and Tick loop over.
 * State changes set the parameters and the walking sound, while each Tick refreshes facing and
 * playback speed. In the other direction, events from the skeletons' animations are passed to the
 * object he works on, provided that he is working and his hits count.
 */
#include "game/workers/clan/AnimationController.h"

#include "engine/animation/AnimatorComponent.h"
#include "engine/animation/SkeletonPlayer.h"
#include "engine/render/Renderer.h"
#include "game/level/IInteractableTarget.h"
#include "game/workers/clan/WorkerFacade.h"
#include "game/workers/clan/WorkerModel.h"
#include "game/workers/clan/WorkerMovementController.h"
#include "game/workers/clan/WorkerView.h"

namespace Game::Level {

void AnimationController::Initialize() {
    const auto& view = _worker.GetView();
    for (auto* component : view.GetObject().FindAll<Engine::AnimatorComponent>(true)) {
        if (auto* animator = component->GetAnimator()) _animators.push_back(animator);
    }
    for (auto* skeleton : view.GetObject().FindAll<Engine::SkeletonPlayer>(true)) {
        auto* animation = skeleton->GetAnimation();
        if (!animation) continue;
        // All his skeletons work, but one at most is seen; its hits count.
        const auto* picture = dynamic_cast<Engine::Renderer*>(skeleton);
        // The callback captures this, so its subscription is tied to the lifetime of the view. A
        // skeleton that is no renderer has no picture to test, and its events pass.
        animation->OnEvent(view.GetLifetime().GetToken(), [this, picture](std::string_view event) {
            if (!picture || picture->IsEnabled()) OnAnimationEvent(event);
        });
    }
}

void AnimationController::Tick() {
    if (_currentState == EAIAnimationState::Moving) SetDirection(_worker.GetMovement().GetMoveVector());
    const bool isPaused = _gamePauseManager.IsPaused() && !_ignorePause;
    // Speed is written every tick, so a pause, a new multiplier or a changed walking speed takes
    // effect without a state change.
    for (auto* animator : _animators) animator->SetSpeed(isPaused ? 0 : GetPace());
}

float AnimationController::GetPace() const {
    if (_currentState != EAIAnimationState::Moving) return _speedMultiplier;
    // The steps of the skeletons cover one unit a second, those of a larger figure more.
    return _worker.GetMovement().GetWalkingSpeed() / _worker.GetView().GetTransform().LocalScale().y;
}

// Maps a vector to four diagonals: (1, 1) gives TopRight, (-1, 1) TopLeft and (-1, 0) BottomLeft.
// Whatever remains, the zero vector included, gives BottomRight.
void AnimationController::SetDirection(const Engine::Vec2& direction) {
    if (direction.x > 0 && direction.y > 0) return Face(eDirection::TopRight);
    if (direction.x < 0) return Face(direction.y > 0 ? eDirection::TopLeft : eDirection::BottomLeft);
    Face(eDirection::BottomRight);
}

void AnimationController::SetState(EAIAnimationState animationState) {
    // Repeating a state changes nothing, so the walking sound is not started again while he goes
    // on walking.
    if (animationState == _currentState) return;
    _currentState = animationState;
    const bool isMoving = animationState == EAIAnimationState::Moving;
    const bool isDancing = animationState == EAIAnimationState::Dancing;
    SetFloat("speed", isMoving);
    SetFloat("action", animationState == EAIAnimationState::Working);
    SetFloat("dancing", isDancing);
    if (isDancing) Face(eDirection::Bottom);
    if (isMoving) {
        _worker.PlayMoveAudio();
    } else {
        _worker.StopMoveAudio();
    }
}

void AnimationController::Face(eDirection direction) {
    _worker.GetView().SetDirection(direction);
}

void AnimationController::SetFloat(std::string_view parameter, float value) {
    for (auto* animator : _animators) animator->SetFloat(parameter, value);
}

bool AnimationController::IsHitting() const {
    const auto& task = _worker.GetModel().GetCurrentTask();
    return task && task->IsFirstWorkerAssigned(_worker);
}

void AnimationController::OnAnimationEvent(std::string_view event) {
    // IsHitting is true only when there is a current task, which is why the next line may use the
    // task unchecked. An override has to keep that promise.
    if (_currentState != EAIAnimationState::Working || !IsHitting()) return;
    const auto* target = _worker.GetModel().GetCurrentTask()->GetTarget();
    auto* interactable = target ? target->GetObject().Find<IInteractableTarget>() : nullptr;
    if (interactable) interactable->OnInteractionProcessed(event);
}

}  // namespace Game::Level
