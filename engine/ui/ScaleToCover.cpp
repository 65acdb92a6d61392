/*
 * Scales by the larger of the two ratios between parent and own size, so that neither side falls
 * short. It acts in the height pass, when the widths are settled.
 */
#include "engine/ui/ScaleToCover.h"

#include <algorithm>

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

BRENNVALE_COMPONENT(ScaleToCover, UiComponent);

void ScaleToCover::Fields(FieldVisitor& visit) {
    visit("focus", _focus);
}

void ScaleToCover::Arrange(Axis axis) {
    auto* parent = GetObject().Parent() ? GetObject().Parent()->Find<RectTransform>() : nullptr;
    const Vec2 size = GetRect().GetSize();
    if (axis == Axis::X || !parent || size.x <= 0 || size.y <= 0) return;
    const Vec2 scales = parent->GetSize() / size;
    const float scale = std::max(scales.x, scales.y);
    GetTransform().SetLocalScale(Vec2(scale));
    if (_focus == 0) return;
    const float margin = std::max((size.y * scale - parent->GetSize().y) / 2, 0.0f);
    // Scaling by 1.2 carries a line at 100 to 120, so the object moves by -20. The margin limits
    // this so that no edge of the parent is bared.
    GetRect().SetAnchoredPosition({0, std::clamp(_focus * (1 - scale), -margin, margin)});
}

}  // namespace Engine
