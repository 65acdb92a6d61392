/*
 * Keeps the developer mode flag up to date by signal and decides once, at construction, whether
 * the switcher may be shown. The installer declares the signals and binds settings and manager;
 * Initialize subscribes, and each DevModeChangedSignal after that overwrites the flag.
 */
#include "game/core/developer/DevModeManager.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Context.h"
#include "engine/signals/SignalBus.h"
#include "game/shared/GameVersion.h"

namespace Game::Managers::DevModeManager {

// Setting and build both have to allow the switcher: with ShowDevModeSwitcher true and a Prod
// version the result is still false.
DevModeManager::DevModeManager(const DevModeSettings& settings, const VersionManager::GameVersion& version,
                               Engine::SignalBus& signalBus)
    : _signalBus(signalBus),
      _showDevModeSwitcher(settings.ShowDevModeSwitcher &&
                           version.VersionType != VersionManager::GameVersionType::Prod) {}

void DevModeManager::Initialize() {
    _signalBus.Subscribe<DevModeChangedSignal>(this, &DevModeManager::OnDevModeChanged);
}

class DevModeManagerInstaller final : public Engine::Installer {
    void Fields(Engine::FieldVisitor& visit) override {
        visit("ShowDevModeSwitcher", _settings.ShowDevModeSwitcher);
    }
    void InstallBindings(Engine::Container& container) override {
        container.Signals().Declare<DevModeChangedSignal>();
        // DevModeManager does not subscribe to this one; it is only declared here.
        container.Signals().Declare<DevModeCommandSignal>();
        container.BindValue(_settings).WhenInjectedInto<DevModeManager>();
        container.Bind<DevModeManager>();
    }

    DevModeSettings _settings;
};
BRENNVALE_COMPONENT(DevModeManagerInstaller, Engine::Installer);

}  // namespace Game::Managers::DevModeManager
