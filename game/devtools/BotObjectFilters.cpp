/*
 * Decides which map objects are worth a tap at the moment. Each filter takes the list that the one
 * before it left and returns a shorter copy in the same order, so what an early filter drops
 * neither appears nor counts in a later one. The filter for held buttons has to see the gates and
 * blocked targets themselves, and the last one relies on its verdict. Apart from its table of
 * pressed buttons, nothing is remembered between calls: the rest is worked out anew from the
 * level's managers.
 */
#include "game/devtools/BotObjectFilters.h"

#include <algorithm>
#include <set>

#include "engine/container/Container.h"
#include "engine/time/Clock.h"
#include "game/level/IBuilding.h"
#include "game/level/IPathGraph.h"
#include "game/level/IResourceManager.h"
#include "game/level/IStateController.h"
#include "game/level/ITaskManager.h"
#include "game/level/IWorkerHandlerProvider.h"
#include "game/level/IWorkerManager.h"
#include "game/level/WayPoint.h"
#include "game/mapobjects/buttons/ClampedButtonController.h"
#include "game/mapobjects/buttons/RuneStonesController.h"
#include "game/mapobjects/buttons/SteeringStateController.h"
#include "game/mapobjects/droppable/DroppableProducingProviderState.h"
#include "game/mapobjects/droppable/DroppableStateController.h"
#include "game/mapobjects/sources/ProducingProviderState.h"
#include "game/mapobjects/taps/ResourceTap.h"
#include "game/mapobjects/teams/SeveralWorkerStateController.h"
#include "game/rules/goals/GoalManager.h"
#include "game/rules/goals/Goals.h"

