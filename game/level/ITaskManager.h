#pragma once

#include <vector>

#include "game/level/Task.h"

namespace Game::Level {

// Tutorials switch off that orders may count on what will be there soon.
class ITaskPredictionProvider {
public:
    virtual ~ITaskPredictionProvider() = default;
    virtual void EnablePrediction() = 0;
    virtual void DisablePrediction() = 0;
};

class ITaskCancelControl {
public:
    virtual ~ITaskCancelControl() = default;
    virtual void ToggleCancel(bool flag) = 0;
};

// Takes the player's orders and gives them workers. A refused order answers false and says why by a signal;
// a second one for the same target is refused silently.
class ITaskManager : public virtual ITaskPredictionProvider, public virtual ITaskCancelControl {
public:
    // ---- Orders
    virtual bool TryPushTask(ITaskTarget& target, bool ignoreCancel) = 0;
    // One more worker for a target that takes them one by one.
    virtual bool TryPushManyWorkerTask(ITaskTarget& target) = 0;
    // Done in the next frame, without a worker.
    virtual bool TryPushFastTask(ITaskTarget& target) = 0;
    // The player has dropped the worker on the target.
    virtual bool TryPushDropTask(ITaskTarget& target, IWorker& worker) = 0;
    // The same for the nearest free worker. Without any, for one who is about to end his work, or who waits
    // in another such place.
    virtual bool TryPushRedropTask(ITaskTarget& target) = 0;
    // Pays back and calls the workers off. False if nothing can be cancelled.
    virtual bool TryCancelTask(ITaskTarget& target) = 0;
    // The level is over: the clan drops everything, and what was not finished is paid back.
    virtual void CancelAll() = 0;

    // Workers, and map objects that lead them, say how far a task is.
    virtual void SetTaskStatus(const TaskPointer& task, ETaskStatus status) = 0;

    // ---- What goes on
    virtual TaskPointer GetTaskForTarget(const ITaskTarget& target) const = 0;
    virtual TaskPointer GetTaskForWorker(const IWorker& worker) const = 0;
    virtual TaskPointer GetManyWorkerTask(const ITaskTarget& target) const = 0;
    virtual std::vector<TaskPointer> GetCurrentTasks() const = 0;
    virtual bool IsHaveAnyRunningTasks() const = 0;

    // ---- Whether an order would be taken
    // As TryPushTask, with its signals.
    virtual bool CheckAbilityCreateTask(ITaskTarget& target) = 0;
    virtual bool CheckTaskNotDuplicated(const ITaskTarget& target) const = 0;
    virtual bool CheckWorkerTypeAvailable(const ITaskTarget& target) const = 0;
    virtual bool CheckRequireResources(const ITaskTarget& target) const = 0;
    // Who is free, or will be soon.
    virtual std::vector<IWorker*> CheckFreeWorkerAvailable(const ITaskTarget& target) const = 0;
    // Whether the way from the target to the home of its workers is open.
    virtual bool CheckPathAvailable(const ITaskTarget& target) const = 0;
    // The same from a waypoint.
    virtual bool CheckPathAvailable(const ITaskTarget& target, const WayPoint* point) const = 0;
    // Whether the worker can get to the target.
    virtual bool CheckPathAvailable(const ITaskTarget& target, const IWorker& worker) const = 0;
    // Whether somebody from `home` can be dropped on the target: the way is open, or will be soon.
    virtual bool CheckPathAvailableFromBuild(const ITaskTarget& target,
                                             const Engine::ISceneEntity& home) const = 0;
};

// Lets the player take back orders.
class ICancelCommandFactory {
public:
    virtual ~ICancelCommandFactory() = default;
    // The task counts for the kinds Task and Hold only.
    virtual void Create(ECancelCommandType type, IWorker& worker, const TaskPointer& task) = 0;
};

class ICancelAviability {
public:
    virtual ~ICancelAviability() = default;
    virtual bool IsAviability() const = 0;
};

}  // namespace Game::Level
