#pragma once

#include "engine/scene/Component.h"
#include "game/core/Forward.h"

namespace Game::UI {

// Turns developer mode on and off. It announces the mode whenever its scene begins.
class DevModeSwitcher final : public Engine::Component {
public:
    void Construct(Engine::SignalBus& signalBus,
                   const Managers::DevModeManager::DevModeManager& devModeManager);
    void Awake() override;

private:
    void Announce(bool isOn);

    Engine::SignalBus* _signalBus = nullptr;
    const Managers::DevModeManager::DevModeManager* _devModeManager = nullptr;
};

}  // namespace Game::UI
