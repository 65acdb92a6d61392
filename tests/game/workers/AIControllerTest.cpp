/*
 * Checks how the queue of a worker's steps is run: in order, several in one frame, replaced from
 * within, cut short and paused. `Say` and `Wait` fill the queue, `Frame` advances the clock and
 * ticks once, and `said` collects what ran and in which order.
 */
#include "game/workers/ai/AIController.h"

#include <gtest/gtest.h>

#include <limits>

#include "game/workers/ai/AIMoveTasks.h"
#include "game/workers/ai/AIWaitTasks.h"
#include "tests/game/workers/FakeWorker.h"

using namespace Game::Level;
using TestSupport::FakeWorker;

namespace {

class AIControllerTest : public testing::Test {
protected:
    void Do(std::function<void()> action) {
        steps.PushTask(std::make_unique<AIFunctionTask>([action](auto&) { action(); }));
    }
    void Say(std::string word) {
        Do([this, word] { said += word; });
    }
    void Wait(float seconds) { steps.PushTask(std::make_unique<AITimeoutTask>(worker.time, seconds)); }
    // The clock moves before the tick, so a wait that begins in this frame already counts the
    // frame's time.
    void Frame(double seconds = 0.1) {
        worker.clock.Advance(seconds);
        steps.Tick();
    }

    FakeWorker worker;
    // Takes the time and the facade from `worker`, which therefore has to be declared above it.
    AIController steps{worker.time, worker};
    std::string said;
};

TEST_F(AIControllerTest, TakesStepsInOrderAndAsManyInAFrameAsAreDone) {
    Say("a");
    Say("b");
    Wait(0.25f);
    Say("c");
    EXPECT_EQ(said, "") << "nothing begins before the next frame";
    // The wait is already reported although "a" and "b" stand before it.
    EXPECT_FLOAT_EQ(steps.GetLastTimeCurrentTask(), 0.25f);
    Frame();
    EXPECT_EQ(said, "ab");
    EXPECT_FLOAT_EQ(steps.GetLastTimeCurrentTask(), 0.15f);
    Frame();
    Frame();
    // Three frames make 0.3 seconds, past the 0.25 of the wait, and "c" follows in the frame in
    // which the wait ends.
    EXPECT_EQ(said, "abc");
    // An empty queue answers with the largest float, not with zero.
    EXPECT_EQ(steps.GetLastTimeCurrentTask(), std::numeric_limits<float>::max());
}

TEST_F(AIControllerTest, GoesOnWithTheWholeNewQueueWhenAStepReplacesIt) {
    // The queue is changed during the tick that runs this step: "old" is dropped, and both new
    // steps still run in the same frame.
    Do([this] {
        steps.Reset();
        Say("new");
        Say("er");
    });
    Say("old");
    Frame();
    EXPECT_EQ(said, "newer");
    EXPECT_EQ(steps.GetTaskCount(), 0);
}

TEST_F(AIControllerTest, CutsAWalkShortAlsoInTheFrameInWhichItsEndIsReached) {
    steps.PushTask(std::make_unique<AIMoveToPlaceTask>(
        worker.object, [](auto&) { return Engine::Vec3(); }, [this](auto&) { said += "turned back"; }));
    Frame();
    // The walk is over, but no tick has seen it yet, so the reset still has to call the cancel
    // callback.
    worker.isMoving = false;
    steps.Reset();
    EXPECT_EQ(said, "turned back");
}

TEST_F(AIControllerTest, StandsStillWhileTheGameIsPaused) {
    Say("a");
    worker.pause.SetGamePaused(true);
    Frame();
    EXPECT_EQ(said, "");
    worker.pause.SetGamePaused(false);
    Frame();
    EXPECT_EQ(said, "a");
}

}  // namespace
