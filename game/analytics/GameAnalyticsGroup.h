#pragma once

#include "engine/container/Container.h"
#include "game/core/IGameAnalytics.h"

namespace Game::Systems::AnalyticsSystem {

// The one receiver of the game's reports. Each goes on to every service, in the order of their bindings.
class GameAnalyticsGroup final : public IGameAnalyticsGroup {
public:
    explicit GameAnalyticsGroup(Engine::All<IGameAnalytics> analyticSystems)
        : _analyticSystems(std::move(analyticSystems)) {}

    void UpdateRequired(const std::string& version) override;
    void LevelStart(int level, const LevelBoosts& boosts) override;
    void LevelWon(int level, const LevelBoosts& boosts, const LevelVictory& victory, int levelTime) override;
    void LevelLosed(int level, const LevelBoosts& boosts, int progress) override;
    void PreviousLevelStart(int level) override;
    void PreviousLevelWon(int level, const LevelBoosts& boosts, const LevelVictory& victory) override;
    void PreviousLevelLosed(int level, const LevelBoosts& boosts, int progress) override;
    void TaskCancelled(int level) override;
    void LevelDeadlockDetected(int level, Entities::EResourceType type) override;
    void ItemPurchase(EAnalyticsItemType type, int count, float price) override;
    void ItemForFree(EAnalyticsItemType type, int count, EBuyItemReason reason) override;
    void ItemSpent(EAnalyticsItemType type) override;
    void PurchaseLife(float timeToRestore, float price) override;
    void PurchaseEnergy(float timeToRestore, float price) override;
    void CurrencyForFree(int currencyAdded, EBuyItemReason reason) override;
    void DoubleTheReward(int level, int currencyAdded) override;
    void NoLifes() override;
    void NoEnergy() override;
    void TutorialStart(const std::string& tutorialType) override;
    void TutorialStep(const std::string& tutorialType, int step) override;
    void TutorialComplete(const std::string& tutorialType) override;
    void ScreenVisit(EScreenType screen) override;
    void ScreenSpentTime(EScreenType screen, int seconds) override;

private:
    template <class... Parameters>
    void Send(void (IGameAnalytics::*report)(Parameters...), std::type_identity_t<Parameters>... parameters);

    Engine::All<IGameAnalytics> _analyticSystems;
};

}  // namespace Game::Systems::AnalyticsSystem
