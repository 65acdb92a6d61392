#pragma once

#include <chrono>
#include <cstdint>

namespace Game {

// Both count in steps of 100 nanoseconds, as the save does.
using TimeSpan = std::chrono::duration<std::int64_t, std::ratio<1, 10'000'000>>;
// A moment in UTC.
using DateTime = std::chrono::sys_time<TimeSpan>;

// The start of the year 1, which stands for "never".
inline constexpr DateTime minDateTime =
    std::chrono::sys_days(std::chrono::year(1) / std::chrono::January / 1);

}  // namespace Game
