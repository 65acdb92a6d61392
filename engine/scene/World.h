#pragma once

#include <functional>
#include <memory>
#include <nlohmann/json_fwd.hpp>
#include <optional>
#include <span>
#include <string>
#include <vector>

#include "engine/base/Weak.h"
#include "engine/scene/Scene.h"

namespace Engine {

class ObjectTemplate;

// Where and how a template is put into the world.
struct Placement {
    Object* parent = nullptr;
    // Of the parent, unless `isWorldPosition`. Absent: as the template says.
    std::optional<Vec3> position = {};
    bool isWorldPosition = false;
    // Without a parent; absent: the active scene.
    Scene* scene = nullptr;
    // False: it is made asleep, whatever the template says.
    bool isActive = true;
    // Bindings of the caller's for the new object alone, in a context that the template has at its root.
    std::function<void(Container&)> install = {};
};

// All scenes that are loaded, and the steps of a frame for their objects. Objects are made here, wired and
// initialized before the call returns, and destroyed at the end of the frame.
class World final {
public:
    // `engineServices` has what the engine itself binds; a root context becomes its child.
    explicit World(Container& engineServices);
    World(const World&) = delete;
    World& operator=(const World&) = delete;
    ~World();

    // ---- Scenes
    Scene& CreateScene(std::string name, std::string path = {});
    // Puts the objects of a loaded scene in place and wires them.
    Scene& BuildScene(const ObjectTemplate& content, std::string name, std::string path);
    // Now, with all its objects; the active scene falls back to the lasting one.
    void DestroyScene(Scene& scene);
    Scene* FindScene(std::string_view name) const;
    const std::vector<std::unique_ptr<Scene>>& Scenes() const { return _scenes; }
    Scene& ActiveScene() const { return *_activeScene; }
    void SetActiveScene(Scene& scene) { _activeScene = &scene; }
    // For what outlives every scene.
    Scene& LastingScene() const { return *_scenes.front(); }

    // ---- Objects
    Object& CreateObject(std::string name, Object* parent = nullptr, Scene* scene = nullptr);
    Object& Instantiate(const ObjectTemplate& content, const Placement& placement = {});

    // Fields that go before those of the content, by component: {"Camera": {"size": 12}}.
    void SetOverrides(nlohmann::ordered_json overrides);
    const nlohmann::ordered_json& Overrides() const { return *_overrides; }

    // ---- The frame, in this order.
    void RunStarts();
    void RunUpdates();
    void RunLateUpdates();
    void DestroyMarked();

    // The root context's, or the engine's own before there is one.
    Container& RootContainer() const;

private:
    friend class Object;
    friend class Component;
    friend class Context;

    struct RunningList {
        std::vector<Component*> components;
        int visits = 0;
        bool hasGaps = false;
        void Remove(Component* component);
        template <class Visit>
        void ForEach(const Visit& visit);
    };

    friend class ObjectTemplate;

    // Not yet wired.
    Object& MakeObject(std::string name, Object* parent, Scene& scene, bool isActive);
    void AddRunning(Component& component);
    void RemoveRunning(Component& component);
    void MarkForDestruction(Object& object);
    // Makes contexts, injects, wakes, initializes and activates what has just been created.
    void Wire(std::span<Object* const> roots, const std::function<void(Container&)>& install);
    void DestroyNow(Object& object);
    static void End(std::span<Object* const> roots);
    static void FreeContexts(std::span<Object* const> roots);

    Container& _engineServices;
    Container* _rootContainer = nullptr;
    std::vector<std::unique_ptr<Scene>> _scenes;
    Scene* _activeScene = nullptr;
    RunningList _starting;
    RunningList _updating;
    RunningList _lateUpdating;
    std::vector<Weak<Object>> _marked;
    std::unique_ptr<nlohmann::ordered_json> _overrides;
};

}  // namespace Engine
