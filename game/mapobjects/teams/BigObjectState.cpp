/*
 * Builds the chain of steps that a worker follows on an object needing the whole team. Each worker
 * walks to a place handed out by _taken, reports that he waits, and then goes through the common
 * waiting step. From there isPrimaryMode splits the chain: one branch runs the task, the other
 * only assists. Construct has to come first, because the chain uses the three pointers it stores.
 */
#include "game/mapobjects/teams/BigObjectState.h"

#include "engine/fields/ContentReport.h"
#include "game/mapobjects/StateController.h"
#include "game/mapobjects/WorkerSteps.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(BigObjectState, BaseState);

void BigObjectState::Construct(ITaskManager& taskManager, IAITaskFactory& steps, StateController& owner) {
    _taskManager = &taskManager;
    _steps = &steps;
    _owner = &owner;
}

void BigObjectState::Fields(Engine::FieldVisitor& visit) {
    BaseState::Fields(visit);
    visit("InteractPositionSettings", _places);
}

void BigObjectState::CheckContent(Engine::ContentReport& report) const {
    BaseState::CheckContent(report);
    report.Check(_places.Positions.size() >= 2, "InteractPositionSettings", "needs two places");
}

std::vector<Vec3> BigObjectState::GetWorkerPositions() const {
    return _places.GetPositions(GetTransform().Position());
}

Vec3 BigObjectState::GetWorkerPosition(int number) const {
    return GetTransform().Position() + _places.GetPosition(number);
}

void BigObjectState::ProvisionCustomPipeline(IAIController& aiController, const TaskPointer& task, IAIFacade&,
                                             float multiplier, bool isPrimaryMode) {
    // The balance is dereferenced unchecked, so it must exist before a worker is sent here.
    auto& balance = *GetBalanceSettings();
    auto type = static_cast<float>(balance.InteractionType);
    WorkerSteps steps(*this, *_steps, *_taskManager, aiController, task);
    steps.ThenShowWorker()
        .Then(_steps->MoveToPlace(
            _owner->GetObject(),
            [this, task](IAIFacade& worker) { return _taken.Take(GetWorkerPositions(), worker, *task); },
            nullptr))
        .ThenSetStatus(ETaskStatus::WaitingOthers)
        .Then(_steps->WaitForOtherWorkers(task));
    // The secondary branch returns before the Running status is added, so only the primary
    // worker's chain sets it.
    if (!isPrimaryMode) {
        steps.Then(_steps->SecondaryInteract(balance.InteractionTime, type, *_owner, multiplier));
        return;
    }
    steps.ThenSetStatus(ETaskStatus::Running)
        .Then(_steps->Interact(balance.InteractionTime, type, *_owner, multiplier));
}

}  // namespace Game::MapObjects
