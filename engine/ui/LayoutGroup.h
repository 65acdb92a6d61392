#pragma once

#include "engine/ui/UiComponent.h"

namespace Engine {

// Gives the children of its object their places. Inactive children take no room, nor do those with a
// `LayoutElement` that ignores the layout.
class LayoutGroup : public UiComponent {
public:
    void Fields(FieldVisitor& visit) override;

    const Margins& GetMargins() const { return _margins; }
    void SetMargins(const Margins& margins);

    bool HasArrangement() const final { return true; }
    bool ArrangesChildren() const final { return true; }

protected:
    float AlignmentShare(Axis axis) const { return Along(ShareOf(_alignment), axis); }
    // Of the object's own size.
    float GetInnerSize(Axis axis) const;
    // Where content of this length begins.
    float GetStart(Axis axis, float length) const;
    template <class Visit>
    void ForEachChild(const Visit& visit) const;
    int CountChildren() const;

private:
    Margins _margins;
    Alignment _alignment = Alignment::UpperLeft;
};

// Children in a row. Its name in content is `HorizontalLayout` or `VerticalLayout`.
class LinearLayout : public LayoutGroup {
public:
    void Fields(FieldVisitor& visit) override;

    void SetSpacing(float spacing);

    LayoutWish GetWish(Axis axis) const override;
    void Arrange(Axis axis) override;

protected:
    explicit LinearLayout(Axis direction) : _direction(direction) {}

private:
    struct AxisSettings {
        // Gives the children the size they wish; otherwise they keep their own.
        bool controlsSize = false;
        // Spreads the children over the room that is left.
        bool expands = false;
    };
    const AxisSettings& SettingsOf(Axis axis) const { return axis == Axis::X ? _width : _height; }
    LayoutWish ChildWish(const class RectTransform& child, Axis axis) const;
    void ArrangeAlong(Axis axis);
    void ArrangeAcross(Axis axis);

    Axis _direction;
    float _spacing = 0;
    AxisSettings _width;
    AxisSettings _height;
};

class HorizontalLayout final : public LinearLayout {
public:
    HorizontalLayout() : LinearLayout(Axis::X) {}
};

class VerticalLayout final : public LinearLayout {
public:
    VerticalLayout() : LinearLayout(Axis::Y) {}
};

enum class GridConstraint { Flexible, Columns, Rows };

// Children in cells of one size, row by row.
class GridLayout final : public LayoutGroup {
public:
    void Fields(FieldVisitor& visit) override;

    void SetCellSize(Vec2 size);

    LayoutWish GetWish(Axis axis) const override;
    void Arrange(Axis axis) override;

private:
    int CountColumns(int children) const;

    Vec2 _cellSize{100, 100};
    Vec2 _spacing{0, 0};
    GridConstraint _constraint = GridConstraint::Flexible;
    // How many columns or rows there are; ignored when flexible.
    int _constraintCount = 2;
};

}  // namespace Engine
