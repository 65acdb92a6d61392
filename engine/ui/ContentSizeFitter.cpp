/*
 * Sets the rectangle's length to its preferred wish, one axis at a time, and only on the axes
 * switched on.
 */
#include "engine/ui/ContentSizeFitter.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

BRENNVALE_COMPONENT(ContentSizeFitter, UiComponent);

void ContentSizeFitter::Fields(FieldVisitor& visit) {
    visit("width", _fitsWidth)("height", _fitsHeight);
}

void ContentSizeFitter::Arrange(Axis axis) {
    if (!(axis == Axis::X ? _fitsWidth : _fitsHeight)) return;
    // Starts from the whole size, so the other axis keeps its length.
    Vec2 size = GetRect().GetSize();
    Along(size, axis) = GetRect().GetWish(axis).preferred;
    GetRect().SetSize(size);
}

}  // namespace Engine
