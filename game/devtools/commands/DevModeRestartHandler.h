/*
 * Declares the listener that turns a developer command into a change of the game state. The
 * loading itself is left to whoever acts on that state.
 */
#pragma once

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "game/core/Forward.h"
#include "game/shared/DevModeSignals.h"
#include "game/windows/Forward.h"

namespace Game::Managers::GameManager {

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
    // Asked at each command, as the window manager it leads to can be absent.
    UI::GameWindowManagerMirror& _gameWindows;
};

}  // namespace Game::Managers::GameManager
