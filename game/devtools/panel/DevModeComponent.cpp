/*
 * Sets its object active or inactive with the developer mode: Awake takes the state from the
 * manager, and later changes arrive by signal.
 */
#include "game/devtools/panel/DevModeComponent.h"

#include "engine/scene/Object.h"
#include "engine/signals/SignalBus.h"
#include "game/core/developer/DevModeManager.h"

namespace Game::UI {

BRENNVALE_COMPONENT(DevModeComponent, Engine::Component);

void DevModeComponent::Construct(Engine::SignalBus& signalBus,
                                 const Managers::DevModeManager::DevModeManager& devModeManager) {
    _devModeManager = &devModeManager;
    // Subscribed here and not tied to the object being active: a hidden object needs this signal
    // to come back.
    signalBus.Subscribe<DevModeChangedSignal>(this, &DevModeComponent::OnDevModeChanged);
}

void DevModeComponent::Awake() {
    GetObject().SetActive(_devModeManager->IsDevMode());
}

void DevModeComponent::OnDevModeChanged(const DevModeChangedSignal& signal) {
    GetObject().SetActive(signal.Flag);
}

}  // namespace Game::UI
