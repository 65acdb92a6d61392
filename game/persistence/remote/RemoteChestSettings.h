#pragma once

#include <array>
#include <nlohmann/json_fwd.hpp>
#include <string>
#include <vector>

#include "game/records/ChestSet.h"
#include "game/records/DailyRewardsSettings.h"

namespace Game::Managers::RemoteSettingsManager {

// What is in the chests and the daily rewards, from the pack server.
struct RemoteChestSettings {
    using Containers = std::vector<ChestManager::ChestSetContainer>;
    using Sets = std::vector<ChestManager::ChestSet>;

    Containers AdSets;
    Containers SuperAdSets;
    Containers LevelSets;
    Containers StarSets;
    std::array<Sets, 7> DailySets;
    std::string Version;

    // Throws DocumentError.
    static RemoteChestSettings FromJson(const nlohmann::ordered_json& root);
    std::string ToJson() const;
    // The first day's for anything that is no day.
    const Sets& GetRewardForDay(DailyRewardsManager::EDay day) const;

    friend bool operator==(const RemoteChestSettings&, const RemoteChestSettings&) = default;
};

}  // namespace Game::Managers::RemoteSettingsManager
