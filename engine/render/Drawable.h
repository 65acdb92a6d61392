#pragma once

#include "engine/base/Geometry.h"

namespace Engine {

class SpriteBatcher;

// What is drawn later lies in front. Compared from top to bottom.
struct SortKey {
    // Higher is in front.
    int layer = 0;
    // Smaller is in front, as a smaller z is nearer to the camera.
    float depth = 0;
    // Higher is in front.
    int order = 0;

    // Whether this is drawn before, and so behind, `other`.
    bool IsBehind(const SortKey& other) const {
        if (layer != other.layer) return layer < other.layer;
        if (depth != other.depth) return depth > other.depth;
        return order < other.order;
    }
};

// Something in the world that a camera shows: a sprite, particles, a skeleton, a canvas in world units. The
// render pipeline asks each of them once a frame; equal keys keep the order in which they came.
class Drawable {
public:
    virtual ~Drawable() = default;
    virtual SortKey GetSortKey() const = 0;
    // In world units; what no camera sees is not drawn.
    virtual Rect GetWorldBounds() const = 0;
    virtual void Draw(SpriteBatcher& batcher) = 0;
};

// A picture over everything the cameras show, in screen pixels with the origin in the lower left corner.
class Overlay {
public:
    virtual ~Overlay() = default;
    // Higher is in front.
    virtual int GetOverlayOrder() const = 0;
    virtual void DrawOverlay(SpriteBatcher& batcher, Vec2 screenSize) = 0;
};

}  // namespace Engine
