/*
 * Asks fontconfig for a font by family and style, and turns a merely similar match, an unreadable
 * file or an absent licence text into the same error, which names the package to install.
 */
#include "tools/content/SystemFont.h"

#include <fmt/format.h>
#include <fontconfig/fontconfig.h>

#include <memory>

#include "engine/base/ContentError.h"
#include "engine/data/Files.h"

namespace Content {

namespace {

// A pattern can hold several values of a field; this takes the first, or empty text without one.
// The copy outlives the pattern, which owns the text.
std::string TextOf(FcPattern* font, const char* field) {
    FcChar8* text = nullptr;
    return FcPatternGetString(font, field, 0, &text) == FcResultMatch ? reinterpret_cast<const char*>(text)
                                                                      : "";
}

std::string ReadOrFail(const SystemFont& font, const std::string& file, const std::string& place) {
    if (auto bytes = file.empty() ? std::nullopt : Engine::Files::Read(file)) return std::move(*bytes);
    throw Engine::ContentError(
        fmt::format("{}: needs {} {} of the package {}", place, font.family, font.style, font.package));
}

}  // namespace

std::string SystemFont::Read(const std::string& place) const {
    using Pattern = std::unique_ptr<FcPattern, decltype(&FcPatternDestroy)>;
    const Pattern wanted(FcPatternBuild(nullptr, FC_FAMILY, FcTypeString, family.c_str(), FC_STYLE,
                                        FcTypeString, style.c_str(), nullptr),
                         &FcPatternDestroy);
    // FcFontMatch expects both substitutions to have been made on the pattern.
    FcConfigSubstitute(nullptr, wanted.get(), FcMatchPattern);
    FcDefaultSubstitute(wanted.get());
    FcResult result;
    const Pattern found(FcFontMatch(nullptr, wanted.get(), &result), &FcPatternDestroy);
    // Without the right one, it answers the most similar.
    const bool fits =
        found && TextOf(found.get(), FC_FAMILY) == family && TextOf(found.get(), FC_STYLE) == style;
    // An empty path makes ReadOrFail throw without trying to read.
    return ReadOrFail(*this, fits ? TextOf(found.get(), FC_FILE) : "", place);
}

std::string SystemFont::ReadLicence(const std::string& place) const {
    // Debian packages keep their licence text at this path.
    return ReadOrFail(*this, "/usr/share/doc/" + package + "/copyright", place);
}

}  // namespace Content
