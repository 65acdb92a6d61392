/*
 * Hands out the wishes set in its fields, one axis at a time.
 */
#include "engine/ui/LayoutElement.h"

#include "engine/fields/FieldVisitor.h"

namespace Engine {

BRENNVALE_COMPONENT(LayoutElement, UiComponent);

void LayoutElement::Fields(FieldVisitor& visit) {
    visit("minimum", _minimum)("preferred", _preferred)("flexible", _flexible)("ignoresLayout",
                                                                               _ignoresLayout);
}

LayoutWish LayoutElement::GetWish(Axis axis) const {
    // A minimum of {50, -1} asks for 50 in width and leaves the height without one.
    return {Along(_minimum, axis), Along(_preferred, axis), Along(_flexible, axis)};
}

}  // namespace Engine
