/*
 * Turns a won level into stars, coins and a saved record, and may be called several times for one
 * victory. _result remembers what has been granted so far, so each call pays only the difference.
 * It is never cleared, so one instance serves one victory.
 */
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
    const bool isFirst = !_result;
    if (isFirst) {
        _result.emplace();
        // Must be asked before LevelCompleted below marks the gems as taken. Asked again on a
        // later call, it would say that this level no longer pays.
        _paysCoins = !_completedLevels.IsLevelGetHardGem(level);
    }
    CreditStar(level);
    // The last gem may still be on its way when the player leaves.
    const int more = _resources.GetResourceCount(Entities::EResourceType::HardGem) - _result->Coins;
    // The first call of a paying level goes through even with 0 gems; later calls need something
    // new.
    if (_paysCoins && (isFirst || more > 0)) {
        PayCoins(more);
        _result->Coins += more;
    }
    _completedLevels.LevelCompleted(level, _result->IsStar, true);
    // Only once, so a second call does not repeat the progress signal.
    if (isFirst) MoveOn(level);
    _saveManager.Save(false);
    return *_result;
}

void WinRewards::CreditStar(int level) {
    // A star granted by an earlier call stays. One that was missed is tried again, since the time
    // may have changed since.
    if (_result->IsStar || !_time.IsStar()) return;
    _result->IsStar = true;
    // The result shows the star on a replay too, but the star count grows only the first time. The
    // record must not be updated before this check.
    if (_completedLevels.IsLevelGetStar(level)) return;
    _stars.Increase(1);
    _saveManager.GetActiveStorage()->SetCollectStarEvent(true);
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
    // Winning level 4 makes 5 the current level and reports 5.
    storage.SetCurrentLevel(level + 1);
    _signalBus.Fire(Systems::AnalyticsSystem::AnalyticsLevelProgressSignal{level + 1});
}

}  // namespace Game::Managers::GoalManager
