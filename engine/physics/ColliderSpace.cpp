/*
 * Finds the enabled colliders that a circle touches. A Box2D tree of bounding boxes narrows the
 * choice and Collider::Overlaps decides, while `_colliders` holds the same colliders in the order
 * they were added. Moved colliders are not reported to the tree; each search first brings it up to
 * date.
 */
#include "engine/physics/ColliderSpace.h"

#include <box2d/b2_dynamic_tree.h>

#include <algorithm>

#include "engine/physics/Collider.h"

namespace Engine {

namespace {

b2AABB ToBox(const Rect& rect) {
    return {{rect.min.x, rect.min.y}, {rect.max.x, rect.max.y}};
}

}  // namespace

struct ColliderSpace::Tree : b2DynamicTree {};

ColliderSpace::ColliderSpace() : _tree(std::make_unique<Tree>()) {}

// Defined here because unique_ptr can only delete a Tree whose definition is known.
ColliderSpace::~ColliderSpace() = default;

void ColliderSpace::Add(Collider& collider) {
    // The tree keeps the bare address, so a collider has to be removed before it is destroyed.
    collider._proxy = _tree->CreateProxy(ToBox(collider.GetBounds()), &collider);
    _colliders.push_back(&collider);
}

void ColliderSpace::Remove(Collider& collider) {
    _tree->DestroyProxy(collider._proxy);
    std::erase(_colliders, &collider);
}

std::vector<Collider*> ColliderSpace::FindInCircle(Vec2 center, float radius) {
    for (auto* collider : _colliders) {
        collider->Refresh();
        if (std::exchange(collider->_hasMoved, false))
            _tree->MoveProxy(collider->_proxy, ToBox(collider->GetBounds()), {0, 0});
    }
    struct Search {
        bool QueryCallback(int32 proxy) {
            auto* collider = static_cast<Collider*>(tree.GetUserData(proxy));
            if (collider->Overlaps(center, radius)) found.push_back(collider);
            // Goes on with the next candidate; false would end the search.
            return true;
        }
        const Tree& tree;
        Vec2 center;
        float radius;
        std::vector<Collider*> found;
    };
    Search search{*_tree, center, radius, {}};
    _tree->Query(&search, ToBox({center - Vec2(radius), center + Vec2(radius)}));
    if (search.found.size() < 2) return std::move(search.found);
    // The tree finds them in an order of its own: C, A comes out as A, C if A was added first.
    std::vector<Collider*> ordered;
    for (auto* collider : _colliders) {
        if (std::find(search.found.begin(), search.found.end(), collider) != search.found.end())
            ordered.push_back(collider);
    }
    return ordered;
}

}  // namespace Engine
