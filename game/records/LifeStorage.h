#pragma once

#include <string>

namespace Game::Managers::LifeStorageManager {

// One banked life; kept in the save.
struct LifeStorage {
    enum class ESourceType : int { LevelChest = 0, StarChest = 1, AdChest = 2, User = 3, SuperAdChest = 4 };

    std::string Id;
    ESourceType SourceType = ESourceType::LevelChest;
    // A localization key.
    std::string SourceName;
};

}  // namespace Game::Managers::LifeStorageManager
