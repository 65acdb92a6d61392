/*
 * Checks after each path change whether one worker can still reach his task and his home. A
 * blocked way leads to one of three results: an idle worker is teleported, one already returning
 * is sped home by the controller, and a busy one is marked by _isWayClosed until his
 * WorkerFreeSignal arrives. BringHome does the teleport, or warns once if it cannot be done.
 */
#include "game/workers/clan/WorkerPlayingHandler.h"

#include "game/level/WayPoint.h"
#include "game/shared/LogSystem.h"
#include "game/workers/clan/WorkerController.h"
#include "game/workers/clan/WorkerFacade.h"
#include "game/workers/clan/WorkerModel.h"

namespace Game::Level {

void WorkerPlayingHandler::Initialize() {
    _signalBus.Subscribe<PathChangedSignal>(this, &WorkerPlayingHandler::OnPathChanged);
    _signalBus.Subscribe<WorkerFreeSignal>(this, &WorkerPlayingHandler::OnWorkerFree);
}

void WorkerPlayingHandler::OnPathChanged() {
    // Comes first, so that a task lost with the path is given up before his state is looked at.
    CancelUnreachableTask();
    const EPathStatus status = GetPathStatus();
    // Only a path that was found clears the mark; NotFound leaves it as it was.
    if (status == EPathStatus::Ok) _isWayClosed = false;
    if (status != EPathStatus::Blocked) return;
    if (!_worker.GetModel().IsBusy()) {
        if (!_isWayClosed) BringHome();
    } else if (_controller.IsReturningHome()) {
        _controller.TeleportWhileReturningHome();
    } else {
        _isWayClosed = true;
    }
}

void WorkerPlayingHandler::OnWorkerFree(const WorkerFreeSignal& signal) {
    if (&signal.Worker != &_worker) return;
    // Also if the way has been opened again meanwhile without anything moving.
    if (_isWayClosed || GetPathStatus() == EPathStatus::Blocked) BringHome();
}

void WorkerPlayingHandler::CancelUnreachableTask() {
    const auto task = _taskManager.GetTaskForWorker(_worker);
    // Only a task that is still open is given up; with any other status the target stays null.
    auto* target = task && IsOpen(task->GetStatus()) ? task->GetTarget() : nullptr;
    if (target && !_taskManager.CheckPathAvailable(*target, _worker)) _taskManager.TryCancelTask(*target);
}

EPathStatus WorkerPlayingHandler::GetPathStatus() const {
    const auto* home = _buildingManager.GetBuildingForWorkerType(_worker.GetWorkerType());
    const auto* latest = _worker.GetLatestWayPoint();
    // Before his first steps there is no latest waypoint, and so nothing to judge.
    if (!home || !latest) return EPathStatus::NotFound;
    const int from = _pathGraph.GetWayPointIndex(home->GetObject());
    const int to = _pathGraph.GetWayPointIndex(latest);
    if (from < 0 || to < 0) return EPathStatus::NotFound;
    // He is there; what is attached is his own hut.
    if (from == to) return EPathStatus::Ok;
    // Something stands on the waypoint he was last at, which closes his way without a search. The
    // check for being at home has to come before this, or his own hut would count as an obstacle.
    if (latest->GetGameObjectsCount() > 0) return EPathStatus::Blocked;
    return _pathGraph.SearchPath(from, to).PathStatus;
}

void WorkerPlayingHandler::BringHome() {
    if (_gameManager.GetCurrentState() == Managers::GameManager::GameState::Victory) return;
    // Cleared before the attempt, so a failed one is not pending any longer; the next path change
    // looks again.
    _isWayClosed = false;
    if (_controller.CanTeleportHome()) {
        // Set before the teleport begins, so that the model no longer shows him as free while he
        // is on his way.
        _worker.GetModel().SetWorkerState(EWorkerState::Blocked);
        _controller.TeleportationToHome();
        return;
    }
    // He may come here with the way open again, by the mark alone, and then there is nothing to
    // warn of. The flag keeps the log to one warning for each worker.
    if (_hasWarned || GetPathStatus() != EPathStatus::Blocked) return;
    _hasWarned = true;
    Systems::LogSystem::Warning(
        fmt::format("{} cannot be brought home: he needs a free waypoint there, and a path to it.",
                    _worker.GetObject().Path()));
}

}  // namespace Game::Level
