/*
 * Uses the canvas's safe part as anchors, on `Awake` and again in `LateUpdate`, so that later
 * changes are followed. A side that is not fitted spans the whole parent.
 */
#include "engine/ui/SafeArea.h"

#include "engine/fields/FieldVisitor.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

BRENNVALE_COMPONENT(SafeArea, UiComponent);

void SafeArea::Fields(FieldVisitor& visit) {
    visit("fitsWidth", _fitsWidth)("fitsHeight", _fitsHeight);
}

void SafeArea::Awake() {
    Fit();
}

void SafeArea::LateUpdate() {
    Fit();
}

void SafeArea::Fit() {
    auto* canvas = GetRect().GetCanvas();
    if (!canvas) return;
    const Rect safe = canvas->GetSafePart();
    const Vec2 min{_fitsWidth ? safe.min.x : 0, _fitsHeight ? safe.min.y : 0};
    const Vec2 max{_fitsWidth ? safe.max.x : 1, _fitsHeight ? safe.max.y : 1};
    if (GetRect().GetAnchorMin() == min && GetRect().GetAnchorMax() == max) return;
    GetRect().SetAnchors(min, max);
    // With zero offsets the edges lie exactly on the anchors, whatever size was set before.
    GetRect().SetOffsets({0, 0}, {0, 0});
}

}  // namespace Engine
