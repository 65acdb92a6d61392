#pragma once

#include <cstddef>
#include <optional>
#include <string>
#include <string_view>

#include "engine/base/Geometry.h"

// How texts are read, for content, files and players alike.
namespace Engine {

// Letters from A to Z only, so that names of files and keys are the same everywhere.
constexpr char ToLower(char c) {
    return c >= 'A' && c <= 'Z' ? static_cast<char>(c - 'A' + 'a') : c;
}
std::string ToLower(std::string_view text);
bool IsSameIgnoringCase(std::string_view a, std::string_view b);

// "#RRGGBB" or "#RRGGBBAA"; nothing for any other text.
std::optional<Color> ParseColor(std::string_view text);

// What stands for a damaged character.
inline constexpr char32_t replacementCharacter = 0xFFFD;

// Reads UTF-8 and moves `index` behind the character, or behind its damaged part.
char32_t NextCharacter(std::string_view text, std::size_t& index);
void AppendCharacter(std::string& text, char32_t character);
// Whether the byte continues a character that began before it.
constexpr bool IsInsideCharacter(char byte) {
    return (static_cast<unsigned char>(byte) & 0xC0) == 0x80;
}

}  // namespace Engine
