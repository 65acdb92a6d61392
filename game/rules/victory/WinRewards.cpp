#include "game/rules/victory/WinRewards.h"

#include "engine/signals/SignalBus.h"
#include "game/core/IGameAnalytics.h"
#include "game/economy/wallets/CoinManager.h"
#include "game/economy/wallets/StarManager.h"
#include "game/level/ILevelTime.h"
#include "game/level/IResourceManager.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/records/ELevelType.h"
#include "game/rules/victory/LevelCompletedManager.h"
#include "game/shared/AnalyticsSignals.h"

namespace Game::Managers::GoalManager {

using Systems::AnalyticsSystem::CurrencyForFree;

WinRewards::WinRewards(Engine::SignalBus& signalBus, SaveManager::ISaveManager& saveManager,
                       LevelCompletedManager::LevelCompletedManager& completedLevels,
                       CoinManager::CoinManager& coins, StarManager::StarManager& stars,
                       const Level::ILevelTime& time, const Level::IResourceManager& resources,
                       Systems::AnalyticsSystem::IGameAnalyticsGroup* analytics)
    : _signalBus(signalBus),
      _saveManager(saveManager),
      _completedLevels(completedLevels),
      _coins(coins),
      _stars(stars),
      _time(time),
      _resources(resources),
      _analytics(analytics) {}

WinResult WinRewards::Credit(int level) {
    WinResult result{_time.IsStar(), 0};
    if (result.IsStar && !_completedLevels.IsLevelGetStar(level)) {
        _stars.Increase(1);
        _saveManager.GetActiveStorage()->SetCollectStarEvent(true);
    }
    if (!_completedLevels.IsLevelGetHardGem(level)) {
        result.Coins = _resources.GetResourceCount(Entities::EResourceType::HardGem);
        PayCoins(result.Coins);
    }
    _completedLevels.LevelCompleted(level, result.IsStar, true);
    MoveOn(level);
    _saveManager.Save(false);
    return result;
}

void WinRewards::PayCoins(int count) {
    using Systems::AnalyticsSystem::EBuyItemReason;
    if (_analytics) _analytics->Report(CurrencyForFree{count, EBuyItemReason::LevelWon});
    _coins.Increase(count, true);
    _coins.SaveCoins();
}

// A level that is played again moves nothing.
void WinRewards::MoveOn(int level) {
    auto& storage = *_saveManager.GetActiveStorage();
    if (storage.GetTypeLevel() != LevelSettingsManager::ELevelType::Current) return;
    storage.SetCurrentLevel(level + 1);
    _signalBus.Fire(Systems::AnalyticsSystem::AnalyticsLevelProgressSignal{level + 1});
}

}  // namespace Game::Managers::GoalManager
