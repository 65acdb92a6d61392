/*
 * Works out once, from the tones in the palette, which "#rrggbb" texts a variant replaces, and
 * then swaps them in the text of a drawing without parsing it.
 */
#include "tools/content/PictureVariants.h"

#include <fmt/format.h>

#include <algorithm>
#include <nlohmann/json.hpp>

#include "engine/base/ContentError.h"

namespace Content {
namespace {

constexpr auto paletteFile = "palette.json";
constexpr std::size_t colorLength = std::string_view("#rrggbb").size();

using Json = nlohmann::ordered_json;

const Json& Tones(const Json& palette, const std::string& color) {
    const auto found = palette.find(color);
    if (found != palette.end() && found->is_object()) return *found;
    throw Engine::ContentError(fmt::format("{}: there are no tones of \"{}\"", paletteFile, color));
}

}  // namespace

Repainter::Repainter(const SourceTree& sources, const std::vector<std::string>& repainted,
                     const PictureVariants& variants) {
    if (repainted.empty()) return;
    // A copy, since ReadJson returns a temporary that a reference would outlive.
    const Json palette = sources.ReadJson(paletteFile).at("colors");
    for (auto& [variant, colors] : variants) {
        for (auto& [from, to] : colors) {
            if (std::ranges::find(repainted, from) == repainted.end()) continue;
            const Json& tones = Tones(palette, to);
            for (auto& [tone, value] : Tones(palette, from).items()) {
                // A tone that the other colour lacks gets no entry, so Paint leaves it as it is.
                if (tones.contains(tone)) _colors[variant][value] = tones[tone];
            }
        }
    }
}

std::string Repainter::Paint(std::string_view svg, const std::string& variant) const {
    std::string painted(svg);
    const auto colors = _colors.find(variant);
    if (colors == _colors.end()) return painted;
    // The search goes on behind the "#" just handled, so a new colour is not painted a second time
    // and a variant can swap two colours.
    for (auto at = painted.find('#'); at != painted.npos; at = painted.find('#', at + 1)) {
        // Compared as written: "#AABBCC" does not match "#aabbcc".
        const auto color = colors->second.find(std::string_view(painted).substr(at, colorLength));
        if (color != colors->second.end()) painted.replace(at, colorLength, color->second);
    }
    return painted;
}

}  // namespace Content
