#pragma once

#include <array>
#include <cstddef>
#include <optional>
#include <span>
#include <string_view>
#include <type_traits>
#include <utility>

#include "engine/base/Text.h"

namespace Engine {

// An enumerator with its text for content, saves and messages alike.
template <class E>
struct EnumName {
    E value;
    std::string_view name;
};

namespace Detail {

// As the compiler writes it; empty for a value that has none.
template <auto value>
constexpr std::string_view EnumeratorName() {
    std::string_view text = __PRETTY_FUNCTION__;
    text.remove_prefix(text.find("value = ") + 8);
    text = text.substr(0, text.find_first_of(";]"));
    text.remove_prefix(text.rfind(':') + 1);
    // A number behind the type in brackets.
    return text.find(')') == text.npos ? text : std::string_view();
}

// Where enumerators are looked for: from -1 to 127, and single bits beyond.
inline constexpr std::size_t enumCandidates = 129 + 24;
constexpr int EnumCandidate(std::size_t index) {
    return index < 129 ? static_cast<int>(index) - 1 : 1 << (index - 129 + 7);
}

template <class E, std::size_t index>
constexpr EnumName<E> FindEnumerator() {
    constexpr auto value = static_cast<E>(EnumCandidate(index));
    if (static_cast<long long>(value) != EnumCandidate(index)) return {};
    return {value, EnumeratorName<value>()};
}

template <class E>
constexpr auto FindEnumerators() {
    constexpr auto all = []<std::size_t... i>(std::index_sequence<i...>) {
        return std::array{FindEnumerator<E, i>()...};
    }
    (std::make_index_sequence<enumCandidates>());
    constexpr std::size_t count = [&] {
        std::size_t named = 0;
        for (auto& one : all) named += !one.name.empty();
        return named;
    }();
    static_assert(count > 0, "Include the header that defines the enumeration.");
    std::array<EnumName<E>, count> found;
    std::size_t next = 0;
    for (auto& one : all) {
        if (!one.name.empty()) found[next++] = one;
    }
    return found;
}

template <class E>
inline constexpr auto enumerators = FindEnumerators<E>();

template <class E>
concept HasOwnNames = requires(E e) {
    { NamesOf(e) } -> std::convertible_to<std::span<const EnumName<E>>>;
};

}  // namespace Detail

// All enumerators of an `enum class` by their value, each called as in the code. Only where the texts differ
// a table stands next to the enumeration:
//
//   enum class Side { Left, Right };
//   inline constexpr EnumName<Side> sideNames[] = {{Side::Left, "left"}, {Side::Right, "right"}};
//   constexpr std::span<const EnumName<Side>> NamesOf(Side) { return sideNames; }
template <class E>
requires std::is_enum_v<E>
constexpr std::span<const EnumName<E>> EnumNames() {
    if constexpr (Detail::HasOwnNames<E>) {
        return NamesOf(E{});
    } else {
        return Detail::enumerators<E>;
    }
}

// Empty for a value without a name.
template <class E>
constexpr std::string_view EnumToText(E value) {
    for (auto& entry : EnumNames<E>()) {
        if (entry.value == value) return entry.name;
    }
    return {};
}

template <class E>
constexpr std::optional<E> EnumFromText(std::string_view name) {
    for (auto& entry : EnumNames<E>()) {
        if (entry.name == name) return entry.value;
    }
    return std::nullopt;
}

// The same, whether in upper or lower case.
template <class E>
std::optional<E> EnumFromAnyCase(std::string_view name) {
    for (auto& entry : EnumNames<E>()) {
        if (IsSameIgnoringCase(entry.name, name)) return entry.value;
    }
    return std::nullopt;
}

}  // namespace Engine
