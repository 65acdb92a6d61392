/*
 * Shows a bar over the target of a running task, known by the address of the task. Changes of task
 * status and building upgrades both lead to ShowWork, which starts the bar afresh if the task
 * already has one.
 */
#include "game/hud/bars/InteractionBarManager.h"

#include "game/level/IStateController.h"
#include "game/level/TaskSignals.h"

namespace Game::UI {

using namespace Level;

void InteractionBarManager::Initialize() {
    BarManager::Initialize();
    On<TaskStatusChangedSignal>([this](auto& signal) { OnTaskStatusChanged(signal); });
    On<FXUpgradeBuildingSignal>([this](auto& signal) { OnUpgradeBuilding(signal); });
}

void InteractionBarManager::OnTaskStatusChanged(const TaskStatusChangedSignal& signal) {
    // Comes before the target is looked at, so that an ended task loses its bar even if it has no
    // target.
    if (IsEnded(signal.ETaskStatus)) return Remove(signal.Task.get());
    auto* target = signal.Task->GetTarget();
    if (signal.ETaskStatus != ETaskStatus::Running || !target || !target->IsAllWorkersAtOnce()) return;
    auto* provider = dynamic_cast<const IBalanceSettingsProvider*>(target);
    auto* balance = provider ? provider->GetBalanceSettings() : nullptr;
    // Without balance settings the work counts as one second. A time of zero or less gets no bar
    // at all.
    float seconds = balance ? balance->InteractionTime : 1;
    if (seconds > 0) ShowWork(*signal.Task, *target, seconds);
}

void InteractionBarManager::OnUpgradeBuilding(const FXUpgradeBuildingSignal& signal) {
    if (signal.Status == ETaskStatus::Finished) Remove(&signal.Task);
    auto* target = signal.Task.GetTarget();
    if (signal.Status == ETaskStatus::Running && target)
        ShowWork(signal.Task, *target, signal.Task.GetCreateTime());
}

void InteractionBarManager::ShowWork(const Task& task, const ITaskTarget& target, float seconds) {
    // A target may name a place for its bar; for others the position of their object is taken.
    auto* provider = dynamic_cast<const IProgressBarSettingsProvider*>(&target);
    auto position =
        provider ? provider->GetProgressBarPosition() : target.GetObject().GetTransform().Position();
    Show(&task, position, {seconds, seconds});
}

}  // namespace Game::UI
