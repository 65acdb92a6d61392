#pragma once

#include "game/level/Forward.h"
#include "game/level/Path.h"
#include "game/level/Task.h"

namespace Game::Level {

// The player's order was accepted. Nobody works on it yet, and nothing is paid.
struct TaskCreatedSignal {
    const TaskPointer& Task;
};
// It has ended. Its target may be gone: whoever keeps something for a task finds it by the task.
struct TaskRemovedSignal {
    const TaskPointer& Task;
};
// It is paid right after this.
struct TaskFirstWorkerAssignedSignal {
    const TaskPointer& Task;
};
struct TaskStatusChangedSignal {
    const TaskPointer& Task;
    Level::ETaskStatus ETaskStatus;
};

// Why an order was refused.
struct TaskCreationFailedNotEnoughResourcesSignal {
    ITaskTarget& TaskTarget;
    // The whole cost, not what is missing.
    const ResourceStacks& Stacks;
};
// There is no such worker in the level.
struct TaskCreationFailedNotEnoughWorkersSignal {
    ITaskTarget& TaskTarget;
    EWorkerType WorkerType;
};
struct TaskCreationFailedNotEnoughFreeWorkersSignal {
    ITaskTarget& TaskTarget;
    EWorkerType WorkerType;
};
struct TaskCreationFailedPathBlockedSignal {
    ITaskTarget& TaskTarget;
    const Level::Path& Path;
};

}  // namespace Game::Level
