/*
 * Small text helpers that work on single bytes and ASCII letters or digits. Trim rests on
 * TrimStart, ParseInt on Trim, and TryGetDigit on ParseInt, so they share one notion of white
 * space and of a readable number. The trimming functions and Split return views into the caller's
 * text, which must outlive them.
 */
#include "game/shared/StringExtensions.h"

#include <algorithm>
#include <charconv>

#include "engine/base/Text.h"

namespace Game::StringExtensions {

namespace {

constexpr std::string_view whiteSpace = " \t\r\n\v\f";

bool IsDigit(char c) {
    return c >= '0' && c <= '9';
}

bool IsUpper(char c) {
    return c >= 'A' && c <= 'Z';
}

}  // namespace

std::optional<int> TryGetDigit(std::string_view text) {
    std::string digits;
    std::copy_if(text.begin(), text.end(), std::back_inserter(digits), IsDigit);
    return ParseInt(digits);
}

std::string ToUnderscoreCase(std::string_view text) {
    std::string result;
    for (char c : text) {
        // Each capital but the first character gets its own underscore: "HTTPCode" becomes
        // "h_t_t_p_code".
        if (IsUpper(c) && !result.empty()) result += '_';
        result += Engine::ToLower(c);
    }
    return result;
}

std::string_view TrimStart(std::string_view text) {
    // For nothing but white space the search gives npos; limiting it to the size yields an empty
    // view instead of an exception.
    return text.substr(std::min(text.find_first_not_of(whiteSpace), text.size()));
}

std::string_view Trim(std::string_view text) {
    // If nothing is found, npos + 1 wraps to 0 and the text becomes empty.
    return TrimStart(text.substr(0, text.find_last_not_of(whiteSpace) + 1));
}

std::optional<int> ParseInt(std::string_view text) {
    text = Trim(text);
    int number = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // Stopping before the end means something foreign follows, as in "12a". Empty and overflowing
    // texts report an error.
    if (error != std::errc() || end != text.data() + text.size()) return std::nullopt;
    return number;
}

std::vector<std::string_view> Split(std::string_view text, char separator) {
    std::vector<std::string_view> parts;
    for (std::size_t end; (end = text.find(separator)) != std::string_view::npos;) {
        parts.push_back(text.substr(0, end));
        text.remove_prefix(end + 1);
    }
    // What remains counts even when empty: "a," gives "a" and "".
    parts.push_back(text);
    return parts;
}

bool ContainsAny(std::string_view text, std::initializer_list<std::string_view> needles) {
    return std::any_of(needles.begin(), needles.end(),
                       [&](auto needle) { return text.find(needle) != std::string_view::npos; });
}

void ReplaceAll(std::string& text, std::string_view what, std::string_view with) {
    // Goes on behind the inserted text, so replacing "a" with "aa" comes to an end.
    for (std::size_t at = 0; (at = text.find(what, at)) != std::string::npos; at += with.size()) {
        text.replace(at, what.size(), with);
    }
}

}  // namespace Game::StringExtensions
