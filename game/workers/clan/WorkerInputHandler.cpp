/*
 * Starts a drag when the input signal names this worker, and has the controller work out anew
 * whether he can be touched whenever that may have changed. This happens once at the start, on
 * PreGameplay and when a drop target is created.
 */
#include "game/workers/clan/WorkerInputHandler.h"

#include "game/workers/clan/WorkerController.h"
#include "game/workers/clan/WorkerFacade.h"
#include "game/workers/clan/WorkerModel.h"

namespace Game::Level {

void WorkerInputHandler::Initialize() {
    _signalBus.Subscribe<InputOverSignal>(this, &WorkerInputHandler::OnInputOver);
    _signalBus.Subscribe<Managers::GameManager::GameStateChangedSignal>(
        this, &WorkerInputHandler::OnGameStateChanged);
    _signalBus.Subscribe<DroppableTargetCreatedSignal>(this, &WorkerInputHandler::OnDroppableTargetCreated);
    _controller.UpdateTouchable();
}

void WorkerInputHandler::OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal) {
    if (signal.NewGameState == Managers::GameManager::GameState::PreGameplay) _controller.UpdateTouchable();
}

void WorkerInputHandler::OnDroppableTargetCreated() {
    _controller.UpdateTouchable();
}

void WorkerInputHandler::OnInputOver(const InputOverSignal& signal) {
    // The signal is not addressed to one worker, so each handler compares the object with its own.
    if (signal.GameObject != &_worker.GetObject()) return;
    // Checked at the moment of input, as a worker with a task must not be dragged away from it.
    if (!_playTime.IsTouchable() || _worker.GetModel().IsBusy()) return;
    _controller.DragAndDrop(_worker.GetTransform().Position());
}

}  // namespace Game::Level
