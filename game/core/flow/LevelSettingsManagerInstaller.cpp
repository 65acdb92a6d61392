/*
 * Declares the signals for settings that have arrived or were updated, and binds the manager
 * together with the `PlayedLevel` it works on.
 */
#include "game/core/flow/LevelSettingsManagerInstaller.h"

#include "game/core/flow/LevelSettingsManager.h"
#include "game/persistence/remote/RemoteSettingsManager.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/shared/LevelSettingsSignals.h"

namespace Game::Managers::LevelSettingsManager {

BRENNVALE_COMPONENT(LevelSettingsManagerInstaller, Engine::Installer);

void LevelSettingsManagerInstaller::InstallBindings(Engine::Container& container) {
    container.Signals().Declare<LevelSettingsInitializedSignal>();
    container.Signals().Declare<LevelSettingsUpdatedSignal>();
    // Index 0 is only a start value; the manager takes this object by reference and overwrites it
    // in its first `Load`.
    container.BindValue(PlayedLevel());
    container.Bind<LevelSettingsManager>();
}

}  // namespace Game::Managers::LevelSettingsManager
