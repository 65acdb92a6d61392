#pragma once

#include <cstdint>
#include <string>
#include <variant>
#include <vector>

#include "engine/base/Geometry.h"

namespace Engine {

enum class TouchPhase { Began, Moved, Stationary, Ended, Canceled };

// What one finger does in this frame. The left mouse button is finger 0. Position in pixels, y upwards.
struct Touch {
    std::int64_t fingerId = 0;
    TouchPhase phase = TouchPhase::Began;
    Vec2 position{0, 0};

    friend bool operator==(const Touch&, const Touch&) = default;
};

// The keys that text fields and windows look at. Written and pasted characters arrive as text.
enum class Key { Enter, Escape, Backspace, Delete, Left, Right, Home, End, Tab };

enum class LifecycleChange { Background, Foreground };

// All that reached the game from outside since the last frame. The window fills one of these every frame;
// a test fills its own.
struct PlatformEvents {
    // At most one entry a finger.
    std::vector<Touch> touches;
    // Pressed keys, repeats included, and written characters in UTF-8, in order.
    std::vector<std::variant<Key, std::string>> typed;
    // Notches of the mouse wheel, positive away from the user.
    float wheel = 0;
    // Where the mouse was then, in pixels.
    Vec2 wheelPosition{0, 0};
    // In order. Hidden and minimised are background, and so is a desktop window without the focus.
    std::vector<LifecycleChange> lifecycle;
    bool resized = false;
    bool quitRequested = false;
    // The graphics memory was lost and the batcher has to fill it anew.
    bool graphicsLost = false;

    // Keeps the memory, so that a quiet frame allocates nothing.
    void Clear() {
        touches.clear();
        typed.clear();
        wheel = 0;
        lifecycle.clear();
        resized = false;
        quitRequested = false;
        graphicsLost = false;
    }
};

}  // namespace Engine
