/*
 * Pays resources at intervals while workers are inside. The pipeline of each worker brings him in,
 * hides and admits him, and ends in a waiting step. OnInteractionStarted and OnInteractionFinished
 * keep the count that scales the payment and picks the look, while Tick runs the timer. The first
 * worker starts a round and the last one to leave stops it; changes in between are only announced.
 */
#include "game/mapobjects/droppable/DroppableProducingProviderState.h"

#include "game/level/Bars.h"
#include "game/level/IAIFacade.h"
#include "game/level/ITaskManager.h"
#include "game/mapobjects/ObjectSignals.h"
#include "game/mapobjects/StateController.h"
#include "game/mapobjects/WorkerSteps.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(DroppableProducingProviderState, DroppableBaseState);

void DroppableProducingProviderState::CheckContent(Engine::ContentReport& report) const {
    DroppableBaseState::CheckContent(report);
    CheckPeriod(report);
}

void DroppableProducingProviderState::Enter() {
    PacedState::Enter();
    _currentTimeout = Period();
    _looks.Show(_currentWorkerCount);
}

void DroppableProducingProviderState::Tick() {
    // Asks the list of admitted workers, not the count that scales the payment. While the list is
    // empty the timer stands still.
    if (GetCurrentWorkerCount() == 0) return;
    _currentTimeout -= PassedTime();
    if (_currentTimeout >= 0) return;
    Services().signals.TryFire(DroppableProducingStopSignal{*this});
    Pay();
    // The overrun is dropped: with a period of 5, a timeout of -0.2 still leads to a full round of
    // 5.
    _currentTimeout = Period();
    FireWorkers<DroppableProducingStartSignal>();
}

ResourceStacks DroppableProducingProviderState::GetGiveResources() const {
    return Entities::Times(GetBalanceSettings()->Give, _currentWorkerCount);
}

void DroppableProducingProviderState::Pay() {
    auto resources = GetGiveResources();
    Services().resources.Push(resources);
    // The resources are already booked, so without this service only the floating display is left
    // out.
    if (auto* floating = Services().floatingResources) {
        floating->DropResources(GetTransform().Position(), resources, false);
    }
    PlaySpecial();
}

template <class Signal>
void DroppableProducingProviderState::FireWorkers() {
    Services().signals.TryFire(Signal{*this, _currentWorkerCount, Period(), CurrentMultiplier()});
}

void DroppableProducingProviderState::Count(int change) {
    _currentWorkerCount += change;
    _looks.Show(_currentWorkerCount);
}

void DroppableProducingProviderState::OnInteractionStarted() {
    Count(1);
    // The count already includes the newcomer, so 1 means the first. One who joins later does not
    // restart the timer and is paid for the whole of the round under way.
    if (_currentWorkerCount > 1) return FireWorkers<DroppableProducingChangedSignal>();
    SetInteraction(true);
    FireWorkers<DroppableProducingStartSignal>();
    _currentTimeout = Period();
    PlayEffect(Effects().OnStarted, GetBalanceSettings()->InteractionTime, {0, 0, -2});
}

void DroppableProducingProviderState::OnInteractionFinished(int) {
    Count(-1);
    if (_currentWorkerCount > 0) return FireWorkers<DroppableProducingChangedSignal>();
    SetInteraction(false);
    Services().signals.TryFire(DroppableProducingStopSignal{*this});
    Play(Sounds().Finish);
}

void DroppableProducingProviderState::ProvisionCustomPipeline(IAIController& aiController,
                                                              const TaskPointer& task, IAIFacade&, float,
                                                              bool isPrimaryMode) {
    // Cancels the task on behalf of the primary worker only, and not if it has ended already, so
    // that a final status is not overwritten.
    auto end = [this, task, isPrimaryMode] {
        if (isPrimaryMode && !IsEnded(task->GetStatus())) {
            TaskManager().SetTaskStatus(task, ETaskStatus::Cancelled);
        }
    };
    WorkerSteps steps(*this, Steps(), TaskManager(), aiController, task);
    steps.ThenWalkTo(GetTransform().Position(), [end](IAIFacade&) { end(); })
        .Then(Steps().TeleportToPosition(GetWorkerExitPosition(_counter++)));
    if (isPrimaryMode)
        steps.ThenSetStatus(ETaskStatus::WaitingOthers).ThenSetStatus(ETaskStatus::WaitingCancel);
    steps.Then([this, task](IAIFacade& worker) {
        // What was paid is used up once he is inside, however he leaves.
        task->SetBorrowedResources({});
        if (auto* view = worker.GetViewController()) view->SetVisibility(false);
        Admit(worker);
        Services().signals.Fire(StateChangedSignal{});
    });
    auto leave = [this, end](IAIFacade& worker) {
        // The change is announced only if he was on the list; the task is ended either way.
        if (Dismiss(worker)) Services().signals.Fire(StateChangedSignal{});
        end();
    };
    steps.Then(Steps().WaitAndFunction(steps.WhileAlive(leave), Owner()));
}

}  // namespace Game::MapObjects
