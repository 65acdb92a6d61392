/*
 * Keeps the list of interactable targets up to date from their created and destroyed signals, and
 * announces the first droppable one.
 */
#include "game/workers/registries/InteractableManager.h"

#include <algorithm>

#include "game/level/IWorkerHandlerProvider.h"

namespace Game::Level {

void InteractableManager::Initialize() {
    _signalBus.Subscribe<InteractableCreatedSignal>(this, &InteractableManager::OnInteractableCreated);
    _signalBus.Subscribe<InteractableDestroyedSignal>(this, &InteractableManager::OnInteractableDestroyed);
}

void InteractableManager::OnInteractableCreated(const InteractableCreatedSignal& signal) {
    auto& target = signal.InteractableTarget;
    _interactableTargets.push_back(&target);
    if (_isDroppableTargets || !dynamic_cast<IDroppableTarget*>(&target)) return;
    // Set before the signal is fired, so that a listener who asks IsDroppableTargets already hears
    // true. It is not taken back, so the signal goes out once at most.
    _isDroppableTargets = true;
    _signalBus.Fire(DroppableTargetCreatedSignal{target});
}

void InteractableManager::OnInteractableDestroyed(const InteractableDestroyedSignal& signal) {
    auto found =
        std::find(_interactableTargets.begin(), _interactableTargets.end(), &signal.InteractableTarget);
    // A target that is not in the list is ignored.
    if (found != _interactableTargets.end()) _interactableTargets.erase(found);
}

}  // namespace Game::Level
