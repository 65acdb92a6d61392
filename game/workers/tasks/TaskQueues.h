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

// All tasks of a level.
struct TaskQueues {
    using List = std::vector<TaskPointer>;

    // Waiting for workers or worked on.
    List Tasks;
    std::vector<ParkedTask> Waiting;
    // Done in the next frame, without a worker.
    List Fast;
    // Got their workers when they were ordered.
    List ManyWorker;
    // Those among them whose workers are still about to end something else.
    std::vector<ParkedTask> Calls;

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
        auto isFor = [&](auto& parked) { return parked.Worker == &worker; };
        return std::ranges::any_of(Waiting, isFor) || std::ranges::any_of(Calls, isFor);
    }
};

}  // namespace Game::Level
