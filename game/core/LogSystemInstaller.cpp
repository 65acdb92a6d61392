/*
 * Offers the two log thresholds as named fields and binds them, together with the log that takes
 * them.
 */
#include "game/core/LogSystemInstaller.h"

#include "engine/fields/FieldVisitor.h"
#include "game/core/GameVersion.h"

namespace Game::Systems {

BRENNVALE_COMPONENT(LogSystemInstaller, Engine::Installer);

void LogSystemInstaller::Fields(Engine::FieldVisitor& visit) {
    visit("LogLevelQA", Settings.LogLevelQA)("LogLevelProd", Settings.LogLevelProd);
}

void LogSystemInstaller::InstallBindings(Engine::Container& container) {
    // The condition keeps this binding from classes other than LogSystem.
    container.BindValue(Settings).WhenInjectedInto<LogSystem>();
    container.Bind<LogSystem>();
}

}  // namespace Game::Systems
