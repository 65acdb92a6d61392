#pragma once

#include <optional>

#include "engine/Forward.h"
#include "game/core/Forward.h"
#include "game/economy/Forward.h"
#include "game/level/Forward.h"
#include "game/persistence/Forward.h"
#include "game/rules/Forward.h"

namespace Game::Managers::GoalManager {

// What a won level brings.
struct WinResult {
    // In time for the star, whether it is the first one of this level or not.
    bool IsStar = false;
    // Hard gems become coins, once for each level.
    int Coins = 0;
};

// Settles a won level: credits star and coins, records the level, moves the player on to the next one, and
// has all that saved. Settling the same victory again only adds what has been earned since.
class WinRewards final {
public:
    WinRewards(Engine::SignalBus& signalBus, SaveManager::ISaveManager& saveManager,
               LevelCompletedManager::LevelCompletedManager& completedLevels, CoinManager::CoinManager& coins,
               StarManager::StarManager& stars, const Level::ILevelTime& time,
               const Level::IResourceManager& resources,
               Systems::AnalyticsSystem::IGameAnalyticsGroup* analytics);

    WinResult Credit(int level);

private:
    void CreditStar(int level);
    void PayCoins(int count);
    void MoveOn(int level);

    Engine::SignalBus& _signalBus;
    SaveManager::ISaveManager& _saveManager;
    LevelCompletedManager::LevelCompletedManager& _completedLevels;
    CoinManager::CoinManager& _coins;
    StarManager::StarManager& _stars;
    const Level::ILevelTime& _time;
    const Level::IResourceManager& _resources;
    Systems::AnalyticsSystem::IGameAnalyticsGroup* _analytics;
    // Once settled.
    std::optional<WinResult> _result;
    bool _paysCoins = false;
};

}  // namespace Game::Managers::GoalManager
