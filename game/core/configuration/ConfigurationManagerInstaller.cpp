/*
 * Gives the settings read on the installer to ConfigurationManager alone, then binds the manager,
 * whose constructor loads the files they list.
 */
#include "game/core/configuration/ConfigurationManagerInstaller.h"

#include "engine/data/Files.h"

namespace Game::Managers::ConfigurationManager {

BRENNVALE_COMPONENT(ConfigurationManagerInstaller, Engine::Installer);

void ConfigurationManagerInstaller::InstallBindings(Engine::Container& container) {
    container.BindValue(Settings).WhenInjectedInto<ConfigurationManager>();
    container.Bind<ConfigurationManager>();
}

}  // namespace Game::Managers::ConfigurationManager
