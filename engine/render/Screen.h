#pragma once

#include "engine/base/Geometry.h"

namespace Engine {

// What the picture is drawn on. The application keeps it up to date; cameras and canvases read it.
struct Screen {
    // In pixels.
    Vec2 size{1080, 1920};
    // The part that no notch and no rounded corner covers, in 0..1 of the size.
    Rect safePart{{0, 0}, {1, 1}};
};

}  // namespace Engine
