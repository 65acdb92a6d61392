/*
 * Shows a hint on a spot while a worker of the fitting type is dragged. The object served from the
 * spot is looked up through its way points when the game enters PreGameplay, and each drag checks
 * that it still exists and is not blocked. A drop or Dispose takes the hint away.
 */
#include "game/mapobjects/hints/NeedWaterHintHandler.h"

#include "game/level/IAIFacade.h"
#include "game/level/WayPoint.h"
#include "game/mapobjects/ISelectStateProvider.h"
#include "game/shared/GameSignals.h"

namespace Game::MapObjects {

using Managers::GameManager::GameState;
using Managers::GameManager::GameStateChangedSignal;

void NeedWaterHintHandler::Initialize() {
    _signalBus.Subscribe<WorkerDragedSignal>(this, &NeedWaterHintHandler::OnWorkerDraged);
    _signalBus.Subscribe<WorkerDropedSignal>(this, &NeedWaterHintHandler::RemoveHint);
    _signalBus.Subscribe<GameStateChangedSignal>(this, &NeedWaterHintHandler::OnGameStateChanged);
}

void NeedWaterHintHandler::OnGameStateChanged(const GameStateChangedSignal& signal) {
    if (signal.NewGameState == GameState::PreGameplay) FindServedObject();
}

void NeedWaterHintHandler::FindServedObject() {
    // Cleared first, so that a search without a result does not leave the object of an earlier
    // one.
    _served = nullptr;
    for (auto* point : _spot.GetWayPoints()) {
        if (!point) continue;
        for (auto* object : point->GetGameObjects()) {
            auto* provider = object->Find<ISelectStateProvider>();
            if (!provider) continue;
            _served = Engine::Weak(*provider);
            return;
        }
    }
}

void NeedWaterHintHandler::OnWorkerDraged(const WorkerDragedSignal& signal) {
    auto* worker = signal.Facade.GetObject().Find<IWorker>();
    if (!worker || worker->GetWorkerType() != _spot.GetWorkerType()) return;
    if (!_hints || !_served || _served->IsBlocked()) return;
    _currentHint = &_hints->GetHint(_spot, UIHintType::NeedWater);
    _currentHint->FitToScreen();
}

void NeedWaterHintHandler::RemoveHint() {
    // The exchange clears the pointer, so a Dispose after a drop does nothing. A hint is set only
    // after _hints was tested, so _hints is not null here.
    if (_currentHint) _hints->RemoveHint(_spot, *std::exchange(_currentHint, nullptr));
}

}  // namespace Game::MapObjects
