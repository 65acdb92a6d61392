/*
 * Drives workers of several kinds through the signals that a touch or a new target would cause,
 * and checks where they end up. A test puts up a target with MakeWork, makes a worker, fires input
 * signals or pushes a task, and lets simulated seconds pass with Run. Only then does it read
 * position, state, collider or the noted task statuses, because most effects need frames to show.
 */
#include "engine/physics/Collider.h"
#include "game/workers/dinosaurs/DinosaurHungryView.h"
#include "tests/game/workers/ClanTest.h"

namespace Game::Level {

// Takes workers who are dropped on it.
class Mine final : public FakeTarget, public IDroppableTarget {
public:
    // Never refuses a drop by its state, so when a worker is not taken the reason must lie
    // elsewhere, for instance in his type.
    bool IsDroppableState() const override { return true; }
};
BRENNVALE_COMPONENT(Mine, FakeTarget);

namespace {

class OtherWorkersTest : public ClanTest {
protected:
    // The balance and the collider are in place before the created signal goes out, so whoever
    // listens sees a complete target. HandleType is not set here; a test for dragging sets it on
    // the returned target.
    template <class Target>
    Target& MakeWork(char place, EWorkerType type) {
        auto& target = Put<Target>(place, true);
        target.balance.InteractionTime = 1;
        target.balance.WorkerCount = 1;
        target.balance.WorkerType = type;
        target.GetObject().template Add<Engine::CircleCollider>();
        signals.Fire(InteractableCreatedSignal{target});
        return target;
    }
    void DragTo(WorkerFacade& worker, const Engine::Vec2& position) {
        // Sends the same position in 30 frames of 0.02 s, 0.6 s in all, which gives a worker time
        // to follow the finger instead of expecting him there at once.
        for (int i = 0; i < 30; ++i) {
            signals.Fire(InputPreMovedSignal{&worker.GetObject(), position});
            Run(0.02);
        }
    }
};

TEST_F(OtherWorkersTest, AWorkerHangsOnTheFingerAndWorksWhereHeIsDropped) {
    MakeWork<Mine>('F', EWorkerType::Worker).balance.HandleType = EHandleType::DragAndDrop;
    auto& worker = MakeWorker('B');
    signals.Fire(InputOverSignal{&worker.GetObject()});
    Run(0.02);
    EXPECT_EQ(worker.GetAnimationController().GetState(), EAIAnimationState::Dancing);
    DragTo(worker, {4.6f, 0.3f});
    // A move without an object and a release over the hut stand for a second finger. Only signals
    // that carry the worker's own object may move or drop him.
    signals.Fire(InputPreMovedSignal{nullptr, {1, 0}});
    signals.Fire(InputPreUpSignal{&hut->GetObject()});
    Run(0.1);
    EXPECT_NEAR(worker.GetTransform().Position().x, 4.6, 0.05) << "another finger moved him";
    EXPECT_EQ(worker.GetCurrentTask(), nullptr) << "another finger dropped him";
    signals.Fire(InputPreUpSignal{&worker.GetObject()});
    Run(0.1);
    ASSERT_NE(worker.GetCurrentTask(), nullptr);
    EXPECT_FALSE(worker.GetCollider()->IsEnabled()) << "he is at work";
    // The interaction itself lasts 1 s; the rest of the 3 s leaves room for the way to the mine.
    Run(3);
    EXPECT_EQ(statuses.back(), ETaskStatus::Finished);
    EXPECT_EQ(worker.GetWorkerState(), EWorkerState::Free);
    EXPECT_TRUE(worker.GetCollider()->IsEnabled()) << "he can be picked up again";
}

TEST_F(OtherWorkersTest, AWorkerWhoWasPickedUpOnHisWayGoesOnFromWhereHeIsPutDown) {
    MakeWork<Mine>('F', EWorkerType::Worker).balance.HandleType = EHandleType::DragAndDrop;
    auto& worker = MakeWorker('D');
    // Gives him an older walk to A, which the pick-up has to end. If it survived, he would turn
    // back after the drop.
    worker.GoToSpawnPoint(PointAt('A').Position());
    Run(1.5);
    signals.Fire(InputOverSignal{&worker.GetObject()});
    Run(0.02);
    DragTo(worker, {4.6f, 0.3f});
    signals.Fire(InputPreUpSignal{&worker.GetObject()});
    // Looks at each of 100 frames, 2 s in all, since a look at the end alone could miss a short
    // run backwards.
    for (int i = 0; i < 100; ++i) {
        Run(0.02);
        ASSERT_GT(worker.GetTransform().Position().x, 3.5f) << "he runs back";
    }
}

TEST_F(OtherWorkersTest, AWorkerSlidesBackFromWhereNobodyTakesHim) {
    // The mine wants a dinosaur, while the drag is the same as in the first test. The type alone
    // makes the drop fail.
    MakeWork<Mine>('F', EWorkerType::Dinosaur).balance.HandleType = EHandleType::DragAndDrop;
    auto& worker = MakeWorker('B');
    signals.Fire(InputOverSignal{&worker.GetObject()});
    Run(0.02);
    DragTo(worker, {4.6f, 0.3f});
    signals.Fire(InputPreUpSignal{&worker.GetObject()});
    Run(0.5);
    // He is back at x = 1, the place he was made at, after sliding 3.6 units within 0.5 s.
    EXPECT_NEAR(worker.GetTransform().Position().x, 1, 0.01);
    EXPECT_EQ(worker.GetWorkerState(), EWorkerState::Free);
}

TEST_F(OtherWorkersTest, ADinosaurStaysAWhileAndWalksHome) {
    auto& dinosaur = Make("DinosaurInstaller", "Dinosaur", "WorkerView", 'D');
    Tasks().TryPushTask(MakeWork<FakeTarget>('F', EWorkerType::Dinosaur), false);
    // The work is over by now and the dinosaur counts as free, yet it still stands at E beside the
    // target. Being free and having gone home are two separate steps.
    Run(3);
    EXPECT_EQ(dinosaur.GetWorkerState(), EWorkerState::Free);
    EXPECT_EQ(PlaceOf(dinosaur), 'E');
    Run(5.5);
    EXPECT_EQ(PlaceOf(dinosaur), 'B') << "before its place";
}

TEST_F(OtherWorkersTest, AHungryDinosaurWorksOnceForEachMeal) {
    auto& work = MakeWork<FakeTarget>('F', EWorkerType::DinosaurHungry);
    auto& dinosaur = Make("DinosaurHungryInstaller", "DinosaurHungry", "DinosaurHungryView", 'B');
    // Dereferenced at once, so the prefab must have a hunger provider among its children.
    auto& hunger = *dinosaur.GetObject().FindInChildren<IHungryProvider>(true);
    world.RunStarts();
    Run(1);
    EXPECT_TRUE(hunger.IsHungry());
    EXPECT_FALSE(Tasks().TryPushTask(work, false));

    // One meal buys one task: before it the order is refused, after it the order is accepted.
    hunger.Feed();
    Run(0.3);
    ASSERT_TRUE(Tasks().TryPushTask(work, false));
    Run(5);
    EXPECT_EQ(work.started, 1);
    // Hunger does not return with the end of the work but only later, so the check after 5 s and
    // the one after 10 s expect opposite answers.
    EXPECT_FALSE(hunger.IsHungry()) << "still on its way home";
    Run(5);
    EXPECT_TRUE(hunger.IsHungry());

    // Cancelling a hungry dinosaur must not count as a meal, or a player could get work out of it
    // without feeding it.
    dinosaur.CancelTask();
    Run(1);
    EXPECT_FALSE(Tasks().TryPushTask(work, false)) << "whoever calls it off has not fed it";

    // This was the only target for its type. Once that is gone the dinosaur must stop asking for
    // food that would serve nothing.
    signals.Fire(InteractableDestroyedSignal{work});
    Run(0.5);
    EXPECT_FALSE(hunger.IsHungry()) << "there is nothing left to do";
    EXPECT_EQ(dinosaur.GetWorkerState(), EWorkerState::Free);
}

TEST_F(OtherWorkersTest, AnAdditionalWorkerCannotBeTouchedInHisHut) {
    auto& worker = Make("AdditionalWorkerInstaller", "DroppableWorker", "WorkerView", 'A', true,
                        "AdditionalWorkerFacade");
    auto& mine = MakeWork<Mine>('F', EWorkerType::DroppableWorker);
    // Entering his home switches the collider off, so no touch can pick him up there.
    worker.WorkerEnter(*worker.GetHome());
    EXPECT_FALSE(worker.GetCollider()->IsEnabled());
    Tasks().TryPushTask(mine, false);
    Run(0.1);
    EXPECT_FALSE(worker.GetCollider()->IsEnabled()) << "he is at work";
    worker.CancelTask();
    // No Run comes in between: the collider has to be back by the time CancelTask returns.
    EXPECT_TRUE(worker.GetCollider()->IsEnabled()) << "he has come out";
}

TEST_F(OtherWorkersTest, ACloudFliesToTheNearestWorkAndIsHomeAtOnce) {
    MakeWork<Mine>('F', EWorkerType::Cloud);
    auto& near = MakeWork<FakeTarget>('D', EWorkerType::Cloud);
    auto& cloud = Make("CloudInstaller", "Cloud", "WorkerView", 'A');
    // A touch on the cloud is enough to send it, without a task pushed by the test. It has to
    // choose D over F, as D lies nearer to A.
    signals.Fire(InputPreDownSignal{&cloud.GetObject(), {0, 0}});
    Run(2);
    EXPECT_NEAR(cloud.GetTransform().Position().x, 2, 0.1);
    Run(2.1);
    EXPECT_EQ(near.started, 1);
    EXPECT_EQ(PlaceOf(cloud), 'A');

    // The target is announced as gone, then marked, then really removed, so that the second touch
    // finds F alone. From here on the reference must not be used, which is why the last check
    // reads the noted statuses.
    signals.Fire(InteractableDestroyedSignal{near});
    near.GetObject().Destroy();
    world.DestroyMarked();
    signals.Fire(InputPreDownSignal{&cloud.GetObject(), {0, 0}});
    Run(6);
    EXPECT_EQ(statuses.back(), ETaskStatus::Finished) << "it has found the next one";
}

}  // namespace
}  // namespace Game::Level
