#pragma once

#include <memory>
#include <string>
#include <vector>

namespace Game::Managers::PackManager {

// What identifies a level pack's files; kept in the save.
struct LevelPackSettings {
    int Number = 0;
    // The version of the game for which the files were made.
    std::string Version;
    std::string MainCheckSum;
    std::string SettingsCheckSum;
};

// The level packs to restore at the next start; kept in the save.
struct LevelPacksCollectorSettings {
    bool IsLoadingAllLevelPack = false;
    // Shared with the live packs, whose changes are thus saved.
    std::vector<std::shared_ptr<LevelPackSettings>> PackSettings;
};

}  // namespace Game::Managers::PackManager
