/*
 * Edits a UTF-8 string at a byte cursor and mirrors it into a label. Typed text and keys end in
 * `Insert`, `Erase` or `MoveCursor`; the first two change the string, move the cursor and only
 * then tell the listeners. Each move of the cursor goes through `Show`, which gives the label the
 * text before its layout is asked where the cursor stands. The cursor has to lie between whole
 * characters, which `Before` and `After` see to.
 */
#include "engine/ui/TextInput.h"

#include <algorithm>
#include <cmath>

#include "engine/base/Text.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/time/Clock.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

BRENNVALE_COMPONENT(TextInput, Graphic);

namespace {

std::size_t CountCharacters(std::string_view text) {
    // Bytes that continue a character are left out: "é" has two bytes, one of them inside, and
    // counts as 1.
    return text.size() - static_cast<std::size_t>(std::count_if(text.begin(), text.end(), IsInsideCharacter));
}

}  // namespace

void TextInput::Fields(FieldVisitor& visit) {
    Graphic::Fields(visit);
    visit("label", _label)("placeholder", _placeholder)("text", _text)("multiLine", _isMultiLine)("limit",
                                                                                                  _limit);
}

void TextInput::Awake() {
    if (_label) {
        TextStyle style = _label->GetStyle();
        style.isPlain = true;
        style.isWrapped = _isMultiLine;
        _label->SetStyle(style);
    }
    SetText(_text);
}

void TextInput::SetText(std::string_view text) {
    _text = text;
    _cursor = _text.size();
    Show();
}

int TextInput::AddListener(const Lifetime::Token& owner, std::function<void(const std::string&)> listener) {
    return _changed.Add(owner, std::move(listener));
}

// ---- Writing

std::size_t TextInput::Before(std::size_t index) const {
    // Goes back at least one byte, then on to the first byte of that character. In "aé" it leads
    // from 3 to 1; at 0 it stays.
    while (index > 0 && IsInsideCharacter(_text[--index])) {
    }
    return index;
}

std::size_t TextInput::After(std::size_t index) const {
    if (index >= _text.size()) return _text.size();
    while (++index < _text.size() && IsInsideCharacter(_text[index])) {
    }
    return index;
}

void TextInput::Insert(std::string_view text) {
    std::string accepted;
    std::size_t count = CountCharacters(_text);
    for (const RichTextItem& item : ParsePlainText(text)) {
        // Asked before each character, so a text that is too long is cut, not refused: with a
        // limit of 5 and 3 characters present, "abcd" adds "ab".
        if (_limit > 0 && count >= static_cast<std::size_t>(_limit)) break;
        const bool isText = item.character >= ' ' || (item.character == '\n' && _isMultiLine);
        if (!isText || item.character == 0x7F || item.character == replacementCharacter) continue;
        // The filter sees one character at a time and may replace it; its answer is not checked
        // again.
        const char32_t character = _filter ? _filter(item.character) : item.character;
        if (character == 0) continue;
        AppendCharacter(accepted, character);
        ++count;
    }
    if (accepted.empty()) return;
    _text.insert(_cursor, accepted);
    MoveCursor(_cursor + accepted.size());
    _changed.Raise(_text);
}

void TextInput::Erase(std::size_t from, std::size_t to) {
    // Backspace at the start and Delete at the end arrive here with an empty range, and no
    // listener hears of them.
    if (from == to) return;
    _text.erase(from, to - from);
    MoveCursor(from);
    _changed.Raise(_text);
}

void TextInput::OnText(std::string_view text) {
    Insert(text);
}

void TextInput::OnKey(Key key) {
    switch (key) {
        case Key::Enter:
            // In a field of one line `Insert` drops the line break, so Enter does nothing there.
            return Insert("\n");
        case Key::Backspace:
            return Erase(Before(_cursor), _cursor);
        case Key::Delete:
            return Erase(_cursor, After(_cursor));
        case Key::Left:
            return MoveCursor(Before(_cursor));
        case Key::Right:
            return MoveCursor(After(_cursor));
        case Key::Home:
            return MoveCursor(0);
        case Key::End:
            return MoveCursor(_text.size());
        case Key::Escape:
        case Key::Tab:
            return;
    }
}

// ---- Cursor

