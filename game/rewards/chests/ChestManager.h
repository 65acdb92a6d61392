#pragma once

#include <map>
#include <vector>

#include "engine/Forward.h"
#include "engine/fields/Asset.h"
#include "game/level/Forward.h"
#include "game/persistence/Forward.h"
#include "game/records/EAnalyticsItemType.h"
#include "game/records/EChestType.h"
#include "game/rewards/chests/ChestSetSettings.h"
#include "game/rules/Forward.h"

namespace Game::Managers::ChestManager {

// A chest has been opened; its content is still to be taken.
struct ChestOpenSignal {
    EChestType ChestType = EChestType::StarChest;
};

// What was in an ad chest or a super-ad chest has been taken.
struct ChestGetSignal {
    EChestType ChestType = EChestType::AdChest;
};

using ChestItems = std::vector<ChestSetItem>;

// The settings of the groups of players.
struct ChestSettings {
    Engine::Asset<ChestSetSettings> ChestSetSettingsA;
    Engine::Asset<ChestSetSettings> ChestSetSettingsB;
    Engine::Asset<ChestSetSettings> ChestSetSettingsC;

    void Fields(Engine::FieldVisitor& visit);
};

// Draws what is in a chest: one item from each of its slots, never the same kind twice if that can be helped,
// and nothing that the player cannot use yet. The tables are those of his group, or the pack server's in
// their place. Giving the items is up to whoever opens the chest.
class ChestManager final {
public:
    ChestManager(const ChestSettings& settings, const Level::IBonusManager& bonusManager,
                 const BoosterManager::BoosterManager& boosterManager,
                 const SaveManager::ISaveManager& saveManager,
                 const RemoteSettingsManager::RemoteSettingsManager& remoteSettings, Engine::Random& random);

    // `number`: how many chests of the kind the player has had before.
    ChestItems GetStarChest(int number) const;
    ChestItems GetLevelChest(int number) const;
    ChestItems GetAdChest(int number) const;
    ChestItems GetSuperAdChest(int number) const;
    // Never empty.
    ChestItems GetDailyReward(DailyRewardsManager::EDay day) const;

    // As analytics count them.
    std::map<Systems::AnalyticsSystem::EAnalyticsItemType, int> ConvertIntoAnalyticItems(
        const ChestItems& items) const;

    int GetLevelCompleteCount() const { return GetSettings().LevelCompleteCount; }
    const std::vector<int>& GetLevelChestOverridedLevels() const {
        return GetSettings().LevelChestOverridedLevels;
    }
    int GetAdChestMinimumLevel() const { return GetSettings().AdChestMinimumLevel; }
    int GetAdChestIntervalInSeconds() const { return GetSettings().AdChestIntervalInMinutes * 60; }
    int GetAdChestIntervalInLevels() const { return GetSettings().AdChestIntervalInLevels; }
    int GetSuperAdChestCount() const { return GetSettings().SuperAdChestCount; }
    // Not with a count that no ads can reach.
    bool GetSuperAdChestEnabled() const {
        return GetSettings().SuperAdEnabled && GetSettings().SuperAdChestCount > 0;
    }
    int GetSuperAdChestShowLevel() const { return GetSettings().SuperAdChestShowLevel; }

private:
    const ChestSetSettings& GetSettings() const;
    SaveManager::ISaveStorage& Save() const;
    bool IsValid(const ChestSetItem& item) const;
    bool AreValid(const ChestItems& items) const;
    ChestItems DrawOnce(const ChestSetSettings::Sets& slots) const;
    ChestItems Draw(const ChestSetSettings::Sets& slots) const;
    // What the player cannot use becomes coins.
    ChestItems DrawChest(const ChestSetSettings::Sets& slots) const;

    const ChestSettings& _settings;
    const Level::IBonusManager& _bonusManager;
    const BoosterManager::BoosterManager& _boosterManager;
    const SaveManager::ISaveManager& _saveManager;
    const RemoteSettingsManager::RemoteSettingsManager& _remoteSettings;
    Engine::Random& _random;
};

}  // namespace Game::Managers::ChestManager
