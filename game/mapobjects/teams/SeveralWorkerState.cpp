/*
 * Runs one shared stretch of work that several workers shorten together. Each gets a chain of
 * steps from ProvisionCustomPipeline: he is listed in _workers, walks to a place, is counted in
 * _currentWorkerCount and then works until IsDone holds for the common _progress, which
 * OnInteractionProcessed lowers. The primary worker's chain alone sets the task to Running or
 * Finished; if he leaves early, Abandon sends the others home and refills the time.
 */
#include "game/mapobjects/teams/SeveralWorkerState.h"

#include <algorithm>

#include "engine/fields/ContentReport.h"
#include "engine/time/Clock.h"
#include "game/level/Bars.h"
#include "game/level/IAIFacade.h"
#include "game/level/IPathGraph.h"
#include "game/level/ITaskManager.h"
#include "game/mapobjects/StateController.h"
#include "game/mapobjects/WorkerSteps.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(SeveralWorkerState, BaseState);

void SeveralWorkerState::Construct(const Engine::Clock& clock, ITaskManager& taskManager,
                                   IAITaskFactory& steps, StateController& owner) {
    _clock = &clock;
    _taskManager = &taskManager;
    _steps = &steps;
    _owner = &owner;
}

void SeveralWorkerState::Fields(Engine::FieldVisitor& visit) {
    BaseState::Fields(visit);
    visit("InteractPositionSettings", _places);
}

void SeveralWorkerState::CheckContent(Engine::ContentReport& report) const {
    BaseState::CheckContent(report);
    // OnInteractionProcessed takes off FloatParam0 - 1 for a further worker; a value under 1 would
    // make his help add time instead.
    CheckBalance(
        report, [](auto& balance) { return balance.FloatParam0 >= 1; },
        "needs in FloatParam0 what each further worker does, 1 or more");
    auto* balance = GetBalanceSettings();
    report.Check(!balance || static_cast<int>(_places.Positions.size()) >= balance->WorkerCount,
                 "InteractPositionSettings", "needs a place for each worker");
}

void SeveralWorkerState::Enter() {
    BaseState::Enter();
    Restart();
    Services().signals.Subscribe<FrozenStateChangedSignal>(this, &SeveralWorkerState::OnFrozenStateChanged);
}

void SeveralWorkerState::Exit() {
    BaseState::Exit();
    Services().signals.TryUnsubscribe<FrozenStateChangedSignal>(this,
                                                                &SeveralWorkerState::OnFrozenStateChanged);
}

// A cancelled order takes only one of them away.
void SeveralWorkerState::OnFrozenStateChanged(const FrozenStateChangedSignal& signal) {
    if (signal.Flag && Services().path.CheckWayPoint(signal.Point)) SendHome();
}

void SeveralWorkerState::Restart() {
    // Without a balance the remaining time is 0, so IsDone holds at once.
    auto* balance = GetBalanceSettings();
    _progress = balance ? balance->InteractionTime : 0;
}

// ---- Who works

std::vector<Vec3> SeveralWorkerState::GetWorkerPositions() const {
    return _places.GetPositions(GetTransform().Position());
}

Vec3 SeveralWorkerState::GetWorkerPosition(int number) const {
    return GetTransform().Position() + _places.GetPosition(number);
}

void SeveralWorkerState::Forget(const IAIFacade& worker) {
    // The facade and the listed worker are different interfaces, so they are matched by their
    // common object. Entries that have gone empty are dropped too.
    std::erase_if(_workers,
                  [&](auto& known) { return !known || &known->GetObject() == &worker.GetObject(); });
}

// Only for a worker whose arrival has raised the count; one who turns back on the way goes through
// Forget alone. With two at work the first call leaves 1, and the second reaches 0 and calls
// OnInteractionCancelled, even after finished work.
void SeveralWorkerState::CountOut(const IAIFacade& worker) {
    Forget(worker);
    if (--_currentWorkerCount == 0) OnInteractionCancelled();
}

// Loops over a copy, because CancelTask can lead back into Forget, which erases from _workers and
// would invalidate the iterators.
void SeveralWorkerState::SendHome() {
    // Each one takes himself off the list.
    for (auto& worker : std::vector(_workers)) {
        if (auto* alive = worker.Get()) alive->CancelTask();
    }
    _workers.clear();
}

void SeveralWorkerState::Abandon(const TaskPointer& task) {
    SendHome();
    // Refilling the time makes the next order start from zero progress, not from where this one
    // stopped.
    Restart();
    // A task that has already ended keeps its status.
    if (!IsEnded(task->GetStatus())) _taskManager->SetTaskStatus(task, ETaskStatus::Cancelled);
}

// ---- The work

bool SeveralWorkerState::TrySetSpeedMultiplier(float multiplier) {
    SetSpeedMultiplier(multiplier);
    return true;
}

