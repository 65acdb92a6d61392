/*
 * Keeps an object's place relative to its parent and works out the world matrix on demand. Setters
 * store local values and mark the whole subtree as stale; World then rebuilds a matrix, asking the
 * parent's first, and keeps it until the next mark.
 */
#include "engine/scene/Transform.h"

#include <cmath>

#include "engine/scene/Object.h"

namespace Engine {

namespace {

// The first two pairs are where the x and y axes end up. With 90 degrees and scale (2, 3) they are
// about (0, 2) and (-3, 0).
Affine Place(Vec2 position, float rotation, Vec2 scale) {
    if (rotation == 0) return {{scale.x, 0}, {0, scale.y}, position};
    float angle = glm::radians(rotation);
    float c = std::cos(angle), s = std::sin(angle);
    return {{c * scale.x, s * scale.x}, {-s * scale.y, c * scale.y}, position};
}

}  // namespace

void Transform::SetLocalPosition(Vec3 position) {
    if (position == _position) return;
    _position = position;
    MarkChanged();
}

void Transform::SetLocalRotation(float degrees) {
    if (degrees == _rotation) return;
    _rotation = degrees;
    MarkChanged();
}

void Transform::SetLocalScale(Vec2 scale) {
    if (scale == _scale) return;
    _scale = scale;
    MarkChanged();
}

// The sum is not wrapped: 270 under a parent at 180 gives 450.
float Transform::Rotation() const {
    return _rotation + (_parent ? _parent->Rotation() : 0.f);
}

Vec2 Transform::Scale() const {
    return _parent ? _scale * _parent->Scale() : _scale;
}

void Transform::SetPosition(Vec3 position) {
    SetLocalPosition(_parent ? _parent->ToLocal(position) : position);
}

void Transform::SetRotation(float degrees) {
    SetLocalRotation(degrees - (_parent ? _parent->Rotation() : 0.f));
}

const Affine& Transform::World() const {
    if (_isStale) {
        _world = Place(_position, _rotation, _scale);
        if (_parent) _world = _parent->World() * _world;
        _isStale = false;
    }
    return _world;
}

bool Transform::TakeChanged() {
    bool hasChanged = _hasChanged;
    _hasChanged = false;
    return hasChanged;
}

void Transform::SetParent(Transform* parent, bool keepWorld) {
    if (keepWorld) {
        // These three go through the old parent, so they are read before `_parent` changes.
        Vec3 position = Position();
        float rotation = Rotation();
        Vec2 scale = Scale();
        _parent = parent;
        Vec2 above = parent ? parent->Scale() : Vec2(1, 1);
        // A world scale of 6 under a parent's 2 becomes 3. A parent's 0 cannot be divided by, so
        // the local value stays.
        _scale = {above.x != 0 ? scale.x / above.x : _scale.x, above.y != 0 ? scale.y / above.y : _scale.y};
        _rotation = rotation - (parent ? parent->Rotation() : 0.f);
        _position = parent ? parent->ToLocal(position) : position;
    }
    _parent = parent;
    MarkChanged();
}

void Transform::MarkChanged() {
    _isStale = true;
    _hasChanged = true;
    // A child that is stale already is not skipped: TakeChanged may have cleared its other flag in
    // the meantime.
    for (auto& child : _object->Children()) child->GetTransform().MarkChanged();
}

}  // namespace Engine
