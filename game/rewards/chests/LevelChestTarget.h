#pragma once

#include "game/persistence/Forward.h"
#include "game/rewards/Forward.h"
#include "game/rules/Forward.h"

namespace Game::Managers::ChestManager {

// Which level brings the next level chest. Levels count from 1 here.
class LevelChestTarget final {
public:
    LevelChestTarget(const ChestManager& chestManager,
                     const LevelCompletedManager::LevelCompletedManager& levels,
                     SaveManager::ISaveManager& saveManager)
        : _chestManager(chestManager), _levels(levels), _saveManager(saveManager) {}

    int GetNextAviableLevel() const;
    // The chest is there: with the last level before its own.
    bool IsNeedToBeOpened() const;
    // The chest has been taken; the next save keeps that.
    void SetOpened();

private:
    bool IsOpened(int level) const;
    int GetNextOverridedLevel() const;

    const ChestManager& _chestManager;
    const LevelCompletedManager::LevelCompletedManager& _levels;
    SaveManager::ISaveManager& _saveManager;
};

}  // namespace Game::Managers::ChestManager
