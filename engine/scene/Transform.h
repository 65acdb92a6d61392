#pragma once

#include "engine/base/Geometry.h"

namespace Engine {

class Object;

// Where an object stands in its parent and in the world. Positions are cheap to read: the world's matrix is
// only worked out anew after a change here or above.
class Transform final {
public:
    const Object& GetObject() const { return *_object; }

    const Vec3& LocalPosition() const { return _position; }
    float LocalRotation() const { return _rotation; }
    const Vec2& LocalScale() const { return _scale; }
    void SetLocalPosition(Vec3 position);
    void SetLocalRotation(float degrees);
    void SetLocalScale(Vec2 scale);

    Vec3 Position() const { return Vec3(World().origin, Z()); }
    float Rotation() const;
    // The parents' scales multiplied; exact where nothing between is turned.
    Vec2 Scale() const;
    void SetPosition(Vec3 position);
    void SetPosition2D(Vec2 position) { SetPosition(Vec3(position, Position().z)); }
    void SetRotation(float degrees);

    // z is carried along for the drawing order and is neither turned nor scaled.
    const Affine& World() const;
    float Z() const { return _position.z + (_parent ? _parent->Z() : 0.f); }
    Vec3 ToWorld(Vec3 local) const { return Vec3(World().Point(local), Z() + local.z); }
    Vec3 ToLocal(Vec3 world) const { return Vec3(World().Inverse().Point(world), world.z - Z()); }

    // Whether the world position, rotation or scale was changed since the last call.
    bool TakeChanged();

private:
    friend class Object;
    friend class World;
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
