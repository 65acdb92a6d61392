/*
 * Opens the two bundles of a pack from the device, hands them to the pack and fires
 * LoadedLevelPackSignal. LoadPack chooses the folder and leaves the opening to Open. For a
 * downloaded pack it then compares the checksums with those recorded before. A pack that is still
 * not loaded goes through Redirect to the online loader's queue.
 */
#include "game/persistence/packs/loading/PackLoaderOfflineService.h"

#include <fmt/format.h>

#include <system_error>

#include "game/persistence/packs/LevelPack.h"
#include "game/persistence/packs/PackSignals.h"
#include "game/persistence/packs/loading/LevelPackVerificator.h"
#include "game/persistence/packs/loading/PackLoaderOnlineService.h"
#include "game/shared/GameVersion.h"
#include "game/shared/LogSystem.h"

namespace Game::Managers::PackManager {
namespace {

// With an error code a path that cannot be examined counts as missing instead of throwing.
bool Exist(const PackFiles& files) {
    std::error_code ignored;
    return std::filesystem::exists(files.Scenes, ignored) && std::filesystem::exists(files.Settings, ignored);
}

// A damaged file can still open as a bundle.
bool HasChanged(const LevelPackSettings& recorded, const LevelPackSettings& found) {
    // An empty recorded checksum gives nothing to compare with and counts as unchanged.
    const auto differ = [](const std::string& a, const std::string& b) { return !a.empty() && a != b; };
    return differ(recorded.MainCheckSum, found.MainCheckSum) ||
           differ(recorded.SettingsCheckSum, found.SettingsCheckSum);
}

}  // namespace

PackLoaderOfflineService::PackLoaderOfflineService(
    Engine::RoutineRunner& runner, Engine::Assets& assets, PackLoaderOnlineService& loaderOnlineService,
    const LevelPackVerificator& levelPackVerificator, const Settings& settings,
    const Engine::AppFolders& folders, const VersionManager::GameVersion& version,
    Engine::SignalBus& signalBus, const Systems::LogSystem& logSystem)
    : PackLoader(runner),
      _assets(assets),
      _loaderOnlineService(loaderOnlineService),
      _levelPackVerificator(levelPackVerificator),
      _settings(settings),
      _folders(folders),
      _version(version),
      _signalBus(signalBus),
      _logSystem(logSystem) {}

float PackLoaderOfflineService::GetDownloadProgress() const {
    // Follows the scenes' bundle opened last and leaves out the settings; 0 until the first one is
    // begun.
    return _scenesLoad ? _scenesLoad->Progress() : 0;
}

Engine::Routine PackLoaderOfflineService::LoadPack(LevelPack& pack) {
    const int number = pack.Number();
    _logSystem.LogTrace(fmt::format("Start load {} {}", LevelPack::className, number));
    const bool isBuiltIn = number == 1 || _settings.AllLevelpack;
    const auto files =
        isBuiltIn ? BuiltInFiles(_folders, _settings.BuiltIn, number) : DownloadedFiles(_folders, number);
    // This way out does not pass through Redirect, so the online loader is not asked for the pack.
    if (isBuiltIn && _settings.BuiltIn == LoadMethod::StreamingAssets && !Exist(files)) {
        _logSystem.LogTrace(fmt::format("Skip loading pack: {}", number));
        pack.FailedBundle();
        co_return;
    }

    // A copy, since the pack's own settings are compared with it after Open has handed over the
    // new bundles.
    const LevelPackSettings recorded = *pack.Setting();
    co_await Open(pack, files);
    // The online loader records the running version after a download, so an equal version means
    // that a download made for this version exists.
    const bool wasDownloaded = !_settings.AllLevelpack && recorded.Version == _version.Version;
    // For example, pack 1 failed to open from the application, but its recorded version is the
    // running one: the downloaded copy gets a try before the pack is redirected.
    if (!pack.IsLoad() && isBuiltIn && wasDownloaded) {
        co_await Open(pack, DownloadedFiles(_folders, number));
    }
    // Bundles that came with the application are not compared. On a mismatch both halves are
    // failed before the check below, which redirects whatever is not loaded.
    if (pack.IsLoad() && !isBuiltIn && HasChanged(recorded, *pack.Setting())) {
        pack.FailedSettings();
        pack.FailedBundle();
    }
    if (!pack.IsLoad()) {
        Redirect(pack);
        co_return;
    }
    // Comes before the signal, so that listeners find the pack already revalidated.
    if (!_levelPackVerificator.CheckLevelPackVersion(pack)) pack.Revalidated();
    _signalBus.Fire(Signals::LoadedLevelPackSignal{number});
}

Engine::Routine PackLoaderOfflineService::Open(LevelPack& pack, PackFiles files) {
    // Both bundles stay with their guards until the two are open. If the settings fail or the
    // routine is stopped earlier, the scenes' bundle is closed again and the pack has received
    // neither.
    OpeningBundle scenes(_assets, files.Scenes);
    _scenesLoad = scenes.Operation();
    co_await scenes.Operation();
    if (!scenes.IsOpen()) {
        pack.FailedBundle();
        co_return;
    }
    OpeningBundle settings(_assets, files.Settings);
    co_await settings.Operation();
    if (!settings.IsOpen()) {
        pack.FailedSettings();
        co_return;
    }
    pack.LoadedBundle(scenes.Take());
    pack.LoadedSettings(settings.Take());
}

// A build that brings every pack downloads none.
void PackLoaderOfflineService::Redirect(LevelPack& pack) {
    if (_settings.AllLevelpack) return;
    _logSystem.LogTrace(fmt::format("Redirect load pack # {} to online", pack.Number()));
    // The pack is still at the front of this loader's queue here; Loading takes it off after
    // LoadPack has returned.
    _loaderOnlineService.Load(pack);
}

}  // namespace Game::Managers::PackManager
