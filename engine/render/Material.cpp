#include "engine/render/Material.h"

#include <algorithm>
#include <array>
#include <initializer_list>
#include <utility>

namespace Engine {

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
    return false;
}

std::optional<Shader> FindShader(std::string_view name) {
    constexpr std::array<std::pair<std::string_view, Shader>, 6> shaders{
        {{"Sprite", Shader::Sprite},
         {"Interactive", Shader::Interactive},
         {"Plant", Shader::Plant},
         {"Fog", Shader::Fog},
         {"Text", Shader::Text},
         {"Spotlight", Shader::Spotlight}}};
    for (const auto& [known, shader] : shaders) {
        if (known == name) return shader;
    }
    return std::nullopt;
}

std::optional<BlendMode> FindBlendMode(std::string_view name) {
    if (name == "Normal") return BlendMode::Normal;
    if (name == "Additive") return BlendMode::Additive;
    if (name == "Multiply") return BlendMode::Multiply;
    return std::nullopt;
}

}  // namespace Engine
