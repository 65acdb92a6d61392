#pragma once

#include "game/level/Forward.h"
#include "game/level/IPathGraph.h"
#include "game/workers/tasks/TaskQueues.h"

namespace Game::Level {

class IWorkerProviderBuilding;

// Takes what comes in off what is missing. Resources that nobody misses are left aside.
void TakeOff(ResourceStacks& missing, const ResourceStacks& delivery);

// Whoever was sent there stays until he is called: nothing is lost if he goes elsewhere.
bool IsOnCall(const Task& task);

// Whether an order can be carried out now or soon. It only looks: at the level, at the queues, and as far
// ahead as `PredictionTime` says.
class TaskChecks final {
public:
    using Workers = std::vector<IWorker*>;

    TaskChecks(const TaskQueues& queues, const IWorkerManager& workerManager, IPathGraph& pathGraph,
               const IBuildingManager& buildingManager, const IResourceManager& resourceManager)
        : _queues(queues),
          _workerManager(workerManager),
          _pathGraph(pathGraph),
          _buildingManager(buildingManager),
          _resourceManager(resourceManager) {}

    // Seconds; 0: only what is there now counts.
    float PredictionTime = 0;

    bool HasRequireResources(const ITaskTarget& target) const;
    bool HasRequireResourcesSoon(const ITaskTarget& target) const;

    Workers FreeWorkers(const ITaskTarget& target) const;
    Workers WorkersOnCall(const ITaskTarget& target) const;
    // Now or in a moment, with nothing else waiting for him.
    bool IsFreeSoon(const IWorker& worker) const;
    Workers WorkersFreeSoon(const ITaskTarget& target) const;
    // Without those who will not get home.
    Workers UsableWorkers(const ITaskTarget& target) const;

    bool IsPathOpen(const ITaskTarget& target, const IWorker& worker) const;
    // To the home of its workers; false if they have none.
    bool IsPathHomeOpen(const ITaskTarget& target) const;
    bool IsPathHomeOpen(const ITaskTarget& target, int from) const;
    // Who of them can get to the target, now or soon.
    Workers WithPath(const ITaskTarget& target, const Workers& workers) const;
    // A target that blocks one waypoint or another must let its workers out either way.
    Workers WithPathHome(const ITaskTarget& target, const Workers& workers) const;
    bool IsPathOpenSoon(const ITaskTarget& target, const Engine::ISceneEntity& home) const;

    IWorkerProviderBuilding* HomeOf(const ITaskTarget& target) const;
    int WayPointOf(const Engine::ISceneEntity& entity) const;

private:
    // `mustBeLast`: nothing else may stand behind the first obstacle.
    bool IsOpenSoon(const Path& path, bool mustBeLast) const;
    bool IsDoneSoon(const Task& task) const;

    const TaskQueues& _queues;
    const IWorkerManager& _workerManager;
    IPathGraph& _pathGraph;
    const IBuildingManager& _buildingManager;
    const IResourceManager& _resourceManager;
};

}  // namespace Game::Level
