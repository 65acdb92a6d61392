#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "engine/scene/Pool.h"
#include "game/level/Goals.h"
#include "game/level/PlayerFeedback.h"

namespace Game::UI {

// Points at a map object that a goal asks for.
class GoalAttentionIcon final : public Engine::Component {
public:
    using Pool = Engine::Pool<GoalAttentionIcon, Engine::Vec3>;
    void Spawned(const Engine::Vec3& position) { GetTransform().SetPosition2D(position); }
};

// Points at all objects of a goal until they are done. Nobody asks for it by himself: whoever presents a goal
// does.
class GoalAttentionManager final {
public:
    explicit GoalAttentionManager(GoalAttentionIcon::Pool& pool) : _pool(pool) {}

    // An object of several goals gets one icon.
    void OnGoalCreated(const Level::IGoal& goal);
    void OnGoalProgressUpdated(const Level::IGoal& goal);

private:
    struct Instance {
        Engine::Weak<Level::IGoalTarget> target;
        GoalAttentionIcon* icon;
    };

    GoalAttentionIcon::Pool& _pool;
    std::vector<Instance> _instances;
};

}  // namespace Game::UI
