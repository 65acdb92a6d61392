#pragma once

#include <deque>

#include "engine/container/Hooks.h"
#include "game/level/AITask.h"
#include "game/workers/Forward.h"

namespace Game::Level {

// The steps of one worker, in the order in which he was given them. Several may end in one frame. A step may
// replace the whole queue, for instance because it tells others that the worker is free: then the new steps
// follow it.
class AIController final : public IAIController, public Engine::ITickable {
public:
    AIController(const WorkTime& time, IAIFacade& aiFacade) : _time(time), _aiFacade(aiFacade) {}

    void Tick() override;
    void PushTask(AITaskPointer task) override;
    void Reset() override;
    float GetLastTimeCurrentTask() const override;
    int GetTaskCount() const override { return static_cast<int>(_queue.size()); }
    // Null without any.
    AITask* GetCurrentTask() const { return _queue.empty() ? nullptr : _queue.front().get(); }

private:
    const WorkTime& _time;
    IAIFacade& _aiFacade;
    // Shared, so that a step outlives a reset that it causes.
    std::deque<std::shared_ptr<AITask>> _queue;
};

}  // namespace Game::Level
