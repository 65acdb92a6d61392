/*
 * Hands out non-overlapping places on one page. `Insert` picks the free rectangle that fits best,
 * puts the picture in its lower x and y corner and lets `Occupy` update `_free`. The free
 * rectangles may overlap each other, so one placement can cut several of them. Places are not
 * given back, so the page only fills up.
 */
#include "engine/render/RectanglePacker.h"

#include <algorithm>
#include <cstdint>
#include <utility>

namespace Engine {

namespace {

bool Contains(const PackedRectangle& outer, const PackedRectangle& inner) {
    return inner.x >= outer.x && inner.y >= outer.y && inner.x + inner.width <= outer.x + outer.width &&
           inner.y + inner.height <= outer.y + outer.height;
}

}  // namespace

std::optional<PackedRectangle> RectanglePacker::Insert(int width, int height) {
    const PackedRectangle* best = nullptr;
    std::pair<std::int64_t, int> bestScore;
    for (auto& place : _free) {
        if (place.width < width || place.height < height) continue;
        // Areas are multiplied in 64 bits, as two large sides could overflow an int. The least
        // wasted area wins, then the smaller leftover side; on a full tie the earlier place stays.
        const std::int64_t spare = std::int64_t{place.width} * place.height - std::int64_t{width} * height;
        const std::pair score{spare, std::min(place.width - width, place.height - height)};
        if (best && bestScore <= score) continue;
        best = &place;
        bestScore = score;
    }
    if (!best) return std::nullopt;
    // Copied before `Occupy`, which changes `_free` and leaves `best` dangling.
    const PackedRectangle placed{best->x, best->y, width, height};
    Occupy(placed);
    return placed;
}

void RectanglePacker::Occupy(const PackedRectangle& used) {
    std::vector<PackedRectangle> pieces;
    std::erase_if(_free, [&](const PackedRectangle& free) {
        const int right = free.x + free.width, bottom = free.y + free.height;
        const int usedRight = used.x + used.width, usedBottom = used.y + used.height;
        // Rectangles that merely touch do not overlap and stay whole.
        if (used.x >= right || usedRight <= free.x || used.y >= bottom || usedBottom <= free.y) return false;
        // Up to four full-length strips remain around the used part: a 4x4 hole in the middle of
        // 10x10 leaves two 3x10 and two 10x3, which share their corners.
        if (used.x > free.x) pieces.push_back({free.x, free.y, used.x - free.x, free.height});
        if (usedRight < right) pieces.push_back({usedRight, free.y, right - usedRight, free.height});
        if (used.y > free.y) pieces.push_back({free.x, free.y, free.width, used.y - free.y});
        if (usedBottom < bottom) pieces.push_back({free.x, usedBottom, free.width, bottom - usedBottom});
        return true;
    });
    for (std::size_t i = 0; i < pieces.size(); ++i) {
        const auto holds = [&](const PackedRectangle& other) { return Contains(other, pieces[i]); };
        // Only later pieces are compared, so of two equal ones the last survives. Earlier ones
        // that were kept are in `_free` already.
        const bool isNeedless =
            std::any_of(_free.begin(), _free.end(), holds) ||
            std::any_of(pieces.begin() + static_cast<std::ptrdiff_t>(i) + 1, pieces.end(), holds);
        if (!isNeedless) _free.push_back(pieces[i]);
    }
}

}  // namespace Engine
