/*
 * Lowers ASCII capitals and sets an underscore before each one that has text ahead of it, so
 * "UIClip" becomes "u_i_clip".
 */
#include "game/core/StringExtensions.h"

namespace Game::StringExtensions {

std::string ToUnderscoreCase(std::string_view text) {
    std::string result;
    for (char letter : text) {
        bool isCapital = letter >= 'A' && letter <= 'Z';
        if (isCapital && !result.empty()) result += '_';
        result += isCapital ? static_cast<char>(letter - 'A' + 'a') : letter;
    }
    return result;
}

}  // namespace Game::StringExtensions
