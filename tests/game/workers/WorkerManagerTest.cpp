/*
 * Checks how WorkerManager picks a worker for a target and keeps its list of workers. The fakes
 * fix each worker's speed and remaining busy time, so the expected choice can be worked out as
 * busy time plus distance divided by speed. Fields are changed between two choices, which also
 * shows that the manager looks at the present values and not at those of the registration.
 */
#include "game/workers/registries/WorkerManager.h"

#include "tests/game/workers/TestLevel.h"

namespace Game::Level {

// The target stands at H, the end of a row.
class WorkerManagerTest : public TestLevel {
protected:
    WorkerManagerTest() {
        signals.Declare<WorkerCreatedSignal>();
        MakeRow(8);
        // The manager takes the graph by reference, so the row has to exist first. The empty
        // prefabs leave it without a template to create a worker from.
        workers = std::make_unique<WorkerManager>(signals, *graph, world, world.CreateObject("Level"),
                                                  WorkerPrefabs());
        target = &Put<FakeTarget>('H', true);
    }
    // A busyFor of 0 means free. All fields are set before RegisterWorker, so whoever hears of the
    // new worker finds him complete. He is not attached to his point and so does not block it.
    FakeWorker& Add(char point, float speed, float busyFor) {
        auto& worker = Put<FakeWorker>(point, false);
        worker.speed = speed;
        if (busyFor > 0) worker.state = EWorkerState::Busy;
        worker.lastTime = busyFor;
        workers->RegisterWorker(worker);
        return worker;
    }
    // lastTime is the limit on how long a busy worker may still need to be considered at all.
    IWorker* Choose(float lastTime) const {
        return workers->GetPriorityWorker(EWorkerType::Worker, lastTime, *target, workers->GetAllWorkers());
    }

    std::unique_ptr<WorkerManager> workers;
    FakeTarget* target = nullptr;
};

TEST_F(WorkerManagerTest, ChoosesWhoCanBeThereFirst) {
    // B is at 1 and H at 7: six units at speed 2 take 3 seconds, against 4 seconds for the four
    // units from D. At speed 2 the latter takes 2 seconds and wins.
    auto& fast = Add('B', 2, 0);
    auto& near = Add('D', 1, 0);
    EXPECT_EQ(Choose(1), &fast) << "six units at two a second beat four at one";
    near.speed = 2;
    EXPECT_EQ(Choose(1), &near);

    // Half a second of work and one unit of way make 1.5 seconds, still less than 2. With a limit
    // of 0 his half second is too long.
    auto& busy = Add('G', 1, 0.5f);
    EXPECT_EQ(Choose(1), &busy);
    EXPECT_EQ(Choose(0), &near) << "nobody waits for him";
    // G is nearer to H than D, but the one there is busy.
    EXPECT_EQ(workers->GetNearestWorker(EWorkerType::Worker, PointAt('H').Position()), &near);

    busy.type = EWorkerType::Dinosaur;
    EXPECT_EQ(Choose(1), &near);
}

TEST_F(WorkerManagerTest, CountsOnAWorkerWhoIsClearingHisOwnWay) {
    auto& worker = Add('B', 1, 0.5f);
    auto& rock = Put<FakeTarget>('D', true);
    // The rock at D lies between B and H, and without a task nothing says that he will remove it.
    EXPECT_EQ(Choose(1), nullptr);
    // Set directly and not through RunTask; Add has already made him busy.
    worker.task = std::make_shared<Task>(rock, ResourceStacks(), 0.f, false, ETaskType::Sync);
    EXPECT_EQ(Choose(1), &worker);
    Put<FakeTarget>('F', true);
    EXPECT_EQ(Choose(1), nullptr) << "another one lies behind it";
    // The target no longer asks for an open way, so even two obstacles do not rule him out.
    target->checksPath = false;
    EXPECT_EQ(Choose(1), &worker);
}

TEST_F(WorkerManagerTest, KnowsEveryoneOnceAndForgetsWhoIsGone) {
    int created = 0;
    Engine::Lifetime life;
    signals.Subscribe<WorkerCreatedSignal>(life, [&](auto&) { ++created; });
    auto& worker = Add('B', 1, 0);
    // The same worker a second time must neither be announced nor listed again.
    workers->RegisterWorker(worker);
    EXPECT_EQ(created, 1);
    EXPECT_TRUE(workers->HasFreeWorkers(EWorkerType::Worker, 1));
    worker.GetObject().Destroy();
    world.DestroyMarked();
    // Looked at only after DestroyMarked has run, not straight after Destroy.
    EXPECT_TRUE(workers->GetAllWorkers().empty());
    EXPECT_EQ(workers->CreateWorker(EWorkerType::Cloud, 0), nullptr) << "no template";
}

}  // namespace Game::Level
