/*
 * Keeps one current scene, a list of sub scenes in front of or behind it by depth, and a queue of
 * scene switches. `SwitchScene` only queues a command; `Tick` works on the head of the queue until
 * it is complete, so switches never overlap. The commands call back into `UnloadCurrentScene` and
 * `SetCurrentScene` when their turn comes. In test mode the queue is left out and the scene is set
 * at once.
 */
#include "game/core/flow/SceneManager.h"

#include <algorithm>
#include <stdexcept>

#include "engine/assets/SceneLoader.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/scene/World.h"
#include "game/persistence/packs/ILevelScenes.h"
#include "game/shared/LogSystem.h"
#include "game/shared/SceneSignals.h"
#include "game/shared/helpers/TestDetector.h"

namespace Game::Managers::SceneManager {
namespace {

constexpr float subSceneDepth = 100;

}  // namespace

void SceneManager::Settings::Fields(Engine::FieldVisitor& visit) {
    visit("KernelScene", KernelScene);
    visit.Check(!KernelScene.empty(), "KernelScene", "has to name a scene");
}

SceneManager::SceneManager(const Settings& settings,
                           Engine::Factory<SceneLoaderCommand, SceneTarget, SceneCallback> commands,
                           Engine::SceneLoader& scenes, Engine::World& world,
                           PackManager::ILevelScenes& levelScenes, Engine::SignalBus& signalBus)
    : _settings(settings),
      _commands(commands),
      _scenes(scenes),
      _world(world),
      _levelScenes(levelScenes),
      _signalBus(signalBus) {}

void SceneManager::Initialize() {
    // Nothing leads from there to the menu.
    if (TestDetector::CheckTestMode(_world)) {
        _scenes.Load(_settings.KernelScene);
        return;
    }
    // The flag rises when the load has ended, and `Dispose` unloads the kernel scene only if it is
    // set.
    _scenes.Load(_settings.KernelScene, Engine::SceneLoadMode::Single)
        .OnCompleted([this] { _isInitialized = true; }, _lifetime.GetToken());
}

void SceneManager::Tick() {
    if (_cmdQueue.empty()) return;
    auto& command = *_cmdQueue.front();
    // A call either ticks the command or retires it, so a finished one leaves the queue on the
    // tick after its last.
    if (!command.IsComplete()) return command.Tick();
    // Taken out before the signal is fired, so a listener that asks for another switch no longer
    // has the failed command ahead of it.
    auto finished = std::move(_cmdQueue.front());
    _cmdQueue.pop_front();
    if (finished->HasFailed()) _signalBus.Fire(SceneFailedSignal{finished->SceneName()});
}

void SceneManager::Dispose() {
    for (auto& scene : _currentSubSceneList) _scenes.Unload(scene);
    UnloadCurrentScene();
    if (_isInitialized) _scenes.Unload(_settings.KernelScene);
}

void SceneManager::SwitchScene(const std::string& sceneName, SceneCallback callback) {
    // Without a level, `Load` takes the scene by its name.
    SwitchTo({sceneName, {}}, std::move(callback));
}

void SceneManager::SwitchScene(const LevelSettingsManager::PlayedLevel& level, SceneCallback callback) {
    // Both parts are needed: the name becomes `_currentScene`, the level tells the packs what to
    // load.
    SwitchTo({level.SceneName(), level}, std::move(callback));
}

void SceneManager::SwitchTo(const SceneTarget& target, SceneCallback callback) {
    if (TestDetector::CheckTestMode(_world)) {
        SetCurrentScene(target, callback);
        return;
    }
    _cmdQueue.push_back(_commands.Create(target, std::move(callback)));
}

std::optional<Engine::AsyncOperation> SceneManager::UnloadCurrentScene() {
    // The name is cleared first, so a second call finds nothing to unload. That happens in each
    // queued switch: the load step unloads, and `SetCurrentScene` calls this again.
    auto scene = std::exchange(_currentScene, {});
    // An empty result means there is nothing to wait for; the load step then cleans up at once.
    if (scene.empty() || !_scenes.IsLoaded(scene)) return std::nullopt;
    return _scenes.Unload(scene);
}

std::optional<Engine::AsyncOperation> SceneManager::Load(const SceneTarget& target) {
    if (!target.Level) return _scenes.Load(target.Name);
    return _levelScenes.GetCurrentScene(target.Level->Index, target.Level->Group, _currentScene);
}

std::optional<Engine::AsyncOperation> SceneManager::SetCurrentScene(const SceneTarget& target,
                                                                    const SceneCallback& callback) {
    UnloadCurrentScene();
    // Has to be set before `Load`, which passes it to the level packs, and is used again on
    // completion to find the scene.
    _currentScene = target.Name;
    auto load = Load(target);
    if (!load) {
        // Forgets the name of a scene that never came. The empty result returned below makes the
        // load step report failure.
        _currentScene.clear();
        Systems::LogSystem::Error("No level pack has the scene " + target.Name);
        return load;
    }
    // Tied to the lifetime of this manager, not of the command that asked, and holding its own
    // copies of callback and operation. If the world has no such scene, the active one stays and
    // the callback still runs.
    load->OnCompleted(
        [this, callback, operation = *load] {
            // What is made from now on goes with it.
            if (auto* scene = _world.FindScene(_currentScene)) _world.SetActiveScene(*scene);
            if (callback) callback(operation);
        },
        _lifetime.GetToken());
    return load;
}

void SceneManager::AddSubScene(const std::string& sceneName) {
    // Checked before loading, so a refused duplicate leaves the scenes and the list untouched.
    if (GetSubSceneIndex(sceneName) >= 0) throw std::logic_error("Scene has been added twice: " + sceneName);
    auto& scene = _scenes.LoadNow(sceneName);
    // Added before the roots are moved, because the offset below counts the new scene too.
    _currentSubSceneList.push_back(sceneName);
    for (auto& root : scene.Roots()) {
        auto position = root->GetTransform().LocalPosition();
        // The first sub scene is moved by -100 on z, the second by -200. The shift is added to the
        // position each root already has.
        position.z -= subSceneDepth * static_cast<float>(_currentSubSceneList.size());
        root->GetTransform().SetLocalPosition(position);
    }
}

void SceneManager::RemoveSubScene(const std::string& sceneName) {
    int index = GetSubSceneIndex(sceneName);
    if (index < 0) throw std::logic_error("Scene has been removed, but doesn't loaded: " + sceneName);
    _currentSubSceneList.erase(_currentSubSceneList.begin() + index);
    _scenes.Unload(sceneName);
}

// Gives -1 for a name that is not listed: `AddSubScene` needs that answer, `RemoveSubScene` throws
// on it.
int SceneManager::GetSubSceneIndex(const std::string& sceneName) const {
    auto place = std::find(_currentSubSceneList.begin(), _currentSubSceneList.end(), sceneName);
    return place == _currentSubSceneList.end() ? -1 : static_cast<int>(place - _currentSubSceneList.begin());
}

}  // namespace Game::Managers::SceneManager
