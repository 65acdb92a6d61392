/*
 * Plays ten seconds of frames against FrameSchedule on a simulated clock, so nothing here sleeps.
 * Play adds the work, waits for the display if there is one, and takes the time that Next returns
 * as the start of the next frame. The test then compares the average and the longest frame for
 * several displays and loads.
 */
#include "engine/time/FrameSchedule.h"

#include <gtest/gtest.h>

#include <cmath>

namespace {

using Engine::FrameSchedule;

// The longest and the average of ten seconds of frames that take `work` seconds each, on a display that shows
// `refreshRate` pictures a second (0: it never waits).
struct Pace {
    double average = 0;
    double longest = 0;
};
Pace Play(double refreshRate, double work) {
    FrameSchedule schedule(60);
    double time = 100, previous = time;
    Pace pace;
    int frames = 0;
    for (; time < 110; ++frames) {
        const double begin = time;
        time += work;
        // Showing a picture waits for the next refresh: on 120 Hz, work of 0.003 s ends at 1/120
        // s.
        if (refreshRate > 0) time = std::ceil(time * refreshRate) / refreshRate;
        const auto now = FrameSchedule::Clock::time_point(
            std::chrono::duration_cast<FrameSchedule::Clock::duration>(std::chrono::duration<double>(time)));
        time = std::chrono::duration<double>(schedule.Next(now).time_since_epoch()).count();
        // The first three frames are left out, so that only the settled pace counts.
        if (frames > 2) pace.longest = std::max(pace.longest, time - begin);
    }
    pace.average = (time - previous) / frames;
    return pace;
}

TEST(FrameSchedule, HoldsSixtyFramesASecondOnEveryDisplay) {
    struct Case {
        double refreshRate;
        double work;
        double frame;
        double longest;
    };
    // On 144 Hz a sixtieth is 2.4 refreshes, so single frames may take 3 while the average stays
    // at 1/60.
    const Case cases[] = {
        {0, 0.002, 1 / 60.0, 1 / 60.0},    {59.94, 0.005, 1 / 59.94, 1 / 59.94},
        {60, 0.005, 1 / 60.0, 1 / 60.0},   {120, 0.003, 1 / 60.0, 1 / 60.0},
        {144, 0.003, 1 / 60.0, 3 / 144.0}, {0, 0.025, 0.025, 0.025},
        {60, 0.020, 2 / 60.0, 2 / 60.0},
    };
    for (const Case& c : cases) {
        const Pace pace = Play(c.refreshRate, c.work);
        EXPECT_NEAR(pace.average, c.frame, 0.0002) << c.refreshRate << " Hz, " << c.work;
        EXPECT_LT(pace.longest, c.longest + 0.0005) << c.refreshRate << " Hz, " << c.work;
    }
}

}  // namespace
