#pragma once

#include <algorithm>
#include <cstdint>
#include <limits>

namespace Game {

// What a player has after he got `more`. A full purse is no debt.
inline int AddToCount(int count, int more) {
    constexpr std::int64_t most = std::numeric_limits<int>::max();
    return static_cast<int>(std::min(std::int64_t{count} + more, most));
}

}  // namespace Game
