/*
 * Declares tasks for workers who attend an object until it has finished or they are called away.
 * Each holds its target weakly and ends by itself once that has gone. The first two also poll a
 * provider; the last one has no such condition and relies on being stopped.
 */
#pragma once

#include "engine/base/Weak.h"
#include "game/level/AITask.h"
#include "game/level/IInteractableTarget.h"
#include "game/level/IWorkerHandlerProvider.h"

namespace Game::Level {

// Holds a button down while its object produces.
class AIPressingButtonTask final : public AITask {
public:
    AIPressingButtonTask(IProducingProvider& producingProvider, IInteractableTarget& target)
        : _producingProvider(producingProvider), _target(target) {}
    void Start(IAIFacade& worker) override;
    // The target is checked first, so the provider isn't asked once the target has gone.
    bool Tick(IAIFacade&) override { return !_target || _producingProvider.IsEmpty(); }
    void Stop(IAIFacade& worker) override;

private:
    // Held by plain reference, so it must live at least as long as the target does.
    IProducingProvider& _producingProvider;
    Engine::Weak<IInteractableTarget> _target;
};

// Is inside an object while it produces.
class AIWaitWhileBusyTask final : public AITask {
public:
    AIWaitWhileBusyTask(IProducingProvider& producingProvider, IInteractableTarget& target)
        : _producingProvider(producingProvider), _target(target) {}
    void Start(IAIFacade& worker) override;
    bool Tick(IAIFacade&) override { return !_target || _producingProvider.IsEmpty(); }
    void Stop(IAIFacade& worker) override;

private:
    IProducingProvider& _producingProvider;
    Engine::Weak<IInteractableTarget> _target;
};

// Is inside an object until somebody calls him out.
class AIWaitAndFunction final : public AITask {
public:
    AIWaitAndFunction(IAITaskFactory::Action endAction, IInteractableTarget& target)
        : _endAction(std::move(endAction)), _target(target) {}
    void Start(IAIFacade& worker) override;
    // While the target exists this stays false, so somebody else has to end the task.
    bool Tick(IAIFacade&) override { return !_target; }
    void Stop(IAIFacade& worker) override;

private:
    // Run by Stop, while he is still hidden, and only if the target still exists.
    IAITaskFactory::Action _endAction;
    Engine::Weak<IInteractableTarget> _target;
};

}  // namespace Game::Level
