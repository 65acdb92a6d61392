#pragma once

#include "engine/Forward.h"
#include "engine/tween/Tween.h"
#include "game/workers/clan/AnimationController.h"

namespace Game::Level {

// Always faces the viewer, also moves while the game is paused, and pulses for joy.
class CloudAnimationController final : public AnimationController {
public:
    CloudAnimationController(WorkerFacade& worker,
                             const Managers::GameManager::GamePauseManager& gamePauseManager,
                             Engine::TweenRunner& tweens);
    void SetDirection(const Engine::Vec2&) override { Face(eDirection::Bottom); }
    void SetState(EAIAnimationState animationState) override;

private:
    float GetPace() const override { return GetSpeedMultiplier(); }
    void StartPulse();
    void StopPulse();

    Engine::TweenRunner& _tweens;
    Engine::Tween _pulse;
};

}  // namespace Game::Level
