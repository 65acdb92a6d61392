#pragma once

#include "engine/base/Geometry.h"

namespace Engine {

// A turned, scaled and moved plane; z is carried along for the drawing order.
struct Affine {
    Vec2 x{1, 0};
    Vec2 y{0, 1};
    Vec3 origin{0, 0, 0};

    // Rotation in degrees, counter-clockwise.
    static Affine From(Vec3 position, float rotation, Vec2 scale);

    Vec3 Apply(Vec3 p) const { return Vec3(Vec2(origin) + x * p.x + y * p.y, origin.z + p.z); }
    Vec2 Apply(Vec2 p) const { return Vec2(origin) + x * p.x + y * p.y; }
    Affine Inverse() const;
    friend Affine operator*(const Affine& parent, const Affine& child);
};

// Where an object stands in its parent and in the world. Positions are cheap to read: the world's matrix is only
// worked out anew after a change here or above.
class Transform final {
public:
    const Vec3& LocalPosition() const { return _position; }
    float LocalRotation() const { return _rotation; }
    const Vec2& LocalScale() const { return _scale; }
    void SetLocalPosition(Vec3 position);
    void SetLocalRotation(float degrees);
    void SetLocalScale(Vec2 scale);

    Vec3 Position() const { return World().origin; }
    float Rotation() const;
    // The parents' scales multiplied; exact where nothing between is turned.
    Vec2 Scale() const;
    void SetPosition(Vec3 position);
    void SetPosition2D(Vec2 position) { SetPosition(Vec3(position, Position().z)); }
    void SetRotation(float degrees);

    const Affine& World() const;
    Vec3 ToWorld(Vec3 local) const { return World().Apply(local); }
    Vec3 ToLocal(Vec3 world) const { return World().Inverse().Apply(world); }

    // Whether the world position, rotation or scale was changed since the last call.
    bool TakeChanged();

private:
    friend class Object;
    void SetParent(Transform* parent, bool keepWorld);
    void MarkChanged();

    Vec3 _position{0, 0, 0};
    float _rotation = 0;
    Vec2 _scale{1, 1};
    Transform* _parent = nullptr;
    const Object* _object = nullptr;
    mutable Affine _world;
    mutable bool _isStale = true;
    bool _hasChanged = true;
};

}  // namespace Engine
