#pragma once

#include <vector>

#include "game/level/Forward.h"
#include "game/level/IWorker.h"

namespace Game::Level {

// Knows the level's workers, in the order in which they came, and who should do what. Whoever creates a
// worker registers him.
class IWorkerManager {
public:
    virtual ~IWorkerManager() = default;

    // Null, with an error in the log, if the level has no template for such a worker.
    virtual IWorker* CreateWorker(EWorkerType type, int workerIndex) = 0;
    virtual void RegisterWorker(IWorker& worker) = 0;
    virtual void RemoveWorker(IWorker& worker) = 0;

    virtual std::vector<IWorker*> GetAllWorkers() const = 0;
    // The first of the type, whatever he does; null if there is none.
    virtual IWorker* GetWorker(EWorkerType type) const = 0;
    virtual IWorker* GetWorker(EWorkerType type, EWorkerState state) const = 0;
    virtual IWorker* GetFreeWorker(EWorkerType type) const = 0;
    virtual int GetWorkerCount(EWorkerType type) const = 0;
    virtual bool HasWorker(EWorkerType type) const = 0;
    virtual bool HasWorkers(EWorkerType type, EWorkerState state, int workerCount) const = 0;
    virtual bool HasFreeWorkers(EWorkerType type, int workerCount) const = 0;
    // Free now or in `lastTime` seconds.
    virtual bool HasWorkers(EWorkerType type, int workerCount, float lastTime) const = 0;

    // Who of `workers` can be there first, with what he still has to do, if that takes him at most `lastTime`
    // seconds.
    virtual IWorker* GetPriorityWorker(EWorkerType type, float lastTime, const ITaskTarget& target,
                                       const std::vector<IWorker*>& workers) const = 0;
    virtual IWorker* GetPriorityWorker(EWorkerType type, float lastTime,
                                       const Engine::Vec3& position) const = 0;
    // The idle one with the shortest way, even if something blocks it.
    virtual IWorker* GetNearestWorker(EWorkerType type, const Engine::Vec3& position) const = 0;
};

}  // namespace Game::Level
