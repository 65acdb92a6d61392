#pragma once

#include "engine/base/Geometry.h"

namespace Engine {

class FieldVisitor;

enum class Axis { X, Y };

// What something would like to be in one direction. Negative: no wish.
struct LayoutWish {
    float minimum = -1;
    float preferred = -1;
    // Its share of the room that is left over.
    float flexible = -1;
};

enum class Alignment {
    UpperLeft,
    UpperCenter,
    UpperRight,
    MiddleLeft,
    MiddleCenter,
    MiddleRight,
    LowerLeft,
    LowerCenter,
    LowerRight
};
// 0 left or top, 0.5 middle, 1 right or bottom.
constexpr Vec2 ShareOf(Alignment alignment) {
    const int index = static_cast<int>(alignment);
    return {static_cast<float>(index % 3) / 2, static_cast<float>(index / 3) / 2};
}

// Free room inside the edges.
struct Margins {
    float left = 0, right = 0, top = 0, bottom = 0;

    friend bool operator==(const Margins&, const Margins&) = default;
    void Fields(FieldVisitor& visit);
    float Before(Axis axis) const { return axis == Axis::X ? left : top; }
    float Sum(Axis axis) const { return axis == Axis::X ? left + right : top + bottom; }
};

inline float& Along(Vec2& v, Axis axis) {
    return axis == Axis::X ? v.x : v.y;
}
inline float Along(const Vec2& v, Axis axis) {
    return axis == Axis::X ? v.x : v.y;
}

}  // namespace Engine
