#pragma once

#include <string>
#include <string_view>

#include "game/persistence/save/SaveTable.h"
#include "game/records/Forward.h"
#include "game/shared/Forward.h"

namespace Game::Managers::ABTestManager {
class IABTest;
class IABCTest;
}  // namespace Game::Managers::ABTestManager
namespace Game::Managers::BoosterManager {
struct BoosterPromoSettings;
}
namespace Game::Managers::DailyRewardsManager {
struct Settings;
}
namespace Game::Managers::EnergyManager {
struct GameSettings;
}
namespace Game::Managers::EnergyStorageManager {
struct EnergyStorage;
}
namespace Game::Managers::GameAccessManager {
enum class EGameAccessType : int;
}
namespace Game::Managers::GameManager {
enum class GameState : int;
}
namespace Game::Managers::LevelCompletedManager {
struct Settings;
}
namespace Game::Managers::LifeStorageManager {
struct LifeStorage;
}
namespace Game::Managers::LifesManager {
enum class EState : int;
}
namespace Game::Managers::PackManager {
struct LevelPacksCollectorSettings;
}
namespace Game::Managers::RateManager {
struct Settings;
}

namespace Game::Systems::AnalyticsSystem::Handlers {
struct AppsFlyerData;
}

namespace Game::Managers::SaveManager {

// One save container: what the game keeps across runs, each value under a fixed key. Get it from the save
// manager each time it is needed (the active profile can change), write to it, and ask the manager to save.
//
// Records and arrays are shared: a change to what a getter returned is saved without another setter, if the
// container holds it. Where nothing is stored, a getter answers a default, which the container does not keep.
class ISaveStorage {
public:
    virtual ~ISaveStorage() = default;

    bool Has(std::string_view key) const { return Find(key) != nullptr; }

    // The default also stands in for a value of another type.
    template <class T>
    T Get(std::string_view key, T defaultValue) const {
        auto stored = Find(key);
        if (!stored) return defaultValue;
        if (auto value = std::any_cast<T>(stored)) return *value;
        return !stored->has_value() && !std::is_arithmetic_v<T> && !std::is_enum_v<T> ? T() : defaultValue;
    }

    // Throws std::logic_error for a type that a save cannot keep.
    template <class T>
    void Set(std::string_view key, T value) {
        if constexpr (requires { value == nullptr; }) {
            if (value == nullptr) return Put(key, typeid(T), {});
        }
        Put(key, typeid(T), std::move(value));
    }

    // The `Initialize` operations write a value only where the container has none.

    // Progress, level choice and level packs. Levels count from 0.
    int GetCurrentLevel() const;
    void SetCurrentLevel(int level);
    void InitializeCurrentLevel(int level);
    // Counts from 1.
    int GetRandomLevel() const;
    void SetRandomLevel(int level);
    LevelSettingsManager::ELevelType GetTypeLevel() const;
    void SetTypeLevel(LevelSettingsManager::ELevelType type);
    int GetFailLevelCount(int level) const;
    void IncreaseFailLevelCount(int level);
    std::shared_ptr<LevelCompletedManager::Settings> GetLevelCompletedSettings() const;
    void SetLevelCompletedSettings(std::shared_ptr<LevelCompletedManager::Settings> settings);
    // Whether the level group was chosen.
    bool GetIsGroupLevel() const;
    void SetIsGroupLevel();
    VersionManager::GameLevelGroup GetLevelGroup() const;
    void SetLevelGroup(VersionManager::GameLevelGroup group);
    bool GetIsReturnHome() const;
    void SetIsReturnHome(bool flag);
    GameManager::GameState GetLastGameState() const;
    void SetLastGameState(GameManager::GameState value);
    void InitializeLastGameState(GameManager::GameState value);
    // Null if there are none.
    std::shared_ptr<PackManager::LevelPacksCollectorSettings> GetPackCollectorSettings() const;
    void SetPackCollectorSettings(std::shared_ptr<PackManager::LevelPacksCollectorSettings> value);
    int GetMaxBundle() const;
    void SetMaxBundle(int index);
    int GetMaxHardPack() const;
    void SetMaxHardPack(int index);

