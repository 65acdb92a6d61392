/*
 * Declares a PackCollector whose packs are all requested in Initialize and whose queries about
 * loading have fixed answers. Verification later removes packs that did not load, and the two
 * comics calls ask the packs held at the time.
 */
#pragma once

#include "engine/async/RoutineRunner.h"
#include "engine/container/Container.h"
#include "game/persistence/Forward.h"
#include "game/persistence/packs/PackCollector.h"
#include "game/shared/Forward.h"

namespace Game::Managers::PackManager {

// The packs of a build that carries all of them: nothing is downloaded, checked or remembered.
class AllLevelPackCollector final : public PackCollector, public Engine::IInitializable {
public:
    AllLevelPackCollector(LevelPack::Factory levelPackFactory,
                          PackLoaderOfflineService& packLoaderOfflineService, Engine::RoutineRunner& runner,
                          Engine::Named<int, "CountPack"> countPack,
                          const VersionManager::GameVersion& version);

    void Initialize() override;

    // Every pack that has the picture calls back.
    void GetComicsForNameAsync(const std::string& comics, const Engine::Lifetime::Token& owner,
                               ComicsCallback callback) override;
    // Does not call back when the level has no settings or the owner is gone by the time they
    // arrive.
    void GetComicsForLevelAsync(int level, const Engine::Lifetime::Token& owner,
                                ComicsCallback callback) override;

    // True from construction on, even while the loads from Initialize are running, so it does not
    // tell whether a pack is ready.
    bool IsLoadedCurrentLevelPack() const override { return true; }
    bool IsLoadedLevelPackForLevel(int) const override { return true; }
    bool IsLoadedAllLevelPacks() const override { return true; }
    bool IsLoadingAllLevelPacks() const override { return true; }
    ECheckingPackState TryLoadNextLevelPack() override { return ECheckingPackState::None; }
    ECheckingPackState TryLoadLevelPack(int) override { return ECheckingPackState::None; }
    void LoadAllLevelPacks() override {}
    void SaveSettings() override {}
    void RemoveAllPack() override {}

private:
    // Drops the packs that are not there after all.
    Engine::Routine Verification();

    PackLoaderOfflineService& _packLoaderOfflineService;
    Engine::RoutineRunner& _runner;
    // Packs are numbered from 1 up to and including this.
    int _countPack;
    // Held by reference, so it must outlive the collector.
    const VersionManager::GameVersion& _version;
    // Declared last, so it is destroyed before the other members that the routine and callbacks
    // use.
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Managers::PackManager
