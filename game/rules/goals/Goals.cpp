/*
 * Holds the counting behind the three kinds of goal: stock, events and work on map objects. Each
 * keeps what is still missing, changes it in answer to signals, and then fires
 * GoalProgressUpdated; it is complete when nothing is missing. Without a signal bus a goal works
 * out its starting numbers and subscribes to nothing, so they stay as they are.
 */
#include "game/rules/goals/Goals.h"

#include <algorithm>

#include "engine/scene/Object.h"
#include "engine/signals/SignalBus.h"
#include "game/level/Bonuses.h"
#include "game/level/IResourceManager.h"
#include "game/level/TaskSignals.h"

namespace Game::Managers::GoalManager {

// Leaves out targets that no longer exist, so the result can be shorter than _targets.
std::vector<IGoalTarget*> Goal::GetGoalTargets() const {
    std::vector<IGoalTarget*> alive;
    for (auto& target : _targets) {
        if (auto* found = target.Get()) alive.push_back(found);
    }
    return alive;
}

// Needs a bus, which holds because only signal handlers call it. Change the remaining count first,
// since listeners ask the goal whether it is complete.
void Goal::TellProgress() {
    _signalBus->Fire(Level::GoalProgressUpdated{*this});
}

// ---- Stock

GoalCount::GoalCount(Engine::SignalBus* signalBus, Level::IResourceManager* resources, std::string icon,
                     GoalTargets targets, Entities::EResourceType type, int count)
    : Goal(signalBus, std::move(icon), std::move(targets)),
      _resources(resources),
      _type(type),
      _count(count) {
    // Counted before the subscription, so that the first signal has a value to compare with.
    _missing = CountMissing();
    if (!_signalBus) return;
    _signalBus->Subscribe<Level::ResourceChangedSignal>(_lifetime,
                                                        [this](const auto&) { OnResourceChanged(); });
}

int GoalCount::CountMissing() const {
    // With 5 wanted, a stock of 3 leaves 2 and a stock of 8 leaves 0, not -3. Without a resource
    // manager all 5 are missing.
    return _resources ? std::max(_count - _resources->GetResourceCount(_type), 0) : _count;
}

void GoalCount::OnResourceChanged() {
    int missing = CountMissing();
    // Other resources and changes within a surplus, such as 8 to 7 when 5 are wanted, stay silent.
    // Spending below the goal makes the number rise again.
    if (missing == _missing) return;
    _missing = missing;
    TellProgress();
}

// ---- Events

GoalEvent::GoalEvent(Engine::SignalBus* signalBus, std::string event, std::string icon, int count)
    : Goal(signalBus, std::move(icon), {}), _event(std::move(event)), _count(count), _missing(count) {
    if (!_signalBus) return;
    _signalBus->Subscribe<Level::GoalEventSignal>(_lifetime,
                                                  [this](const auto& signal) { OnGoalEvent(signal); });
}

void GoalEvent::OnGoalEvent(const Level::GoalEventSignal& signal) {
    // Events after the last one needed are ignored, so the count stops at 0.
    if (_missing <= 0 || signal.String != _event) return;
    --_missing;
    TellProgress();
}

// ---- Work

GoalTask::GoalTask(Engine::SignalBus* signalBus, std::string icon, GoalTargets targets)
    : Goal(signalBus, std::move(icon), std::move(targets)) {
    // Reads the member, because the parameter has been moved from.
    for (auto* target : GetGoalTargets()) _open.push_back(&target->GetObject());
    if (!_signalBus) return;
    _signalBus->Subscribe<Level::TaskStatusChangedSignal>(
        _lifetime, [this](const auto& signal) { OnTaskStatusChanged(signal); });
    _signalBus->Subscribe<Level::PostHammerBonusApplied>(_lifetime,
                                                         [this](const auto& signal) { OnHammer(signal); });
    _signalBus->Subscribe<Level::GoalTargetReopenedSignal>(
        _lifetime, [this](const auto& signal) { OnReopened(signal); });
}

// Also true for an object that was never part of this goal, so ask HasTarget as well.
bool GoalTask::IsCompleteTarget(const IGoalTarget& target) const {
    return std::ranges::find(_open, &target.GetObject()) == _open.end();
}

bool GoalTask::HasTarget(const IGoalTarget& target) const {
    return std::ranges::find(_targets, &target, &Engine::Weak<IGoalTarget>::Get) != _targets.end();
}

void GoalTask::OnTaskStatusChanged(const Level::TaskStatusChangedSignal& signal) {
    if (signal.ETaskStatus != Level::ETaskStatus::Finished) return;
    if (auto* target = signal.Task->GetTarget()) Finish(&target->GetObject());
}

void GoalTask::OnHammer(const Level::PostHammerBonusApplied& signal) {
    Finish(&signal.Target.GetObject());
}

void GoalTask::OnReopened(const Level::GoalTargetReopenedSignal& signal) {
    // The second check keeps a target that is still open from being listed twice.
    if (!HasTarget(signal.Target) || !IsCompleteTarget(signal.Target)) return;
    _open.push_back(&signal.Target.GetObject());
    TellProgress();
}

void GoalTask::Finish(const Engine::Object* object) {
    auto* target = object->Find<IGoalTarget>();
    if (!target || !target->IsCountGoals()) return;
    // An object that is not open, because it is foreign or already finished, changes nothing and
    // tells nothing.
    if (std::erase(_open, object) > 0) TellProgress();
}

}  // namespace Game::Managers::GoalManager
