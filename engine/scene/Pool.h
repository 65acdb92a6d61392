#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <stdexcept>
#include <string>
#include <unordered_map>

#include "engine/base/TypeName.h"
#include "engine/scene/Bindings.h"
#include "engine/scene/ObjectPool.h"

namespace Engine {

// What a pool's items are made of and where they stand.
struct PoolSettings {
    Asset<ObjectTemplate> content;
    std::size_t initialSize = 0;
    // Of the items; absent: the object that holds the context.
    NodeFinder parent = Node();
    // Of each item's object; empty: as the template says.
    std::string name = {};
    // Whether T is added to each copy; otherwise it is looked for there, inactive children included.
    bool addsComponent = false;
};

// Copies of one template that are used again and again, each known by its component T. It grows by one
// whenever all are taken.
//
//     class FXCoin final : public Component {
//     public:
//         using Pool = Engine::Pool<FXCoin, Vec3>;
//         void Spawned(const Vec3& position);      // with what `Spawn` was given; the object is active
//         void Despawned();                        // the object is still active
//     };
//     container.Bind<FXCoin::Pool>().From(Engine::MakePool<FXCoin::Pool>(
//         {.content = Coin, .initialSize = 10, .parent = Engine::NodeOf<UIGlobalCanvas>("FXWinItems")}));
//
// Both methods may be missing, so T can be an image or a particle system too. The first items are made in
// `Initialize`.
template <class T, class... Arguments>
class Pool final : public IInitializable {
public:
    Pool(Container& container, PoolSettings settings)
        : _container(container), _settings(std::move(settings)) {}

    void Initialize() override { Objects().Fill(_settings.initialSize); }

    T& Spawn(const Arguments&... arguments) {
        Object& object = Objects().Take();
        T* item = object.FindInChildren<T>(true);
        if (!item) throw std::logic_error(_settings.content->Source() + " has no " + TypeName<T>() + ".");
        _taken[item] = Weak<Object>(object);
        if constexpr (requires { item->Spawned(arguments...); }) {
            item->Spawned(arguments...);
        } else {
            static_assert(sizeof...(Arguments) == 0, "T::Spawned has to take the pool's arguments.");
        }
        return *item;
    }

    // What has been given back already, or died, is left alone.
    void Despawn(T& item) {
        auto taken = _taken.extract(&item);
        if (!taken || !taken.mapped()) return;
        if constexpr (requires { item.Despawned(); }) item.Despawned();
        Objects().Return(*taken.mapped().Get());
    }

private:
    // Made on first use, since a later binding may create the parent.
    ObjectPool& Objects() {
        if (_objects) return *_objects;
        if (!_settings.content)
            throw std::logic_error("The template of a pool of " + TypeName<T>() + " is not set.");
        Object& parent = _settings.parent(_container);
        return _objects.emplace(parent.GetWorld(), _settings.content.Share(), &parent, 0,
                                [this](Object& made) {
                                    if (!_settings.name.empty()) made.SetName(_settings.name);
                                    if constexpr (std::is_default_constructible_v<T>) {
                                        if (_settings.addsComponent) made.Add<T>();
                                    }
                                });
    }

    Container& _container;
    PoolSettings _settings;
    std::optional<ObjectPool> _objects;
    std::unordered_map<const T*, Weak<Object>> _taken;
};

// For `Bind<P>().From(...)`, where P is a Pool.
template <class P>
std::function<std::unique_ptr<P>(Container&)> MakePool(PoolSettings settings) {
    return [settings = std::move(settings)](Container& container) {
        return std::make_unique<P>(container, settings);
    };
}

}  // namespace Engine
