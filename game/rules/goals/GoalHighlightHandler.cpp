/*
 * Reminds the player of the goals by letting the map objects that belong to them draw attention,
 * one after the other from left to right. Objects join the list when they are created with a goal
 * state, or through the current goals when PreGameplay begins, which also sorts the list. They
 * leave it when they are destroyed, when their task is finished or when a goal event names them.
 * Tick measures the time between two rounds and starts each as a routine.
 */
#include "game/rules/goals/GoalHighlightHandler.h"

#include <algorithm>

#include "engine/scene/Object.h"
#include "engine/time/Clock.h"
#include "game/core/flow/AsyncManager.h"
#include "game/core/flow/GamePauseManager.h"
#include "game/level/Goals.h"
#include "game/level/IInteractableTarget.h"
#include "game/level/IStateController.h"
#include "game/level/PlayerFeedback.h"
#include "game/level/TaskSignals.h"
#include "game/rules/goals/GoalManager.h"

namespace Game::Managers::GoalManager {

using Engine::Object;

namespace {

// The first reminder comes soon.
constexpr float firstSeconds = 3;
// Ten objects thus take about a second.
constexpr double secondsBetweenObjects = 0.1;

// One goal state among those of the controller is enough.
bool IsGoalProvider(Level::IInteractableTarget& target) {
    auto* controller = dynamic_cast<Level::IStateController*>(&target);
    return controller && std::ranges::any_of(controller->GetStates(), [](auto* state) {
               return dynamic_cast<Level::IGoalProvider*>(state) != nullptr;
           });
}

}  // namespace

// The time starts 3 seconds short of the interval. With a GoalsHighlightTime of 10 it begins at 7,
// so the first round comes after about 3 seconds and later ones about 10 apart.
GoalHighlightHandler::GoalHighlightHandler(Engine::SignalBus& signalBus,
                                           const GameManager::GamePauseManager& gamePauseManager,
                                           AsyncManager::AsyncManager& asyncManager,
                                           const GoalManager& goalManager, const Engine::Clock& clock,
                                           const GoalHighlightSettings& settings)
    : _signalBus(signalBus),
      _gamePauseManager(gamePauseManager),
      _asyncManager(asyncManager),
      _goalManager(goalManager),
      _clock(clock),
      _settings(settings),
      _currentTime(settings.GoalsHighlightTime - firstSeconds) {
    // Map objects announce themselves while the level is being built.
    _signalBus.Subscribe<Level::InteractableCreatedSignal>(this, &GoalHighlightHandler::OnCreated);
}

void GoalHighlightHandler::Initialize() {
    _signalBus.Subscribe<Level::InteractableDestroyedSignal>(this, &GoalHighlightHandler::OnDestroyed);
    _signalBus.Subscribe<Level::TaskRemovedSignal>(this, &GoalHighlightHandler::OnTaskRemoved);
    _signalBus.Subscribe<Level::GoalEventSignal>(this, &GoalHighlightHandler::OnGoalEvent);
    _signalBus.Subscribe<GameManager::GameStateChangedSignal>(this,
                                                              &GoalHighlightHandler::OnGameStateChanged);
}

// ---- Whom to highlight

void GoalHighlightHandler::Add(Level::IInteractableTarget* target) {
    // Null comes from a goal target that is not an interactable one.
    if (!target) return;
    auto& object = target->GetObject();
    // An object can be found both by its states and through a goal. Listed twice, it would be
    // highlighted twice in a round.
    if (std::ranges::find(_goalTargets, &object, &Engine::Weak<Object>::Get) == _goalTargets.end()) {
        _goalTargets.emplace_back(object);
    }
}

void GoalHighlightHandler::Remove(const Object& object) {
    // A running round goes through the list by index, and a removal shifts the entries behind it,
    // so the round is stopped. If nothing was removed, it goes on.
    if (std::erase_if(_goalTargets, [&](auto& target) { return target == &object; }) > 0) _highlight.Stop();
}

void GoalHighlightHandler::OnCreated(const Level::InteractableCreatedSignal& signal) {
    if (IsGoalProvider(signal.InteractableTarget)) Add(&signal.InteractableTarget);
}

void GoalHighlightHandler::OnDestroyed(const Level::InteractableDestroyedSignal& signal) {
    Remove(signal.InteractableTarget.GetObject());
}

void GoalHighlightHandler::OnTaskRemoved(const Level::TaskRemovedSignal& signal) {
    auto* target = signal.Task->GetTarget();
    // A task removed in any other status leaves its target in the list.
    if (target && signal.Task->GetStatus() == Level::ETaskStatus::Finished) Remove(target->GetObject());
}

void GoalHighlightHandler::OnGoalEvent(const Level::GoalEventSignal& signal) {
    if (signal.GoalTarget) Remove(signal.GoalTarget->GetObject());
}

void GoalHighlightHandler::OnGameStateChanged(const GameManager::GameStateChangedSignal& signal) {
    if (signal.NewGameState != GameManager::GameState::PreGameplay) return;
    for (auto* goal : _goalManager.GetCurrentGoals()) {
        for (auto* target : goal->GetGoalTargets()) Add(dynamic_cast<Level::IInteractableTarget*>(target));
    }
    // Must come before the sort, which reads the position of each target and would fail on one
    // that is gone.
    std::erase_if(_goalTargets, [](auto& target) { return !target; });
    // Objects with the same x keep their order. Those created later are appended and stay at the
    // end until the next PreGameplay.
    std::ranges::stable_sort(_goalTargets, {},
                             [](auto& target) { return target->GetTransform().Position().x; });
}

// ---- When

void GoalHighlightHandler::Tick() {
    // The time stands still during a pause, so a pause does not bring the next round nearer.
    if (_gamePauseManager.IsPaused()) return;
    const float passed = _clock.DeltaTime();
    if (_currentTime < _settings.GoalsHighlightTime) {
        _currentTime += passed;
        return;
    }
    // This frame's time was not added to the old interval, so it opens the new one.
    _currentTime = passed;
    // Kept so that Remove can stop the round.
    _highlight = _asyncManager.StartRoutine(Highlight(), _lifetime);
}

Engine::Routine GoalHighlightHandler::Highlight() {
    // Reads the size and the entry anew in each pass, since objects can join during the waits.
    for (std::size_t i = 0; i < _goalTargets.size(); ++i) {
        auto* object = _goalTargets[i].Get();
        // An object that is gone or takes no notifications is passed over, but its 0.1 seconds
        // still go by.
        if (auto* feedback = object ? object->Find<Level::IPlayerNotifyController>() : nullptr) {
            feedback->NotifyHighlightGoal();
        }
        co_await Engine::Seconds(secondsBetweenObjects);
    }
}

}  // namespace Game::Managers::GoalManager
