#pragma once

#include <functional>
#include <string_view>
#include <vector>

#include "engine/base/Geometry.h"
#include "engine/render/Font.h"
#include "engine/render/Sprite.h"

namespace Engine {

// One character or icon of a text with tags.
struct RichTextItem {
    char32_t character = 0;
    // Instead of a character.
    SpritePtr icon;
    // Of the text's size.
    float scale = 1;
    bool hasColor = false;
    Color color;
    FontFace face;
    // Where it begins in the text, in bytes.
    std::size_t textIndex = 0;
};

using IconFinder = std::function<SpritePtr(std::string_view name)>;

// Damaged UTF-8 becomes the replacement character, a damaged tag is text. `baseSize` is what <size=N> refers
// to.
std::vector<RichTextItem> ParseRichText(std::string_view text, float baseSize, const IconFinder& findIcon);
std::vector<RichTextItem> ParsePlainText(std::string_view text);

}  // namespace Engine
