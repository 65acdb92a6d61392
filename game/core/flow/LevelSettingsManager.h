#pragma once

#include "engine/container/Hooks.h"
#include "engine/signals/SignalBus.h"
#include "game/core/flow/PlayedLevel.h"
#include "game/persistence/Forward.h"
#include "game/persistence/packs/ILevelSettingsProvider.h"
#include "game/records/LevelSettings.h"
#include "game/shared/Forward.h"

namespace Game::Managers::LevelSettingsManager {

// Knows which level is played, or would be if the player pressed Play now, and its settings, for the whole
// run. The level is chosen once when its loading starts and stays until the menu comes. The settings are
// loaded anew between any two scenes, so a level finds its own; whoever loads scenes waits until `IsLoading`
// is over. LevelSettingsInitializedSignal tells that settings have arrived. Whoever comes up later looks at
// `IsInitialized` first.
class LevelSettingsManager final : public Engine::IInitializable, public Engine::IDisposable {
public:
    LevelSettingsManager(Engine::SignalBus& signalBus, ILevelSettingsProvider& provider,
                         SaveManager::ISaveManager& saveManager,
                         const RemoteSettingsManager::RemoteSettingsManager& remoteSettingsManager,
                         PlayedLevel& playedLevel);

    void Initialize() override;
    void Dispose() override;

    bool IsInitialized() const { return _isInitialized; }
    // Settings were asked for and will arrive.
    bool IsLoading() const { return _isLoading; }
    // Those that were asked for last cannot be read: the level cannot be played.
    bool HasFailed() const { return _hasFailed; }
    // Throw std::logic_error before the first settings have arrived. Levels count from 0.
    const LevelSettings& GetLevelSettings() const;
    int GetCurrentLevel() const;

    const PlayedLevel& GetPlayedLevel() const { return _playedLevel; }
    // The loading of a level starts: chooses it.
    const PlayedLevel& StartLevel();

private:
    void Load();
    void OnLoaded(int level, const std::shared_ptr<const LevelSettings>& settings);
    void OnLoadedLevelPack();
    void OnGameStateChanged(const GameManager::GameStateChangedSignal& signal);
    void CheckInitialized() const;

    Engine::SignalBus& _signalBus;
    ILevelSettingsProvider& _provider;
    SaveManager::ISaveManager& _saveManager;
    const RemoteSettingsManager::RemoteSettingsManager& _remoteSettingsManager;
    // Others read it too.
    PlayedLevel& _playedLevel;
    // The level was chosen and will not change.
    bool _isLevelStarted = false;
    LevelSettings _levelSettings;
    bool _isInitialized = false;
    bool _isLoading = false;
    bool _hasFailed = false;
    bool _isInMenu = false;
    // Of the latest request; an earlier one is not answered any more.
    std::unique_ptr<Engine::Lifetime> _request;
};

}  // namespace Game::Managers::LevelSettingsManager
