#pragma once

#include "engine/render/Renderer.h"
#include "engine/render/Sprite.h"

namespace Engine {

// Shows one picture at its object's place.
class SpriteRenderer final : public Renderer {
public:
    void Fields(FieldVisitor& visit) override;

    // May be null, which shows nothing.
    SpritePtr GetSprite() const { return _sprite.Share(); }
    void SetSprite(SpritePtr sprite) { _sprite = Asset<Sprite>(std::move(sprite)); }

    Rect GetWorldBounds() const override;

private:
    void DrawContent(SpriteBatcher& batcher, const DrawStyle& style) override;
    Affine GetPlacement() const;

    Asset<Sprite> _sprite;
    bool _isFlippedX = false;
    bool _isFlippedY = false;
};

}  // namespace Engine
