/*
 * Keeps the state of one piece of work: its status, when it began to run, and two lists of
 * workers, those assigned and those in place. A worker enters the first through AssignWorker and
 * the second through SetWorkerReady. The task counts as ready when both lists are equally long, so
 * whatever takes a worker out has to take him out of both.
 */
#include "game/level/Task.h"

#include <algorithm>

namespace Game::Level {

// The running time starts at the largest float, so a task that has not begun compares as later
// than one that has.
Task::Task(ITaskTarget& target, ResourceStacks borrowedResources, float createTime, bool ignoreCancel,
           ETaskType type)
    : _borrowedResources(std::move(borrowedResources)),
      _createTime(createTime),
      _runningTime(std::numeric_limits<float>::max()),
      _target(target),
      _type(type),
      _ignoreCancel(ignoreCancel) {}

void Task::SetStatus(ETaskStatus status, float now) {
    _status = status;
    if (status == ETaskStatus::Running) _runningTime = now;
}

void Task::AssignWorker(IWorker& worker) {
    _assignedWorkers.emplace_back(worker);
}

bool Task::TryDeleteAssignedWorker(const IWorker& worker) {
    auto isWorker = [&](auto& other) { return other == &worker; };
    auto found = std::find_if(_assignedWorkers.begin(), _assignedWorkers.end(), isWorker);
    if (found == _assignedWorkers.end()) return false;
    _assignedWorkers.erase(found);
    // Or the others would count him for one who has yet to come.
    std::erase_if(_readyWorkers, isWorker);
    return true;
}

void Task::ClearAssignedWorkers() {
    _assignedWorkers.clear();
    _readyWorkers.clear();
}

// Leaves out workers that are gone, so it may return fewer than GetAssignedWorkersCount, which
// counts entries.
std::vector<IWorker*> Task::GetAssignedWorkers() const {
    std::vector<IWorker*> workers;
    for (auto& worker : _assignedWorkers) {
        if (worker) workers.push_back(worker.Get());
    }
    return workers;
}

bool Task::IsAssigned(const IWorker& worker) const {
    return std::any_of(_assignedWorkers.begin(), _assignedWorkers.end(),
                       [&](auto& other) { return other == &worker; });
}

// Erasing keeps the order: when A is deleted from A, B, C, B becomes the first.
bool Task::IsFirstWorkerAssigned(const IWorker& worker) const {
    return !_assignedWorkers.empty() && _assignedWorkers.front() == &worker;
}

// Call it once for each worker: entries are counted, and nothing here looks for duplicates.
void Task::SetWorkerReady(IWorker& worker) {
    _readyWorkers.emplace_back(worker);
}

}  // namespace Game::Level
