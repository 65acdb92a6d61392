/*
 * Turns the refusal signals into error hints at the target and takes them away again. The signal
 * handlers choose a type and perhaps a row, and `Show` gets the bubble from `NewHint`, which also
 * starts the routine that will hide it. `_refusals` remembers the last hint and routine of each
 * refused provider, so that a new refusal or a created task can stop the old routine first.
 */
#include "game/hud/hints/TaskCreationFailedHandler.h"

#include <algorithm>

#include "game/core/flow/AsyncManager.h"
#include "game/core/flow/GamePauseManager.h"
#include "game/hud/hints/CrewRow.h"
#include "game/hud/hints/UIHintManager.h"

namespace Game::UI {

using namespace Level;

void TaskCreationFailedHandler::Initialize() {
    using Self = TaskCreationFailedHandler;
    _signalBus.Subscribe<TaskCreationFailedNotEnoughResourcesSignal>(this, &Self::OnNotEnoughResources);
    _signalBus.Subscribe<TaskCreationFailedNotEnoughFreeWorkersSignal>(this, &Self::OnNotEnoughFreeWorkers);
    _signalBus.Subscribe<TaskCreationFailedNotEnoughWorkersSignal>(this, &Self::OnNotEnoughWorkers);
    _signalBus.Subscribe<TaskCreationFailedPathBlockedSignal>(this, &Self::OnPathBlocked);
    _signalBus.Subscribe<TaskCreatedSignal>(this, &Self::OnTaskCreated);
}

void TaskCreationFailedHandler::OnNotEnoughResources(
    const TaskCreationFailedNotEnoughResourcesSignal& signal) {
    // The row gets two lists, what there is and what is needed, which UIHintRow reads side by side
    // by index.
    Show(signal.TaskTarget, UIHintType::ErrorNoResources,
         UIRowDefinitionMixed{{}, _resourceManager.GetResources(signal.Stacks), signal.Stacks});
}

void TaskCreationFailedHandler::OnNotEnoughFreeWorkers(
    const TaskCreationFailedNotEnoughFreeWorkersSignal& signal) {
    auto& target = signal.TaskTarget;
    if (signal.WorkerType == EWorkerType::DinosaurHungry)
        return Show(target, UIHintType::ErrorNoFreeDinosaurs);
    Show(target, UIHintType::ErrorNoResources, CrewRow(target, _workerManager));
}

void TaskCreationFailedHandler::OnNotEnoughWorkers(const TaskCreationFailedNotEnoughWorkersSignal& signal) {
    const int needed = signal.TaskTarget.GetWorkerCount();
    // The pictures are of people only.
    if (signal.WorkerType != EWorkerType::Worker) {
        // At least one is asked for, so a target with a worker count of 0 reads "0" and "/1"
        // rather than "0/0".
        return Show(signal.TaskTarget, UIHintType::ErrorNoResources,
                    UIRowDefinitionWorker{{}, 0, std::max(needed, 1), signal.WorkerType});
    }
    // A count of 0 or 1 gives ErrorNoWorkers, 2 or more ErrorNoFreeWorkersDouble.
    const bool isOneEnough = needed < 2;
    Show(signal.TaskTarget, isOneEnough ? UIHintType::ErrorNoWorkers : UIHintType::ErrorNoFreeWorkersDouble);
}

void TaskCreationFailedHandler::OnPathBlocked(const TaskCreationFailedPathBlockedSignal& signal) {
    Show(signal.TaskTarget, UIHintType::ErrorNoPath);
}

void TaskCreationFailedHandler::Show(ITaskTarget& target, UIHintType type) {
    if (auto* hint = NewHint(target, type)) hint->FitToScreen();
}

template <class Row>
void TaskCreationFailedHandler::Show(ITaskTarget& target, UIHintType type, const Row& row) {
    if (auto* hint = NewHint(target, type)) hint->AddRow(row).FitToScreen();
}

UIHint* TaskCreationFailedHandler::NewHint(ITaskTarget& target, UIHintType type) {
    // A cast across from one interface to the other; a target that is no hint provider gets no
    // hint and no entry in `_refusals`.
    auto* provider = dynamic_cast<IHintProvider*>(&target);
    if (!provider) return nullptr;
    auto& hint = _hintManager.GetHint(*provider, type);
    // Makes an empty entry at the first refusal of a provider and finds the old one later.
    auto& refusal = _refusals[provider];
    // The new hint may be the same bubble as the one before the last.
    refusal.hiding.Stop();
    refusal = {&hint, _asyncManager.StartRoutine(Hide(*provider, hint), _lifetime)};
    return &hint;
}

void TaskCreationFailedHandler::OnTaskCreated(const TaskCreatedSignal& signal) {
    // May be null, which finds nothing, since NewHint never stores a null key.
    auto* provider = dynamic_cast<IHintProvider*>(signal.Task->GetTarget());
    auto refusal = _refusals.find(provider);
    if (refusal == _refusals.end()) return;
    // Stopped before the entry goes, or the routine would run on and call RemoveHint for a bubble
    // that may serve a new hint by then.
    refusal->second.hiding.Stop();
    _hintManager.RemoveHint(*provider, *refusal->second.hint);
    _refusals.erase(refusal);
}

Engine::Routine TaskCreationFailedHandler::Hide(const IHintProvider& provider, const UIHint& hint) {
    co_await Engine::Seconds(1);
    // The pause is looked at only when the second is over: a hint whose time ends during a pause
    // stays until the game goes on.
    co_await Engine::Until([this] { return !_gamePauseManager.IsPaused(); });
    _hintManager.RemoveHint(provider, hint);
}

}  // namespace Game::UI
