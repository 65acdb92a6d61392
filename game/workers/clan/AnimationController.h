#pragma once

#include <vector>

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "game/core/flow/GamePauseManager.h"
#include "game/level/IAIFacade.h"
#include "game/workers/Forward.h"

namespace Game::Level {

// Tells the state machines of a worker's skeletons what he does. They stand still while the game is paused.
// The hits of his work go to the object he works on.
class AnimationController : public IAIAnimationController,
                            public Engine::IInitializable,
                            public Engine::ITickable {
public:
    void Initialize() override;
    void Tick() override;

    void SetInteractAnimation(float interactAnimation) override { SetFloat("action_idx", interactAnimation); }
    void SetDirection(const Engine::Vec2& direction) override;
    void SetState(EAIAnimationState animationState) override;
    void SetSpeedMultiplier(float multiplier) override { _speedMultiplier = multiplier; }
    void SetMoveType(float moveType) override { SetFloat("move_type", moveType); }
    void SetIgnorePause(bool flag) override { _ignorePause = flag; }
    EAIAnimationState GetState() const override { return _currentState; }

protected:
    AnimationController(WorkerFacade& worker, const Managers::GameManager::GamePauseManager& gamePauseManager)
        : _worker(worker), _gamePauseManager(gamePauseManager) {}

    WorkerFacade& GetWorker() const { return _worker; }
    void Face(eDirection direction);
    void SetFloat(std::string_view parameter, float value);
    void SetTrigger(std::string_view parameter) { SetFloat(parameter, 1); }
    float GetSpeedMultiplier() const { return _speedMultiplier; }
    // Whether his hits count: they do for the task's first worker.
    virtual bool IsHitting() const;

private:
    // How fast the animations run: a walk keeps pace with the ground.
    virtual float GetPace() const;
    void OnAnimationEvent(std::string_view event);

    WorkerFacade& _worker;
    const Managers::GameManager::GamePauseManager& _gamePauseManager;
    std::vector<Engine::Animator*> _animators;
    EAIAnimationState _currentState = EAIAnimationState::Staying;
    float _speedMultiplier = 1;
    bool _ignorePause = false;
};

}  // namespace Game::Level
