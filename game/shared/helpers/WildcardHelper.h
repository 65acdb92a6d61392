#pragma once

#include <string>
#include <string_view>

namespace Game::WildcardHelper {

// The regular expression of a pattern in which "?" is any character and "*" any run of them.
std::string WildCardToRegular(std::string_view pattern);

// Whether the whole text fits the pattern; upper and lower case differ.
bool WildcardMatch(std::string_view text, std::string_view pattern);

}  // namespace Game::WildcardHelper
