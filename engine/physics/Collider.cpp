/*
 * Keeps a collider's area in world space and tests circles against it. Subclasses give corners and
 * a radius in the object's own space through GetShape; Refresh places them in the world and caches
 * the result until the placement or the shape changes. GetBounds and Overlaps refresh first, so
 * their callers need not. Construct must have set the space before a collider is enabled or
 * disabled.
 */
#include "engine/physics/Collider.h"

#include <box2d/b2_distance.h>

#include <algorithm>

#include "engine/fields/FieldVisitor.h"
#include "engine/physics/ColliderSpace.h"
#include "engine/scene/Object.h"

namespace Engine {

BRENNVALE_COMPONENT(Collider, Component);
BRENNVALE_COMPONENT(CircleCollider, Collider);
BRENNVALE_COMPONENT(BoxCollider, Collider);
BRENNVALE_COMPONENT(PolygonCollider, Collider);

// Overlaps passes an array of Vec2 to Box2D as b2Vec2, which would read the wrong corners if the
// sizes differed.
static_assert(sizeof(Vec2) == sizeof(b2Vec2));

void Collider::OnEnable() {
    _space->Add(*this);
}

void Collider::OnDisable() {
    _space->Remove(*this);
}

void Collider::Refresh() const {
    const Affine& placement = GetTransform().World();
    if (!_isStale && placement == _placement) return;
    _isStale = false;
    // Stays set until the space has moved the proxy, even if GetBounds or Overlaps refreshes in
    // between.
    _hasMoved = true;
    _placement = placement;
    _area = GetShape();
    for (Vec2& corner : _area.corners) corner = placement.Point(corner);
    // There is one radius for all directions, so the longer axis decides: 0.5 under axes of length
    // 2 and 1 becomes 1.
    _area.radius *= std::max(glm::length(placement.xAxis), glm::length(placement.yAxis));
}

Rect Collider::GetBounds() const {
    Refresh();
    // Needs at least one corner.
    Rect bounds{_area.corners[0], _area.corners[0]};
    for (const Vec2 corner : _area.corners) bounds = bounds.Union({corner, corner});
    return {bounds.min - Vec2(_area.radius), bounds.max + Vec2(_area.radius)};
}

bool Collider::Overlaps(Vec2 center, float radius) const {
    Refresh();
    b2DistanceInput input;
    input.proxyA.Set(reinterpret_cast<const b2Vec2*>(_area.corners.data()),
                     static_cast<int32>(_area.corners.size()), 0);
    input.proxyB.Set(reinterpret_cast<const b2Vec2*>(&center), 1, 0);
    input.transformA.SetIdentity();
    input.transformB.SetIdentity();
    input.useRadii = false;
    b2SimplexCache cache;
    // b2Distance reads the cache as a starting point; 0 tells it that there is none.
    cache.count = 0;
    b2DistanceOutput output;
    b2Distance(&output, &cache, &input);
    // What the distance of a point inside may come to, instead of 0.
    constexpr float rounding = 1e-4f;
    return output.distance <= _area.radius + radius + rounding;
}

void CircleCollider::Fields(FieldVisitor& visit) {
    visit("offset", _offset)("radius", _radius);
    visit.Check(_radius > 0, "radius", "has to be above 0");
}

void CircleCollider::SetRadius(float radius) {
    _radius = radius;
    MarkShapeChanged();
}

void CircleCollider::SetOffset(Vec2 offset) {
    _offset = offset;
    MarkShapeChanged();
}

void BoxCollider::Fields(FieldVisitor& visit) {
    visit("offset", _offset)("size", _size);
    visit.Check(_size.x > 0 && _size.y > 0, "size", "has to be above 0");
}

Collider::Shape BoxCollider::GetShape() const {
    const Vec2 half = _size / 2.f;
    // Size (4, 2) at offset (0, 0) gives (-2, -1), (2, -1), (2, 1), (-2, 1), once around.
    const Vec2 mirrored{half.x, -half.y};
    return {{_offset - half, _offset + mirrored, _offset + half, _offset - mirrored}, 0};
}

void PolygonCollider::Fields(FieldVisitor& visit) {
    visit("corners", _corners);
    visit.Check(_corners.size() >= 3, "corners", "has to be at least 3 points");
    // Keeps one corner, since GetBounds reads the first without asking.
    if (_corners.empty()) _corners.emplace_back(0, 0);
}

}  // namespace Engine
