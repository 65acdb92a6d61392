#pragma once

#include <string>

#include "game/persistence/Forward.h"
#include "game/shared/GameVersion.h"

namespace Game::Managers::LevelSettingsManager {

// One level as one player gets it. `LevelSettingsManager` has the one that is played.
struct PlayedLevel {
    // Counts from 0.
    int Index = 0;
    VersionManager::GameLevelGroup Group{};

    // "level_12B"; without a letter for group A.
    std::string SceneName() const;

    // What the save asks for: the current level, the one before it, or one drawn at random.
    static PlayedLevel Choose(const SaveManager::ISaveStorage& storage);
};

}  // namespace Game::Managers::LevelSettingsManager
