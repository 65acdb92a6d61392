/*
 * Compares and lowers text by ASCII letters, reads colors, and converts between UTF-8 and code
 * points. The decoder moves on by at least one byte a call, so a loop over damaged text still
 * ends.
 */
#include "engine/base/Text.h"

#include <algorithm>
#include <charconv>
#include <cstdint>

namespace Engine {

std::string ToLower(std::string_view text) {
    std::string lower(text);
    for (char& c : lower) c = ToLower(c);
    return lower;
}

bool IsSameIgnoringCase(std::string_view a, std::string_view b) {
    return std::ranges::equal(a, b, [](char x, char y) { return ToLower(x) == ToLower(y); });
}

std::optional<Color> ParseColor(std::string_view text) {
    if (!text.starts_with('#') || (text.size() != 7 && text.size() != 9)) return std::nullopt;
    std::uint32_t bits = 0;
    const char* last = text.data() + text.size();
    const auto [end, error] = std::from_chars(text.data() + 1, last, bits, 16);
    // Parsing stops at the first character that is no hex digit, so "#12345G" fails by its end,
    // not by an error.
    if (error != std::errc() || end != last) return std::nullopt;
    // Six digits get full alpha: "#FF8000" becomes 0xFF8000FF, hence 1, 128/255, 0 and 1.
    if (text.size() == 7) bits = bits << 8 | 0xFF;
    const auto part = [&](int shift) { return static_cast<float>(bits >> shift & 0xFF) / 255; };
    return Color{part(24), part(16), part(8), part(0)};
}

char32_t NextCharacter(std::string_view text, std::size_t& index) {
    const auto byteAt = [&](std::size_t i) {
        return i < text.size() ? static_cast<unsigned char>(text[i]) : 0u;
    };
    const unsigned first = byteAt(index++);
    if (first < 0x80) return first;
    const int following = first >= 0xF0 && first < 0xF8 ? 3 : first >= 0xE0 ? 2 : first >= 0xC2 ? 1 : 0;
    if (following == 0 || first >= 0xF8) return replacementCharacter;
    // Keeps the payload bits of the first byte. For 0xC3 the mask is 0x1F and leaves 3; a
    // following 0xA9 then gives 3 << 6 | 0x29, which is 0xE9.
    char32_t character = first & (0x3Fu >> following);
    for (int i = 0; i < following; ++i) {
        const unsigned next = byteAt(index);
        // The byte that does not fit is left unread and starts the next character. Past the end
        // byteAt gives 0, so a cut-off sequence ends here too.
        if ((next & 0xC0) != 0x80) return replacementCharacter;
        character = character << 6 | (next & 0x3F);
        ++index;
    }
    constexpr char32_t least[]{0, 0x80, 0x800, 0x10000};
    // Refuses surrogates, values above 0x10FFFF and overlong forms: E0 80 80 decodes to 0, below
    // the 0x800 that three bytes need.
    const bool isValid =
        character >= least[following] && character <= 0x10FFFF && (character < 0xD800 || character > 0xDFFF);
    return isValid ? character : replacementCharacter;
}

void AppendCharacter(std::string& text, char32_t character) {
    const auto add = [&](char32_t byte) { text += static_cast<char>(byte); };
    if (character < 0x80) return add(character);
    if (character < 0x800) {
        add(0xC0 | character >> 6);
    } else {
        if (character < 0x10000) {
            add(0xE0 | character >> 12);
        } else {
            add(0xF0 | character >> 18);
            add(0x80 | (character >> 12 & 0x3F));
        }
        add(0x80 | (character >> 6 & 0x3F));
    }
    add(0x80 | (character & 0x3F));
}

}  // namespace Engine
