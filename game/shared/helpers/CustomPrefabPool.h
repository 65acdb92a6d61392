#pragma once

#include <fmt/format.h>

#include <stdexcept>
#include <unordered_map>

#include "engine/fields/Asset.h"
#include "engine/scene/Object.h"
#include "engine/scene/ObjectPool.h"
#include "engine/scene/ObjectTemplate.h"
#include "game/shared/LogSystem.h"

namespace Game {

// What a CustomPrefabPool hands out: a component that learns when it is used and when no more.
template <class... Parameter>
class ICustomPrefabPoolable {
public:
    virtual ~ICustomPrefabPoolable() = default;
    virtual void OnSpawn(const Parameter&... parameter) = 0;
    virtual void OnDespawn() = 0;
};

// A pool for each template that is asked for. T is a component on the root of the templates; what it needs to
// know when it is spawned is the parameter, if there is any. Without one `OnDespawn` is called on the still
// active object, with one it is called after the object was put away.
template <class T, class... Parameter>
class CustomPrefabPool final {
    static constexpr bool hasParameter = sizeof...(Parameter) > 0;

public:
    using Prefab = Engine::Asset<Engine::ObjectTemplate>;

    // Each template's pool begins with `initialSize` objects.
    CustomPrefabPool(Engine::World& world, Engine::Object* parent, std::size_t initialSize)
        : _world(world), _parent(parent), _initialSize(initialSize) {}

    // Makes the template's pool before the level needs it.
    void WarmUp(const Prefab& prefab) { PoolOf(prefab); }

    T& Spawn(const Prefab& prefab, const Parameter&... parameter) {
        if (hasParameter && _pools.count(prefab.Get()) == 0) {
            Systems::LogSystem::Warning(prefab->Source() + " is cold. Warmup it first.");
        }
        auto& pool = PoolOf(prefab);
        auto& object = pool.Take();
        auto* item = object.template Find<T>();
        if (!item) throw std::logic_error(fmt::format("{} lacks what its pool is for.", prefab->Source()));
        _owners[&object] = &pool;
        item->OnSpawn(parameter...);
        return *item;
    }

    // Throws std::out_of_range for what this pool did not hand out.
    void Despawn(T& item) {
        auto& object = item.GetObject();
        auto& pool = *_owners.at(&object);
        _owners.erase(&object);
        if constexpr (!hasParameter) item.OnDespawn();
        pool.Return(object);
        if constexpr (hasParameter) item.OnDespawn();
    }

private:
    Engine::ObjectPool& PoolOf(const Prefab& prefab) {
        return _pools.try_emplace(prefab.Get(), _world, prefab.Share(), _parent, _initialSize).first->second;
    }

    Engine::World& _world;
    Engine::Object* _parent;
    std::size_t _initialSize;
    std::unordered_map<const Engine::ObjectTemplate*, Engine::ObjectPool> _pools;
    std::unordered_map<const Engine::Object*, Engine::ObjectPool*> _owners;
};

}  // namespace Game
