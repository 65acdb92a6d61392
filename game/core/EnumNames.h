#pragma once

#include <algorithm>
#include <array>
#include <charconv>
#include <optional>
#include <string>
#include <string_view>

// Names of enumerations that appear in files, events and picture names. An enumeration takes part by a
// function `NamesOf(E)` beside it, which lists its names in order, from the value 0 on.
namespace Game {

template <class E>
std::string_view NameOf(E value) {
    static constexpr auto names = NamesOf(E{});
    auto index = static_cast<std::size_t>(value);
    return index < names.size() ? names[index] : std::string_view();
}

enum class LetterCase { Exact, Any };

// Understands a name, or the number of a value written as text.
template <class E>
std::optional<E> ParseEnum(std::string_view text, LetterCase letterCase = LetterCase::Exact) {
    static constexpr auto names = NamesOf(E{});
    auto lower = [](char c) { return c >= 'A' && c <= 'Z' ? static_cast<char>(c - 'A' + 'a') : c; };
    auto sameLetter = [&](char a, char b) {
        return a == b || (letterCase == LetterCase::Any && lower(a) == lower(b));
    };
    auto found = std::find_if(names.begin(), names.end(), [&](std::string_view name) {
        return std::equal(name.begin(), name.end(), text.begin(), text.end(), sameLetter);
    });
    if (found != names.end()) return static_cast<E>(found - names.begin());

    std::size_t number = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    if (error != std::errc() || end != text.data() + text.size() || number >= names.size()) return {};
    return static_cast<E>(number);
}

}  // namespace Game
