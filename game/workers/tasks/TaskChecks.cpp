/*
 * Answers whether resources, workers and roads for an order are there now or will be within the
 * prediction time. It reads the level's managers and the task queues and changes neither. The
 * worker queries filter the list of all workers, and WithPath and WithPathHome narrow such a list
 * further, so callers can see at which step nobody was left.
 */
#include "game/workers/tasks/TaskChecks.h"

#include "game/level/IBuilding.h"
#include "game/level/IStateController.h"
#include "game/level/IWorkerManager.h"
#include "game/level/WayPoint.h"
#include "game/workers/paths/WorkerWay.h"

namespace Game::Level {

namespace {

// Works on its own copy of the list, so the caller's stays whole, and keeps the order of those who
// pass.
template <class Condition>
TaskChecks::Workers Select(TaskChecks::Workers workers, const Condition& condition) {
    std::erase_if(workers, [&](auto* worker) { return !condition(*worker); });
    return workers;
}

// Of several resources the player may have chosen one.
ResourceStacks GiveOf(const Task& task) {
    // A target that is gone or provides nothing gives an empty list, which TakeOff passes over.
    auto* provider = dynamic_cast<IResourceProvider*>(task.GetTarget());
    return provider ? provider->GetDropResources().ResourceStacks : ResourceStacks();
}

}  // namespace

// Missing 5, a delivery of 3 leaves 2; a second one of 3 would leave -1, so the stack is erased.
// What is left is a real shortfall, and an empty list means that all is covered.
void TakeOff(ResourceStacks& missing, const ResourceStacks& delivery) {
    for (auto& stack : delivery) {
        auto isSame = [&](auto& other) { return other.ResourceType == stack.ResourceType; };
        auto found = std::find_if(missing.begin(), missing.end(), isSame);
        if (found == missing.end()) continue;
        found->ResourceCount -= stack.ResourceCount;
        if (found->ResourceCount <= 0) missing.erase(found);
    }
}

bool IsOnCall(const Task& task) {
    const auto* target = task.GetTarget();
    return task.GetStatus() == ETaskStatus::WaitingCancel && target &&
           target->GetHandleType() == EHandleType::DragAndDrop;
}

bool TaskChecks::HasRequireResources(const ITaskTarget& target) const {
    return _resourceManager.HasResources(target.GetRequireResourceStack());
}

// Takes expected deliveries off the shortfall: a price of 5 with 2 in stock lacks 3, a task about
// to drop 2 leaves 1, and a building about to give 1 covers it. Nothing is reserved by this, so
// the stock has to be asked again when a worker is to start.
bool TaskChecks::HasRequireResourcesSoon(const ITaskTarget& target) const {
    auto missing = _resourceManager.GetNotEnoughResources(target.GetRequireResourceStack());
    for (auto& task : _queues.Tasks) {
        if (missing.empty()) return true;
        if (IsDoneSoon(*task)) TakeOff(missing, GiveOf(*task));
    }
    for (auto* building : _buildingManager.GetResourceProvider()) {
        if (building->GetLastTime() < PredictionTime) TakeOff(missing, building->GetGiveResources());
    }
    return missing.empty();
}

// The slowest worker decides: with 1 and 4 seconds left, a prediction time of 2 is not enough.
bool TaskChecks::IsDoneSoon(const Task& task) const {
    const auto workers = task.GetAssignedWorkers();
    return std::all_of(workers.begin(), workers.end(),
                       [&](auto* worker) { return worker->GetLastTimeCurrentTask() < PredictionTime; });
}

TaskChecks::Workers TaskChecks::FreeWorkers(const ITaskTarget& target) const {
    return Select(_workerManager.GetAllWorkers(), [&](const IWorker& worker) {
        return worker.GetWorkerType() == target.GetWorkerType() && !IsBusy(worker.GetWorkerState());
    });
}

TaskChecks::Workers TaskChecks::WorkersOnCall(const ITaskTarget& target) const {
    return Select(_workerManager.GetAllWorkers(), [&](const IWorker& worker) {
        const auto task = worker.GetCurrentTask();
        // Whoever already stands by at this very target is left out, or he would be called away
        // from it to come to it.
        return worker.GetWorkerType() == target.GetWorkerType() && task && IsOnCall(*task) &&
               task->GetTarget() != &target;
    });
}

TaskChecks::Workers TaskChecks::WorkersFreeSoon(const ITaskTarget& target) const {
    return Select(_workerManager.GetAllWorkers(), [&](const IWorker& worker) {
        return worker.GetWorkerType() == target.GetWorkerType() && IsFreeSoon(worker);
    });
}

// Somebody idle passes at once. A busy worker must end in time and must not have a task parked for
// him, as that one would claim him first.
bool TaskChecks::IsFreeSoon(const IWorker& worker) const {
    return !IsBusy(worker.GetWorkerState()) ||
           (worker.GetLastTimeCurrentTask() <= PredictionTime && !_queues.IsParkedFor(worker));
}

TaskChecks::Workers TaskChecks::UsableWorkers(const ITaskTarget& target) const {
    return Select(WorkersFreeSoon(target), [](const IWorker& worker) {
        // Being blocked counts against busy workers alone; an idle one is taken as he is.
        return !IsBusy(worker.GetWorkerState()) || !worker.IsWorkerBlocked();
    });
}

bool TaskChecks::IsPathOpen(const ITaskTarget& target, const IWorker& worker) const {
    return _pathGraph.IsPathOk(WayPointOf(target), WayPointIndexOf(_pathGraph, worker));
}

bool TaskChecks::IsPathHomeOpen(const ITaskTarget& target) const {
    return IsPathHomeOpen(target, WayPointOf(target));
}

bool TaskChecks::IsPathHomeOpen(const ITaskTarget& target, int from) const {
    auto* home = HomeOf(target);
    return home && _pathGraph.IsPathOk(from, WayPointOf(*home));
}

TaskChecks::Workers TaskChecks::WithPath(const ITaskTarget& target, const Workers& workers) const {
    const int from = WayPointOf(target);
    return Select(workers, [&](const IWorker& worker) {
        // The search starts at the target, so the first obstacle on the path is the last one the
        // worker would meet. That is why nothing else may follow it.
        return IsOpenSoon(_pathGraph.SearchPath(from, WayPointIndexOf(_pathGraph, worker)), true);
    });
}

TaskChecks::Workers TaskChecks::WithPathHome(const ITaskTarget& target, const Workers& workers) const {
    auto* switching = dynamic_cast<const ISwitchingBuilding*>(&target);
    if (!switching) return workers;
    const auto exits = switching->GetAttachWayPoints();
    // Without exits nobody could leave, and the test over all exits below would let everyone pass.
    if (exits.empty()) return {};
    return Select(workers, [&](const IWorker& worker) {
        const int to = WayPointIndexOf(_pathGraph, worker);
        return std::all_of(exits.begin(), exits.end(), [&](const WayPoint* exit) {
            return _pathGraph.IsPathOk(_pathGraph.GetWayPointIndex(exit), to);
        });
    });
}

bool TaskChecks::IsPathOpenSoon(const ITaskTarget& target, const Engine::ISceneEntity& home) const {
    return IsOpenSoon(_pathGraph.SearchPath(WayPointOf(target), WayPointOf(home)), false);
}

// Any status but Blocked is answered at once. For a blocked path the first obstacle must be one
// that will open, and an ordinary task that is done soon must be working on that very object.
bool TaskChecks::IsOpenSoon(const Path& path, bool mustBeLast) const {
    if (path.PathStatus != EPathStatus::Blocked) return path.PathStatus == EPathStatus::Ok;

    Engine::Object* first = nullptr;
    IPathBlockedProvider* obstacle = nullptr;
    // The two ends are left out, as the target and the worker stand there: of four waypoints, 1
    // and 2 are looked at. Adding to the index instead of subtracting from the size keeps an empty
    // path from wrapping around.
    for (std::size_t i = 1; i + 1 < path.WayPoints.size(); ++i) {
        for (auto* object : path.WayPoints[i]->GetGameObjects()) {
            // With the obstacle found, any further object ends the search, even on the same
            // waypoint and whether or not it blocks.
            if (obstacle && mustBeLast) return false;
            if (obstacle) continue;
            first = object;
            obstacle = object->Find<IPathBlockedProvider>();
        }
    }
    if (!obstacle || !obstacle->IsPathWillUnblocked()) return false;

    auto clears = [&](auto& task) { return task->GetTarget() && &task->GetTarget()->GetObject() == first; };
    auto task = std::find_if(_queues.Tasks.begin(), _queues.Tasks.end(), clears);
    return task != _queues.Tasks.end() && IsDoneSoon(**task);
}

IWorkerProviderBuilding* TaskChecks::HomeOf(const ITaskTarget& target) const {
    return _buildingManager.GetBuildingForWorkerType(target.GetWorkerType());
}

int TaskChecks::WayPointOf(const Engine::ISceneEntity& entity) const {
    return _pathGraph.GetWayPointIndex(entity.GetObject());
}

}  // namespace Game::Level
