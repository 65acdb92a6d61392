/*
 * Works out from the completed levels and the opened chests which level brings the next chest, and
 * marks that chest as opened in the active storage.
 */
#include "game/rewards/chests/LevelChestTarget.h"

#include <algorithm>
#include <limits>

#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/rewards/chests/ChestManager.h"
#include "game/rules/victory/LevelCompletedManager.h"

namespace Game::Managers::ChestManager {

bool LevelChestTarget::IsOpened(int level) const {
    const auto opened = _saveManager.GetActiveStorage()->GetLevelOpenChestList();
    return std::ranges::find(*opened, level) != opened->end();
}

// Whoever passes the next multiple without taking the chest of the last one gets only the later one.
int LevelChestTarget::GetNextAviableLevel() const {
    const int interval = std::max(_chestManager.GetLevelCompleteCount(), 1);
    const int completed = _levels.GetLevelCompletedCount();
    // With an interval of 10, 23 completed levels give 20, or 30 if 20 was opened; 4 completed
    // give 10, not 0.
    int target = std::max(completed - completed % interval, interval);
    while (IsOpened(target)) target += interval;
    return std::min(target, GetNextOverridedLevel());
}

int LevelChestTarget::GetNextOverridedLevel() const {
    for (const int level : _chestManager.GetLevelChestOverridedLevels()) {
        if (!IsOpened(level)) return level;
    }
    // No lower than any multiple, so std::min in GetNextAviableLevel keeps the multiple.
    return std::numeric_limits<int>::max();
}

bool LevelChestTarget::IsNeedToBeOpened() const {
    return _levels.GetLevelCompletedCount() + 1 >= GetNextAviableLevel();
}

// Once stored, the level is skipped and the target moves on, so a second call would use up the
// next chest too.
void LevelChestTarget::SetOpened() {
    _saveManager.GetActiveStorage()->SetLevelOpenChest(GetNextAviableLevel());
}

}  // namespace Game::Managers::ChestManager
