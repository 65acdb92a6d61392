#pragma once

#include <memory>
#include <vector>

#include "game/level/ITaskTarget.h"

namespace Game::Level {

enum class ETaskStatus : int {
    Pending = 0,
    Preparing = 1,
    WaitingOthers = 2,
    Running = 3,
    Finished = 4,
    Cancelled = 5,
    // A map object's own ending: the workers leave, and nothing is paid back.
    WaitingCancel = 6,
};
// May still get workers.
constexpr bool IsOpen(ETaskStatus status) {
    return status <= ETaskStatus::WaitingOthers;
}
constexpr bool IsEnded(ETaskStatus status) {
    return status == ETaskStatus::Finished || status == ETaskStatus::Cancelled;
}

// Async: the player fills it with one worker after the other.
enum class ETaskType : int { Sync = 0, Async = 1 };

// A piece of work on one map object. The task manager makes it and lets go of it once it has ended; workers,
// undo commands and listeners may keep it longer. The first worker assigned is the primary one: he alone
// moves the status on.
class Task final {
public:
    // `createTime` in real seconds since the start of the game.
    Task(ITaskTarget& target, ResourceStacks borrowedResources, float createTime, bool ignoreCancel,
         ETaskType type);

    // Null from the moment the target's object has gone, which is before a finished task is removed.
    ITaskTarget* GetTarget() const { return _target.Get(); }
    // What was paid; goes back to the stock if the task is cancelled.
    const ResourceStacks& GetBorrowedResources() const { return _borrowedResources; }
    void SetBorrowedResources(ResourceStacks resources) { _borrowedResources = std::move(resources); }
    float GetCreateTime() const { return _createTime; }
    // The largest float before work begins.
    float GetRunningTime() const { return _runningTime; }
    ETaskType GetTaskType() const { return _type; }
    bool IsIgnoreCancel() const { return _ignoreCancel; }
    void SetIgnoreCancel(bool ignoreCancel) { _ignoreCancel = ignoreCancel; }

    ETaskStatus GetStatus() const { return _status; }
    // Tells nobody; that does ITaskManager::SetTaskStatus. `now` in real seconds since the start of the game.
    void SetStatus(ETaskStatus status, float now);

    void AssignWorker(IWorker& worker);
    // False if he is not assigned.
    bool TryDeleteAssignedWorker(const IWorker& worker);
    void ClearAssignedWorkers();
    std::vector<IWorker*> GetAssignedWorkers() const;
    int GetAssignedWorkersCount() const { return static_cast<int>(_assignedWorkers.size()); }
    bool IsAssigned(const IWorker& worker) const;
    bool IsFirstWorkerAssigned(const IWorker& worker) const;

    // He is in place. The task runs when all are.
    void SetWorkerReady(IWorker& worker);
    bool IsAllWorkersReady() const { return _readyWorkers.size() == _assignedWorkers.size(); }

private:
    using Workers = std::vector<Engine::Weak<IWorker>>;

    Workers _assignedWorkers;
    ResourceStacks _borrowedResources;
    float _createTime;
    float _runningTime;
    Workers _readyWorkers;
    Engine::Weak<ITaskTarget> _target;
    ETaskStatus _status = ETaskStatus::Pending;
    ETaskType _type;
    bool _ignoreCancel;
};
using TaskPointer = std::shared_ptr<Task>;

}  // namespace Game::Level
