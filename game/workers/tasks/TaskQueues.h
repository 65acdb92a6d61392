#pragma once

#include <algorithm>
#include <vector>

#include "game/level/Task.h"

namespace Game::Level {

// Waits for the worker who was chosen for it, or for resources.
struct ParkedTask {
    Engine::Weak<IWorker> Worker;
    TaskPointer Task;
};

// All tasks of a level. Each is in one list at most.
struct TaskQueues {
    using List = std::vector<TaskPointer>;

    // Waiting for workers or worked on.
    List Tasks;
    std::vector<ParkedTask> Waiting;
    // Done in the next frame, without a worker.
    List Fast;
    // Got their workers when they were ordered.
    List ManyWorker;

    static TaskPointer Find(const List& tasks, const ITaskTarget& target) {
        auto found = std::find_if(tasks.begin(), tasks.end(),
                                  [&](auto& task) { return task->GetTarget() == &target; });
        return found == tasks.end() ? nullptr : *found;
    }
    TaskPointer FindOrdinary(const ITaskTarget& target) const {
        if (auto task = Find(Tasks, target)) return task;
        for (auto& parked : Waiting) {
            if (parked.Task->GetTarget() == &target) return parked.Task;
        }
        return nullptr;
    }
    bool IsParkedFor(const IWorker& worker) const {
        return std::any_of(Waiting.begin(), Waiting.end(),
                           [&](auto& parked) { return parked.Worker == &worker; });
    }
};

}  // namespace Game::Level
