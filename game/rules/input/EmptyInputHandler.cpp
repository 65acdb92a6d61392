/*
 * Answers a press on free ground by sending a worker to a way point near it. OnPreDown runs
 * through a chain of checks, from the game state over the pressed object to the path, and gives up
 * silently at the first that fails. The bonus and toggle handlers only keep the two flags that
 * this chain reads. The walk and its cancel command come last, so a refused press leaves nothing
 * behind.
 */
#include "game/rules/input/EmptyInputHandler.h"

#include "engine/signals/SignalBus.h"
#include "game/core/flow/GameManager.h"
#include "game/core/flow/GamePauseManager.h"
#include "game/level/IInteractableTarget.h"
#include "game/level/IPathGraph.h"
#include "game/level/ITaskManager.h"
#include "game/level/IWorkerManager.h"
#include "game/level/Input.h"
#include "game/level/WayPoint.h"

namespace Game::Managers::InputManager {

using BonusManager::BonusType;
using Engine::Vec2;

namespace {

// He stands there already.
constexpr float sameSpot = 0.1f;

}  // namespace

// The reach is taken from the path graph once, here, and does not follow later changes of the
// graph.
EmptyInputHandler::EmptyInputHandler(Engine::SignalBus& signalBus,
                                     const GameManager::GameManager& gameManager,
                                     const GameManager::GamePauseManager& gamePauseManager,
                                     Level::IPathGraph& pathGraph, const Level::IWorkerManager& workerManager,
                                     const Level::IMapInput& input,
                                     Level::ICancelCommandFactory& cancelCommands)
    : _signalBus(signalBus),
      _gameManager(gameManager),
      _gamePauseManager(gamePauseManager),
      _pathGraph(pathGraph),
      _workerManager(workerManager),
      _input(input),
      _cancelCommands(cancelCommands),
      _maxDistance(pathGraph.AverageDistanceBetweenPoints()) {}

void EmptyInputHandler::Initialize() {
    _signalBus.Subscribe<Level::InputPreDownSignal>(this, &EmptyInputHandler::OnPreDown);
    _signalBus.Subscribe<Level::InputToggleSignal>(this, &EmptyInputHandler::OnToggle);
    _signalBus.Subscribe<BonusManager::StartBonusSignal>(this, &EmptyInputHandler::OnStartBonus);
    _signalBus.Subscribe<BonusManager::StopBonusSignal>(this, &EmptyInputHandler::OnStopBonus);
    _signalBus.Subscribe<BonusManager::CancelBonusSignal>(this, &EmptyInputHandler::OnCancelBonus);
}

void EmptyInputHandler::OnToggle(const Level::InputToggleSignal& signal) {
    _isInputToggle = signal.Toggle;
}

void EmptyInputHandler::OnStartBonus(const BonusManager::StartBonusSignal& signal) {
    // Other bonuses don't touch the flag. While it is set, a press moves no worker.
    if (signal.BonusType == BonusType::MultifunctionalHammer) _isHammerArmed = true;
}

void EmptyInputHandler::OnStopBonus(const BonusManager::StopBonusSignal& signal) {
    if (signal.BonusType == BonusType::MultifunctionalHammer) _isHammerArmed = false;
}

void EmptyInputHandler::OnCancelBonus(const BonusManager::CancelBonusSignal& signal) {
    if (signal.BonusType == BonusType::MultifunctionalHammer) _isHammerArmed = false;
}

bool EmptyInputHandler::IsEmptyGround(const Engine::Object* object) const {
    // A press that hit no object counts as empty ground, and so does scenery that is neither a
    // worker nor an interactable target.
    return !object || (!object->Find<Level::IWorker>() && !object->Find<Level::IInteractableTarget>());
}

void EmptyInputHandler::OnPreDown(const Level::InputPreDownSignal& signal) {
    const bool isPlaying =
        _gameManager.GetCurrentState() == GameManager::GameState::Gameplay && !_gamePauseManager.IsPaused();
    if (!isPlaying || _isHammerArmed || _isInputToggle || _input.IsUnderUI(signal.Position)) return;
    if (!IsEmptyGround(signal.GameObject)) return;

    auto* point = _pathGraph.GetMainWayPoint({signal.Position.x, signal.Position.y, 0});
    // Measured in the plane, without z. A press exactly at _maxDistance is already too far.
    if (!point || glm::distance(Vec2(point->Position()), signal.Position) >= _maxDistance) return;
    // Nearest to the way point, not to the press, since the way point is where he will go.
    auto* worker = _workerManager.GetNearestWorker(Entities::EWorkerType::Worker, point->Position());
    if (!worker) return;
    const auto position = worker->GetObject().GetTransform().Position();
    // Without this, a worker who already stands there would get an empty walk and a cancel command
    // for it.
    if (glm::distance(Vec2(position), Vec2(point->Position())) <= sameSpot) return;
    // Checked before the order, so that no worker is sent to a point he can't reach.
    if (_pathGraph.SearchPathFull(position, point->Position()).PathStatus != Level::EPathStatus::Ok) return;
    worker->GoToSpawnPoint(point->Position());
    // Made only once the worker has his order, so each cancel command belongs to a real walk.
    _cancelCommands.Create(Level::ECancelCommandType::Move, *worker, nullptr);
}

}  // namespace Game::Managers::InputManager
