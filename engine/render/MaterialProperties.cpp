/*
 * Gives the parameters their names and kinds in content and visits them one after the other. The
 * position in the table is the value in the enumeration, so the two have to change together.
 */
#include "engine/render/MaterialProperties.h"

#include "engine/fields/FieldVisitor.h"

namespace Engine {

namespace {

enum class Kind { Number, Vector, Color };

// Too many entries in the table would not compile. Too few leave an empty name at its end, and one
// left out in the middle shifts the later names to the wrong parameters.
struct Description {
    std::string_view name;
    Kind kind;
};

// In the order of the enumeration.
constexpr std::array<Description, static_cast<std::size_t>(MaterialProperty::Count)> descriptions{{
    {"_Color", Kind::Color},
    {"_Flash", Kind::Number},
    {"_HighlightU", Kind::Number},
    {"_HighlightV", Kind::Number},
    {"_HighlightVisibility", Kind::Number},
    {"_HighlightTexture", Kind::Number},
    {"_SpriteBounds", Kind::Vector},
    {"_Skew", Kind::Number},
    {"_SkewHeight", Kind::Number},
    {"_EnableFogColor", Kind::Number},
    {"_Alpha", Kind::Number},
    {"_Hole1", Kind::Vector},
    {"_Width", Kind::Number},
    {"_Height", Kind::Number},
    {"_OutlineColor", Kind::Color},
    {"_UnderlayColor", Kind::Color},
}};

}  // namespace

void MaterialProperties::Fields(FieldVisitor& visit) {
    for (std::size_t i = 0; i < descriptions.size(); ++i) {
        const auto property = static_cast<MaterialProperty>(i);
        const Vec4 before = GetVector(property);
        Vec4 value = before;
        // A number lives in x; y, z and w keep what they had.
        if (descriptions[i].kind == Kind::Number) {
            visit(descriptions[i].name, value.x);
        } else if (descriptions[i].kind == Kind::Vector) {
            visit(descriptions[i].name, value);
        } else {
            Color color{value.x, value.y, value.z, value.w};
            visit(descriptions[i].name, color);
            value = {color.r, color.g, color.b, color.a};
        }
        // A parameter that was left out stays unset, so that it does not hide another one.
        if (value != before) SetVector(property, value);
    }
}

}  // namespace Engine
