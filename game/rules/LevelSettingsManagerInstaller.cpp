/*
 * Declares two level settings signals on the container's bus, then binds the class that manages
 * those settings.
 */
#include "game/rules/LevelSettingsManagerInstaller.h"

#include "game/persistence/remote/RemoteSettingsManager.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/rules/LevelSettingsManager.h"
#include "game/rules/LevelSettingsSignals.h"

namespace Game::Managers::LevelSettingsManager {

BRENNVALE_COMPONENT(LevelSettingsManagerInstaller, Engine::Installer);

void LevelSettingsManagerInstaller::InstallBindings(Engine::Container& container) {
    // Both signals are declared before the manager is bound, so the bus knows them by then.
    container.Signals().Declare<LevelSettingsInitializedSignal>();
    container.Signals().Declare<LevelSettingsUpdatedSignal>();
    container.Bind<LevelSettingsManager>();
}

}  // namespace Game::Managers::LevelSettingsManager
