#include "game/workers/clan/WorkerInputHandler.h"

#include "engine/physics/Collider.h"
#include "game/workers/clan/WorkerController.h"
#include "game/workers/clan/WorkerFacade.h"
#include "game/workers/clan/WorkerModel.h"

namespace Game::Level {

void WorkerInputHandler::Initialize() {
    _signalBus.Subscribe<InputOverSignal>(this, &WorkerInputHandler::OnInputOver);
    _signalBus.Subscribe<Managers::GameManager::GameStateChangedSignal>(
        this, &WorkerInputHandler::OnGameStateChanged);
    _signalBus.Subscribe<DroppableTargetCreatedSignal>(this, &WorkerInputHandler::CheckDroppableTargets);
    CheckDroppableTargets();
}

void WorkerInputHandler::OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal) {
    if (signal.NewGameState == Managers::GameManager::GameState::PreGameplay) CheckDroppableTargets();
}

void WorkerInputHandler::CheckDroppableTargets() {
    if (auto* collider = _worker.GetCollider())
        collider->SetEnabled(_interactableManager.IsDroppableTargets());
}

void WorkerInputHandler::OnInputOver(const InputOverSignal& signal) {
    if (signal.GameObject != &_worker.GetObject()) return;
    if (!_playTime.IsTouchable() || _worker.GetModel().IsBusy()) return;
    _controller.DragAndDrop(_worker.GetTransform().Position());
}

}  // namespace Game::Level
