#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/base/Geometry.h"
#include "engine/render/Font.h"
#include "engine/render/RichText.h"
#include "engine/render/SpriteAtlas.h"
#include "engine/render/SpriteBatcher.h"

namespace Engine {

enum class HorizontalAlign { Left, Center, Right };

enum class VerticalAlign { Top, Middle, Bottom };

struct TextMargins {
    float left = 0, bottom = 0, right = 0, top = 0;

    friend bool operator==(const TextMargins&, const TextMargins&) = default;
};

struct TextStyle {
    std::shared_ptr<const Font> font;
    // For <sprite name=...>; may be none.
    std::shared_ptr<const SpriteAtlas> icons;
    float size = 36;
    // The largest size from `minSize` to `size` at which all text fits.
    bool isAutoSized = false;
    float minSize = 10;
    HorizontalAlign horizontal = HorizontalAlign::Center;
    VerticalAlign vertical = VerticalAlign::Middle;
    bool isWrapped = true;
    // Without tags, for what players wrote.
    bool isPlain = false;
    FontFace face;
    // Of the font's own distance.
    float lineSpacing = 1;
    // Added to each space, in parts of the size.
    float wordSpacing = 0;
    TextMargins margins;

    friend bool operator==(const TextStyle&, const TextStyle&) = default;
};

// The colours of a label. A material's or renderer's "_OutlineColor" and "_UnderlayColor" win over these.
struct TextPaint {
    Color color;
    Color outlineColor{0, 0, 0, 1};
    // In parts of the text's size; 0 is none.
    float outlineWidth = 0;
    Color underlayColor{0, 0, 0, 0};
    Vec2 underlayOffset{0, -0.06f};
};

// Text set into lines. Understands <b>, <i>, <color=#RRGGBB> or #RRGGBBAA, <size=N> or <size=N%>,
// <sprite name=X> and their ends; everything else is shown as it was written.
class TextLayout final {
public:
    // `boxSize` is the space for the text, margins included. Does nothing when nothing has changed.
    void Set(std::string_view text, const TextStyle& style, Vec2 boxSize);

    // What the text takes up, without the margins.
    Vec2 GetTextSize() const { return _textSize; }
    // After auto-sizing.
    float GetSize() const { return _size; }
    int GetLineCount() const { return static_cast<int>(_lines.size()); }
    // The foot of a cursor before the byte `index` of the text, in the box from its lower left corner.
    Vec2 GetCursor(std::size_t index) const;

    // `box` is placed by `placement`; the layout starts from its lower left corner.
    void Draw(SpriteBatcher& batcher, Vec2 boxCorner, const Affine& placement, const TextPaint& paint,
              const DrawStyle& style) const;

private:
    struct Glyph : RichTextItem {
        // With the distance to the next one, at a size of 1.
        float advance = 0;
        // The pen in the box.
        Vec2 position{0, 0};
    };
    struct Line {
        std::size_t first = 0;
        std::size_t end = 0;
        float width = 0;
        float height = 0;
        float ascent = 0;
        // The pen before its first character.
        Vec2 position{0, 0};
    };

    void MeasureGlyphs();
    Vec2 GetSpace() const;
    // Whether the text fits at this size, without breaking a word.
    bool BreakLines(float size, float width);
    // Centred lines of much the same length look calmer than a last one of a single word.
    void BalanceLines();
    void EndLine(std::size_t first, std::size_t end, float size);
    void PlaceGlyphs();

    struct Layer;
    void DrawLayer(SpriteBatcher& batcher, const Affine& placement, const Layer& layer,
                   const DrawStyle& style) const;

    std::string _text;
    TextStyle _style;
    Vec2 _boxSize{0, 0};
    float _size = 0;
    Vec2 _textSize{0, 0};
    std::vector<Glyph> _glyphs;
    std::vector<Line> _lines;
};

}  // namespace Engine
