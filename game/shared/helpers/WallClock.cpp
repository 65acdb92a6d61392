/*
 * Shifts a UTC moment by the offset the device's time zone has at that very moment.
 */
#include "game/shared/helpers/WallClock.h"

#include <ctime>

namespace Game {

std::chrono::local_seconds ToWallClock(double utcSeconds) {
    const auto time = static_cast<std::time_t>(utcSeconds);
    std::tm zone{};
    localtime_r(&time, &zone);
    return std::chrono::local_seconds(std::chrono::seconds(time + zone.tm_gmtoff));
}

}  // namespace Game
