/*
 * Declares a component that couples an object's visibility to the developer mode. Construct has to
 * come before Awake, which uses the manager it stores.
 */
#pragma once

#include "engine/scene/Component.h"
#include "game/core/Forward.h"
#include "game/shared/Forward.h"

namespace Game::UI {

// Shows its object in developer mode only.
class DevModeComponent final : public Engine::Component {
public:
    void Construct(Engine::SignalBus& signalBus,
                   const Managers::DevModeManager::DevModeManager& devModeManager);
    void Awake() override;

private:
    void OnDevModeChanged(const DevModeChangedSignal& signal);

    const Managers::DevModeManager::DevModeManager* _devModeManager = nullptr;
};

}  // namespace Game::UI
