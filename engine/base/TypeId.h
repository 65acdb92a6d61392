#pragma once

#include <cstddef>
#include <functional>
#include <string_view>
#include <type_traits>

namespace Engine {

// Identifies a type, also one that is only declared. Without a type it is its own kind: `TypeId()`.
class TypeId final {
public:
    constexpr TypeId() = default;

    template <class T>
    static constexpr TypeId Of() {
        return TypeId(&label<std::remove_cvref_t<T>>);
    }

    // With its namespaces, for messages.
    constexpr std::string_view Name() const { return _label ? *_label : std::string_view(); }
    constexpr bool IsNone() const { return !_label; }

    friend constexpr bool operator==(TypeId, TypeId) = default;

private:
    friend std::hash<TypeId>;

    template <class T>
    static constexpr std::string_view FindName() {
        std::string_view text = __PRETTY_FUNCTION__;
        auto start = text.find("T = ") + 4;
        return text.substr(start, text.find_first_of(";]", start) - start);
    }
    template <class T>
    static constexpr std::string_view label = FindName<T>();

    constexpr explicit TypeId(const std::string_view* type) : _label(type) {}
    const std::string_view* _label = nullptr;
};

}  // namespace Engine

template <>
struct std::hash<Engine::TypeId> {
    std::size_t operator()(Engine::TypeId type) const noexcept {
        return std::hash<const void*>{}(type._label);
    }
};
