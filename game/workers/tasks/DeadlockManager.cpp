/*
 * Detects when the player can no longer go on for want of resources, and gives him what is
 * missing. Signals lead to a check, which Tick carries out at the beat of its timer, while the
 * game is being played and no task is running. FindDeadlock goes through the interactable targets
 * and compares their costs with the types that FindProvidedTypes gathers. If it names a target,
 * CheckForDeadlock pushes the missing resources, then logs and reports the case.
 */
#include "game/workers/tasks/DeadlockManager.h"

#include <algorithm>

#include "engine/time/Clock.h"
#include "game/core/IGameAnalytics.h"
#include "game/core/flow/PlayedLevel.h"
#include "game/level/IInteractableTarget.h"
#include "game/level/IPathGraph.h"
#include "game/level/IStateController.h"
#include "game/level/ITaskManager.h"
#include "game/level/IWorkerManager.h"
#include "game/level/TaskSignals.h"
#include "game/shared/GameSignals.h"
#include "game/shared/LogSystem.h"

namespace Game::Level {

using Systems::AnalyticsSystem::LevelDeadlockDetected;

DeadlockManager::DeadlockManager(Engine::SignalBus& signalBus, const Engine::Clock& clock,
                                 const Managers::LevelSettingsManager::PlayedLevel& level,
                                 const IInteractableManager& interactableManager,
                                 const IWorkerManager& workerManager, const ITaskManager& taskManager,
                                 IResourceManager& resourceManager,
                                 Systems::AnalyticsSystem::IGameAnalyticsGroup* analytics)
    : _signalBus(signalBus),
      _clock(clock),
      _level(level),
      _interactableManager(interactableManager),
      _workerManager(workerManager),
      _taskManager(taskManager),
      _resourceManager(resourceManager),
      _analytics(analytics) {}

void DeadlockManager::Initialize() {
    _signalBus.Subscribe<PathChangedSignal>(this, &DeadlockManager::OnSituationChanged);
    _signalBus.Subscribe<ResourceChangedSignal>(this, &DeadlockManager::OnSituationChanged);
    _signalBus.Subscribe<TaskRemovedSignal>(this, &DeadlockManager::OnSituationChanged);
    _signalBus.Subscribe<Managers::GameManager::GameStateChangedSignal>(this,
                                                                        &DeadlockManager::OnGameStateChanged);
}

void DeadlockManager::OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal) {
    _isPlaying = signal.NewGameState == Managers::GameManager::GameState::Gameplay;
    // Entering play asks for a check by itself. Leaving it does not drop a check that is still
    // due, which then waits until play goes on.
    _isNeedToCheck |= _isPlaying;
}

void DeadlockManager::Tick() {
    // The timer stands first so that it advances on every tick, even when there is nothing to
    // check. While tasks are running the request stays raised, and the check is made at a later
    // beat.
    if (!_timer.Tick(_clock.DeltaTime()) || !_isNeedToCheck || !_isPlaying ||
        _taskManager.IsHaveAnyRunningTasks())
        return;
    CheckForDeadlock();
    // What was just given is no reason to look again.
    _isNeedToCheck = false;
}

void DeadlockManager::CheckForDeadlock() {
    const auto workers = _workerManager.GetAllWorkers();
    auto carries = [](auto* worker) { return worker->IsContainsResources(); };
    // Resources still in a worker's hands may yet resolve the situation, so nothing is given away.
    if (std::any_of(workers.begin(), workers.end(), carries)) return;

    const auto deadlock = FindDeadlock();
    // No target means that there is no deadlock, or none that resources could end.
    if (!deadlock.target) return;
    Systems::LogSystem::Error("Deadlock founded, pushing resources.");
    const auto cost = deadlock.target->GetRequireResourceStack();
    _resourceManager.Push(_resourceManager.GetNotEnoughResources(cost));
    Systems::LogSystem::Warning(fmt::format("Deadlock founded, can't provide resource {} for target {}",
                                            Engine::EnumToText(deadlock.type),
                                            deadlock.target->GetObject().Name()));
    if (_analytics) {
        // Names only the first missing type, though the target may lack several.
        _analytics->Report(LevelDeadlockDetected{_level.Index + 1, deadlock.type});
    }
}

// One target that can be served now or later is enough to return an empty result at once. A
// deadlock is returned only if the loop gets to its end and at least one target that has its crew
// and an open path lacks a type that nobody provides.
DeadlockManager::Deadlock DeadlockManager::FindDeadlock() const {
    const auto provided = FindProvidedTypes();
    auto isProvided = [&](auto& stack) {
        return std::find(provided.begin(), provided.end(), stack.ResourceType) != provided.end();
    };
    Deadlock deadlock;
    for (auto* interactable : _interactableManager.GetInteractableTargets()) {
        auto* target = dynamic_cast<ITaskTarget*>(interactable);
        // Whoever holds such a button down may change everything.
        if (target && target->GetCancelType() == ECancelCommandType::Hold) return {};
        if (!target || !interactable->IsInteractable()) continue;
        // Targets without enough workers or an open path count neither way: resources would not
        // help there, and they do not show that play can go on.
        if (!HasCrew(*target) || !_taskManager.CheckPathAvailable(*target)) continue;
        if (_taskManager.CheckRequireResources(*target)) return {};
        const auto cost = target->GetRequireResourceStack();
        // For a cost of two types of which only the second is provided, this stops at the first.
        // Types are compared, not amounts.
        const auto missing = std::find_if_not(cost.begin(), cost.end(), isProvided);
        // It will get everything in time.
        if (missing == cost.end()) return {};
        // Overwritten by each later target of this sort, so the last one in the list is the one
        // that gets its resources.
        deadlock = {target, missing->ResourceType};
    }
    return deadlock;
}

std::vector<EResourceType> DeadlockManager::FindProvidedTypes() const {
    std::vector<EResourceType> types;
    for (auto* interactable : _interactableManager.GetInteractableTargets()) {
        auto* target = dynamic_cast<ITaskTarget*>(interactable);
        auto* provider = dynamic_cast<IResourceProvider*>(interactable);
        // A provider must also be a task target, because its worker type and crew are needed to
        // judge whether anyone could work there. One that is being worked at counts as well.
        if (!target || !provider || !interactable->IsAvailableForDeadlockManager() ||
            !interactable->IsInteractableOrWorkingForDeadlockManager() || !HasCrew(*target)) {
            continue;
        }
        for (auto& stack : provider->GetProvidedResourcesForDeadlockManager()) {
            // A type may be entered several times; that does no harm, as the list is only
            // searched.
            types.push_back(stack.ResourceType);
        }
    }
    return types;
}

bool DeadlockManager::HasCrew(const ITaskTarget& target) const {
    const int needed = WorkersForATap(target);
    // Counts all registered workers of the type, busy ones too: if two are needed and two exist,
    // it holds even while one is at work. The question is whether the target can ever be served,
    // not whether it can be right now.
    return _workerManager.GetWorkerCount(target.GetWorkerType()) >= needed;
}

}  // namespace Game::Level
