#pragma once

#include "game/persistence/packs/IPackCollector.h"

namespace Game::Managers::PackManager {

// For a single scene that is opened while it is being made, without any packs: everything counts as loaded,
// and asking for something out of a pack throws std::logic_error.
class LevelPacksEditorCollector final : public IPackCollector {
public:
    std::optional<Engine::AsyncOperation> GetCurrentScene(int, VersionManager::GameLevelGroup,
                                                          std::string&) override;
    bool GetLevelSettings(int, VersionManager::GameLevelGroup, const Engine::Lifetime::Token&,
                          LevelSettingsCallback) override;
    void GetComicsForNameAsync(const std::string&, const Engine::Lifetime::Token&, ComicsCallback) override;
    void GetComicsForLevelAsync(int, const Engine::Lifetime::Token&, ComicsCallback) override;

    bool ContainsScene(int) const override { return true; }
    bool IsLoadedCurrentLevelPack() const override { return true; }
    bool IsLoadedLevelPackForLevel(int) const override { return true; }
    bool IsLoadedAllLevelPacks() const override { return true; }
    bool IsLoadingAllLevelPacks() const override { return true; }
    ECheckingPackState TryLoadNextLevelPack() override { return ECheckingPackState::None; }
    ECheckingPackState TryLoadLevelPack(int) override { return ECheckingPackState::None; }
    void LoadAllLevelPacks() override {}
    void SaveSettings() override {}
    void RemoveAllPack() override {}
};

}  // namespace Game::Managers::PackManager
