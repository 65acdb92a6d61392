#pragma once

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "game/shared/DevModeSignals.h"
#include "game/shared/Forward.h"

namespace Game::Managers::DevModeManager {

struct DevModeSettings {
    // Builds for players never show it.
    bool ShowDevModeSwitcher = true;
};

// Remembers whether developer mode is on. Every launch begins with it off.
class DevModeManager final : public Engine::IInitializable {
public:
    DevModeManager(const DevModeSettings& settings, const VersionManager::GameVersion& version,
                   Engine::SignalBus& signalBus);
    void Initialize() override;

    bool IsDevMode() const { return _devModeFlag; }
    bool IsShowDevModeSwitcher() const { return _showDevModeSwitcher; }

private:
    void OnDevModeChanged(const DevModeChangedSignal& signal) { _devModeFlag = signal.Flag; }

    Engine::SignalBus& _signalBus;
    bool _showDevModeSwitcher;
    bool _devModeFlag = false;
};

}  // namespace Game::Managers::DevModeManager
