#include "game/workers/clan/WorkerGameOverHandler.h"

#include "game/workers/clan/WorkerFacade.h"

namespace Game::Level {

using Managers::GameManager::GameStateChangedSignal;

void WorkerGameOverHandler::Initialize() {
    _signalBus.Subscribe<GameStateChangedSignal>(this, &WorkerGameOverHandler::OnGameStateChanged);
}

void WorkerGameOverHandler::OnGameStateChanged(const GameStateChangedSignal& signal) {
    if (signal.NewGameState != Managers::GameManager::GameState::GameOver) return;
    _worker.CancelTask();
    _worker.Sad();
}

}  // namespace Game::Level
