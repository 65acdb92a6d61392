/*
 * Hands one sprite to the batcher at its object's world placement, mirrored by the flip flags, and
 * takes its bounds from the same placement so that both agree.
 */
#include "engine/render/SpriteRenderer.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"

namespace Engine {

BRENNVALE_COMPONENT(SpriteRenderer, Renderer);

namespace {

// In units around the pivot, without the transparent edges.
Rect DrawnPart(const Sprite& sprite) {
    // The pivot is a fraction of the whole size: 100 pixels wide, pivot 0.5 and content from 10 to
    // 90 give -0.4 to 0.4 at 100 pixels a unit.
    const Vec2 pivot = sprite.pivot * sprite.size;
    return {(sprite.content.min - pivot) / sprite.pixelsPerUnit,
            (sprite.content.max - pivot) / sprite.pixelsPerUnit};
}

}  // namespace

void SpriteRenderer::Fields(FieldVisitor& visit) {
    Renderer::Fields(visit);
    visit("sprite", _sprite)("flipX", _isFlippedX)("flipY", _isFlippedY);
}

Affine SpriteRenderer::GetPlacement() const {
    Affine placement = GetTransform().World();
    // Only the axis turns, so the picture mirrors round its pivot and the origin stays.
    if (_isFlippedX) placement.xAxis = -placement.xAxis;
    if (_isFlippedY) placement.yAxis = -placement.yAxis;
    return placement;
}

Rect SpriteRenderer::GetWorldBounds() const {
    const Affine placement = GetPlacement();
    return _sprite ? placement.Bounds(DrawnPart(*_sprite)) : Rect{placement.origin, placement.origin};
}

void SpriteRenderer::DrawContent(SpriteBatcher& batcher, const DrawStyle& style) {
    if (_sprite) batcher.DrawSprite(*_sprite, GetPlacement(), style);
}

}  // namespace Engine
