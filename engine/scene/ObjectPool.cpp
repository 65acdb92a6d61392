/*
 * Lends out copies of a template and takes them back, holding those that wait through weak handles
 * only. `Take` reuses the one returned last and makes another when none is usable; `Return`
 * switches it off and puts it back below the parent.
 */
#include "engine/scene/ObjectPool.h"

#include <algorithm>

#include "engine/scene/ObjectTemplate.h"
#include "engine/scene/World.h"

namespace Engine {

ObjectPool::ObjectPool(World& world, std::shared_ptr<const ObjectTemplate> content, Object* parent,
                       std::size_t initialSize, std::function<void(Object&)> prepare)
    : _world(world), _content(std::move(content)), _prepare(std::move(prepare)) {
    if (parent) _parent = Weak<Object>(*parent);
    Fill(initialSize);
}

void ObjectPool::Fill(std::size_t size) {
    while (_waiting.size() < size) Return(Make());
}

Object& ObjectPool::Take() {
    while (!_waiting.empty()) {
        const Weak<Object> object = _waiting.back();
        _waiting.pop_back();
        // Handles that are dead or about to be are dropped here, so waiting entries may outnumber
        // the usable objects until then.
        if (!object || object->IsDestroying()) continue;
        object->SetActive(true);
        return *object.Get();
    }
    auto& object = Make();
    object.SetActive(true);
    return object;
}

void ObjectPool::Return(Object& object) {
    const auto isSame = [&](const Weak<Object>& waiting) { return waiting == &object; };
    // A second entry would let two calls of `Take` hand out the same object.
    if (std::any_of(_waiting.begin(), _waiting.end(), isSame)) return;
    object.SetActive(false);
    if (_parent && object.Parent() != _parent.Get()) object.SetParent(_parent.Get(), false);
    _waiting.emplace_back(object);
}

Object& ObjectPool::Make() {
    auto& object = _world.Instantiate(*_content, {.parent = _parent.Get(), .isActive = false});
    // Runs while the copy is still inactive, once for each copy and not on reuse.
    if (_prepare) _prepare(object);
    return object;
}

}  // namespace Engine
