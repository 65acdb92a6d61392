/*
 * Keeps the list of workers inside a droppable state and works out where each comes out. Derived
 * states call Admit and Dismiss as workers come and go, and the worker count and GetWorker are
 * read from the same list.
 */
#include "game/mapobjects/droppable/DroppableBaseState.h"

#include "engine/fields/ContentReport.h"
#include "game/level/IAIFacade.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(DroppableBaseState, PacedState);

void DroppableBaseState::Construct(ITaskManager& taskManager, IAITaskFactory& steps, StateController& owner) {
    _taskManager = &taskManager;
    _steps = &steps;
    _owner = &owner;
}

void DroppableBaseState::Fields(Engine::FieldVisitor& visit) {
    PacedState::Fields(visit);
    visit("DroppableSettings", _settings);
}

void DroppableBaseState::CheckContent(Engine::ContentReport& report) const {
    PacedState::CheckContent(report);
    CheckBalance(
        report, [](auto& balance) { return balance.HandleType == EHandleType::DragAndDrop; },
        "takes workers only with the HandleType DragAndDrop");
}

Vec3 DroppableBaseState::GetWorkerExitPosition(int number) const {
    auto& exits = _settings.ExitPositions;
    if (exits.empty()) return GetWorkerSpawnPosition();
    // Goes round the exits: with three of them, number 4 gives index 1.
    return GetPosition() + exits[static_cast<std::size_t>(number) % exits.size()];
}

void DroppableBaseState::Admit(const IAIFacade& worker) {
    // The object must carry an IWorker, since the result of Find is dereferenced untested.
    _workers.emplace_back(*worker.GetObject().Find<IWorker>());
}

bool DroppableBaseState::Dismiss(const IAIFacade& worker) {
    return std::erase_if(_workers, [&](auto& known) {
               // The reference is weak, so it is tested before the worker's object is compared.
               return known && &known->GetObject() == &worker.GetObject();
           }) > 0;
}

}  // namespace Game::MapObjects
