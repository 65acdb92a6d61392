#pragma once

#include "engine/base/Geometry.h"

namespace Engine {

// Where the game is drawn while its window is wider than the game can fill: a picture of its own, which is
// shown in the middle. Uses the current graphics context.
class InnerPicture final {
public:
    InnerPicture() = default;
    InnerPicture(const InnerPicture&) = delete;
    InnerPicture& operator=(const InnerPicture&) = delete;
    ~InnerPicture() { Close(); }

    // From now on everything is drawn here.
    void Open(Vec2 size);
    // And from now on into the window again.
    void Close();
    // Onto the window, from its lower left `corner`.
    void Show(Vec2 corner) const;
    // The context is a new one.
    void ForgetGraphics() { _buffer = _pixels = 0; }

private:
    Vec2 _size{0, 0};
    unsigned _buffer = 0;
    unsigned _pixels = 0;
};

}  // namespace Engine
