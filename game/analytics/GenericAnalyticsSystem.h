#pragma once

#include <nlohmann/json.hpp>

#include "game/core/IGameAnalytics.h"

namespace Game::Systems::AnalyticsSystem {

// Turns reports into events with the names that all services share. What has no event is not sent.
class GenericAnalyticsSystem : public IGameAnalytics {
public:
    void UpdateRequired(const std::string& version) override;
    void LevelStart(int level, const LevelBoosts& boosts) override;
    void LevelWon(int level, const LevelBoosts& boosts, const LevelVictory& victory, int levelTime) override;
    void LevelLosed(int level, const LevelBoosts& boosts, int progress) override;
    void PreviousLevelStart(int level) override;
    void PreviousLevelWon(int level, const LevelBoosts& boosts, const LevelVictory& victory) override;
    void PreviousLevelLosed(int level, const LevelBoosts& boosts, int progress) override;
    void TaskCancelled(int) override {}
    void LevelDeadlockDetected(int, Entities::EResourceType) override {}
    void ItemPurchase(EAnalyticsItemType type, int count, float price) override;
    void ItemForFree(EAnalyticsItemType type, int count, EBuyItemReason reason) override;
    void ItemSpent(EAnalyticsItemType) override {}
    void PurchaseLife(float, float) override {}
    void PurchaseEnergy(float, float) override {}
    void CurrencyForFree(int, EBuyItemReason) override {}
    void DoubleTheReward(int, int) override {}
    void NoLifes() override { LogEvent("no_lifes", nullptr); }
    void NoEnergy() override { LogEvent("no_energy", nullptr); }
    void TutorialStart(const std::string&) override {}
    void TutorialStep(const std::string&, int) override {}
    void TutorialComplete(const std::string&) override {}
    void ScreenVisit(EScreenType) override {}
    void ScreenSpentTime(EScreenType, int) override {}

protected:
    // `parameters`: an object, or null.
    virtual void LogEvent(const std::string& name, const nlohmann::ordered_json& parameters) = 0;
};

}  // namespace Game::Systems::AnalyticsSystem
