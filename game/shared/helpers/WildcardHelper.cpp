/*
 * Turns a wildcard pattern into an anchored regular expression and matches the whole text against
 * it.
 */
#include "game/shared/helpers/WildcardHelper.h"

#include <regex>

namespace Game::WildcardHelper {

std::string WildCardToRegular(std::string_view pattern) {
    constexpr std::string_view special = R"(\.^$|()[]{}+)";
    std::string regular = "^";
    for (char c : pattern) {
        if (c == '*') {
            regular += ".*";
        } else if (c == '?') {
            regular += '.';
        } else {
            // Escaped so that it stands for itself: "a.b*" becomes "^a\.b.*$", which "axb" does
            // not fit.
            if (special.find(c) != std::string_view::npos) regular += '\\';
            regular += c;
        }
    }
    return regular + '$';
}

bool WildcardMatch(std::string_view text, std::string_view pattern) {
    return std::regex_match(text.begin(), text.end(), std::regex(WildCardToRegular(pattern)));
}

}  // namespace Game::WildcardHelper
