/*
 * Checks when coroutine routines begin, wait, resume and end, and in which order they release what
 * they hold. Starting a routine runs it up to its first wait; from there on the runner resumes it
 * once a frame until it ends, is stopped or loses its owner. The fixture drives the clock, the
 * asynchronous operations and the runner by hand, so waits can be counted in whole frames. Most
 * routines report into a shared list of strings, and the tests compare that list with the expected
 * order.
 */
#include <gmock/gmock.h>

#include <memory>
#include <stdexcept>
#include <string>
#include <vector>

#include "engine/async/Promise.h"
#include "engine/async/RoutineRunner.h"
#include "engine/time/Clock.h"
#include "engine/tween/TweenRunner.h"
#include "tests/support/LogLines.h"

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class RoutineTest : public testing::Test {
protected:
    static constexpr double frame = 1.0 / 60;

    // Operations come before the runner, so that a routine waiting for a result can go on in the
    // same frame in which the result is delivered.
    void Step(int frames = 1) {
        for (int i = 0; i < frames; ++i) {
            clock.Advance(frame);
            operations.Update();
            runner.Step();
        }
    }

    // The number of frames until `handle` has ended.
    int FramesOf(const RoutineHandle& handle) {
        int frames = 0;
        // The limit turns a routine that would never end into a wrong count instead of a test that
        // hangs.
        for (; handle.IsRunning() && frames < 10000; ++frames) Step();
        return frames;
    }

    Clock clock{0};
    AsyncOperations operations;
    Lifetime life;
    std::vector<std::string> heard;
    // Declared last and so destroyed first: routines still waiting are released while the list
    // they write their last words to exists.
    RoutineRunner runner{clock};
};

// Says when it goes.
struct Held {
    std::vector<std::string>& heard;
    std::string text;
    ~Held() { heard.push_back(text); }
};

Routine Wait(double seconds) {
    co_await Seconds(seconds);
}
Routine WaitReal(double seconds) {
    co_await RealSeconds(seconds);
}
Routine WaitFrame() {
    co_await NextFrame();
}
Routine WaitForWhatHolds() {
    co_await Until([] { return true; });
}
Routine WaitForNothing() {
    co_return;
}
Routine Nest() {
    co_await WaitForNothing();
}
Routine NestWait() {
    co_await Wait(0.5);
}
// An empty handle counts as a routine that has already ended.
Routine WaitFor(RoutineHandle handle) {
    co_await handle;
}

TEST_F(RoutineTest, EveryWaitTakesAtLeastAFrameAndEndsOnOne) {
    struct {
        const char* what;
        Routine routine;
        int frames;
    } cases[] = {
        {"nothing", WaitForNothing(), 0},
        {"a frame", WaitFrame(), 1},
        {"a condition that holds", WaitForWhatHolds(), 1},
        {"a routine that ends at once", Nest(), 1},
        {"a routine that has ended", WaitFor({}), 1},
        {"no time", Wait(0), 1},
        {"less than a frame", Wait(0.001), 1},
        {"two seconds", Wait(2), 120},
        {"a nested wait", NestWait(), 30},
    };
    for (auto& test : cases) {
        auto handle = runner.Start(std::move(test.routine), life.GetToken());
        EXPECT_EQ(FramesOf(handle), test.frames) << test.what;
    }
}

TEST_F(RoutineTest, OnlyGameTimeIsScaled) {
    clock.SetTimeScale(5);
    // At fivefold speed a frame carries 5 / 60 of a second of game time, so one second is over
    // after 12 frames. Real time still needs 60.
    EXPECT_EQ(FramesOf(runner.Start(Wait(1), life.GetToken())), 12);
    EXPECT_EQ(FramesOf(runner.Start(WaitReal(1), life.GetToken())), 60);
}

TEST_F(RoutineTest, AWaitBegunBeforeTheStepOfItsFrameLastsToTheNextFrame) {
    // The clock already stands in the new frame when the routine starts, so the runner's step in
    // that same frame must not count as the next one.
    clock.Advance(frame);
    auto handle = runner.Start(WaitFrame(), life.GetToken());
    runner.Step();
    EXPECT_TRUE(handle.IsRunning());
    Step();
    EXPECT_FALSE(handle.IsRunning());
}

