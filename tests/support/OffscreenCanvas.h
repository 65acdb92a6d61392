#pragma once

#include <memory>
#include <string>

#include "engine/platform/Window.h"
#include "engine/render/SpriteBatcher.h"

namespace TestSupport {

// A window in memory with a batcher. One unit is one pixel, the origin is the lower left corner.
class OffscreenCanvas final {
public:
    OffscreenCanvas(int width, int height);

    void Begin(Engine::Color clearColor = {0, 0, 0, 1});
    Engine::Image End();

    Engine::Window window;
    Engine::SpriteBatcher batcher;
};

// The share of pixels, 0..1, that differ visibly from the picture kept under tests/data; 1 when there is
// none. With the environment variable BRENNVALE_KEEP_PICTURES set, the picture is written there first.
double DifferenceFromKept(const Engine::Image& image, const std::string& name);

}  // namespace TestSupport
