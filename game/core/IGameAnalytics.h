#pragma once

#include <string>

#include "game/records/EAnalyticsItemType.h"
#include "game/records/EBuyItemReason.h"
#include "game/records/EScreenType.h"
#include "game/records/ResourceStack.h"

namespace Game::Systems::AnalyticsSystem {

// What the game reports about its players.
class IGameAnalytics {
public:
    virtual ~IGameAnalytics() = default;
    // The build is older than the server's minimum.
    virtual void UpdateRequired(const std::string& version) = 0;
    // The player has taken back an order. Levels count from 1.
    virtual void TaskCancelled(int level) = 0;
    // The level could not have been finished without help.
    virtual void LevelDeadlockDetected(int level, Entities::EResourceType type) = 0;
    virtual void ItemPurchase(EAnalyticsItemType type, int count, float price) = 0;
    virtual void ItemForFree(EAnalyticsItemType type, int count, EBuyItemReason reason) = 0;
    // The player has used one of them.
    virtual void ItemSpent(EAnalyticsItemType type) = 0;
    virtual void CurrencyForFree(int currencyAdded, EBuyItemReason reason) = 0;
    // The coins of a won level, from 1, were doubled by an ad.
    virtual void DoubleTheReward(int level, int currencyAdded) = 0;
    // A level could not be started.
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
