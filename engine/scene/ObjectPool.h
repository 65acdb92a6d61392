#pragma once

#include <cstddef>
#include <functional>
#include <memory>
#include <vector>

#include "engine/base/Weak.h"

namespace Engine {

class Object;
class ObjectTemplate;
class World;

// Copies of one template that are used again and again. It grows by one whenever all are taken. What waits is
// inactive; what died with its scene is forgotten.
class ObjectPool final {
public:
    // New and returned objects stand below `parent`, whose context they belong to; null: in the active scene.
    // `prepare` completes each new one.
    ObjectPool(World& world, std::shared_ptr<const ObjectTemplate> content, Object* parent,
               std::size_t initialSize, std::function<void(Object&)> prepare = {});

    // Makes new ones until so many wait.
    void Fill(std::size_t size);

    // Active from now on.
    Object& Take();
    // One that waits already is left alone.
    void Return(Object& object);

private:
    Object& Make();

    World& _world;
    std::shared_ptr<const ObjectTemplate> _content;
    Weak<Object> _parent;
    std::function<void(Object&)> _prepare;
    std::vector<Weak<Object>> _waiting;
};

}  // namespace Engine
