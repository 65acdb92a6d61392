/*
 * Follows a level through signals and turns the running counts into reports. Created objects add
 * their cost to the total and blocked paths to a set; orders, cancellations and the hammer then
 * move the spent amounts, and vanished blockers move from the set to a counter. Both shares are
 * weighed into one percentage only when a defeat or a quit is reported. Start and defeat follow
 * from the game state, while quit and victory are reported on a call from outside. Each of the
 * four has a separate report for a level that is not the current one.
 */
#include "game/analytics/AnalyticsLevelContext.h"

#include <algorithm>
#include <cmath>

#include "game/analytics/AnalyticsGlobalContext.h"
#include "game/level/BonusSignals.h"
#include "game/level/IInteractableTarget.h"
#include "game/level/ILevelTime.h"
#include "game/level/IStateController.h"
#include "game/level/LevelTimeSignals.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/records/ELevelType.h"
#include "game/rules/boosters/BoosterSignals.h"

namespace Game::Systems::AnalyticsSystem {

using Managers::BonusManager::BonusType;
using Managers::BoosterManager::BoosterType;
using Managers::GameManager::GameState;

namespace {

// Nobody who has lost had done everything.
float Percent(int done, int all) {
    // Zero of zero gives 0 and avoids the division. Parts of a percent round up, so 1 of 3 is 33.3
    // and becomes 34, while 3 of 3 is held at 99.
    return all == 0 ? 0 : std::ceil(std::clamp(done * 100.0f / all, 0.0f, 99.0f));
}

}  // namespace

// Must exist before the first map object is created: an object that was announced earlier would be
// missing from the totals and from the blockers.
AnalyticsLevelContext::AnalyticsLevelContext(Engine::SignalBus& signalBus,
                                             Managers::SaveManager::ISaveManager& saveManager,
                                             const AnalyticsGlobalContext& player,
                                             const Level::ILevelTime& time, IGameAnalyticsGroup& analytics)
    : _saveManager(saveManager), _player(player), _time(time), _analytics(analytics) {
    ListenToProgress(signalBus);
    ListenToHelp(signalBus);
    signalBus.Subscribe<Managers::GameManager::GameStateChangedSignal>(
        this, &AnalyticsLevelContext::OnGameStateChanged);
}

// Map objects announce themselves while the level is being built.
void AnalyticsLevelContext::ListenToProgress(Engine::SignalBus& signalBus) {
    signalBus.Subscribe<Level::InteractableCreatedSignal>(this, &AnalyticsLevelContext::OnCreated);
    // Being destroyed and being detached both free the path. An object that sends both signals
    // counts once, because the first one takes it out of the set.
    signalBus.Subscribe<Level::InteractableDestroyedSignal>(
        _lifetime, [this](auto& signal) { OnBlockerGone(signal.InteractableTarget); });
    signalBus.Subscribe<Level::InteractableDeattachedSignal>(
        _lifetime, [this](auto& signal) { OnBlockerGone(signal.InteractableTarget); });
    // Resources count as spent from the moment of the order, not when the work is done. Of the
    // later status changes only a cancellation matters, and it takes them back.
    signalBus.Subscribe<Level::TaskCreatedSignal>(_lifetime,
                                                  [this](auto& signal) { OnOrder(*signal.Task, &Add); });
    signalBus.Subscribe<Level::TaskStatusChangedSignal>(_lifetime, [this](auto& signal) {
        if (signal.ETaskStatus == Level::ETaskStatus::Cancelled) OnOrder(*signal.Task, &Subtract);
    });
    // The hammer stands in for the whole cost of its target. If part of that was ordered before,
    // the sum may exceed the cost, which GetResourceProgress caps.
    signalBus.Subscribe<Level::HammerBonusApplied>(_lifetime, [this](auto& signal) {
        auto* consumer = dynamic_cast<Level::IResourceConsumer*>(&signal.Target);
        if (consumer) Add(_spentResources, consumer->GetAllConsumedResources());
    });
}

void AnalyticsLevelContext::ListenToHelp(Engine::SignalBus& signalBus) {
    using namespace Managers::BoosterManager;
    // A booster from a promotion counts like one of the player's own.
    signalBus.Subscribe<BoosterAppliedSignal>(_lifetime, [this](auto& signal) { OnBooster(signal.Type); });
    signalBus.Subscribe<BoosterPromoAppliedSignal>(_lifetime,
                                                   [this](auto& signal) { OnBooster(signal.Type); });
    signalBus.Subscribe<Managers::BonusManager::StartBonusSignal>(
        _lifetime, [this](auto& signal) { OnStartBonus(signal.BonusType); });
    signalBus.Subscribe<Level::IncreaseLevelTimeSignal>(_lifetime,
                                                        [this](auto&) { ++_boosts.ExtraTimeUsed; });
}

void AnalyticsLevelContext::Add(Resources& resources, const Level::ResourceStacks& stacks) {
    // A type that is met for the first time starts from 0.
    for (auto& stack : stacks) resources[stack.ResourceType] += stack.ResourceCount;
}

// What was never ordered cannot be called off.
void AnalyticsLevelContext::Subtract(Resources& resources, const Level::ResourceStacks& stacks) {
    for (auto& stack : stacks) {
        // Looks up with find, since the index operator would create an entry. An amount of 8 with
        // 3 called off leaves 5; a result below zero is read as 0 by GetResourceProgress.
        const auto found = resources.find(stack.ResourceType);
        if (found != resources.end()) found->second -= stack.ResourceCount;
    }
}

// The two casts are independent: an object may cost resources, block a path, do both or neither. A
// blocker that will not open during play is left out, as it would hold the progress down for good.
void AnalyticsLevelContext::OnCreated(const Level::InteractableCreatedSignal& signal) {
    auto* target = &signal.InteractableTarget;
    auto* consumer = dynamic_cast<Level::IResourceConsumer*>(target);
    if (consumer) Add(_totalConsumedResources, consumer->GetAllConsumedResources());
    auto* blocker = dynamic_cast<Level::IPathBlockedProvider*>(target);
    if (blocker && blocker->IsPathWillBeUnlockedDuringGameplay()) _blockers.insert(target);
}

void AnalyticsLevelContext::OnBlockerGone(Level::IInteractableTarget& target) {
    // The erase yields 1 for a known blocker and 0 for anything else. With 3 blockers, losing one
    // gives 1 cleared and 2 left, so the total stays 3.
    _clearedBlockers += static_cast<int>(_blockers.erase(&target));
}

void AnalyticsLevelContext::OnOrder(const Level::Task& task, Change change) {
    // A task without a target, or with one that takes no resources, changes nothing.
    auto* consumer = dynamic_cast<Level::IResourceConsumer*>(task.GetTarget());
    if (consumer) change(_spentResources, consumer->GetConsumedResources());
}

// These two are marks, not counts: a second use leaves the 1 as it is.
void AnalyticsLevelContext::OnBooster(BoosterType type) {
    if (type == BoosterType::Acceleration) _boosts.SpeedMultUsed = 1;
    if (type == BoosterType::StartPack) _boosts.ResourcesMultUsed = 1;
}

void AnalyticsLevelContext::OnStartBonus(BonusType type) {
    // Kept apart from the boosts because only the victory report carries it.
    if (type == BonusType::CancelTask) ++_cancelTaskCount;
    if (type == BonusType::MultifunctionalHammer) ++_boosts.HammerUsed;
}

int AnalyticsLevelContext::GetTotalResources() const {
    int total = 0;
    for (auto& [type, amount] : _totalConsumedResources) total += amount;
    return total;
}

int AnalyticsLevelContext::GetResourceProgress() const {
    int spent = 0;
    for (auto& [type, amount] : _totalConsumedResources) {
        auto found = _spentResources.find(type);
        // Capped for each type on its own, so a surplus of one cannot hide the lack of another.
        // With costs of 10 and 5 and orders of 14 and 2, the result is 10 + 2 = 12 of 15.
        if (found != _spentResources.end()) spent += std::clamp(found->second, 0, amount);
    }
    return spent;
}

// Half of the resources and 1 of 5 blockers give 50 * 0.7 + 20 * 0.3 = 41. A level without
// blockers gets nothing for the second part and ends at 69.
int AnalyticsLevelContext::GetCurrentSpentProgress() const {
    return static_cast<int>(std::nearbyint(Percent(GetResourceProgress(), GetTotalResources()) * 0.7f +
                                           Percent(GetBlockedProgress(), GetBlockedTotal()) * 0.3f));
}

// ---- Reports

bool AnalyticsLevelContext::IsPreviousLevelPlaying() const {
    // Every type but Current is treated as a previous level.
    return _saveManager.GetActiveStorage()->GetTypeLevel() !=
           Managers::LevelSettingsManager::ELevelType::Current;
}

// Only the change to Gameplay and to GameOver is reported. The boosts in the start report are
// those applied up to that moment.
void AnalyticsLevelContext::OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal) {
    const int level = _player.GetCurrentLevel();
    const bool isPrevious = IsPreviousLevelPlaying();
    if (signal.NewGameState == GameState::Gameplay) {
        if (isPrevious) return _analytics.Report(PreviousLevelStart{level});
        _analytics.Report(LevelStart{level, _boosts});
    } else if (signal.NewGameState == GameState::GameOver) {
        const int progress = GetCurrentSpentProgress();
        if (isPrevious) return _analytics.Report(PreviousLevelLosed{level, _boosts, progress});
        _analytics.Report(LevelLosed{level, _boosts, progress});
    }
}

