/*
 * Declares the signal for a change of language and binds the LocalizationSystem, with the settings
 * bound for its constructor alone.
 */
#include "game/core/localization/LocalizationSystemInstaller.h"

#include "game/core/LogSystem.h"

namespace Game::Systems {

BRENNVALE_COMPONENT(LocalizationSystemInstaller, Engine::Installer);

void LocalizationSystemInstaller::InstallBindings(Engine::Container& container) {
    container.Signals().Declare<LocalizationChangedSignal>();
    container.BindValue(Settings).WhenInjectedInto<LocalizationSystem>();
    container.Bind<LocalizationSystem>();
}

}  // namespace Game::Systems
