#pragma once

#include "engine/ui/UiComponent.h"

namespace Engine {

// States what its object wishes from a layout, over what its texts and pictures would say. Negative: no wish.
class LayoutElement final : public UiComponent {
public:
    void Fields(FieldVisitor& visit) override;

    LayoutWish GetWish(Axis axis) const override;
    int GetWishRank() const override { return 1; }
    bool IsOutsideLayout() const override { return _ignoresLayout; }

private:
    Vec2 _minimum{-1, -1};
    Vec2 _preferred{-1, -1};
    Vec2 _flexible{-1, -1};
    bool _ignoresLayout = false;
};

}  // namespace Engine
