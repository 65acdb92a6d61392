#pragma once

#include "engine/container/Hooks.h"
#include "engine/signals/SignalBus.h"
#include "game/core/flow/GameManager.h"
#include "game/level/IBuilding.h"
#include "game/level/IPathGraph.h"
#include "game/level/ITaskManager.h"
#include "game/workers/Forward.h"

namespace Game::Level {

// Watches one worker's way home. When something closes it, he is brought home by magic: at once if he is
// idle, else as soon as his task has ended.
class WorkerPlayingHandler final : public Engine::IInitializable {
public:
    WorkerPlayingHandler(Engine::SignalBus& signalBus, const Managers::GameManager::GameManager& gameManager,
                         WorkerFacade& worker, WorkerController& controller, ITaskManager& taskManager,
                         IBuildingManager& buildingManager, IPathGraph& pathGraph)
        : _signalBus(signalBus),
          _gameManager(gameManager),
          _worker(worker),
          _controller(controller),
          _taskManager(taskManager),
          _buildingManager(buildingManager),
          _pathGraph(pathGraph) {}
    void Initialize() override;

    // He cannot get home, and will be brought there.
    bool IsWayClosed() const { return _isWayClosed; }

private:
    void OnPathChanged();
    void OnWorkerFree(const WorkerFreeSignal& signal);
    void CancelUnreachableTask();
    EPathStatus GetPathStatus() const;
    void BringHome();

    Engine::SignalBus& _signalBus;
    const Managers::GameManager::GameManager& _gameManager;
    WorkerFacade& _worker;
    WorkerController& _controller;
    ITaskManager& _taskManager;
    IBuildingManager& _buildingManager;
    IPathGraph& _pathGraph;
    bool _isWayClosed = false;
    bool _hasWarned = false;
};

}  // namespace Game::Level
