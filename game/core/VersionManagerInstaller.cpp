/*
 * Offers the version to a field visitor, and at binding time writes its text to the log and puts
 * the whole value into the container.
 */
#include "game/core/VersionManagerInstaller.h"

#include "engine/fields/FieldVisitor.h"
#include "game/core/LogSystem.h"

namespace Game::Managers::VersionManager {

BRENNVALE_COMPONENT(VersionManagerInstaller, Engine::Installer);

void VersionManagerInstaller::Fields(Engine::FieldVisitor& visit) {
    visit("Version", Version);
}

void VersionManagerInstaller::InstallBindings(Engine::Container& container) {
    Systems::LogSystem::Info("Version: " + Version.Version);
    container.BindValue(Version);
}

}  // namespace Game::Managers::VersionManager
