/*
 * Keeps the last known answers on whether an object's path and resources are available, and
 * announces only changes. Signals about paths, resources, states and the game lead to a fresh
 * question to the task manager; an answer equal to the stored one ends there. Otherwise the
 * specific signal goes out first, and UpdateAvailable then decides whether the combined answer has
 * changed too. Ice is tracked separately, by the waypoints that belong to the object.
 */
#include "game/mapobjects/AviabilityHandler.h"

#include <algorithm>

#include "game/core/flow/GameManager.h"
#include "game/level/IStateController.h"
#include "game/level/ITaskManager.h"
#include "game/mapobjects/ObjectSignals.h"

namespace Game::MapObjects {

using Managers::GameManager::GameState;
using Managers::GameManager::GameStateChangedSignal;

AviabilityHandler::AviabilityHandler(Level::IPathController* pathController, Level::ITaskTarget& taskTarget,
                                     Managers::GameManager::GameManager& gameManager,
                                     Level::ITaskManager& taskManager, Engine::SignalBus& signalBus)
    : _pathController(pathController),
      _taskTarget(taskTarget),
      _gameManager(gameManager),
      _taskManager(taskManager),
      _signalBus(signalBus) {}

void AviabilityHandler::Initialize() {
    _signalBus.Subscribe<Level::PathChangedSignal>(this, &AviabilityHandler::OnPathChanged);
    _signalBus.Subscribe<Level::ResourceChangedSignal>(this, &AviabilityHandler::OnResourceChanged);
    _signalBus.Subscribe<GameStateChangedSignal>(this, &AviabilityHandler::OnGameStateChanged);
    _signalBus.Subscribe<Level::FrozenStateChangedSignal>(this, &AviabilityHandler::OnFrozenStateChanged);
    _signalBus.Subscribe<StateChangedSignal>(this, &AviabilityHandler::OnResourceChanged);
    // Outside PreGameplay nothing is asked yet; the first answers then come with a later signal.
    if (_gameManager.GetCurrentState() != GameState::PreGameplay) return;
    OnPathChanged();
    OnResourceChanged();
}

void AviabilityHandler::OnPathChanged() {
    bool isAvailable = FindPath();
    if (isAvailable == _isPathAvailable) return;
    // Stored before firing, so a listener that asks back during the signal already gets the new
    // answer.
    _isPathAvailable = isAvailable;
    _signalBus.Fire(PathAviabilityChangedSignal{isAvailable});
    UpdateAvailable();
}

bool AviabilityHandler::FindPath() const {
    if (!_isCheckPathOnWayPoint) return _taskManager.CheckPathAvailable(_taskTarget);
    if (!_pathController) return false;
    // One reachable waypoint is enough, and an empty list counts as unreachable.
    return std::ranges::any_of(_pathController->GetWayPoints(), [this](const Level::WayPoint* point) {
        return _taskManager.CheckPathAvailable(_taskTarget, point);
    });
}

void AviabilityHandler::OnResourceChanged() {
    bool isAvailable = _taskManager.CheckRequireResources(_taskTarget);
    if (isAvailable == _isResourcesAvailable) return;
    _isResourcesAvailable = isAvailable;
    _signalBus.Fire(ResourcesAviabilityChangedSignal{isAvailable});
    UpdateAvailable();
}

void AviabilityHandler::UpdateAvailable() {
    // If the path opens while resources are lacking, only the path signal is fired; the combined
    // one follows once the resources suffice as well.
    bool isAvailable = _isPathAvailable && _isResourcesAvailable;
    if (isAvailable == _isAvailable) return;
    _isAvailable = isAvailable;
    _signalBus.Fire(AviabilityChangedSignal{});
}

void AviabilityHandler::OnGameStateChanged(const GameStateChangedSignal& signal) {
    if (signal.NewGameState != GameState::BoosterApplying && signal.NewGameState != GameState::PreGameplay)
        return;
    OnPathChanged();
    OnResourceChanged();
}

void AviabilityHandler::OnFrozenStateChanged(const Level::FrozenStateChangedSignal& signal) {
    // Ice does not freeze itself: it can be tapped.
    if (_isCheckPathOnWayPoint || !_pathController || !_pathController->CheckWayPoint(signal.Point)) return;
    // A task on an object that has just frozen is cancelled before the flag changes; thawing only
    // sets the flag back.
    if (signal.Flag) _taskManager.TryCancelTask(_taskTarget);
    _isFrozenAvailable = !signal.Flag;
}

}  // namespace Game::MapObjects
