#pragma once

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "engine/signals/SignalBus.h"
#include "game/level/ITaskManager.h"
#include "game/shared/Forward.h"
#include "game/workers/tasks/TaskChecks.h"

namespace Game::Level {

struct TaskManagerSettings {
    // An order counts on workers and resources that will be there in so many seconds.
    float PredictionTimeForNewTask = 1;
};

// One for each level. Orders wait in its queues; each frame it gives them workers, in the order in which the
// player gave them. A task is paid when its first worker sets out, and paid back if it is cancelled.
//
// Workers begin, end and are called off from inside its calls, so others may order or cancel meanwhile: new
// tasks come to the end of the queues, and only `Tick` removes any.
class TaskManager final : public ITaskManager, public Engine::IInitializable, public Engine::ITickable {
public:
    TaskManager(IWorkerManager& workerManager, IPathGraph& pathGraph, IBuildingManager& buildingManager,
                IResourceManager& resourceManager, ICancelCommandFactory& cancelCommandFactory,
                Engine::SignalBus& signalBus, const Engine::Clock& clock,
                const TaskManagerSettings& settings);

    void Initialize() override;
    // Also while the game is paused: then the workers stand still, not the orders.
    void Tick() override;

    bool TryPushTask(ITaskTarget& target, bool ignoreCancel) override;
    bool TryPushManyWorkerTask(ITaskTarget& target) override;
    bool TryPushFastTask(ITaskTarget& target) override;
    bool TryPushDropTask(ITaskTarget& target, IWorker& worker) override;
    bool TryPushRedropTask(ITaskTarget& target) override;
    bool TryCancelTask(ITaskTarget& target) override;
    void CancelAll() override;
    void SetTaskStatus(const TaskPointer& task, ETaskStatus status) override;

    TaskPointer GetTaskForTarget(const ITaskTarget& target) const override;
    TaskPointer GetTaskForWorker(const IWorker& worker) const override;
    TaskPointer GetManyWorkerTask(const ITaskTarget& target) const override;
    std::vector<TaskPointer> GetCurrentTasks() const override;
    bool IsHaveAnyRunningTasks() const override;

    bool CheckAbilityCreateTask(ITaskTarget& target) override;
    bool CheckTaskNotDuplicated(const ITaskTarget& target) const override;
    bool CheckWorkerTypeAvailable(const ITaskTarget& target) const override;
    bool CheckRequireResources(const ITaskTarget& target) const override;
    std::vector<IWorker*> CheckFreeWorkerAvailable(const ITaskTarget& target) const override;
    bool CheckPathAvailable(const ITaskTarget& target) const override;
    bool CheckPathAvailable(const ITaskTarget& target, const WayPoint* point) const override;
    bool CheckPathAvailable(const ITaskTarget& target, const IWorker& worker) const override;
    bool CheckPathAvailableFromBuild(const ITaskTarget& target,
                                     const Engine::ISceneEntity& home) const override;

    void EnablePrediction() override { _checks.PredictionTime = _settings.PredictionTimeForNewTask; }
    void DisablePrediction() override { _checks.PredictionTime = 0; }
    void ToggleCancel(bool flag) override { _allowCancel = flag; }

private:
    // What became of an open task's turn.
    enum class ETurn { Done, Parked };

    void TickCalls();
    bool IsRoadOpenSoon(const ITaskTarget& target) const;
    void TickTasks();
    ETurn GiveWorker(const TaskPointer& task);
    void TickWaitingTasks();
    bool CanStart(const ITaskTarget& target, const ParkedTask& parked) const;
    void TickFastTasks();
    void TickManyWorkerTasks();
    void OnPathChanged();
    void OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal);

    TaskPointer CreateTask(ITaskTarget& target, bool ignoreCancel, ETaskType type);
    void StartWorker(const TaskPointer& task, IWorker& worker);
    void CallOff(IWorker& worker);
    void PayForFirstWorker(const TaskPointer& task);
    void Remove(TaskQueues::List& tasks, const TaskPointer& task);
    void PayBack(Task& task);
    void Cancel(const TaskPointer& task);

    // Who is free for work that several share, can get there and back. If nobody is, a signal says why.
    TaskChecks::Workers FindHelpers(ITaskTarget& target);
    bool TakesDroppedWorkers(const ITaskTarget& target) const;
    // Whoever is on his way there has his place already.
    bool IsFull(const ITaskTarget& target) const;
    bool RefuseForResources(ITaskTarget& target);
    bool RefuseForWorkers(ITaskTarget& target);
    void ReportPathToNearestWorker(ITaskTarget& target);
    void ReportPathTo(ITaskTarget& target, const Engine::ISceneEntity* home);

    IWorkerManager& _workerManager;
    IPathGraph& _pathGraph;
    IBuildingManager& _buildingManager;
    IResourceManager& _resourceManager;
    ICancelCommandFactory& _cancelCommandFactory;
    Engine::SignalBus& _signalBus;
    const Engine::Clock& _clock;
    TaskManagerSettings _settings;
    TaskQueues _queues;
    TaskChecks _checks;
    bool _allowCancel = true;
};

}  // namespace Game::Level
