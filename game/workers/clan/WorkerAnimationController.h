/*
 * Declares the animation controller that greets, built on AnimationController. It overrides
 * SetState, so state changes made through the base interface also choose the variants, and it
 * keeps a countdown that its Tick runs down.
 */
#pragma once

#include "engine/base/Random.h"
#include "engine/time/Clock.h"
#include "game/workers/clan/AnimationController.h"

namespace Game::Level {

// Greets when he comes, and now and then when he has nothing to do.
class WorkerAnimationController : public AnimationController {
public:
    WorkerAnimationController(WorkerFacade& worker,
                              const Managers::GameManager::GamePauseManager& gamePauseManager,
                              const Engine::Clock& clock, Engine::Random& random)
        : AnimationController(worker, gamePauseManager), _clock(clock), _random(random) {}

    void Initialize() override;
    void Tick() override;
    void SetState(EAIAnimationState animationState) override;

private:
    static constexpr float idleTimeoutMax = 10;

    void Greet();
    bool IsHitting() const override;

    const Engine::Clock& _clock;
    Engine::Random& _random;
    // Starts full, because Initialize has already greeted.
    float _idleTimeout = idleTimeoutMax;
};

}  // namespace Game::Level
