#pragma once

#include <deque>
#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "engine/Forward.h"
#include "engine/container/Container.h"
#include "game/core/flow/SceneLoaderCommand.h"

namespace Engine {
struct SceneLoadedEvent;
}
namespace Game::Managers::PackManager {
class ILevelScenes;
}

namespace Game::Managers::SceneManager {

// Changes the content scene (the menu or one level) beside the kernel scene, which stays. Switches are queued
// and run one at a time.
class SceneManager final : public Engine::IInitializable,
                           public Engine::ITickable,
                           public Engine::IDisposable {
public:
    struct Settings {
        std::string KernelScene;
        void Fields(Engine::FieldVisitor& visit);
    };

    SceneManager(const Settings& settings,
                 Engine::Factory<SceneLoaderCommand, SceneTarget, SceneCallback> commands,
                 Engine::SceneLoader& scenes, Engine::World& world, PackManager::ILevelScenes& levelScenes,
                 Engine::SignalBus& signalBus);

    void Initialize() override;
    void Tick() override;
    void Dispose() override;

    // Behind the fader, after the switches asked for before; at once in a scene made for checks. `callback`
    // may be empty.
    void SwitchScene(const std::string& sceneName, SceneCallback callback = {});
    void SwitchScene(const LevelSettingsManager::PlayedLevel& level, SceneCallback callback = {});
    // No switch is queued or running.
    bool IsReady() const { return _cmdQueue.empty(); }
    bool IsInitialized() const { return _isInitialized; }

    // The two halves of a switch. None: there is no such scene, or none to unload.
    std::optional<Engine::AsyncOperation> SetCurrentScene(const SceneTarget& target,
                                                          const SceneCallback& callback);
    std::optional<Engine::AsyncOperation> UnloadCurrentScene();

    // Scenes that lie behind the current one, each a step deeper.
    void AddSubScene(const std::string& sceneName);
    void RemoveSubScene(const std::string& sceneName);
    // -1 if it is not loaded.
    int GetSubSceneIndex(const std::string& sceneName) const;

private:
    void SwitchTo(const SceneTarget& target, SceneCallback callback);
    std::optional<Engine::AsyncOperation> Load(const SceneTarget& target);

    Settings _settings;
    Engine::Factory<SceneLoaderCommand, SceneTarget, SceneCallback> _commands;
    Engine::SceneLoader& _scenes;
    Engine::World& _world;
    PackManager::ILevelScenes& _levelScenes;
    Engine::SignalBus& _signalBus;
    std::deque<std::unique_ptr<SceneLoaderCommand>> _cmdQueue;
    std::vector<std::string> _currentSubSceneList;
    std::string _currentScene;
    bool _isInitialized = false;
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Managers::SceneManager
