#pragma once

#include <vector>

#include "engine/base/Weak.h"
#include "engine/platform/PlatformEvents.h"
#include "engine/render/Screen.h"
#include "engine/ui/PointerHandlers.h"

namespace Engine {

class CanvasStack;
class Graphic;
class Object;
class RectTransform;

// Hands the player's touches and keys to the user interface. The application calls `Process` once a frame,
// before anything else moves. A handler that throws is logged, and the game goes on.
class UiInput final {
public:
    UiInput(CanvasStack& canvases, const Screen& screen);

    void Process(const PlatformEvents& events);

    // ---- What lies where, in screen pixels
    // The frontmost graphic that takes touches there, in whatever canvas; null if there is none.
    Graphic* FindAt(Vec2 position) const;
    bool IsOverUi(Vec2 position) const { return FindAt(position) != nullptr; }
    // The middle of a rectangle.
    static Vec2 CenterOf(const RectTransform& rect);

    // Does what a tap on the object does, without looking at what may cover it. False if nothing there
    // listens for clicks.
    bool Click(Object& object);

    // ---- Focus
    // Null takes it away.
    void SetFocus(Object* object);
    bool WantsText() const;

private:
    struct Finger {
        PointerEvent event;
        // Null where nothing there listens for that kind of event.
        Weak<Object> pressed;
        Weak<Object> clicked;
        Weak<Object> dragged;
        bool isInside = true;
        bool isDragging = false;
    };
    void Handle(const Touch& touch);
    void Press(Finger& finger, Object* target);
    void Move(Finger& finger);
    void BeginDrag(Finger& finger);
    void Release(Finger& finger, bool isClick);
    Object* ObjectAt(Vec2 position) const;

    CanvasStack& _canvases;
    const Screen& _screen;
    std::vector<Finger> _fingers;
    Weak<Object> _focus;
};

}  // namespace Engine
