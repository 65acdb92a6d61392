/*
 * Follows promises from settling to their continuations by writing down what runs, in order, in
 * the list that the fixture holds. Values, rejections and exceptions travel along chains, owners
 * can end early, and several promises can be joined into one. Nothing waits for real time:
 * continuations run inside Resolve or Reject, or at once on a settled promise, and the timer moves
 * only with Update.
 */
#include <gmock/gmock.h>

#include <stdexcept>
#include <string>
#include <vector>

#include "engine/async/PromiseTimer.h"
#include "tests/support/LogLines.h"

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

class PromiseTest : public testing::Test {
protected:
    auto Say(std::string text) {
        return [this, text] { heard.push_back(text); };
    }
    std::vector<std::string> heard;
};

TEST_F(PromiseTest, SettlesOnceAndCallsInOrderThenAtOnce) {
    Promise<int> promise;
    promise.Then([&](int value) { heard.push_back(std::to_string(value)); });
    promise.Then([&] {
        heard.push_back("second");
        // The promise is already settled here, so this runs on the spot and lands before "third",
        // which was added earlier.
        promise.Then(Say("inside"));
    });
    promise.Then(Say("third"));
    promise.Catch(Say("never"));
    EXPECT_TRUE(heard.empty());
    promise.Resolve(7);
    // A promise settles once; this value and the rejection after it change nothing.
    promise.Resolve(8);
    promise.Reject("too late");
    promise.Then([&](int value) { heard.push_back(std::to_string(value)); });
    EXPECT_THAT(heard, ElementsAre("7", "second", "inside", "third", "7"));
}

TEST_F(PromiseTest, RejectionsPassToTheNextCatchAndThrowsBecomeThem) {
    const auto reason = [&](const Rejection& rejection) { heard.push_back(rejection.text); };
    Promise<int> offline;
    // Finally runs but lets the rejection through. Catch deals with it, so the chain goes on as
    // resolved and "on" is heard.
    offline.Then(Say("never")).Finally(Say("closed")).Catch(reason).Then(Say("on"));
    offline.Reject("no answer");
    EXPECT_THAT(heard, ElementsAre("closed", "no answer", "on"));

    heard.clear();
    // The exception becomes a rejection with its text, and the 3 that Catch returns becomes the
    // value of the next step.
    Promise<>::Resolved()
        .Then([]() -> int { throw std::runtime_error("broken"); })
        .Catch([&](const Rejection& rejection) {
            EXPECT_TRUE(rejection.exception);
            heard.push_back(rejection.text);
            return 3;
        })
        .Then([&](int value) { heard.push_back(std::to_string(value)); });
    EXPECT_THAT(heard, ElementsAre("broken", "3"));
}

TEST_F(PromiseTest, AnExceptionNobodyCatchesIsLogged) {
    TestSupport::LogLines lines;
    Promise<>::Resolved().Then([] { throw std::runtime_error("broken"); }).Then([] {});
    // Rejected by a plain text, not an exception, so it stays out of the log although nobody
    // catches it.
    Promise<>::Rejected("an answer like others").Then([] {});
    EXPECT_THAT(lines.All(), ElementsAre(HasSubstr("broken")));
}

TEST_F(PromiseTest, AReturnedPromiseIsWaitedFor) {
    Promise<std::string> inner;
    // The next step gets the text of the inner promise, not the promise itself, and only once that
    // has settled.
    Promise<>::Resolved().Then([&] { return inner; }).Then([&](const std::string& text) {
        heard.push_back(text);
    });
    EXPECT_TRUE(heard.empty());
    inner.Resolve("inner");
    EXPECT_THAT(heard, ElementsAre("inner"));
}

TEST_F(PromiseTest, ContinuationsAreDroppedWithTheirOwner) {
    Lifetime window;
    Promise<> promise;
    promise.Then(Say("never"), window.GetToken());
    promise.Finally(Say("never"), window.GetToken());
    promise.Then(Say("root"));
    window.End();
    promise.Resolve();
    // With an owner that has already ended, even a settled promise does not call.
    promise.Then(Say("never"), window.GetToken());
    EXPECT_THAT(heard, ElementsAre("root"));
}

TEST_F(PromiseTest, RacesTakeTheFirstAnswerAndAllTakesEvery) {
    std::vector<Promise<int>> promises(3);
    const auto first = Promise<int>::Race(promises);
    const auto all = Promise<int>::All(promises);
    promises[2].Resolve(2);
    promises[0].Resolve(0);
    EXPECT_EQ(first.GetValue(), 2);
    EXPECT_TRUE(all.IsPending());
    promises[1].Resolve(1);
    // Ordered as the promises were given, although they were settled as 2, 0, 1.
    EXPECT_THAT(all.GetValue(), ElementsAre(0, 1, 2));
    EXPECT_TRUE(Promise<int>::All({}).IsResolved());
    // The last promise never settles; one rejection is enough to end the wait.
    EXPECT_TRUE(Promise<int>::All({promises[0], Promise<int>::Rejected("no"), {}}).IsRejected());
}

TEST_F(PromiseTest, TheTimerGoesByItsCallersTime) {
    PromiseTimer timer;
    // Even a wait of 0 ends only in an Update, and one begun during an Update ends in the one
    // after, so a chain of such waits cannot hold up a frame.
    timer.WaitFor(0).Then([&] {
        heard.push_back("now");
        timer.WaitFor(0).Then(Say("next"));
    });
    timer.WaitFor(0.5).Then(Say("half"));
    EXPECT_TRUE(heard.empty());
    timer.Update(0.25);
    EXPECT_THAT(heard, ElementsAre("now"));
    timer.Update(0.25);
    EXPECT_THAT(heard, ElementsAre("now", "half", "next"));
}

}  // namespace
}  // namespace Engine