namespace Game::Bot {

using namespace Level;
using namespace MapObjects;

namespace {

// Both limits count in seconds from the moment a button was first seen with a task, not from its
// release.
constexpr double longestHold = 30;
constexpr double secondsUntilForgotten = 60;

// Null if the target is not a T. The interfaces need not derive from each other, as the cast goes
// by the real class of the object.
template <class T>
T* As(IInteractableTarget* target) {
    return dynamic_cast<T*>(target);
}

template <class Keep>
Targets KeepIf(const Targets& targets, const Keep& keep) {
    Targets kept;
    std::ranges::copy_if(targets, std::back_inserter(kept), keep);
    return kept;
}

// Gates that stand between somebody's home and a target, and whose own way is free.
std::set<const ReturnSteeringStateController*> FindBlockingGates(Engine::Container& level,
                                                                 const Targets& targets) {
    auto& paths = level.Resolve<IPathGraph>();
    auto& buildings = level.Resolve<IBuildingManager>();
    auto& tasks = level.Resolve<ITaskManager>();
    std::set<const ReturnSteeringStateController*> gates;
    // Searches the way from the home of the fitting workers to each target and, if it is blocked,
    // collects the gates standing on it. Gates are no destinations here, only obstacles.
    for (auto* target : targets) {
        auto* work = As<ITaskTarget>(target);
        if (!work || As<ReturnSteeringStateController>(target)) continue;
        auto* home = buildings.GetBuildingForWorkerType(work->GetWorkerType());
        const int from = home ? paths.GetWayPointIndex(home->GetObject()) : -1;
        const int to = paths.GetWayPointIndex(target->GetObject());
        // A target without a home for its workers, or with either end off the path graph, has no
        // way to search.
        if (from < 0 || to < 0) continue;
        const auto path = paths.SearchPathFull(from, to);
        if (path.PathStatus != EPathStatus::Blocked) continue;
        for (auto* other : targets) {
            auto* gate = As<ReturnSteeringStateController>(other);
            // A gate that cannot be reached itself is left out: the way to it has to be opened
            // first, perhaps by another gate that this same loop finds.
            if (!gate || !tasks.CheckPathAvailable(*gate)) continue;
            auto stands = [gate](const WayPoint* point) { return gate->CheckWayPoint(point); };
            if (std::ranges::any_of(path.WayPoints, stands)) gates.insert(gate);
        }
    }
    return gates;
}

bool Steers(const ButtonController& button, const SteeringStateController& gate) {
    return std::ranges::any_of(gate.GetButtons(), [&](auto& link) { return link.Get() == &button; });
}

}  // namespace

Targets ClampedButtonFilter::Filter(Engine::Container& level, const Targets& targets) {
    // Without such a button the costly path searches are spared.
    if (std::ranges::none_of(targets, &As<ClampedButtonController>)) return targets;
    auto& tasks = level.Resolve<ITaskManager>();
    auto& workers = level.Resolve<IWorkerManager>();
    const auto gates = FindBlockingGates(level, targets);
    const double now = _clock.Time();
    return KeepIf(targets, [&](auto* target) {
        auto* button = As<ClampedButtonController>(target);
        if (!button) return true;
        const bool opensWay = std::ranges::any_of(gates, [&](auto* gate) { return Steers(*button, *gate); });
        // A button that opens nothing useful is dropped, unless it is in use or was used before.
        // Otherwise it would vanish from the list as soon as its gate stood open, and nobody would
        // be told to let go.
        if (!opensWay && !_pressedButtons.contains(button) && !button->IsBusy()) return false;

        const bool hasTask = tasks.GetTaskForTarget(*button) != nullptr;
        // An entry that exists keeps its time. A button first seen with a task at second 100 and
        // again at 110 still counts from 100, so at 131 it has been held for 31 seconds and passes
        // below if it is busy.
        if (hasTask) _pressedButtons.emplace(button, now);
        if (auto pressed = _pressedButtons.find(button); pressed != _pressedButtons.end()) {
            const double seconds = now - pressed->second;
            if (seconds > longestHold && button->IsBusy()) return true;
            // Once let go, the button rests, or it would be pressed again at once. With 100 as the
            // first time, the entry goes at the first call after 160; that call still leaves the
            // button out, and the next one judges it afresh.
            if (button->IsEmpty() && !hasTask) {
                if (seconds > secondsUntilForgotten) _pressedButtons.erase(pressed);
                return false;
            }
        }
        // Who holds it cannot go through the gate himself.
        return button->IsInteractable() && button->IsAvailable() && !hasTask &&
               workers.HasFreeWorkers(button->GetWorkerType(), 2);
    });
}

Targets WrongRuneButtonFilter::Filter(Engine::Container& level, const Targets& targets) {
    auto& tasks = level.Resolve<ITaskManager>();
    std::set<const ButtonController*> reachable, wrong;
    for (auto* target : targets) {
        if (auto* button = As<ButtonController>(target); button && tasks.CheckPathAvailable(*button))
            reachable.insert(button);
    }
    // Stones can be solved only if they, their current button and all the buttons still to come
    // can be reached; otherwise the sequence would stop halfway.
    const auto isSolvable = [&](auto* target) {
        auto* runes = As<RuneStonesController>(target);
        return runes && runes->GetCurrentButton() && tasks.CheckPathAvailable(*runes) &&
               std::ranges::all_of(runes->GetRestButtons(),
                                   [&](auto* button) { return reachable.contains(button); });
    };
    const auto solvable = std::ranges::find_if(targets, isSolvable);
    if (solvable != targets.end()) {
        // Only the first solvable stones count, and of all reachable buttons only their current
        // one stays. With A, B and C in reach and B current, A and C are dropped, whatever object
        // they belong to.
        wrong = reachable;
        wrong.erase(As<RuneStonesController>(*solvable)->GetCurrentButton());
    } else {
        // Nothing can be solved now, so no button of any stones may be pressed.
        for (auto* target : targets) {
            auto* runes = As<RuneStonesController>(target);
            if (!runes) continue;
            for (auto& button : runes->GetButtons()) wrong.insert(button.Get());
        }
    }
    return KeepIf(targets, [&](auto* target) { return !wrong.contains(As<ButtonController>(target)); });
}

Targets OverfilledResouceFilter::Filter(Engine::Container& level, const Targets& targets) {
    auto& stock = level.Resolve<IResourceManager>();
    // What the level needs in all: the full amounts of the goals and the price of every consumer
    // in the list. A goal of 20 and two consumers of 5 make 30, so a source passes at 29 in stock
    // and is dropped at 30.
    std::map<EResourceType, int> demand;
    for (auto* goal : level.Resolve<Managers::GoalManager::GoalManager>().GetCurrentGoals()) {
        if (auto* stored = dynamic_cast<Managers::GoalManager::GoalCount*>(goal))
            demand[stored->GetResourceType()] += stored->GetTotalCount();
    }
    for (auto* target : targets) {
        auto* consumer = As<IResourceConsumer>(target);
        if (!consumer) continue;
        for (auto& stack : consumer->GetConsumedResources())
            demand[stack.ResourceType] += stack.ResourceCount;
    }
    // A workshop that has to be paid for each piece.
    const auto isPaidProducer = [](auto* target) {
        auto* work = As<ITaskTarget>(target);
        return work && !work->GetRequireResourceStack().empty() && As<DroppableStateController>(target);
    };
    return KeepIf(targets, [&](auto* target) {
        auto* provider = As<IResourceProvider>(target);
        auto* blocker = As<IPathBlockedProvider>(target);
        // A source that will open a path passes however full the stock is.
        if (!provider || (blocker && blocker->IsPathWillBeUnlockedDuringGameplay())) return true;
        const auto provided = provider->GetProvidedResources();
        if (provided.empty()) return true;
        const auto isDemanded = [&](auto& stack) { return demand.contains(stack.ResourceType); };
        // What nobody asks for may still be taken for free, but not paid for.
        if (std::ranges::none_of(provided, isDemanded)) return !isPaidProducer(target);
        // One that lets the player choose is good for each of them.
        return std::ranges::any_of(provided, [&](auto& stack) {
            // The check for demand comes first, so the lookup after it never adds an empty entry.
            return isDemanded(stack) &&
                   stock.GetResourceCount(stack.ResourceType) < demand[stack.ResourceType];
        });
    });
}

Targets AviabilityFilter::Filter(Engine::Container& level, const Targets& targets) {
    auto& tasks = level.Resolve<ITaskManager>();
    auto& workers = level.Resolve<IWorkerManager>();
    return KeepIf(targets, [&](auto* target) {
        // Held buttons were judged by their own filter. One that passed in order to be let go
        // could fail the checks below, because it may still have its task.
        if (As<ResourceTap>(target) || As<ClampedButtonController>(target)) return true;
        auto* work = As<ITaskTarget>(target);
        if (!work || !target->IsInteractable() || !target->IsAvailable() || tasks.GetTaskForTarget(*work))
            return false;
        // While it is not producing, such a building passes without a count of workers. Once it
        // produces, it takes somebody only if nobody is there yet.
        if (auto* building = As<DroppableProducingBuilding>(target)) {
            auto* producer = dynamic_cast<DroppableProducingProviderState*>(building->GetCurrentState());
            // Somebody has to stay on land.
            return !producer || (producer->GetCurrentWorkerCount() < 1 &&
                                 (work->GetWorkerType() != EWorkerType::Worker ||
                                  workers.HasFreeWorkers(work->GetWorkerType(), 2)));
        }
        auto* owner = As<StateController>(target);
        // Whoever goes into a mill stays there: somebody has to be left.
        const bool isForGood = owner && dynamic_cast<ProducingProviderState*>(owner->GetCurrentState());
        // The order matters: a mill needs two free workers even if it would also match the next
        // case. Work for several can begin with one; all other work needs its full number at once.
        const int needed = isForGood                                  ? 2
                           : As<SeveralWorkerStateController>(target) ? 1
                                                                      : work->GetWorkerCount();
        return workers.HasFreeWorkers(work->GetWorkerType(), needed);
    });
}

}  // namespace Game::Bot
