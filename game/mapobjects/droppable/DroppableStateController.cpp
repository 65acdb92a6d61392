/*
 * Answers questions about droppability and workers through Ask, each with its own fallback: false,
 * zero, null or the object's own position. The building adds levels to this: each finished
 * interaction moves it one level up and has the paths worked out again, until _maximumState is
 * reached. That limit is settled in Initialize, and the level methods rely on it.
 */
#include "game/mapobjects/droppable/DroppableStateController.h"

#include "engine/fields/ContentReport.h"
#include "game/mapobjects/AviabilityHandler.h"
#include "game/mapobjects/droppable/DroppableProducingProviderState.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(DroppableStateController, StateController);
BRENNVALE_COMPONENT(DroppableProducingBuilding, DroppableStateController);

void DroppableStateController::OnInteractionFinished(int multiplier) {
    StateController::OnInteractionFinished(multiplier);
    SendFsmEvent("ON_RESOURCE_TASK_FINISHED");
}

bool DroppableStateController::IsDroppableState() const {
    return Ask(&IDroppableTarget::IsDroppableState, false);
}

int DroppableStateController::GetCurrentWorkerCount() const {
    return Ask(&IWorkerHandlerProvider::GetCurrentWorkerCount, 0);
}

IWorker* DroppableStateController::GetWorker() const {
    return Ask(&IWorkerHandlerProvider::GetWorker, nullptr);
}

Vec3 DroppableStateController::GetWorkerSpawnPosition() const {
    return Ask(&IWorkerHandlerProvider::GetWorkerSpawnPosition, OwnPosition());
}

// ---- DroppableProducingBuilding

void DroppableProducingBuilding::Fields(Engine::FieldVisitor& visit) {
    DroppableStateController::Fields(visit);
    visit("MaximumState", _maximumState);
}

void DroppableProducingBuilding::CheckContent(Engine::ContentReport& report) const {
    DroppableStateController::CheckContent(report);
    const auto states = GetObject().FindAll<IState>(true);
    const auto last = static_cast<std::size_t>(LastLevel(_maximumState, states));
    // Leaves out the last level itself: with a last level of 2, states 0 and 1 are checked. A
    // state of another type, or without a balance, passes, as there is no worker count to judge.
    for (std::size_t level = 0; level < last; ++level) {
        auto* state = dynamic_cast<DroppableProducingProviderState*>(states[level]);
        auto* balance = state ? state->GetBalanceSettings() : nullptr;
        report.Check(!balance || balance->WorkerCount <= 1, "MaximumState",
                     "only the last level can hold several workers: each one who leaves brings the next");
    }
}

void DroppableProducingBuilding::Initialize() {
    // Has to come before the base class and the registration, since IsLastState and GetMaxState
    // read the settled value.
    _maximumState = LastLevel(_maximumState, GetStates());
    DroppableStateController::Initialize();
    _buildingManager->RegisterBuilding(*this);
    HideOthers(*this);
}

void DroppableProducingBuilding::OnInteractionFinished(int multiplier) {
    DroppableStateController::OnInteractionFinished(multiplier);
    // On the last level the base class has still done its part above; only the step onwards is
    // left out.
    if (IsLastState()) return;
    NextState();
    // Comes after NextState, so that the paths are worked out with the new level in place.
    Aviability().RecalculatePathAviability();
}

ResourceStacks DroppableProducingBuilding::GetGiveResources() const {
    auto* state = CurrentAs<DroppableProducingProviderState>();
    return state ? state->GetGiveResources() : ResourceStacks();
}

}  // namespace Game::MapObjects
