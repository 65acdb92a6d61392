#pragma once

#include <algorithm>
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

}  // namespace Engine
