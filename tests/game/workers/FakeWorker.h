/*
 * Stands in for a worker, so that single steps and their controller can be tested without
 * movement, paths or a view. One object plays the facade as well as its movement and animation
 * controllers; it stores what the steps set, and the tests read or change those fields directly.
 * It brings its own container, world, clock and pause, so two fake workers share nothing.
 */
#pragma once

#include "engine/container/Container.h"
#include "engine/scene/World.h"
#include "game/level/IAIFacade.h"
#include "game/shared/GameSignals.h"
#include "game/workers/ai/WorkTime.h"

namespace TestSupport {

// A worker from within, who remembers what the steps of his tasks make him do.
class FakeWorker final : public Game::Level::IAIFacade,
                         public Game::Level::IAIMovementController,
                         public Game::Level::IAIAnimationController {
public:
    // Declared here so that a test can pause the game, which is announced over this bus.
    FakeWorker() { services.Signals().Declare<Game::Managers::GameManager::GamePauseChangedSignal>(); }

    // ---- IAIFacade
    Engine::Object& GetObject() const override { return object; }
    // The getter is const but hands out a controller that can be changed, and that controller is
    // this very object, hence the cast.
    IAIMovementController& GetMovementController() const override { return const_cast<FakeWorker&>(*this); }
    Game::Level::IAIViewController* GetViewController() const override { return nullptr; }
    IAIAnimationController& GetAnimationController() const override { return const_cast<FakeWorker&>(*this); }

    // ---- He walks as long as the test wants.
    void Reset() override { isMoving = false; }
    // The goal is ignored and the position stays. The walk lasts until a test clears `isMoving` or
    // somebody calls `Reset`.
    void MoveTo(const Engine::Vec3&, bool) override { isMoving = true; }
    void MoveTo(Engine::Object&, bool) override { isMoving = true; }
    // Never beside anything, so a step can't skip its walk on that ground.
    bool IsBeside(const Engine::Object&) const override { return false; }
    void StepAside(const Engine::Vec2&) override { isMoving = true; }
    bool IsMoving() const override { return isMoving; }
    void SetSpeedMultiplier(float) override {}
    void SetTeleportMultiplier(float) override {}
    void SetTotemMultiplier(float) override {}
    bool IsTeleporting() const override { return false; }
    Game::Level::WayPoint* GetLatestWayPoint() const override { return nullptr; }
    Engine::Vec2 GetMoveVector() const override { return {0, 0}; }

    void SetInteractAnimation(float interactAnimation) override { work = interactAnimation; }
    void SetDirection(const Engine::Vec2& newDirection) override { direction = newDirection; }
    void SetState(Game::Level::EAIAnimationState animationState) override { state = animationState; }
    void SetMoveType(float) override {}
    void SetIgnorePause(bool) override {}
    Game::Level::EAIAnimationState GetState() const override { return state; }

    // The order of the fields matters: the world and the pause are built from the container, and
    // `time` from the clock, the game manager and the pause.
    Engine::Container services{"engine"};
    Engine::World world{services};
    Engine::Object& object = world.CreateObject("Worker");
    Engine::Clock clock{0};
    Game::Managers::GameManager::GameManager gameManager;
    Game::Managers::GameManager::GamePauseManager pause{services.Signals()};
    Game::Level::WorkTime time{clock, gameManager, pause};

    bool isMoving = false;
    // Minus one until a step sets an animation, so a test can tell that none was set.
    float work = -1;
    Engine::Vec2 direction{0, 0};
    Game::Level::EAIAnimationState state = Game::Level::EAIAnimationState::Staying;
};

}  // namespace TestSupport
