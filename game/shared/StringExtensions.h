#pragma once

#include <initializer_list>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

namespace Game::StringExtensions {

// The number that all digits of the text form, whatever stands between them; nothing if there are none or too
// many. "level_12B" gives 12.
std::optional<int> TryGetDigit(std::string_view text);

// "RewardedVideo" becomes "rewarded_video".
std::string ToUnderscoreCase(std::string_view text);

// Without the white space at the start, or at both ends.
std::string_view TrimStart(std::string_view text);
std::string_view Trim(std::string_view text);

// A whole number with nothing but white space around it.
std::optional<int> ParseInt(std::string_view text);

// The parts between the separators; a text without any is one part.
std::vector<std::string_view> Split(std::string_view text, char separator);

bool ContainsAny(std::string_view text, std::initializer_list<std::string_view> needles);

void ReplaceAll(std::string& text, std::string_view what, std::string_view with);

}  // namespace Game::StringExtensions
