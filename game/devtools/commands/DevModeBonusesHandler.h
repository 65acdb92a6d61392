/*
 * Declares a listener for developer commands that passes its gifts on to two managers and stores
 * no counts itself.
 */
#pragma once

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "game/rules/Forward.h"
#include "game/shared/DevModeSignals.h"
#include "game/windows/Forward.h"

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
    // Subscribes to the signal. Until this has run, the handler hears no command.
    void Initialize() override;

private:
    void OnDevModeCommand(const DevModeCommandSignal& signal);

    Engine::SignalBus& _signalBus;
    // Held instead of the window manager itself, because there may be none at the time; GetManager
    // is asked anew for each command.
    UI::GameWindowManagerMirror& _gameWindows;
    BonusManager::BonusManager& _bonusManager;
    BoosterManager::BoosterManager& _boosterManager;
};

}  // namespace Game::Managers::DevModeManager