void TextInput::OnFocus() {
    _hasFocus = true;
    _blinkStart = _clock->RealTime();
}

void TextInput::OnFocusLost() {
    _hasFocus = false;
}

void TextInput::OnPointerClick(const PointerEvent& event) {
    auto* canvas = GetRect().GetCanvas();
    if (!_label || !canvas) return;
    const Affine toLabel = _label->GetTransform().World().Inverse();
    const Vec2 touched =
        toLabel.Point(canvas->FromScreen(event.position)) - _label->GetRect().GetLocalRect().min;
    const TextLayout& layout = _label->GetLayout();
    const float lineHeight = layout.GetSize();
    std::size_t nearest = 0;
    float least = INFINITY;
    // Visits each place between characters and the end as well, so an empty text still has index 0
    // to choose.
    for (std::size_t index = 0;; index = After(index)) {
        // The middle of a line lies a third of its height above the foot. At a height of 30, a
        // touch from 5 below the foot to 25 above it has no vertical cost; each unit beyond that
        // weighs as much as 1000 sideways.
        const Vec2 foot = layout.GetCursor(index);
        // The line first, then the place in it.
        const float distance =
            std::abs(touched.x - foot.x) +
            1000 * std::max(std::abs(touched.y - foot.y - lineHeight / 3) - lineHeight / 2, 0.f);
        if (distance < least) {
            least = distance;
            nearest = index;
        }
        if (index == _text.size()) break;
    }
    MoveCursor(nearest);
}

void TextInput::MoveCursor(std::size_t index) {
    _cursor = index;
    // Starts the blinking anew, so that the cursor is visible right after it moved.
    _blinkStart = _clock->RealTime();
    Show();
}

void TextInput::Show() {
    if (_placeholder) _placeholder->SetActive(_text.empty());
    if (!_label) return;
    _label->SetText(_text);
    KeepCursorInView();
}

// A text that is larger than its field moves under it.
void TextInput::KeepCursorInView() {
    RectTransform& text = _label->GetRect();
    const TextLayout& layout = _label->GetLayout();
    const Rect field = GetRect().GetLocalRect();
    const Vec2 foot =
        Vec2(text.GetTransform().LocalPosition()) + text.GetLocalRect().min + layout.GetCursor(_cursor);
    // How far to move so that the place lies between the limits, 0 if it does already: 70 within
    // -50 to 50 gives -20. `std::clamp` needs its upper limit not to be below the lower one, hence
    // the inner maximum in a field that is too small.
    const auto wayInto = [](float place, float least, float most) {
        return std::clamp(place, least, std::max(least, most)) - place;
    };
    Vec2 way{0, 0};
    if (!_isMultiLine) {
        // The text never ends up right of anchored position 0, so no gap opens before its start.
        // At -30, a wish to move by 40 becomes 30.
        way.x = std::min(wayInto(foot.x, field.min.x, field.max.x), -text.GetAnchoredPosition().x);
    } else if (const auto& font = _label->GetStyle().font) {
        way.y = wayInto(foot.y, field.min.y + font->GetDescent() * layout.GetSize(),
                        field.max.y - font->GetAscent() * layout.GetSize());
    }
    text.SetAnchoredPosition(text.GetAnchoredPosition() + way);
}

void TextInput::DrawContent(SpriteBatcher& batcher, const DrawStyle& style) {
    // Visible for the first half of each second since the last move or focus: 1.3 seconds give 0.3
    // and show it, 1.7 give 0.7 and hide it.
    const bool isBlinkedOut = std::fmod(_clock->RealTime() - _blinkStart, 1.0) >= 0.5;
    if (!_hasFocus || !_label || isBlinkedOut) return;
    const TextLayout& layout = _label->GetLayout();
    const float height = layout.GetSize();
    // As thick in a text that was made smaller: it must not fall between two pixels.
    const float reach = _label->GetStyle().size * 0.03f;
    const Vec2 foot = _label->GetRect().GetLocalRect().min + layout.GetCursor(_cursor);
    const Rect cursor{{foot.x - reach, foot.y - height * 0.2f}, {foot.x + reach, foot.y + height * 0.8f}};
    batcher.DrawRect(cursor, _label->GetTransform().World(), style);
}

}  // namespace Engine
