/*
 * Names the changeable values of a transform and builds ready-made tweens from them. Each tween
 * picks one property, such as the world position or the local scale, and hands it to a general
 * function such as ChangeTo or Punch. All the properties have the transform's address as their
 * target, so tweens of its position, rotation and scale are found together. Start values are read
 * when a tween begins, not when it is built here.
 */
#include "engine/tween/TransformTweens.h"

#include "engine/scene/Object.h"
#include "engine/scene/Transform.h"

namespace Engine {
namespace {

// The accessors hold the transform by reference, so it must keep its address for as long as its
// object lives.
template <class Get, class Set>
TweenProperty Of(Transform& transform, Get get, Set set) {
    return TweenProperty::Of(transform, transform.GetObject().GetLifetime(), get, set);
}

}  // namespace

TweenProperty Position(Transform& transform) {
    return Of(transform, &Transform::Position, &Transform::SetPosition);
}

TweenProperty LocalPosition(Transform& transform) {
    return Of(transform, &Transform::LocalPosition, &Transform::SetLocalPosition);
}

TweenProperty LocalRotation(Transform& transform) {
    return Of(transform, &Transform::LocalRotation, &Transform::SetLocalRotation);
}

TweenProperty LocalScale(Transform& transform) {
    return Of(transform, &Transform::LocalScale, &Transform::SetLocalScale);
}

Tween MoveTo(Transform& transform, const Vec3& position, double seconds) {
    return ChangeTo(Position(transform), position, seconds);
}

// Replaces only x in the position read at each step, so that MoveYTo can run beside it.
Tween MoveXTo(Transform& transform, float x, double seconds) {
    return ChangeTo(Position(transform).Part(0), x, seconds);
}

Tween MoveYTo(Transform& transform, float y, double seconds) {
    return ChangeTo(Position(transform).Part(1), y, seconds);
}

// The hops rise along the world's y, even under a turned parent.
Tween JumpTo(Transform& transform, const Vec3& position, double power, int count, double seconds) {
    return Jump(Position(transform), position, power, count, seconds);
}

Tween MoveAlong(Transform& transform, std::vector<Vec3> points, double seconds, PathKind kind) {
    return FollowPath(Position(transform), std::move(points), seconds, kind);
}

// The goal is fixed within the parent, so the transform still goes along when the parent moves
// meanwhile.
Tween MoveLocalTo(Transform& transform, const Vec3& position, double seconds) {
    return ChangeTo(LocalPosition(transform), position, seconds);
}

Tween MoveLocalYTo(Transform& transform, float y, double seconds) {
    return ChangeTo(LocalPosition(transform).Part(1), y, seconds);
}

// One factor for both axes: 3 becomes (3, 3).
Tween ScaleTo(Transform& transform, float scale, double seconds) {
    return ScaleTo(transform, Vec2(scale), seconds);
}

Tween ScaleTo(Transform& transform, const Vec2& scale, double seconds) {
    return ChangeTo(LocalScale(transform), scale, seconds);
}

// Leaves x free for a tween of its own.
Tween ScaleYTo(Transform& transform, float scale, double seconds) {
    return ChangeTo(LocalScale(transform).Part(1), scale, seconds);
}

// From 10 degrees, 350 is reached by turning back 20.
Tween RotateTo(Transform& transform, float degrees, double seconds) {
    return TurnTo(LocalRotation(transform), degrees, seconds);
}

// The offset is taken whole, unlike in RotateTo: 350 turns nearly all the way round.
Tween RotateBy(Transform& transform, float degrees, double seconds) {
    return ChangeBy(LocalRotation(transform), degrees, seconds);
}

// The strength is an offset from where the transform stands when the tween begins, not a place to
// reach.
Tween PunchPosition(Transform& transform, const Vec3& strength, double seconds, int vibrato,
                    double elasticity) {
    return Punch(LocalPosition(transform), strength, seconds, vibrato, elasticity);
}

Tween PunchRotation(Transform& transform, float degrees, double seconds, int vibrato, double elasticity) {
    return Punch(LocalRotation(transform), degrees, seconds, vibrato, elasticity);
}

Tween PunchScale(Transform& transform, const Vec2& strength, double seconds, int vibrato, double elasticity) {
    return Punch(LocalScale(transform), strength, seconds, vibrato, elasticity);
}

Tween ShakePosition(Transform& transform, const Vec3& strength, double seconds, ShakeStyle style) {
    return Shake(LocalPosition(transform), strength, seconds, style);
}

Tween ShakeRotation(Transform& transform, float degrees, double seconds, ShakeStyle style) {
    return Shake(LocalRotation(transform), degrees, seconds, style);
}

Tween ShakeScale(Transform& transform, const Vec2& strength, double seconds, ShakeStyle style) {
    return Shake(LocalScale(transform), strength, seconds, style);
}

}  // namespace Engine
