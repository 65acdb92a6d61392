#pragma once

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "engine/data/Preferences.h"
#include "engine/signals/SignalBus.h"
#include "engine/time/Clock.h"
#include "game/persistence/save/SaveProfiles.h"

namespace Game::Managers::SaveManager {

// Keeps the player's progress in the device's preferences store: an entry for each profile and one for what
// is common. Lives for the whole run and is bound before everything that writes to the save, so that its
// `Dispose` comes after theirs. Every save writes everything, in one step: a kill at any moment leaves the
// last save or this one. Fires SaveSignal before and PostSaveSignal after.
class PrefsSaveManager final : public SaveProfiles,
                               public Engine::IInitializable,
                               public Engine::ILateTickable,
                               public Engine::IDisposable {
public:
    struct Settings {
        // The entry of what is common to all profiles.
        std::string PreferenceName = "data";

        void Fields(Engine::FieldVisitor& visit);
    };

    PrefsSaveManager(const Settings& settings, Engine::Preferences& preferences, Engine::SignalBus& signalBus,
                     const Engine::Clock& clock);

    void Initialize() override {}
    void LateTick() override;
    void Dispose() override;

    void Save(bool force) override;
    std::string GetBytes() const override;

private:
    std::unique_ptr<FileSaveStorage> MakeStorage() const override;
    std::unique_ptr<FileSaveStorage> LoadContainerFromPrefs(const std::string& key);
    void StoreContainer(const std::string& key, const FileSaveStorage& storage);
    void SaveImpl();

    Settings _settings;
    Engine::Preferences& _preferences;
    Engine::SignalBus& _signalBus;
    const Engine::Clock& _clock;
    bool _markForSave = false;
    // After a failure, in the clock's real time.
    double _nextAttempt = 0;
};

}  // namespace Game::Managers::SaveManager
