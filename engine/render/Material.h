#pragma once

#include "engine/render/MaterialProperties.h"

namespace Engine {

class FieldVisitor;

enum class BlendMode { Normal, Additive, Multiply };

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
