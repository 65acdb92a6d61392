/*
 * Derives one side of a rectangle from the other through the ratio, or sizes the rectangle to its
 * parent. In the first two modes it writes in the pass of the derived axis alone and leaves the
 * other pass untouched.
 */
#include "engine/ui/AspectRatioFitter.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

BRENNVALE_COMPONENT(AspectRatioFitter, UiComponent);

void AspectRatioFitter::Fields(FieldVisitor& visit) {
    visit("mode", _mode)("ratio", _ratio);
    // Arrange divides by it.
    visit.Check(_ratio > 0, "ratio", "has to be above 0");
}

void AspectRatioFitter::Arrange(Axis axis) {
    RectTransform& rect = GetRect();
    Vec2 size = rect.GetSize();
    switch (_mode) {
        case AspectMode::WidthControlsHeight:
            if (axis == Axis::Y) rect.SetSize({size.x, size.x / _ratio});
            return;
        case AspectMode::HeightControlsWidth:
            if (axis == Axis::X) rect.SetSize({size.y * _ratio, size.y});
            return;
        case AspectMode::FitInParent:
        case AspectMode::EnvelopeParent:
            break;
    }
    auto* parent = GetObject().Parent() ? GetObject().Parent()->Find<RectTransform>() : nullptr;
    if (!parent) return;
    const Vec2 room = parent->GetSize();
    // With a parent of 300 by 200 and ratio 2, 300 is below 400, so fitting takes the full width,
    // 300 by 150, and enveloping the full height, 400 by 200.
    const bool isWidthFull = (room.x < room.y * _ratio) == (_mode == AspectMode::FitInParent);
    rect.SetAnchors({0.5f, 0.5f}, {0.5f, 0.5f});
    rect.SetAnchoredPosition({0, 0});
    rect.SetSizeDelta(isWidthFull ? Vec2(room.x, room.x / _ratio) : Vec2(room.y * _ratio, room.y));
}

}  // namespace Engine
