/*
 * Places the children of an object one axis at a time, in a row or in a grid. The base class turns
 * margins and alignment into a starting point and picks the children that take part. GetWish works
 * out what the children need, margins included, and Arrange then places them in the size there
 * really is. A flexible grid counts its columns from its present width, so the width has to be
 * settled before the height is asked for or arranged.
 */
#include "engine/ui/LayoutGroup.h"

#include <algorithm>

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

BRENNVALE_COMPONENT(HorizontalLayout, LinearLayout);
BRENNVALE_COMPONENT(VerticalLayout, LinearLayout);
BRENNVALE_COMPONENT(GridLayout, LayoutGroup);

// ---- LayoutGroup

void LayoutGroup::Fields(FieldVisitor& visit) {
    visit("margins", _margins)("alignment", _alignment);
}

void LayoutGroup::SetMargins(const Margins& margins) {
    if (margins == _margins) return;
    _margins = margins;
    MarkLayoutChanged();
}

float LayoutGroup::GetInnerSize(Axis axis) const {
    return Along(GetRect().GetSize(), axis) - _margins.Sum(axis);
}

float LayoutGroup::GetStart(Axis axis, float length) const {
    // A width of 300 with margins of 10 leaves 280; content of 80 in the middle starts at 10 + 200
    // * 0.5 = 110. Content that is too long begins before the margin, unless it is aligned to the
    // start.
    return _margins.Before(axis) + (GetInnerSize(axis) - length) * AlignmentShare(axis);
}

template <class Visit>
void LayoutGroup::ForEachChild(const Visit& visit) const {
    for (auto& object : GetObject().Children()) {
        auto* child = object->Find<RectTransform>();
        if (child && child->IsInLayout()) visit(*child);
    }
}

int LayoutGroup::CountChildren() const {
    int count = 0;
    ForEachChild([&](RectTransform&) { ++count; });
    return count;
}

// ---- LinearLayout

void LinearLayout::Fields(FieldVisitor& visit) {
    LayoutGroup::Fields(visit);
    visit("spacing", _spacing)("controlsWidth", _width.controlsSize)("controlsHeight", _height.controlsSize)(
        "expandsWidth", _width.expands)("expandsHeight", _height.expands);
}

void LinearLayout::SetSpacing(float spacing) {
    if (spacing == _spacing) return;
    _spacing = spacing;
    MarkLayoutChanged();
}

LayoutWish LinearLayout::ChildWish(const RectTransform& child, Axis axis) const {
    const AxisSettings& settings = SettingsOf(axis);
    LayoutWish wish = child.GetWish(axis);
    // Minimum and preferred are the same here, so the cell of a child that keeps its size does not
    // get smaller than the child.
    if (!settings.controlsSize) wish = {Along(child.GetSize(), axis), Along(child.GetSize(), axis), 0};
    // At least one share each, so children without a flexible wish spread evenly.
    if (settings.expands) wish.flexible = std::max(wish.flexible, 1.f);
    return wish;
}

LayoutWish LinearLayout::GetWish(Axis axis) const {
    LayoutWish sum{0, 0, 0};
    int count = 0;
    ForEachChild([&](RectTransform& child) {
        const LayoutWish wish = ChildWish(child, axis);
        if (axis == _direction) {
            sum.minimum += wish.minimum;
            sum.preferred += wish.preferred;
            sum.flexible += wish.flexible;
        } else {
            sum.minimum = std::max(sum.minimum, wish.minimum);
            sum.preferred = std::max(sum.preferred, wish.preferred);
            sum.flexible = std::max(sum.flexible, wish.flexible);
        }
        ++count;
    });
    const float fixed = GetMargins().Sum(axis) +
                        (axis == _direction ? _spacing * static_cast<float>(std::max(count - 1, 0)) : 0);
    return {sum.minimum + fixed, sum.preferred + fixed, sum.flexible};
}

void LinearLayout::Arrange(Axis axis) {
    axis == _direction ? ArrangeAlong(axis) : ArrangeAcross(axis);
}

