/*
 * Keeps the size of a rectangle and the place of its transform in step with its anchors, and runs
 * the layouts. Changes are framed by `Absorb`, which takes over moves made on the transform, and
 * `Place`, which writes the transform and goes on into the children if the size changed. Until
 * `Awake` has set `_isPlaced`, both do nothing and the setters merely store values. Staleness of
 * layouts travels upwards through `_above`; `UpdateLayout` then works from the top down.
 */
#include "engine/ui/RectTransform.h"

#include <algorithm>

#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Object.h"
#include "engine/ui/Canvas.h"

namespace Engine {

BRENNVALE_COMPONENT(RectTransform, Component);

namespace {

struct AnchorFrame {
    Vec2 min;
    Vec2 max;
    Vec2 pivot;
};

AnchorFrame FrameOf(Anchor anchor) {
    switch (anchor) {
        case Anchor::Top:
            return {{0, 1}, {1, 1}, {0.5f, 1}};
        case Anchor::Bottom:
            return {{0, 0}, {1, 0}, {0.5f, 0}};
        case Anchor::Left:
            return {{0, 0}, {0, 1}, {0, 0.5f}};
        case Anchor::Right:
            return {{1, 0}, {1, 1}, {1, 0.5f}};
        case Anchor::Fill:
            return {{0, 0}, {1, 1}, {0.5f, 0.5f}};
        default: {
            // Relies on the order of the first nine values, three to a row from the top.
            // `MiddleRight` is 5: column 2 gives x = 1, row 1 gives y = 0.5.
            const int index = static_cast<int>(anchor);
            const Vec2 point{static_cast<float>(index % 3) / 2, 1 - static_cast<float>(index / 3) / 2};
            return {point, point, point};
        }
    }
}

}  // namespace

void RectTransform::Fields(FieldVisitor& visit) {
    // Center equals the defaults of the fields, so it needs no call. The short form goes before
    // the single fields, as it sets all of them.
    auto anchor = Anchor::Center;
    visit("anchor", anchor);
    if (anchor != Anchor::Center) SetAnchor(anchor);
    visit("anchorMin", _anchorMin)("anchorMax", _anchorMax)("pivot", _pivot)("position", _position)(
        "size", _sizeDelta);
}

template <class Visit>
void RectTransform::ForEachChild(const Visit& visit) const {
    auto& children = GetObject().Children();
    for (std::size_t i = 0; i < children.size(); ++i) {
        if (auto* child = children[i]->Find<RectTransform>()) visit(*child);
    }
}

// ---- Place

void RectTransform::Awake() {
    if (_isPlaced) return;
    _isPlaced = true;
    _parentObject = GetObject().Parent();
    _above = _parentObject ? _parentObject->FindInParents<RectTransform>(true) : nullptr;
    // Who made the object may have put it somewhere already.
    const Vec2 given = GetTransform().LocalPosition();
    // A transform that is not at zero wins over the position in the fields: given 30 with the
    // reference at 10, the position becomes 20. `_placed` must match it before `Place`, or
    // `Absorb` would add the same move again.
    if (given != Vec2(0)) _position = given - Reference();
    _placed = given;
    Place();
    // A child that awoke earlier was placed against a size not yet worked out. One still asleep
    // ignores this and places itself later.
    ForEachChild([this](RectTransform& child) {
        child._above = this;
        child.Place();
    });
}

RectTransform* RectTransform::ParentRect() const {
    // `_above` may belong to an object further up. Anchors count only against the direct parent;
    // without a rectangle there, the size is the size delta alone.
    return _above && &_above->GetObject() == GetObject().Parent() ? _above : nullptr;
}

Vec2 RectTransform::Reference() const {
    auto* parent = ParentRect();
    if (!parent) return Vec2(0);
    const Rect frame = parent->GetLocalRect();
    // The point in the parent that position 0 stands for; the pivot picks it within the anchors'
    // span. In a parent 200 wide with a centred pivot, anchors 0.25 and 0.75 and pivot 0 give -100
    // + 200 * 0.25 = -50.
    return frame.min + frame.Size() * glm::mix(_anchorMin, _anchorMax, _pivot);
}

void RectTransform::Absorb() {
    if (!_isPlaced) return;
    const Vec2 local = GetTransform().LocalPosition();
    if (local == _placed) return;
    // Placed at 10 and since moved to 25 by someone else, the position grows by 15. This has to
    // happen before `_placed` or the reference changes, or the move would be lost.
    _position += local - _placed;
    _placed = local;
}

void RectTransform::Place() {
    if (!_isPlaced) return;
    Absorb();
    _placed = Reference() + _position;
    GetTransform().SetLocalPosition(Vec3(_placed, GetTransform().LocalPosition().z));
    auto* parent = ParentRect();
    // Anchors 0 and 1 in a parent 200 wide with a size delta of -20 give 180.
    const Vec2 size = _sizeDelta + (parent ? (_anchorMax - _anchorMin) * parent->_size : Vec2(0));
    // Children stand relative to this object, so a mere move needs no work below. This also ends
    // the descent where sizes stay as they were.
    if (size == _size) return;
    _size = size;
    PlaceChildren();
    // `MarkLayoutChanged` only walks upwards, so the children are marked by hand.
    ForEachChild([](RectTransform& child) { child._isLayoutStale = true; });
    MarkLayoutChanged();
}

void RectTransform::PlaceChildren() {
    ForEachChild([](RectTransform& child) { child.Place(); });
}

Vec2 RectTransform::GetAnchoredPosition() const {
    // Counts in a move that was not absorbed yet, without changing any state.
    return _isPlaced ? _position + Vec2(GetTransform().LocalPosition()) - _placed : _position;
}

void RectTransform::SetAnchors(Vec2 min, Vec2 max) {
    Absorb();
    _anchorMin = min;
    _anchorMax = max;
    Place();
}

void RectTransform::SetAnchor(Anchor anchor) {
    const AnchorFrame frame = FrameOf(anchor);
    // The pivot goes first: in a placed rectangle `SetPivot` rewrites the position to hold the
    // object still, which would undo the zero set next.
    SetPivot(frame.pivot);
    SetAnchoredPosition({0, 0});
    for (const Axis axis : {Axis::X, Axis::Y}) {
        if (Along(frame.min, axis) != Along(frame.max, axis)) Along(_sizeDelta, axis) = 0;
    }
    SetAnchors(frame.min, frame.max);
}

void RectTransform::SetAnchoredPosition(Vec2 position) {
    Absorb();
    _position = position;
    Place();
}

void RectTransform::SetSizeDelta(Vec2 size) {
    _sizeDelta = size;
    Place();
}

void RectTransform::SetPivot(Vec2 pivot) {
    if (pivot == _pivot) return;
    Absorb();
    _pivot = pivot;
    if (!_isPlaced) return;
    // Where the anchors span a side, the reference moves with the pivot, so the position is worked
    // out anew to keep the transform in place. The size stays the same, so `Place` would not reach
    // the children, though the frame they hang on has shifted.
    _position = _placed - Reference();
    PlaceChildren();
}

void RectTransform::SetOffsets(Vec2 min, Vec2 max) {
    Absorb();
    _sizeDelta = max - min;
    // Offsets of 10 and -10 with pivot 0.5 give a size delta of -20 and a position of 10 - 10 = 0:
    // a margin of 10 on both sides.
    _position = min + _sizeDelta * _pivot;
    Place();
}

void RectTransform::SetSize(Vec2 size) {
    // In a placed rectangle `_size - _sizeDelta` is the share that comes from the parent. With a
    // share of 200, a wanted size of 150 needs a delta of -50.
    SetSizeDelta(_sizeDelta + size - _size);
}

Rect RectTransform::GetWorldBounds() const {
    return GetTransform().World().Bounds(GetLocalRect());
}

bool RectTransform::Contains(Vec2 worldPoint) const {
    const Affine toLocal = GetTransform().World().Inverse();
    // With both axes zero, the inverse would map every point to the same spot, so nothing counts
    // as inside.
    if (toLocal.xAxis == Vec2(0) && toLocal.yAxis == Vec2(0)) return false;
    return GetLocalRect().Contains(toLocal.Point(worldPoint));
}

// ---- The tree

void RectTransform::OnEnable() {
    // Set by hand, with the walk begun one higher: `MarkLayoutChanged` stops at a stale rectangle
    // and would end right here if this one was stale already.
    _isLayoutStale = true;
    if (_above) _above->MarkLayoutChanged();
    MarkContentChanged();
}

void RectTransform::OnDisable() {
    if (_above) _above->MarkLayoutChanged();
    MarkContentChanged();
}

void RectTransform::OnTreeChanged() {
    if (!_isPlaced) return;
    auto* parent = GetObject().Parent();
    if (parent == _parentObject) {
        // Something above it may have moved.
        _above = parent ? parent->FindInParents<RectTransform>(true) : nullptr;
    } else {
        // Called before relinking so that the canvases of the old tree hear of it; the call at the
        // end reaches those of the new one.
        MarkContentChanged();
        _parentObject = parent;
        _above = parent ? parent->FindInParents<RectTransform>(true) : nullptr;
        _placed = GetTransform().LocalPosition();
        // Under a new parent the local position is kept and the anchored position follows from it,
        // not the other way round.
        _position = _placed - Reference();
        Place();
    }
    _isLayoutStale = true;
    if (_above) _above->MarkLayoutChanged();
    MarkContentChanged();
}

void RectTransform::MarkContentChanged() {
    for (auto* rect = this; rect; rect = rect->_above) {
        if (rect->_canvas) rect->_canvas->_isContentStale = true;
    }
}

Canvas* RectTransform::GetCanvas() const {
    Canvas* canvas = nullptr;
    for (auto* rect = this; rect; rect = rect->_above) {
        if (rect->_canvas) canvas = rect->_canvas;
    }
    return canvas;
}

// ---- Layout
// Two passes, widths before heights, as the height of a text depends on its width. In each the wishes are
// collected from the leaves upwards, then the places are given from the top down.

void RectTransform::MarkLayoutChanged() {
    // Stops at the first stale rectangle, counting on those above it being marked too.
    for (auto* rect = this; rect && !rect->_isLayoutStale; rect = rect->_above) rect->_isLayoutStale = true;
}

void RectTransform::RebuildLayout() {
    // Without the flag, `UpdateLayout` would return at once for a layout that counts as up to
    // date.
    _isLayoutStale = true;
    UpdateLayout(false);
}

const std::vector<UiComponent*>& RectTransform::Parts() const {
    // Components are added to an object, never taken away.
    auto& components = GetObject().Components();
    // `_knownComponents` remembers how far the list was read, so each component is cast once and
    // later ones are still picked up.
    for (; _knownComponents < components.size(); ++_knownComponents) {
        if (auto* part = dynamic_cast<UiComponent*>(components[_knownComponents].get()))
            _parts.push_back(part);
    }
    return _parts;
}

// One part that stays outside is enough, even a disabled one, unlike in the two checks below.
bool RectTransform::IsInLayout() const {
    return GetObject().IsActiveSelf() &&
           std::none_of(Parts().begin(), Parts().end(), [](auto* part) { return part->IsOutsideLayout(); });
}

bool RectTransform::HasArrangement() const {
    return std::any_of(Parts().begin(), Parts().end(),
                       [](auto* part) { return part->IsEnabled() && part->HasArrangement(); });
}

bool RectTransform::ArrangesChildren() const {
    return std::any_of(Parts().begin(), Parts().end(),
                       [](auto* part) { return part->IsEnabled() && part->ArrangesChildren(); });
}

void RectTransform::UpdateLayout(bool isArrangedByParent) {
    if (!_isLayoutStale) return;
    // When a parent arranged this rectangle, its own recursion through `CollectWishes` and
    // `Arrange` has been here already.
    if (!isArrangedByParent && HasArrangement()) {
        for (const Axis axis : {Axis::X, Axis::Y}) {
            CollectWishes(axis);
            Arrange(axis);
        }
    }
    const bool arrangesChildren = ArrangesChildren();
    ForEachChild([&](RectTransform& child) {
        if (child.GetObject().IsActiveSelf()) child.UpdateLayout(arrangesChildren && child.IsInLayout());
    });
    // Cleared last: sizes that change on the way call `MarkLayoutChanged`, which stops at this
    // flag. Cleared earlier, this rectangle and those above would be marked again.
    _isLayoutStale = false;
}

void RectTransform::CollectWishes(Axis axis) {
    if (ArrangesChildren()) {
        ForEachChild([&](RectTransform& child) {
            if (child.IsInLayout()) child.CollectWishes(axis);
        });
    }
    LayoutWish& wish = _wishes[static_cast<int>(axis)];
    wish = {};
    int ranks[3] = {};
    // A negative offer is none, a higher rank replaces a lower one, and among equals the largest
    // counts. Offers of 40 and 60 at rank 0 give 60; a 30 at rank 1 then makes it 30. Ranks are
    // kept for each value, so the three may come from different parts.
    const auto take = [](float& value, int& rank, float offered, int offeredRank) {
        if (offered < 0 || (value >= 0 && offeredRank < rank)) return;
        value = value >= 0 && offeredRank == rank ? std::max(value, offered) : offered;
        rank = offeredRank;
    };
    for (auto* part : Parts()) {
        if (!part->IsEnabled()) continue;
        const LayoutWish offered = part->GetWish(axis);
        const int rank = part->GetWishRank();
        take(wish.minimum, ranks[0], offered.minimum, rank);
        take(wish.preferred, ranks[1], offered.preferred, rank);
        take(wish.flexible, ranks[2], offered.flexible, rank);
    }
    wish.minimum = std::max(wish.minimum, 0.f);
    // As minimum and preferred may come from different parts, the preferred size is lifted to the
    // minimum here.
    wish.preferred = std::max(wish.preferred, wish.minimum);
    wish.flexible = std::max(wish.flexible, 0.f);
}

void RectTransform::Arrange(Axis axis) {
    // What sizes its own object goes before what fills it.
    for (const bool isFilling : {false, true}) {
        for (auto* part : Parts()) {
            if (part->IsEnabled() && part->HasArrangement() && part->ArrangesChildren() == isFilling)
                part->Arrange(axis);
        }
    }
    if (!ArrangesChildren()) return;
    // Children come after the parts of this object, so that they arrange within the sizes just
    // given to them.
    ForEachChild([&](RectTransform& child) {
        if (child.IsInLayout()) child.Arrange(axis);
    });
}

void RectTransform::PlaceInParent(Axis axis, float start, const float* size) {
    Absorb();
    const float anchor = axis == Axis::X ? 0.f : 1.f;
    const float extent = size ? *size : Along(_size, axis);
    const float pivot = Along(_pivot, axis);
    Along(_anchorMin, axis) = Along(_anchorMax, axis) = anchor;
    Along(_sizeDelta, axis) = extent;
    // `start` counts downwards from the top while y grows upwards, hence the signs. A start of 10,
    // an extent of 40 and pivot 0.5 give 30 along x and -30 along y.
    Along(_position, axis) = axis == Axis::X ? start + extent * pivot : -start - extent * (1 - pivot);
    Place();
}

}  // namespace Engine
