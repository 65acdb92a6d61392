/*
 * Declares the small state machine that holds a worker back until he can be registered. It listens
 * to the game state and to path changes, and asks the building manager and the path graph whether
 * his home is joined to him.
 */
#pragma once

#include "engine/container/Hooks.h"
#include "engine/signals/SignalBus.h"
#include "game/level/IBuilding.h"
#include "game/level/IPathGraph.h"
#include "game/level/IWorkerManager.h"
#include "game/shared/GameSignals.h"
#include "game/workers/Forward.h"

namespace Game::Level {

// Lets a worker join the clan once the level has begun and his home can reach him.
class WorkerGameStartHandler final : public Engine::IInitializable {
public:
    WorkerGameStartHandler(Engine::SignalBus& signalBus, WorkerFacade& worker, IWorkerManager& workerManager,
                           IBuildingManager& buildingManager, IPathGraph& pathGraph)
        : _signalBus(signalBus),
          _worker(worker),
          _workerManager(workerManager),
          _buildingManager(buildingManager),
          _pathGraph(pathGraph) {}
    void Initialize() override;

private:
    // Runs only forward: play begins, then a path is found. Initialized is final, so later path
    // changes do nothing here.
    enum class EState { Initialize, WaitingForPath, Initialized };

    void OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal);
    void OnPathChanged();
    // Also true when there is no home or no waypoint to check.
    bool IsConnectedWithHome() const;

    Engine::SignalBus& _signalBus;
    WorkerFacade& _worker;
    IWorkerManager& _workerManager;
    IBuildingManager& _buildingManager;
    IPathGraph& _pathGraph;
    EState _state = EState::Initialize;
};

}  // namespace Game::Level
