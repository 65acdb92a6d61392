#pragma once

#include <optional>
#include <span>
#include <string_view>
#include <type_traits>

namespace Engine {

// The names of an enumeration stand next to it, once, for content, saves and messages alike:
//
//   enum class Side { Left, Right };
//   inline constexpr EnumName<Side> sideNames[] = {{Side::Left, "Left"}, {Side::Right, "Right"}};
//   constexpr std::span<const EnumName<Side>> NamesOf(Side) { return sideNames; }
template <class E>
struct EnumName {
    E value;
    std::string_view name;
};

template <class E>
concept NamedEnum = std::is_enum_v<E> && requires(E e) {
    { NamesOf(e) } -> std::convertible_to<std::span<const EnumName<E>>>;
};

// Empty for a value without a name.
template <NamedEnum E>
constexpr std::string_view EnumToText(E value) {
    for (auto& entry : NamesOf(value)) {
        if (entry.value == value) return entry.name;
    }
    return {};
}

template <NamedEnum E>
constexpr std::optional<E> EnumFromText(std::string_view name) {
    for (auto& entry : NamesOf(E{})) {
        if (entry.name == name) return entry.value;
    }
    return std::nullopt;
}

}  // namespace Engine
