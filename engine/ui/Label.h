#pragma once

#include "engine/render/TextLayout.h"
#include "engine/ui/Graphic.h"

namespace Engine {

// A text in its rectangle. Its colour is that of the letters; outline and underlay fade with it. Touches go
// through it unless its content says otherwise.
class Label final : public Graphic {
public:
    Label() { SetTakesTouches(false); }
    void Fields(FieldVisitor& visit) override;

    const std::string& GetText() const { return _text; }
    void SetText(std::string_view text);
    const TextStyle& GetStyle() const { return _style; }
    void SetStyle(const TextStyle& style);
    const TextPaint& GetPaint() const { return _paint; }
    void SetPaint(const TextPaint& paint) { _paint = paint; }

    // The text as it is set into the rectangle now.
    const TextLayout& GetLayout() const;

    LayoutWish GetWish(Axis axis) const override;
    Rect GetDrawnRect() const override;

protected:
    void DrawContent(SpriteBatcher& batcher, const DrawStyle& style) override;

private:
    std::string _text;
    Asset<Font> _font;
    Asset<SpriteAtlas> _icons;
    TextStyle _style;
    TextPaint _paint;
    mutable TextLayout _layout;
    // On one line, or without auto-sizing: what the text would like.
    mutable TextLayout _wished;
};

}  // namespace Engine
