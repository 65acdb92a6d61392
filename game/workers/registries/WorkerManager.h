/*
 * Keeps the register of a level's workers and finds the right one for a job. CreateWorker only
 * builds a worker from the template of his type; he is counted and can be found from
 * RegisterWorker until RemoveWorker. The Get and Has queries look at type and state, while the
 * priority and nearest queries also weigh the way he has to go.
 */
#pragma once

#include "engine/Forward.h"
#include "engine/scene/ObjectTemplate.h"
#include "engine/signals/SignalBus.h"
#include "game/level/Forward.h"
#include "game/level/IWorkerManager.h"

namespace Game::Level {

// What each kind of worker is made from.
struct WorkerPrefab {
    EWorkerType Type = EWorkerType::Worker;
    Engine::Asset<Engine::ObjectTemplate> Prefab;

    void Fields(Engine::FieldVisitor& visit) { visit("Type", Type)("Prefab", Prefab); }
};
// Searched from the front, so the first entry of a type is the one that is used.
struct WorkerPrefabs {
    std::vector<WorkerPrefab> List;
};

// One for each level.
class WorkerManager final : public IWorkerManager {
public:
    // New workers belong to the scene of `level`.
    WorkerManager(Engine::SignalBus& signalBus, IPathGraph& pathGraph, Engine::World& world,
                  Engine::Object& level, const WorkerPrefabs& workerPrefabs);

    IWorker* CreateWorker(EWorkerType type, int workerIndex) override;
    void RegisterWorker(IWorker& worker) override;
    // Unlike registering, this fires no signal; a worker who is not listed is ignored.
    void RemoveWorker(IWorker& worker) override;

    std::vector<IWorker*> GetAllWorkers() const override;
    IWorker* GetWorker(EWorkerType type) const override;
    IWorker* GetWorker(EWorkerType type, EWorkerState state) const override;
    IWorker* GetFreeWorker(EWorkerType type) const override;
    int GetWorkerCount(EWorkerType type) const override;
    bool HasWorker(EWorkerType type) const override;
    bool HasWorkers(EWorkerType type, EWorkerState state, int workerCount) const override;
    bool HasFreeWorkers(EWorkerType type, int workerCount) const override;
    bool HasWorkers(EWorkerType type, int workerCount, float lastTime) const override;

    // Chooses among `workers` only, whereas the overload for a position considers all registered
    // ones.
    IWorker* GetPriorityWorker(EWorkerType type, float lastTime, const ITaskTarget& target,
                               const std::vector<IWorker*>& workers) const override;
    IWorker* GetPriorityWorker(EWorkerType type, float lastTime, const Engine::Vec3& position) const override;
    IWorker* GetNearestWorker(EWorkerType type, const Engine::Vec3& position) const override;

private:
    template <class Condition>
    std::vector<IWorker*> Find(EWorkerType type, const Condition& condition) const;

    Engine::SignalBus& _signalBus;
    IPathGraph& _pathGraph;
    Engine::World& _world;
    Engine::Object& _level;
    WorkerPrefabs _workerPrefabs;
    // Weak, so being listed does not keep a worker alive. Read it through GetAllWorkers, which
    // skips the empty entries.
    std::vector<Engine::Weak<IWorker>> _workers;
};

}  // namespace Game::Level
