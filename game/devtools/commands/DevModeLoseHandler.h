/*
 * Declares the listener that ends a level through its clock: it touches the time and the pause
 * window and does not change the game state itself.
 */
#pragma once

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "game/level/Forward.h"
#include "game/shared/DevModeSignals.h"
#include "game/windows/Forward.h"

namespace Game::Managers::TimeManager {

// Leaves the level a second.
class DevModeLoseHandler final : public Engine::IInitializable {
public:
    DevModeLoseHandler(Engine::SignalBus& signalBus, Level::ILevelTime& time,
                       UI::GameWindowManager& windowManager)
        : _signalBus(signalBus), _time(time), _windowManager(windowManager) {}
    void Initialize() override;

private:
    void OnDevModeCommand(const DevModeCommandSignal& signal);

    Engine::SignalBus& _signalBus;
    Level::ILevelTime& _time;
    // The manager itself, not the mirror, so there is no null test; it has to outlive the handler.
    UI::GameWindowManager& _windowManager;
};

}  // namespace Game::Managers::TimeManager
