/*
 * Gives the game typed access to one table of saved values, under fixed keys of which a few come
 * from the derived class. A setter goes through Set to Put, which checks the type and writes to
 * Data; a getter usually goes through Get to Find and falls back to a default. Changes stay in
 * memory until the save manager writes the container. Getter and setter must agree on the key and
 * on the exact C++ type, since a value of another type is answered as if it were missing. Keys are
 * part of the save format: after a rename, values already saved are no longer found.
 */
#include "game/persistence/save/ISaveStorage.h"

#include <algorithm>
#include <stdexcept>

#include "game/records/AppsFlyerData.h"
#include "game/records/DailyRewardsSettings.h"
#include "game/records/EGameAccessType.h"
#include "game/records/ELevelType.h"
#include "game/records/EnergyStorage.h"
#include "game/records/FacebookLoginSettings.h"
#include "game/records/LevelCompletedSettings.h"
#include "game/records/LifeStorage.h"
#include "game/records/LifesState.h"
#include "game/records/RateSettings.h"
#include "game/shared/GameState.h"
#include "game/shared/GameVersion.h"

namespace Game::Managers::SaveManager {
namespace {

// The seventh letter is Cyrillic; stored saves have it so.
constexpr std::string_view levelCompletedKey = "level_\u0441ompleted";
constexpr std::string_view levelOpenChestKey = "levels_open_chest";
constexpr std::string_view gameAccessKey = "game_access_type";
constexpr std::string_view appsFlyerKey = "apps_flyer";

// Appends the number in decimal, so the prefix "retention_day_" and 7 give "retention_day_7".
// Getter and setter must pass the same prefix, or a flag is written under one key and looked up
// under another.
std::string NumberedKey(const char* prefix, int number) {
    return prefix + std::to_string(number);
}

}  // namespace

// The pointer leads into Data and is to be read at once, as loading replaces the whole table. It
// is not null for a key stored with an empty value, so Has counts a stored null as present.
const std::any* ISaveStorage::Find(std::string_view key) const {
    auto found = Data.find(key);
    return found == Data.end() ? nullptr : &found->second;
}

// The type comes separately because Set passes an empty value for a null pointer, and an empty
// std::any does not tell what type it stood for.
void ISaveStorage::Put(std::string_view key, const std::type_info& type, std::any value) {
    // Checked before the table is touched, so a refused value leaves the old one in place.
    if (!IsStorable(type)) {
        throw std::logic_error("The save cannot keep the type of the value for " + std::string(key) + ".");
    }
    // Copies the key, which may be a view of a temporary string such as the one
    // GetFailLevelCountKey returns. An existing value is replaced even if it had another type.
    Data.insert_or_assign(std::string(key), std::move(value));
}

// Starts from 0 where nothing is stored, so the first call stores 1 and the second 2. A stored
// value that is not an int also counts as 0 and is overwritten with 1.
void ISaveStorage::Increase(std::string_view key) {
    Set(key, Get(key, 0) + 1);
}

// A missing key, a stored null and a value of another type all end in a new object. That object is
// not in the table: two calls return two separate ones until a setter stores one, and changes to
// an unstored one are lost.
template <class T>
std::shared_ptr<T> ISaveStorage::GetOrMake(std::string_view key) const {
    auto stored = Get(key, std::shared_ptr<T>());
    return stored ? stored : std::make_shared<T>();
}

GameAccessManager::EGameAccessType ISaveStorage::GetCurrentGameAccess() const {
    return GameAccessManager::EGameAccessType::Energy;
}

void ISaveStorage::SetCurrentGameAccess(GameAccessManager::EGameAccessType accessType) {
    Set(gameAccessKey, accessType);
}

void ISaveStorage::SetLevelOpenChest(int level) {
    auto levels = GetLevelOpenChestList();
    if (std::find(levels->begin(), levels->end(), level) != levels->end()) return;
    levels->push_back(level);
    // Needed for the first chest, when the list is new and not yet in the table; later it stores
    // the same pointer again. On an empty container, levels 4, 2 and 4 leave the list as 4, 2, in
    // the order of the calls.
    Set(levelOpenChestKey, levels);
}

// The record is held by value, unlike the shared ones, so the caller gets a copy and changing it
// does not alter the save.
Systems::AnalyticsSystem::Handlers::AppsFlyerData ISaveStorage::GetAppsFlyerData() const {
    return Get(appsFlyerKey, Systems::AnalyticsSystem::Handlers::AppsFlyerData());
}

void ISaveStorage::SetAppsFlyerData(const std::string& key, const std::string& value) {
    // Works on a copy, which must be stored back. The whole record is read first so that values
    // under its other keys are carried over.
    auto data = GetAppsFlyerData();
    data.SetValue(key, value);
    Set(appsFlyerKey, std::move(data));
}

// The table of keys: one line an operation.
// clang-format off

// Progress, level choice and level packs.
int ISaveStorage::GetCurrentLevel() const { return Get(GetCurrentLevelKey(), 0); }
void ISaveStorage::SetCurrentLevel(int level) { Set(GetCurrentLevelKey(), level); }
// Asks whether the key exists, not what it holds: a stored level 0 stays 0 even when another level
// is passed.
void ISaveStorage::InitializeCurrentLevel(int level) {
    if (!Has(GetCurrentLevelKey())) SetCurrentLevel(level);
}
// The default 0 lies outside the numbering, which starts at 1, so a caller can tell that no level
// was stored.
int ISaveStorage::GetRandomLevel() const { return Get("random_level", 0); }
void ISaveStorage::SetRandomLevel(int level) { Set("random_level", level); }
LevelSettingsManager::ELevelType ISaveStorage::GetTypeLevel() const {
    return Get("type_level", LevelSettingsManager::ELevelType::Current);
}
void ISaveStorage::SetTypeLevel(LevelSettingsManager::ELevelType type) { Set("type_level", type); }
int ISaveStorage::GetFailLevelCount(int level) const { return Get(GetFailLevelCountKey(level), 0); }
void ISaveStorage::IncreaseFailLevelCount(int level) { Increase(GetFailLevelCountKey(level)); }
std::shared_ptr<LevelCompletedManager::Settings> ISaveStorage::GetLevelCompletedSettings() const {
    return GetOrMake<LevelCompletedManager::Settings>(levelCompletedKey);
}
void ISaveStorage::SetLevelCompletedSettings(std::shared_ptr<LevelCompletedManager::Settings> settings) {
    Set(levelCompletedKey, std::move(settings));
}
bool ISaveStorage::GetIsGroupLevel() const { return Get("group_level_flag", false); }
void ISaveStorage::SetIsGroupLevel() { Set("group_level_flag", true); }
// A is both the default and a real group, so only GetIsGroupLevel tells a chosen A from no choice.
// SetLevelGroup does not raise that flag; the caller must also call SetIsGroupLevel.
VersionManager::GameLevelGroup ISaveStorage::GetLevelGroup() const {
    return Get("current_group_level", VersionManager::GameLevelGroup::A);
}
void ISaveStorage::SetLevelGroup(VersionManager::GameLevelGroup group) { Set("current_group_level", group); }
bool ISaveStorage::GetIsReturnHome() const { return Get("return_home", false); }
void ISaveStorage::SetIsReturnHome(bool flag) { Set("return_home", flag); }
GameManager::GameState ISaveStorage::GetLastGameState() const {
    return Get(GetLastGameStateKey(), GameManager::GameState::Empty);
}
void ISaveStorage::SetLastGameState(GameManager::GameState value) { Set(GetLastGameStateKey(), value); }
void ISaveStorage::InitializeLastGameState(GameManager::GameState value) {
    if (!Has(GetLastGameStateKey())) SetLastGameState(value);
}
std::shared_ptr<PackManager::LevelPacksCollectorSettings> ISaveStorage::GetPackCollectorSettings() const {
    return Get("packs_settings", std::shared_ptr<PackManager::LevelPacksCollectorSettings>());
}
void ISaveStorage::SetPackCollectorSettings(std::shared_ptr<PackManager::LevelPacksCollectorSettings> value) {
    Set("packs_settings", std::move(value));
}
int ISaveStorage::GetMaxBundle() const { return Get("Bundle_pack", 0); }
// Stores the index as given, so a lower one replaces a higher one. Whoever wants the maximum kept
// compares with GetMaxBundle first. The same goes for SetMaxHardPack.
void ISaveStorage::SetMaxBundle(int index) { Set("Bundle_pack", index); }
int ISaveStorage::GetMaxHardPack() const { return Get("hard_pack", 0); }
void ISaveStorage::SetMaxHardPack(int index) { Set("hard_pack", index); }

// Settings.
bool ISaveStorage::GetMusicEnabled() const { return Get(GetMusicEnabledKey(), true); }
void ISaveStorage::SetMusicEnabled(bool value) { Set(GetMusicEnabledKey(), value); }
bool ISaveStorage::GetSoundEnabled() const { return Get(GetSoundEnabledKey(), true); }
void ISaveStorage::SetSoundEnabled(bool value) { Set(GetSoundEnabledKey(), value); }
std::string ISaveStorage::GetLocalizationAssetId(const std::string& defaultValue) const {
    return Get("localization", defaultValue);
}
void ISaveStorage::SetLocalizationAssetId(const std::string& id) { Set("localization", id); }

// Lives, energy and game access.
double ISaveStorage::GetLastPlayingTime() const { return Get("last_time", 0.0); }
void ISaveStorage::SetLastPlayingTime(double value) { Set("last_time", value); }
void ISaveStorage::InitializeLastPlayingTime(double value) {
    if (!Has("last_time")) SetLastPlayingTime(value);
}
int ISaveStorage::GetLastLifeCount() const { return Get("count_life", 0); }
void ISaveStorage::SetLastLifeCount(int value) { Set("count_life", value); }
// A stored 0 counts as a value, so a player who ran out of lives is not given new ones: with 0
// stored, passing 5 leaves 0.
void ISaveStorage::InitializeLastLifeCount(int value) { if (!Has("count_life")) SetLastLifeCount(value); }
LifesManager::EState ISaveStorage::GetStateLifeManager() const {
    return Get("state_lm", LifesManager::EState::Full);
}
void ISaveStorage::SetStateLifeManager(LifesManager::EState value) { Set("state_lm", value); }
void ISaveStorage::InitializeStateLifeManager(LifesManager::EState value) {
    if (!Has("state_lm")) SetStateLifeManager(value);
}
std::shared_ptr<EnergyManager::GameSettings> ISaveStorage::GetEnergyManagerSettings() const {
    return Get("energy", std::shared_ptr<EnergyManager::GameSettings>());
}
void ISaveStorage::SetEnergyManagerSettings(std::shared_ptr<EnergyManager::GameSettings> value) {
    Set("energy", std::move(value));
}
// A stored null counts as present, so settings passed here do not replace it and the getter goes
// on answering null.
void ISaveStorage::InitializeEnergyManagerSettings(std::shared_ptr<EnergyManager::GameSettings> value) {
    if (!Has("energy")) SetEnergyManagerSettings(std::move(value));
}
SharedArray<LifeStorageManager::LifeStorage> ISaveStorage::GetStoredLifes() const {
    return GetOrMake<std::vector<LifeStorageManager::LifeStorage>>("life_storage");
}
void ISaveStorage::SetStoredLifes(SharedArray<LifeStorageManager::LifeStorage> lifes) {
    Set("life_storage", std::move(lifes));
}
// The default comes back as the same shared pointer, so adding to the result changes the caller's
// own array, and the save does not have it until SetStoredEnergy is called. A stored null is
// answered as null, not as the default.
SharedArray<EnergyStorageManager::EnergyStorage> ISaveStorage::GetStoredEnergy(
    SharedArray<EnergyStorageManager::EnergyStorage> defaultValue) const {
    return Get("energy_storage", defaultValue);
}
void ISaveStorage::SetStoredEnergy(SharedArray<EnergyStorageManager::EnergyStorage> energy) {
    Set("energy_storage", std::move(energy));
}

// Economy.
int ISaveStorage::GetCoinCount(int defaultValue) const { return Get("coin_count", defaultValue); }
// Until a count is stored, GetCoinCount answers whatever its caller passes: 100 for
// GetCoinCount(100) and 0 for GetCoinCount(0). Callers must agree on the starting sum or store it
// once.
void ISaveStorage::SetCoinCount(int value) { Set("coin_count", value); }
int ISaveStorage::GetStarCount() const { return Get("star_count", 0); }
void ISaveStorage::SetStarCount(int count) { Set("star_count", count); }
int ISaveStorage::GetStarAppearCount() const { return Get("star_appear_count", 0); }
void ISaveStorage::SetStarAppearCount(int count) { Set("star_appear_count", count); }
SharedArray<std::shared_ptr<BoosterManager::BoosterPlayerSettings>>
ISaveStorage::GetBoostersSettings() const {
    return Get(GetBoostersSettingsKey(), SharedArray<std::shared_ptr<BoosterManager::BoosterPlayerSettings>>());
}
void ISaveStorage::SetBoostersSettings(
    SharedArray<std::shared_ptr<BoosterManager::BoosterPlayerSettings>> value) {
    Set(GetBoostersSettingsKey(), std::move(value));
}
SharedArray<std::shared_ptr<BonusManager::BonusPlayerSettings>> ISaveStorage::GetBonusesSettings() const {
    return Get(GetBonusesSettingsKey(), SharedArray<std::shared_ptr<BonusManager::BonusPlayerSettings>>());
}
void ISaveStorage::SetBonusesSettings(SharedArray<std::shared_ptr<BonusManager::BonusPlayerSettings>> value) {
    Set(GetBonusesSettingsKey(), std::move(value));
}
bool ISaveStorage::GetIsBoosterAlreadyUnlocked(int level) const {
    return Get(NumberedKey("booster_unlocked_", level), false);
}
void ISaveStorage::SetIsBoosterAlreadyUnlocked(int level) {
    Set(NumberedKey("booster_unlocked_", level), true);
}
bool ISaveStorage::GetIsBoosterTutorialAlreadyVisible(int level) const {
    return Get(NumberedKey("booster_visible_", level), false);
}
void ISaveStorage::SetIsBoosterTutorialAlreadyVisible(int level) {
    Set(NumberedKey("booster_visible_", level), true);
}
std::shared_ptr<BoosterManager::BoosterPromoSettings> ISaveStorage::GetBoosterPromoHandlerSettings() const {
    return Get("booster_promo_handler_settings", std::shared_ptr<BoosterManager::BoosterPromoSettings>());
}
void ISaveStorage::SetBoosterPromoHandlerSettings(
    std::shared_ptr<BoosterManager::BoosterPromoSettings> settings) {
    Set("booster_promo_handler_settings", std::move(settings));
}
SharedArray<std::shared_ptr<SaleManager::Sale>> ISaveStorage::GetSales() const {
    return GetOrMake<std::vector<std::shared_ptr<SaleManager::Sale>>>("sale_v4");
}
void ISaveStorage::SetSales(SharedArray<std::shared_ptr<SaleManager::Sale>> sales) {
    Set("sale_v4", std::move(sales));
}
bool ISaveStorage::GetIsPayUser() const { return Get("pay_user", false); }
void ISaveStorage::SetIsPayUser() { Set("pay_user", true); }
float ISaveStorage::GetMaximumPayUser() const { return Get("maximum_pay_in_dollar", 0.0f); }
void ISaveStorage::SetMaximumPayUser(float pay) { Set("maximum_pay_in_dollar", pay); }

// Chests, daily rewards and ads.
SharedArray<int> ISaveStorage::GetLevelOpenChestList() const {
    return GetOrMake<std::vector<int>>(levelOpenChestKey);
}
double ISaveStorage::GetLastTimeAdChestOpened() const { return Get("ad_chest_time", 0.0); }
void ISaveStorage::SetLastTimeAdChestOpened(double value) { Set("ad_chest_time", value); }
int ISaveStorage::GetLastLevelAdChestOpened() const { return Get("ad_chest_level", 0); }
void ISaveStorage::SetLastLevelAdChestOpened(int value) { Set("ad_chest_level", value); }
int ISaveStorage::GetCurrentStarChestNumber() const { return Get("star_chest_number", 0); }
void ISaveStorage::IncreaseCurrentStarChestNumber() { Increase("star_chest_number"); }
int ISaveStorage::GetCurrentLevelChestNumber() const { return Get("level_chest_number", 0); }
void ISaveStorage::IncreaseCurrentLevelChestNumber() { Increase("level_chest_number"); }
int ISaveStorage::GetCurrentAdChestNumber() const { return Get("ad_chest_number", 0); }
void ISaveStorage::IncreaseCurrentAdChestNumber() { Increase("ad_chest_number"); }
int ISaveStorage::GetCurrentSuperAdChestNumber() const { return Get("super_ad_chest_number", 0); }
void ISaveStorage::IncreaseCurrentSuperAdChestNumber() { Increase("super_ad_chest_number"); }
int ISaveStorage::GetSuperAdChestLatestOpen() const { return Get("super_ad_latest_open", 0); }
void ISaveStorage::SetSuperAdChestLatestOpen(int count) { Set("super_ad_latest_open", count); }
std::shared_ptr<DailyRewardsManager::Settings> ISaveStorage::GetDailyRewardsSettings() const {
    return GetOrMake<DailyRewardsManager::Settings>("daily_rewards");
}
void ISaveStorage::SetDailyRewardsSettings(std::shared_ptr<DailyRewardsManager::Settings> value) {
    Set("daily_rewards", std::move(value));
}
// Lies below 0, the first level, so a missing value cannot be mistaken for a reward on level 0.
// Counted from it, level 0 is already 100 levels on.
int ISaveStorage::GetLastLevelDoubleReward() const { return Get("double_reward_last_level", -100); }
void ISaveStorage::SetLastLevelDoubleReward(int currentLevel) {
    Set("double_reward_last_level", currentLevel);
}
double ISaveStorage::GetLastTimeAdEnergyReward() const { return Get("ad_energy_time", 0.0); }
void ISaveStorage::SetLastTimeAdEnergyReward(double value) { Set("ad_energy_time", value); }
double ISaveStorage::GetLastTimeAdExtraTimeReward() const { return Get("ad_extratime_time", 0.0); }
void ISaveStorage::SetLastTimeAdExtraTimeReward(double value) { Set("ad_extratime_time", value); }
// Negative, unlike the 0.0 of the other ad times, so even at time 0.0 the difference from it is
// 100.
double ISaveStorage::GetLastTimeAdBoosterReward() const { return Get("ad_booster_reward_time", -100.0); }
void ISaveStorage::SetLastTimeAdBoosterReward(double value) { Set("ad_booster_reward_time", value); }
int ISaveStorage::GetAdBoosterRewardScore() const { return Get("ad_booster_reward_score", 0); }
void ISaveStorage::SetAdBoosterRewardScore(int value) { Set("ad_booster_reward_score", value); }
int ISaveStorage::GetAdWatchesCount() const { return Get("ad_watches", 0); }
// The three counters of watched ads are independent. Raising the rewarded or the interstitial one
// leaves this one as it is, so a caller who wants both kept raises both.
void ISaveStorage::IncreaseAdWatchesCount() { Increase("ad_watches"); }
int ISaveStorage::GetRewardedAdWatchesCount() const { return Get("ad_rewarded_watches", 0); }
void ISaveStorage::IncreaseRewardedAdWatchesCount() { Increase("ad_rewarded_watches"); }
int ISaveStorage::GetInterstitialAdWatchesCount() const { return Get("ad_interstitial_watches", 0); }
void ISaveStorage::IncreaseInterstitialAdWatchesCount() { Increase("ad_interstitial_watches"); }
int ISaveStorage::GetInterstitialScore() const { return Get("interstitial_score", 3); }
void ISaveStorage::SetInterstitialScore(int score) { Set("interstitial_score", score); }

// Events, tutorials, tests and outside services.
bool ISaveStorage::GetFirstEvent() const { return Get("first_event", false); }
void ISaveStorage::SetFirstEvent() { Set("first_event", true); }
bool ISaveStorage::GetFirstStarEvent() const { return Get("first_Star", false); }
void ISaveStorage::SetFirstStarEvent() { Set("first_Star", true); }
bool ISaveStorage::GetCollectStarEvent() const { return Get("collect_star_event", false); }
void ISaveStorage::SetCollectStarEvent(bool flag) { Set("collect_star_event", flag); }
bool ISaveStorage::GetIsTutorialAlreadyVisible(const std::string& id) const {
    return Get("tutorial_visibled_" + id, false);
}
void ISaveStorage::SetIsTutorialAlreadyVisible(const std::string& id) {
    Set("tutorial_visibled_" + id, true);
}
// The whole string passed becomes part of the key, so a message that differs by a single character
// has a flag of its own and starts as not shown.
bool ISaveStorage::GetIsUpdateMessageShowing(const std::string& msgMessage) const {
    return Get("upmsg:" + msgMessage, false);
}
void ISaveStorage::SetIsUpdateMessageShowing(const std::string& msgMessage) {
    Set("upmsg:" + msgMessage, true);
}
bool ISaveStorage::GetRetentionEvent(int day) const { return Get(NumberedKey("retention_day_", day), false); }
void ISaveStorage::SetRetentionEvent(int day) { Set(NumberedKey("retention_day_", day), true); }
bool ISaveStorage::GetRollingRetentionEvent(int day) const {
    return Get(NumberedKey("retention_rolling_day_", day), false);
}
void ISaveStorage::SetRollingRetentionEvent(int day) {
    Set(NumberedKey("retention_rolling_day_", day), true);
}
std::shared_ptr<RateManager::Settings> ISaveStorage::GetRateManagerSettings() const {
    return GetOrMake<RateManager::Settings>("rate_settings");
}
void ISaveStorage::SetRateManagerSettings(std::shared_ptr<RateManager::Settings> settings) {
    Set("rate_settings", std::move(settings));
}
// The default is std::string() because a bare literal would make Get look for a const char* and
// miss the stored string.
std::string ISaveStorage::GetLatestABVersion() const { return Get("ab_version", std::string()); }
void ISaveStorage::SetLatestABVersion(const std::string& version) { Set("ab_version", version); }
SharedArray<std::shared_ptr<ABTestManager::IABTest>> ISaveStorage::GetRunningABTests() const {
    return GetOrMake<std::vector<std::shared_ptr<ABTestManager::IABTest>>>("running_ab_tests");
}
void ISaveStorage::SetRunningABTests(SharedArray<std::shared_ptr<ABTestManager::IABTest>> abTests) {
    Set("running_ab_tests", std::move(abTests));
}
// Has its own key and element type. Get matches the exact type, so this list and the one of
// GetRunningABTests cannot be read in place of each other.
SharedArray<std::shared_ptr<ABTestManager::IABCTest>> ISaveStorage::GetRunningABCTests() const {
    return GetOrMake<std::vector<std::shared_ptr<ABTestManager::IABCTest>>>("running_abc_tests");
}
void ISaveStorage::SetRunningABCTests(SharedArray<std::shared_ptr<ABTestManager::IABCTest>> abcTests) {
    Set("running_abc_tests", std::move(abcTests));
}
std::shared_ptr<Systems::FacebookSDKSystem::FacebookLoginSettings> ISaveStorage::GetFacebookLoginSettings(
    ) const {
    return GetOrMake<Systems::FacebookSDKSystem::FacebookLoginSettings>("facebook_login");
}
void ISaveStorage::SetFacebookLoginSettings(
     std::shared_ptr<Systems::FacebookSDKSystem::FacebookLoginSettings> settings) {
    Set("facebook_login", std::move(settings));
}
// clang-format on

}  // namespace Game::Managers::SaveManager
