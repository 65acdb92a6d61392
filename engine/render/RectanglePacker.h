#pragma once

#include <optional>
#include <vector>

namespace Engine {

struct PackedRectangle {
    int x = 0, y = 0, width = 0, height = 0;
};

// Finds places for pictures on one page: the MaxRects method with the best-area-fit rule, without turning
// any.
class RectanglePacker final {
public:
    RectanglePacker(int width, int height) : _free{{0, 0, width, height}} {}

    // None when no free place is large enough.
    std::optional<PackedRectangle> Insert(int width, int height);

private:
    void Occupy(const PackedRectangle& used);

    // All largest free rectangles; they overlap.
    std::vector<PackedRectangle> _free;
};

}  // namespace Engine
