/*
 * Splits a text into items, one for each character or icon, each carrying the style in force at
 * that point. `ParseRichText` walks through the bytes and offers whatever stands between `<` and
 * `>` to a `TagState`, which keeps counters for bold and italic and stacks for colours and sizes.
 * What it refuses is taken as ordinary characters. `ParsePlainText` does the same walk without
 * tags.
 */
#include "engine/render/RichText.h"

#include <charconv>
#include <optional>

#include "engine/base/Text.h"

namespace Engine {

namespace {

std::optional<float> ParseNumber(std::string_view text) {
    float value = 0;
    const auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), value);
    // The number must fill the whole text: "12px" stops at the "p" and fails, as does an empty
    // text.
    if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
    return value;
}

std::string_view WithoutQuotes(std::string_view text) {
    const bool isQuoted = text.size() >= 2 && text.front() == '"' && text.back() == '"';
    return isQuoted ? text.substr(1, text.size() - 2) : text;
}

// What the open tags ask for.
class TagState final {
public:
    TagState(float baseSize, const IconFinder& findIcon) : _baseSize(baseSize), _findIcon(findIcon) {}

    // `tag` is what stands between the brackets. False when it is none. An icon is handed out in `icon`.
    bool Apply(std::string_view tag, SpritePtr& icon) {
        // The raised counter is above zero and so counts as true. Counting lets bold tags nest:
        // after two openings, one closing tag leaves the text bold.
        if (tag == "b") return ++_bold;
        if (tag == "i") return ++_italic;
        // A closing tag without an opening one gives false and shows as text. Otherwise the old
        // count, above zero, is the result.
        if (tag == "/b") return _bold > 0 && _bold--;
        if (tag == "/i") return _italic > 0 && _italic--;
        if (tag == "/color") return Pop(_colors);
        if (tag == "/size") return Pop(_scales);
        if (tag.starts_with("color=")) return Push(_colors, ParseColor(WithoutQuotes(tag.substr(6))));
        if (tag.starts_with("size=")) return Push(_scales, ParseScale(WithoutQuotes(tag.substr(5))));
        if (!tag.starts_with("sprite name=")) return false;
        icon = _findIcon(WithoutQuotes(tag.substr(12)));
        // An icon that the finder does not know leaves the whole tag readable as text.
        return icon != nullptr;
    }

    RichTextItem MakeItem(std::size_t textIndex) const {
        RichTextItem item;
        // The innermost size counts alone and is not multiplied with outer ones: 50% inside 50% is
        // still 0.5.
        item.scale = _scales.empty() ? 1 : _scales.back();
        item.hasColor = !_colors.empty();
        if (item.hasColor) item.color = _colors.back();
        item.face = {_bold > 0, _italic > 0};
        item.textIndex = textIndex;
        return item;
    }

private:
    template <class T>
    static bool Push(std::vector<T>& stack, std::optional<T> value) {
        // A value that could not be read is not pushed, so the stack still matches the tags that
        // were accepted.
        if (value) stack.push_back(*value);
        return value.has_value();
    }
    template <class T>
    static bool Pop(std::vector<T>& stack) {
        if (stack.empty()) return false;
        stack.pop_back();
        return true;
    }
    std::optional<float> ParseScale(std::string_view text) const {
        const bool isShare = text.ends_with('%');
        const auto value = ParseNumber(isShare ? text.substr(0, text.size() - 1) : text);
        // Compared so that "nan" fails too.
        if (!value || !(*value > 0 && *value < 10000)) return std::nullopt;
        // With a base size of 24, "48" gives 2, and "150%" gives 1.5 whatever the base is.
        return isShare ? *value / 100 : *value / _baseSize;
    }

    float _baseSize;
    // Only a reference: the finder must outlive this object, as it does within `ParseRichText`.
    const IconFinder& _findIcon;
    int _bold = 0;
    int _italic = 0;
    std::vector<Color> _colors;
    std::vector<float> _scales;
};

}  // namespace

std::vector<RichTextItem> ParseRichText(std::string_view text, float baseSize, const IconFinder& findIcon) {
    std::vector<RichTextItem> items;
    items.reserve(text.size());
    TagState state(baseSize, findIcon);
    for (std::size_t index = 0; index < text.size();) {
        const std::size_t start = index;
        // Without a closing bracket, `find` gives `npos` and the `<` is a plain character.
        const std::size_t end = text[index] == '<' ? text.find('>', index) : std::string_view::npos;
        SpritePtr icon;
        // After a refused tag only the `<` is taken as text and reading goes on right behind it.
        // In "<<b>" the first bracket is shown and the second still opens a bold tag.
        if (end != std::string_view::npos && state.Apply(text.substr(index + 1, end - index - 1), icon)) {
            index = end + 1;
            if (!icon) continue;
            // An icon's item points at the `<` of its tag and takes the current style too.
            items.push_back(state.MakeItem(start));
            items.back().icon = std::move(icon);
            continue;
        }
        items.push_back(state.MakeItem(start));
        items.back().character = NextCharacter(text, index);
    }
    return items;
}

std::vector<RichTextItem> ParsePlainText(std::string_view text) {
    std::vector<RichTextItem> items;
    items.reserve(text.size());
    for (std::size_t index = 0; index < text.size();) {
        RichTextItem item;
        item.textIndex = index;
        item.character = NextCharacter(text, index);
        items.push_back(item);
    }
    return items;
}

}  // namespace Engine
