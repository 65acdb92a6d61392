/*
 * Stands in front of the pack collector and the two loaders, so that callers need only one object.
 * Requests for scenes, settings, comics and packs go to the collector unchanged, and its answers
 * come back unchanged. Progress is read from the loaders instead. The manager holds plain
 * references and owns nothing behind them, so the collector, the loaders and the signal bus have
 * to outlive it.
 */
#pragma once

#include "engine/container/Hooks.h"
#include "engine/signals/SignalBus.h"
#include "game/persistence/Forward.h"
#include "game/persistence/packs/IPackCollector.h"
#include "game/shared/Forward.h"

namespace Game::Managers::PackManager {

// What the rest of the game knows of level packs: asks for them, plays from them and shows how far they are.
class PackManager final : public ILevelScenes,
                          public LevelSettingsManager::ILevelSettingsProvider,
                          public ComicsManager::IComicsProvider,
                          public Engine::IInitializable,
                          public Engine::IDisposable {
public:
    // Only stores the references; the subscription waits for Initialize.
    PackManager(const PackLoaderOnlineService& packLoaderOnlineService,
                const PackLoaderOfflineService& packLoaderOfflineService, Engine::SignalBus& signalBus,
                IPackCollector& collector);

    // Until this has run, a pause of the application saves nothing.
    void Initialize() override;
    // Saves once more, for what changed since the last pause.
    void Dispose() override;

    // The name goes on by reference, so what the collector writes there reaches the caller
    // directly.
    std::optional<Engine::AsyncOperation> GetCurrentScene(int level, VersionManager::GameLevelGroup group,
                                                          std::string& sceneName) override {
        return _collector.GetCurrentScene(level, group, sceneName);
    }
    // The callback is moved on to the collector, and nothing of it stays here.
    bool GetLevelSettings(int level, VersionManager::GameLevelGroup group,
                          const Engine::Lifetime::Token& owner, LevelSettingsCallback callback) override {
        return _collector.GetLevelSettings(level, group, owner, std::move(callback));
    }
    void GetComicsForNameAsync(const std::string& comics, const Engine::Lifetime::Token& owner,
                               ComicsCallback callback) override {
        _collector.GetComicsForNameAsync(comics, owner, std::move(callback));
    }
    void GetComicsForLevelAsync(int level, const Engine::Lifetime::Token& owner,
                                ComicsCallback callback) override {
        _collector.GetComicsForLevelAsync(level, owner, std::move(callback));
    }

    bool ContainsScene(int level) const { return _collector.ContainsScene(level); }
    bool IsLoadedCurrentLevelPack() const { return _collector.IsLoadedCurrentLevelPack(); }
    bool IsLoadedLevelPackForLevel(int level) const { return _collector.IsLoadedLevelPackForLevel(level); }
    bool IsLoadedAllLevelPacks() const { return _collector.IsLoadedAllLevelPacks(); }
    bool IsLoadingAllLevelPacks() const { return _collector.IsLoadingAllLevelPacks(); }
    bool IsAwaitingChecksums() const { return _collector.IsAwaitingChecksums(); }
    ECheckingPackState TryLoadNextLevelPack() { return _collector.TryLoadNextLevelPack(); }
    ECheckingPackState TryLoadLevelPack(int level) { return _collector.TryLoadLevelPack(level); }
    void LoadAllLevelPacks() { _collector.LoadAllLevelPacks(); }

    // True while either loader is busy.
    bool IsLoadingLevelPack() const;
    // 0..1 of the file that is being downloaded or loaded; 0 if there is none.
    float GetDownloadProgress() const;
    // Both megabyte figures are 0 unless the online loader is busy, so a caller that divides one
    // by the other has to handle 0 first.
    float GetDownloadCurrentInMegabytes() const;
    float GetDownloadTotalInMegabytes() const;

private:
    void OnApplicationPause(const GameManager::ApplicationPauseSignal& signal);
    // Reached from a pause and from Dispose, so it can run twice with nothing changed in between.
    void SaveCurrentState() { _collector.SaveSettings(); }

    // Const, because only the state of the loaders is read; packs are requested through the
    // collector.
    const PackLoaderOnlineService& _packLoaderOnlineService;
    const PackLoaderOfflineService& _packLoaderOfflineService;
    Engine::SignalBus& _signalBus;
    // Not const, since loading packs and saving settings go through it. The installer decides
    // which collector stands behind it.
    IPackCollector& _collector;
};

}  // namespace Game::Managers::PackManager
