/*
 * Makes resources in periods that pass only while a worker is inside. ProvisionCustomPipeline
 * queues his steps: he arrives, marks the place busy and waits until it is empty again. Meanwhile
 * Tick counts down, delivers and starts the next period, with signals that stop and start the
 * worker's bar around each delivery. The second state here queues a plain walk and interaction at
 * the task's target instead.
 */
#include "game/mapobjects/sources/ProducingProviderState.h"

#include "game/level/Bars.h"
#include "game/level/IAIFacade.h"
#include "game/level/ITaskManager.h"
#include "game/mapobjects/StateController.h"
#include "game/mapobjects/WorkerSteps.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(ProducingProviderState, ResourceProviderState);
BRENNVALE_COMPONENT(ResourceIncreamentProviderState, BaseState);

void ProducingProviderState::Construct(ITaskManager& taskManager, IAITaskFactory& steps,
                                       StateController& owner, ICancelButtonManager* cancelButtons) {
    _taskManager = &taskManager;
    _steps = &steps;
    _owner = &owner;
    _cancelButtons = cancelButtons;
}

void ProducingProviderState::Enter() {
    // Calls PacedState and passes over ResourceProviderState::Enter, which would deliver at once
    // and start a bar with nobody inside.
    PacedState::Enter();
    RestartPeriod();
}

void ProducingProviderState::Tick() {
    // The order of the tests matters: CountDown takes time off, so it may run only while busy.
    if (!_isBusy || !CountDown()) return;
    Services().signals.TryFire(WorkerProducingStopSignal{*this});
    Deliver();
    RestartPeriod();
    StartBar();
}

void ProducingProviderState::Fill(bool isBusy) {
    _isBusy = isBusy;
    // Look 1 is the busy one and 0 the empty one. With a single look there is nothing to switch.
    if (_looks.Count() > 1) _looks.Show(isBusy ? 1 : 0);
}

void ProducingProviderState::StartBar() {
    Services().signals.TryFire(WorkerProducingStartSignal{*this, Period(), CurrentMultiplier()});
}

void ProducingProviderState::OnInteractionStarted() {
    SetInteraction(true);
    StartBar();
    RestartPeriod();
    PlayEffect(Effects().OnStarted, GetBalanceSettings()->InteractionTime, {0, 0, -2});
}

// Nothing is delivered here and the multiplier goes unused; what the worker made has already come
// from Tick, and a period cut short gives nothing.
void ProducingProviderState::OnInteractionFinished(int) {
    SetInteraction(false);
    Services().signals.TryFire(WorkerProducingStopSignal{*this});
    Play(Sounds().Finish);
}

void ProducingProviderState::ProvisionCustomPipeline(IAIController& aiController,
                                                     const std::shared_ptr<Task>& task, IAIFacade&, float,
                                                     bool isPrimaryMode) {
    WorkerSteps steps(*this, *_steps, *_taskManager, aiController, task);
    steps.ThenArriveAt(GetObject());
    if (isPrimaryMode) steps.ThenOfferCancel(_cancelButtons, *_owner);
    // Each one does, as whoever comes to this step first would find it empty and leave.
    steps.Then([this](IAIFacade&) { SetBusy(); }).Then(_steps->WaitWhileBusy(*this, *_owner));
}

void ResourceIncreamentProviderState::Construct(ITaskManager& taskManager, IAITaskFactory& steps) {
    _taskManager = &taskManager;
    _steps = &steps;
}

void ResourceIncreamentProviderState::ProvisionCustomPipeline(IAIController& aiController,
                                                              const std::shared_ptr<Task>& task,
                                                              IAIFacade& aiFacade, float multiplier, bool) {
    auto* worker = aiFacade.GetObject().Find<IWorker>();
    auto* target = task->GetTarget();
    // Without a plain worker or a target no step is queued and the task keeps its status.
    if (!worker || worker->GetWorkerType() != EWorkerType::Worker || !target) return;
    // Set at once, while Running waits as a step until he has arrived.
    _taskManager->SetTaskStatus(task, ETaskStatus::Preparing);
    auto& balance = *GetBalanceSettings();
    WorkerSteps(*this, *_steps, *_taskManager, aiController, task)
        .ThenArriveAt(target->GetObject())
        .ThenSetStatus(ETaskStatus::Running)
        .Then(_steps->Interact(balance.InteractionTime, static_cast<float>(balance.InteractionType),
                               *target->GetObject().Find<IInteractableTarget>(), multiplier));
}

}  // namespace Game::MapObjects
