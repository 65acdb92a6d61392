/*
 * Puts a pooled marker at the target of a new task and takes it away when the task ends. The
 * manager keeps a map from task to marker, filled by TaskCreatedSignal. A status change, the
 * task's removal and the end of the game all empty it through Remove, and several of them may come
 * for the same task.
 */
#include "game/hud/tasks/TaskMarkerManager.h"

#include "game/level/PlayerFeedback.h"
#include "game/shared/GameSignals.h"

namespace Game::UI {

using namespace Level;

BRENNVALE_COMPONENT(TaskMarker, Engine::Component);

// The place is read once, here, so the marker does not follow a target that moves later.
void TaskMarker::Spawned(ITaskTarget* target) {
    auto* provider = dynamic_cast<const ITaskMarkerPositionProvider*>(target);
    const auto place =
        provider ? provider->GetTaskMarkerPosition() : target->GetObject().GetTransform().Position();
    GetTransform().SetPosition2D(place);
}

void TaskMarkerManager::Initialize() {
    _signalBus.Subscribe<TaskCreatedSignal>(this, &TaskMarkerManager::OnTaskCreated);
    _signalBus.Subscribe<TaskRemovedSignal>(this, &TaskMarkerManager::OnTaskRemoved);
    _signalBus.Subscribe<TaskStatusChangedSignal>(this, &TaskMarkerManager::OnTaskStatusChanged);
    _signalBus.Subscribe<Managers::GameManager::GameStateChangedSignal>(
        this, &TaskMarkerManager::OnGameStateChanged);
}

void TaskMarkerManager::OnTaskCreated(const TaskCreatedSignal& signal) {
    // A task without a target gets no marker. The task's address serves only as a key.
    if (auto* target = signal.Task->GetTarget()) _taskMarkers[signal.Task.get()] = &_pool.Spawn(target);
}

void TaskMarkerManager::OnTaskStatusChanged(const TaskStatusChangedSignal& signal) {
    auto* target = signal.Task->GetTarget();
    // Whoever was dragged there can be seen at it.
    bool isHeld = signal.ETaskStatus == ETaskStatus::WaitingCancel && target &&
                  target->GetHandleType() == EHandleType::DragAndDrop;
    // A drag-and-drop task loses its marker as soon as it waits for cancelling; with other handle
    // types it stays until the task is finished or removed.
    if (isHeld || signal.ETaskStatus == ETaskStatus::Finished) Remove(signal.Task.get());
}

void TaskMarkerManager::OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal) {
    using Managers::GameManager::GameState;
    // Remove takes the entry out of the map, so the loop below fetches the first one anew each
    // time instead of iterating.
    if (signal.NewGameState != GameState::GameOver && signal.NewGameState != GameState::Victory) return;
    while (!_taskMarkers.empty()) Remove(_taskMarkers.begin()->first);
}

void TaskMarkerManager::Remove(const Task* task) {
    // For an unknown task extract returns an empty node, so a second removal of the same task does
    // nothing.
    auto marker = _taskMarkers.extract(task);
    if (marker) _pool.Despawn(*marker.mapped());
}

}  // namespace Game::UI
