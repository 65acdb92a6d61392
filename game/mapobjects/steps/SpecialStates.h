#pragma once

#include "game/level/Goals.h"
#include "game/mapobjects/BaseState.h"
#include "game/mapobjects/Forward.h"

namespace Game::MapObjects {

// Sends pictures of the goal to its counter, as many as the state before it gave. The goal counts by itself.
class GoalProviderState final : public BaseState, public IGoalProvider {
public:
    void Construct(StateController& parentStateController, IFXFlyingGoalManager* flyingGoals);
    void Enter() override;

private:
    int GetCount() const;
    void DropGoal(const std::string& goalTag, int count);

    StateController* _parentStateController = nullptr;
    IFXFlyingGoalManager* _flyingGoals = nullptr;
};

// Makes the whole clan walk or work faster, by `FloatParam0`.
class TotemState final : public BaseState {
public:
    void Fields(Engine::FieldVisitor& visit) override;
    void Enter() override;

private:
    ETotemType _totemType = ETotemType::Speed;
};

// Slides to another place while somebody works on it, and then is back at once: its object goes on from
// there.
class SwitchableState final : public BaseState {
public:
    void Fields(Engine::FieldVisitor& visit) override;
    // It keeps the object's place on the path, or off it.
    void Enter() override;
    void Exit() override;
    // Splashes go with it.
    Vec3 GetPosition() const override { return GetTransform().Position(); }

    void SetNextStatePosition(const Vec3& position) { _nextStatePosition = position; }
    void Moving();
    void SetPaused(bool flag) const { _moving.SetPaused(flag); }
    // Back where it was, at once.
    void StopMoving();
    void Attach() { SetAttached(true); }
    void Detach() { SetAttached(false); }

protected:
    void Jump() override {}

private:
    // In the world, both.
    Vec3 _nextStatePosition{0, 0, 0};
    Vec3 _startPosition{0, 0, 0};
    Engine::Tween _moving;
};

}  // namespace Game::MapObjects
