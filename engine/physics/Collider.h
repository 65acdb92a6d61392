#pragma once

#include <vector>

#include "engine/base/Geometry.h"
#include "engine/scene/Component.h"

namespace Engine {

class ColliderSpace;

// An area of an object that touches and range searches find, while the object is active and the collider
// enabled. It moves, turns and grows with its object.
class Collider : public Component {
public:
    void Construct(ColliderSpace& space) { _space = &space; }
    void OnEnable() override;
    void OnDisable() override;

    // In the world, as all that follows.
    Rect GetBounds() const;
    // Whether the circle touches the area; a radius of 0 is a point.
    bool Overlaps(Vec2 center, float radius) const;

protected:
    // The corners of a convex area in the object's own space, and how far it reaches beyond them.
    struct Shape {
        std::vector<Vec2> corners;
        float radius = 0;
    };
    virtual Shape GetShape() const = 0;
    // The shape is another one now.
    void MarkShapeChanged() { _isStale = true; }

private:
    friend class ColliderSpace;
    void Refresh() const;

    ColliderSpace* _space = nullptr;
    int _proxy = -1;
    mutable bool _isStale = true;
    // Since the space last looked.
    mutable bool _hasMoved = false;
    mutable Affine _placement;
    mutable Shape _area;
};

class CircleCollider final : public Collider {
public:
    void Fields(FieldVisitor& visit) override;
    void SetRadius(float radius);
    Vec2 Offset() const { return _offset; }
    void SetOffset(Vec2 offset);

protected:
    Shape GetShape() const override { return {{_offset}, _radius}; }

private:
    Vec2 _offset{0, 0};
    float _radius = 0.5f;
};

class BoxCollider final : public Collider {
public:
    void Fields(FieldVisitor& visit) override;

protected:
    Shape GetShape() const override;

private:
    Vec2 _offset{0, 0};
    Vec2 _size{1, 1};
};

// Any outline without dents; one with dents counts as if a band were stretched round it.
class PolygonCollider final : public Collider {
public:
    void Fields(FieldVisitor& visit) override;

protected:
    Shape GetShape() const override { return {_corners, 0}; }

private:
    std::vector<Vec2> _corners{{-0.5f, -0.5f}, {0.5f, -0.5f}, {0, 0.5f}};
};

}  // namespace Engine
