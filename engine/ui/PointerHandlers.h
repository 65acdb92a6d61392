#pragma once

#include <cstdint>
#include <string_view>

#include "engine/base/Geometry.h"
#include "engine/platform/PlatformEvents.h"

namespace Engine {

// What a finger (or the mouse) does, in screen pixels.
struct PointerEvent {
    std::int64_t fingerId = 0;
    Vec2 position{0, 0};
    Vec2 delta{0, 0};
    Vec2 pressPosition{0, 0};
};

// What components of a canvas implement to be touched. `UiInput` calls them: a touch goes to the frontmost
// graphic under it, and from there to the nearest object upwards whose components listen for the kind of
// event. All components of that object hear it, in their order.

class IPointerHandler {
public:
    virtual ~IPointerHandler() = default;
    virtual void OnPointerDown(const PointerEvent&) {}
    // Wherever the finger is by then. Comes before the click.
    virtual void OnPointerUp(const PointerEvent&) {}
    // Slid off while held.
    virtual void OnPointerExit(const PointerEvent&) {}
};

// Pressed and released on the same object.
class IClickHandler {
public:
    virtual ~IClickHandler() = default;
    virtual void OnPointerClick(const PointerEvent&) = 0;
};

class IDragHandler {
public:
    virtual ~IDragHandler() = default;
    virtual void OnDragBegin(const PointerEvent&) {}
    virtual void OnDrag(const PointerEvent&) = 0;
    virtual void OnDragEnd(const PointerEvent&) {}
};

class IWheelHandler {
public:
    virtual ~IWheelHandler() = default;
    virtual void OnWheel(float notches) = 0;
};

// One object at a time has the focus: the one pressed last, until a press elsewhere.
class IFocusHandler {
public:
    virtual ~IFocusHandler() = default;
    virtual void OnFocus() {}
    virtual void OnFocusLost() {}
    // Whether the player is to write; brings up the keyboard of a phone.
    virtual bool WantsText() const { return false; }
    virtual void OnText(std::string_view) {}
    virtual void OnKey(Key) {}
};

}  // namespace Engine
