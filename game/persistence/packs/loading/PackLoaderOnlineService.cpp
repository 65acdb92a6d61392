/*
 * Downloads the scenes' bundle of a pack and then its settings, and hands each to the pack once it
 * opens. LoadPack frames the work with signals, and LoadFile runs the attempts for one file: wait
 * for network and space, download, open and verify, report, pause. Load and Hurry set flags that
 * this routine reads: _isAskedFor lets Report signal one failure, and _isHurried cuts a pause
 * short. Removing the pack being loaded stops the routine and with it the transfer.
 */
#include "game/persistence/packs/loading/PackLoaderOnlineService.h"

#include <fmt/format.h>

#include <optional>
#include <utility>

#include "engine/time/Clock.h"
#include "game/persistence/packs/LevelPack.h"
#include "game/persistence/packs/PackSignals.h"
#include "game/persistence/packs/UrlSettings.h"
#include "game/persistence/packs/loading/GrowingPause.h"
#include "game/persistence/packs/loading/IFreeSpaceManager.h"
#include "game/persistence/packs/loading/LevelPackVerificator.h"
#include "game/persistence/packs/loading/PackFiles.h"
#include "game/shared/GameVersion.h"
#include "game/shared/INetworkManager.h"
#include "game/shared/LogSystem.h"
#include "game/shared/NetworkSignals.h"

namespace Game::Managers::PackManager {
namespace {

// The one status that ends the attempts for a file; after other failures LoadFile tries again.
constexpr int notFound = 404;
constexpr double firstPause = 1;
// In seconds, like firstPause: the growing pause is given one second to start from and one hour as
// its limit.
constexpr double longestPause = 3600;
// Decimal megabytes: 2,500,000 bytes are shown as 2.5.
constexpr float bytesInMegabyte = 1'000'000;

// Without a default case a compiler can warn when an enumerator is added but not named here.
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
    NetworkManager::INetworkManager& networkManager,
    const FreeSpaceManager::IFreeSpaceManager& freeSpaceManager, LevelPackVerificator& verificator,
    const UrlSettings& urls, const VersionManager::GameVersion& version, const Engine::AppFolders& folders,
    Engine::SignalBus& signalBus, const Systems::LogSystem& logSystem, const Engine::Clock& clock)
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
      _logSystem(logSystem),
      _clock(clock) {}

void PackLoaderOnlineService::Load(LevelPack& pack) {
    // Set before the pack is queued, because queueing can start the routine whose first failure
    // reads the flag.
    _isAskedFor = true;
    PackLoader::Load(pack);
}

void PackLoaderOnlineService::Hurry() {
    // The next failure is signalled again, as after a new Load; the queue itself stays as it is.
    _isAskedFor = true;
    _isHurried = true;
}

void PackLoaderOnlineService::Remove(LevelPack& pack) {
    // Has to be asked before the base class takes the pack out. Without it, the signal would also
    // go out for packs that this loader does not hold.
    if (!Contains(pack)) return;
    PackLoader::Remove(pack);
    _signalBus.Fire(Signals::StoppedLoadingLevelPackSignal{pack.Number()});
}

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
    const int number = pack.Number();
    _logSystem.LogTrace(fmt::format("Start load {} {}", LevelPack::className, number));
    _signalBus.Fire(Signals::StartedLoadingLevelPackSignal{number});
    co_await LoadFile(pack, EFile::Scenes);
    // Without the scenes the settings are not fetched, and the pack goes straight to the failure
    // below.
    if (HasFile(pack, EFile::Scenes)) co_await LoadFile(pack, EFile::Settings);
    if (!pack.IsLoad()) {
        // Reached when the server lacks one of the files. If that is the settings, the pack
        // already has its scenes, so the bundle is failed here too.
        pack.FailedBundle();
        _signalBus.Fire(Signals::StoppedLoadingLevelPackSignal{number});
        co_return;
    }
    // The offline loader compares this version to find out whether a download belongs to the
    // running application, so it is set before listeners hear of the pack.
    pack.Setting()->Version = _version.Version;
    _signalBus.Fire(Signals::LoadedLevelPackSignal{number});
}

