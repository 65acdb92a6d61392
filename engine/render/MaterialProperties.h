#pragma once

#include <array>
#include <cstdint>

#include "engine/base/Geometry.h"

namespace Engine {

class FieldVisitor;

// All parameters that shaders read. The names used in content are these with an
// underscore in front: "_HighlightU".
enum class MaterialProperty : std::uint8_t {
    // Tint of everything drawn with it.
    Color,
    // Strength of a white overlay, 0..1.
    Flash,
    // A diagonal band of light: how far it has moved, and how strong it is (0 = none).
    HighlightU,
    HighlightV,
    HighlightVisibility,
    // Marks materials that can show the band.
    HighlightTexture,
    // Where the whole of a thing lies that is made of many pictures: lower left corner over size, and size.
    // The
    // band then crosses all of it; without, it crosses each picture.
    SpriteBounds,
    // How far the top leans to the right, and the height that stays put.
    Skew,
    SkewHeight,
    // 1 draws the sprite as haze of the colour "_Color".
    EnableFogColor,
    // The dimming layer: its darkness and up to two round openings, in parts of the view: (x1, x2, y1, y2)
    // and
    // the radii.
    Alpha,
    Hole1,
    Width,
    Height,
    // Labels.
    OutlineColor,
    UnderlayColor,
    Count,
};

// A small block of parameters. A material has one; a renderer can have its own, which wins over the
// material's where it sets a parameter, so that objects share materials and still change one by one.
class MaterialProperties final {
public:
    bool Has(MaterialProperty property) const { return _set & Bit(property); }
    void Fields(FieldVisitor& visit);

    float GetFloat(MaterialProperty property) const { return At(property).x; }
    Vec4 GetVector(MaterialProperty property) const { return At(property); }
    Color GetColor(MaterialProperty property) const {
        const Vec4& v = At(property);
        return {v.x, v.y, v.z, v.w};
    }
    void SetFloat(MaterialProperty property, float value) { SetVector(property, {value, 0, 0, 0}); }
    void SetColor(MaterialProperty property, Color c) { SetVector(property, {c.r, c.g, c.b, c.a}); }
    void SetVector(MaterialProperty property, Vec4 value) {
        _values[static_cast<std::size_t>(property)] = value;
        _set |= Bit(property);
    }

private:
    static std::uint32_t Bit(MaterialProperty property) { return 1u << static_cast<unsigned>(property); }
    const Vec4& At(MaterialProperty property) const { return _values[static_cast<std::size_t>(property)]; }

    std::array<Vec4, static_cast<std::size_t>(MaterialProperty::Count)> _values{};
    std::uint32_t _set = 0;
};

}  // namespace Engine
