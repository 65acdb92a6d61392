#pragma once

#include <algorithm>
#include <cmath>
#include <cstdint>
#include <glm/glm.hpp>

namespace Engine {

using Vec2 = glm::vec2;
using Vec3 = glm::vec3;
using Vec4 = glm::vec4;

// Straight (not premultiplied) colour, each part 0..1.
struct Color {
    float r = 1, g = 1, b = 1, a = 1;

    friend bool operator==(const Color&, const Color&) = default;
    friend Color operator*(Color x, Color y) { return {x.r * y.r, x.g * y.g, x.b * y.b, x.a * y.a}; }
    Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
};

// An axis-aligned rectangle with y upwards: `min` is the lower left corner.
struct Rect {
    Vec2 min{0, 0};
    Vec2 max{0, 0};

    static Rect FromSize(Vec2 lowerLeft, Vec2 size) { return {lowerLeft, lowerLeft + size}; }

    friend bool operator==(const Rect&, const Rect&) = default;
    Vec2 Size() const { return max - min; }
    Vec2 Center() const { return (min + max) * 0.5f; }
    bool Contains(Vec2 p) const { return p.x >= min.x && p.x <= max.x && p.y >= min.y && p.y <= max.y; }
    bool Overlaps(const Rect& o) const {
        return min.x < o.max.x && o.min.x < max.x && min.y < o.max.y && o.min.y < max.y;
    }
    Rect Union(const Rect& o) const { return {glm::min(min, o.min), glm::max(max, o.max)}; }
    Rect Intersection(const Rect& o) const {
        Rect r{glm::max(min, o.min), glm::min(max, o.max)};
        r.max = glm::max(r.min, r.max);
        return r;
    }
};

// A placement in the plane: scale, rotation, skew and position.
struct Affine {
    Vec2 xAxis{1, 0};
    Vec2 yAxis{0, 1};
    Vec2 origin{0, 0};

    static Affine Translation(Vec2 offset) { return {{1, 0}, {0, 1}, offset}; }
    static Affine Scale(Vec2 scale) { return {{scale.x, 0}, {0, scale.y}, {0, 0}}; }
    // Scaled first, then turned anticlockwise, then moved.
    static Affine From(Vec2 position, float degrees, Vec2 scale) {
        const float radians = glm::radians(degrees);
        const Vec2 turned{std::cos(radians), std::sin(radians)};
        return {turned * scale.x, Vec2(-turned.y, turned.x) * scale.y, position};
    }

    friend bool operator==(const Affine&, const Affine&) = default;
    Vec2 Direction(Vec2 v) const { return xAxis * v.x + yAxis * v.y; }
    Vec2 Point(Vec2 p) const { return origin + Direction(p); }
    // `outer * inner` applies `inner` first.
    friend Affine operator*(const Affine& outer, const Affine& inner) {
        return {outer.Direction(inner.xAxis), outer.Direction(inner.yAxis), outer.Point(inner.origin)};
    }
    // A placement squashed to a line has no inverse and gives all zeros.
    Affine Inverse() const {
        const float determinant = xAxis.x * yAxis.y - xAxis.y * yAxis.x;
        if (determinant == 0) return {{0, 0}, {0, 0}, {0, 0}};
        const float factor = 1 / determinant;
        Affine inverse{{yAxis.y * factor, -xAxis.y * factor}, {-yAxis.x * factor, xAxis.x * factor}, {0, 0}};
        inverse.origin = -inverse.Direction(origin);
        return inverse;
    }
    // The smallest upright rectangle around the placed `rect`.
    Rect Bounds(const Rect& rect) const {
        const Vec2 center = Point(rect.Center());
        const Vec2 half = glm::abs(xAxis) * (rect.Size().x / 2) + glm::abs(yAxis) * (rect.Size().y / 2);
        return {center - half, center + half};
    }
};

}  // namespace Engine
