/*
 * Checks the steps in which a worker works on a target: how long they take, how they pose the
 * worker and what they tell the target. `Work` queues a step, `Run` ticks the controller in
 * hundredths of a second, and `Bush` records the calls it gets as one text, so order and repeats
 * show. The worker's own container carries the bonus signal.
 */
#include "game/workers/ai/AIInteractTasks.h"

#include <gtest/gtest.h>

#include "game/level/IInteractableTarget.h"
#include "game/workers/ai/AIController.h"
#include "tests/game/workers/FakeWorker.h"

using namespace Game::Level;
using Game::Level::SpeedInteractUpdatedSignal;
using TestSupport::FakeWorker;

namespace {

// Writes down what workers tell it.
class Bush final : public Engine::Component, public Game::Level::IInteractableTarget {
public:
    void OnInteractionStarted() override { told += "started "; }
    // Writes the event's own name, so shared work shows up as "other".
    void OnInteractionProcessed(std::string_view event) override { told += std::string(event) + " "; }
    void OnInteractionFinished(int) override { told += "finished "; }
    void OnInteractionCancelled() override { told += "cancelled "; }
    bool IsInteractable() const override { return true; }
    bool IsInteractableOrWorking() const override { return true; }
    bool IsInteractableOrWorkingForDeadlockManager() const override { return true; }
    bool IsAvailable() const override { return true; }
    bool IsAvailableForDeadlockManager() const override { return true; }
    bool IsProvideCustomPipeline() const override { return false; }
    void ProvisionCustomPipeline(Game::Level::IAIController&, const std::shared_ptr<Game::Level::Task>&,
                                 Game::Level::IAIFacade&, float, bool) override {}
    std::string told;
};
BRENNVALE_COMPONENT(Bush, Engine::Component);

class AIInteractTasksTest : public testing::Test {
protected:
    // The signal has to be declared before a step or a test uses it.
    AIInteractTasksTest() { worker.services.Signals().Declare<SpeedInteractUpdatedSignal>(); }

    void Work(float seconds, float multiplier) {
        steps.PushTask(std::make_unique<AIInteractTask>(worker.time, worker.services.Signals(), seconds, 3.0f,
                                                        bush, multiplier, false));
    }
    // Answers the seconds until nothing is left to do.
    double Run(double atMost = 60) {
        double passed = 0;
        for (; steps.GetTaskCount() > 0 && passed < atMost; passed += 0.01) {
            worker.clock.Advance(0.01);
            steps.Tick();
        }
        return passed;
    }

    FakeWorker worker;
    AIController steps{worker.time, worker};
    Engine::Object& place = worker.world.CreateObject("Bush");
    // Lives in the worker's world, on `place`, so this reference is no longer valid once that
    // object is destroyed.
    Bush& bush = place.Add<Bush>();
};

TEST_F(AIInteractTasksTest, WorksFasterFromTheMomentAtWhichABonusComes) {
    Work(3, 1);
    Run(1);
    worker.services.Signals().Fire(SpeedInteractUpdatedSignal{worker, 2});
    FakeWorker other;
    // A bonus for somebody else must change nothing; a factor of 50 would end the work almost at
    // once.
    worker.services.Signals().Fire(SpeedInteractUpdatedSignal{other, 50});
    // One of three seconds is done, and the remaining two at double speed take one.
    EXPECT_NEAR(Run(), 1, 0.05);
    EXPECT_EQ(bush.told, "started finished ");
}

TEST_F(AIInteractTasksTest, FacesTheWorkWithTheRightTool) {
    place.GetTransform().SetPosition({-2, 1, 0});
    Work(1, 1);
    Run(0.1);
    // The direction is the plain difference from worker to target, not brought to length one.
    EXPECT_EQ(worker.direction, Engine::Vec2(-2, 1));
    // The 3 is the animation value that `Work` passes to the step.
    EXPECT_EQ(worker.work, 3);
    EXPECT_EQ(worker.state, Game::Level::EAIAnimationState::Working);
    Run();
    EXPECT_EQ(worker.state, Game::Level::EAIAnimationState::Staying);
}

TEST_F(AIInteractTasksTest, TellsTheTargetOnceThatItsWorkerWasCalledOff) {
    Work(3, 1);
    Run(1);
    steps.Reset();
    // A step that was called off must not answer a late bonus, nor tell the target a second time.
    worker.services.Signals().Fire(SpeedInteractUpdatedSignal{worker, 2});
    EXPECT_EQ(bush.told, "started cancelled ");
}

TEST_F(AIInteractTasksTest, OutlivesTheTarget) {
    Work(3, 1);
    Run(1);
    place.Destroy();
    worker.world.DestroyMarked();
    // The step keeps its own time: two of its three seconds are left. `bush` must not be read any
    // more here.
    EXPECT_NEAR(Run(), 2, 0.05);
}

TEST_F(AIInteractTasksTest, EndsTogetherWithWorkThatSeveralShare) {
    float progress = 0;
    int leftEarly = 0;
    const auto isDone = [&] { return progress >= 1; };
    // `isDone` reads `progress` by reference, so the test can end the shared work from outside.
    const auto help = [&] {
        steps.PushTask(std::make_unique<AIInteractProgressOtherTask>(
            0.0f, bush, [&](auto&) { ++leftEarly; }, isDone));
    };
    help();
    Run(0.02);
    // Two ticks fit into 0.02 seconds, and the first of them both starts and reports.
    EXPECT_EQ(bush.told, "started other other ");
    steps.Reset();
    EXPECT_EQ(leftEarly, 1);

    help();
    progress = 1;
    Run();
    // Work that is already done ends the step without a start and without counting as leaving
    // early.
    EXPECT_EQ(leftEarly, 1);
    EXPECT_EQ(bush.told, "started other other ") << "he came too late";
}

}  // namespace
