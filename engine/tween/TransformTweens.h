#pragma once

#include "engine/tween/Tween.h"

namespace Engine {

class Transform;

// What can be tweened of a transform. The target is the transform's address, the life that of its object.
// Angles are degrees.
TweenProperty Position(Transform& transform);
TweenProperty LocalPosition(Transform& transform);
TweenProperty LocalRotation(Transform& transform);
TweenProperty LocalScale(Transform& transform);

// In the world.
[[nodiscard]] Tween MoveTo(Transform& transform, const Vec3& position, double seconds);
[[nodiscard]] Tween MoveXTo(Transform& transform, float x, double seconds);
[[nodiscard]] Tween MoveYTo(Transform& transform, float y, double seconds);
[[nodiscard]] Tween JumpTo(Transform& transform, const Vec3& position, double power, int count,
                           double seconds);
[[nodiscard]] Tween MoveAlong(Transform& transform, std::vector<Vec3> points, double seconds,
                              PathKind kind = PathKind::CatmullRom);

// In the parent.
[[nodiscard]] Tween MoveLocalTo(Transform& transform, const Vec3& position, double seconds);
[[nodiscard]] Tween MoveLocalYTo(Transform& transform, float y, double seconds);
[[nodiscard]] Tween ScaleTo(Transform& transform, float scale, double seconds);
[[nodiscard]] Tween ScaleTo(Transform& transform, const Vec2& scale, double seconds);
[[nodiscard]] Tween ScaleYTo(Transform& transform, float scale, double seconds);
// The shortest way round.
[[nodiscard]] Tween RotateTo(Transform& transform, float degrees, double seconds);
[[nodiscard]] Tween RotateBy(Transform& transform, float degrees, double seconds);

// These too move within the parent, so that on a canvas the strength counts in the canvas's units.
[[nodiscard]] Tween PunchPosition(Transform& transform, const Vec3& strength, double seconds,
                                  int vibrato = 10, double elasticity = 1);
[[nodiscard]] Tween PunchRotation(Transform& transform, float degrees, double seconds, int vibrato = 10,
                                  double elasticity = 1);
[[nodiscard]] Tween PunchScale(Transform& transform, const Vec2& strength, double seconds, int vibrato = 10,
                               double elasticity = 1);
[[nodiscard]] Tween ShakePosition(Transform& transform, const Vec3& strength, double seconds,
                                  ShakeStyle style = {});
[[nodiscard]] Tween ShakeRotation(Transform& transform, float degrees, double seconds, ShakeStyle style = {});
[[nodiscard]] Tween ShakeScale(Transform& transform, const Vec2& strength, double seconds,
                               ShakeStyle style = {});

}  // namespace Engine
