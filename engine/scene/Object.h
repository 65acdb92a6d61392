#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Lifetime.h"
#include "engine/scene/Transform.h"

namespace Engine {

class Component;
class Container;
class Scene;
class World;

// A named thing in a scene's tree: it has a place, children and components. The scene (or its parent) owns
// it. It is made by `World` and dies at the end of the frame in which `Destroy` was called: until then it
// hears signals and can be read. Keep a `Weak<Object>` to one that may die before you.
class Object final {
public:
    Object(World& world, std::string name);
    Object(const Object&) = delete;
    Object& operator=(const Object&) = delete;
    ~Object();

    const std::string& Name() const { return _name; }
    void SetName(std::string name) { _name = std::move(name); }
    // The names from the root down, with "/" between.
    std::string Path() const;

    World& GetWorld() const { return _world; }
    Scene* GetScene() const;
    const Lifetime& GetLifetime() const { return _lifetime; }
    // The bindings of the nearest context.
    Container& GetContainer() const;

    // ---- Activity. An inactive object, or one below an inactive one, gets no updates and no touches, and
    // the routines started on it stop.
    bool IsActiveSelf() const { return _isActiveSelf; }
    bool IsActive() const { return _isActive; }
    void SetActive(bool isActive);

    // ---- The tree
    Object* Parent() const { return _parent; }
    const std::vector<std::unique_ptr<Object>>& Children() const { return _children; }
    // Null makes it a root object of its scene.
    void SetParent(Object* parent, bool keepWorldPosition = true);
    std::size_t SiblingIndex() const;
    void SetSiblingIndex(std::size_t index);
    void SetAsLastSibling() { SetSiblingIndex(static_cast<std::size_t>(-1)); }
    bool IsBelow(const Object& other) const;
    // By a path of names such as "Body/Icon", inactive ones included; null if there is none.
    Object* FindChild(std::string_view path) const;

    Transform& GetTransform() { return _transform; }
    const Transform& GetTransform() const { return _transform; }

    // ---- Components. Searches go depth first in the order of the hierarchy and find interfaces too.
    const std::vector<std::unique_ptr<Component>>& Components() const { return _components; }
    template <class T>
    T* Find() const;
    template <class T>
    T* FindInParents(bool withInactive = false) const;
    template <class T>
    T* FindInChildren(bool withInactive) const;
    template <class T>
    std::vector<T*> FindAll(bool withInactive) const;
    // Injected, and as awake as the object is.
    template <class T>
    T& Add() {
        auto component = std::make_unique<T>();
        auto& added = *component;
        AddComponent(std::move(component));
        return added;
    }
    void AddComponent(std::unique_ptr<Component> component);

    // At the end of the frame, with everything below.
    void Destroy();
    bool IsDestroying() const { return _isDestroying; }

    // Promises that it never moves.
    bool IsStatic() const { return _isStatic; }

    // Survives the scene it is in: moves to the world's own scene.
    void KeepAcrossScenes();

private:
    friend class World;
    friend class Component;
    friend class Scene;
    friend class ObjectTemplate;
    friend class Transform;
    friend class Context;

    void SetActiveInTree(bool parentIsActive);
    // Below another object, the contexts here belong to the one that is nearest now.
    void MoveContexts();
    // Ends when the object becomes inactive.
    Lifetime::Token Activity();
    std::vector<std::unique_ptr<Object>>& Siblings() const;
    void NotifyTreeChanged();
    template <class T>
    void Collect(std::vector<T*>& found, bool withInactive) const;

    World& _world;
    std::string _name;
    Object* _parent = nullptr;
    // Of root objects only; see GetScene.
    Scene* _scene = nullptr;
    Transform _transform;
    std::vector<std::unique_ptr<Component>> _components;
    std::vector<std::unique_ptr<Object>> _children;
    bool _isActiveSelf = true;
    bool _isActive = false;
    bool _isDestroying = false;
    bool _isStatic = false;
    // False while its template is being put into the world: what is added then is injected with the rest.
    bool _isWired = true;
    // Of the context that this object holds.
    Container* _container = nullptr;
    std::unique_ptr<Lifetime> _activity;
    Lifetime _lifetime;
};

}  // namespace Engine

#include "engine/scene/Component.h"

namespace Engine {

template <class T>
T* Object::Find() const {
    for (auto& component : _components) {
        if (auto* found = dynamic_cast<T*>(component.get())) return found;
    }
    return nullptr;
}

template <class T>
T* Object::FindInParents(bool withInactive) const {
    for (auto* object = this; object; object = object->_parent) {
        if (!withInactive && !object->_isActive) continue;
        if (auto* found = object->Find<T>()) return found;
    }
    return nullptr;
}

template <class T>
T* Object::FindInChildren(bool withInactive) const {
    if (!withInactive && !_isActive) return nullptr;
    if (auto* found = Find<T>()) return found;
    for (auto& child : _children) {
        if (auto* found = child->FindInChildren<T>(withInactive)) return found;
    }
    return nullptr;
}

template <class T>
void Object::Collect(std::vector<T*>& found, bool withInactive) const {
    if (!withInactive && !_isActive) return;
    for (auto& component : _components) {
        if (auto* match = dynamic_cast<T*>(component.get())) found.push_back(match);
    }
    for (auto& child : _children) child->Collect(found, withInactive);
}

template <class T>
std::vector<T*> Object::FindAll(bool withInactive) const {
    std::vector<T*> found;
    Collect(found, withInactive);
    return found;
}

}  // namespace Engine
