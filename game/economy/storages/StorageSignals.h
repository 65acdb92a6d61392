#pragma once

#include "game/records/EnergyStorage.h"
#include "game/records/LifeStorage.h"

// What is won but can't be used at once goes into the player's storages.
namespace Game::Managers {

namespace EnergyStorageManager {

struct PushEnergyToStorageSignal {
    std::string Guid;
    EnergyStorage::ESourceType SourceType = EnergyStorage::ESourceType::LevelChest;
    // A localization key; may be empty.
    std::string SourceName;
    // Points of energy.
    int Count = 0;
};

// A parcel has come into the storage, or was taken out.
struct EnergyStorageUpdatedSignal {
    enum class EChangeStatus : int { Added = 0, Removed = 1 };
    EChangeStatus ChangeStatus = EChangeStatus::Added;
};

}  // namespace EnergyStorageManager

namespace LifeStorageManager {

struct PushLifeToStorageSignal {
    std::string Guid;
    LifeStorage::ESourceType SourceType = LifeStorage::ESourceType::LevelChest;
    // A localization key; may be empty.
    std::string SourceName;
};

// The same for a life.
struct LifeStorageUpdatedSignal {
    enum class EChangeStatus : int { Added = 0, Removed = 1 };
    EChangeStatus ChangeStatus = EChangeStatus::Added;
};

}  // namespace LifeStorageManager

}  // namespace Game::Managers
