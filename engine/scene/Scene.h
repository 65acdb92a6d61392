#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/scene/Object.h"

namespace Engine {

// One loaded scene: a name, where it came from, and its root objects. `World` owns it.
class Scene final {
public:
    Scene(World& world, std::string name, std::string path)
        : _world(world), _name(std::move(name)), _path(std::move(path)) {}
    Scene(const Scene&) = delete;
    Scene& operator=(const Scene&) = delete;

    const std::string& Name() const { return _name; }
    const std::string& Path() const { return _path; }
    const std::vector<std::unique_ptr<Object>>& Roots() const { return _roots; }
    // The scene's own context if it has one, else the root context.
    Container& GetContainer() const;
    const Lifetime& GetLifetime() const { return _lifetime; }

    Object* FindObject(std::string_view path) const;
    template <class T>
    T* FindComponent(bool withInactive) const {
        for (auto& root : _roots) {
            if (auto* found = root->FindInChildren<T>(withInactive)) return found;
        }
        return nullptr;
    }
    template <class T>
    std::vector<T*> FindAll(bool withInactive) const {
        std::vector<T*> all;
        for (auto& root : _roots) {
            auto found = root->FindAll<T>(withInactive);
            all.insert(all.end(), found.begin(), found.end());
        }
        return all;
    }

private:
    friend class World;
    friend class Object;
    friend class Context;

    World& _world;
    std::string _name;
    std::string _path;
    std::vector<std::unique_ptr<Object>> _roots;
    Container* _container = nullptr;
    Lifetime _lifetime;
};

}  // namespace Engine
