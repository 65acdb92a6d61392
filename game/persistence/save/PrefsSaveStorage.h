#pragma once

#include "game/persistence/save/FileSaveStorage.h"

namespace Game::Managers::SaveManager {

// A save container as the preferences store keeps it: the one the running game uses.
class PrefsSaveStorage : public FileSaveStorage {
protected:
    ContainerForm GetForm() const override;

    std::string GetCurrentLevelKey() const override { return "current_lvl"; }
    std::string GetFailLevelCountKey(int level) const override;
    std::string GetMusicEnabledKey() const override { return "music"; }
    std::string GetSoundEnabledKey() const override { return "sound"; }
    std::string GetLastGameStateKey() const override { return "last_state"; }
    std::string GetBoostersSettingsKey() const override { return "boosters"; }
    std::string GetBonusesSettingsKey() const override { return "bonus"; }
};

}  // namespace Game::Managers::SaveManager