Engine::Routine PackLoaderOnlineService::LoadFile(LevelPack& pack, EFile file) {
    const auto files = DownloadedFiles(_folders, pack.Number());
    const bool isSettings = file == EFile::Settings;
    const std::string ending = isSettings ? settingsEnding : "";
    // The ending follows the whole address: for version 1.4, pack 3 on Android, the settings are
    // at 1.4/android/levelpack3_settings below the server's url.
    const std::string address = PackAddress(_url, _version.Version, pack.Number()) + ending;
    // Lives outside the loop so that the pauses grow from one attempt to the next; the other file
    // begins with a new one.
    GrowingPause pause(firstPause, longestPause);
    // The transfer ends with the routine.
    Engine::Lifetime life;

    while (true) {
        // Asked before each attempt, since network or space can be lost during a pause.
        co_await Engine::Until([this] { return IsPossible(); });
        // New for each attempt; an answer left from the last one would end the wait below at once.
        std::optional<Engine::HttpResult> answer;
        const Engine::DownloadBounds bounds{
            _verificator.MostBytes(PackName(pack.Number()) + ending),
            [this](std::int64_t bytes) { return _freeSpaceManager.AviabilityNeedSpace(bytes); }};
        // The callback writes to a local of this routine, so the transfer must not outlive it; the
        // token of `life` ties the two together.
        _download = _http.Download(
            address, isSettings ? files.Settings : files.Scenes, life.GetToken(),
            [&](const auto& result) { answer = result; }, bounds);
        co_await Engine::Until([&] { return answer.has_value(); });
        if (answer->IsSuccess()) {
            co_await OpenFile(pack, file);
            if (HasFile(pack, file)) co_return;
            // The list may be older than the file.
            co_await _verificator.ReadList(pack.Number());
            // The file on disk is the same; only the list it is checked against has been read
            // anew, which saves a second download.
            co_await OpenFile(pack, file);
            if (HasFile(pack, file)) co_return;
            _logSystem.LogError(fmt::format("{} did not bring what it should", address));
        } else {
            Fail(pack, file);
        }
        Report(pack, *answer, file);
        // Comes after Report, so that a missing file is also told to whoever asked. A download
        // that succeeded but was not accepted goes on to the pause and is fetched again.
        if (answer->status == notFound) co_return;
        co_await Pause(pause.Next());
    }
}

Engine::Routine PackLoaderOnlineService::OpenFile(LevelPack& pack, EFile file) {
    const auto files = DownloadedFiles(_folders, pack.Number());
    const bool isSettings = file == EFile::Settings;
    OpeningBundle bundle(_assets, isSettings ? files.Settings : files.Scenes);
    co_await bundle.Operation();
    if (!bundle.IsOpen()) {
        Fail(pack, file);
        co_return;
    }
    // The checks work on the pack, so the bundle is handed over first and failed again if it
    // proves damaged. LoadFile learns the outcome through HasFile.
    isSettings ? pack.LoadedSettings(bundle.Take()) : pack.LoadedBundle(bundle.Take());
    const bool isDamaged =
        isSettings ? _verificator.IsDamagedSettings(pack) : _verificator.IsDamagedBundle(pack);
    if (isDamaged) Fail(pack, file);
}

bool PackLoaderOnlineService::HasFile(const LevelPack& pack, EFile file) {
    return file == EFile::Settings ? pack.IsLoad() : pack.GetState() == LevelPack::EState::LoadedBundle;
}

void PackLoaderOnlineService::Fail(LevelPack& pack, EFile file) {
    file == EFile::Settings ? pack.FailedSettings() : pack.FailedBundle();
}

Engine::Routine PackLoaderOnlineService::Pause(double seconds) {
    // Only a Hurry during the pause shortens it; one that came during the transfer is dropped
    // here.
    _isHurried = false;
    const double end = _clock.RealTime() + seconds;
    co_await Engine::Until([this, end] { return _isHurried || _clock.RealTime() >= end; });
}

void PackLoaderOnlineService::Report(const LevelPack& pack, const Engine::HttpResult& answer, EFile file) {
    using Engine::HttpFailure;
    if (!answer.IsSuccess()) {
        _logSystem.LogError(fmt::format("Error type: {}", NameOf(answer.failure)),
                            fmt::format("Error downloading {} data: {}",
                                        file == EFile::Settings ? "settings" : "bundle", answer.message));
    }
    // Reads and clears in one step, so later failures find false until Load or Hurry sets it
    // again. The flag is shared by the whole queue, not kept for each pack.
    const bool isFirst = std::exchange(_isAskedFor, false);
    // A repeated network failure makes the network manager check again instead of signalling;
    // other repeated failures end at the next line.
    if (answer.failure == HttpFailure::Network && !isFirst) return _networkManager.ForceCheck();
    if (!isFirst) return;
    if (answer.failure == HttpFailure::Network) {
        _signalBus.Fire(NetworkManager::NetworkErrorSignal{});
    } else if (answer.failure == HttpFailure::File) {
        _signalBus.Fire(FreeSpaceManager::SpaceErrorSignal{});
    } else {
        // Also covers a transfer that succeeded but whose bundle was not accepted, because
        // LoadFile reports that as well.
        _signalBus.Fire(Signals::FailedLoadingLevelPackSignal{pack.Number()});
    }
}

}  // namespace Game::Managers::PackManager
