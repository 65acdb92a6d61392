/*
 * Adds an endless pulse while dancing and a "hello" trigger on appearing to the shared animation
 * states. The tween is held in _pulse, and each change of state ends it before a new one may
 * start.
 */
#include "game/workers/cloud/CloudAnimationController.h"

#include "engine/tween/TransformTweens.h"
#include "engine/tween/TweenRunner.h"
#include "game/workers/clan/WorkerFacade.h"

namespace Game::Level {

CloudAnimationController::CloudAnimationController(
    WorkerFacade& worker, const Managers::GameManager::GamePauseManager& gamePauseManager,
    Engine::TweenRunner& tweens)
    : AnimationController(worker, gamePauseManager), _tweens(tweens) {
    SetIgnorePause(true);
}

void CloudAnimationController::SetState(EAIAnimationState animationState) {
    // Setting Dancing again must not restart a pulse that is running.
    if (animationState == GetState()) return;
    AnimationController::SetState(animationState);
    StopPulse();
    if (animationState == EAIAnimationState::Dancing) StartPulse();
    if (animationState == EAIAnimationState::Appearing) SetTrigger("hello");
}

void CloudAnimationController::StartPulse() {
    _pulse = PunchScale(GetWorker().GetTransform(), {0.15f, 0.15f}, 1, 5).Loops(Engine::Tween::endless);
    _tweens.Play(_pulse);
}

void CloudAnimationController::StopPulse() {
    if (!_pulse.IsRunning()) return;
    _pulse.Kill();
    // A killed tween can leave the scale in mid-swing. The worker's scale at rest must therefore
    // be 1.
    GetWorker().GetTransform().SetLocalScale({1, 1});
}

}  // namespace Game::Level
