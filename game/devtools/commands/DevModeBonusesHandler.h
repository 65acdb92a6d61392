#pragma once

#include "engine/container/Hooks.h"
#include "game/shared/DevModeSignals.h"

namespace Engine {
class SignalBus;
}
namespace Game::Managers::BonusManager {
class BonusManager;
}
namespace Game::Managers::BoosterManager {
class BoosterManager;
}
namespace Game::UI {
class GameWindowManagerMirror;
}

namespace Game::Managers::DevModeManager {

// Gives ten hammers and ten of each booster.
class DevModeBonusesHandler final : public Engine::IInitializable {
public:
    DevModeBonusesHandler(Engine::SignalBus& signalBus, UI::GameWindowManagerMirror& gameWindows,
                          BonusManager::BonusManager& bonusManager,
                          BoosterManager::BoosterManager& boosterManager)
        : _signalBus(signalBus),
          _gameWindows(gameWindows),
          _bonusManager(bonusManager),
          _boosterManager(boosterManager) {}
    void Initialize() override;

private:
    void OnDevModeCommand(const DevModeCommandSignal& signal);

    Engine::SignalBus& _signalBus;
    UI::GameWindowManagerMirror& _gameWindows;
    BonusManager::BonusManager& _bonusManager;
    BoosterManager::BoosterManager& _boosterManager;
};

}  // namespace Game::Managers::DevModeManager
