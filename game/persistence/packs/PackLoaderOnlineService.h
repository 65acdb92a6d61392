#pragma once

#include <string>

#include "engine/data/Files.h"
#include "engine/net/Http.h"
#include "engine/signals/SignalBus.h"
#include "game/persistence/packs/PackLoader.h"

namespace Game::Managers::FreeSpaceManager {
class IFreeSpaceManager;
}
namespace Game::Managers::NetworkManager {
class INetworkManager;
}
namespace Game::Managers::VersionManager {
struct GameVersion;
}
namespace Game::Systems {
class LogSystem;
}

namespace Game::Managers::PackManager {

class LevelPackVerificator;
struct UrlSettings;

// Downloads level packs and loads them. It never gives up: whatever goes wrong, the file is fetched again
// once the network is there and the disk has room. NetworkErrorSignal and SpaceErrorSignal tell of failures.
class PackLoaderOnlineService final : public PackLoader {
public:
    PackLoaderOnlineService(Engine::RoutineRunner& runner, Engine::HttpClient& http, Engine::Assets& assets,
                            const NetworkManager::INetworkManager& networkManager,
                            const FreeSpaceManager::IFreeSpaceManager& freeSpaceManager,
                            const LevelPackVerificator& verificator, const UrlSettings& urls,
                            const VersionManager::GameVersion& version, const Engine::AppFolders& folders,
                            Engine::SignalBus& signalBus, const Systems::LogSystem& logSystem);

    void Remove(LevelPack& pack) override;
    float GetDownloadProgress() const override { return _download.Progress().Percentage() / 100; }
    float GetDownloadProgressInMegabytes() const;
    float GetDownloadTotalInMegabytes() const;

private:
    enum class EFile { Scenes, Settings };

    Engine::Routine LoadPack(LevelPack& pack) override;
    // Ends once the pack has the bundle.
    Engine::Routine LoadFile(LevelPack& pack, EFile file);
    bool IsPossible() const;
    void Report(const Engine::HttpResult& failure, EFile file);

    Engine::HttpClient& _http;
    Engine::Assets& _assets;
    const NetworkManager::INetworkManager& _networkManager;
    const FreeSpaceManager::IFreeSpaceManager& _freeSpaceManager;
    const LevelPackVerificator& _verificator;
    std::string _url;
    const VersionManager::GameVersion& _version;
    const Engine::AppFolders& _folders;
    Engine::SignalBus& _signalBus;
    const Systems::LogSystem& _logSystem;
    // Of the latest file.
    Engine::HttpRequest _download;
};

}  // namespace Game::Managers::PackManager
