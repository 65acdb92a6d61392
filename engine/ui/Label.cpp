/*
 * Keeps a text with its style and paint, and sets it into the rectangle when the layout is asked
 * for. One text layout is for drawing; a second one measures what the text would like, so
 * measuring does not disturb the first. A new text or style marks the layout as changed.
 */
#include "engine/ui/Label.h"

#include <algorithm>

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

BRENNVALE_COMPONENT(Label, Graphic);

void Label::Fields(FieldVisitor& visit) {
    Graphic::Fields(visit);
    // Visited as a copy, since the style's own margins have another order: left, bottom, right,
    // top.
    Margins margins{_style.margins.left, _style.margins.right, _style.margins.top, _style.margins.bottom};
    visit("text", _text)("font", _font)("icons", _icons)("size", _style.size)("autoSize", _style.isAutoSized)(
        "minSize", _style.minSize)("horizontal", _style.horizontal)("vertical", _style.vertical)(
        "wrap", _style.isWrapped)("plain", _style.isPlain)("bold", _style.face.isBold)(
        "italic", _style.face.isItalic)("lineSpacing", _style.lineSpacing)("margins", margins)(
        "outlineColor", _paint.outlineColor)("outlineWidth", _paint.outlineWidth)(
        "underlayColor", _paint.underlayColor)("underlayOffset", _paint.underlayOffset);
    visit.Check(_style.size > 0, "size", "has to be above 0");
    _style.margins = {margins.left, margins.bottom, margins.right, margins.top};
    // The outline takes from the space between words, so it gets that back.
    _style.wordSpacing = _paint.outlineWidth * 1.5f;
    // Only the pictures of the glyphs are still made while it is used.
    _style.font = std::const_pointer_cast<Font>(_font.Share());
    _style.icons = std::const_pointer_cast<SpriteAtlas>(_icons.Share());
}

void Label::SetText(std::string_view text) {
    if (text == _text) return;
    _text = text;
    MarkLayoutChanged();
}

void Label::SetStyle(const TextStyle& style) {
    if (style == _style) return;
    _style = style;
    MarkLayoutChanged();
}

const TextLayout& Label::GetLayout() const {
    // Handed over at each call, so the layout follows a rectangle that was resized meanwhile.
    _layout.Set(_text, _style, GetRect().GetSize());
    return _layout;
}

LayoutWish Label::GetWish(Axis axis) const {
    TextStyle style = _style;
    style.isAutoSized = false;
    // The width is wished for without wrapping; the height wraps at the rectangle's present width,
    // so that has to be settled first.
    style.isWrapped = axis == Axis::Y && _style.isWrapped;
    _wished.Set(_text, style, GetRect().GetSize());
    const TextMargins& margins = _style.margins;
    const float edges = axis == Axis::X ? margins.left + margins.right : margins.top + margins.bottom;
    return {-1, Along(_wished.GetTextSize(), axis) + edges, -1};
}

Rect Label::GetDrawnRect() const {
    const Rect rect = GetRect().GetLocalRect();
    const TextLayout& layout = GetLayout();
    // Letters reach over their line, and a text that is too long over its rectangle.
    const Vec2 reach = glm::max(layout.GetTextSize() - rect.Size(), Vec2(0)) + Vec2(layout.GetSize());
    // A text of 120 by 40 in a rectangle of 100 by 50, with a size of 30, reaches 50 sideways and
    // 30 up and down.
    return {rect.min - reach, rect.max + reach};
}

void Label::DrawContent(SpriteBatcher& batcher, const DrawStyle& style) {
    TextPaint paint = _paint;
    paint.color = style.color;
    DrawStyle plain = style;
    // The colour travels in the paint, so the style's own goes back to its default.
    plain.color = {};
    GetLayout().Draw(batcher, GetRect().GetLocalRect().min, GetTransform().World(), paint, plain);
}

}  // namespace Engine
