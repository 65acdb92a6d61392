#pragma once

#include "engine/container/Hooks.h"
#include "game/shared/DevModeSignals.h"

namespace Engine {
class SignalBus;
}
namespace Game::Level {
class ILevelTime;
}
namespace Game::UI {
class GameWindowManager;
}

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
    UI::GameWindowManager& _windowManager;
};

}  // namespace Game::Managers::TimeManager
