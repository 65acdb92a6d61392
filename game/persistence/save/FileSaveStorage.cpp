/*
 * Restores a container's table from bytes and supplies the form and level keys that files use.
 */
#include "game/persistence/save/FileSaveStorage.h"

namespace Game::Managers::SaveManager {

std::vector<std::string> FileSaveStorage::FromBytes(std::string_view bytes) {
    auto stored = ReadTable(bytes, GetForm());
    // Runs only once ReadTable has returned, so its exception leaves the old content.
    Data = std::move(stored.table);
    return std::move(stored.lostKeys);
}

ContainerForm FileSaveStorage::GetForm() const {
    return {"Game.Managers.SaveManager.FileManager.FileSaveStorage", "Data"};
}

std::string FileSaveStorage::GetFailLevelCountKey(int level) const {
    return "level_fail_count_" + std::to_string(level);
}

}  // namespace Game::Managers::SaveManager
