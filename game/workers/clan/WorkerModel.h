#pragma once

#include "game/level/Task.h"

namespace Game::Level {

// What is known of one worker. His controller and his handlers change it.
class WorkerModel final {
public:
    EWorkerState GetWorkerState() const { return _workerState; }
    void SetWorkerState(EWorkerState state) { _workerState = state; }
    bool IsBusy() const { return Level::IsBusy(_workerState); }
    // Null while he is free.
    const TaskPointer& GetCurrentTask() const { return _currentTask; }
    void SetCurrentTask(TaskPointer task) { _currentTask = std::move(task); }

private:
    EWorkerState _workerState = EWorkerState::Free;
    TaskPointer _currentTask;
};

}  // namespace Game::Level