    // Settings.
    bool GetMusicEnabled() const;
    void SetMusicEnabled(bool value);
    bool GetSoundEnabled() const;
    void SetSoundEnabled(bool value);
    std::string GetLocalizationAssetId(const std::string& defaultValue) const;
    void SetLocalizationAssetId(const std::string& id);

    // Lives, energy and game access. Times are network time in seconds.
    double GetLastPlayingTime() const;
    void SetLastPlayingTime(double value);
    void InitializeLastPlayingTime(double value);
    int GetLastLifeCount() const;
    void SetLastLifeCount(int value);
    void InitializeLastLifeCount(int value);
    LifesManager::EState GetStateLifeManager() const;
    void SetStateLifeManager(LifesManager::EState value);
    void InitializeStateLifeManager(LifesManager::EState value);
    // Null if there are none.
    std::shared_ptr<EnergyManager::GameSettings> GetEnergyManagerSettings() const;
    void SetEnergyManagerSettings(std::shared_ptr<EnergyManager::GameSettings> value);
    void InitializeEnergyManagerSettings(std::shared_ptr<EnergyManager::GameSettings> value);
    SharedArray<LifeStorageManager::LifeStorage> GetStoredLifes() const;
    void SetStoredLifes(SharedArray<LifeStorageManager::LifeStorage> lifes);
    SharedArray<EnergyStorageManager::EnergyStorage> GetStoredEnergy(
        SharedArray<EnergyStorageManager::EnergyStorage> defaultValue) const;
    void SetStoredEnergy(SharedArray<EnergyStorageManager::EnergyStorage> energy);
    // The game runs on energy, whatever was set.
    GameAccessManager::EGameAccessType GetCurrentGameAccess() const;
    void SetCurrentGameAccess(GameAccessManager::EGameAccessType accessType);

    // Economy.
    int GetCoinCount(int defaultValue) const;
    void SetCoinCount(int value);
    int GetStarCount() const;
    void SetStarCount(int count);
    int GetStarAppearCount() const;
    void SetStarAppearCount(int count);
    // Null if there are none.
    SharedArray<std::shared_ptr<BoosterManager::BoosterPlayerSettings>> GetBoostersSettings() const;
    void SetBoostersSettings(SharedArray<std::shared_ptr<BoosterManager::BoosterPlayerSettings>> value);
    // Null if there are none.
    SharedArray<std::shared_ptr<BonusManager::BonusPlayerSettings>> GetBonusesSettings() const;
    void SetBonusesSettings(SharedArray<std::shared_ptr<BonusManager::BonusPlayerSettings>> value);
    bool GetIsBoosterAlreadyUnlocked(int level) const;
    void SetIsBoosterAlreadyUnlocked(int level);
    bool GetIsBoosterTutorialAlreadyVisible(int level) const;
    void SetIsBoosterTutorialAlreadyVisible(int level);
    // Null if there are none.
    std::shared_ptr<BoosterManager::BoosterPromoSettings> GetBoosterPromoHandlerSettings() const;
    void SetBoosterPromoHandlerSettings(std::shared_ptr<BoosterManager::BoosterPromoSettings> settings);
    SharedArray<std::shared_ptr<SaleManager::Sale>> GetSales() const;
    void SetSales(SharedArray<std::shared_ptr<SaleManager::Sale>> sales);
    bool GetIsPayUser() const;
    void SetIsPayUser();
    float GetMaximumPayUser() const;
    void SetMaximumPayUser(float pay);

