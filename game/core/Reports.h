#pragma once

#include <cstdint>
#include <string>
#include <utility>
#include <variant>
#include <vector>

#include "game/records/BoosterPlayerSettings.h"
#include "game/records/BuyRequestFailureReason.h"
#include "game/records/BuyResultArgs.h"
#include "game/records/EAdType.h"
#include "game/records/EAnalyticsItemType.h"
#include "game/records/EAnalyticsSessionBeginType.h"
#include "game/records/EBuyItemReason.h"
#include "game/records/EChestType.h"
#include "game/records/EFBConnectionResult.h"
#include "game/records/ELevelQuitReason.h"
#include "game/records/ERateTrigger.h"
#include "game/records/ERating.h"
#include "game/records/EScreenType.h"
#include "game/records/ETab.h"
#include "game/records/ResourceStack.h"
#include "game/records/SocialTypes.h"

// All that the game reports about its players, a record each. Levels count from 1; `Previous` levels are
// those that are played again.
namespace Game::Systems::AnalyticsSystem {

// What a player got, each kind once, with its count.
using AnalyticsItems = std::vector<std::pair<EAnalyticsItemType, int>>;

using UserProperty = std::variant<std::string, bool, std::int64_t>;
using UserProperties = std::vector<std::pair<std::string, UserProperty>>;

// ---- The player

// The whole set, after each change.
struct UpdateUserProperties {
    UserProperties Properties;
};
// The game goes to the background or ends.
struct Flush {};
struct SetUserBirthYear {
    int Year = 0;
};
struct SetUserId {
    std::string UserId;
};
struct SetUserGender {
    EUserGender Gender = EUserGender::Unknown;
};
struct UserSignup {
    EAuthorizationNetwork Network{};
};
struct SocialShare {
    EShareType ShareType{};
    ESocialNetwork SocialNetwork{};
    std::string SenderId;
    std::string RecipientId;
};
struct SocialAccept {
    EShareType ShareType{};
    ESocialNetwork SocialNetwork{};
    std::string SenderId;
    std::string RecipientId;
};
struct FBConnection {
    EFBConnectionResult Result{};
    int CurrencyAdded = 0;
};
struct FBDisconnection {};

// ---- Sessions

struct SessionBegin {
    EAnalyticsSessionBeginType Type{};
    std::string Tag;
    std::string Data;
};
// The player is back on this day after the first.
struct UserReturnedRolling {
    int Day = 0;
};
// The player has reached a mark of days.
struct UserReturned {
    int Day = 0;
};
struct PushNotificationEnable {};
struct PushNotificationClick {
    std::string MessageId;
};
// The build is older than the server's minimum.
struct UpdateRequired {
    std::string Version;
};

// ---- Windows and buttons

struct ScreenVisit {
    EScreenType Screen{};
};
struct ScreenSpentTime {
    EScreenType Screen{};
    int Seconds = 0;
};
struct TabVisit {
    Managers::GameManager::ETab Tab{};
};
// The first press of the play button.
struct FirstInteraction {};
struct SupportButtonClick {
    int Level = 0;
};
struct PrivacyButtonClick {};
struct SaleChestClick {};
struct RateV1 {
    int Rate = 0;
};
struct RateV2 {
    Managers::RateManager::ERateTrigger Trigger{};
    Managers::RateManager::ERating Rating{};
};
// Tutorials are called such as "level_4_bonus".
struct TutorialStart {
    std::string Tutorial;
};
struct TutorialStep {
    std::string Tutorial;
    int Step = 0;
};
struct TutorialComplete {
    std::string Tutorial;
};

// ---- Levels

// What helped the player in a level, and how often.
struct LevelBoosts {
    int SpeedMultUsed = 0;
    int ResourcesMultUsed = 0;
    int ExtraTimeUsed = 0;
    int HammerUsed = 0;
};
struct LevelVictory {
    bool Star = false;
    // In seconds; the reward is what leftover resources are worth.
    int TimeLeft = 0;
    int TimeLeftWithReward = 0;
    int TimeToLoseStar = 0;
    // Coins, and whether an ad doubled them.
    int Currency = 0;
    bool AdDouble = false;
    int TaskCanceled = 0;
};
struct LevelStart {
    int Level = 0;
    LevelBoosts Boosts;
};
struct LevelWon {
    int Level = 0;
    LevelBoosts Boosts;
    LevelVictory Victory;
    // The seconds that the level gives.
    int LevelTime = 0;
};
// `Progress`: how much of the level was done, in percent.
struct LevelLosed {
    int Level = 0;
    LevelBoosts Boosts;
    int Progress = 0;
};
struct LevelQuit {
    int Level = 0;
    LevelBoosts Boosts;
    int Progress = 0;
    ELevelQuitReason Reason{};
};
struct PreviousLevelStart {
    int Level = 0;
};
struct PreviousLevelWon {
    int Level = 0;
    LevelBoosts Boosts;
    LevelVictory Victory;
};
struct PreviousLevelLosed {
    int Level = 0;
    LevelBoosts Boosts;
    int Progress = 0;
};
struct PreviousLevelQuit {
    int Level = 0;
    LevelBoosts Boosts;
    int Progress = 0;
    ELevelQuitReason Reason{};
};
// The level could not have been finished without help.
struct LevelDeadlockDetected {
    int Level = 0;
    Entities::EResourceType Resource{};
};
// The player has taken back an order.
struct TaskCancelled {
    int Level = 0;
};
// A level could not be started.
struct NoLifes {};
struct NoEnergy {};

// ---- What players get, buy and use

struct StarChestRewardReceived {
    AnalyticsItems Items;
    bool AdDouble = false;
};
struct LevelChestRewardReceived {
    AnalyticsItems Items;
    bool AdDouble = false;
};
struct AdChestRewardReceived {
    AnalyticsItems Items;
    bool AdDouble = false;
};
struct AdSuperChestRewardReceived {
    AnalyticsItems Items;
    bool AdDouble = false;
};
struct DailyRewardReceived {
    int Day = 0;
    AnalyticsItems Items;
};
// Coins for real money, and coins as a gift.
struct CurrencyPurchase {
    int CurrencyAdded = 0;
    std::string ProductId;
};
struct CurrencyForFree {
    int CurrencyAdded = 0;
    EBuyItemReason Reason{};
};
// Paid with coins.
struct ItemPurchase {
    EAnalyticsItemType Item{};
    int Count = 0;
    float Price = 0;
};
struct ItemForFree {
    EAnalyticsItemType Item{};
    int Count = 0;
    EBuyItemReason Reason{};
};
struct ItemSpent {
    EAnalyticsItemType Item{};
};
// Seconds to the next one by itself, and the price in coins.
struct PurchaseLife {
    float TimeToRestore = 0;
    float Price = 0;
};
struct PurchaseEnergy {
    float TimeToRestore = 0;
    float Price = 0;
};
// `Level`: the saved current one, which counts from 0.
struct StorageEnergyUsed {
    int Count = 0;
    int Level = 0;
};
// A completed purchase for real money.
struct RevenueEventData {
    PremiumMarket::BuyResultArgs BuyResultArgs;
    std::string Product;
    int Quantity = 1;
    // Empty outside sales.
    std::string SaleName;
};
struct LogRevenue {
    RevenueEventData EventData;
};
struct InAppError {
    PremiumMarket::BuyRequestFailureReason Reason{};
};

// ---- Ads

struct AdOffer {};
struct AdStart {};
struct AdComplete {};
struct AdSkip {};
struct PostAdAction {};
// `Count`: with all before it.
struct AdWatched {
    int Count = 0;
    EAdType AdType{};
    EAdPlacement AdPlacement = EAdPlacement::None;
    AnalyticsItems Reward;
};
// The coins of a won level were doubled by an ad.
struct DoubleTheReward {
    int Level = 0;
    int CurrencyAdded = 0;
};
struct AdDoubleChestReward {
    Managers::ChestManager::EChestType ChestType{};
    int CurrencyAdded = 0;
    bool AdDouble = false;
};
struct AdBoosterReward {
    Managers::BoosterManager::BoosterType Booster{};
};

// clang-format off
using AnyReport = std::variant<
    UpdateUserProperties, Flush, SetUserBirthYear, SetUserId, SetUserGender, ScreenVisit, ScreenSpentTime,
    StarChestRewardReceived, LevelStart, LevelWon, LevelLosed, LevelQuit, LevelChestRewardReceived,
    PreviousLevelStart, PreviousLevelWon, PreviousLevelLosed, PreviousLevelQuit, LevelDeadlockDetected,
    FirstInteraction, TutorialStart, TutorialStep, TutorialComplete, PushNotificationEnable, PushNotificationClick,
    UserSignup, SocialShare, SocialAccept, CurrencyPurchase, CurrencyForFree, ItemPurchase, ItemForFree, ItemSpent,
    PurchaseLife, PurchaseEnergy, AdOffer, AdStart, AdComplete, AdSkip, PostAdAction, TaskCancelled,
    SupportButtonClick, PrivacyButtonClick, LogRevenue, NoLifes, NoEnergy, UserReturnedRolling, UserReturned, RateV1,
    RateV2, SessionBegin, DailyRewardReceived, TabVisit, UpdateRequired, StorageEnergyUsed,
    AdSuperChestRewardReceived, AdChestRewardReceived, DoubleTheReward, AdWatched, InAppError, SaleChestClick,
    AdDoubleChestReward, AdBoosterReward, FBConnection, FBDisconnection>;
// clang-format on

}  // namespace Game::Systems::AnalyticsSystem
