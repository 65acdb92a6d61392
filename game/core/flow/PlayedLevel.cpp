/*
 * Turns what the save asks for into a level index and group, and builds the scene name from the
 * two. `Choose` does not return an index below 0.
 */
#include "game/core/flow/PlayedLevel.h"

#include <fmt/format.h>

#include "game/persistence/save/ISaveStorage.h"
#include "game/records/ELevelType.h"
#include "game/records/EnumExtensions.h"
#include "game/shared/LogSystem.h"

namespace Game::Managers::LevelSettingsManager {
namespace {

int ChooseIndex(const SaveManager::ISaveStorage& storage) {
    // A saved current level of 5 gives 4 here, and 0 gives -1, which `Choose` catches.
    if (storage.GetTypeLevel() == ELevelType::Previous) return storage.GetCurrentLevel() - 1;
    // The random level is stored one higher than its index: 1 means index 0.
    if (storage.GetTypeLevel() == ELevelType::Random) return storage.GetRandomLevel() - 1;
    return storage.GetCurrentLevel();
}

}  // namespace

std::string PlayedLevel::SceneName() const {
    return fmt::format("level_{}{}", Index, EnumExtensions::ToStringOrNull(Group));
}

PlayedLevel PlayedLevel::Choose(const SaveManager::ISaveStorage& storage) {
    const int index = ChooseIndex(storage);
    if (index >= 0) return {index, storage.GetLevelGroup()};
    Systems::LogSystem::Assert("Scene number below zero, fix random selector.");
    return {0, storage.GetLevelGroup()};
}

}  // namespace Game::Managers::LevelSettingsManager
