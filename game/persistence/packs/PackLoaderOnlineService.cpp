/*
 * Downloads a pack as two files, first the scenes and then the settings, in a routine that waits
 * without blocking. Each file is fetched, opened as a bundle, given to the pack and checked for
 * damage, and this is repeated until it passes. LoadPack therefore announces the pack as loaded
 * only when both files are good. Failed transfers are also reported as signals, so that other code
 * can tell the player about space or network trouble.
 */
#include "game/persistence/packs/PackLoaderOnlineService.h"

#include <fmt/format.h>

#include <optional>

#include "game/persistence/packs/IFreeSpaceManager.h"
#include "game/persistence/packs/LevelPack.h"
#include "game/persistence/packs/LevelPackVerificator.h"
#include "game/persistence/packs/PackFiles.h"
#include "game/persistence/packs/PackSignals.h"
#include "game/persistence/packs/UrlSettings.h"
#include "game/shared/GameVersion.h"
#include "game/shared/INetworkManager.h"
#include "game/shared/LogSystem.h"
#include "game/shared/NetworkSignals.h"

namespace Game::Managers::PackManager {
namespace {

// After a transfer that failed. The next try still waits for IsPossible, so the routine stays idle
// while the network is known to be away.
constexpr double secondsAfterFailure = 0.5;
// After a file that is complete but wrong, such as the login page of a public network.
constexpr double secondsAfterWrongFile = 5;
// Decimal megabytes: 2,500,000 bytes are shown as 2.5.
constexpr float bytesInMegabyte = 1'000'000;

// Other leaves the switch by break, so it shares the last return with any value that is not
// listed.
std::string_view NameOf(Engine::HttpFailure failure) {
    switch (failure) {
        case Engine::HttpFailure::None:
            return "None";
        case Engine::HttpFailure::Status:
            return "Status";
        case Engine::HttpFailure::Network:
            return "Network";
        case Engine::HttpFailure::File:
            return "File";
        case Engine::HttpFailure::Other:
            break;
    }
    return "Other";
}

}  // namespace

PackLoaderOnlineService::PackLoaderOnlineService(
    Engine::RoutineRunner& runner, Engine::HttpClient& http, Engine::Assets& assets,
    const NetworkManager::INetworkManager& networkManager,
    const FreeSpaceManager::IFreeSpaceManager& freeSpaceManager, const LevelPackVerificator& verificator,
    const UrlSettings& urls, const VersionManager::GameVersion& version, const Engine::AppFolders& folders,
    Engine::SignalBus& signalBus, const Systems::LogSystem& logSystem)
    : PackLoader(runner),
      _http(http),
      _assets(assets),
      _networkManager(networkManager),
      _freeSpaceManager(freeSpaceManager),
      _verificator(verificator),
      _url(urls.UrlPackServer),
      _version(version),
      _folders(folders),
      _signalBus(signalBus),
      _logSystem(logSystem) {}

// The signal is fired only for a pack that was really held here, as the collector also calls this
// for packs that are not being downloaded.
void PackLoaderOnlineService::Remove(LevelPack& pack) {
    if (!Contains(pack)) return;
    PackLoader::Remove(pack);
    _signalBus.Fire(Signals::StoppedLoadingLevelPackSignal{pack.Number()});
}

// Refers to the current transfer alone. _download is replaced for each file and each new try, so
// the figures start over when the settings follow the scenes.
float PackLoaderOnlineService::GetDownloadProgressInMegabytes() const {
    return static_cast<float>(_download.Progress().received) / bytesInMegabyte;
}

float PackLoaderOnlineService::GetDownloadTotalInMegabytes() const {
    return static_cast<float>(_download.Progress().total) / bytesInMegabyte;
}

bool PackLoaderOnlineService::IsPossible() const {
    return _networkManager.IsNetworkAviability() && _freeSpaceManager.IsAviabilityFreeSpace();
}

Engine::Routine PackLoaderOnlineService::LoadPack(LevelPack& pack) {
    // Copied, so that the last signal does not have to read it from the pack after the long waits.
    const int number = pack.Number();
    _logSystem.LogTrace(fmt::format("Start load {} {}", LevelPack::className, number));
    _signalBus.Fire(Signals::StartedLoadingLevelPackSignal{number});
    co_await LoadFile(pack, EFile::Scenes);
    co_await LoadFile(pack, EFile::Settings);
    // Set before the signal, because the collector writes the pack's settings to the save when it
    // receives it.
    pack.Setting()->Version = _version.Version;
    _signalBus.Fire(Signals::LoadedLevelPackSignal{number});
}

// Returns only on success; there is no limit to the number of tries.
Engine::Routine PackLoaderOnlineService::LoadFile(LevelPack& pack, EFile file) {
    const bool isSettings = file == EFile::Settings;
    const auto files = DownloadedFiles(_folders, pack.Number());
    const auto& target = isSettings ? files.Settings : files.Scenes;
    // Both files share one address, which contains the game version and the pack number; the
    // settings file adds its ending.
    const std::string address =
        PackAddress(_url, _version.Version, pack.Number()) + (isSettings ? settingsEnding : "");
    const auto fail = [&] { isSettings ? pack.FailedSettings() : pack.FailedBundle(); };
    // The transfer ends with the routine.
    Engine::Lifetime life;

    while (true) {
        // Checked before every try, so a download that broke off is not repeated until there is
        // both network and free space.
        co_await Engine::Until([this] { return IsPossible(); });
        std::optional<Engine::HttpResult> answer;
        // The callback writes into a local of this routine, which is why the transfer must not
        // outlive it.
        _download =
            _http.Download(address, target, life.GetToken(), [&](const auto& result) { answer = result; });
        co_await Engine::Until([&] { return answer.has_value(); });
        if (!answer->IsSuccess()) {
            fail();
            Report(*answer, file);
            co_await Engine::RealSeconds(secondsAfterFailure);
            continue;
        }

        OpeningBundle bundle(_assets, target);
        co_await bundle.Operation();
        if (bundle.IsOpen()) {
            // The pack gets the bundle before the check, because the verificator examines the pack
            // and not the file. If it turns out damaged, fail() below tells the pack so.
            isSettings ? pack.LoadedSettings(bundle.Take()) : pack.LoadedBundle(bundle.Take());
            const bool isDamaged =
                isSettings ? _verificator.IsDamagedSettings(pack) : _verificator.IsDamagedBundle(pack);
            if (!isDamaged) co_return;
        }
        // Reached when the file did not open as a bundle or was found damaged. The transfer itself
        // succeeded, hence the longer pause before the same address is tried again.
        _logSystem.LogError(fmt::format("{} did not bring what it should", address));
        fail();
        co_await Engine::RealSeconds(secondsAfterWrongFile);
    }
}

void PackLoaderOnlineService::Report(const Engine::HttpResult& failure, EFile file) {
    _logSystem.LogError(fmt::format("Error type: {}", NameOf(failure.failure)),
                        fmt::format("Error downloading {} data: {}",
                                    file == EFile::Settings ? "settings" : "bundle", failure.message));
    using Engine::HttpFailure;
    // A failure with the file is announced as a lack of space, and one of network or status as a
    // network error. The remaining kinds are only logged.
    if (failure.failure == HttpFailure::File) {
        _signalBus.Fire(FreeSpaceManager::SpaceErrorSignal{});
    } else if (failure.failure == HttpFailure::Network || failure.failure == HttpFailure::Status) {
        _signalBus.Fire(NetworkManager::NetworkErrorSignal{});
    }
}

}  // namespace Game::Managers::PackManager
