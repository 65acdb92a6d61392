/*
 * Builds scenes from loaded content and destroys them, mostly from `Update`. `Load` has `Assets`
 * fetch the content and queues the wait; `Update` polls these loads and finishes those whose
 * content is done. Unloads wait in a second queue, which `Update` works off before and after the
 * loads. `LoadNow` shares `Build` with them, so the scenes it replaces go through the same queue.
 */
#include "engine/assets/SceneLoader.h"

#include <exception>
#include <iterator>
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
    // Gathered before the new scene exists, so that it is not among those to go. The lasting scene
    // is left out as well.
    std::vector<Weak<Scene>> others;
    for (auto& scene : _world.Scenes()) {
        if (scene.get() != &_world.LastingScene()) others.emplace_back(*scene);
    }
    Scene& built = _world.BuildScene(*content.objects, content.name, content.path);
    if (mode == SceneLoadMode::Single) {
        _world.SetActiveScene(built);
        // Reached only when `BuildScene` did not throw, so a failed build leaves the old scenes in
        // place. Nobody watches these sources; they only fill the queue.
        for (auto& other : others) _unloads.push_back({other, AsyncSource<void>(_operations)});
    }
    _signals.Fire(SceneLoadedEvent{built});
    return built;
}

Scene& SceneLoader::LoadNow(std::string_view scene, SceneLoadMode mode) {
    return Build(*_assets.LoadSceneNow(scene), mode);
}

AsyncResult<Weak<Scene>> SceneLoader::Load(std::string_view scene, SceneLoadMode mode) {
    AsyncSource<Weak<Scene>> source(_operations);
    _loads.push_back({std::string(scene), mode, _assets.LoadScene(scene), source});
    return source.Operation();
}

void SceneLoader::Finish(PendingLoad& load) {
    std::string error = load.content.Error();
    if (!load.content.HasFailed()) {
        try {
            // Content can arrive whole and the build still throw; both kinds of failure end in the
            // lines below.
            return load.source.Complete(Weak<Scene>(Build(*load.content.Result(), load.mode)));
        } catch (const std::exception& thrown) {
            error = thrown.what();
        }
    }
    Log::Error("Cannot load scene {}: {}", load.scene, error);
    load.source.Fail(std::move(error));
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

void SceneLoader::FinishUnloads() {
    // The queue is emptied first, so an unload asked for while a scene is destroyed goes into a
    // fresh list and does not disturb this loop.
    for (auto& unload : std::exchange(_unloads, {})) {
        // A scene that went in the meantime is skipped, and its unload still completes.
        if (Scene* scene = unload.scene.Get()) _world.DestroyScene(*scene);
        unload.source.Complete();
    }
}

void SceneLoader::Update() {
    FinishUnloads();
    // What a new scene asks for while it is built comes behind the ones that wait.
    auto loads = std::exchange(_loads, {});
    std::vector<PendingLoad> waiting;
    for (auto& load : loads) {
        // Progress follows the content alone; building the scene adds no share of its own.
        load.source.SetProgress(load.content.Progress());
        load.content.IsDone() ? Finish(load) : waiting.push_back(std::move(load));
    }
    // Puts the waiting loads back in front. If A and B still wait and building C asked for D, the
    // queue becomes A, B, D.
    _loads.insert(_loads.begin(), std::make_move_iterator(waiting.begin()),
                  std::make_move_iterator(waiting.end()));
    // No frame shows the scenes that a single one replaces.
    FinishUnloads();
}

}  // namespace Engine
