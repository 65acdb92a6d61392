/*
 * Builds the container that the save manager runs in during a test and steps it by hand. The
 * constructor only declares and binds; Start then injects and initializes, so further signals and
 * bindings belong between the two, and frames and saves come after.
 */
#pragma once

#include "engine/container/Container.h"
#include "engine/data/Preferences.h"
#include "engine/time/Clock.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/persistence/save/PrefsSaveManager.h"
#include "game/persistence/save/SaveSignals.h"
#include "game/shared/GameVersion.h"
#include "game/shared/LogSystem.h"

namespace TestSupport {

// The root context of one run of the game with its save, in a folder that may outlive it. A test binds what
// else it needs and calls `Start`.
class SavingRoot final {
public:
    explicit SavingRoot(const std::filesystem::path& folder) : preferences(folder / "preferences.json") {
        using namespace Game::Managers::SaveManager;
        container.Signals().Declare<SaveSignal>();
        container.Signals().Declare<PostSaveSignal>();
        container.Signals().Declare<ProfileReplacedSignal>();
        container.BindInstance(preferences);
        container.BindInstance(clock);
        container.BindValue(Game::Managers::VersionManager::GameVersion{"1.4.2"});
        container.BindValue(Game::Systems::LogSettings());
        container.Bind<Game::Systems::LogSystem>();
        container.BindValue(PrefsSaveManager::Settings());
        container.Bind<PrefsSaveManager>().As<ISaveManager>();
    }

    void Start() {
        container.InjectAll();
        container.InitializeAll();
    }

    // The clock moves first, so that Tick and LateTick already see the new time.
    void Frame(double seconds = 1.0 / 60) {
        clock.Advance(seconds);
        container.Tick();
        container.LateTick();
    }

    Game::Managers::SaveManager::ISaveManager& Saves() {
        return container.Resolve<Game::Managers::SaveManager::ISaveManager>();
    }
    // Needs an active storage: the pointer is null once all profiles have been removed.
    Game::Managers::SaveManager::ISaveStorage& Active() { return *Saves().GetActiveStorage(); }

    // The clock and the preferences are bound as instances, so they stand before the container and
    // are destroyed after it.
    Engine::Clock clock{1.8e9};
    Engine::Preferences preferences;
    Engine::Container container{"root"};
};

}  // namespace TestSupport
