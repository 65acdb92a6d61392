#include "game/analytics/GameAnalyticsGroup.h"

namespace Game::Systems::AnalyticsSystem {

template <class... Parameters>
void GameAnalyticsGroup::Send(void (IGameAnalytics::*report)(Parameters...),
                              std::type_identity_t<Parameters>... parameters) {
    for (auto* system : _analyticSystems) (system->*report)(parameters...);
}

void GameAnalyticsGroup::UpdateRequired(const std::string& version) {
    Send(&IGameAnalytics::UpdateRequired, version);
}

void GameAnalyticsGroup::LevelStart(int level, const LevelBoosts& boosts) {
    Send(&IGameAnalytics::LevelStart, level, boosts);
}

void GameAnalyticsGroup::LevelWon(int level, const LevelBoosts& boosts, const LevelVictory& victory,
                                  int levelTime) {
    Send(&IGameAnalytics::LevelWon, level, boosts, victory, levelTime);
}

void GameAnalyticsGroup::LevelLosed(int level, const LevelBoosts& boosts, int progress) {
    Send(&IGameAnalytics::LevelLosed, level, boosts, progress);
}

void GameAnalyticsGroup::PreviousLevelStart(int level) {
    Send(&IGameAnalytics::PreviousLevelStart, level);
}

void GameAnalyticsGroup::PreviousLevelWon(int level, const LevelBoosts& boosts, const LevelVictory& victory) {
    Send(&IGameAnalytics::PreviousLevelWon, level, boosts, victory);
}

void GameAnalyticsGroup::PreviousLevelLosed(int level, const LevelBoosts& boosts, int progress) {
    Send(&IGameAnalytics::PreviousLevelLosed, level, boosts, progress);
}

void GameAnalyticsGroup::TaskCancelled(int level) {
    Send(&IGameAnalytics::TaskCancelled, level);
}

void GameAnalyticsGroup::LevelDeadlockDetected(int level, Entities::EResourceType type) {
    Send(&IGameAnalytics::LevelDeadlockDetected, level, type);
}

void GameAnalyticsGroup::ItemPurchase(EAnalyticsItemType type, int count, float price) {
    Send(&IGameAnalytics::ItemPurchase, type, count, price);
}

void GameAnalyticsGroup::ItemForFree(EAnalyticsItemType type, int count, EBuyItemReason reason) {
    Send(&IGameAnalytics::ItemForFree, type, count, reason);
}

void GameAnalyticsGroup::ItemSpent(EAnalyticsItemType type) {
    Send(&IGameAnalytics::ItemSpent, type);
}

void GameAnalyticsGroup::PurchaseLife(float timeToRestore, float price) {
    Send(&IGameAnalytics::PurchaseLife, timeToRestore, price);
}

void GameAnalyticsGroup::PurchaseEnergy(float timeToRestore, float price) {
    Send(&IGameAnalytics::PurchaseEnergy, timeToRestore, price);
}

void GameAnalyticsGroup::CurrencyForFree(int currencyAdded, EBuyItemReason reason) {
    Send(&IGameAnalytics::CurrencyForFree, currencyAdded, reason);
}

void GameAnalyticsGroup::DoubleTheReward(int level, int currencyAdded) {
    Send(&IGameAnalytics::DoubleTheReward, level, currencyAdded);
}

void GameAnalyticsGroup::NoLifes() {
    Send(&IGameAnalytics::NoLifes);
}

void GameAnalyticsGroup::NoEnergy() {
    Send(&IGameAnalytics::NoEnergy);
}

void GameAnalyticsGroup::TutorialStart(const std::string& tutorialType) {
    Send(&IGameAnalytics::TutorialStart, tutorialType);
}

void GameAnalyticsGroup::TutorialStep(const std::string& tutorialType, int step) {
    Send(&IGameAnalytics::TutorialStep, tutorialType, step);
}

void GameAnalyticsGroup::TutorialComplete(const std::string& tutorialType) {
    Send(&IGameAnalytics::TutorialComplete, tutorialType);
}

void GameAnalyticsGroup::ScreenVisit(EScreenType screen) {
    Send(&IGameAnalytics::ScreenVisit, screen);
}

void GameAnalyticsGroup::ScreenSpentTime(EScreenType screen, int seconds) {
    Send(&IGameAnalytics::ScreenSpentTime, screen, seconds);
}

}  // namespace Game::Systems::AnalyticsSystem
