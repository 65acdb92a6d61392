#pragma once

#include <algorithm>
#include <cstddef>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

namespace Engine {

enum class NameKind { Text, Clip };
// For messages.
constexpr std::string_view WordFor(NameKind kind) {
    return kind == NameKind::Text ? "text" : "sound";
}

// The name of something that is looked up only when it is needed: a text, a sound. As a field it is checked
// when the content is built, and so is every one that code spells out with a suffix, wherever it stands:
//
//   localization._("ui.button.ok"_text)
//   audioLoader.LoadAudioClipAsync("Other/GameOver"_clip, ...)
template <NameKind kind>
class ContentName final {
public:
    ContentName() = default;
    // For names that are put together. Let `NamesInCode` know of them.
    explicit ContentName(std::string name) : _name(std::move(name)) {}
    // Write "name"_text or "name"_clip.
    ContentName(const char*) = delete;

    const std::string& Get() const { return _name; }
    operator const std::string&() const { return _name; }
    bool IsEmpty() const { return _name.empty(); }

private:
    friend class FieldVisitor;
    std::string _name;
};

using TextKey = ContentName<NameKind::Text>;
using ClipName = ContentName<NameKind::Clip>;

// All names that the program itself uses, for the content build.
class NamesInCode final {
public:
    using List = std::vector<std::pair<NameKind, std::string>>;

    static List All();
    // At file scope, for names that are put together:
    //   static const bool areNamed = Engine::NamesInCode::Add(NameKind::Clip, [] { return ...; });
    static bool Add(NameKind kind, std::vector<std::string> (*names)());
};

namespace Detail {

template <std::size_t size>
struct Literal {
    // Not explicit: the compiler makes it from the literal before the suffix.
    consteval Literal(const char (&text)[size]) { std::copy_n(text, size, chars); }
    char chars[size];
};

// Registered when the program starts, even if the code that spells it never runs.
template <NameKind kind, Literal name>
inline const bool isNameKnown = NamesInCode::Add(kind, [] { return std::vector<std::string>{name.chars}; });

template <NameKind kind, Literal name>
ContentName<kind> Spelled() {
    static_cast<void>(&isNameKnown<kind, name>);
    return ContentName<kind>(std::string(name.chars));
}

}  // namespace Detail

}  // namespace Engine

// Outside the namespace, so that nobody has to fetch them.
template <Engine::Detail::Literal name>
Engine::TextKey operator""_text() {
    return Engine::Detail::Spelled<Engine::NameKind::Text, name>();
}

template <Engine::Detail::Literal name>
Engine::ClipName operator""_clip() {
    return Engine::Detail::Spelled<Engine::NameKind::Clip, name>();
}
