/*
 * Keeps the player's energy: it refills with time up to a maximum and is not spent while bought
 * infinity lasts. One record holds the counts and times. Tick moves it on with the game clock, and
 * LoadSettings makes up for absence by comparing LastRestoreTime with the network time. Changes of
 * the count end in Change, which stores the record and then announces it. Initialize has to come
 * first, as the other methods use the record it provides.
 */
#include "game/economy/energy/EnergyManager.h"

#include <algorithm>
#include <cmath>
#include <string>

#include "engine/fields/FieldVisitor.h"
#include "engine/signals/SignalBus.h"
#include "engine/time/Clock.h"
#include "game/core/network/NetworkTimeManager.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/persistence/save/SaveSignals.h"
#include "game/shared/GameSignals.h"
#include "game/shared/INetworkTimeManager.h"
#include "game/shared/WalletSignals.h"
#include "game/shared/helpers/WallClock.h"

namespace Game::Managers::EnergyManager {

namespace {

constexpr int increaseOfMaximum = 10;
// The version in which the player began, as analytics keeps it.
constexpr auto startVersionKey = "analytics_start_version";
// Set in the storage once the maximum has been reset, so that it happens once for each save.
constexpr auto resetKey = "custom:energy_migrated_from_1_2";

}  // namespace

void BalanceSettings::Fields(Engine::FieldVisitor& visit) {
    visit("EnergyPerGame", EnergyPerGame)("MaxCount", MaxCount)("RestTime", RestTime);
    // CatchUp divides by the rest time.
    visit.Check(RestTime > 0, "RestTime", "has to be above 0");
}

EnergyManager::EnergyManager(Engine::SignalBus& signalBus, const BalanceSettings& settings,
                             SaveManager::ISaveManager& saveManager,
                             NetworkTimeManager::INetworkTimeManager& networkTimeManager,
                             const Engine::Clock& clock)
    : _signalBus(signalBus),
      _settings(settings),
      _saveManager(saveManager),
      _networkTimeManager(networkTimeManager),
      _clock(clock) {}

// The player may want to play before the network time is known. What passed while the game was away waits for
// it.
void EnergyManager::Initialize() {
    _record = _saveManager.GetActiveStorage()->GetEnergyManagerSettings();
    _timeout = _settings.GetRestTimeInSeconds();
    // Without a record there is nothing to play with, so one is made at once instead of waiting
    // for the time signal.
    if (!_record) LoadSettings();
    _signalBus.Subscribe<GameManager::ApplicationPauseSignal>(this, &EnergyManager::OnApplicationPause);
    _signalBus.Subscribe<NetworkTimeManager::NetworkTimeReloadedSignal>(this, &EnergyManager::LoadSettings);
    _signalBus.Subscribe<SaveManager::ProfileReplacedSignal>(this, &EnergyManager::OnProfileReplaced);
}

void EnergyManager::OnProfileReplaced() {
    // The pointer has to be fetched again, or the old profile's energy would be stored into the
    // new one.
    _record = _saveManager.GetActiveStorage()->GetEnergyManagerSettings();
    _timeout = _settings.GetRestTimeInSeconds();
    LoadSettings();
}

void EnergyManager::Dispose() {
    OnApplicationPause({true});
}

void EnergyManager::OnApplicationPause(const GameManager::ApplicationPauseSignal& signal) {
    if (signal.Flag) Store();
}

// ---- What passed while the game was away

void EnergyManager::LoadSettings() {
    const double now = _networkTimeManager.GetTotalSeconds();
    if (!_record) {
        // A new record starts with full energy, and its time starts now, so no past time is
        // credited.
        _record =
            std::make_shared<GameSettings>(GameSettings{_settings.MaxCount, _settings.MaxCount, 0, now});
    }
    // This has to come before the steps below, which use the maximum as a cap.
    if (_record->CurrentMaxCount == 0) _record->CurrentMaxCount = _settings.MaxCount;
    ResetMaximumOfOldPlayers();
    // The device's clock may be wrong. What was bought is counted on from where it was, once the network time
    // is known.
    if (IsInfinity() && !_networkTimeManager.IsTrustedTime()) return Announce();
    // A time in the future would give CatchUp a negative span, and rounding down would then take
    // energy away: with a rest of 600, a span of -700 makes -2 points.
    if (_record->LastRestoreTime > now) {
        // Somebody set the clock back.
        _record->LastRestoreTime = now;
        Store();
        _saveManager.Save(false);
    }
    IsInfinity() ? CountInfinityDown(now) : CatchUp(now);
    Announce();
}

// Version 1.2 let the maximum grow without end.
void EnergyManager::ResetMaximumOfOldPlayers() {
    auto& storage = *_saveManager.GetActiveStorage();
    if (!storage.Get(startVersionKey, std::string()).starts_with("1.2.") || storage.Has(resetKey)) return;
    _record->CurrentMaxCount = _settings.MaxCount;
    // The maximum is lowered first, so the count is cut to the new one.
    _record->CurrentCount = std::min(_record->CurrentCount, _record->CurrentMaxCount);
    storage.Set(resetKey, true);
}

void EnergyManager::CountInfinityDown(double now) {
    // Both values move together, so no second is counted twice: with 3600 left and 1000 passed,
    // 2600 remain. The result may fall below zero, which AddInfinityEnergy allows for.
    _record->LastInfinityTime -= now - _record->LastRestoreTime;
    _record->LastRestoreTime = now;
    Store();
    _saveManager.Save(false);
}

void EnergyManager::CatchUp(double now) {
    const double rest = _settings.GetRestTimeInSeconds();
    const double elapsed = now - _record->LastRestoreTime;
    // Only whole rests give points, and the remainder carries over. With a rest of 600 and 1500
    // passed, there are 2 points, `_timeout` becomes 300 and LastRestoreTime moves on by 1200, so
    // the other 300 still count next time.
    const double points = std::floor(elapsed / rest);
    _timeout = static_cast<float>(rest - std::fmod(elapsed, rest));
    _record->LastRestoreTime += std::trunc(points * rest);
    // A clock that was far behind must not overflow the count.
    RestoreEnergy(static_cast<int>(std::min<double>(points, _record->CurrentMaxCount)));
}

void EnergyManager::Tick() {
    // Infinity is handled in the branch for full energy: AddInfinityEnergy fills the count, and
    // SpendEnergy takes nothing while it lasts.
    if (!IsFull()) {
        _timeout -= _clock.DeltaTime();
        if (_timeout >= 0) return;
        // What passed while the game was away still counts, if the network time has not come yet.
        _record->LastRestoreTime = std::min(_networkTimeManager.GetTotalSeconds(),
                                            _record->LastRestoreTime + _settings.GetRestTimeInSeconds());
        RestoreEnergy(1);
        _timeout = _settings.GetRestTimeInSeconds();
    } else if (IsInfinity()) {
        // Together, so that a game that is killed has counted every second once.
        _record->LastInfinityTime -= _clock.DeltaTime();
        _record->LastRestoreTime += _clock.DeltaTime();
        // The count is already at its maximum, so this adds nothing. It is called to restart the
        // timeout, store the record and announce that infinity has ended.
        if (!IsInfinity()) RestoreEnergy(1);
    }
}

float EnergyManager::TimeToRestore() const {
    if (IsInfinity()) return static_cast<float>(_record->LastInfinityTime);
    // With full energy there is nothing to wait for, which -1 tells the caller.
    return IsFull() ? -1 : _timeout;
}

std::chrono::local_seconds EnergyManager::GetRestoreTime() const {
    return ToWallClock(_clock.Utc() + _settings.GetRestTimeInSeconds() * NotEnoughEnergy());
}

// ---- Changes

void EnergyManager::SpendEnergy() {
    if (IsInfinity()) return;
    // While energy is full, LastRestoreTime may lie far back. The wait starts with this spending,
    // or CatchUp would credit the time spent full: with a rest of 600, 1000 stored and a spending
    // at 5000, a check at 5100 would give 6 points.
    if (IsFull()) {
        _record->LastRestoreTime = _networkTimeManager.GetTotalSeconds();
        _timeout = _settings.GetRestTimeInSeconds();
    }
    Change(_record->CurrentCount - _settings.EnergyPerGame);
}

void EnergyManager::RestoreEnergy(int count) {
    const int restored = _record->CurrentCount + count;
    // Once full, the next wait has to begin with a whole rest.
    if (restored >= _record->CurrentMaxCount) _timeout = _settings.GetRestTimeInSeconds();
    Change(std::min(restored, _record->CurrentMaxCount));
}

void EnergyManager::IncreaseMaximumEnergy() {
    _record->CurrentMaxCount += increaseOfMaximum;
    // The raise also fills up: 5 of 20 becomes 30 of 30.
    Change(_record->CurrentMaxCount);
    _saveManager.Save(false);
}

void EnergyManager::AddInfinityEnergy(float hours) {
    // A countdown that overshot is lifted to zero, so it does not eat into the new purchase. Time
    // still left is kept: 1800 seconds and 2 more hours make 9000.
    _record->LastInfinityTime = std::max(_record->LastInfinityTime, 0.0) + hours * 3600;
    _record->LastRestoreTime = _networkTimeManager.IsTrustedTime() ? _networkTimeManager.GetTotalSeconds()
                                                                   : NetworkTimeManager::onceTimeIsKnown;
    Change(_record->CurrentMaxCount);
    _saveManager.Save(false);
}

void EnergyManager::Change(int count) {
    _record->CurrentCount = count;
    // Storing comes first, so listeners to the signal find the new count in the storage.
    Store();
    Announce();
}

void EnergyManager::Store() {
    // This only hands the record to the active storage. Where a change should be saved right away,
    // the caller follows with Save(false).
    _saveManager.GetActiveStorage()->SetEnergyManagerSettings(_record);
}

void EnergyManager::Announce() {
    _signalBus.Fire(EnergyCountChangedSignal{GetCurrentEnergy(), GetMaximumEnergy()});
}

}  // namespace Game::Managers::EnergyManager
