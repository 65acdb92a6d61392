/*
 * Picks the one target to tap next from a list that is already filtered. Each wish is tried on the
 * whole list before the next one, and within a wish the order of the list decides. Neither the
 * list nor the level is changed, so a caller can strike out a choice that failed and ask again.
 */
#include "game/devtools/BotObjectSelectors.h"

#include <algorithm>

#include "engine/container/Container.h"
#include "game/level/IBuilding.h"
#include "game/level/IGoal.h"
#include "game/mapobjects/taps/ResourceTap.h"
#include "game/rules/goals/GoalManager.h"

namespace Game::Bot {

using namespace Level;
using Managers::GoalManager::GoalManager;

namespace {

template <class T>
IInteractableTarget* FindFirst(const Targets& targets) {
    const auto found =
        std::ranges::find_if(targets, [](auto* target) { return dynamic_cast<T*>(target) != nullptr; });
    return found == targets.end() ? nullptr : *found;
}

IInteractableTarget* FindGoal(Engine::Container& level, const Targets& targets) {
    const auto goals = level.Resolve<GoalManager>().GetAllGoals();
    const auto found = std::ranges::find_if(targets, [&](auto* target) {
        auto* wanted = dynamic_cast<IGoalTarget*>(target);
        // A finished goal no longer draws the bot to its targets.
        return wanted && std::ranges::any_of(goals, [&](auto* goal) {
                   return !goal->IsComplete() && goal->HasTarget(*wanted);
               });
    });
    return found == targets.end() ? nullptr : *found;
}

}  // namespace

IInteractableTarget* StandardBotObjectSelector::Select(Engine::Container& level,
                                                       const Targets& targets) const {
    if (targets.empty()) return nullptr;
    // The kind outweighs the place: from a goal, a home and a tap, in this order, the tap is
    // taken.
    if (auto* dropped = FindFirst<MapObjects::ResourceTap>(targets)) return dropped;
    if (auto* home = FindFirst<IWorkerProviderBuilding>(targets)) return home;
    if (auto* goal = FindGoal(level, targets)) return goal;
    return targets.front();
}

}  // namespace Game::Bot
