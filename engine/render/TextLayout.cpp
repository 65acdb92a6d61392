/*
 * Breaks text into lines inside a box, places the glyphs and draws them in up to three layers. Set
 * works in a fixed order: glyphs are measured once for a size of 1, lines are broken as often as
 * the search for a size and the balancing need, and positions come last. Each run of BreakLines
 * replaces the lines and the text size through EndLine, so PlaceGlyphs uses whatever the last run
 * left. GetCursor and Draw only read the result.
 */
#include "engine/render/TextLayout.h"

#include <algorithm>
#include <optional>

namespace Engine {

namespace {

// An icon reaches a little below the line and above the capitals.
constexpr float iconHeight = 1.15f;
// Both are parts of the text size, measured from the baseline: at size 20 an icon reaches from -4
// to 19.
constexpr float iconFoot = -0.2f;

bool IsSpace(char32_t character) {
    return character == ' ' || character == '\t';
}

bool CanBreakAfter(const RichTextItem& item) {
    return IsSpace(item.character) || item.character == '-';
}

float IconAspect(const Sprite& icon) {
    // An icon without height counts as square, which avoids a division by zero.
    return icon.size.y > 0 ? icon.size.x / icon.size.y : 1;
}

// The renderer's own properties come before the material's; an empty result lets the caller fall
// back on its paint.
std::optional<Color> FindColor(const DrawStyle& style, MaterialProperty property) {
    if (style.properties && style.properties->Has(property)) return style.properties->GetColor(property);
    if (style.material && style.material->properties.Has(property)) {
        return style.material->properties.GetColor(property);
    }
    return std::nullopt;
}

}  // namespace

// One of the pictures that lie over each other: underlay, outline, text.
struct TextLayout::Layer {
    Color color;
    float outline = 0;
    // In units of the layout, already multiplied by the text size.
    Vec2 offset{0, 0};
    // Letters with a colour of their own, and icons.
    bool isTop = false;
};

void TextLayout::Set(std::string_view text, const TextStyle& style, Vec2 boxSize) {
    if (text == _text && style == _style && boxSize == _boxSize) return;
    _text = text;
    _style = style;
    _boxSize = boxSize;
    MeasureGlyphs();

    _size = style.size;
    const float width = GetSpace().x;
    bool fits = BreakLines(_size, width);
    if (!fits && style.isAutoSized) {
        // Halves the range between a size taken as fitting and one known to be too large. From 10
        // to 20 it tries 15 first and stops after six steps. If nothing fits, the smaller bound is
        // kept unchanged.
        float fitting = std::min(style.minSize, style.size);
        float tooLarge = style.size;
        // To a quarter of a unit.
        while (tooLarge - fitting > 0.25f) {
            const float middle = (fitting + tooLarge) / 2;
            (BreakLines(middle, width) ? fitting : tooLarge) = middle;
        }
        // The last size tried may have been too large, so the lines are broken again for the one
        // that is kept.
        _size = fitting;
        fits = BreakLines(_size, width);
    }
    if (fits && style.isWrapped && style.horizontal == HorizontalAlign::Center) BalanceLines();
    PlaceGlyphs();
}

void TextLayout::MeasureGlyphs() {
    _glyphs.clear();
    if (!_style.font) return;
    const IconFinder findIcon = [this](std::string_view name) {
        return _style.icons ? _style.icons->Find(name) : nullptr;
    };
    for (RichTextItem& item : _style.isPlain ? ParsePlainText(_text)
                                             : ParseRichText(_text, std::max(_style.size, 1.0f), findIcon)) {
        Glyph glyph{std::move(item)};
        // The style can add bold or italic to a glyph but never takes it away.
        glyph.face.isBold |= _style.face.isBold;
        glyph.face.isItalic |= _style.face.isItalic;
        _glyphs.push_back(std::move(glyph));
    }
    for (std::size_t i = 0; i < _glyphs.size(); ++i) {
        Glyph& glyph = _glyphs[i];
        if (glyph.icon) {
            glyph.advance = iconHeight * IconAspect(*glyph.icon) * glyph.scale;
        } else if (glyph.character >= ' ') {
            // Advances are for a size of 1, so other sizes can be tried without measuring again.
            // Kerning and word spacing are added before the scale and grow with it: (0.5 - 0.05) *
            // 2 = 0.9.
            glyph.advance = _style.font->GetAdvance(glyph.character, glyph.face);
            const bool hasNeighbour = i + 1 < _glyphs.size() && _glyphs[i + 1].character > ' ';
            if (hasNeighbour)
                glyph.advance += _style.font->GetKerning(glyph.character, _glyphs[i + 1].character);
            if (IsSpace(glyph.character)) glyph.advance += _style.wordSpacing;
            glyph.advance *= glyph.scale;
        }
    }
}

Vec2 TextLayout::GetSpace() const {
    const TextMargins& margins = _style.margins;
    // A hair more, so that a box made to measure holds its text.
    return _boxSize - Vec2(margins.left + margins.right, margins.bottom + margins.top) + Vec2(0.01f);
}

// Looks for the narrowest width that still gives the same number of lines, which makes them
// similar in length. The search stops within a quarter of the text size, 2 units at size 8. The
// final run restores the lines of the narrowest width that passed.
void TextLayout::BalanceLines() {
    const std::size_t count = _lines.size();
    if (count < 2) return;
    float narrow = 0;
    float wide = GetSpace().x;
    while (wide - narrow > _size / 4) {
        const float middle = (narrow + wide) / 2;
        const bool isEnough = BreakLines(_size, middle) && _lines.size() == count;
        (isEnough ? wide : narrow) = middle;
    }
    BreakLines(_size, wide);
}

// Returns whether the text fits without cutting a word. With letters and spaces 1 wide and a width
// of 4, "ab cd" overflows at "d"; the line ends after the space and "cd" starts the next with x =
// 2.
bool TextLayout::BreakLines(float size, float width) {
    _lines.clear();
    _textSize = {0, 0};
    const Vec2 space{width, GetSpace().y};
    bool isWhole = true;
    std::size_t lineStart = 0;
    std::size_t breakAt = 0;
    float x = 0;
    for (std::size_t i = 0; i < _glyphs.size(); ++i) {
        const Glyph& glyph = _glyphs[i];
        if (glyph.character == '\n') {
            EndLine(lineStart, i, size);
            lineStart = breakAt = i + 1;
            x = 0;
            continue;
        }
        x += glyph.advance * size;
        // Spaces may hang over the edge. A glyph that is first in its line stays there even if too
        // wide, otherwise an empty line would be made.
        const bool isTooLong = _style.isWrapped && x > space.x && !IsSpace(glyph.character) && i > lineStart;
        if (isTooLong) {
            // No break since the line began, so the word is cut before this glyph and the size
            // counts as not fitting.
            const bool breaksWord = breakAt <= lineStart;
            isWhole &= !breaksWord;
            const std::size_t end = breaksWord ? i : breakAt;
            EndLine(lineStart, end, size);
            lineStart = breakAt = end;
            x = 0;
            for (std::size_t k = end; k <= i; ++k) x += _glyphs[k].advance * size;
        }
        if (CanBreakAfter(glyph)) breakAt = i + 1;
    }
    EndLine(lineStart, _glyphs.size(), size);
    return isWhole && _textSize.x <= space.x && _textSize.y <= space.y;
}

void TextLayout::EndLine(std::size_t first, std::size_t end, float size) {
    // Without a font no line is ever stored, so PlaceGlyphs never reaches its use of the font.
    if (!_style.font) return;
    Line line{first, end};
    float scale = 0;
    float x = 0;
    for (std::size_t i = first; i < end; ++i) {
        x += _glyphs[i].advance * size;
        scale = std::max(scale, _glyphs[i].scale);
        // Trailing spaces do not count towards the width, so they do not shift centred or
        // right-aligned lines.
        if (!IsSpace(_glyphs[i].character)) line.width = x;
    }
    // An empty line has no glyph to take a scale from and gets the height of plain text.
    if (scale == 0) scale = 1;
    const Font& font = *_style.font;
    line.ascent = font.GetAscent() * scale * size;
    // The first line is as high as its letters, the others keep their distance.
    const float height =
        _lines.empty() ? font.GetAscent() + font.GetDescent() : font.GetLineHeight() * _style.lineSpacing;
    line.height = height * scale * size;
    _textSize = {std::max(_textSize.x, line.width), _textSize.y + line.height};
    _lines.push_back(line);
}

void TextLayout::PlaceGlyphs() {
    const TextMargins& margins = _style.margins;
    const Vec2 lower{margins.left, margins.bottom};
    const Vec2 free = _boxSize - lower - Vec2(margins.right, margins.top);
    const float verticalPart = _style.vertical == VerticalAlign::Top      ? 1
                               : _style.vertical == VerticalAlign::Middle ? 0.5f
                                                                          : 0;
    const float horizontalPart = _style.horizontal == HorizontalAlign::Left     ? 0
                                 : _style.horizontal == HorizontalAlign::Center ? 0.5f
                                                                                : 1;

    // Upper edge of the text, with y pointing up. With 100 units free and 40 of text above a
    // margin of 0, this is 100 for top, 70 for middle and 40 for bottom.
    float top = lower.y + _textSize.y + (free.y - _textSize.y) * verticalPart;
    for (Line& line : _lines) {
        // Further lines hang from the one before, so what the distance adds lies above them.
        const float descent = _style.font->GetDescent() * line.ascent / _style.font->GetAscent();
        line.position = {lower.x + (free.x - line.width) * horizontalPart, top - line.height + descent};
        top -= line.height;
        float x = line.position.x;
        for (std::size_t i = line.first; i < line.end; ++i) {
            _glyphs[i].position = {x, line.position.y};
            x += _glyphs[i].advance * _size;
        }
    }
}

Vec2 TextLayout::GetCursor(std::size_t index) const {
    if (_lines.empty()) return {0, 0};
    for (const Line& line : _lines) {
        for (std::size_t i = line.first; i < line.end; ++i) {
            // The first glyph at or after the index, as not every index needs to have a glyph.
            if (_glyphs[i].textIndex >= index) return _glyphs[i].position;
        }
        // Before the line feed.
        const bool endsHere = line.end < _glyphs.size() && _glyphs[line.end].textIndex >= index;
        // At a wrap the index of the next line's first glyph also ends here, so the cursor stays
        // behind the upper line. An index past the end lands behind the last glyph.
        if (endsHere || &line == &_lines.back()) {
            if (line.first == line.end) return line.position;
            const Glyph& last = _glyphs[line.end - 1];
            return last.position + Vec2(last.advance * _size, 0);
        }
    }
    return _lines.back().position;
}

void TextLayout::Draw(SpriteBatcher& batcher, Vec2 boxCorner, const Affine& placement, const TextPaint& paint,
                      const DrawStyle& style) const {
    if (_glyphs.empty()) return;
    const Affine inBox = placement * Affine::Translation(boxCorner);
    const Color underlay = FindColor(style, MaterialProperty::UnderlayColor).value_or(paint.underlayColor);
    const Color outline = FindColor(style, MaterialProperty::OutlineColor).value_or(paint.outlineColor);
    const bool hasOutline = paint.outlineWidth > 0 && outline.a > 0;
    // What lies below a see-through text fades with it.
    const float alpha = paint.color.a;
    if (underlay.a > 0) {
        // The underlay is widened like the outline, so that it matches the outlined shape.
        const float width = hasOutline ? paint.outlineWidth : 0;
        DrawLayer(batcher, inBox,
                  {underlay.WithAlpha(underlay.a * alpha), width, paint.underlayOffset * _size}, style);
    }
    if (hasOutline)
        DrawLayer(batcher, inBox, {outline.WithAlpha(outline.a * alpha), paint.outlineWidth}, style);
    DrawLayer(batcher, inBox, {paint.color, 0, {0, 0}, true}, style);
}

void TextLayout::DrawLayer(SpriteBatcher& batcher, const Affine& placement, const Layer& layer,
                           const DrawStyle& style) const {
    // Glyph pictures are asked for at their size on screen: size 20, placement scaled by 2 and 3
    // pixels a unit make 120.
    const float pixelsPerUnit = glm::length(placement.yAxis) * batcher.GetPixelsPerUnit();
    DrawStyle own = style;
    for (const Glyph& glyph : _glyphs) {
        const float size = _size * glyph.scale;
        const Affine pen =
            placement * Affine::Translation(glyph.position + layer.offset) * Affine::Scale(Vec2(size));
        if (glyph.icon) {
            if (!layer.isTop) continue;
            // Icons keep their own colours and take only the alpha of the text.
            own.color = style.color * Color{1, 1, 1, layer.color.a};
            const Vec2 iconSize{iconHeight * IconAspect(*glyph.icon), iconHeight};
            batcher.DrawImage(*glyph.icon, Rect::FromSize({0, iconFoot}, iconSize), pen, own);
            continue;
        }
        if (glyph.character <= ' ') continue;
        // Colours set within the text replace the paint in the top layer only, but still fade with
        // it: alpha 0.5 on 0.5 gives 0.25.
        const bool hasOwnColor = layer.isTop && glyph.hasColor;
        own.color =
            style.color * (hasOwnColor ? glyph.color.WithAlpha(glyph.color.a * layer.color.a) : layer.color);
        const Sprite& picture =
            _style.font->GetGlyph(glyph.character, glyph.face, size * pixelsPerUnit, layer.outline);
        batcher.DrawSprite(picture, pen, own);
    }
}

}  // namespace Engine
