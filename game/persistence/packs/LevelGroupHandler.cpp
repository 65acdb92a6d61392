/*
 * Gives a save its first level group and lets a developer step through the groups. The group lives
 * in the active storage, not here: the constructor settles it at once, and a later change is
 * announced by a signal.
 */
#include "game/persistence/packs/LevelGroupHandler.h"

#include "engine/fields/EnumNames.h"
#include "game/persistence/packs/PackSignals.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/records/EnumExtensions.h"
#include "game/shared/GameVersion.h"
#include "game/shared/LogSystem.h"

namespace Game::Managers::PackManager {

LevelGroupHandler::LevelGroupHandler(SaveManager::ISaveManager& saveManager, Engine::SignalBus& signalBus,
                                     const Systems::LogSystem& logSystem)
    : _saveManager(saveManager), _signalBus(signalBus), _logSystem(logSystem) {
    SelectGroup();
}

void LevelGroupHandler::SelectGroup() {
    auto& storage = *_saveManager.GetActiveStorage();
    // The flag, not the group, tells whether the save was handled, so a group changed later is not
    // set back to A.
    if (storage.GetIsGroupLevel()) return;
    storage.SetLevelGroup(VersionManager::GameLevelGroup::A);
    storage.SetIsGroupLevel();
}

void LevelGroupHandler::LevelGroupChange() {
    auto& storage = *_saveManager.GetActiveStorage();
    const auto group = storage.GetLevelGroup();
    const auto next = EnumExtensions::Next(group);
    _logSystem.LogTrace(fmt::format("Last level group: {}", Engine::EnumToText(group)));
    storage.SetLevelGroup(next);
    // Fired after storing, so handlers that ask for the group get the new one.
    _signalBus.Fire(Signals::LevelGroupChangedSignal{});
    _logSystem.LogTrace(fmt::format("New level group: {}", Engine::EnumToText(next)));
}

}  // namespace Game::Managers::PackManager
