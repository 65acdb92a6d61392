/*
 * Holds pointers to the map objects that can be interacted with, filled and emptied by the signals
 * that Initialize subscribes to; what is created before that call is not recorded.
 */
#pragma once

#include "engine/container/Hooks.h"
#include "engine/signals/SignalBus.h"
#include "game/level/IInteractableTarget.h"

namespace Game::Level {

// Map objects announce themselves by their signals.
class InteractableManager final : public IInteractableManager, public Engine::IInitializable {
public:
    explicit InteractableManager(Engine::SignalBus& signalBus) : _signalBus(signalBus) {}
    void Initialize() override;

    // A copy: targets that come or go later do not show in it.
    std::vector<IInteractableTarget*> GetInteractableTargets() const override { return _interactableTargets; }
    bool IsDroppableTargets() const override { return _isDroppableTargets; }

private:
    void OnInteractableCreated(const InteractableCreatedSignal& signal);
    void OnInteractableDestroyed(const InteractableDestroyedSignal& signal);

    Engine::SignalBus& _signalBus;
    std::vector<IInteractableTarget*> _interactableTargets;
    // Tells whether there has been a droppable target, not whether one is left.
    bool _isDroppableTargets = false;
};

}  // namespace Game::Level