void AnalyticsLevelContext::ReportQuit(ELevelQuitReason reason) const {
    const int level = _player.GetCurrentLevel();
    const int progress = GetCurrentSpentProgress();
    if (IsPreviousLevelPlaying())
        return _analytics.Report(PreviousLevelQuit{level, _boosts, progress, reason});
    _analytics.Report(LevelQuit{level, _boosts, progress, reason});
}

void AnalyticsLevelContext::ReportVictory(int level, int currency, bool isDoubled) const {
    const LevelVictory victory{
        .Star = _time.IsStar(),
        .TimeLeft = _time.GetRestTime(),
        // What was left of the resources is time by now.
        .TimeLeftWithReward = _time.GetRestTime(),
        .TimeToLoseStar = _time.GetRestTimeToStar(),
        .Currency = currency,
        .AdDouble = isDoubled,
        .TaskCanceled = _cancelTaskCount,
    };
    // For a previous level the argument is left aside and the player's context gives the number.
    if (IsPreviousLevelPlaying())
        return _analytics.Report(PreviousLevelWon{_player.GetCurrentLevel(), _boosts, victory});
    // The argument counts from 0 and reports from 1, so 4 is sent as 5. The full time loses its
    // fraction.
    _analytics.Report(LevelWon{level + 1, _boosts, victory, static_cast<int>(_time.GetFullTime())});
}

}  // namespace Game::Systems::AnalyticsSystem
