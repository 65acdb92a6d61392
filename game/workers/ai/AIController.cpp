/*
 * Works through a worker's queue of tasks, starting the next in the same tick when one ends.
 */
#include "game/workers/ai/AIController.h"

#include <limits>
#include <numeric>

#include "game/workers/ai/WorkTime.h"

namespace Game::Level {

void AIController::Tick() {
    if (!_time.IsRunning()) return;
    while (!_queue.empty()) {
        const auto task = _queue.front();
        if (!task->IsRunning()) task->Start(_aiFacade);
        if (!task->Tick(_aiFacade)) return;
        // The task may have reset the queue in its Tick; its successor at the front must not be
        // removed in its place.
        if (!_queue.empty() && _queue.front() == task) _queue.pop_front();
        if (task->IsRunning()) task->Stop(_aiFacade);
    }
}

void AIController::PushTask(AITaskPointer task) {
    _queue.push_back(std::move(task));
}

void AIController::Reset() {
    while (!_queue.empty()) {
        const auto task = std::move(_queue.front());
        _queue.pop_front();
        if (task->IsRunning()) task->Stop(_aiFacade);
    }
}

float AIController::GetLastTimeCurrentTask() const {
    // An idle worker answers the largest float instead of 0.
    if (_queue.empty()) return std::numeric_limits<float>::max();
    return std::accumulate(_queue.begin(), _queue.end(), 0.0f,
                           [](float sum, auto& task) { return sum + task->LastTime(); });
}

}  // namespace Game::Level
