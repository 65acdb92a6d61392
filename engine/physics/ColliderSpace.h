#pragma once

#include <memory>
#include <vector>

#include "engine/base/Geometry.h"

namespace Engine {

class Collider;

// All colliders that can be hit. They come and go by themselves; whoever asks gets them as they stand now.
// Bound once for the whole run.
class ColliderSpace final {
public:
    ColliderSpace();
    ColliderSpace(const ColliderSpace&) = delete;
    ColliderSpace& operator=(const ColliderSpace&) = delete;
    ~ColliderSpace();

    // In the order in which they became active.
    std::vector<Collider*> FindAt(Vec2 point) { return FindInCircle(point, 0); }
    std::vector<Collider*> FindInCircle(Vec2 center, float radius);

private:
    friend class Collider;
    void Add(Collider& collider);
    void Remove(Collider& collider);

    struct Tree;
    std::unique_ptr<Tree> _tree;
    std::vector<Collider*> _colliders;
};

}  // namespace Engine
