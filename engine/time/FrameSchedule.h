#pragma once

#include <chrono>

namespace Engine {

// When the next frame begins, so that there are so many a second on every display: one that waits for its own
// picture sixty times a second is followed, a faster one or one that never waits is held back.
class FrameSchedule final {
public:
    using Clock = std::chrono::steady_clock;

    explicit FrameSchedule(int framesPerSecond);

    // Asked once a frame, when it has been shown.
    Clock::time_point Next(Clock::time_point now);

private:
    Clock::duration _frame;
    Clock::time_point _due;
};

}  // namespace Engine
