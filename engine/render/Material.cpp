/*
 * Lists for each shader which parameters it reads, and visits a material's shader, blend mode and
 * parameters as fields.
 */
#include "engine/render/Material.h"

#include <algorithm>
#include <initializer_list>

#include "engine/fields/AssetType.h"

namespace Engine {

BRENNVALE_SETTINGS(Material);

// The answer depends on `shader` alone, not on whether `properties` has the parameter set: a Plant
// gives true for Skew and false for Flash. A parameter missing from a shader's list counts as
// unread.
bool Material::HasProperty(MaterialProperty property) const {
    using enum MaterialProperty;
    const auto isOneOf = [&](std::initializer_list<MaterialProperty> known) {
        return std::find(known.begin(), known.end(), property) != known.end();
    };
    switch (shader) {
        case Shader::Sprite:
            return isOneOf({Color});
        case Shader::Interactive:
            return isOneOf(
                {Color, Flash, HighlightU, HighlightV, HighlightVisibility, HighlightTexture, SpriteBounds});
        case Shader::Plant:
            return isOneOf({Color, Skew, SkewHeight, SpriteBounds});
        case Shader::Fog:
            return isOneOf({Color, EnableFogColor});
        case Shader::Text:
            return isOneOf({Color, OutlineColor, UnderlayColor});
        case Shader::Spotlight:
            return isOneOf({Color, Alpha, Hole1, Width, Height});
    }
    // Reached only with a value outside the enumeration.
    return false;
}

void Material::Fields(FieldVisitor& visit) {
    visit("shader", shader)("blend", blend)("properties", properties);
}

}  // namespace Engine
