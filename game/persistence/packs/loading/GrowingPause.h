#pragma once

#include <algorithm>
#include <utility>

namespace Game::Managers::PackManager {

// How long to wait between attempts that fail, in seconds: each time twice as long.
class GrowingPause final {
public:
    GrowingPause(double first, double longest) : _next(first), _longest(longest) {}

    double Next() { return std::exchange(_next, std::min(_next * 2, _longest)); }

private:
    double _next;
    double _longest;
};

}  // namespace Game::Managers::PackManager
