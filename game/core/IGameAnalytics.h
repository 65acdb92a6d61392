#pragma once

#include <string>

#include "game/records/EAnalyticsItemType.h"
#include "game/records/EBuyItemReason.h"
#include "game/records/EScreenType.h"
#include "game/records/ResourceStack.h"

namespace Game::Systems::AnalyticsSystem {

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

// What the game reports about its players. Levels count from 1. `Previous` levels are those that are played
// again.
class IGameAnalytics {
public:
    virtual ~IGameAnalytics() = default;
    // The build is older than the server's minimum.
    virtual void UpdateRequired(const std::string& version) = 0;
    virtual void LevelStart(int level, const LevelBoosts& boosts) = 0;
    // `levelTime`: the seconds that the level gives.
    virtual void LevelWon(int level, const LevelBoosts& boosts, const LevelVictory& victory,
                          int levelTime) = 0;
    // `progress`: how much of the level was done, in percent.
    virtual void LevelLosed(int level, const LevelBoosts& boosts, int progress) = 0;
    virtual void PreviousLevelStart(int level) = 0;
    virtual void PreviousLevelWon(int level, const LevelBoosts& boosts, const LevelVictory& victory) = 0;
    virtual void PreviousLevelLosed(int level, const LevelBoosts& boosts, int progress) = 0;
    // The player has taken back an order.
    virtual void TaskCancelled(int level) = 0;
    // The level could not have been finished without help.
    virtual void LevelDeadlockDetected(int level, Entities::EResourceType type) = 0;
    virtual void ItemPurchase(EAnalyticsItemType type, int count, float price) = 0;
    virtual void ItemForFree(EAnalyticsItemType type, int count, EBuyItemReason reason) = 0;
    // The player has used one of them.
    virtual void ItemSpent(EAnalyticsItemType type) = 0;
    // Seconds to the next one by itself, and the price in coins.
    virtual void PurchaseLife(float timeToRestore, float price) = 0;
    virtual void PurchaseEnergy(float timeToRestore, float price) = 0;
    virtual void CurrencyForFree(int currencyAdded, EBuyItemReason reason) = 0;
    // The coins of a won level were doubled by an ad.
    virtual void DoubleTheReward(int level, int currencyAdded) = 0;
    // A level could not be started.
    virtual void NoLifes() = 0;
    virtual void NoEnergy() = 0;
    // A tutorial such as "level_4_bonus".
    virtual void TutorialStart(const std::string& tutorialType) = 0;
    virtual void TutorialStep(const std::string& tutorialType, int step) = 0;
    virtual void TutorialComplete(const std::string& tutorialType) = 0;
    virtual void ScreenVisit(EScreenType screen) = 0;
    virtual void ScreenSpentTime(EScreenType screen, int seconds) = 0;
};

// Passes each report on to every service.
class IGameAnalyticsGroup : public IGameAnalytics {};

}  // namespace Game::Systems::AnalyticsSystem
