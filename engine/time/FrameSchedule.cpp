#include "engine/time/FrameSchedule.h"

#include <algorithm>

namespace Engine {

FrameSchedule::FrameSchedule(int framesPerSecond)
    : _frame(
          std::chrono::duration_cast<Clock::duration>(std::chrono::duration<double>(1.0 / framesPerSecond))) {
}

FrameSchedule::Clock::time_point FrameSchedule::Next(Clock::time_point now) {
    const auto early = _due - now;
    const bool isOnTime = std::chrono::abs(early) < _frame / 4;
    const bool isFarTooLate = early < -_frame;
    // The display sets the pace, or there is nothing to make good: count anew from here.
    if (isOnTime || isFarTooLate) {
        _due = now + _frame;
        return now;
    }
    const auto next = std::max(_due, now);
    // What was lost or won is made good by the next frame.
    _due += _frame;
    return next;
}

}  // namespace Engine
