/*
 * Keeps the seconds left in one number, which Tick lowers and IncreaseTime raises. Tick then calls
 * Warn, and IncreaseTime calls TellRestored, to compare it with three limits: thirty seconds, the
 * star's limit and HiddenTime. A flag for each limit sees to it that its loss is told once, and
 * that a restore is told only after a loss. New level settings set the number afresh and clear the
 * flags.
 */
#include "game/rules/timer/TimeManager.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>

#include "engine/signals/SignalBus.h"
#include "engine/time/Clock.h"
#include "game/core/audio/AudioManager.h"
#include "game/core/audio/IAudioLoader.h"
#include "game/core/flow/GameManager.h"
#include "game/core/flow/GamePauseManager.h"
#include "game/core/flow/LevelSettingsManager.h"
#include "game/rules/timer/TimeSignals.h"
#include "game/shared/LevelSettingsSignals.h"
#include "game/shared/LogSystem.h"

namespace Game::Managers::TimeManager {

using Entities::EResourceType;
using GameManager::GameState;
using LevelSettingsManager::LevelSettingsInitializedSignal;

namespace {

// From here on a level has no countdown.
constexpr float untimed = 5000;
// Both sides are strict: below 30 warns, above 30 takes the warning back.
constexpr float warningTime = 30;

// Halves go to the even neighbour.
int Round(float value) {
    return static_cast<int>(std::nearbyint(value));
}

}  // namespace

TimeManager::TimeManager(Engine::SignalBus& signalBus,
                         LevelSettingsManager::LevelSettingsManager& levelSettings,
                         GameManager::GameManager& gameManager,
                         GameManager::GamePauseManager& gamePauseManager,
                         AudioManager::AudioManager& audioManager, AudioManager::IAudioLoader& audioLoader,
                         const Engine::Clock& clock, const TimeRestoreSettings& settings)
    : _signalBus(signalBus),
      _levelSettings(levelSettings),
      _gameManager(gameManager),
      _gamePauseManager(gamePauseManager),
      _audioManager(audioManager),
      _audioLoader(audioLoader),
      _clock(clock),
      _settings(settings) {}

void TimeManager::Initialize() {
    auto life = _lifetime.GetToken();
    _audioLoader.LoadAudioClipAsync("Other/red_time"_clip, life,
                                    [this](auto clip) { _warningClip = std::move(clip); });
    _audioLoader.LoadAudioClipAsync("Other/end_time"_clip, life,
                                    [this](auto clip) { _timeoutClip = std::move(clip); });
    _signalBus.Subscribe<LevelSettingsInitializedSignal>(this, &TimeManager::OnLevelSettingsInitialized);
    _signalBus.Subscribe<GameManager::GameStateChangedSignal>(this, &TimeManager::OnGameStateChanged);
    // The settings may have been there before this subscribed, and their signal would then be
    // missed.
    if (_levelSettings.IsInitialized()) OnLevelSettingsInitialized();
}

void TimeManager::OnLevelSettingsInitialized() {
    auto& level = _levelSettings.GetLevelSettings();
    _fullTime = static_cast<float>(level.FullTime);
    // GoldTime counts from the start, _goldTime from the end: 180 full and 120 gold seconds keep
    // the star while at least 60 are left. The limit is at least 1, so the star goes before the
    // time reaches 0.
    _goldTime = std::max(static_cast<float>(level.FullTime - level.GoldTime), 1.0f);
    _failThirtySecondTime = _failGoldTime = _failBronzeTime = false;
    _time = _fullTime;
    if (_goldTime >= _fullTime) {
        return Systems::LogSystem::Assert(fmt::format("Wrong time settings for level {}", level.Level));
    }
    _signalBus.Fire(TimeManagerInitializedSignal{});
}

void TimeManager::OnGameStateChanged(const GameManager::GameStateChangedSignal& signal) {
    // The countdown rests outside Gameplay, but the looped sound would play on.
    if (signal.NewGameState == GameState::Victory) StopWarning();
}

// ---- The countdown

void TimeManager::Tick() {
    // With HiddenTime at -1, the tick that goes from -0.99 to -1.01 tells the timeout, and this
    // test stops the ones after it.
    if (_time <= _settings.HiddenTime || _time >= untimed) return;
    if (_gamePauseManager.IsPaused() || _gameManager.GetCurrentState() != GameState::Gameplay) return;
    float before = _time;
    _time -= static_cast<float>(_clock.DeltaTime());
    Warn(before);
}

void TimeManager::Warn(float before) {
    // Tested with the time before this tick, so the signal comes one tick after 30 is crossed.
    if (before < warningTime && !std::exchange(_failThirtySecondTime, true)) {
        _signalBus.Fire(ThirtySecondTimeoutSignal{});
    }
    if (!IsStar() && !std::exchange(_failGoldTime, true)) _signalBus.Fire(GoldTimeoutSignal{});
    if (_time < _settings.HiddenTime) {
        if (std::exchange(_failBronzeTime, true)) return;
        _signalBus.Fire(TimeoutSignal{});
        StopWarning();
        _audioManager.Play(_timeoutClip, {});
    } else if (before < warningTime && !_warning) {
        _warning = _audioManager.Play(_warningClip, {.PlayMode = AudioManager::EPlayMode::Loop});
    }
}

void TimeManager::StopWarning() {
    _audioManager.Stop(std::exchange(_warning, {}));
}

void TimeManager::IncreaseTime(float seconds) {
    // No upper limit here: the time may go beyond the full time, unlike with resources.
    _time += seconds;
    TellRestored();
}

void TimeManager::IncreaseTime(EResourceType type) {
    _time = std::min(_time + GetResourcePriceInTime(type), _fullTime);
    TellRestored();
}

void TimeManager::TellRestored() {
    // The flag is cleared only if the first test holds, so a loss that still stands stays marked.
    if (IsStar() && std::exchange(_failGoldTime, false)) _signalBus.Fire(GoldTimeRestoreSignal{});
    if (_time > warningTime && std::exchange(_failThirtySecondTime, false)) {
        _signalBus.Fire(ThirtySecondTimeRestoreSignal{});
    }
    if (_time > _settings.HiddenTime && std::exchange(_failBronzeTime, false)) {
        _signalBus.Fire(BronzeTimeRestoreSignal{});
    }
}

// ---- What is left

int TimeManager::GetRestTime() const {
    return _time > untimed ? StaticTimeMaxValue : std::max(Round(_time), 0);
}

// Rounded down, so that who is faster by that much has the star.
int TimeManager::GetRestTimeToStar() const {
    // Floor, not a plain cast: 0.2 seconds short of the limit gives -1 and loses the star, while a
    // cast would give 0.
    return _time > untimed ? StaticTimeMaxValue : static_cast<int>(std::floor(_time - _goldTime));
}

bool TimeManager::IsStar() const {
    return _time < untimed && GetRestTimeToStar() >= 0;
}

float TimeManager::GetResourcePriceInTime(EResourceType type) const {
    auto found = std::ranges::find(_settings.ResourceTimePairs, type, &ResourceTimePair::Type);
    return found == _settings.ResourceTimePairs.end() ? _settings.defaultTime : found->Time;
}

float TimeManager::GetPredictionRestoreTime(EResourceType type) const {
    return GetResourcePriceInTime(type) / _fullTime;
}

float TimeManager::GetProgress() const {
    // Stays 0 at the full time and above; 60 of 180 seconds left give about 0.67. Below zero
    // seconds it goes slightly over 1.
    return std::max(0.0f, 1 - _time / _fullTime);
}

}  // namespace Game::Managers::TimeManager
