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

}  // namespace EnergyStorageManager

namespace LifeStorageManager {

struct PushLifeToStorageSignal {
    std::string Guid;
    LifeStorage::ESourceType SourceType = LifeStorage::ESourceType::LevelChest;
    // A localization key; may be empty.
    std::string SourceName;
};

}  // namespace LifeStorageManager

}  // namespace Game::Managers
