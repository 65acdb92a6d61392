#pragma once

#include <memory>
#include <string>

#include "engine/base/Geometry.h"

namespace Engine {

class Texture;

// Widths in pixels of the frame that a nine-slice sprite keeps unstretched.
struct SpriteBorder {
    float left = 0, bottom = 0, right = 0, top = 0;

    friend bool operator==(const SpriteBorder&, const SpriteBorder&) = default;
    bool IsEmpty() const { return left == 0 && bottom == 0 && right == 0 && top == 0; }
};

// A picture or a part of one, with what is needed to place it. Shared by all who show it and never changed,
// but for one case: a sprite taken by name from an atlas that has not arrived is empty until it does.
struct Sprite {
    std::string name;
    std::shared_ptr<Texture> texture;
    // The drawn part in the texture, 0..1: `min` is its lower left corner and `max` its upper right one, with
    // v counted from the texture's top row, so `min.y` is the greater.
    Rect uv{{0, 1}, {1, 0}};
    // The whole picture in pixels, transparent edges included.
    Vec2 size{0, 0};
    // The part of `size` that was kept when transparent edges were cut off.
    Rect content{{0, 0}, {0, 0}};
    float pixelsPerUnit = 100;
    // 0..1 of `size`; the point that sits on the object's position.
    Vec2 pivot{0.5f, 0.5f};
    SpriteBorder border;

    // A whole texture as one sprite.
    static std::shared_ptr<const Sprite> FromTexture(std::shared_ptr<Texture> texture, Vec2 size,
                                                     float pixelsPerUnit = 100);

    // In units around the pivot.
    Rect Bounds() const { return Rect::FromSize(-pivot * size / pixelsPerUnit, size / pixelsPerUnit); }
};

using SpritePtr = std::shared_ptr<const Sprite>;

}  // namespace Engine