// Waits for a condition that does not come true with the names used here, so only a stop or the
// end of the owner releases it. The name is taken by value and lives in the coroutine frame, which
// keeps the reference in the lambda good across the wait.
Routine Hold(std::vector<std::string>& heard, std::string name) {
    Held held{heard, name + " released"};
    heard.push_back(name + " begun");
    co_await Until([&] { return name.empty(); });
}

Routine HoldNested(std::vector<std::string>& heard) {
    Held held{heard, "outer released"};
    // The long name needs memory of its own, so the release also has to destroy the parameters of
    // the inner routine properly.
    co_await Hold(heard, "inner, with a name long enough for the heap");
}

TEST_F(RoutineTest, StoppingReleasesTheWholeChainAtOnce) {
    auto handle = runner.Start(HoldNested(heard), life.GetToken());
    Step(3);
    EXPECT_THAT(heard, ElementsAre(HasSubstr("begun")));
    handle.Stop();
    // A second stop does nothing; the list below would show a double release.
    handle.Stop();
    EXPECT_FALSE(handle.IsRunning());
    // The inner routine is released before the outer one that waits for it, as with nested calls.
    EXPECT_THAT(heard, ElementsAre(HasSubstr("begun"), HasSubstr("heap released"), "outer released"));
    Step();
}

TEST_F(RoutineTest, EndsWithItsOwnerAndNeverBeginsAfterIt) {
    auto owner = std::make_unique<Lifetime>();
    const auto token = owner->GetToken();
    runner.Start(Hold(heard, "first"), token);
    Step();
    owner.reset();
    EXPECT_THAT(heard, ElementsAre("first begun", "first released"));
    // With an owner that has ended the body is not even entered: neither the begin nor the release
    // of the second one is heard.
    EXPECT_FALSE(runner.Start(Hold(heard, "second"), token).IsRunning());
    EXPECT_EQ(heard.size(), 2u);
}

// Ends its own owner while it is running. It cannot be destroyed in mid-step, so it runs on to its
// next wait and is released there, together with the routine that awaits it.
Routine EndOwner(std::unique_ptr<Lifetime>& owner, std::vector<std::string>& heard) {
    Held held{heard, "released"};
    co_await NextFrame();
    owner.reset();
    heard.push_back("to the next wait");
    co_await NextFrame();
    heard.push_back("never");
}

Routine NestEndOwner(std::unique_ptr<Lifetime>& owner, std::vector<std::string>& heard) {
    co_await EndOwner(owner, heard);
    heard.push_back("never");
}

// A rejected promise comes out of co_await as an exception whose text is the reason given.
Routine Await(Promise<int> promise, std::vector<std::string>& heard) {
    try {
        heard.push_back(std::to_string(co_await promise));
    } catch (const std::exception& exception) {
        heard.push_back(exception.what());
    }
}

Routine Await(Tween tween, std::vector<std::string>& heard) {
    co_await tween;
    heard.push_back("moved");
}

TEST_F(RoutineTest, WaitsForPromisesAndTweens) {
    Promise<int> answer, refusal;
    // The loop runs over copies of the promises. A copy shares its state with the original, so
    // settling the originals below reaches the routines.
    for (const auto& promise : {answer, refusal}) runner.Start(Await(promise, heard), life.GetToken());
    Step(2);
    EXPECT_THAT(heard, ElementsAre());
    answer.Resolve(7);
    refusal.Reject("no");
    Step();
    EXPECT_THAT(heard, ElementsAre("7", "no"));

    heard.clear();
    TweenRunner tweens;
    double value = 0;
    const auto property = TweenProperty::Of(
        {&value, life.GetToken()}, [&] { return value; }, [&](double to) { value = to; });
    const RoutineHandle waiting =
        runner.Start(Await(tweens.Play(ChangeTo(property, 1, 0.5)), heard), life.GetToken());
    // Only the tween runner moves the tween, by half of its 0.5 seconds here. Stepping the
    // routines twice afterwards does not bring it nearer to its end.
    tweens.Update(0.25);
    Step(2);
    EXPECT_TRUE(waiting.IsRunning());
    tweens.Update(0.25);
    Step();
    EXPECT_THAT(heard, ElementsAre("moved"));
}

