#pragma once

#include "game/persistence/save/ISaveStorage.h"

namespace Game::Managers::SaveManager {

// A save container as files keep it. The save manager owns it and turns it whole into bytes and back.
class FileSaveStorage : public ISaveStorage {
public:
    std::string ToBytes() const { return WriteTable(Data, GetForm()); }

    // Replaces the content and answers the keys whose values could not be read. Throws
    // Serialization::FormatError and changes nothing if the bytes hold no container of this kind.
    std::vector<std::string> FromBytes(std::string_view bytes);

    // How many levels were won; only these containers count them.
    int GetLevelCompletedCount() const { return Get("level_completed_count", 0); }
    void SetLevelCompletedCount(int currentCount) { Set("level_completed_count", currentCount); }

protected:
    virtual ContainerForm GetForm() const;

    std::string GetCurrentLevelKey() const override { return "current_level"; }
    std::string GetFailLevelCountKey(int level) const override;
    std::string GetMusicEnabledKey() const override { return "music_enabled"; }
    std::string GetSoundEnabledKey() const override { return "sound_enabled"; }
    std::string GetLastGameStateKey() const override { return "last_gameState"; }
    std::string GetBoostersSettingsKey() const override { return "boosters_player_settings"; }
    std::string GetBonusesSettingsKey() const override { return "bonus_player_settings"; }
};

}  // namespace Game::Managers::SaveManager
