#pragma once

#include <cstddef>
#include <cstdint>
#include <memory>
#include <string>
#include <unordered_map>
#include <vector>

#include "engine/render/Sprite.h"

namespace Engine {

struct GlyphPicture;

struct FontFace {
    bool isBold = false;
    bool isItalic = false;

    friend bool operator==(const FontFace&, const FontFace&) = default;
};

// A font's measures and pictures of its glyphs. Measures are in parts of the text's size, so a layout does
// not depend on the resolution. Pictures are made when first drawn and kept in pages that grow. Shared by all
// labels; main thread only.
class Font final {
public:
    // Null for a damaged file; the log line then names `name`.
    static std::shared_ptr<Font> FromData(std::string name, std::vector<std::byte> data);
    Font(const Font&) = delete;
    Font& operator=(const Font&) = delete;
    ~Font();

    float GetAscent() const { return _ascent; }
    float GetDescent() const { return _descent; }
    // From one baseline to the next.
    float GetLineHeight() const { return _lineHeight; }
    float GetAdvance(char32_t character, FontFace face) const;
    float GetKerning(char32_t left, char32_t right) const;

    // A picture to be drawn at the pen's position, 1 unit being the text's size. `pixelSize` is the size on
    // the screen; the nearest kept one is used. An outline, in parts of the size, gives the glyph grown by as
    // much. A character that the font does not have is a box.
    const Sprite& GetGlyph(char32_t character, FontFace face, float pixelSize, float outline) const;

private:
    struct Handles;
    struct Page;
    Font(std::string name, std::vector<std::byte> data);

    Sprite MakeGlyph(char32_t character, FontFace face, int pixelSize, int outline) const;
    Sprite Store(const GlyphPicture& picture, int pixelSize) const;

    std::string _name;
    std::vector<std::byte> _data;
    std::unique_ptr<Handles> _handles;
    float _ascent = 0;
    float _descent = 0;
    float _lineHeight = 0;
    mutable std::unordered_map<std::uint64_t, float> _advances;
    mutable std::unordered_map<std::uint64_t, Sprite> _glyphs;
    mutable std::vector<std::unique_ptr<Page>> _pages;
};

}  // namespace Engine