TEST_F(RoutineTest, MayEndItsOwnOwner) {
    auto owner = std::make_unique<Lifetime>();
    runner.Start(NestEndOwner(owner, heard), owner->GetToken());
    Step(3);
    EXPECT_THAT(heard, ElementsAre("to the next wait", "released"));
}

// Fails either in its own body or inside the condition that it waits on; both must be caught and
// logged alike.
Routine Throw(bool inCondition) {
    co_await NextFrame();
    if (!inCondition) throw std::runtime_error("no stones left");
    co_await Until([]() -> bool { throw std::runtime_error("no stones left"); });
}

// The failure ends only the awaited routine. The one that awaits it sees no exception and goes on.
Routine GoOnAfter(bool inCondition, std::vector<std::string>& heard) {
    co_await Throw(inCondition);
    heard.push_back("went on");
}

TEST_F(RoutineTest, AnExceptionIsLoggedWithTheNameAndEndsOnlyThatRoutine) {
    TestSupport::LogLines lines;
    for (bool inCondition : {false, true}) runner.Start(GoOnAfter(inCondition, heard), life.GetToken());
    Step(5);
    const auto line = testing::AllOf(HasSubstr("Throw"), HasSubstr("no stones left"));
    EXPECT_THAT(lines.All(), ElementsAre(line, line));
    EXPECT_THAT(heard, ElementsAre("went on", "went on"));
}

Routine Say(std::vector<std::string>& heard, std::string text) {
    for (int i = 0; i < 2; ++i) {
        heard.push_back(text + std::to_string(i));
        co_await NextFrame();
    }
}

// The handle is taken by reference because the victim starts after this routine. The first wait
// gives the test time to fill it in.
Routine Change(RoutineRunner& runner, Lifetime::Token owner, RoutineHandle& victim,
               std::vector<std::string>& heard) {
    co_await NextFrame();
    victim.Stop();
    for (const char* text : {"b", "c", "d"}) runner.Start(Say(heard, text), owner);
}

TEST_F(RoutineTest, StartsAndStopsOthersFromWithinAndStepsInStartOrder) {
    RoutineHandle victim;
    runner.Start(Say(heard, "a"), life.GetToken());
    runner.Start(Change(runner, life.GetToken(), victim, heard), life.GetToken());
    victim = runner.Start(Say(heard, "victim"), life.GetToken());
    Step(2);
    // Each routine says its first word inside Start. In the first step "a" speaks again, the
    // victim is stopped before its turn, and b, c and d begin. They are not resumed in the step
    // that started them, so their second words come in the second step.
    EXPECT_THAT(heard, ElementsAre("a0", "victim0", "a1", "b0", "c0", "d0", "b1", "c1", "d1"));
}

// Unlike a rejected promise, a failed operation does not throw here: co_await returns, and the
// failure is asked for afterwards.
Routine Load(AsyncResult<std::string> load, std::vector<std::string>& heard) {
    const std::string text = co_await load;
    heard.push_back(load.HasFailed() ? load.Error() : text);
}

TEST_F(RoutineTest, AnOperationIsNeverDoneInsideTheCallThatStartsIt) {
    AsyncSource<std::string> source(operations);
    const auto operation = source.Operation();
    // The first outcome counts and the later failure is ignored. Listeners hear of it only when
    // the operations are updated, so it is not done yet.
    source.Complete("bundle");
    source.Fail("too late");
    EXPECT_FALSE(operation.IsDone());
    runner.Start(Load(operation, heard), life.GetToken());
    {
        // Its source goes at the end of the block without an outcome, which makes the operation
        // fail with a text of its own.
        AsyncSource<std::string> abandoned(operations);
        runner.Start(Load(abandoned.Operation(), heard), life.GetToken());
    }
    Lifetime listener;
    operation.OnCompleted([&] { heard.push_back("never"); }, listener.GetToken());
    operation.OnCompleted([&] { heard.push_back("called"); }, life.GetToken());
    listener.End();
    Step();
    // On an operation that is already done the callback runs within this call, without waiting for
    // another update.
    operation.OnCompleted([&] { heard.push_back("at once"); }, life.GetToken());
    EXPECT_THAT(heard, ElementsAre("called", "bundle", "the work was given up", "at once"));
}

}  // namespace
}  // namespace Engine
