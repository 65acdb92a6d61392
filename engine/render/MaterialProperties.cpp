#include "engine/render/MaterialProperties.h"

namespace Engine {

std::optional<MaterialProperty> FindMaterialProperty(std::string_view name) {
    // In the order of the enumeration.
    constexpr std::array<std::string_view, static_cast<std::size_t>(MaterialProperty::Count)> names{
        "_Color",
        "_Flash",
        "_HighlightU",
        "_HighlightV",
        "_HighlightVisibility",
        "_HighlightTexture",
        "_SpriteBounds",
        "_Skew",
        "_SkewHeight",
        "_EnableFogColor",
        "_Alpha",
        "_Hole1",
        "_Width",
        "_Height",
        "_OutlineColor",
        "_UnderlayColor"};
    for (std::size_t i = 0; i < names.size(); ++i) {
        if (names[i] == name) return static_cast<MaterialProperty>(i);
    }
    return std::nullopt;
}

}  // namespace Engine
