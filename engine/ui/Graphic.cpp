/*
 * Turns colour, tint and group alpha into one draw style and hands it to the derived class, which
 * does the drawing.
 */
#include "engine/ui/Graphic.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

BRENNVALE_COMPONENT(Graphic, UiComponent);

void Graphic::Fields(FieldVisitor& visit) {
    visit("color", _color)("takesTouches", _takesTouches)("material", _material);
}

MaterialProperties& Graphic::GetProperties() {
    // Made on first use; until then the draw style carries null.
    if (!_properties) _properties = std::make_unique<MaterialProperties>();
    return *_properties;
}

void Graphic::Draw(SpriteBatcher& batcher, float alpha) {
    // Alphas of 0.8, 1 and 0.5 give 0.4.
    const Color color = _color * _tint * Color{1, 1, 1, alpha};
    if (color.a > 0) DrawContent(batcher, {color, _material.Get(), _properties.get()});
}

Rect Graphic::GetDrawnRect() const {
    return GetRect().GetLocalRect();
}

}  // namespace Engine
