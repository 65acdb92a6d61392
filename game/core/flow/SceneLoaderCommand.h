#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>

#include "engine/Forward.h"
#include "engine/async/AsyncOperation.h"
#include "engine/signals/SignalBus.h"
#include "game/core/Forward.h"
#include "game/core/flow/PlayedLevel.h"

namespace Game::Managers::PackManager {
class ICommonAssets;
}

namespace Game::Managers::SceneManager {

// Where a switch leads: a scene by its name, or a level.
struct SceneTarget {
    std::string Name;
    std::optional<LevelSettingsManager::PlayedLevel> Level;
};

// Runs when the load of the new scene has ended.
using SceneCallback = std::function<void(const Engine::AsyncOperation& load)>;

// One step of a switch.
class ISceneLoaderCommandState {
public:
    virtual ~ISceneLoaderCommandState() = default;
    virtual void Start() {}
    virtual bool IsComplete() const = 0;
    virtual void Tick() {}
    // The switch cannot go on.
    virtual bool HasFailed() const { return false; }
};

// One switch to another scene: cover the screen, take the old scene away, bring the new one, uncover. Made by
// `SceneManager`, which ticks it while it stands at the head of its queue.
class SceneLoaderCommand final {
public:
    enum class EState : int { Initialized = 0, FadeIn = 1, Unload = 2, Load = 3, FadeOut = 4, Finished = 5 };

    SceneLoaderCommand(SceneTarget target, SceneCallback callback, SceneManager& sceneManager,
                       FadeManager::FadeManager& fadeManager, PackManager::ICommonAssets& commonAssets,
                       const LevelSettingsManager::LevelSettingsManager& levelSettings,
                       Engine::Assets& assets, Engine::SignalBus& signalBus);
    ~SceneLoaderCommand();

    const std::string& SceneName() const { return _target.Name; }
    void Tick();
    bool IsComplete() const { return _state == EState::Finished; }
    // Finished, but the screen is still covered and the scene is not there.
    bool HasFailed() const { return _hasFailed; }

private:
    std::unique_ptr<ISceneLoaderCommandState> CreateState(EState state) const;

    SceneTarget _target;
    SceneCallback _callback;
    SceneManager& _sceneManager;
    FadeManager::FadeManager& _fadeManager;
    PackManager::ICommonAssets& _commonAssets;
    const LevelSettingsManager::LevelSettingsManager& _levelSettings;
    Engine::Assets& _assets;
    Engine::SignalBus& _signalBus;
    EState _state = EState::Initialized;
    std::unique_ptr<ISceneLoaderCommandState> _stateEntity;
    bool _hasFailed = false;
};

}  // namespace Game::Managers::SceneManager
