#pragma once

#include "engine/base/Weak.h"
#include "game/level/AITask.h"
#include "game/level/IStateController.h"
#include "game/level/IWorkerHandlerProvider.h"
#include "game/level/Task.h"
#include "game/workers/Forward.h"

namespace Game::Level {

class AITimeoutTask final : public AITask {
public:
    AITimeoutTask(const WorkTime& time, float timeout) : _time(time), _timeout(timeout) {}
    bool Tick(IAIFacade& worker) override;
    float LastTime() const override { return _timeout; }

private:
    const WorkTime& _time;
    float _timeout;
};

// Something that happens between two other steps.
class AIFunctionTask final : public AITask {
public:
    explicit AIFunctionTask(IAITaskFactory::Action action) : _action(std::move(action)) {}
    void Start(IAIFacade& worker) override;
    float LastTime() const override { return 0; }

private:
    IAITaskFactory::Action _action;
};

// Until the object has left the state before its last one, or has gone.
class AIWaitAviabilityTask final : public AITask {
public:
    explicit AIWaitAviabilityTask(IStateController& target) : _target(target) {}
    bool Tick(IAIFacade& worker) override;

private:
    Engine::Weak<IStateController> _target;
};

// Until all whom the task needs are assigned and in place.
class AIWaitForOtherWorkers final : public AITask {
public:
    explicit AIWaitForOtherWorkers(TaskPointer task) : _task(std::move(task)) {}
    void Start(IAIFacade& worker) override;
    bool Tick(IAIFacade& worker) override;

private:
    TaskPointer _task;
};

// Until the dinosaur has been fed, and a moment more.
class AIWaitFoodTask final : public AITask {
public:
    AIWaitFoodTask(const WorkTime& time, IHungryProvider& hungryProvider)
        : _time(time), _hungryProvider(hungryProvider) {}
    bool Tick(IAIFacade& worker) override;
    float LastTime() const override;

private:
    const WorkTime& _time;
    IHungryProvider& _hungryProvider;
    float _delay = 0.2f;
};

}  // namespace Game::Level
