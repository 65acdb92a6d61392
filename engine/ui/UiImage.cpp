/*
 * Draws a sprite, or a plain rectangle without one, into its object's rectangle. `DrawContent`
 * picks the sprite, fits the picture into the rectangle and then chooses the way to draw by type.
 * Lengths taken from the sprite's pixels pass through `PixelSizeOf`, in drawing as in `GetWish`,
 * so that the size asked for matches the size drawn. Masks pushed on the batcher are popped before
 * the method that pushed them returns.
 */
#include "engine/ui/UiImage.h"

#include <algorithm>
#include <cmath>

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

BRENNVALE_COMPONENT(UiImage, Graphic);

namespace {

// A sprite of this resolution has the size of its pixels in a canvas.
constexpr float canvasPixelsPerUnit = 100;
// Beyond it, tiles cannot be told apart and would only cost time.
constexpr float mostTiles = 128;

// Of one pixel of the sprite, in canvas units.
float PixelSizeOf(const Sprite& sprite) {
    // A sprite with 200 pixels per unit gives 0.5. A resolution of 0 or less counts as one canvas
    // unit per pixel, which avoids dividing by 0.
    return sprite.pixelsPerUnit > 0 ? canvasPixelsPerUnit / sprite.pixelsPerUnit : 1;
}

// What a straight fill shows.
Rect PartOf(const Rect& rect, const ImageFill& fill) {
    const Axis axis = fill.method == FillMethod::Horizontal ? Axis::X : Axis::Y;
    // For a width from 0 to 200 and an amount of 0.25 the part runs from 0 to 50, or reversed from
    // 150 to 200. Radial fills must not come here, as they would be taken for vertical ones.
    const float length = Along(rect.Size(), axis) * fill.amount;
    Rect part = rect;
    if (fill.reversed) {
        Along(part.min, axis) = Along(rect.max, axis) - length;
    } else {
        Along(part.max, axis) = Along(rect.min, axis) + length;
    }
    return part;
}

}  // namespace

void UiImage::Fields(FieldVisitor& visit) {
    Graphic::Fields(visit);
    visit("sprite", _sprite)("mode", _type)("preservesAspect", _preservesAspect)("borderScale", _borderScale)(
        "fillMethod", _fill.method)("fillAmount", _fill.amount)("fillReversed", _fill.reversed);
    visit.Check(_fill.amount >= 0 && _fill.amount <= 1, "fillAmount", "has to be from 0 to 1");
}

void UiImage::SetSprite(SpritePtr sprite) {
    if (sprite == _sprite.Share()) return;
    _sprite = Asset<Sprite>(std::move(sprite));
    MarkLayoutChanged();
}

void UiImage::SetFillAmount(float amount) {
    // Needs no new layout, because `GetWish` does not depend on the amount.
    _fill.amount = std::clamp(amount, 0.f, 1.f);
}

LayoutWish UiImage::GetWish(Axis axis) const {
    if (!_sprite) return {};
    const float pixel = PixelSizeOf(*_sprite);
    const SpriteBorder& border = _sprite->border;
    if (_type == ImageType::Sliced) {
        // A sliced image asks only for room for its borders, since its middle can stretch. Borders
        // of 10 and 10 pixels at 0.5 units each and a border scale of 1 ask for 10.
        const float frame = axis == Axis::X ? border.left + border.right : border.bottom + border.top;
        return {-1, frame * pixel * _borderScale, -1};
    }
    return {-1, Along(_sprite->size, axis) * pixel, -1};
}

Rect UiImage::GetPictureRect(const Sprite* sprite) const {
    const Rect rect = GetRect().GetLocalRect();
    if (!_preservesAspect || !sprite || sprite->size.x <= 0 || sprite->size.y <= 0) return rect;
    // The smaller scale makes the whole sprite fit: 50 by 50 in a rectangle of 200 by 100 has the
    // scales 4 and 2, and is drawn 100 by 100 in the middle.
    const Vec2 scales = rect.Size() / sprite->size;
    const Vec2 half = sprite->size * (std::min(scales.x, scales.y) / 2);
    return {rect.Center() - half, rect.Center() + half};
}

void UiImage::DrawContent(SpriteBatcher& batcher, const DrawStyle& style) {
    // The override counts only for drawing. `GetWish` stays with `_sprite`, so a changed button
    // state does not shift the layout.
    const Sprite* sprite = _override ? _override.get() : _sprite.Get();
    const Rect rect = GetPictureRect(sprite);
    const Affine& placement = GetTransform().World();
    const bool isCut = _type == ImageType::Filled && _fill.method != FillMethod::Radial;
    if (!sprite) return batcher.DrawRect(isCut ? PartOf(rect, _fill) : rect, placement, style);
    switch (_type) {
        case ImageType::Simple:
            return batcher.DrawImage(*sprite, rect, placement, style);
        case ImageType::Sliced:
            return DrawSliced(batcher, *sprite, rect, style);
        case ImageType::Tiled:
            return DrawTiles(batcher, *sprite, rect, style);
        case ImageType::Filled:
            break;
    }
    if (!isCut || sprite->border.IsEmpty()) return batcher.DrawFilled(*sprite, rect, _fill, placement, style);
    // A bar keeps its round ends, however long it is; only one that is shorter than both is cut.
    const Rect part = PartOf(rect, _fill);
    const float pixel = PixelSizeOf(*sprite) * _borderScale;
    const SpriteBorder& border = sprite->border;
    const Vec2 frame = Vec2(border.left + border.right, border.bottom + border.top) * pixel;
    const bool hasRoom = part.Size().x >= frame.x && part.Size().y >= frame.y;
    // With borders of 10 at both ends and a part 12 long, the bar is drawn at its full length and
    // masked to those 12.
    if (!hasRoom) batcher.PushMask(placement.Bounds(part));
    DrawSliced(batcher, *sprite, hasRoom ? part : rect, style);
    if (!hasRoom) batcher.PopMask();
}

void UiImage::DrawSliced(SpriteBatcher& batcher, const Sprite& sprite, const Rect& rect,
                         const DrawStyle& style) const {
    batcher.DrawSliced(sprite, rect, PixelSizeOf(sprite) * _borderScale, GetTransform().World(), style);
}

void UiImage::DrawTiles(SpriteBatcher& batcher, const Sprite& sprite, const Rect& rect,
                        const DrawStyle& style) const {
    const Affine& placement = GetTransform().World();
    Vec2 tile = sprite.size * PixelSizeOf(sprite);
    // Has to come before the tile is enlarged, which would give a sprite without area a size.
    if (tile.x <= 0 || tile.y <= 0) return;
    // A tile 4 wide in a rectangle 1280 wide grows to 10, which makes 128 of them in a row.
    tile = glm::max(tile, rect.Size() / mostTiles);
    // The last row and column may reach past the rectangle; the mask cuts them off.
    batcher.PushMask(placement.Bounds(rect));
    for (float y = rect.min.y; y < rect.max.y; y += tile.y) {
        for (float x = rect.min.x; x < rect.max.x; x += tile.x)
            batcher.DrawImage(sprite, Rect::FromSize({x, y}, tile), placement, style);
    }
    batcher.PopMask();
}

}  // namespace Engine
