/*
 * Declares the three save signals, then binds the settings, the save manager and the two handlers
 * that work with it.
 */
#include "game/persistence/save/SaveManagerInstaller.h"

#include "engine/fields/FieldVisitor.h"
#include "game/persistence/cloud/GooglePlaySaveHandler.h"
#include "game/persistence/save/SaveChangeHandler.h"
#include "game/persistence/save/SaveSignals.h"

namespace Game::Managers::SaveManager {

BRENNVALE_COMPONENT(SaveManagerInstaller, Engine::Installer);

void SaveManagerInstaller::Fields(Engine::FieldVisitor& visit) {
    visit("PrefsSettings", PrefsSettings);
}

void SaveManagerInstaller::InstallBindings(Engine::Container& container) {
    container.Signals().Declare<SaveSignal>();
    container.Signals().Declare<PostSaveSignal>();
    container.Signals().Declare<ProfileReplacedSignal>();
    // The constructor of `PrefsSaveManager` takes these settings.
    container.BindValue(PrefsSettings);
    // Other classes ask for `ISaveManager`, as `SaveChangeHandler` does, and do not depend on
    // where the save is kept.
    container.Bind<PrefsSaveManager>().As<ISaveManager>();
    container.Bind<SaveChangeHandler>();
    container.Bind<GooglePlaySaveHandler>();
}

}  // namespace Game::Managers::SaveManager
