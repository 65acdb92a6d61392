#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/async/AsyncOperation.h"
#include "engine/base/Weak.h"
#include "engine/scene/Scene.h"

namespace Engine {

class Assets;
struct SceneContent;
class SignalBus;
class World;

// Fired by the engine's own bus after a scene's objects are wired and initialized, before its load completes.
struct SceneLoadedEvent {
    Scene& scene;
};

enum class SceneLoadMode {
    // Every other scene goes, but for what was marked to outlive scenes.
    Single,
    Additive,
};

// Loads scenes from the bundles that are open, by short name ("menu") or path, and unloads them. Objects come
// and go between frames or inside a blocking load, never while the world is being updated. A load that fails
// says why and leaves nothing behind.
class SceneLoader final {
public:
    SceneLoader(World& world, Assets& assets, AsyncOperations& operations, SignalBus& signals);

    // The scene is ready when the call returns. Other scenes go at the next `Update`. Throws ContentError.
    Scene& LoadNow(std::string_view scene, SceneLoadMode mode = SceneLoadMode::Additive);
    AsyncResult<Weak<Scene>> Load(std::string_view scene, SceneLoadMode mode = SceneLoadMode::Additive);

    // By short name. Fails when no such scene is loaded.
    AsyncOperation Unload(std::string_view scene);
    bool IsLoaded(std::string_view scene) const;

    // Once a frame, before anything else uses the world.
    void Update();

private:
    struct PendingUnload {
        Weak<Scene> scene;
        AsyncSource<void> source;
    };

    struct PendingLoad {
        std::string scene;
        SceneLoadMode mode;
        AsyncResult<std::shared_ptr<SceneContent>> content;
        AsyncSource<Weak<Scene>> source;
    };

    Scene& Build(const SceneContent& content, SceneLoadMode mode);
    void Finish(PendingLoad& load);
    void FinishUnloads();

    World& _world;
    Assets& _assets;
    AsyncOperations& _operations;
    SignalBus& _signals;
    std::vector<PendingLoad> _loads;
    std::vector<PendingUnload> _unloads;
};

}  // namespace Engine
