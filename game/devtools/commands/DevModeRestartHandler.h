#pragma once

#include "engine/container/Hooks.h"
#include "game/shared/DevModeSignals.h"

namespace Engine {
class SignalBus;
}
namespace Game::UI {
class GameWindowManagerMirror;
}

namespace Game::Managers::GameManager {

class GameManager;

// Loads the level anew.
class DevModeRestartHandler final : public Engine::IInitializable {
public:
    DevModeRestartHandler(Engine::SignalBus& signalBus, GameManager& gameManager,
                          UI::GameWindowManagerMirror& gameWindows)
        : _signalBus(signalBus), _gameManager(gameManager), _gameWindows(gameWindows) {}
    void Initialize() override;

private:
    void OnDevModeCommand(const DevModeCommandSignal& signal);

    Engine::SignalBus& _signalBus;
    GameManager& _gameManager;
    UI::GameWindowManagerMirror& _gameWindows;
};

}  // namespace Game::Managers::GameManager
