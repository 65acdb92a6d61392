/*
 * Supplies the stored class and member names and the per-level key, such as "lvl_fail_count_7" for
 * level 7; existing saves depend on both.
 */
#include "game/persistence/save/PrefsSaveStorage.h"

namespace Game::Managers::SaveManager {

ContainerForm PrefsSaveStorage::GetForm() const {
    return {"Game.Managers.SaveManager.PrefsManager.PrefsSaveStorage", "FileSaveStorage+Data"};
}

std::string PrefsSaveStorage::GetFailLevelCountKey(int level) const {
    return "lvl_fail_count_" + std::to_string(level);
}

}  // namespace Game::Managers::SaveManager