void LinearLayout::ArrangeAlong(Axis axis) {
    const AxisSettings& settings = SettingsOf(axis);
    const LayoutWish total = GetWish(axis);
    const float size = Along(GetRect().GetSize(), axis);
    // Between its smallest and its preferred size every child gives in by the same share.
    const float range = total.preferred - total.minimum;
    // A minimum of 100 and a preferred 200 in a size of 150 give 0.5. Without a range there is
    // nothing to divide by.
    const float share = range > 0 ? std::clamp((size - total.minimum) / range, 0.f, 1.f) : 1.f;
    const float surplus = size - total.preferred;
    const bool isSpread = surplus > 0 && total.flexible > 0;
    // With 100 left over and flexible wishes of 1 and 3, the children get 25 and 75 more.
    const float perFlexible = isSpread ? surplus / total.flexible : 0;

    // Spread children fill the room from the margin on; otherwise the row is aligned as a block.
    // The margins are taken off because GetStart wants the length of the content alone.
    float place = isSpread ? GetMargins().Before(axis)
                           : GetStart(axis, std::min(total.preferred, std::max(size, total.minimum)) -
                                                GetMargins().Sum(axis));
    ForEachChild([&](RectTransform& child) {
        const LayoutWish wish = ChildWish(child, axis);
        const float cell =
            wish.minimum + (wish.preferred - wish.minimum) * share + wish.flexible * perFlexible;
        if (settings.controlsSize) {
            child.PlaceInParent(axis, place, &cell);
        } else {
            // The child keeps its size and is aligned inside its cell: 100 in a cell of 150, in
            // the middle, starts 25 in.
            const float left = cell - Along(child.GetSize(), axis);
            child.PlaceInParent(axis, place + left * AlignmentShare(axis), nullptr);
        }
        place += cell + _spacing;
    });
}

void LinearLayout::ArrangeAcross(Axis axis) {
    const AxisSettings& settings = SettingsOf(axis);
    const float inner = GetInnerSize(axis);
    ForEachChild([&](RectTransform& child) {
        if (!settings.controlsSize) {
            child.PlaceInParent(axis, GetStart(axis, Along(child.GetSize(), axis)), nullptr);
            return;
        }
        const LayoutWish wish = ChildWish(child, axis);
        const float most = wish.flexible > 0 ? inner : wish.preferred;
        // The minimum wins over the room: with 80 inside, a preferred 120 and a minimum of 100,
        // the child gets 100 and sticks out.
        const float size = std::max(std::min(inner, most), wish.minimum);
        child.PlaceInParent(axis, GetStart(axis, size), &size);
    });
}

// ---- GridLayout

void GridLayout::Fields(FieldVisitor& visit) {
    LayoutGroup::Fields(visit);
    visit("cellSize", _cellSize)("spacing", _spacing)("constraint", _constraint)("constraintCount",
                                                                                 _constraintCount);
    visit.Check(_constraintCount > 0, "constraintCount", "has to be above 0");
}

void GridLayout::SetCellSize(Vec2 size) {
    if (size == _cellSize) return;
    _cellSize = size;
    MarkLayoutChanged();
}

int GridLayout::CountColumns(int children) const {
    if (_constraint == GridConstraint::Columns) return _constraintCount;
    // Rounded up: 7 children in 3 rows need 3 columns.
    if (_constraint == GridConstraint::Rows) return (children + _constraintCount - 1) / _constraintCount;
    // A row has one gap fewer than cells, so one spacing is added: 320 inside, cells of 100 and
    // gaps of 10 give 330 / 110 = 3. The small extra keeps rounding from losing a column.
    const float fitting = (GetInnerSize(Axis::X) + _spacing.x + 0.001f) / (_cellSize.x + _spacing.x);
    // Held to 1..10000, so that cells without size still give a number that fits an int.
    return fitting >= 1 ? static_cast<int>(std::min(fitting, 10000.f)) : 1;
}

LayoutWish GridLayout::GetWish(Axis axis) const {
    const int children = CountChildren();
    const int columns = CountColumns(children);
    const int cells = axis == Axis::X ? columns : (children + columns - 1) / columns;
    const auto lengthOf = [&](int count) {
        const auto n = static_cast<float>(count);
        return GetMargins().Sum(axis) + n * Along(_cellSize, axis) +
               std::max(n - 1, 0.f) * Along(_spacing, axis);
    };
    // How wide a flexible grid is, is up to others.
    const bool isFree = axis == Axis::X && _constraint == GridConstraint::Flexible;
    // Five children in a flexible grid need room for one column and prefer all five side by side.
    return {lengthOf(isFree ? std::min(children, 1) : cells), lengthOf(isFree ? children : cells), -1};
}

void GridLayout::Arrange(Axis axis) {
    const int children = CountChildren();
    // Fixed rows without children give 0 columns, which could not be divided by.
    const int columns = std::max(CountColumns(children), 1);
    // Two children in a grid of four columns are aligned as a block of two.
    const int used = axis == Axis::X ? std::min(columns, children) : (children + columns - 1) / columns;
    const float cell = Along(_cellSize, axis);
    const float step = cell + Along(_spacing, axis);
    const float start = GetStart(axis, static_cast<float>(used) * step - Along(_spacing, axis));
    int index = 0;
    ForEachChild([&](RectTransform& child) {
        // With 3 columns, child 4, counted from 0, lands in column 1 of row 1.
        const int place = axis == Axis::X ? index % columns : index / columns;
        child.PlaceInParent(axis, start + static_cast<float>(place) * step, &cell);
        ++index;
    });
}

}  // namespace Engine
