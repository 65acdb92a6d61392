/*
 * Registers a worker with the worker manager once, when play has begun and a path joins him to his
 * home. Both signals lead to OnPathChanged, which does the registering, and _state decides which
 * of them still has an effect.
 */
#include "game/workers/clan/WorkerGameStartHandler.h"

#include "game/workers/clan/WorkerFacade.h"

namespace Game::Level {

using Managers::GameManager::GameState;
using Managers::GameManager::GameStateChangedSignal;

void WorkerGameStartHandler::Initialize() {
    _signalBus.Subscribe<GameStateChangedSignal>(this, &WorkerGameStartHandler::OnGameStateChanged);
    _signalBus.Subscribe<PathChangedSignal>(this, &WorkerGameStartHandler::OnPathChanged);
}

void WorkerGameStartHandler::OnGameStateChanged(const GameStateChangedSignal& signal) {
    const bool isPlaying =
        signal.NewGameState == GameState::PreGameplay || signal.NewGameState == GameState::Gameplay;
    if (!isPlaying || _state != EState::Initialize) return;
    // Has to be set before the call below, which returns at once in any other state. The call is
    // needed because the path may be open already, with no signal to come.
    _state = EState::WaitingForPath;
    OnPathChanged();
    _worker.GetAnimationController().SetState(EAIAnimationState::Welcome);
}

void WorkerGameStartHandler::OnPathChanged() {
    if (_state != EState::WaitingForPath || !IsConnectedWithHome()) return;
    // Set before registering, so that a path signal raised meanwhile cannot register him twice.
    _state = EState::Initialized;
    _workerManager.RegisterWorker(_worker);
}

bool WorkerGameStartHandler::IsConnectedWithHome() const {
    const auto* home = _buildingManager.GetBuildingForWorkerType(_worker.GetWorkerType());
    // A type without a building has nothing to be joined to, so he may start at once.
    if (!home) return true;
    const int from = _pathGraph.GetWayPointIndex(_pathGraph.GetWayPoint(home->GetObject()));
    const int to = _pathGraph.GetWayPointIndex(_pathGraph.GetWayPoint(_worker.GetTransform().Position()));
    // A negative index means no waypoint was found. With from = -1 he counts as connected, and
    // IsPathOk is asked only about two valid indexes.
    return from < 0 || to < 0 || _pathGraph.IsPathOk(from, to);
}

}  // namespace Game::Level
