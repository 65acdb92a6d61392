#pragma once

#include <optional>

#include "engine/Forward.h"
#include "engine/base/Weak.h"
#include "game/level/AITask.h"
#include "game/level/IAIFacade.h"
#include "game/level/IInteractableTarget.h"
#include "game/workers/Forward.h"

namespace Game::Level {

// Turns the worker to his work and lets him begin it.
void FaceTarget(IAIFacade& worker, const IInteractableTarget& target, float interactionType);

// Works for a time. Bonuses that come meanwhile speed him up at once. The target is told nothing: that is up
// to the task's first worker.
class AISecondaryInteractTask : public AITask {
public:
    // `timeout` in seconds at a `multiplier` of 1.
    AISecondaryInteractTask(const WorkTime& time, Engine::SignalBus& signalBus, float timeout,
                            float interactionType, IInteractableTarget& target, float multiplier);
    void Start(IAIFacade& worker) override;
    bool Tick(IAIFacade& worker) override;
    void Stop(IAIFacade& worker) override;
    float LastTime() const override { return _timeout / _multiplier; }

protected:
    // Null once it has gone.
    IInteractableTarget* GetTarget() const { return _target.Get(); }
    float GetMultiplier() const { return _multiplier; }

private:
    const WorkTime& _time;
    Engine::SignalBus& _signalBus;
    float _interactionType;
    Engine::Weak<IInteractableTarget> _target;
    float _multiplier;
    float _timeout;
    // While he works he hears of changes of his speed.
    std::optional<Engine::Lifetime> _work;
};

class AIInteractTask final : public AISecondaryInteractTask {
public:
    // `isCarryingHome`: he will be busy for longer than the work takes.
    AIInteractTask(const WorkTime& time, Engine::SignalBus& signalBus, float timeout, float interactionType,
                   IInteractableTarget& target, float multiplier, bool isCarryingHome)
        : AISecondaryInteractTask(time, signalBus, timeout, interactionType, target, multiplier),
          _isCarryingHome(isCarryingHome) {}
    void Start(IAIFacade& worker) override;
    bool Tick(IAIFacade& worker) override;
    void Stop(IAIFacade& worker) override;
    float LastTime() const override;

private:
    bool _isCarryingHome;
    bool _isFinished = false;
};

// ---- Work that several share. Its progress is the target's business.
class AIInteractProgressPrimaryTask final : public AITask {
public:
    using Action = IAITaskFactory::Action;
    using CheckProgress = IAITaskFactory::CheckProgress;

    AIInteractProgressPrimaryTask(float interactionType, IInteractableTarget& target, Action callbackSuccess,
                                  Action callbackFail, CheckProgress checkProgress);
    void Start(IAIFacade& worker) override;
    bool Tick(IAIFacade& worker) override;
    void Stop(IAIFacade& worker) override;

private:
    float _interactionType;
    Engine::Weak<IInteractableTarget> _target;
    Action _callbackSuccess;
    Action _callbackFail;
    CheckProgress _checkProgress;
};

class AIInteractProgressOtherTask final : public AITask {
public:
    using Action = IAITaskFactory::Action;
    using CheckProgress = IAITaskFactory::CheckProgress;

    // `callback` is called if he leaves before the work is done.
    AIInteractProgressOtherTask(float interactionType, IInteractableTarget& target, Action callback,
                                CheckProgress checkProgress);
    void Start(IAIFacade& worker) override;
    bool Tick(IAIFacade& worker) override;
    void Stop(IAIFacade& worker) override;

private:
    bool IsOver() const { return !_target || _checkProgress(); }

    float _interactionType;
    Engine::Weak<IInteractableTarget> _target;
    Action _callback;
    CheckProgress _checkProgress;
    bool _isTooLate = false;
};

}  // namespace Game::Level
