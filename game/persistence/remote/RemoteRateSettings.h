#pragma once

#include <nlohmann/json_fwd.hpp>
#include <string>

#include "game/records/RateSettings.h"

namespace Game::Managers::RemoteSettingsManager {

// The rule for the rate prompt from the pack server.
struct RemoteRateSettings {
    RateManager::RateSettings::Trigger ChestTrigger = RateManager::RateSettings::Trigger::LevelChest;
    int Level = 30;
    std::string Version;

    // Throws DocumentError.
    static RemoteRateSettings FromJson(const nlohmann::ordered_json& root);
    std::string ToJson() const;
    RateManager::RateSettings ToRateSettings() const { return {Level, ChestTrigger}; }
};

}  // namespace Game::Managers::RemoteSettingsManager
