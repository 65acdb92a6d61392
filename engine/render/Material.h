#pragma once

#include <span>

#include "engine/fields/EnumNames.h"
#include "engine/render/MaterialProperties.h"

namespace Engine {

class FieldVisitor;

enum class BlendMode { Normal, Additive, Multiply };
inline constexpr EnumName<BlendMode> blendModeNames[] = {
    {BlendMode::Normal, "Normal"}, {BlendMode::Additive, "Additive"}, {BlendMode::Multiply, "Multiply"}};
constexpr std::span<const EnumName<BlendMode>> NamesOf(BlendMode) {
    return blendModeNames;
}

// All but `Spotlight` draw in the same call, as their parameters travel with the vertices.
enum class Shader {
    // Tint only.
    Sprite,
    // Things that draw attention: highlight band and flash.
    Interactive,
    // Sways with "_Skew".
    Plant,
    // Can be drawn as haze.
    Fog,
    // Labels: outline and underlay colours.
    Text,
    // The dimming layer with openings.
    Spotlight,
};
inline constexpr EnumName<Shader> shaderNames[] = {
    {Shader::Sprite, "Sprite"}, {Shader::Interactive, "Interactive"},
    {Shader::Plant, "Plant"},   {Shader::Fog, "Fog"},
    {Shader::Text, "Text"},     {Shader::Spotlight, "Spotlight"}};
constexpr std::span<const EnumName<Shader>> NamesOf(Shader) {
    return shaderNames;
}

// How something is drawn. Shared by all who look alike; a copy is a material of its own.
struct Material {
    Shader shader = Shader::Sprite;
    BlendMode blend = BlendMode::Normal;
    MaterialProperties properties;

    // Whether its shader reads this parameter.
    bool HasProperty(MaterialProperty property) const;

    void Fields(FieldVisitor& visit);
};

}  // namespace Engine
