/*
 * Runs the countdown to the next life in Tick and settles longer gaps by network time. Initialize
 * loads the save, but nothing ticks until the first network time signal, which first charges for
 * an interrupted level and then continues infinite lives or credits the wait. _lastRestoreTime
 * depends on the state: with infinite lives it is their end, otherwise the start of the wait.
 * Changes to the count end in Announce, which saves before it signals.
 */
#include "game/economy/lifes/LifesManager.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <utility>

#include "engine/fields/FieldVisitor.h"
#include "engine/signals/SignalBus.h"
#include "engine/time/Clock.h"
#include "game/core/GameAccessManager.h"
#include "game/core/network/NetworkTimeManager.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/persistence/save/SaveSignals.h"
#include "game/shared/GameSignals.h"
#include "game/shared/INetworkTimeManager.h"
#include "game/shared/WalletSignals.h"

namespace Game::Managers::LifesManager {

using GameManager::GameState;

namespace {

constexpr double nothingToWaitFor = -1;
constexpr auto endlessSecondsKey = "endless_lifes_seconds";

// Whoever leaves it has not won.
bool IsLevel(GameState state) {
    return state == GameState::BoosterApplying || state == GameState::PreGameplay ||
           state == GameState::Gameplay;
}

}  // namespace

void Settings::Fields(Engine::FieldVisitor& visit) {
    visit("MaxLifesCount", MaxLifesCount)("MinuteRestoreOneLife", MinuteRestoreOneLife);
    visit.Check(MaxLifesCount > 0, "MaxLifesCount", "has to be above 0");
    // CatchUp divides by this wait, so it must not be zero.
    visit.Check(MinuteRestoreOneLife > 0, "MinuteRestoreOneLife", "has to be above 0");
}

LifesManager::LifesManager(const Settings& settings, SaveManager::ISaveManager& saveManager,
                           Engine::SignalBus& signalBus,
                           const GameAccessManager::GameAccessManager& gameAccessManager,
                           NetworkTimeManager::INetworkTimeManager& networkTimeManager,
                           const Engine::Clock& clock)
    : _settings(settings),
      _saveManager(saveManager),
      _signalBus(signalBus),
      _gameAccessManager(gameAccessManager),
      _networkTimeManager(networkTimeManager),
      _clock(clock) {}

// The player may want to play before the network time is known. What passed while the game was away waits for
// it.
void LifesManager::Initialize() {
    Load();
    _signalBus.Subscribe<LifesCallbackSignal>(this, &LifesManager::SendCurrentCount);
    _signalBus.Subscribe<GameManager::GameStateChangedSignal>(this, &LifesManager::OnGameStateChanged);
    _signalBus.Subscribe<GameManager::ApplicationPauseSignal>(this, &LifesManager::OnApplicationPause);
    _signalBus.Subscribe<NetworkTimeManager::NetworkTimeReloadedSignal>(this,
                                                                        &LifesManager::OnNetworkTimeReloaded);
    _signalBus.Subscribe<SaveManager::ProfileReplacedSignal>(this, &LifesManager::OnProfileReplaced);
}

void LifesManager::Load() {
    auto& storage = Save();
    storage.InitializeLastPlayingTime(_networkTimeManager.GetTotalSeconds());
    storage.InitializeLastLifeCount(_settings.MaxLifesCount);
    storage.InitializeLastGameState(GameState::Empty);
    storage.InitializeStateLifeManager(EState::Full);
    _lastRestoreTime = storage.GetLastPlayingTime();
    _currentLifesCount = storage.GetLastLifeCount();
    _lastGameState = storage.GetLastGameState();
    _state = storage.GetStateLifeManager();
    // Older saves have only the end.
    if (IsInfinity())
        _currentLastTime =
            storage.Get(endlessSecondsKey, _lastRestoreTime - _networkTimeManager.GetTotalSeconds());
}

void LifesManager::OnProfileReplaced() {
    Load();
    SendCurrentCount();
}

SaveManager::ISaveStorage& LifesManager::Save() const {
    // Asked for on each call and not kept, so that loading and saving work on whichever storage is
    // active at that moment.
    return *_saveManager.GetActiveStorage();
}

bool LifesManager::PaysWithLifes() const {
    return _gameAccessManager.GetCurrentGameAccess() == GameAccessManager::EGameAccessType::Lifes;
}

// ---- What passed while the game was away

void LifesManager::OnNetworkTimeReloaded() {
    // The exchange makes the charge happen on the first signal only. It has to precede CatchUp:
    // with 5 of 5 lives and a level closed 40 minutes ago, the count drops to 4 and the 30 minute
    // wait then brings it back to 5.
    if (!std::exchange(_isTimeKnown, true)) LoseInterruptedLevel();
    IsInfinity() ? CountInfinityDown() : CatchUp();
}

// Until the network time is known, only played time counts.
void LifesManager::CountInfinityDown() {
    if (_networkTimeManager.IsTrustedTime()) {
        const double now = _networkTimeManager.GetTotalSeconds();
        // Infinite lives granted without a trusted time have no end yet. It is fixed here from the
        // seconds left, before the subtraction below would take the placeholder for a real time.
        if (_lastRestoreTime == NetworkTimeManager::onceTimeIsKnown)
            _lastRestoreTime = now + _currentLastTime;
        _currentLastTime = _lastRestoreTime - now;
    }
    // If they ran out while the game was away, the end is announced. Otherwise only the save is
    // brought up to date.
    if (_currentLastTime <= 0) return EndInfinity();
    SaveCurrentState();
}

// The game was closed during a level.
void LifesManager::LoseInterruptedLevel() {
    const auto current = PaysWithLifes() ? _currentGameState : GameState::Empty;
    // Takes the state of the run before and puts the present one in its place, so that a level
    // begun before the time was known is tracked from here on. Players who do not pay with lives
    // get Empty, which never counts as a level.
    const bool wasInLevel = IsLevel(std::exchange(_lastGameState, current));
    if (wasInLevel && !IsInfinity()) _currentLifesCount = std::max(_currentLifesCount - 1, 0);
}

void LifesManager::CatchUp() {
    const double now = _networkTimeManager.GetTotalSeconds();
    const double rest = _settings.RestoreOneLifeInSeconds();
    // Somebody may have set the clock back.
    _lastRestoreTime = std::min(_lastRestoreTime, now);
    const double elapsed = now - _lastRestoreTime;
    const double lifes = std::floor(elapsed / rest);
    // Moves on by whole waits only, so that the started one is not lost: with a wait of 1800
    // seconds and 4000 elapsed, 2 lives come back, the start moves by 3600 and 1400 seconds
    // remain.
    _lastRestoreTime += std::trunc(lifes * rest);
    // A clock that was far behind must not overflow the count.
    _currentLifesCount += static_cast<int>(std::min<double>(lifes, _settings.MaxLifesCount));
    _currentLifesCount = std::min(_currentLifesCount, _settings.MaxLifesCount);
    _state = _currentLifesCount == _settings.MaxLifesCount ? EState::Full : EState::NotFull;
    _currentLastTime = _state == EState::Full ? nothingToWaitFor : rest - std::fmod(elapsed, rest);
    Announce();
}

void LifesManager::Tick() {
    // Full lives have -1 as their time left, which would otherwise look like a finished wait and
    // add a life on every tick.
    if (!_isTimeKnown || _state == EState::Full) return;
    _currentLastTime -= _clock.DeltaTime();
    if (_currentLastTime >= 0) return;
    IsInfinity() ? EndInfinity() : GainLife(_settings.RestoreOneLifeInSeconds());
}

// ---- Changes

void LifesManager::GainLife(double timeout) {
    ++_currentLifesCount;
    _state = _currentLifesCount >= _settings.MaxLifesCount ? EState::Full : EState::NotFull;
    _currentLastTime = _state == EState::Full ? nothingToWaitFor : timeout;
    _lastRestoreTime = _networkTimeManager.GetTotalSeconds();
    Announce();
}

void LifesManager::RestoreLife() {
    // Hands on the seconds already left instead of a whole wait. Full and infinite lives take no
    // gift.
    if (_state == EState::NotFull) GainLife(_currentLastTime);
}

void LifesManager::LoseLife() {
    if (IsInfinity()) return;
    // Only the first missing life starts a wait. Going from 5 to 4 sets 1800 seconds by default,
    // and going on to 3 leaves that countdown as it is.
    if (_state == EState::Full) {
        _state = EState::NotFull;
        _lastRestoreTime = _networkTimeManager.GetTotalSeconds();
        _currentLastTime = _settings.RestoreOneLifeInSeconds();
    }
    _currentLifesCount = std::max(_currentLifesCount - 1, 0);
    Announce();
}

void LifesManager::AddInfinityLifeHours(int hours) {
    // Infinite time adds up: 1200 seconds left and 2 more hours make 8400. In any other state the
    // field holds the wait for a life or -1, which must not be counted in.
    _currentLastTime = (IsInfinity() ? _currentLastTime : 0) + hours * 3600.0;
    // Needs the new sum from above. Without a trusted time the end stays open until
    // CountInfinityDown can set it.
    _lastRestoreTime = _networkTimeManager.IsTrustedTime()
                           ? _networkTimeManager.GetTotalSeconds() + _currentLastTime
                           : NetworkTimeManager::onceTimeIsKnown;
    _currentLifesCount = _settings.MaxLifesCount;
    _state = EState::Infinity;
    Announce();
}

void LifesManager::EndInfinity() {
    _currentLifesCount = _settings.MaxLifesCount;
    _state = EState::Full;
    _currentLastTime = nothingToWaitFor;
    _lastRestoreTime = _networkTimeManager.GetTotalSeconds();
    Announce();
}

void LifesManager::Announce() {
    SaveCurrentState();
    SendCurrentCount();
}

void LifesManager::SendCurrentCount() {
    // The largest int stands for endless lives, so a receiver must not add to it.
    _signalBus.Fire(LifesChangedSignal{IsInfinity() ? std::numeric_limits<int>::max() : _currentLifesCount});
}

void LifesManager::SaveCurrentState() {
    auto& storage = Save();
    // If the game is closed in the middle of a level, the wait for the life that this costs begins now.
    const bool waitsFromNow = _state == EState::Full && _lastGameState == GameState::Gameplay;
    storage.SetLastPlayingTime(waitsFromNow ? _networkTimeManager.GetTotalSeconds() : _lastRestoreTime);
    storage.SetLastLifeCount(_currentLifesCount);
    storage.SetLastGameState(_lastGameState);
    storage.SetStateLifeManager(_state);
    // Kept beside the end, because the end may still be the placeholder and Load needs the seconds
    // left.
    if (IsInfinity()) storage.Set(endlessSecondsKey, _currentLastTime);
    _saveManager.Save(false);
}

// ---- The price of a level

void LifesManager::OnGameStateChanged(const GameManager::GameStateChangedSignal& signal) {
    // Followed for all players, since LoseInterruptedLevel may need it later.
    _currentGameState = signal.NewGameState;
    if (!PaysWithLifes()) return;
    // Until the time is known this still has to hold the state of the run before, or
    // LoseInterruptedLevel could not tell that a level was cut short.
    if (_isTimeKnown) _lastGameState = signal.NewGameState;
    const bool isLost = signal.NewGameState == GameState::Menu ||
                        signal.NewGameState == GameState::LevelLoading ||
                        signal.NewGameState == GameState::GameOver;
    // Only leaving Gameplay itself costs a life here; going back to the menu from BoosterApplying
    // or PreGameplay is free.
    if (signal.OldGameState == GameState::Gameplay && isLost) return LoseLife();
    if (_isTimeKnown) SaveCurrentState();
}

void LifesManager::OnApplicationPause(const GameManager::ApplicationPauseSignal& signal) {
    if (signal.Flag) SaveCurrentState();
}

}  // namespace Game::Managers::LifesManager
