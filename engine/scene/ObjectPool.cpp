#include "engine/scene/ObjectPool.h"

#include "engine/scene/ObjectTemplate.h"
#include "engine/scene/World.h"

namespace Engine {

ObjectPool::ObjectPool(World& world, std::shared_ptr<const ObjectTemplate> content, Object* parent,
                       std::size_t initialSize)
    : _world(world), _content(std::move(content)) {
    if (parent) _parent = Weak<Object>(*parent);
    while (_waiting.size() < initialSize) Return(Make());
}

Object& ObjectPool::Take() {
    while (!_waiting.empty()) {
        const Weak<Object> object = _waiting.back();
        _waiting.pop_back();
        if (!object || object->IsDestroying()) continue;
        object->SetActive(true);
        return *object.Get();
    }
    auto& object = Make();
    object.SetActive(true);
    return object;
}

void ObjectPool::Return(Object& object) {
    object.SetActive(false);
    if (_parent && object.Parent() != _parent.Get()) object.SetParent(_parent.Get(), false);
    _waiting.emplace_back(object);
}

Object& ObjectPool::Make() {
    return _world.Instantiate(*_content, {.parent = _parent.Get()});
}

}  // namespace Engine
