/*
 * Chooses the level from the save, asks the provider for its settings and keeps a copy adjusted
 * for this player. `Load` runs at initialization and again on several signals, among them the one
 * a scene switch fires before it loads. `StartLevel` fixes the choice, so later loads fetch
 * settings for the same level until the menu state comes. The answer arrives in `OnLoaded`, which
 * fires LevelSettingsInitializedSignal if there are settings.
 */
#include "game/core/flow/LevelSettingsManager.h"

#include <stdexcept>

#include "game/persistence/packs/PackSignals.h"
#include "game/persistence/remote/RemoteSettingsManager.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/shared/GameSignals.h"
#include "game/shared/GameVersion.h"
#include "game/shared/LevelSettingsSignals.h"
#include "game/shared/LoadingSignals.h"

namespace Game::Managers::LevelSettingsManager {

using GameManager::GameStateChangedSignal;
using PackManager::Signals::LevelGroupChangedSignal;
using PackManager::Signals::LoadedLevelPackSignal;
using UI::LoadingLevelPrepareSignal;

LevelSettingsManager::LevelSettingsManager(
    Engine::SignalBus& signalBus, ILevelSettingsProvider& provider, SaveManager::ISaveManager& saveManager,
    const RemoteSettingsManager::RemoteSettingsManager& remoteSettingsManager, PlayedLevel& playedLevel)
    : _signalBus(signalBus),
      _provider(provider),
      _saveManager(saveManager),
      _remoteSettingsManager(remoteSettingsManager),
      _playedLevel(playedLevel) {}

void LevelSettingsManager::Initialize() {
    Load();
    _signalBus.Subscribe<LevelSettingsUpdatedSignal>(this, &LevelSettingsManager::Load);
    _signalBus.Subscribe<LevelGroupChangedSignal>(this, &LevelSettingsManager::Load);
    _signalBus.Subscribe<LoadingLevelPrepareSignal>(this, &LevelSettingsManager::Load);
    _signalBus.Subscribe<LoadedLevelPackSignal>(this, &LevelSettingsManager::OnLoadedLevelPack);
    _signalBus.Subscribe<GameStateChangedSignal>(this, &LevelSettingsManager::OnGameStateChanged);
}

void LevelSettingsManager::Dispose() {
    // Ends the lifetime of a pending request, whose callback holds `this` and must not run after
    // disposal.
    _request = nullptr;
}

void LevelSettingsManager::OnGameStateChanged(const GameStateChangedSignal& signal) {
    _isInMenu = signal.NewGameState == GameManager::GameState::Menu;
    // Entering the menu frees the choice, and the next `Load` asks the save again. Leaving the
    // menu changes nothing here.
    if (_isInMenu) _isLevelStarted = false;
}

// The first pack may arrive before or after the menu; a running level keeps the settings it began with.
void LevelSettingsManager::OnLoadedLevelPack() {
    if (_isInMenu || !_isInitialized) Load();
}

const PlayedLevel& LevelSettingsManager::StartLevel() {
    _isLevelStarted = true;
    // Writes through the shared reference, so others who hold this `PlayedLevel` see the choice
    // too. No settings are requested here; until the next `Load` the ones held may belong to
    // another level.
    return _playedLevel = PlayedLevel::Choose(*_saveManager.GetActiveStorage());
}

void LevelSettingsManager::Load() {
    if (!_isLevelStarted) _playedLevel = PlayedLevel::Choose(*_saveManager.GetActiveStorage());
    // Replacing the lifetime drops the request before it, so a late answer for an earlier level
    // cannot overwrite the newer settings.
    _request = std::make_unique<Engine::Lifetime>();
    _hasFailed = false;
    // The result is stored after the call returns, so it has the last word over what `OnLoaded`
    // sets if the answer comes within the call. The index is captured by value, as `_playedLevel`
    // may change before the answer.
    _isLoading = _provider.GetLevelSettings(
        _playedLevel.Index, _playedLevel.Group, _request->GetToken(),
        [this, level = _playedLevel.Index](const auto& settings) { OnLoaded(level, settings); });
}

// The asset is shared; what differs for this player goes into a copy.
void LevelSettingsManager::OnLoaded(int level, const std::shared_ptr<const LevelSettings>& settings) {
    _isLoading = false;
    _hasFailed = !settings;
    // After a failure the earlier settings stay in place, `_isInitialized` keeps its value and no
    // signal is fired.
    if (_hasFailed) return;
    _levelSettings = *settings;
    auto& own = _levelSettings;
    own.FullTime = _remoteSettingsManager.GetLevelFullTime(level, own.FullTime);
    own.GoldTime = _remoteSettingsManager.GetLevelGoldTime(level, own.GoldTime);
    own.PredictedFailCount = _remoteSettingsManager.GetPredictedFailCount(level, own.PredictedFailCount);
    own.FailCount = _saveManager.GetActiveStorage()->GetFailLevelCount(level);
    _isInitialized = true;
    _signalBus.Fire(LevelSettingsInitializedSignal{});
}

void LevelSettingsManager::CheckInitialized() const {
    // The flag is not lowered again, so after the first success the getters also answer during a
    // later load or after a failed one.
    if (_isInitialized) return;
    throw std::logic_error(
        "Trying access non-initialized level balance. Wait when LevelSettingsManager was be initialized.");
}

const LevelSettings& LevelSettingsManager::GetLevelSettings() const {
    CheckInitialized();
    return _levelSettings;
}

int LevelSettingsManager::GetCurrentLevel() const {
    CheckInitialized();
    // Can already be ahead of the settings: `Load` chooses the level first and the settings
    // follow.
    return _playedLevel.Index;
}

}  // namespace Game::Managers::LevelSettingsManager
