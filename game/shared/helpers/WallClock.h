#pragma once

#include <chrono>

namespace Game {

// What a clock on the player's wall shows at a moment, given in seconds since 1970 UTC.
std::chrono::local_seconds ToWallClock(double utcSeconds);

}  // namespace Game
