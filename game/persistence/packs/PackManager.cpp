/*
 * Passes the questions of the game on to the pack loaders and keeps the collector's settings
 * saved. Progress comes from the online loader while it is busy, otherwise from the offline one.
 * The collector saves when the application pauses and again when the manager is disposed. The
 * loaders are only read here.
 */
#include "game/persistence/packs/PackManager.h"

#include "game/persistence/packs/loading/PackLoaderOfflineService.h"
#include "game/persistence/packs/loading/PackLoaderOnlineService.h"
#include "game/shared/GameSignals.h"

namespace Game::Managers::PackManager {

using GameManager::ApplicationPauseSignal;

PackManager::PackManager(const PackLoaderOnlineService& packLoaderOnlineService,
                         const PackLoaderOfflineService& packLoaderOfflineService,
                         Engine::SignalBus& signalBus, IPackCollector& collector)
    : _packLoaderOnlineService(packLoaderOnlineService),
      _packLoaderOfflineService(packLoaderOfflineService),
      _signalBus(signalBus),
      _collector(collector) {}

void PackManager::Initialize() {
    _signalBus.Subscribe<ApplicationPauseSignal>(this, &PackManager::OnApplicationPause);
}

void PackManager::Dispose() {
    SaveCurrentState();
}

void PackManager::OnApplicationPause(const ApplicationPauseSignal& signal) {
    // A signal without Flag saves nothing.
    if (signal.Flag) SaveCurrentState();
}

bool PackManager::IsLoadingLevelPack() const {
    return _packLoaderOnlineService.IsLoading() || _packLoaderOfflineService.IsLoading();
}

float PackManager::GetDownloadProgress() const {
    // The online loader goes first when both are busy: with 0.4 online and 0.9 offline the answer
    // is 0.4.
    if (_packLoaderOnlineService.IsLoading()) return _packLoaderOnlineService.GetDownloadProgress();
    return _packLoaderOfflineService.IsLoading() ? _packLoaderOfflineService.GetDownloadProgress() : 0;
}

float PackManager::GetDownloadCurrentInMegabytes() const {
    // Megabytes are told for downloads only. While just the offline loader works this stays 0,
    // although GetDownloadProgress moves.
    return _packLoaderOnlineService.IsLoading() ? _packLoaderOnlineService.GetDownloadProgressInMegabytes()
                                                : 0;
}

float PackManager::GetDownloadTotalInMegabytes() const {
    return _packLoaderOnlineService.IsLoading() ? _packLoaderOnlineService.GetDownloadTotalInMegabytes() : 0;
}

}  // namespace Game::Managers::PackManager
