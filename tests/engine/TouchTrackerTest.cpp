/*
 * Feeds presses, moves, releases and cancels to a TouchTracker and compares the touches it hands
 * out frame by frame. Taking a frame moves the tracker on, so where TakeFrame stands among the
 * other calls decides what is expected.
 */
#include "engine/platform/TouchTracker.h"

#include <gmock/gmock.h>

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::IsEmpty;

std::vector<Touch> TakeFrame(TouchTracker& tracker) {
    std::vector<Touch> touches;
    tracker.TakeFrame(touches);
    return touches;
}

TEST(TouchTracker, ReportsAHeldFingerInEveryFrame) {
    TouchTracker tracker;
    tracker.Press(0, {10, 20});
    tracker.Press(7, {50, 50});
    EXPECT_THAT(TakeFrame(tracker),
                ElementsAre(Touch{0, TouchPhase::Began, {10, 20}}, Touch{7, TouchPhase::Began, {50, 50}}));
    tracker.Move(0, {11, 20});
    tracker.Move(0, {15, 20});
    EXPECT_THAT(TakeFrame(tracker), ElementsAre(Touch{0, TouchPhase::Moved, {15, 20}},
                                                Touch{7, TouchPhase::Stationary, {50, 50}}));
    // The ended touch is expected ahead of the held one and is gone a frame later.
    tracker.Release(7, {50, 50});
    EXPECT_THAT(TakeFrame(tracker), ElementsAre(Touch{7, TouchPhase::Ended, {50, 50}},
                                                Touch{0, TouchPhase::Stationary, {15, 20}}));
    EXPECT_THAT(TakeFrame(tracker), ElementsAre(Touch{0, TouchPhase::Stationary, {15, 20}}));
}

TEST(TouchTracker, SpreadsADoubleTapWithinOneFrameOverFour) {
    TouchTracker tracker;
    for (int tap = 0; tap < 2; ++tap) {
        tracker.Press(0, {1, 1});
        tracker.Release(0, {1, 1});
    }
    std::vector<TouchPhase> phases;
    // Each frame carries one phase of the two taps; at(0) throws if a frame comes out empty, which
    // fails the test.
    for (int frame = 0; frame < 4; ++frame) phases.push_back(TakeFrame(tracker).at(0).phase);
    EXPECT_THAT(phases,
                ElementsAre(TouchPhase::Began, TouchPhase::Ended, TouchPhase::Began, TouchPhase::Ended));
    EXPECT_THAT(TakeFrame(tracker), IsEmpty());
}

TEST(TouchTracker, CancelsOnlyWhatWasReported) {
    TouchTracker tracker;
    tracker.Press(0, {1, 1});
    TakeFrame(tracker);
    // Finger 1 comes and goes between two frames, so no frame mentions it, while finger 0 was
    // already reported as Began and needs its end.
    tracker.Press(1, {2, 2});
    tracker.CancelAll();
    EXPECT_THAT(TakeFrame(tracker), ElementsAre(Touch{0, TouchPhase::Canceled, {1, 1}}));
    tracker.Release(0, {1, 1});
    EXPECT_THAT(TakeFrame(tracker), IsEmpty());
}

}  // namespace
}  // namespace Engine
