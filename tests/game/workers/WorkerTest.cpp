/*
 * Drives workers through whole tasks in simulated time: a test makes a worker and a bush, pushes a
 * task, lets some seconds run and looks at place, state, animation and food. The times are chosen
 * from a walking speed of one unit a second, so changing speed or distances shifts what each check
 * sees. Several tests interrupt the course midway, by a pause, the end of the game or a way that
 * closes, and check that nothing of the old task is left behind.
 */
#include <gmock/gmock.h>

#include "game/core/flow/GamePauseManager.h"
#include "tests/game/workers/ClanTest.h"

namespace Game::Level {
namespace {

using WorkerTest = ClanTest;

TEST_F(WorkerTest, WalksWorksAndLeavesTheRewardThere) {
    auto& worker = MakeWorker('A');
    // The push itself has to succeed, or the rest would wait for a worker who never sets out.
    ASSERT_TRUE(Tasks().TryPushTask(MakeBush('F'), false));
    Run(1);
    EXPECT_EQ(worker.GetWorkerState(), EWorkerState::Busy);
    EXPECT_NEAR(worker.GetTransform().Position().x, 1, 0.1) << "one unit a second";
    Run(4.5);
    // Five and a half seconds have passed in all, enough for the walk and the work.
    EXPECT_EQ(Food(), 2);
    EXPECT_EQ(PlaceOf(worker), 'E') << "before the bush";
    EXPECT_EQ(worker.GetWorkerState(), EWorkerState::Free);
    EXPECT_EQ(worker.GetCurrentTask(), nullptr);
    // Even a worker alone on his task passes through WaitingOthers before it runs.
    EXPECT_THAT(statuses, testing::ElementsAre(ETaskStatus::Preparing, ETaskStatus::WaitingOthers,
                                               ETaskStatus::Running, ETaskStatus::Finished));
}

TEST_F(WorkerTest, StandsStillWhileTheGameIsPaused) {
    auto& worker = MakeWorker('A');
    worker.GoToSpawnPoint(PointAt('F').Position());
    Run(1);
    // Taken while he is still walking; standing at the goal would prove nothing. The comparison is
    // exact, so not even one frame of movement may slip through.
    const auto position = worker.GetTransform().Position();
    engine.Resolve<Managers::GameManager::GamePauseManager>().SetGamePaused(true);
    Run(1);
    EXPECT_EQ(worker.GetTransform().Position(), position);
}

TEST_F(WorkerTest, IsSadWhenTheTimeIsUpUntilThePlayGoesOn) {
    using Managers::GameManager::GameState;
    auto& worker = MakeWorker('D');
    auto& bush = MakeBush('F');
    Tasks().TryPushTask(bush, false);
    Run(1.5);
    // The new state comes first and the one just left second.
    signals.Fire(Managers::GameManager::GameStateChangedSignal{GameState::GameOver, GameState::Gameplay});
    EXPECT_EQ(worker.GetAnimationController().GetState(), EAIAnimationState::Sad);
    EXPECT_EQ(worker.GetCurrentTask(), nullptr);
    signals.Fire(Managers::GameManager::GameStateChangedSignal{GameState::Gameplay, GameState::GameOver});
    EXPECT_EQ(worker.GetAnimationController().GetState(), EAIAnimationState::Staying);
    // A moment for the dropped task to be cleared away before the same bush is offered again.
    Run(0.1);
    EXPECT_TRUE(Tasks().TryPushTask(bush, false)) << "it does not wait for somebody who has left";
    Run(3);
    // Only the second task brings food; the first was given up before it could pay.
    EXPECT_EQ(Food(), 2);
}

TEST_F(WorkerTest, DancesAndGoesHomeWhenTheLevelIsWon) {
    auto& worker = MakeWorker('D');
    Tasks().TryPushTask(MakeBush('F'), false);
    Run(1.5);
    // The 2 is how long he dances: after 1 second he still does, after 2.2 he is on his way.
    worker.StartExitSequence(&hut->GetObject(), 2);
    Run(1);
    EXPECT_EQ(worker.GetAnimationController().GetState(), EAIAnimationState::Dancing);
    EXPECT_EQ(worker.GetCurrentTask(), nullptr);
    Run(1.2);
    EXPECT_EQ(worker.GetAnimationController().GetState(), EAIAnimationState::Moving);
    Run(3);
    EXPECT_EQ(PlaceOf(worker), 'H');
    // The task he was taken from must not pay out afterwards.
    EXPECT_EQ(Food(), 0);
}

TEST_F(WorkerTest, CarriesTheRewardHomeIfTheGameWantsIt) {
    // Set before the worker is made and the task pushed, so the whole course runs under it.
    saves.Active().SetIsReturnHome(true);
    auto& worker = MakeWorker('D');
    Tasks().TryPushTask(MakeBush('F'), false);
    Run(3);
    EXPECT_TRUE(worker.IsContainsResources());
    // He has picked the reward up but it does not count yet. Food is credited when he arrives, not
    // at the bush.
    EXPECT_EQ(Food(), 0);
    Run(6);
    EXPECT_EQ(Food(), 2);
    EXPECT_EQ(PlaceOf(worker), 'A');
    EXPECT_FALSE(worker.IsContainsResources());
}

TEST_F(WorkerTest, WaitsForTheOthersOfHisTask) {
    auto& near = MakeWorker('D');
    auto& far = MakeWorker('A');
    Tasks().TryPushTask(MakeBush('F', 2), false);
    Run(3);
    // The one from D has arrived by now, while the one from A has three points more to walk. The
    // task must not start with one of two.
    EXPECT_EQ(statuses.back(), ETaskStatus::WaitingOthers);
    Run(2.5);
    EXPECT_EQ(Food(), 2) << "once for both";
    EXPECT_EQ(near.GetWorkerState(), EWorkerState::Free);
    EXPECT_EQ(far.GetWorkerState(), EWorkerState::Free);
}

TEST_F(WorkerTest, IsBroughtHomeWhenHisWayCloses) {
    auto& worker = MakeWorker('D');
    worker.GoToSpawnPoint(PointAt('E').Position());
    Run(2);
    // C lies between E, where he stands, and his home at A, so the way back is cut.
    Put<FakeTarget>('C', true);
    Run(0.5);
    // Walking from E to A would take far longer than half a second, so he has been rushed.
    EXPECT_EQ(PlaceOf(worker), 'A');
    EXPECT_FLOAT_EQ(worker.GetTransform().Position().y, 0.3f) << "each has a place of his own there";
    EXPECT_EQ(worker.GetWorkerState(), EWorkerState::Free);
    worker.GoToSpawnPoint(PointAt('B').Position());
    Run(0.5);
    // If the pace of the rush had stayed with him, he would be further on than this.
    EXPECT_NEAR(worker.GetTransform().Position().x, 0.5, 0.25) << "at his own speed again";
}

TEST_F(WorkerTest, FinishesHisWorkBeforeHeIsBroughtHome) {
    auto& worker = MakeWorker('D');
    Tasks().TryPushTask(MakeBush('F'), false);
    Run(1.5);
    // Closes the way home while he is busy at the bush.
    Put<FakeTarget>('C', true);
    Run(0.1);
    EXPECT_EQ(PlaceOf(worker), 'E');
    // Known as blocked at once, but he keeps his place until the work is done. Two seconds later
    // the food is there and so is he, at home.
    EXPECT_TRUE(worker.IsWorkerBlocked());
    Run(2);
    EXPECT_EQ(Food(), 2);
    EXPECT_EQ(PlaceOf(worker), 'A');
}

// Such a level would otherwise bring him home for ever, all in one frame.
TEST_F(WorkerTest, StaysWhereHeIsIfHisPlaceAtHomeIsTaken) {
    auto& worker = MakeWorker('D');
    worker.GoToSpawnPoint(PointAt('E').Position());
    Run(2);
    // Home is taken before C closes. The other way round, there would be a moment in which he
    // could still be brought there.
    Put<FakeTarget>('A', true);
    Put<FakeTarget>('C', true);
    Run(1);
    EXPECT_EQ(worker.GetWorkerState(), EWorkerState::Free);
    // Exactly one line in a whole second of frames: the attempt is given up and not repeated.
    EXPECT_EQ(log.CountOf("cannot be brought home"), 1);
}

TEST_F(WorkerTest, NeedNotBeBroughtHomeFromHisDoor) {
    auto& worker = MakeWorker('D');
    worker.GoToSpawnPoint(PointAt('E').Position());
    Run(2);
    worker.GoToSpawnPoint(PointAt('H').Position());
    Run(6);
    Put<FakeTarget>('C', true);
    Run(1);
    // C closes here too, but standing at H he needs no rescue, so there is no attempt that could
    // fail.
    EXPECT_EQ(log.CountOf("cannot be brought home"), 0);
}

TEST_F(WorkerTest, LeavesAsHeCameWhenHisRushHomeIsCutShort) {
    auto& worker = MakeWorker('D');
    worker.GoToSpawnPoint(PointAt('F').Position());
    Run(3);
    Put<FakeTarget>('C', true);
    // Just long enough for the rush to begin, not to end.
    Run(0.02);
    worker.CancelTask();
    const float x = worker.GetTransform().Position().x;
    worker.GoToSpawnPoint(PointAt('F').Position());
    Run(0.1);
    // At one unit a second he makes about 0.1 in this time, which leaves room within 0.3.
    EXPECT_NEAR(worker.GetTransform().Position().x, x, 0.3);
}

TEST_F(WorkerTest, LeavesTheRewardThereWithoutAHome) {
    saves.Active().SetIsReturnHome(true);
    // Without a home there is nowhere to carry the reward, so the food counts after 3 seconds,
    // when a worker with a home would still be carrying it.
    MakeWorker('D', false);
    Tasks().TryPushTask(MakeBush('F'), false);
    Run(3);
    EXPECT_EQ(Food(), 2);
}

}  // namespace
}  // namespace Game::Level
