/*
 * Makes, wires, runs and destroys the objects of all scenes. Instantiate turns a template into
 * objects and hands them to Wire, which sets up containers, injects, wakes and initializes before
 * components may run. Running components sit in three lists that the steps of a frame visit and
 * that hooks may change meanwhile. Destruction has to keep its order: End calls the hooks and ends
 * lifetimes, FreeContexts drops the containers, and only then are the objects freed.
 */
#include "engine/scene/World.h"

#include <algorithm>
#include <nlohmann/json.hpp>
#include <stdexcept>
#include <utility>

#include "engine/base/ContentError.h"
#include "engine/base/Guard.h"
#include "engine/base/Log.h"
#include "engine/scene/Context.h"
#include "engine/scene/ObjectTemplate.h"

namespace Engine {
namespace {

// Visits a parent before its children. The size is read anew on each turn because a visit may add
// children, and those are visited too.
template <class Visit>
void ForEachObject(Object& object, const Visit& visit) {
    visit(object);
    for (std::size_t i = 0; i < object.Children().size(); ++i) ForEachObject(*object.Children()[i], visit);
}

template <class Visit>
void ForEachComponent(std::span<Object* const> roots, const Visit& visit) {
    for (auto* root : roots) {
        ForEachObject(*root, [&](Object& object) {
            for (std::size_t i = 0; i < object.Components().size(); ++i) visit(*object.Components()[i]);
        });
    }
}

// Wide ones first: what stands beside a scene's context in the tree belongs to it too.
std::vector<Context*> FindContexts(std::span<Object* const> roots) {
    std::vector<Context*> contexts;
    ForEachComponent(roots, [&](Component& component) {
        if (auto* context = dynamic_cast<Context*>(&component)) contexts.push_back(context);
    });
    // Stable, so that contexts of equal scope keep tree order, outer before inner. Wire needs this
    // to give an inner one a parent container that exists already.
    std::stable_sort(contexts.begin(), contexts.end(),
                     [](auto* a, auto* b) { return a->Scope() > b->Scope(); });
    return contexts;
}

}  // namespace

Container& Scene::GetContainer() const {
    return _container ? *_container : _world.RootContainer();
}

Object* Scene::FindObject(std::string_view path) const {
    // For "A/B/C" the root must be called A, and "B/C" is looked up below it. Of several roots
    // called A, the first that has such a child wins.
    auto slash = path.find('/');
    for (auto& root : _roots) {
        if (root->Name() != path.substr(0, slash)) continue;
        if (slash == path.npos) return root.get();
        if (auto* found = root->FindChild(path.substr(slash + 1))) return found;
    }
    return nullptr;
}

World::World(Container& engineServices)
    : _engineServices(engineServices), _overrides(std::make_unique<nlohmann::ordered_json>()) {
    _activeScene = &CreateScene("Lasting");
}

World::~World() {
    while (_scenes.size() > 1) DestroyScene(*_scenes.back());
    // Last, because destroying any other scene that is active falls back to the front one.
    DestroyScene(*_scenes.front());
}

void World::SetOverrides(nlohmann::ordered_json overrides) {
    *_overrides = std::move(overrides);
}

Container& World::RootContainer() const {
    return _rootContainer ? *_rootContainer : _engineServices;
}

Scene& World::CreateScene(std::string name, std::string path) {
    _scenes.push_back(std::make_unique<Scene>(*this, std::move(name), std::move(path)));
    return *_scenes.back();
}

Scene& World::BuildScene(const ObjectTemplate& content, std::string name, std::string path) {
    auto& scene = CreateScene(std::move(name), std::move(path));
    // What its objects make while they are wired belongs to it.
    auto* active = std::exchange(_activeScene, &scene);
    try {
        Instantiate(content, {.scene = &scene});
    } catch (...) {
        // Put back before DestroyScene, which would otherwise find the failed scene active and
        // switch to the lasting one.
        _activeScene = active;
        DestroyScene(scene);
        throw;
    }
    _activeScene = active;
    return scene;
}

void World::DestroyScene(Scene& scene) {
    // End leaves roots in the list, so the ended ones have to be told apart, or the loop below
    // would not finish.
    const auto findRoots = [&](bool withEnded) {
        std::vector<Object*> roots;
        for (auto& root : scene._roots) {
            if (withEnded || !root->_lifetime.HasEnded()) roots.push_back(root.get());
        }
        return roots;
    };
    // What ends may leave something new behind.
    for (auto roots = findRoots(false); !roots.empty(); roots = findRoots(false)) End(roots);
    scene._lifetime.End();
    FreeContexts(findRoots(true));
    scene._roots.clear();
    if (_activeScene == &scene) _activeScene = _scenes.front().get();
    std::erase_if(_scenes, [&](auto& s) { return s.get() == &scene; });
}

Scene* World::FindScene(std::string_view name) const {
    for (auto& scene : _scenes) {
        if (scene->Name() == name) return scene.get();
    }
    return nullptr;
}

Object& World::MakeObject(std::string name, Object* parent, Scene& scene, bool isActive) {
    auto object = std::make_unique<Object>(*this, std::move(name));
    auto& made = *object;
    made._parent = parent;
    // Only a root stores its scene; with a parent the argument is ignored.
    made._scene = parent ? nullptr : &scene;
    made._isActiveSelf = isActive;
    made._isActive = isActive && (!parent || parent->_isActive);
    made._isWired = !parent || parent->_isWired;
    // Comes after `_parent` and `_scene` are set, since they decide which list owns the object.
    made.Siblings().push_back(std::move(object));
    if (parent) made._transform.SetParent(&parent->_transform, false);
    return made;
}

Object& World::CreateObject(std::string name, Object* parent, Scene* scene) {
    auto& object = MakeObject(std::move(name), parent, scene ? *scene : *_activeScene, true);
    if (parent) object.NotifyTreeChanged();
    return object;
}

Object& World::Instantiate(const ObjectTemplate& content, const Placement& placement) {
    auto* assets = RootContainer().TryResolve<IAssetSource>();
    auto& scene = placement.scene ? *placement.scene : *_activeScene;
    std::vector<std::string> errors;
    auto roots =
        content.Create(*this, placement.parent, &scene, assets ? *assets : NoAssets::instance, errors);
    for (auto& error : errors) Log::Error("{}", error);
    // Fewer errors are only logged, and the objects are used as far as they could be made. From
    // this number on nothing is kept.
    if (errors.size() >= mostContentErrors) {
        for (auto* root : roots) DestroyNow(*root);
        throw ContentError(content.Source() + " is damaged");
    }
    if (roots.empty()) throw std::logic_error(content.Source() + " holds no object.");
    // Placed, and put to sleep if asked, before wiring, so that Awake already sees the final place
    // and state. Only the first root is affected.
    if (placement.position) {
        placement.isWorldPosition ? roots[0]->_transform.SetPosition(*placement.position)
                                  : roots[0]->_transform.SetLocalPosition(*placement.position);
    }
    if (!placement.isActive) roots[0]->SetActive(false);
    try {
        Wire(roots, placement.install);
    } catch (...) {
        // Done for all roots together, so that no container outlives a component under another
        // root. DestroyNow then skips End, as the lifetimes are over.
        End(roots);
        FreeContexts(roots);
        for (auto* root : roots) DestroyNow(*root);
        throw;
    }
    if (placement.parent) roots[0]->NotifyTreeChanged();
    return *roots[0];
}

void World::Wire(std::span<Object* const> roots, const std::function<void(Container&)>& install) {
    const std::vector<Context*> contexts = FindContexts(roots);
    for (auto* context : contexts) {
        auto& object = context->GetObject();
        // Only the first, widest context gets the caller's bindings; without any context they are
        // not used.
        const auto& more = context == contexts.front() ? install : nullptr;
        switch (context->Scope()) {
            case ContextScope::Root:
                if (_rootContainer) throw std::logic_error("There is a root context already.");
                object.KeepAcrossScenes();
                context->Install(_engineServices, more);
                // Set at once, since scene contexts later in this loop take RootContainer() as
                // their parent.
                _rootContainer = context->_container.get();
                break;
            case ContextScope::Scene:
                context->Install(RootContainer(), more);
                object.GetScene()->_container = context->_container.get();
                break;
            case ContextScope::Object:
                context->Install(object.GetContainer(), more);
                break;
        }
        // Set after Install, so that an object context was given the surrounding container as its
        // parent.
        object._container = context->_container.get();
    }

    for (auto* root : roots) ForEachObject(*root, [](Object& object) { object._isWired = true; });
    // Each step from here finishes for all components before the next begins, so an Awake may use
    // other components with their injected fields. The flags are set before the calls, so that a
    // call leading back here does not treat a component twice. Exceptions are not caught;
    // Instantiate undoes the whole.
    ForEachComponent(roots, [](Component& component) {
        if (component._isInjected) return;
        component._isInjected = true;
        ComponentType::Of(component).Inject(component, component.GetObject().GetContainer());
    });
    for (auto* context : contexts) context->_container->InjectAll();
    ForEachComponent(roots, [](Component& component) {
        if (component._isAwake) return;
        component._isAwake = true;
        component.Awake();
    });
    for (auto* context : contexts) context->_container->InitializeAll();
    ForEachComponent(roots, [](Component& component) { component.RefreshRunning(); });
}

void World::MarkForDestruction(Object& object) {
    // Held weakly, so an object marked twice or destroyed earlier is passed over in DestroyMarked.
    _marked.emplace_back(object);
}

void World::DestroyMarked() {
    // Ending one may mark others.
    for (std::size_t i = 0; i < _marked.size(); ++i) {
        if (auto* object = _marked[i].Get()) DestroyNow(*object);
    }
    _marked.clear();
}

void World::DestroyNow(Object& object) {
    Object* const root = &object;
    if (!object._lifetime.HasEnded()) End({&root, 1});
    FreeContexts({&root, 1});
    auto& siblings = object.Siblings();
    auto place = std::find_if(siblings.begin(), siblings.end(), [&](auto& o) { return o.get() == &object; });
    // Taken out of the list first, so that the parent is notified without it; the object is freed
    // when `self` goes at the end.
    auto self = std::move(*place);
    siblings.erase(place);
    if (self->_parent) self->_parent->NotifyTreeChanged();
}

// The hooks first, while everything can still be read; then the lives of all that is below.
void World::End(std::span<Object* const> roots) {
    for (auto root = roots.rbegin(); root != roots.rend(); ++root) (*root)->SetActive(false);
    const std::vector<Context*> contexts = FindContexts(roots);
    // The reverse of the order of installing, so that an inner container is disposed before its
    // parent. A context whose Install never ran has no container.
    for (auto context = contexts.rbegin(); context != contexts.rend(); ++context) {
        if ((*context)->_container) (*context)->_container->Dispose();
    }
    const auto end = [](Object& object) {
        object._isDestroying = true;
        for (std::size_t i = 0; i < object._components.size(); ++i) {
            auto& component = *object._components[i];
            // One that never awoke has nothing to take back.
            if (component._isAwake)
                RunGuarded([&] { component.OnDestroy(); }, [&] { return component.Name(); });
            component._lifetime.End();
        }
        object._lifetime.End();
    };
    for (auto* root : roots) ForEachObject(*root, end);
}

// What a container owns may refer to components, so it goes while they are still there.
void World::FreeContexts(std::span<Object* const> roots) {
    const std::vector<Context*> contexts = FindContexts(roots);
    for (auto context = contexts.rbegin(); context != contexts.rend(); ++context) {
        auto& object = (*context)->GetObject();
        auto& world = object._world;
        // Whoever asks from now on gets a wider container: a scene falls back to the root's, and
        // the root to the engine's.
        if (world._rootContainer == object._container) world._rootContainer = nullptr;
        if (auto* scene = object.GetScene(); scene && scene->_container == object._container)
            scene->_container = nullptr;
        object._container = nullptr;
        (*context)->_container.reset();
    }
}

void World::AddRunning(Component& component) {
    auto& type = ComponentType::Of(component);
    // A component with Start enters the update lists at once but is passed over there until Start
    // has run; one without counts as started. The flag is kept when it stops running, so one that
    // is added again does not start twice.
    if (type.hasStart && !component._hasStarted) _starting.components.push_back(&component);
    if (!type.hasStart) component._hasStarted = true;
    if (type.hasUpdate) _updating.components.push_back(&component);
    if (type.hasLateUpdate) _lateUpdating.components.push_back(&component);
}

void World::RemoveRunning(Component& component) {
    _starting.Remove(&component);
    _updating.Remove(&component);
    _lateUpdating.Remove(&component);
}

void World::RunningList::Remove(Component* component) {
    auto place = std::find(components.begin(), components.end(), component);
    if (place == components.end()) return;
    // Erasing during a visit would shift later entries under the index and one would be skipped; a
    // null keeps the places.
    if (visits == 0) {
        components.erase(place);
    } else {
        *place = nullptr;
        hasGaps = true;
    }
}

template <class Visit>
void World::RunningList::ForEach(const Visit& visit) {
    // Counts nested visits; gaps are closed when the outermost ends. Entries added meanwhile are
    // still reached, as the size is read each time. `visit` must not throw, or the count stays up,
    // so the callers wrap the hooks in RunGuarded.
    ++visits;
    for (std::size_t i = 0; i < components.size(); ++i) {
        if (components[i]) visit(*components[i]);
    }
    if (--visits == 0 && hasGaps) {
        std::erase(components, nullptr);
        hasGaps = false;
    }
}

void World::RunStarts() {
    _starting.ForEach([](Component& component) {
        // Set before the call, so that a Start that throws is not repeated in the next frame.
        component._hasStarted = true;
        RunGuarded([&] { component.Start(); }, [&] { return component.Name(); });
    });
    // Those that began to run while nobody looked stay for the next frame.
    std::erase_if(_starting.components, [](Component* component) { return component->_hasStarted; });
}

void World::RunUpdates() {
    _updating.ForEach([](Component& component) {
        // A component with Start that is made during this pass first updates in the next frame,
        // after RunStarts.
        if (!component._hasStarted) return;
        RunGuarded([&] { component.Update(); }, [&] { return component.Name(); });
    });
}

void World::RunLateUpdates() {
    _lateUpdating.ForEach([](Component& component) {
        if (!component._hasStarted) return;
        RunGuarded([&] { component.LateUpdate(); }, [&] { return component.Name(); });
    });
}

}  // namespace Engine
