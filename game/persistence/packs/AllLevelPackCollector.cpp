/*
 * Fills the collector with packs 1 to _countPack and loads them through the offline service.
 * Initialize requests the loads, then starts a routine that waits for the service to finish and
 * drops the packs that are not loaded. A question by level is turned into a comics name through
 * the level's settings, then goes the same way as a question by name.
 */
#include "game/persistence/packs/AllLevelPackCollector.h"

#include "game/persistence/packs/loading/PackLoaderOfflineService.h"
#include "game/records/LevelSettings.h"
#include "game/shared/GameVersion.h"

namespace Game::Managers::PackManager {

AllLevelPackCollector::AllLevelPackCollector(LevelPack::Factory levelPackFactory,
                                             PackLoaderOfflineService& packLoaderOfflineService,
                                             Engine::RoutineRunner& runner,
                                             Engine::Named<int, "CountPack"> countPack,
                                             const VersionManager::GameVersion& version)
    : PackCollector(levelPackFactory),
      _packLoaderOfflineService(packLoaderOfflineService),
      _runner(runner),
      _countPack(*countPack),
      _version(version) {}

void AllLevelPackCollector::Initialize() {
    for (int number = 1; number <= _countPack; ++number) {
        _packLoaderOfflineService.Load(AddPack(number, _version.Version));
    }
    // Started after the loads are requested; an earlier check could find the service idle and drop
    // packs still to be loaded.
    _runner.Start(Verification(), _lifetime.GetToken());
}

Engine::Routine AllLevelPackCollector::Verification() {
    co_await Engine::Until([this] { return !_packLoaderOfflineService.IsLoading(); });
    DropPacks([](const LevelPack& pack) { return !pack.IsLoad(); });
}

void AllLevelPackCollector::GetComicsForNameAsync(const std::string& comics,
                                                  const Engine::Lifetime::Token& owner,
                                                  ComicsCallback callback) {
    // The callback goes to one pack after another, so it is copied and not moved.
    for (const auto& pack : Packs()) pack->GetComicsFromLevelPack(comics, owner, callback);
}

void AllLevelPackCollector::GetComicsForLevelAsync(int level, const Engine::Lifetime::Token& owner,
                                                   ComicsCallback callback) {
    // The lookup runs under this object's lifetime because its callback uses `this`; the owner is
    // checked separately before the comics are requested.
    GetLevelSettings(level, VersionManager::GameLevelGroup::A, _lifetime.GetToken(),
                     [this, owner, callback = std::move(callback)](const auto& settings) {
                         if (settings && owner.IsAlive()) {
                             GetComicsForNameAsync(settings->ComicsName, owner, callback);
                         }
                     });
}

}  // namespace Game::Managers::PackManager
