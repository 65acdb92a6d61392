#pragma once

#include <vector>

#include "engine/base/Geometry.h"

namespace Engine {

// Where the game is drawn while its window is wider than the game can fill: a picture of its own, which is
// shown in the middle, before a large and blurred copy of itself. Uses the current graphics context.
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
    // Onto a window of this size.
    void Show(Vec2 windowSize) const;
    // The context is a new one.
    void ForgetGraphics() { _layers.clear(); }

private:
    struct Layer {
        Vec2 size;
        unsigned buffer = 0;
        unsigned pixels = 0;
    };

    // The picture, then ever smaller copies of it; the last one is all blur.
    std::vector<Layer> _layers;
};

}  // namespace Engine
