/*
 * Turns scene content into live scenes and takes scenes out again. Both ways of loading end in
 * Build, which makes the scene, lets a single one become active and fires SceneLoadedEvent. Old
 * scenes are not destroyed on the spot: requests wait in a list until Update destroys their scenes
 * and completes their operations.
 */
#include "engine/scene/SceneLoader.h"

#include <exception>
#include <utility>

#include "engine/assets/Assets.h"
#include "engine/base/Log.h"
#include "engine/scene/World.h"
#include "engine/signals/SignalBus.h"

namespace Engine {

SceneLoader::SceneLoader(World& world, Assets& assets, AsyncOperations& operations, SignalBus& signals)
    : _world(world), _assets(assets), _operations(operations), _signals(signals) {
    _signals.Declare<SceneLoadedEvent>();
}

Scene& SceneLoader::Build(const SceneContent& content, SceneLoadMode mode) {
    // Listed before the new scene exists, so that it is not among them, but queued only once it is
    // built: if building throws, the old scenes stay.
    std::vector<Weak<Scene>> others;
    for (auto& scene : _world.Scenes()) {
        if (scene.get() != &_world.LastingScene()) others.emplace_back(*scene);
    }
    Scene& built = _world.BuildScene(*content.objects, content.name, content.path);
    if (mode == SceneLoadMode::Single) {
        _world.SetActiveScene(built);
        for (auto& other : others) _unloads.push_back({other, AsyncSource<void>(_operations)});
    }
    // The old scenes are queued but not yet destroyed, so listeners still find them in the world.
    _signals.Fire(SceneLoadedEvent{built});
    return built;
}

Scene& SceneLoader::LoadNow(std::string_view scene, SceneLoadMode mode) {
    return Build(*_assets.LoadSceneNow(scene), mode);
}

AsyncResult<Weak<Scene>> SceneLoader::Load(std::string_view scene, SceneLoadMode mode) {
    AsyncSource<Weak<Scene>> source(_operations);
    const auto content = _assets.LoadScene(scene);
    // The name is copied because the view given to Load may be gone when the content arrives.
    const auto build = [this, source, content, mode, name = std::string(scene)]() mutable {
        if (content.HasFailed()) {
            Log::Error("Cannot load scene {}: {}", name, content.Error());
            return source.Fail(content.Error());
        }
        try {
            source.Complete(Weak<Scene>(Build(*content.Result(), mode)));
        } catch (const std::exception& error) {
            Log::Error("Cannot load scene {}: {}", name, error.what());
            source.Fail(error.what());
        }
    };
    content.OnCompleted(build, _lifetime.GetToken());
    return source.Operation();
}

bool SceneLoader::IsLoaded(std::string_view scene) const {
    return _world.FindScene(scene) != nullptr;
}

AsyncOperation SceneLoader::Unload(std::string_view scene) {
    AsyncSource<void> source(_operations);
    if (Scene* found = _world.FindScene(scene)) {
        _unloads.push_back({Weak<Scene>(*found), source});
    } else {
        source.Fail("There is no scene " + std::string(scene));
    }
    return source.Operation();
}

void SceneLoader::Update() {
    // The list is emptied first, so what is queued during this pass waits for the next Update.
    for (auto& unload : std::exchange(_unloads, {})) {
        // Two requests for one scene both complete: the second finds its weak reference empty.
        if (Scene* scene = unload.scene.Get()) _world.DestroyScene(*scene);
        unload.source.Complete();
    }
}

}  // namespace Engine
