#pragma once

#include "engine/base/Weak.h"

namespace Engine {

class Object;

// Common base of the interfaces through which a scene object is seen: "a target", "a building", "something
// that produces". They inherit it virtually, then a component that has them needs no code for it:
//
//     struct ITaskTarget : virtual Engine::ISceneEntity { ... };
//     struct IBuilding : virtual Engine::ISceneEntity { ... };
//     class Hut final : public Engine::Component, public ITaskTarget, public IBuilding { ... };
//
// Objects die while others still speak of them, so whoever keeps one keeps a `Weak<ITaskTarget>`. Whether it
// is something else as well, its object tells: `target.GetObject().Find<IBuilding>()`.
class ISceneEntity {
public:
    virtual ~ISceneEntity() = default;
    virtual Object& GetObject() const = 0;
    // The object's.
    const Lifetime& GetLifetime() const;
};

// What can be asked which object it belongs to: an entity or a weak handle to one.
class EntityReference final {
public:
    EntityReference(const ISceneEntity& entity) : EntityReference(&entity) {}
    EntityReference(const ISceneEntity* entity) : _object(entity ? &entity->GetObject() : nullptr) {}
    template <class T>
    EntityReference(const Weak<T>& entity) : EntityReference(entity.Get()) {}

    // Null for nothing and for what has died.
    const Object* GetObject() const { return _object; }

private:
    const Object* _object;
};

// Two interfaces of one object have different addresses; this answers whether there is one object behind
// both. What has died is the same as nothing.
inline bool IsSameObject(const EntityReference& a, const EntityReference& b) {
    return a.GetObject() && a.GetObject() == b.GetObject();
}

}  // namespace Engine
