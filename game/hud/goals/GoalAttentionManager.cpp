/*
 * Spawns an icon over each goal target that provides a position for it, and returns the icon once
 * the target is done or gone.
 */
#include "game/hud/goals/GoalAttentionManager.h"

#include <algorithm>

namespace Game::UI {

using namespace Level;

BRENNVALE_COMPONENT(GoalAttentionIcon, Engine::Component);

void GoalAttentionManager::OnGoalCreated(const IGoal& goal) {
    for (auto* target : goal.GetGoalTargets()) {
        auto* provider = dynamic_cast<const IGoalAttentionSettingsProvider*>(target);
        auto isSame = [target](const Instance& instance) { return instance.target == target; };
        // Targets without a position of their own get no icon.
        if (!provider || std::ranges::any_of(_instances, isSame)) continue;
        _instances.push_back({Engine::Weak(*target), &_pool.Spawn(provider->GetGoalAttentionPosition())});
    }
}

void GoalAttentionManager::OnGoalProgressUpdated(const IGoal& goal) {
    std::erase_if(_instances, [&](const Instance& instance) {
        auto* target = instance.target.Get();
        // HasTarget comes first so that a goal is asked only about its own targets. A target that
        // no longer exists loses its icon on the next progress of any goal.
        bool isDone = !target || (goal.HasTarget(*target) && goal.IsCompleteTarget(*target));
        if (isDone) _pool.Despawn(*instance.icon);
        return isDone;
    });
}

}  // namespace Game::UI
