#pragma once

#include <string>

namespace Game::Managers::EnergyStorageManager {

// One parcel of banked energy; kept in the save.
struct EnergyStorage {
    enum class ESourceType : int {
        LevelChest = 0,
        StarChest = 1,
        AdChest = 2,
        User = 3,
        Initial = 4,
        SuperAdChest = 5
    };

    std::string Id;
    ESourceType SourceType = ESourceType::LevelChest;
    // A localization key.
    std::string SourceName;
    int Count = 0;
};

}  // namespace Game::Managers::EnergyStorageManager
