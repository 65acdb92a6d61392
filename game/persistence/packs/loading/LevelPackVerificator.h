#pragma once

#include <cstdint>
#include <map>
#include <set>
#include <string>
#include <string_view>

#include "engine/Forward.h"
#include "engine/async/RoutineRunner.h"
#include "engine/container/Container.h"
#include "engine/net/Http.h"
#include "game/persistence/Forward.h"
#include "game/shared/Forward.h"

namespace Game::Managers::PackManager {

// Compares the files of level packs with the checksums that the pack server publishes for this version of the
// game, each pack with a list of its own. It reads the lists when the game starts and whenever the level
// group changes, and waits as long as the network is away. VerificationDataLoadedSignal tells of each list
// that it is known.
class LevelPackVerificator final : public Engine::IInitializable, public Engine::IDisposable {
public:
    LevelPackVerificator(Engine::RoutineRunner& runner, Engine::HttpClient& http,
                         const NetworkManager::INetworkManager& networkManager,
                         Engine::Named<int, "CountPack"> countPack, const UrlSettings& urls,
                         const VersionManager::GameVersion& version, Engine::SignalBus& signalBus,
                         const Systems::LogSystem& logSystem, const Engine::Clock& clock);

    void Initialize() override;
    void Dispose() override;

    // Whether the pack's list was read, or the server has none.
    bool IsKnown(int number) const { return _known.contains(number); }

    enum class EChecksum {
        // The pack's list has still to come.
        Awaited,
        // The server has no list, or not of both files.
        Unpublished,
        Same,
        Other,
    };
    // Pack 1 needs no check, here and below.
    EChecksum CheckLevelPackChecksum(const LevelPack& pack) const;
    // Whether the pack's files were made for this version.
    bool CheckLevelPackVersion(const LevelPack& pack) const;
    // Fetches the pack's list, once, as soon as the network is there.
    Engine::Routine ReadList(int number);
    // Somebody waits for a list: the next attempt comes at once.
    void Hurry() { _isHurried = true; }
    // Whether a list that is known already says that the file should be another.
    bool IsDamagedBundle(const LevelPack& pack) const;
    bool IsDamagedSettings(const LevelPack& pack) const;
    // What a download of this file may take at most: somewhat more than its published size, since the list
    // may be older than the file.
    std::int64_t MostBytes(const std::string& name) const;

private:
    void StartReading();
    Engine::Routine LoadingVerificator();
    // Shorter when somebody waits.
    Engine::Routine Pause(double seconds);
    void AddEntries(std::string_view text);
    EChecksum Compare(const std::string& name, const std::string& checksum) const;

    Engine::RoutineRunner& _runner;
    Engine::HttpClient& _http;
    const NetworkManager::INetworkManager& _networkManager;
    int _countPack;
    std::string _url;
    const VersionManager::GameVersion& _version;
    Engine::SignalBus& _signalBus;
    const Systems::LogSystem& _logSystem;
    const Engine::Clock& _clock;
    struct Published {
        std::string checksum;
        // 0 if the list does not tell.
        std::int64_t size = 0;
    };
    // The lists of all packs together.
    std::map<std::string, Published, std::less<>> _dictionary;
    // The packs whose lists were read, or are missing.
    std::set<int> _known;
    Engine::RoutineHandle _verificator;
    bool _isHurried = false;
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Managers::PackManager
