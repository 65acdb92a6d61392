/*
 * Gives rewards to the player and shows them flying to their counters. Give merges the list by
 * kind, then reports and hands out each gift through the manager that owns it, and saves once at
 * the end. Restores are split between the counter and the storage, and go to energy or lives
 * depending on the current game access. Balances change before an icon starts, so the flights
 * carry nothing but the display.
 */
#include "game/rewards/RewardGiver.h"

#include <algorithm>
#include <cstdint>
#include <map>

#include "engine/data/Identifier.h"
#include "engine/signals/SignalBus.h"
#include "game/core/GameAccessManager.h"
#include "game/core/IGameAnalytics.h"
#include "game/core/audio/UIAudioSignals.h"
#include "game/economy/energy/EnergyManager.h"
#include "game/economy/lifes/LifesManager.h"
#include "game/economy/storages/StorageBank.h"
#include "game/economy/storages/StorageSignals.h"
#include "game/economy/wallets/CoinManager.h"
#include "game/effects/rewards/FXDroppableItemManager.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/records/EnumExtensions.h"
#include "game/rules/bonuses/BonusManager.h"
#include "game/rules/boosters/BoosterManager.h"
#include "game/shared/WalletSignals.h"

namespace Game::Rewards {

using Managers::BonusManager::BonusType;
using Managers::CoinManager::CoinsUpdatedSignal;
using Systems::AnalyticsSystem::CurrencyForFree;
using Systems::AnalyticsSystem::ItemForFree;

namespace {

// More icons than this say nothing more.
constexpr int maximumIcons = 30;

// The same kind from several slots is one gift.
std::vector<Reward> Merge(const std::vector<Reward>& rewards) {
    // The map also sorts by kind, so gifts are handed out in the order of the enum and not of the
    // list. Kinds that add up to 0 or less are dropped, so the methods below get positive counts.
    std::map<ERewardKind, int> counts;
    for (const auto& reward : rewards) counts[reward.Kind] += reward.Count;
    std::vector<Reward> merged;
    for (auto [kind, count] : counts) {
        if (count > 0) merged.push_back({kind, count});
    }
    return merged;
}

}  // namespace

// Keeps references and owns none of them, so the managers have to outlive the giver. Only
// analytics may be null.
RewardGiver::RewardGiver(
    Managers::CoinManager::CoinManager& coins, Managers::BonusManager::BonusManager& bonuses,
    Managers::BoosterManager::BoosterManager& boosters, Managers::EnergyManager::EnergyManager& energy,
    Managers::LifesManager::LifesManager& lifes, const Managers::GameAccessManager::GameAccessManager& access,
    Managers::SaveManager::ISaveManager& saveManager, Effects::FXDroppableItemManager& flights,
    Engine::SignalBus& signalBus, Systems::AnalyticsSystem::IGameAnalyticsGroup* analytics)
    : _coins(coins),
      _bonuses(bonuses),
      _boosters(boosters),
      _energy(energy),
      _lifes(lifes),
      _access(access),
      _saveManager(saveManager),
      _flights(flights),
      _signalBus(signalBus),
      _analytics(analytics) {}

void RewardGiver::Give(const std::vector<Reward>& rewards, const RewardOrigin& origin) {
    for (const auto& reward : Merge(rewards)) {
        Report(reward, origin);
        GiveOne(reward, origin);
    }
    // One save after the loop covers all gifts, and it runs even if the list was empty.
    _saveManager.Save(true);
}

void RewardGiver::GiveOne(const Reward& reward, const RewardOrigin& origin) {
    switch (reward.Kind) {
        case ERewardKind::Coins:
            return GiveCoins(reward.Count, origin);
        case ERewardKind::Hammer:
        case ERewardKind::SpeedBooster:
        case ERewardKind::ResourceBooster:
            return GiveItem(reward, origin);
        case ERewardKind::Restore:
            return GiveRestores(reward.Count, origin);
        case ERewardKind::EnergyMaximum:
            return GiveEnergyMaximum(origin);
        case ERewardKind::EnergyInfinity:
            return GiveEnergyInfinity(reward.Count, origin);
        case ERewardKind::LifesInfinity:
            // The count is in hours here, while EnergyInfinity counts minutes. Nothing flies for
            // it, even if the origin has a flight.
            return _lifes.AddInfinityLifeHours(reward.Count);
    }
}

bool RewardGiver::PaysWithEnergy() const {
    return _access.GetCurrentGameAccess() == Managers::GameAccessManager::EGameAccessType::Energy;
}

void RewardGiver::PlayFlying() const {
    using namespace Managers::AudioManager;
    _signalBus.Fire(UIAudioPlaySignal{EUIAudioClip::MenuGemFlying});
}

// ---- Coins and things

void RewardGiver::GiveCoins(int count, const RewardOrigin& origin) {
    // Has to be read before the increase, as the flying coins count up from it.
    const int before = _coins.GetCount();
    // The flag is false with a flight: the landing icons then move the shown count step by step.
    _coins.Increase(count, !origin.Flight);
    _coins.SaveCoins();
    if (origin.Flight) FlyCoins(*origin.Flight, before);
}

void RewardGiver::FlyCoins(const RewardFlight& flight, int before) {
    PlayFlying();
    // Counts what the wallet really gained, so the display climbs by that and not by what was
    // asked for.
    const int count = _coins.GetCount() - before;
    const int icons = std::min(count, maximumIcons);
    // These may land after whoever gave the reward is gone.
    auto& signals = _signalBus;
    // With these locals the callbacks capture the signal bus and the wallet themselves instead of
    // `this`.
    auto& coins = _coins;
    _flights.DropCoins(
        flight.Position, icons, flight.CoinsToHome,
        [&signals, before, count, icons, landed = 0]() mutable {
            // Multiplying before dividing lets the last icon reach the full count. For 100 coins
            // and 30 icons the first shows 3, the 15th 50 and the 30th 100. The product is 64 bits
            // wide, as a large count times 30 could overflow an int.
            const auto shown = std::int64_t{count} * ++landed / icons;
            signals.Fire(CoinsUpdatedSignal{before + static_cast<int>(shown), false});
        },
        [&signals, &coins] {
            // Reads the wallet afresh, so the counter ends on the true count even if coins were
            // spent or won during the flight.
            signals.Fire(CoinsUpdatedSignal{coins.GetCount(), true});
        });
}

void RewardGiver::GiveItem(const Reward& reward, const RewardOrigin& origin) {
    const bool isHammer = reward.Kind == ERewardKind::Hammer;
    if (isHammer) {
        _bonuses.IncreaseBonusCount(BonusType::MultifunctionalHammer, reward.Count);
    } else {
        _boosters.IncreaseBoosterCount(EnumExtensions::GetBoosterType(reward.Kind), reward.Count);
    }
    // Unlike coins, items fly only if the flight asks for them. They are already the player's at
    // this point.
    if (!origin.Flight || !origin.Flight->WithItems) return;
    PlayFlying();
    const int icons = std::min(reward.Count, maximumIcons);
    const auto& from = origin.Flight->Position;
    isHammer ? _flights.DropBonus(from, BonusType::MultifunctionalHammer, icons)
             : _flights.DropBooster(from, EnumExtensions::GetBoosterType(reward.Kind), icons);
}

// ---- Energy and lives

RewardGiver::Split RewardGiver::SplitEnergy(int count, ERestoreRounding rounding) const {
    // A full counter takes nothing, so everything is banked.
    if (_energy.IsFull()) return {0, count};
    const int missing = _energy.NotEnoughEnergy();
    // At least 1, as it is divided by below.
    const int perGame = std::max(1, _energy.EnergyPerGame());
    if (rounding == ERestoreRounding::Down) {
        // With 25 missing, 10 per game and 5 restores, 2 go to the counter and 3 to the storage.
        const int fitting = std::min(count, missing / perGame);
        return {fitting, count - fitting};
    }
    // Rounds up: with 25 missing and 10 per game, 3 of 5 restores go to the counter and 2 to the
    // storage.
    const int toCounter = std::min(count, (missing + perGame - 1) / perGame);
    // The two parts may add up to one more than the count. With 4 missing of 10 per game, a single
    // restore fills the counter and is banked as well; with 6 missing it only fills the counter.
    const bool isOnTop = missing <= perGame / 2;
    return {toCounter, count - toCounter + (isOnTop ? 1 : 0)};
}

RewardGiver::Split RewardGiver::SplitLifes(int count) const {
    // Lives are whole, so there is nothing to round and the origin's rounding is not used.
    const int toCounter = _lifes.IsFull() ? 0 : std::min(count, _lifes.NotEnoughLife());
    return {toCounter, count - toCounter};
}

void RewardGiver::GiveRestores(int count, const RewardOrigin& origin) {
    const bool isEnergy = PaysWithEnergy();
    const auto split = isEnergy ? SplitEnergy(count, origin.Rounding) : SplitLifes(count);
    // Energy is added in one sum, lives one by one.
    if (split.ToCounter > 0 && isEnergy) _energy.RestoreEnergy(_energy.EnergyPerGame() * split.ToCounter);
    for (int i = 0; i < split.ToCounter && !isEnergy; ++i) _lifes.RestoreLife();
    // Comes before the return below, so the storage gets its part without a flight too.
    Bank(split.ToStorage, origin);
    if (!origin.Flight) return;

    PlayFlying();
    const auto& from = origin.Flight->Position;
    // Each target has its own limit, so up to 60 icons may be asked for in all.
    const int shownAtCounter = std::min(split.ToCounter, maximumIcons);
    const int shownAtStorage = std::min(split.ToStorage, maximumIcons);
    if (shownAtCounter > 0) {
        isEnergy ? _flights.DropEnergyToCounter(from, shownAtCounter)
                 : _flights.DropLifeToCounter(from, shownAtCounter);
    }
    if (shownAtStorage > 0) {
        isEnergy ? _flights.DropEnergyToStorage(from, shownAtStorage)
                 : _flights.DropLifeToStorage(from, shownAtStorage);
    }
}

void RewardGiver::Bank(int count, const RewardOrigin& origin) {
    // More would only push each other out.
    count = std::min(count, static_cast<int>(Managers::StorageBank::MAX_SIZE));
    using Managers::EnergyStorageManager::PushEnergyToStorageSignal;
    using Managers::LifeStorageManager::PushLifeToStorageSignal;
    // Each entry gets its own new id. An energy entry also records what a game costs now, while a
    // life needs no amount.
    for (int i = 0; i < count; ++i) {
        if (PaysWithEnergy()) {
            _signalBus.Fire(PushEnergyToStorageSignal{
                Engine::NewGuid(), origin.EnergySource, {}, _energy.EnergyPerGame()});
        } else {
            _signalBus.Fire(PushLifeToStorageSignal{Engine::NewGuid(), origin.LifeSource, {}});
        }
    }
}

void RewardGiver::GiveEnergyMaximum(const RewardOrigin& origin) {
    // With lives there is no energy maximum to raise, so nothing changes and nothing flies.
    if (!PaysWithEnergy()) return;
    // One step, however many were given; reports count it as 1 too.
    _energy.IncreaseMaximumEnergy();
    if (!origin.Flight) return;
    PlayFlying();
    _flights.DropEnergyToCounter(origin.Flight->Position, 1);
}

void RewardGiver::GiveEnergyInfinity(int minutes, const RewardOrigin& origin) {
    if (!PaysWithEnergy()) return;
    // Minutes become hours. The cast keeps the fraction: 90 minutes are 1.5 hours, where whole
    // numbers would give 1.
    _energy.AddInfinityEnergy(static_cast<float>(minutes) / 60);
    if (!origin.Flight) return;
    PlayFlying();
    _flights.DropEnergyToCounter(origin.Flight->Position, 1);
}

// ---- Reports

void RewardGiver::Report(const Reward& reward, const RewardOrigin& origin) const {
    // Bought things carry no reason and are not reported here.
    if (!_analytics || !origin.Reason) return;
    if (reward.Kind == ERewardKind::Coins)
        return _analytics->Report(CurrencyForFree{reward.Count, *origin.Reason});
    // Coins have been dealt with above as a currency, so only items get here.
    const auto [type, count] = ToReportedItem(reward, _access.GetCurrentGameAccess());
    _analytics->Report(ItemForFree{type, count, *origin.Reason});
}

}  // namespace Game::Rewards
