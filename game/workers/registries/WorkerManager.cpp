/*
 * Creates and lists the workers of a level, and chooses among them. The plain queries go through
 * Find, which filters the live workers by type and a condition. The choosing methods give
 * FindFirst a function that rates each worker by time or path length, with `never` for those who
 * are out of the question; the lowest rating wins. The ratings combine how soon a worker is free
 * with the path that IPathGraph finds for him.
 */
#include "game/workers/registries/WorkerManager.h"

#include <algorithm>
#include <limits>

#include "engine/scene/World.h"
#include "game/level/IPathGraph.h"
#include "game/level/Task.h"
#include "game/level/WayPoint.h"
#include "game/shared/LogSystem.h"
#include "game/workers/paths/WorkerWay.h"

namespace Game::Level {

namespace {

// Also the rating of someone who cannot be chosen. It is the largest float, so real times and
// lengths lie below it.
constexpr float never = std::numeric_limits<float>::max();

// Seconds until he can begin something new, or `never` if that is later than asked for.
float TimeUntilFree(const IWorker& worker, float lastTime) {
    // An idle worker is free at once, whatever `lastTime` says. For a busy one with `lastTime` 2,
    // a rest of 1.5 seconds gives 1.5, and a rest of 3 gives `never`.
    if (!IsBusy(worker.GetWorkerState())) return 0;
    const float rest = worker.GetLastTimeCurrentTask();
    return rest <= lastTime ? rest : never;
}

// Whether only that stands in his way which he is himself about to clear away.
bool IsClearingWay(const IWorker& worker, const Path& path, const Engine::Object& target) {
    std::vector<Engine::Object*> obstacles;
    for (auto* wayPoint : path.WayPoints) {
        for (auto* object : wayPoint->GetGameObjects()) {
            // The target stands on the path itself but is where he wants to go, so it does not
            // count as an obstacle.
            if (object != &target) obstacles.push_back(object);
        }
    }
    // His one current task cannot clear away several obstacles, and an idle worker clears none.
    // From here on the list has exactly one entry, which front() below relies on.
    if (obstacles.size() != 1 || !IsBusy(worker.GetWorkerState())) return false;
    const auto task = worker.GetCurrentTask();
    const auto* cleared = task ? task->GetTarget() : nullptr;
    return cleared && &cleared->GetObject() == obstacles.front();
}

// The one for whom `timeOf` answers least; the earlier of equals.
template <class TimeOf>
IWorker* FindFirst(const std::vector<IWorker*>& workers, const TimeOf& timeOf) {
    IWorker* first = nullptr;
    float best = never;
    for (auto* worker : workers) {
        const float time = timeOf(*worker);
        // As `best` starts at `never`, workers rated `never` are passed over, and null comes back
        // if there are no others. Ratings of 4, 2 and 2 choose the second worker.
        if (time >= best) continue;
        best = time;
        first = worker;
    }
    return first;
}

}  // namespace

WorkerManager::WorkerManager(Engine::SignalBus& signalBus, IPathGraph& pathGraph, Engine::World& world,
                             Engine::Object& level, const WorkerPrefabs& workerPrefabs)
    : _signalBus(signalBus),
      _pathGraph(pathGraph),
      _world(world),
      _level(level),
      _workerPrefabs(workerPrefabs) {}

IWorker* WorkerManager::CreateWorker(EWorkerType type, int workerIndex) {
    for (auto& prefab : _workerPrefabs.List) {
        if (prefab.Type != type) continue;
        auto& object = _world.Instantiate(*prefab.Prefab, {.scene = _level.GetScene()});
        // The new worker is not listed yet; that is left to RegisterWorker. The result is null if
        // the template holds no IWorker.
        auto* worker = object.Find<IWorker>();
        if (worker) worker->SetWorkerIndex(workerIndex);
        return worker;
    }
    Systems::LogSystem::Error(fmt::format("There is no template for a {}.", Engine::EnumToText(type)));
    return nullptr;
}

void WorkerManager::RegisterWorker(IWorker& worker) {
    // Registering the same worker again adds no second entry and fires no second signal.
    if (std::find(_workers.begin(), _workers.end(), &worker) != _workers.end()) return;
    _workers.emplace_back(worker);
    _signalBus.Fire(WorkerCreatedSignal{worker});
}

void WorkerManager::RemoveWorker(IWorker& worker) {
    std::erase_if(_workers, [&](auto& other) { return other == &worker; });
}

std::vector<IWorker*> WorkerManager::GetAllWorkers() const {
    std::vector<IWorker*> workers;
    for (auto& worker : _workers) {
        // Entries whose worker is gone are left out here but stay in `_workers`.
        if (worker) workers.push_back(worker.Get());
    }
    return workers;
}

template <class Condition>
std::vector<IWorker*> WorkerManager::Find(EWorkerType type, const Condition& condition) const {
    auto workers = GetAllWorkers();
    // Erasing keeps the order of registration, so the callers that take front() get the worker
    // registered first.
    std::erase_if(workers,
                  [&](auto* worker) { return worker->GetWorkerType() != type || !condition(*worker); });
    return workers;
}

IWorker* WorkerManager::GetWorker(EWorkerType type) const {
    const auto workers = Find(type, [](auto&) { return true; });
    return workers.empty() ? nullptr : workers.front();
}

IWorker* WorkerManager::GetWorker(EWorkerType type, EWorkerState state) const {
    const auto workers = Find(type, [&](auto& worker) { return worker.GetWorkerState() == state; });
    return workers.empty() ? nullptr : workers.front();
}

IWorker* WorkerManager::GetFreeWorker(EWorkerType type) const {
    const auto workers = Find(type, [](auto& worker) { return !IsBusy(worker.GetWorkerState()); });
    return workers.empty() ? nullptr : workers.front();
}

int WorkerManager::GetWorkerCount(EWorkerType type) const {
    return static_cast<int>(Find(type, [](auto&) { return true; }).size());
}

bool WorkerManager::HasWorker(EWorkerType type) const {
    return GetWorker(type) != nullptr;
}

bool WorkerManager::HasWorkers(EWorkerType type, EWorkerState state, int workerCount) const {
    // The comparison is "at least", so a count of 0 is met even without any workers.
    return static_cast<int>(Find(type, [&](auto& worker) {
                                return worker.GetWorkerState() == state;
                            }).size()) >= workerCount;
}

bool WorkerManager::HasFreeWorkers(EWorkerType type, int workerCount) const {
    return static_cast<int>(Find(type, [](auto& worker) {
                                return !IsBusy(worker.GetWorkerState());
                            }).size()) >= workerCount;
}

bool WorkerManager::HasWorkers(EWorkerType type, int workerCount, float lastTime) const {
    return static_cast<int>(Find(type, [&](auto& worker) {
                                // Counts the idle ones and those whose current task ends within
                                // `lastTime` seconds.
                                return TimeUntilFree(worker, lastTime) < never;
                            }).size()) >= workerCount;
}

IWorker* WorkerManager::GetPriorityWorker(EWorkerType type, float lastTime, const ITaskTarget& target,
                                          const std::vector<IWorker*>& workers) const {
    // The search runs from the target to the worker, so its start is the same for all candidates
    // and is looked up just once.
    const int from = _pathGraph.GetWayPointIndex(target.GetObject());
    return FindFirst(workers, [&](const IWorker& worker) {
        const float rest = TimeUntilFree(worker, lastTime);
        // Sorted out before the search, so that no path is sought for a worker who is not eligible
        // anyway.
        if (worker.GetWorkerType() != type || rest == never) return never;
        const auto path = _pathGraph.SearchPath(from, WayPointIndexOf(_pathGraph, worker));
        if (path.PathStatus == EPathStatus::NotFound) return never;
        // A blocked path rules a worker out only if the target asks for its path to be checked,
        // and even then not if he is already removing the single obstacle.
        const bool isClosed = path.PathStatus == EPathStatus::Blocked && target.IsCheckPathToTarget();
        if (isClosed && !IsClearingWay(worker, path, target.GetObject())) return never;
        // Seconds until he arrives. A busy worker with 2 seconds left and a path of 12 at speed 3
        // gets 4 + 2 = 6, and so beats an idle one at the same speed with a path of 21, who gets
        // 7.
        return path.Length() / worker.GetSpeed() + rest;
    });
}

IWorker* WorkerManager::GetPriorityWorker(EWorkerType type, float lastTime,
                                          const Engine::Vec3& position) const {
    return FindFirst(GetAllWorkers(), [&](const IWorker& worker) {
        const float rest = TimeUntilFree(worker, lastTime);
        if (worker.GetWorkerType() != type || rest == never) return never;
        // Starts at the worker's own position, not at the waypoint he was last heading for. Unlike
        // for a task target, a blocked path is not accepted in any case.
        const auto path = _pathGraph.SearchPath(worker.GetObject().GetTransform().Position(), position);
        return path.PathStatus == EPathStatus::Ok ? path.Length() / worker.GetSpeed() + rest : never;
    });
}

IWorker* WorkerManager::GetNearestWorker(EWorkerType type, const Engine::Vec3& position) const {
    return FindFirst(GetAllWorkers(), [&](const IWorker& worker) {
        if (worker.GetWorkerType() != type || IsBusy(worker.GetWorkerState())) return never;
        // Compares lengths, not times: speed plays no part, and there is no rest to add because
        // only idle workers get this far.
        return _pathGraph.SearchPath(worker.GetObject().GetTransform().Position(), position).Length();
    });
}

}  // namespace Game::Level