    // Chests, daily rewards and ads.
    SharedArray<int> GetLevelOpenChestList() const;
    void SetLevelOpenChest(int level);
    double GetLastTimeAdChestOpened() const;
    void SetLastTimeAdChestOpened(double value);
    int GetLastLevelAdChestOpened() const;
    void SetLastLevelAdChestOpened(int value);
    int GetCurrentStarChestNumber() const;
    void IncreaseCurrentStarChestNumber();
    int GetCurrentLevelChestNumber() const;
    void IncreaseCurrentLevelChestNumber();
    int GetCurrentAdChestNumber() const;
    void IncreaseCurrentAdChestNumber();
    int GetCurrentSuperAdChestNumber() const;
    void IncreaseCurrentSuperAdChestNumber();
    int GetSuperAdChestLatestOpen() const;
    void SetSuperAdChestLatestOpen(int count);
    std::shared_ptr<DailyRewardsManager::Settings> GetDailyRewardsSettings() const;
    void SetDailyRewardsSettings(std::shared_ptr<DailyRewardsManager::Settings> value);
    int GetLastLevelDoubleReward() const;
    void SetLastLevelDoubleReward(int currentLevel);
    double GetLastTimeAdEnergyReward() const;
    void SetLastTimeAdEnergyReward(double value);
    double GetLastTimeAdExtraTimeReward() const;
    void SetLastTimeAdExtraTimeReward(double value);
    double GetLastTimeAdBoosterReward() const;
    void SetLastTimeAdBoosterReward(double value);
    int GetAdBoosterRewardScore() const;
    void SetAdBoosterRewardScore(int value);
    int GetAdWatchesCount() const;
    void IncreaseAdWatchesCount();
    int GetRewardedAdWatchesCount() const;
    void IncreaseRewardedAdWatchesCount();
    int GetInterstitialAdWatchesCount() const;
    void IncreaseInterstitialAdWatchesCount();
    int GetInterstitialScore() const;
    void SetInterstitialScore(int score);

    // Events, tutorials, tests and outside services.
    bool GetFirstEvent() const;
    void SetFirstEvent();
    bool GetFirstStarEvent() const;
    void SetFirstStarEvent();
    bool GetCollectStarEvent() const;
    void SetCollectStarEvent(bool flag);
    bool GetIsTutorialAlreadyVisible(const std::string& id) const;
    void SetIsTutorialAlreadyVisible(const std::string& id);
    bool GetIsUpdateMessageShowing(const std::string& msgMessage) const;
    void SetIsUpdateMessageShowing(const std::string& msgMessage);
    bool GetRetentionEvent(int day) const;
    void SetRetentionEvent(int day);
    bool GetRollingRetentionEvent(int day) const;
    void SetRollingRetentionEvent(int day);
    std::shared_ptr<RateManager::Settings> GetRateManagerSettings() const;
    void SetRateManagerSettings(std::shared_ptr<RateManager::Settings> settings);
    std::string GetLatestABVersion() const;
    void SetLatestABVersion(const std::string& version);
    SharedArray<std::shared_ptr<ABTestManager::IABTest>> GetRunningABTests() const;
    void SetRunningABTests(SharedArray<std::shared_ptr<ABTestManager::IABTest>> abTests);
    SharedArray<std::shared_ptr<ABTestManager::IABCTest>> GetRunningABCTests() const;
    void SetRunningABCTests(SharedArray<std::shared_ptr<ABTestManager::IABCTest>> abcTests);
    Systems::AnalyticsSystem::Handlers::AppsFlyerData GetAppsFlyerData() const;
    // Adds or replaces one value of the record.
    void SetAppsFlyerData(const std::string& key, const std::string& value);
    std::shared_ptr<Systems::FacebookSDKSystem::FacebookLoginSettings> GetFacebookLoginSettings() const;
    void SetFacebookLoginSettings(
        std::shared_ptr<Systems::FacebookSDKSystem::FacebookLoginSettings> settings);

protected:
    // The keys that differ between the kinds of containers.
    virtual std::string GetCurrentLevelKey() const = 0;
    virtual std::string GetFailLevelCountKey(int level) const = 0;
    virtual std::string GetMusicEnabledKey() const = 0;
    virtual std::string GetSoundEnabledKey() const = 0;
    virtual std::string GetLastGameStateKey() const = 0;
    virtual std::string GetBoostersSettingsKey() const = 0;
    virtual std::string GetBonusesSettingsKey() const = 0;

    SaveTable Data;

private:
    const std::any* Find(std::string_view key) const;
    void Put(std::string_view key, const std::type_info& type, std::any value);
    void Increase(std::string_view key);
    // The stored record or array, or else a new one; never null.
    template <class T>
    std::shared_ptr<T> GetOrMake(std::string_view key) const;
};

}  // namespace Game::Managers::SaveManager
