#pragma once

#include "engine/scene/Link.h"
#include "engine/ui/PointerHandlers.h"
#include "engine/ui/UiComponent.h"

namespace Engine {

class Clock;
class RectTransform;

// Moves a content that is larger than its own rectangle, with a finger or the wheel. Let go, the content
// glides on; past its end it gives way like rubber and springs back. A `Mask` beside it hides the rest.
class ScrollView final : public UiComponent,
                         public IDragHandler,
                         public IPointerHandler,
                         public IWheelHandler {
public:
    void Construct(const Clock& clock) { _clock = &clock; }
    void Fields(FieldVisitor& visit) override;
    void OnDisable() override;
    void LateUpdate() override;

    // 0 at the left and the bottom, 1 at the right and the top.
    Vec2 GetNormalizedPosition() const;
    void SetNormalizedPosition(Vec2 position);
    void StopMoving() { _velocity = {0, 0}; }

    void OnPointerDown(const PointerEvent&) override { StopMoving(); }
    void OnDragBegin(const PointerEvent& event) override;
    void OnDrag(const PointerEvent& event) override;
    void OnDragEnd(const PointerEvent&) override { _isDragged = false; }
    void OnWheel(float notches) override;

private:
    // How far the content may move from where it is; 0 when it may not.
    struct Range {
        float least;
        float most;
    };
    Range GetRange(Axis axis) const;
    // How far the content would have to move to leave no gap.
    float GetGap(Axis axis) const;
    bool Scrolls(Axis axis) const { return axis == Axis::X ? _isHorizontal : _isVertical; }
    Vec2 ToLocal(Vec2 screenPosition) const;
    void MoveContent(Vec2 way);
    void Glide(Axis axis, float seconds);

    const Clock* _clock = nullptr;
    Link<RectTransform> _content;
    bool _isHorizontal = false;
    bool _isVertical = true;
    bool _isElastic = true;
    bool _hasInertia = true;

    bool _isDragged = false;
    // Where the finger holds the content.
    Vec2 _grip{0, 0};
    Vec2 _gripPosition{0, 0};
    Vec2 _lastPosition{0, 0};
    Vec2 _velocity{0, 0};
};

}  // namespace Engine
