#include "engine/ui/ScaleToCover.h"

#include <algorithm>

#include "engine/scene/Object.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

BRENNVALE_COMPONENT(ScaleToCover, UiComponent);

void ScaleToCover::Arrange(Axis axis) {
    auto* parent = GetObject().Parent() ? GetObject().Parent()->Find<RectTransform>() : nullptr;
    const Vec2 size = GetRect().GetSize();
    if (axis == Axis::X || !parent || size.x <= 0 || size.y <= 0) return;
    const Vec2 scales = parent->GetSize() / size;
    GetTransform().SetLocalScale(Vec2(std::max(scales.x, scales.y)));
}

}  // namespace Engine