float SeveralWorkerState::GetCurrentProgress() const {
    // With 10 seconds in all and 4 left this gives 1 - 0.4 = 0.6. It can pass 1 slightly, since
    // the last frame may push _progress below 0.
    return 1 - _progress / GetBalanceSettings()->InteractionTime;
}

void SeveralWorkerState::OnInteractionProcessed(std::string_view event) {
    // Each event stands for one worker's share of one frame. With FloatParam0 at 1.5 and
    // _multiplier at 1, a primary and two others take off 1 + 0.5 + 0.5 = 2 seconds per second, so
    // 10 seconds of work last 5.
    float passed = _clock->DeltaTime() * _multiplier;
    if (event == "primary") {
        _progress -= passed;
    } else if (event == "other") {
        _progress -= passed * (GetBalanceSettings()->FloatParam0 - 1);
    } else {
        BaseState::OnInteractionProcessed(event);
    }
}

void SeveralWorkerState::ApplyHammerBonus(float multiplier) {
    BaseState::ApplyHammerBonus(multiplier);
    // There is nothing left to do for those who are on their way.
    SendHome();
}

template <class Signal>
void SeveralWorkerState::FireWorkers() {
    auto& balance = *GetBalanceSettings();
    Services().signals.TryFire(
        Signal{*this, _currentWorkerCount, balance.InteractionTime, _multiplier, balance.FloatParam0});
}

void SeveralWorkerState::ProvisionCustomPipeline(IAIController& aiController, const TaskPointer& task,
                                                 IAIFacade&, float, bool isPrimaryMode) {
    WorkerSteps steps(*this, *_steps, *_taskManager, aiController, task);
    steps.ThenShowWorker().Then(
        [this](IAIFacade& worker) { _workers.emplace_back(*worker.GetObject().Find<IWorker>()); });
    // He has not arrived, so the count stays as it is and only the list and the assignment lose
    // him. If the primary turns back, the task is given up for all.
    auto onTurnedBack = [this, task, isPrimaryMode](IAIFacade& worker) {
        Forget(worker);
        task->TryDeleteAssignedWorker(*worker.GetObject().Find<IWorker>());
        if (isPrimaryMode) Abandon(task);
    };
    steps.Then(_steps->MoveToPlace(
        _owner->GetObject(),
        [this, task](IAIFacade& worker) { return _taken.Take(GetWorkerPositions(), worker, *task); },
        steps.WhileAlive(onTurnedBack)));
    if (isPrimaryMode) {
        PushPrimary(steps, task);
    } else {
        PushOther(steps, task);
    }
}

void SeveralWorkerState::PushPrimary(WorkerSteps& steps, const TaskPointer& task) {
    steps.Then([this, task](IAIFacade&) {
        // The count is raised first, because the signal carries it.
        ++_currentWorkerCount;
        _taskManager->SetTaskStatus(task, ETaskStatus::Running);
        FireWorkers<SeveralWorkerInteractStartSignal>();
    });
    auto onDone = [this, task](IAIFacade& worker) {
        CountOut(worker);
        Services().signals.TryFire(SeveralWorkerInteractStopSignal{*this});
        _taskManager->SetTaskStatus(task, ETaskStatus::Finished);
        auto* view = worker.GetViewController();
        if (_multiplier > 1 && view) view->ShowBoosterEffect(_owner->GetFXPosition());
    };
    // CountOut takes him off the list before Abandon sends the rest home, so he is not cancelled a
    // second time.
    auto onLeft = [this, task](IAIFacade& worker) {
        CountOut(worker);
        Services().signals.TryFire(SeveralWorkerInteractStopSignal{*this});
        Abandon(task);
    };
    auto type = static_cast<float>(GetBalanceSettings()->InteractionType);
    steps.Then(_steps->InteractProgressPrimary(type, *_owner, steps.WhileAlive(onDone),
                                               steps.WhileAlive(onLeft), [this] { return IsDone(); }));
}

void SeveralWorkerState::PushOther(WorkerSteps& steps, const TaskPointer& task) {
    steps.Then([this](IAIFacade&) {
        ++_currentWorkerCount;
        FireWorkers<SeveralWorkerInteractChangedSignal>();
    });
    auto onDone = [this](IAIFacade& worker) {
        CountOut(worker);
        FireWorkers<SeveralWorkerInteractChangedSignal>();
    };
    // Leaving early also removes his assignment. The task's status stays untouched, so the primary
    // works on.
    auto onLeft = [onDone, task](IAIFacade& worker) {
        onDone(worker);
        task->TryDeleteAssignedWorker(*worker.GetObject().Find<IWorker>());
    };
    auto type = static_cast<float>(GetBalanceSettings()->InteractionType);
    steps
        .Then(_steps->InteractProgressOther(type, *_owner, steps.WhileAlive(onLeft),
                                            [this] { return IsDone(); }))
        .Then(onDone);
}

}  // namespace Game::MapObjects
