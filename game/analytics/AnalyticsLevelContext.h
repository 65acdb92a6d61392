#pragma once

#include <map>
#include <set>

#include "engine/signals/SignalBus.h"
#include "game/analytics/Forward.h"
#include "game/core/IGameAnalytics.h"
#include "game/level/Bonuses.h"
#include "game/level/Forward.h"
#include "game/level/TaskSignals.h"
#include "game/persistence/Forward.h"
#include "game/records/BoosterPlayerSettings.h"
#include "game/shared/GameSignals.h"

namespace Game::Systems::AnalyticsSystem {

// Counts what happens in a level, and reports its start and its end. The victory is reported by its window,
// which knows of the coins.
class AnalyticsLevelContext final {
public:
    AnalyticsLevelContext(Engine::SignalBus& signalBus, Managers::SaveManager::ISaveManager& saveManager,
                          const AnalyticsGlobalContext& player, const Level::ILevelTime& time,
                          IGameAnalyticsGroup& analytics);

    // `level`: from 0. The save is at the next one by then.
    void ReportVictory(int level, int currency, bool isDoubled) const;
    // The player leaves before the end.
    void ReportQuit(ELevelQuitReason reason) const;
    // How much of the level is done, in percent: 70 for what its objects cost, 30 for those in the way. Never
    // 100.
    int GetCurrentSpentProgress() const;
    // The same as counts: what was ordered for all that the level's objects can take, and what was in the
    // way.
    int GetResourceProgress() const;
    int GetTotalResources() const;
    int GetBlockedProgress() const { return _clearedBlockers; }
    int GetBlockedTotal() const { return _clearedBlockers + static_cast<int>(_blockers.size()); }

private:
    using Resources = std::map<Entities::EResourceType, int>;
    using Change = void (*)(Resources& resources, const Level::ResourceStacks& stacks);

    void ListenToProgress(Engine::SignalBus& signalBus);
    void ListenToHelp(Engine::SignalBus& signalBus);
    static void Add(Resources& resources, const Level::ResourceStacks& stacks);
    static void Subtract(Resources& resources, const Level::ResourceStacks& stacks);
    bool IsPreviousLevelPlaying() const;
    void OnCreated(const Level::InteractableCreatedSignal& signal);
    void OnBlockerGone(Level::IInteractableTarget& target);
    // A new one, or one that was called off.
    void OnOrder(const Level::Task& task, Change change);
    void OnBooster(Managers::BoosterManager::BoosterType type);
    void OnStartBonus(Managers::BonusManager::BonusType type);
    void OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal);

    Managers::SaveManager::ISaveManager& _saveManager;
    const AnalyticsGlobalContext& _player;
    const Level::ILevelTime& _time;
    IGameAnalyticsGroup& _analytics;

    LevelBoosts _boosts;
    int _cancelTaskCount = 0;
    // What all objects together cost, and how much of it was ordered.
    Resources _totalConsumedResources;
    Resources _spentResources;
    std::set<const Level::IInteractableTarget*> _blockers;
    int _clearedBlockers = 0;
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Systems::AnalyticsSystem
