/*
 * Varies the choice of outline for objects that workers are dropped on or join one at a time.
 * Signals update the flags and counts kept here or in the base class, then CheckOutline calls the
 * overridden Choose, which picks the line from them. Two of the handlers go back to the base
 * choice while the object is not in a droppable state.
 */
#include "game/mapobjects/outline/DroppableOutlineHandlers.h"

#include <algorithm>

#include "game/level/IAIFacade.h"
#include "game/level/IBuilding.h"
#include "game/level/IPathGraph.h"
#include "game/level/ITaskManager.h"
#include "game/level/IWorkerHandlerProvider.h"
#include "game/mapobjects/ObjectSignals.h"

namespace Game::MapObjects {

// ---- DroppableOutlineHandler

OutlineHandler::Line DroppableOutlineHandler::Choose() const {
    if (!IsInDroppableState()) return OutlineHandler::Choose();
    if (!_isDraged || !_isDragedAvailableWorker || !_object.IsShowingOutline()) return Line::None;
    // With a worker count of 2 and one already there, there is room, so the line is green if
    // resources are available. With two there it is red, as it is without a worker provider.
    bool hasRoom = _workers && _workers->GetCurrentWorkerCount() < GetWorkerCount();
    return hasRoom && _isResourcesAvailable ? Line::Green : Line::Red;
}

void DroppableOutlineHandler::OnWorkerDraged(const WorkerDragedSignal& signal) {
    auto* worker = signal.Facade.GetObject().Find<IWorker>();
    // Set before the base call, because that runs Choose at once and would otherwise judge by the
    // previous worker.
    _isDragedAvailableWorker = worker && worker->GetWorkerType() == GetWorkerType();
    OutlineHandler::OnWorkerDraged(signal);
}

void DroppableOutlineHandler::OnWorkerDroped() {
    _isDragedAvailableWorker = false;
    OutlineHandler::OnWorkerDroped();
}

// ---- DroppableProducingOutlineHandler

void DroppableProducingOutlineHandler::Initialize() {
    OutlineHandler::Initialize();
    _signalBus.Subscribe<PathChangedSignal>(this, &DroppableProducingOutlineHandler::OnPathAvailable);
    // Also comes when the level begins, though no path has changed.
    _signalBus.Subscribe<PathAviabilityChangedSignal>(this,
                                                      &DroppableProducingOutlineHandler::OnPathAvailable);
}

void DroppableProducingOutlineHandler::OnPathAvailable() {
    auto* home = _buildingManager.GetBuildingForWorkerType(GetWorkerType());
    _isPathToHome = home && _taskManager.CheckPathAvailableFromBuild(_object, *home);
    CheckOutline();
}

// The base class asks for this many free workers, so a droppable object needs one and not a full
// crew. Choose reads the real limit from the base version.
int DroppableProducingOutlineHandler::GetWorkerCount() const {
    return IsInDroppableState() ? 1 : OutlineHandler::GetWorkerCount();
}

OutlineHandler::Line DroppableProducingOutlineHandler::Choose() const {
    if (!IsInDroppableState()) return OutlineHandler::Choose();
    // One at a time is sent; whoever is on his way has his place already.
    const int taken = std::max(_taskCount, _workers ? _workers->GetCurrentWorkerCount() : 0);
    // With a limit of 3, two tasks and one worker present, taken is 2 and a line may still show.
    if (!CanBeWorkedOn() || !_isPathToHome || taken >= OutlineHandler::GetWorkerCount()) return Line::None;
    return _isResourcesAvailable ? Line::Green : Line::Red;
}

// ---- SeveralWorkerOutlineHandler

void SeveralWorkerOutlineHandler::Initialize() {
    OutlineHandler::Initialize();
    _signalBus.Subscribe<StopBonusSignal>(this, &SeveralWorkerOutlineHandler::OnStopBonus);
}

void SeveralWorkerOutlineHandler::OnStopBonus(const StopBonusSignal& signal) {
    if (signal.BonusType == BonusType::CancelTask) CheckOutline();
}

OutlineHandler::Line SeveralWorkerOutlineHandler::Choose() const {
    // Whoever is on his way has his place already.
    const auto task = _taskManager.GetManyWorkerTask(_object);
    const int taken = std::max(task ? task->GetAssignedWorkersCount() : 0, _workers.GetCurrentWorkerCount());
    if (!CanBeWorkedOn() || taken >= GetWorkerCount()) return Line::None;
    // Once somebody is assigned or a task exists, missing resources no longer turn the line red.
    const bool isUnderWay = taken > 0 || _taskCount > 0;
    return _isResourcesAvailable || isUnderWay ? Line::Green : Line::Red;
}

}  // namespace Game::MapObjects
