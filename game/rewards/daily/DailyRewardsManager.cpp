/*
 * Runs the seven-day cycle of daily rewards on settings kept in the active storage. Changed
 * settings go through Change, which stores them and fires the update signal. Tick does nothing
 * until the network time has reloaded once; the reload first corrects the stored time, then lets
 * Tick open a due reward or restart the cycle.
 */
#include "game/rewards/daily/DailyRewardsManager.h"

#include <algorithm>

#include "engine/fields/FieldVisitor.h"
#include "engine/signals/SignalBus.h"
#include "engine/time/Clock.h"
#include "game/core/network/NetworkTimeManager.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/records/EnumExtensions.h"
#include "game/shared/DevModeSignals.h"
#include "game/shared/INetworkTimeManager.h"
#include "game/shared/helpers/WallClock.h"

namespace Game::Managers::DailyRewardsManager {

namespace {

constexpr double day = 86400;
// The last gift was taken while only the device's clock was known, which may be wrong.
constexpr auto isLastOpenUnsureKey = "daily_rewards_last_open_unsure";

}  // namespace

void DailyRewardsBalance::Fields(Engine::FieldVisitor& visit) {
    visit("UnlockLevel", UnlockLevel);
}

DailyRewardsManager::DailyRewardsManager(Engine::SignalBus& signalBus, SaveManager::ISaveManager& saveManager,
                                         const NetworkTimeManager::INetworkTimeManager& networkTimeManager,
                                         const DailyRewardsBalance& balance, const Engine::Clock& clock)
    : _signalBus(signalBus),
      _saveManager(saveManager),
      _networkTimeManager(networkTimeManager),
      _balance(balance),
      _clock(clock) {}

void DailyRewardsManager::Initialize() {
    _signalBus.Subscribe<DevModeCommandSignal>(this, &DailyRewardsManager::OnDevModeCommand);
    _signalBus.Subscribe<NetworkTimeManager::NetworkTimeReloadedSignal>(
        this, &DailyRewardsManager::OnNetworkTimeReloaded);
}

Settings DailyRewardsManager::Load() const {
    auto settings = *_saveManager.GetActiveStorage()->GetDailyRewardsSettings();
    // A save may hold any number.
    if (settings.CurrentDay < EDay::Day1 || settings.CurrentDay > EDay::Day7)
        settings.CurrentDay = EDay::Day1;
    return settings;
}

void DailyRewardsManager::Change(const Settings& settings) {
    _saveManager.GetActiveStorage()->SetDailyRewardsSettings(std::make_shared<Settings>(settings));
    _signalBus.Fire(DailyRewardsUpdatedSignal{});
}

// Taken at 1000 and asked at 4600, 1000 + 86400 - 4600 leaves 82800 seconds.
double DailyRewardsManager::GetLastTime() const {
    return Load().LastOpen + day - _networkTimeManager.GetTotalSeconds();
}

std::chrono::local_seconds DailyRewardsManager::GetRestoreTime() const {
    return ToWallClock(_clock.Utc() + GetLastTime());
}

bool DailyRewardsManager::IsUnlocked() const {
    return _isTimeKnown && _saveManager.GetActiveStorage()->GetCurrentLevel() >= _balance.UnlockLevel;
}

void DailyRewardsManager::OnNetworkTimeReloaded() {
    // Set first, because the signal fired by the correction makes listeners ask IsUnlocked. The
    // correction has to come before Tick, which might otherwise count an unsure gift as missed and
    // reset the cycle.
    _isTimeKnown = true;
    CorrectLastOpen();
    Tick();
}

void DailyRewardsManager::CorrectLastOpen() {
    auto& storage = *_saveManager.GetActiveStorage();
    const bool isTrusted = _networkTimeManager.IsTrustedTime();
    const bool isUnsure = storage.Get(isLastOpenUnsureKey, false);
    const double now = _networkTimeManager.GetTotalSeconds();
    auto settings = Load();
    // One of the two clocks was ahead; a right one is not moved by a wrong one.
    if (isTrusted || isUnsure) settings.LastOpen = std::min(settings.LastOpen, now);
    // From here on the stored time counts as sure. Without the move to now, a gift taken by a
    // clock three days behind would reset the cycle at the next Tick.
    if (isTrusted && isUnsure) {
        // It was behind, and the gift may have been taken just now.
        if (IsMissed()) settings.LastOpen = now;
        storage.Set(isLastOpenUnsureKey, false);
    }
    Change(settings);
}

// What a wrong clock says costs nobody his days.
bool DailyRewardsManager::IsMissed() const {
    // A reward opens one day after the last was taken and stays for another: taken at 0, the next
    // is due after 86400 and missed after 172800.
    return _networkTimeManager.IsTrustedTime() && GetLastTime() < -day;
}

void DailyRewardsManager::Reset() {
    // With the last opening put one day back, GetLastTime is 0, so the first day has a full day to
    // go. A time more than two days back would be missed again at the next Tick.
    Change({_networkTimeManager.GetTotalSeconds() - day, EDay::Day1, EDailyRewardsState::Open});
}

void DailyRewardsManager::Tick() {
    if (!_isTimeKnown) return;
    if (IsMissed()) return Reset();
    if (!IsOpen() && GetLastTime() < 0) {
        auto settings = Load();
        settings.State = EDailyRewardsState::Open;
        Change(settings);
    }
}

// Moves to the next day at once, so GetDay no longer names the reward being taken. It does not ask
// whether one is open; the caller has to.
void DailyRewardsManager::Open() {
    _saveManager.GetActiveStorage()->Set(isLastOpenUnsureKey, !_networkTimeManager.IsTrustedTime());
    Change(
        {_networkTimeManager.GetTotalSeconds(), EnumExtensions::Next(GetDay()), EDailyRewardsState::Close});
}

void DailyRewardsManager::OnDevModeCommand(const DevModeCommandSignal& signal) {
    if (signal.Command != DevModeCommandSignal::ECommand::RestoreChests) return;
    auto settings = Load();
    // Brings the next reward a day nearer: 82800 seconds left become -3600, and Tick then opens
    // it.
    settings.LastOpen -= day;
    Change(settings);
}

}  // namespace Game::Managers::DailyRewardsManager
