/*
 * Scrolls by changing the anchored position of the content. `GetRange` measures afresh how far it
 * may move from where it is, and drag, wheel and glide all check their steps against that. While
 * dragged, `LateUpdate` only measures the speed; afterwards it lets the content glide or brings it
 * back. `OnDrag` needs the grip noted by `OnDragBegin`.
 */
#include "engine/ui/ScrollView.h"

#include <algorithm>
#include <cmath>

#include "engine/fields/FieldVisitor.h"
#include "engine/time/Clock.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/RectTransform.h"

namespace Engine {

BRENNVALE_COMPONENT(ScrollView, UiComponent);

namespace {

// What is left of the speed after a second.
constexpr float glideRest = 0.135f;
// How fast the content springs back: the part of the gap that is left after a second.
constexpr float springRest = 1e-6f;
// Canvas units a second below which it rests.
constexpr float restSpeed = 5;
constexpr float wheelStep = 120;

// Where the content is when the finger wants it `gap` past its end.
float Stretch(float gap, float viewSize) {
    if (viewSize <= 0) return 0;
    // The factor nears 1 but never reaches it, so the content gives way by less than the view's
    // size. In a view of 550, a gap of 1000 gives 1 - 1 / 2, which is 275.
    return std::copysign((1 - 1 / (std::abs(gap) * 0.55f / viewSize + 1)) * viewSize, gap);
}

}  // namespace

void ScrollView::Fields(FieldVisitor& visit) {
    visit("content", _content)("horizontal", _isHorizontal)("vertical", _isVertical)("elastic", _isElastic)(
        "inertia", _hasInertia);
}

void ScrollView::OnDisable() {
    // Left set, this would keep `LateUpdate` from gliding or springing back once enabled again.
    _isDragged = false;
    StopMoving();
    UiComponent::OnDisable();
}

ScrollView::Range ScrollView::GetRange(Axis axis) const {
    const Rect view = GetRect().GetLocalRect();
    // The content's rectangle as this object sees it; it is a child and not turned.
    const Rect content = GetTransform().World().Inverse().Bounds(_content->GetWorldBounds());
    const float room = Along(content.Size(), axis) - Along(view.Size(), axis);
    const float toStart = axis == Axis::X ? view.min.x - content.min.x : view.max.y - content.max.y;
    // A content that fits stays at the left or the top.
    if (room <= 0) return {toStart, toStart};
    const float toEnd = axis == Axis::X ? view.max.x - content.max.x : view.min.y - content.min.y;
    // A content 300 high in a view of 100, resting at its top, gives 0 to 200. Sideways, from the
    // left, it is -200 to 0, hence the sorting.
    return {std::min(toStart, toEnd), std::max(toStart, toEnd)};
}

float ScrollView::GetGap(Axis axis) const {
    const Range range = GetRange(axis);
    // Zero inside the range means no gap; otherwise the nearer end is the way back, such as -30
    // for -200 to -30.
    return std::clamp(0.f, range.least, range.most);
}

void ScrollView::MoveContent(Vec2 way) {
    if (way != Vec2(0)) _content->SetAnchoredPosition(_content->GetAnchoredPosition() + way);
}

Vec2 ScrollView::GetNormalizedPosition() const {
    // Also the answer for a content that fits, as that rests at the left and the top.
    Vec2 position{0, 1};
    if (!_content) return position;
    for (const Axis axis : {Axis::X, Axis::Y}) {
        const Range range = GetRange(axis);
        if (range.most > range.least) Along(position, axis) = range.most / (range.most - range.least);
    }
    return position;
}

void ScrollView::SetNormalizedPosition(Vec2 position) {
    if (!_content) return;
    StopMoving();
    Vec2 way{0, 0};
    for (const Axis axis : {Axis::X, Axis::Y}) {
        const Range range = GetRange(axis);
        // Inverts `GetNormalizedPosition`: at the top with a range of 0 to 200, position 0 asks
        // for a move of 200, which shows the bottom.
        Along(way, axis) = range.most - Along(position, axis) * (range.most - range.least);
    }
    MoveContent(way);
}

Vec2 ScrollView::ToLocal(Vec2 screenPosition) const {
    auto* canvas = GetRect().GetCanvas();
    const Vec2 world = canvas ? canvas->FromScreen(screenPosition) : screenPosition;
    return GetTransform().World().Inverse().Point(world);
}

void ScrollView::OnDragBegin(const PointerEvent& event) {
    if (!_content) return;
    _isDragged = true;
    _grip = ToLocal(event.position);
    _gripPosition = _lastPosition = _content->GetAnchoredPosition();
    StopMoving();
}

void ScrollView::OnDrag(const PointerEvent& event) {
    if (!_isDragged || !_content) return;
    // Reckoned from the grip and not from the last step, so that the stretch does not add up from
    // event to event.
    const Vec2 wanted = _gripPosition + ToLocal(event.position) - _grip;
    Vec2 way = wanted - _content->GetAnchoredPosition();
    for (const Axis axis : {Axis::X, Axis::Y}) {
        const Range range = GetRange(axis);
        float& step = Along(way, axis);
        const float allowed = std::clamp(step, range.least, range.most);
        // Only the part beyond the range is stretched: with a range of -200 to 0, a step of 40
        // becomes 0 plus `Stretch` of 40.
        const float past = _isElastic ? Stretch(step - allowed, Along(GetRect().GetSize(), axis)) : 0;
        step = Scrolls(axis) ? allowed + past : 0;
    }
    MoveContent(way);
}

void ScrollView::OnWheel(float notches) {
    if (!_content) return;
    // The wheel moves sideways only where the view does not scroll vertically.
    const Axis axis = _isVertical ? Axis::Y : Axis::X;
    const Range range = GetRange(axis);
    Vec2 way{0, 0};
    Along(way, axis) =
        std::clamp(axis == Axis::Y ? -notches * wheelStep : notches * wheelStep, range.least, range.most);
    StopMoving();
    MoveContent(way);
}

void ScrollView::Glide(Axis axis, float seconds) {
    float& velocity = Along(_velocity, axis);
    const float gap = GetGap(axis);
    float way = 0;
    if (gap != 0) {
        // Past the end the spring takes over and the glide is dropped. A glide is not clamped
        // itself; what it overshoots is taken back in the next frame.
        velocity = 0;
        // The power makes the spring independent of the frame rate: 0.1 seconds leave about a
        // quarter of the gap. The last half unit is closed in one step, as the curve alone would
        // never get there.
        way = _isElastic && std::abs(gap) > 0.5f ? gap * (1 - std::pow(springRest, seconds)) : gap;
    } else if (velocity != 0) {
        velocity *= std::pow(glideRest, seconds);
        if (std::abs(velocity) < restSpeed) velocity = 0;
        way = velocity * seconds;
    }
    Vec2 step{0, 0};
    Along(step, axis) = way;
    MoveContent(step);
}

void ScrollView::LateUpdate() {
    const float seconds = _clock->UnscaledDeltaTime();
    if (!_content || seconds <= 0) return;
    if (_isDragged) {
        const Vec2 position = _content->GetAnchoredPosition();
        const Vec2 speed = _hasInertia ? (position - _lastPosition) / seconds : Vec2(0);
        // Blends in the newest speed by a share that grows with the frame, 0.2 for 0.02 seconds,
        // so one jerky frame counts little. A finger that holds still lets the speed fade before
        // it lets go.
        _velocity = glm::mix(_velocity, speed, std::min(seconds * 10, 1.f));
        _lastPosition = position;
        return;
    }
    for (const Axis axis : {Axis::X, Axis::Y}) {
        if (Scrolls(axis)) Glide(axis, seconds);
    }
}

}  // namespace Engine
