#pragma once

#include <optional>

#include "engine/data/Files.h"
#include "engine/signals/SignalBus.h"
#include "game/persistence/Forward.h"
#include "game/persistence/packs/loading/PackFiles.h"
#include "game/persistence/packs/loading/PackLoader.h"
#include "game/shared/Forward.h"

namespace Game::Managers::PackManager {

// Loads level packs that are on the device: pack 1 from the application, the others from what was downloaded.
// What cannot be loaded goes on to the online loader; a pack 1 that came from there takes the place of a
// damaged one.
class PackLoaderOfflineService final : public PackLoader {
public:
    struct Settings {
        // The application brings every pack.
        bool AllLevelpack = false;
        LoadMethod BuiltIn = LoadMethod::File;
    };

    PackLoaderOfflineService(Engine::RoutineRunner& runner, Engine::Assets& assets,
                             PackLoaderOnlineService& loaderOnlineService,
                             const LevelPackVerificator& levelPackVerificator, const Settings& settings,
                             const Engine::AppFolders& folders, const VersionManager::GameVersion& version,
                             Engine::SignalBus& signalBus, const Systems::LogSystem& logSystem);

    float GetDownloadProgress() const override;

private:
    Engine::Routine LoadPack(LevelPack& pack) override;
    // The pack is loaded afterwards if both bundles can be opened.
    Engine::Routine Open(LevelPack& pack, PackFiles files);
    void Redirect(LevelPack& pack);

    Engine::Assets& _assets;
    PackLoaderOnlineService& _loaderOnlineService;
    const LevelPackVerificator& _levelPackVerificator;
    Settings _settings;
    const Engine::AppFolders& _folders;
    const VersionManager::GameVersion& _version;
    Engine::SignalBus& _signalBus;
    const Systems::LogSystem& _logSystem;
    std::optional<Engine::AsyncOperation> _scenesLoad;
};

}  // namespace Game::Managers::PackManager
