/*
 * Keeps the conditions for work on one object up to date and shows the matching outline. Each
 * signal handler first stores what changed and then calls CheckOutline, which lets the virtual
 * Choose decide and passes the result to the outline manager. Derived handlers replace that
 * decision or the worker numbers but share the stored flags. Initialize has to run before any
 * signal can arrive, as it makes the subscriptions.
 */
#include "game/mapobjects/outline/OutlineHandler.h"

#include "game/level/Effects.h"
#include "game/level/IAIFacade.h"
#include "game/level/IPathGraph.h"
#include "game/level/ITaskManager.h"
#include "game/level/IWorkerHandlerProvider.h"
#include "game/level/IWorkerManager.h"
#include "game/level/TaskSignals.h"
#include "game/mapobjects/ObjectSignals.h"

namespace Game::MapObjects {

OutlineHandler::OutlineHandler(Engine::SignalBus& signalBus, StateController& object,
                               IFXOutlineManager* outlines, IWorkerManager& workerManager,
                               ITaskManager& taskManager, IDroppableTarget* droppableTarget)
    : _signalBus(signalBus),
      _object(object),
      _taskManager(taskManager),
      _droppableTarget(droppableTarget),
      _outlines(outlines),
      _workerManager(workerManager) {}

void OutlineHandler::Initialize() {
    // An object that does not check its path counts as reachable from the start; others wait for a
    // signal to say so.
    _isPathAvailable = !_object.IsCheckPath();
    // CheckWorkers returns early for the player type, so this call is what draws the first line
    // for such objects.
    CheckOutline();
    // Nobody may ever come who is strong enough.
    CheckWorkers(GetWorkerType());
    _signalBus.Subscribe<PathAviabilityChangedSignal>(this, &OutlineHandler::OnPathAviabilityChanged);
    _signalBus.Subscribe<ResourcesAviabilityChangedSignal>(this,
                                                           &OutlineHandler::OnResourcesAviabilityChanged);
    _signalBus.Subscribe<StateChangedSignal>(this, &OutlineHandler::CheckOutline);
    _signalBus.Subscribe<InteractionFinishedSignal>(this, &OutlineHandler::CheckOutline);
    _signalBus.Subscribe<ResourceChangedSignal>(this, &OutlineHandler::CheckOutline);
    _signalBus.Subscribe<PathChangedSignal>(this, &OutlineHandler::OnPathChanged);
    // By now the object itself knows of the ice.
    _signalBus.Subscribe<FrozenStateChangedSignal>(this, &OutlineHandler::CheckOutline);
    _signalBus.Subscribe<TaskRemovedSignal>(this, &OutlineHandler::OnTaskRemoved);
    _signalBus.Subscribe<TaskCreatedSignal>(this, &OutlineHandler::OnTaskCreated);
    _signalBus.Subscribe<WorkerBusySignal>(this, &OutlineHandler::OnWorkerBusy);
    _signalBus.Subscribe<WorkerFreeSignal>(this, &OutlineHandler::OnWorkerFree);
    _signalBus.Subscribe<WorkerCreatedSignal>(this, &OutlineHandler::OnWorkerCreated);
    _signalBus.Subscribe<WorkerDragedSignal>(this, &OutlineHandler::OnWorkerDraged);
    _signalBus.Subscribe<WorkerDropedSignal>(this, &OutlineHandler::OnWorkerDroped);
}

void OutlineHandler::Hide() {
    if (_outlines) _outlines->Hide(_object);
}

// Whoever changes a stored condition must call this afterwards, or the old line stays on screen.
// Without an outline manager the conditions are still kept, but nothing is drawn.
void OutlineHandler::CheckOutline() {
    if (!_outlines) return;
    switch (Choose()) {
        case Line::None:
            return _outlines->Hide(_object);
        case Line::Red:
            return _outlines->Show(_object, Effects::EOutlineType::Red);
        case Line::Green:
            return _outlines->Show(_object, Effects::EOutlineType::Green);
    }
}

OutlineHandler::Line OutlineHandler::Choose() const {
    // One task on the object is enough to hide the line, whether or not resources are there.
    if (!CanBeWorkedOn() || _taskCount > 0) return Line::None;
    return _isResourcesAvailable ? Line::Green : Line::Red;
}

bool OutlineHandler::CanBeWorkedOn() const {
    return _isPathAvailable && _object.IsShowingOutline() && !_isDraged && _isWorkerAvailable &&
           _isWorkerPathAvailable;
}

bool OutlineHandler::IsInDroppableState() const {
    return _droppableTarget && _droppableTarget->IsDroppableState();
}

int OutlineHandler::GetWorkerCount() const {
    // Without balance settings one worker is assumed.
    auto* balance = _object.GetBalanceSettings();
    return balance ? balance->WorkerCount : 1;
}

void OutlineHandler::OnPathAviabilityChanged(const PathAviabilityChangedSignal& signal) {
    // For an object that does not check its path the stored value stays true, so a false flag gets
    // past this test but changes nothing except for a redraw.
    if (signal.Flag == _isPathAvailable) return;
    _isPathAvailable = signal.Flag || !_object.IsCheckPath();
    CheckOutline();
}

void OutlineHandler::OnResourcesAviabilityChanged(const ResourcesAviabilityChangedSignal& signal) {
    if (signal.Flag == _isResourcesAvailable) return;
    _isResourcesAvailable = signal.Flag;
    CheckOutline();
}

void OutlineHandler::OnPathChanged() {
    // For the player type the flag keeps its initial true; other types ask the task manager again
    // after each path change.
    if (GetWorkerType() != EWorkerType::Player) {
        _isWorkerPathAvailable = _taskManager.CheckPathAvailable(_object);
    }
    CheckOutline();
}

void OutlineHandler::OnTaskCreated(const TaskCreatedSignal& signal) {
    if (!IsSameObject(signal.Task->GetTarget(), _object)) return;
    ++_taskCount;
    CheckOutline();
}

void OutlineHandler::OnTaskRemoved(const TaskRemovedSignal& signal) {
    auto* target = signal.Task->GetTarget();
    // A task without a target tells neither which object nor which worker type is concerned, so
    // nothing is updated.
    if (!target) return;
    if (IsSameObject(target, _object)) {
        --_taskCount;
        CheckOutline();
    }
    // This also runs when the task belonged to another object, since its end may change how many
    // workers of this type are free.
    CheckWorkers(target->GetWorkerType());
}

void OutlineHandler::OnWorkerBusy(const WorkerBusySignal& signal) {
    CheckWorkers(signal.Worker.GetWorkerType());
}

void OutlineHandler::OnWorkerFree(const WorkerFreeSignal& signal) {
    CheckWorkers(signal.Worker.GetWorkerType());
}

void OutlineHandler::OnWorkerCreated(const WorkerCreatedSignal& signal) {
    CheckWorkers(signal.Worker.GetWorkerType());
}

void OutlineHandler::CheckWorkers(EWorkerType changed) {
    auto type = GetWorkerType();
    // The player is not looked up among the free workers, so _isWorkerAvailable stays true for
    // that type. For other types, news of a different type cannot change the answer.
    if (type == EWorkerType::Player || type != changed) return;
    // An object that needs 2 workers asks for two free ones, unless a derived class lowers the
    // number.
    _isWorkerAvailable = _workerManager.HasFreeWorkers(type, NeededFreeWorkers());
    CheckOutline();
}

void OutlineHandler::OnWorkerDraged(const WorkerDragedSignal&) {
    // In the base choice this hides the line until the worker is dropped, because CanBeWorkedOn
    // refuses while a drag lasts.
    _isDraged = true;
    CheckOutline();
}

void OutlineHandler::OnWorkerDroped() {
    _isDraged = false;
    CheckOutline();
}

}  // namespace Game::MapObjects
