#pragma once

#include "engine/scene/Component.h"
#include "engine/ui/Layout.h"

namespace Engine {

class RectTransform;

// What is part of a canvas. It brings its object a `RectTransform` if there is none yet, and may have a say
// in the layout.
class UiComponent : public Component {
public:
    // What a canvas does with it.
    enum class Role { None, Graphic, Group, Mask, Canvas };
    virtual Role GetRole() const { return Role::None; }

    RectTransform& GetRect() const;

    void OnEnable() override;
    void OnDisable() override;

    // How large the object would like to be. Asked for the width first; when asked for the height, the width
    // stands.
    virtual LayoutWish GetWish(Axis) const { return {}; }
    // A wish of a higher rank hides those of the others.
    virtual int GetWishRank() const { return 0; }
    // Sizes its own object, or places the children.
    virtual void Arrange(Axis) {}
    virtual bool HasArrangement() const { return false; }
    virtual bool ArrangesChildren() const { return false; }
    // The parent's layout passes the object over.
    virtual bool IsOutsideLayout() const { return false; }

protected:
    // The wishes changed, or what `Arrange` goes by.
    void MarkLayoutChanged();

private:
    mutable RectTransform* _rect = nullptr;
};

}  // namespace Engine
