#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/Forward.h"
#include "engine/assets/Bundle.h"
#include "engine/container/Container.h"
#include "engine/data/Files.h"
#include "engine/render/Sprite.h"
#include "game/persistence/packs/LevelPackSettings.h"
#include "game/records/Forward.h"
#include "game/shared/Forward.h"

namespace Game::Managers::PackManager {

// A run of levels, delivered as two bundles: one with the levels' scenes, one with their settings and comics.
// The collector owns the packs, the loaders fill them. Pack 1 is part of the application; its files are never
// deleted.
class LevelPack final {
public:
    // How the log calls it.
    static constexpr std::string_view className = "Game.Managers.PackManager.LevelPack";

    enum class EState : int {
        Created = 0,
        LoadedBundle = 1,
        // Ready to be played.
        Loaded = 2,
        Unloaded = 3,
        // Loaded, but made for another version of the game; to be checked before it is played.
        Revalidated = 4,
        Failed = 5,
        Removed = 6,
    };
    using Factory = Engine::Factory<LevelPack, int, std::string>;
    using LevelSettingsLoad = Engine::AsyncResult<std::shared_ptr<const LevelSettingsManager::LevelSettings>>;

    LevelPack(int index, std::string version, const Engine::AppFolders& folders, Engine::SceneLoader& scenes,
              Engine::SignalBus& signalBus, const Systems::LogSystem& logSystem);
    LevelPack(const LevelPack&) = delete;
    LevelPack& operator=(const LevelPack&) = delete;
    ~LevelPack();

    int Number() const { return _setting->Number; }
    // What is saved of the pack; shared with the collector's record.
    const std::shared_ptr<LevelPackSettings>& Setting() const { return _setting; }
    EState GetState() const { return _state; }
    bool IsLoad() const { return _state == EState::Loaded; }
    bool IsRevalidated() const { return _state == EState::Revalidated; }

    // For the loaders. A bundle that failed is closed.
    void LoadedBundle(Engine::BundlePtr bundle);
    void LoadedSettings(Engine::BundlePtr bundle);
    void FailedBundle();
    void FailedSettings();
    // The pack has to be checked before it is played.
    void Revalidated();
    // It was checked, and fits this version of the game.
    void Validate(const std::string& version);

    void Unload();
    // Unloads it and deletes what was downloaded.
    void Remove();

    // Levels count from 0. Whether the pack holds the level, for any group.
    bool ContainsScene(int level) const;
    // Of a scene's short name, "level_12B".
    bool ContainsScene(const std::string& sceneName) const;

    // Start a load, of the group's variant if there is one. None if the pack does not hold the level.
    std::optional<Engine::AsyncOperation> TryGetLevel(int level, VersionManager::GameLevelGroup kohort,
                                                      std::string& sceneName) const;
    std::optional<LevelSettingsLoad> TryGetLevelSettings(int level,
                                                         VersionManager::GameLevelGroup kohort) const;

    // "comics3".
    bool HasComics(const std::string& comics) const { return !FindComicsAtlas(comics).empty(); }
    // Calls back only if the pack has that picture.
    void GetComicsFromLevelPack(const std::string& comics, const Engine::Lifetime::Token& owner,
                                std::function<void(Engine::SpritePtr)> callback);

private:
    std::string FindComicsAtlas(const std::string& comics) const;
    std::string ChecksumOf(const std::string& ending) const;

    std::shared_ptr<LevelPackSettings> _setting;
    const Engine::AppFolders& _folders;
    Engine::SceneLoader& _scenes;
    Engine::SignalBus& _signalBus;
    const Systems::LogSystem& _logSystem;
    EState _state = EState::Created;
    Engine::BundlePtr _bundle;
    Engine::BundlePtr _bundleSettings;
    std::vector<std::string> _scenesName;
    std::shared_ptr<const Engine::SpriteAtlas> _currentComicsAtlas;
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Managers::PackManager
