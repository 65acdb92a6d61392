#pragma once

#include "engine/render/Sprite.h"
#include "engine/ui/Graphic.h"

namespace Engine {

enum class ImageType {
    // Stretched.
    Simple,
    // The sprite's border keeps its size.
    Sliced,
    // Repeated at its own size.
    Tiled,
    // A part of it, as a progress bar or ring shows.
    Filled,
};

// A sprite over the rectangle of its object; without a sprite, plain colour.
class UiImage final : public Graphic {
public:
    void Fields(FieldVisitor& visit) override;

    // May be null.
    SpritePtr GetSprite() const { return _sprite.Share(); }
    void SetSprite(SpritePtr sprite);
    // Shown in its place until null is set; how buttons show their state.
    void SetOverrideSprite(SpritePtr sprite) { _override = std::move(sprite); }
    void SetType(ImageType type) { _type = type; }

    // 0..1, only for `Filled`.
    float GetFillAmount() const { return _fill.amount; }
    void SetFillAmount(float amount);

    LayoutWish GetWish(Axis axis) const override;

protected:
    void DrawContent(SpriteBatcher& batcher, const DrawStyle& style) override;

private:
    void DrawSliced(SpriteBatcher& batcher, const Sprite& sprite, const Rect& rect,
                    const DrawStyle& style) const;
    void DrawTiles(SpriteBatcher& batcher, const Sprite& sprite, const Rect& rect,
                   const DrawStyle& style) const;
    Rect GetPictureRect(const Sprite* sprite) const;

    Asset<Sprite> _sprite;
    SpritePtr _override;
    ImageType _type = ImageType::Simple;
    bool _preservesAspect = false;
    ImageFill _fill;
    float _borderScale = 1;
};

}  // namespace Engine
