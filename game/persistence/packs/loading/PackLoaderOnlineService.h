#pragma once

#include <string>

#include "engine/Forward.h"
#include "engine/data/Files.h"
#include "engine/net/Http.h"
#include "engine/signals/SignalBus.h"
#include "game/persistence/Forward.h"
#include "game/persistence/packs/loading/PackLoader.h"
#include "game/shared/Forward.h"

namespace Game::Managers::PackManager {

// Downloads level packs and loads them. It gives up only what the server does not have. Whatever else goes
// wrong, the file is fetched again once the network is there and the disk has room, after pauses that grow.
// The first failure after each request is told by NetworkErrorSignal, SpaceErrorSignal or
// FailedLoadingLevelPackSignal, the others only by the log.
class PackLoaderOnlineService final : public PackLoader {
public:
    PackLoaderOnlineService(Engine::RoutineRunner& runner, Engine::HttpClient& http, Engine::Assets& assets,
                            NetworkManager::INetworkManager& networkManager,
                            const FreeSpaceManager::IFreeSpaceManager& freeSpaceManager,
                            LevelPackVerificator& verificator, const UrlSettings& urls,
                            const VersionManager::GameVersion& version, const Engine::AppFolders& folders,
                            Engine::SignalBus& signalBus, const Systems::LogSystem& logSystem,
                            const Engine::Clock& clock);

    void Load(LevelPack& pack) override;
    // The player asks again for a pack that is on its way.
    void Hurry();
    void Remove(LevelPack& pack) override;
    float GetDownloadProgress() const override { return _download.Progress().Percentage() / 100; }
    float GetDownloadProgressInMegabytes() const;
    float GetDownloadTotalInMegabytes() const;

private:
    enum class EFile { Scenes, Settings };

    Engine::Routine LoadPack(LevelPack& pack) override;
    // Ends once the pack has the bundle, or the server lacks the file.
    Engine::Routine LoadFile(LevelPack& pack, EFile file);
    // Hands a downloaded bundle to the pack. Nothing is handed over if it is not the published one.
    Engine::Routine OpenFile(LevelPack& pack, EFile file);
    static bool HasFile(const LevelPack& pack, EFile file);
    static void Fail(LevelPack& pack, EFile file);
    // Shorter when the player asks.
    Engine::Routine Pause(double seconds);
    bool IsPossible() const;
    void Report(const LevelPack& pack, const Engine::HttpResult& answer, EFile file);

    Engine::HttpClient& _http;
    Engine::Assets& _assets;
    NetworkManager::INetworkManager& _networkManager;
    const FreeSpaceManager::IFreeSpaceManager& _freeSpaceManager;
    LevelPackVerificator& _verificator;
    std::string _url;
    const VersionManager::GameVersion& _version;
    const Engine::AppFolders& _folders;
    Engine::SignalBus& _signalBus;
    const Systems::LogSystem& _logSystem;
    const Engine::Clock& _clock;
    // No failure has been told since somebody asked for a pack.
    bool _isAskedFor = false;
    bool _isHurried = false;
    // Of the latest file.
    Engine::HttpRequest _download;
};

}  // namespace Game::Managers::PackManager
