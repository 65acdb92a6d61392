#pragma once

#include <vector>

#include "engine/scene/Component.h"
#include "engine/ui/Layout.h"

namespace Engine {

class Canvas;
class UiComponent;

// Short for the usual anchors in content, with the pivot on the same side. The first nine are points.
enum class Anchor {
    UpperLeft,
    UpperCenter,
    UpperRight,
    MiddleLeft,
    Center,
    MiddleRight,
    LowerLeft,
    LowerCenter,
    LowerRight,
    // Along a whole edge of the parent.
    Top,
    Bottom,
    Left,
    Right,
    // As large as the parent.
    Fill,
};

// The rectangle of an object in a canvas. Its place follows the parent's rectangle: `anchorMin` and
// `anchorMax`, in 0..1 of the parent, span a frame to which `position` and `size` are relative. With both
// anchors at one point, `size` is simply the size.
//
// The rectangle lies round its `pivot`, and that is where the object's transform stands. Who moves the
// transform, moves the rectangle. Place and size are right at once after every change; only layouts wait for
// the canvas, or for `RebuildLayout`.
class RectTransform final : public Component {
public:
    void Fields(FieldVisitor& visit) override;
    void Awake() override;
    void OnEnable() override;
    void OnDisable() override;
    void OnTreeChanged() override;

    // ---- As the anchors see it
    Vec2 GetAnchorMin() const { return _anchorMin; }
    Vec2 GetAnchorMax() const { return _anchorMax; }
    Vec2 GetAnchoredPosition() const;
    Vec2 GetSizeDelta() const { return _sizeDelta; }
    // The rectangle's place in the parent changes with them.
    void SetAnchors(Vec2 min, Vec2 max);
    // Sets the pivot too and goes there; along a spanned side it becomes as long as the parent.
    void SetAnchor(Anchor anchor);
    void SetAnchoredPosition(Vec2 position);
    void SetSizeDelta(Vec2 size);
    // The object stays where it is; the rectangle moves round it.
    void SetPivot(Vec2 pivot);
    // How far the lower left and upper right corners lie from their anchors.
    void SetOffsets(Vec2 min, Vec2 max);

    // ---- As it is
    Vec2 GetSize() const { return _size; }
    // Whatever the anchors are.
    void SetSize(Vec2 size);
    // Round the object's own origin.
    Rect GetLocalRect() const { return Rect::FromSize(-_pivot * _size, _size); }
    Rect GetWorldBounds() const;
    // In the space of the canvas.
    bool Contains(Vec2 worldPoint) const;

    // ---- Layout
    // Brings the layouts of this object and of all below it up to date now.
    void RebuildLayout();
    void MarkLayoutChanged();
    // Objects or their drawing order changed.
    void MarkContentChanged();
    // Whether a layout of the parent gives it a place.
    bool IsInLayout() const;
    const LayoutWish& GetWish(Axis axis) const { return _wishes[static_cast<int>(axis)]; }
    // From the upper left corner of the parent, for layouts. Without a size it keeps its own.
    void PlaceInParent(Axis axis, float start, const float* size);
    // The canvas that this object is part of: the outermost one. Null outside of any.
    Canvas* GetCanvas() const;

private:
    friend class Canvas;

    RectTransform* ParentRect() const;
    Vec2 Reference() const;
    // Takes over what others did to the transform.
    void Absorb();
    void Place();
    void PlaceChildren();
    const std::vector<UiComponent*>& Parts() const;
    bool HasArrangement() const;
    bool ArrangesChildren() const;
    void UpdateLayout(bool isArrangedByParent);
    void CollectWishes(Axis axis);
    void Arrange(Axis axis);
    template <class Visit>
    void ForEachChild(const Visit& visit) const;

    Vec2 _anchorMin{0.5f, 0.5f};
    Vec2 _anchorMax{0.5f, 0.5f};
    Vec2 _pivot{0.5f, 0.5f};
    Vec2 _position{0, 0};
    Vec2 _sizeDelta{100, 100};

    Vec2 _size{0, 0};
    // Where the transform was put last.
    Vec2 _placed{0, 0};
    bool _isPlaced = false;
    const Object* _parentObject = nullptr;
    // The next one upwards, also across objects without a rectangle.
    RectTransform* _above = nullptr;
    // The canvas on this very object.
    Canvas* _canvas = nullptr;
    // Whether the layout here or somewhere below is out of date.
    bool _isLayoutStale = true;
    LayoutWish _wishes[2];
    mutable std::vector<UiComponent*> _parts;
    mutable std::size_t _knownComponents = 0;
};

}  // namespace Engine
