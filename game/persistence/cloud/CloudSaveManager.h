#pragma once

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "engine/signals/SignalBus.h"
#include "game/persistence/cloud/ISocialPlatform.h"
#include "game/persistence/save/SaveProfiles.h"

namespace Game::Managers::SaveManager {

// Keeps the player's progress in saved games of a social platform, one for each profile and one for what is
// common. An alternative to PrefsSaveManager; it writes at every request and makes no profile by itself, so
// there may be no active one.
class CloudSaveManager : public SaveProfiles, public Engine::IInitializable, public Engine::IDisposable {
public:
    struct Settings {
        // The saved game of what is common to all profiles.
        std::string PreferenceName = "data";
        void Fields(Engine::FieldVisitor& visit);
    };

    void Initialize() override {}
    void Dispose() override { Save(true); }

    void Save(bool force) override;
    // Throws std::logic_error.
    std::string GetBytes() const override;

protected:
    // `form`: what the platform's containers are called in their bytes.
    CloudSaveManager(const Settings& settings, Engine::SignalBus& signalBus,
                     SocialPlatformManager::ISocialPlatform& socialPlatform, const ContainerForm& form);

private:
    std::unique_ptr<FileSaveStorage> MakeStorage() const override;
    // Null if there is no such saved game or it is none of ours.
    std::unique_ptr<FileSaveStorage> LoadContainer(const std::string& saveName) const;

    Settings _settings;
    Engine::SignalBus& _signalBus;
    SocialPlatformManager::ISocialPlatform& _socialPlatform;
    ContainerForm _form;
};

namespace GooglePlayManager {

class GooglePlaySaveManager final : public CloudSaveManager {
public:
    GooglePlaySaveManager(const Settings& settings, Engine::SignalBus& signalBus,
                          SocialPlatformManager::ISocialPlatform& socialPlatform);
};

}  // namespace GooglePlayManager

namespace iCloudManager {

class iCloudSaveManager final : public CloudSaveManager {
public:
    iCloudSaveManager(Engine::SignalBus& signalBus, const Settings& settings,
                      SocialPlatformManager::ISocialPlatform& socialPlatform);
};

}  // namespace iCloudManager

}  // namespace Game::Managers::SaveManager
