/*
 * Keeps one record for each won level, ordered by number, so that the last record tells how far
 * the player has come. The records are read from the active storage at construction and again when
 * the profile is replaced, and are handed back after each win and on disposal. Initialize and the
 * end of developer mode both set the saved current level from them.
 */
#include "game/rules/victory/LevelCompletedManager.h"

#include <algorithm>
#include <utility>

#include "engine/signals/SignalBus.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/persistence/save/SaveSignals.h"
#include "game/shared/LevelSettingsSignals.h"
#include "game/shared/LogSystem.h"

namespace Game::Managers::LevelCompletedManager {

LevelCompletedManager::LevelCompletedManager(SaveManager::ISaveManager& saveManager,
                                             Engine::SignalBus& signalBus)
    : _saveManager(saveManager), _signalBus(signalBus) {
    Load();
}

void LevelCompletedManager::Load() {
    auto* storage = _saveManager.GetActiveStorage();
    _settings = storage ? storage->GetLevelCompletedSettings() : nullptr;
    // Without a storage or a saved record the list starts empty. _settings is therefore set after
    // each load, and the other methods use it without a check.
    if (!_settings) _settings = std::make_shared<Settings>();
}

void LevelCompletedManager::Initialize() {
    _signalBus.Subscribe<DevModeChangedSignal>(this, &LevelCompletedManager::OnDevModeChanged);
    _signalBus.Subscribe<SaveManager::ProfileReplacedSignal>(this, &LevelCompletedManager::Load);
    auto& storage = *_saveManager.GetActiveStorage();
    const int next = GetLevelCompletedCount();
    // A save that lost this one record must not cost the player all his progress.
    if (next == 0 && storage.GetCurrentLevel() > 0) {
        return Systems::LogSystem::Warning("No level was won, yet the saved one is ",
                                           storage.GetCurrentLevel());
    }
    storage.SetCurrentLevel(next);
}

void LevelCompletedManager::Dispose() {
    if (auto* storage = _saveManager.GetActiveStorage()) storage->SetLevelCompletedSettings(_settings);
}

// Developers go to any level; whoever leaves their mode is back at his own.
void LevelCompletedManager::OnDevModeChanged(const DevModeChangedSignal& signal) {
    // True only on the step from on to off. The exchange stores the new mode and returns the old
    // one, so a repeated "off" does nothing.
    const bool isLeaving = std::exchange(_isDevMode, signal.Flag) && !signal.Flag;
    auto* storage = _saveManager.GetActiveStorage();
    const int next = GetLevelCompletedCount();
    // The level is only ever lowered here: with 7 as the next level, a saved 12 becomes 7 and a
    // saved 5 stays.
    if (!isLeaving || !storage || storage->GetCurrentLevel() <= next) return;
    storage->SetCurrentLevel(next);
    _signalBus.Fire(LevelSettingsManager::LevelSettingsUpdatedSignal{next});
}

int LevelCompletedManager::GetLevelCompletedCount() const {
    auto& levels = _settings->CompletedLevel;
    // Counts from the highest level, not from the number of records: if only 0 and 4 were won, the
    // answer is 5.
    return levels.empty() ? 0 : levels.back().Number + 1;
}

const LevelInfo* LevelCompletedManager::GetLevelInfo(int level) const {
    // The pointer leads into the list itself. Don't keep it across LevelCompleted, which may
    // insert a record.
    auto found = std::ranges::find(_settings->CompletedLevel, level, &LevelInfo::Number);
    return found == _settings->CompletedLevel.end() ? nullptr : &*found;
}

bool LevelCompletedManager::IsLevelGetStar(int level) const {
    auto* info = GetLevelInfo(level);
    return info && info->IsStar;
}

bool LevelCompletedManager::IsLevelGetHardGem(int level) const {
    auto* info = GetLevelInfo(level);
    return info && info->IsHardGems;
}

void LevelCompletedManager::LevelCompleted(int level, bool isStar, bool isHardGems) {
    auto& levels = _settings->CompletedLevel;
    // Finds the first record that is not below this level, which is also where a new one belongs:
    // with 0, 1 and 3 in the list, level 2 goes in before 3. This keeps the order that
    // GetLevelCompletedCount relies on.
    auto place = std::ranges::lower_bound(levels, level, {}, &LevelInfo::Number);
    if (place == levels.end() || place->Number != level)
        place = levels.insert(place, LevelInfo{level, false, false});
    // A replay without the star leaves an earlier one in place.
    place->IsStar |= isStar;
    place->IsHardGems |= isHardGems;
    _saveManager.GetActiveStorage()->SetLevelCompletedSettings(_settings);
}

}  // namespace Game::Managers::LevelCompletedManager
