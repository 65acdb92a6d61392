/*
 * Checks how an order becomes a task, finds workers, is paid for and is paid back. The fixture
 * joins a real task manager to a stock, a path graph and registries on a row of eight points, and
 * notes selected signals as words in one string. A test pushes orders, advances the manager frame
 * by frame with Tick, and plays the worker's part by hand through his state, his remaining time
 * and Finish. What it then compares is the stock, the task each worker holds and the order of the
 * noted words.
 */
#include "game/workers/tasks/TaskManager.h"

#include "game/core/flow/PlayedLevel.h"
#include "game/level/IWorkerHandlerProvider.h"
#include "game/shared/GameSignals.h"
#include "game/workers/registries/BuildingManager.h"
#include "game/workers/registries/WorkerManager.h"
#include "game/workers/tasks/CancelManager.h"
#include "game/workers/tasks/ResourceManager.h"
#include "tests/game/workers/TestLevel.h"

namespace Game::Level {

using enum Entities::EResourceType;
using ETaskStatus::Cancelled, ETaskStatus::Finished, ETaskStatus::Pending, ETaskStatus::Running;

// Only counts the requests for an undo command, which shows how many workers were sent out;
// nothing can be undone with it.
struct FakeCommands final : ICancelCommandFactory {
    void Create(ECancelCommandType, IWorker&, const TaskPointer&) override { ++created; }
    int created = 0;
};

class DropTarget final : public FakeTarget, public IDroppableTarget {
public:
    DropTarget() { balance.HandleType = EHandleType::DragAndDrop; }
    bool IsDroppableState() const override { return true; }
};

BRENNVALE_COMPONENT(DropTarget, FakeTarget);

// The hut stands at A, at the left end of a row of waypoints.
class TaskManagerTest : public TestLevel {
protected:
    // Each signal is declared before anything subscribes to it, and all of them before the
    // managers are built. The hut is registered before the task manager exists, so the workers
    // have a home from the first order on.
    TaskManagerTest() {
        signals.Declare<WorkerCreatedSignal>();
        signals.Declare<Managers::GameManager::GameStateChangedSignal>();
        signals.Declare<ResourceChangedSignal>();
        signals.Declare<TaskFirstWorkerAssignedSignal>();
        Note<TaskCreatedSignal>("created");
        Note<TaskRemovedSignal>("removed");
        Note<TaskCreationFailedNotEnoughResourcesSignal>("no resources");
        Note<TaskCreationFailedNotEnoughWorkersSignal>("no workers");
        Note<TaskCreationFailedNotEnoughFreeWorkersSignal>("no free workers");
        Note<TaskCreationFailedPathBlockedSignal>("no path");
        signals.Declare<TaskStatusChangedSignal>();
        signals.Subscribe<TaskStatusChangedSignal>(life, [this](auto& signal) {
            // Other changes of status leave no trace in the events, so a test that expects an
            // exact string sees only the endings.
            if (signal.ETaskStatus == Finished) events += "finished ";
        });
        MakeRow(8);
        level = &world.CreateObject("Level");
        workers = std::make_unique<WorkerManager>(signals, *graph, world, *level, WorkerPrefabs());
        buildings.RegisterBuilding(Put<FakeHut>('A', true));
        tasks = std::make_unique<TaskManager>(*workers, *graph, buildings, stock, commands, signals, clock,
                                              TaskManagerSettings());
        tasks->Initialize();
    }

    template <class Signal>
    void Note(const char* name) {
        signals.Declare<Signal>();
        // Keeps the bare pointer to the name, so callers have to pass a string literal. Each word
        // is followed by a blank, and so the expected strings end in one too.
        signals.Subscribe<Signal>(life, [this, name](auto&) { (events += name) += " "; });
    }

    FakeWorker& AddWorker(char point) {
        // A worker is put at the point without occupying it, whereas a target does occupy its
        // point and can close the way for others.
        auto& worker = Put<FakeWorker>(point, false);
        workers->RegisterWorker(worker);
        return worker;
    }
    template <class T = FakeTarget>
    T& AddTarget(char point, ResourceStacks cost = {}, int workerCount = 1) {
        auto& target = Put<T>(point, true);
        target.balance.Cost = std::move(cost);
        target.balance.WorkerCount = workerCount;
        return target;
    }
    // Makes him busy without giving him a task. The time is what he still needs: in these tests
    // 0.5 or 1 passes for soon free, and 5 does not.
    void MakeBusy(FakeWorker& worker, float lastTime) {
        worker.state = EWorkerState::Busy;
        worker.lastTime = lastTime;
    }
    // As the primary worker does at the end of his steps.
    void Finish(FakeWorker& worker) {
        // The status has to be set while the worker still holds the task; with the pointer cleared
        // first there would be nothing to finish. The object stays on its point, and a test that
        // needs the point free detaches it.
        tasks->SetTaskStatus(worker.task, Finished);
        worker.task = nullptr;
        worker.state = EWorkerState::Free;
    }
    void Tick(int frames = 1) {
        for (int i = 0; i < frames; ++i) tasks->Tick();
    }
    // Hands over the words and empties the string in one step, so the next check sees only what
    // has happened since.
    std::string TakeEvents() { return std::exchange(events, {}); }

    Engine::Lifetime life;
    std::string events;
    // Set only by the table of refusals at the end; the other tests have a local worker of the
    // same name.
    FakeWorker* worker = nullptr;
    Engine::Object* level = nullptr;
    BuildingManager buildings;
    ResourceManager stock{signals, {}};
    FakeCommands commands;
    std::unique_ptr<WorkerManager> workers;
    // Declared last and so destroyed first, before the workers, commands, stock and buildings it
    // was built with.
    std::unique_ptr<TaskManager> tasks;
};

TEST_F(TaskManagerTest, PaysWhenTheWorkerSetsOutAndPaysBackWhatWasPaid) {
    stock.Push({{5, Wood}});
    auto& worker = AddWorker('B');
    auto& target = AddTarget('D', {{2, Wood}});
    EXPECT_TRUE(tasks->TryPushTask(target, false));
    EXPECT_FALSE(tasks->TryPushTask(target, false));
    EXPECT_EQ(TakeEvents(), "created ") << "a second order for the same object is refused silently";
    EXPECT_EQ(stock.GetResourceCount(Wood), 5);

    // The price changes between order and departure to show which one counts. The order takes
    // nothing, departure takes the 3 valid then, leaving 5 - 3 = 2, and the later price of 1 does
    // not reduce what is paid back.
    target.balance.Cost = {{3, Wood}};
    Tick();
    EXPECT_EQ(worker.task, tasks->GetTaskForTarget(target));
    EXPECT_EQ(stock.GetResourceCount(Wood), 2);

    target.balance.Cost = {{1, Wood}};
    EXPECT_TRUE(tasks->TryCancelTask(target));
    EXPECT_EQ(stock.GetResourceCount(Wood), 5);
    EXPECT_EQ(worker.cancelled, 1);
    // Cancelling pays back and frees the worker at once, but the task leaves the list only with
    // the next frame.
    Tick();
    EXPECT_EQ(TakeEvents(), "removed ");
    EXPECT_FALSE(tasks->IsHaveAnyRunningTasks());
}

TEST_F(TaskManagerTest, CancelsOnlyWhatMayAndHasNotEnded) {
    stock.Push({{2, Wood}});
    auto& worker = AddWorker('B');
    auto& target = AddTarget('D', {{2, Wood}});
    // Nothing has been ordered yet, so there is nothing to cancel.
    EXPECT_FALSE(tasks->TryCancelTask(target));
    tasks->TryPushTask(target, true);
    Tick();
    EXPECT_FALSE(tasks->TryCancelTask(target)) << "ordered so that it cannot be cancelled";
    // Lifts the lock of this one task, so that the next refusal can come only from the switch for
    // all tasks.
    worker.task->SetIgnoreCancel(false);
    tasks->ToggleCancel(false);
    EXPECT_FALSE(tasks->TryCancelTask(target));
    tasks->ToggleCancel(true);

    // A finished task keeps its price: a refund now would give the player both the reward and the
    // wood.
    Finish(worker);
    EXPECT_FALSE(tasks->TryCancelTask(target)) << "its reward is paid already";
    EXPECT_EQ(stock.GetResourceCount(Wood), 0);
}

TEST_F(TaskManagerTest, PaysNothingBackForWhatTheObjectEndsItself) {
    stock.Push({{2, Wood}});
    auto& worker = AddWorker('B');
    auto& target = AddTarget('D', {{2, Wood}});
    tasks->TryPushTask(target, false);
    Tick();
    // A task in this state no longer counts as running. It can still be cancelled, but its 2 wood
    // stay spent.
    tasks->SetTaskStatus(worker.task, ETaskStatus::WaitingCancel);
    EXPECT_FALSE(tasks->IsHaveAnyRunningTasks());
    EXPECT_TRUE(tasks->TryCancelTask(target));
    EXPECT_EQ(stock.GetResourceCount(Wood), 0);
}

TEST_F(TaskManagerTest, AtTheEndPaysBackOnceWhatWasNotFinished) {
    stock.Push({{10, Wood}});
    auto& first = AddWorker('B');
    // The stock goes from 10 to 9 for a task that is finished, to 7 for the dropped worker and to
    // 4 for the second worker. The order for 4 wood finds nobody free and pays nothing.
    tasks->TryPushTask(AddTarget('D', {{1, Wood}}), false);
    Tick();
    Finish(first);
    ASSERT_TRUE(tasks->TryPushDropTask(AddTarget<DropTarget>('D', {{2, Wood}}), first));
    auto& second = AddWorker('C');
    tasks->TryPushTask(AddTarget('D', {{3, Wood}}), false);
    Tick(2);
    tasks->SetTaskStatus(second.task, Running);
    second.lastTime = 0.5f;
    ASSERT_TRUE(tasks->TryPushTask(AddTarget('D', {{4, Wood}}), false));
    Tick(2);
    EXPECT_EQ(stock.GetResourceCount(Wood), 4) << "who waits has not paid";

    // Pays back 2 and 3, which makes 9; the 1 wood of the finished task stays spent. The frames
    // that follow clear the list and must not pay a second time.
    tasks->CancelAll();
    EXPECT_EQ(stock.GetResourceCount(Wood), 9);
    Tick(5);
    EXPECT_EQ(stock.GetResourceCount(Wood), 9);
    EXPECT_TRUE(tasks->GetCurrentTasks().empty());
}

TEST_F(TaskManagerTest, SendsOneWorkerAFrameToATaskForSeveral) {
    AddWorker('B');
    AddWorker('C');
    auto& target = AddTarget('E', {}, 2);
    tasks->TryPushTask(target, false);
    // Only one worker is assigned in a frame, even though both are free. The second follows within
    // the next three, and each departure asks for one undo command.
    Tick();
    EXPECT_EQ(tasks->GetTaskForTarget(target)->GetAssignedWorkersCount(), 1);
    Tick(3);
    EXPECT_EQ(tasks->GetTaskForTarget(target)->GetAssignedWorkersCount(), 2);
    EXPECT_EQ(commands.created, 2);
}

TEST_F(TaskManagerTest, KeepsAFreeWorkerFromNothingThatCanBeDone) {
    auto& worker = AddWorker('B');
    auto& producer = AddTarget('H');
    // The expected 6 wood cover both orders of 2 that follow, so they are accepted with an empty
    // stock.
    producer.balance.Give = {{6, Wood}};
    tasks->TryPushTask(producer, false);
    std::vector<FakeTarget*> poor{&AddTarget('D', {{2, Wood}}), &AddTarget('E', {{2, Wood}})};
    for (auto* target : poor) {
        // Both stand in the row, D in front of E. Without this the target at D would close the way
        // to E.
        target->checksPath = false;
        EXPECT_TRUE(tasks->TryPushTask(*target, false)) << "the wood is about to come";
    }
    // It does not come after all.
    tasks->TryCancelTask(producer);
    Tick(5);
    EXPECT_EQ(worker.task, nullptr);
    EXPECT_FALSE(tasks->IsHaveAnyRunningTasks()) << "or nobody would look for a deadlock";

    // The two unpaid orders are older, yet they must not hold the worker back from one that costs
    // nothing.
    auto& bush = AddTarget('C');
    tasks->TryPushTask(bush, false);
    Tick();
    EXPECT_EQ(worker.task, tasks->GetTaskForTarget(bush));

    // There is wood for both waiting orders but only one worker, so 4 - 2 = 2 remain.
    stock.Push({{4, Wood}});
    Finish(worker);
    graph->ToggleGameObjectAttachment(PointAt('C'), bush.GetObject(), false);
    Tick(3);
    EXPECT_NE(worker.task, nullptr);
    EXPECT_EQ(stock.GetResourceCount(Wood), 2) << "one of them is served now";
}

TEST_F(TaskManagerTest, ReleasesTheWorkersOfAWaitingTaskWhoseWayHomeCloses) {
    stock.Push({{2, Wood}});
    auto& free = AddWorker('C');
    auto& busy = AddWorker('B');
    auto& target = AddTarget('E', {{2, Wood}}, 2);
    tasks->TryPushTask(target, false);
    MakeBusy(busy, 0.5f);
    // The task wants two workers. One has set out and the price is paid, while the task still
    // waits for the busy one.
    Tick(2);
    EXPECT_EQ(free.task, tasks->GetTaskForTarget(target));
    EXPECT_EQ(stock.GetResourceCount(Wood), 0);

    // The new object closes B, between the worker at C and the hut at A. He is released and the
    // wood is back before any frame has passed; only the removal of the task needs one.
    AddTarget('B');
    EXPECT_EQ(free.state, EWorkerState::Free);
    EXPECT_EQ(stock.GetResourceCount(Wood), 2);
    Tick();
    EXPECT_EQ(tasks->GetTaskForTarget(target), nullptr);
}

// Two orders may count on the same goods; one of them then waits, and its player has to learn why.
TEST_F(TaskManagerTest, SaysWhatAnOrderWaitsForWhenItIsGivenAgain) {
    stock.Push({{2, Wood}});
    AddWorker('B');
    AddWorker('C');
    auto& first = AddTarget('E', {{2, Wood}});
    auto& second = AddTarget('F', {{2, Wood}});
    // Both are accepted because each order alone could be paid with the 2 wood. The first to set
    // out takes them all, and the second stays in the list.
    EXPECT_TRUE(tasks->TryPushTask(first, false));
    EXPECT_TRUE(tasks->TryPushTask(second, false));
    Tick(2);
    TakeEvents();
    // An order that is under way is refused without a word. The one still waiting is refused too,
    // but names what it lacks.
    EXPECT_FALSE(tasks->TryPushTask(first, false));
    EXPECT_EQ(TakeEvents(), "");
    EXPECT_FALSE(tasks->TryPushTask(second, false));
    EXPECT_EQ(TakeEvents(), "no resources ");
}

TEST_F(TaskManagerTest, DropsAWaitingTaskThatSomebodyFinished) {
    auto& worker = AddWorker('B');
    auto& target = AddTarget('E');
    tasks->TryPushTask(target, false);
    MakeBusy(worker, 0.5f);
    Tick();
    // Ends the task while it still waits for a worker. If it stayed in the list, the target would
    // count as ordered for good and could not be ordered again.
    tasks->SetTaskStatus(tasks->GetTaskForTarget(target), Finished);
    Tick();
    EXPECT_TRUE(tasks->CheckTaskNotDuplicated(target));
}

TEST_F(TaskManagerTest, SendsOneMoreWorkerWithEachTap) {
    stock.Push({{1, Wood}});
    for (char point : {'B', 'C', 'D'}) AddWorker(point);
    auto& target = AddTarget('F', {{1, Wood}}, 2);
    // Each call sends one worker without waiting for a frame. The third is refused although
    // somebody is still free, as the target has room for two.
    EXPECT_TRUE(tasks->TryPushManyWorkerTask(target));
    EXPECT_TRUE(tasks->TryPushManyWorkerTask(target));
    EXPECT_FALSE(tasks->TryPushManyWorkerTask(target));
    EXPECT_EQ(TakeEvents(), "created ");
    EXPECT_EQ(stock.GetResourceCount(Wood), 0) << "paid once";

    // The refund of a task ended by its status comes with the next frame, and there is one refund
    // just as there was one payment.
    tasks->SetTaskStatus(tasks->GetManyWorkerTask(target), Cancelled);
    Tick();
    EXPECT_EQ(stock.GetResourceCount(Wood), 1);
    EXPECT_EQ(TakeEvents(), "removed ");
}

TEST_F(TaskManagerTest, CallsOffWhoWorksOnWhatHasGone) {
    const FakeWorker* crew[] = {&AddWorker('B'), &AddWorker('C')};
    auto& rock = AddTarget('F');
    // The boulder at E will stand in front of the rock at F, so the way must not matter for this
    // order.
    rock.checksPath = false;
    auto& boulder = AddTarget('E', {}, 2);
    tasks->TryPushTask(rock, false);
    Tick();
    tasks->TryPushManyWorkerTask(boulder);
    for (auto* worker : crew) ASSERT_EQ(worker->state, EWorkerState::Busy);
    // Both kinds of order are tried, one from the queue and one sent by a tap. The manager has to
    // free their workers although the targets can no longer be asked.
    for (auto* target : {&rock, &boulder}) target->GetObject().Destroy();
    world.DestroyMarked();
    Tick(2);
    for (auto* worker : crew) EXPECT_EQ(worker->state, EWorkerState::Free);
    EXPECT_FALSE(tasks->IsHaveAnyRunningTasks());
}

TEST_F(TaskManagerTest, FinishesAFastTaskInTheNextFrameAndTakesItOnce) {
    stock.Push({{5, Food}});
    auto& target = AddTarget('D', {{2, Food}});
    // No worker is added in this test: a fast task starts its target without one. It is paid and
    // started once, and the second order is refused while the first is pending.
    EXPECT_TRUE(tasks->TryPushFastTask(target));
    EXPECT_FALSE(tasks->TryPushFastTask(target));
    Tick(2);
    EXPECT_EQ(stock.GetResourceCount(Food), 3);
    EXPECT_EQ(target.started, 1);
    EXPECT_EQ(TakeEvents(), "created removed ");
}

TEST_F(TaskManagerTest, CallsNobodyAwayFromHisWork) {
    stock.Push({{2, Wood}});
    auto& worker = AddWorker('C');
    auto& trunk = AddTarget('D', {{2, Wood}});
    auto& mill = AddTarget<DropTarget>('B');
    tasks->TryPushTask(trunk, false);
    Tick();
    TakeEvents();
    // With 5 to go he counts as busy for long. Neither a call nor a direct drop may take him off
    // the trunk, whose price stays paid.
    worker.lastTime = 5;
    EXPECT_FALSE(tasks->TryPushRedropTask(mill));
    EXPECT_EQ(TakeEvents(), "no free workers ");
    EXPECT_FALSE(tasks->TryPushDropTask(mill, worker));
    EXPECT_EQ(worker.task, tasks->GetTaskForTarget(trunk));
    EXPECT_EQ(stock.GetResourceCount(Wood), 0);

    worker.lastTime = 0.5f;
    // With 0.5 to go he is promised to the mill but keeps his present task. The promise fills the
    // only place there and also makes him unavailable for other orders.
    EXPECT_TRUE(tasks->TryPushRedropTask(mill));
    EXPECT_FALSE(tasks->TryPushRedropTask(mill)) << "his place is taken";
    EXPECT_FALSE(tasks->TryPushTask(AddTarget('C'), false)) << "he has something to do next";
    Tick(2);
    EXPECT_EQ(worker.task->GetTarget(), &trunk) << "he ends his work first";
    Finish(worker);
    Tick();
    ASSERT_TRUE(worker.task);
    EXPECT_EQ(worker.task->GetTarget(), &mill);
}

TEST_F(TaskManagerTest, GivesUpACallWhoseRoadHasClosed) {
    auto& worker = AddWorker('C');
    auto& mill = AddTarget<DropTarget>('F');
    auto& bush = AddTarget('B');
    tasks->TryPushTask(bush, false);
    Tick();
    worker.lastTime = 0.5f;
    ASSERT_TRUE(tasks->TryPushRedropTask(mill));
    // Closes the road between the worker at C and the mill at F after the call was accepted. The
    // call is not given up while he works, only once he would have to set out.
    auto& rocks = AddTarget('D');
    Tick(2);
    EXPECT_TRUE(tasks->GetManyWorkerTask(mill)) << "he is still at work";
    TakeEvents();
    Finish(worker);
    Tick(2);
    // The first removal is that of the finished bush or of the failed call, the second that of the
    // other; both have to go, or the mill would stay taken.
    EXPECT_EQ(TakeEvents(), "finished no path removed removed ");
    EXPECT_FALSE(tasks->IsHaveAnyRunningTasks());

    graph->ToggleGameObjectAttachment(PointAt('B'), bush.GetObject(), false);
    graph->ToggleGameObjectAttachment(PointAt('D'), rocks.GetObject(), false);
    EXPECT_TRUE(tasks->TryPushRedropTask(mill)) << "the place is free again";
    // No frame has passed since the call: a free worker gets his task within it.
    ASSERT_TRUE(worker.task);
    EXPECT_EQ(worker.task->GetTarget(), &mill);
}

TEST_F(TaskManagerTest, CallsWhoWaitsInAnotherMillIfNobodyIsFree) {
    auto& miller = AddWorker('B');
    auto& mill = AddTarget<DropTarget>('D');
    ASSERT_TRUE(tasks->TryPushRedropTask(mill));
    auto& other = AddTarget<DropTarget>('B');
    EXPECT_FALSE(tasks->TryPushRedropTask(other)) << "he is still on his way";
    // This status marks that he has arrived and waits in the mill. From now on another mill may
    // call him, but the one he is in may not.
    tasks->SetTaskStatus(miller.task, ETaskStatus::WaitingCancel);
    EXPECT_FALSE(tasks->TryPushRedropTask(mill)) << "he is there";

    auto& idle = AddWorker('A');
    // With somebody free, the one who waits in the first mill is left alone.
    EXPECT_TRUE(tasks->TryPushRedropTask(other));
    EXPECT_EQ(miller.task->GetTarget(), &mill);
    // Takes the second worker out of the choice by his type, so that only the waiting miller is
    // left for the third mill.
    idle.type = EWorkerType::Dinosaur;
    auto& third = AddTarget<DropTarget>('C');
    EXPECT_TRUE(tasks->TryPushRedropTask(third));
    EXPECT_EQ(miller.task->GetTarget(), &third);
}

TEST_F(TaskManagerTest, ADroppedWorkerStartsNothingThatTheStockCannotPay) {
    stock.Push({{3, Wood}});
    auto& worker = AddWorker('B');
    auto& workshop = AddTarget<DropTarget>('D', {{2, Wood}});
    ASSERT_TRUE(tasks->TryPushDropTask(workshop, worker));
    // Makes him look free again, so that the next refusal is due to the price: 3 - 2 = 1 wood is
    // left and 2 are wanted.
    worker.state = EWorkerState::Free;
    TakeEvents();

    EXPECT_FALSE(tasks->TryPushDropTask(workshop, worker));
    EXPECT_EQ(TakeEvents(), "no resources ");
    EXPECT_EQ(stock.GetResourceCount(Wood), 1);
}

TEST_F(TaskManagerTest, TheUndoPaysBackAWorkshopBeforeTheWalkThatLedThere) {
    signals.Declare<WorkerFreeSignal>();
    signals.Declare<StartBonusSignal>();
    signals.Declare<StopBonusSignal>();
    signals.Declare<UpdateBonusSignal>();
    const Managers::LevelSettingsManager::PlayedLevel played;
    // The two managers need each other: this one gets the task manager lazily, and the new task
    // manager gets this one in its constructor. The loop closes when the instance is bound below,
    // which has to happen before the undo is used.
    CancelManager undo(signals, clock, Engine::Lazy<ITaskManager>(engine), nullptr, played);
    undo.Initialize();
    // Ends the subscriptions of the first task manager before it is replaced, so that no signal
    // reaches an object that is gone.
    signals.EndSubscriptions(Engine::SignalBus::WholeObject(tasks.get()));
    tasks = std::make_unique<TaskManager>(*workers, *graph, buildings, stock, undo, signals, clock,
                                          TaskManagerSettings());
    engine.BindInstance<ITaskManager>(*tasks);

    stock.Push({{2, Wood}});
    auto& worker = AddWorker('B');
    // Records a walk without a task first, and the paid order comes on top of it. One use of the
    // bonus has to reach that order and give back its 2 wood.
    undo.Create(ECancelCommandType::Move, worker, nullptr);
    ASSERT_TRUE(tasks->TryPushRedropTask(AddTarget<DropTarget>('D', {{2, Wood}})));
    EXPECT_EQ(stock.GetResourceCount(Wood), 0);

    signals.Fire(StartBonusSignal{BonusType::CancelTask});
    Tick(2);
    EXPECT_EQ(worker.task, nullptr);
    EXPECT_EQ(stock.GetResourceCount(Wood), 2);
    EXPECT_FALSE(tasks->IsHaveAnyRunningTasks()) << "no deadlock would ever be noticed";
    EXPECT_FALSE(undo.IsAviability());
}

// A level of its own for each case.
class OneOrder final : public TaskManagerTest {
public:
    using TaskManagerTest::AddTarget, TaskManagerTest::AddWorker, TaskManagerTest::MakeBusy,
        TaskManagerTest::TakeEvents, TaskManagerTest::PointAt;
    using TaskManagerTest::events, TaskManagerTest::graph, TaskManagerTest::stock, TaskManagerTest::tasks,
        TaskManagerTest::worker;
    // The framework leaves this method abstract, so a fixture that is made by hand as a local
    // object has to define it. The constructor does all the wiring, and nothing has to be run.
    void TestBody() override {}
};

TEST(TaskCreation, RefusesWhatCannotBeDoneSoonAndSaysWhy) {
    // The change is applied to a level in which the order would succeed, and the answer is the
    // whole text of the events, so that an extra word fails the case as well.
    struct Case {
        const char* name;
        std::function<void(OneOrder&, FakeTarget&)> change;
        const char* answer;
    };
    // One worker at B, the target at F, and wood for it.
    const Case cases[] = {
        {"all is there", [](auto&, auto&) {}, "created "},
        {"nobody of the type", [](auto&, auto& target) { target.balance.WorkerType = EWorkerType::Dinosaur; },
         "no workers "},
        {"no wood",
         [](auto& test, auto&) {
             test.stock.Pop({{2, Wood}});
         },
         "no resources "},
        {"wood from work that ends soon",
         [](auto& test, auto&) {
             // Empties the stock, so the order can only count on the 2 wood that the bush will
             // give. The bush is then taken off its point, as it would otherwise close the way at
             // C.
             test.stock.Pop({{2, Wood}});
             auto& bush = test.AddTarget('C');
             bush.balance.Give = {{2, Wood}};
             test.tasks->TryPushTask(bush, false);
             // Forgets the word for the helping order, so that only the answer to the tested one
             // remains.
             test.TakeEvents();
             test.graph->ToggleGameObjectAttachment(test.PointAt('C'), bush.GetObject(), false);
         },
         "created "},
        {"two wanted", [](auto&, auto& target) { target.balance.WorkerCount = 2; }, "no free workers "},
        {"busy for long", [](auto& test, auto&) { test.MakeBusy(*test.worker, 5); }, "no free workers "},
        {"busy, but soon free", [](auto& test, auto&) { test.MakeBusy(*test.worker, 1); }, "created "},
        {"soon free, without looking ahead",
         [](auto& test, auto&) {
             test.MakeBusy(*test.worker, 1);
             // The same worker with 1 to go was accepted in the case before; without prediction
             // only who is free now counts.
             test.tasks->DisablePrediction();
         },
         "no free workers "},
        {"soon free, but cut off from home",
         [](auto& test, auto&) {
             test.MakeBusy(*test.worker, 1);
             // He would be done in time, but who cannot get home is not counted as soon free.
             test.worker->isBlocked = true;
         },
         "no free workers "},
        {"a rock on the way", [](auto& test, auto&) { test.AddTarget('D'); }, "no path "},
        {"a rock, but the way does not matter",
         [](auto& test, auto& target) {
             test.AddTarget('D');
             target.checksPath = false;
         },
         "created "},
        {"a rock that is being cleared",
         [](auto& test, auto&) {
             // A rock that already has an order counts as open, so an order for what lies behind
             // it may follow at once.
             test.tasks->TryPushTask(test.AddTarget('D'), false);
             test.TakeEvents();
         },
         "created "},
        {"a second rock behind it",
         [](auto& test, auto&) {
             test.tasks->TryPushTask(test.AddTarget('D'), false);
             // D is being cleared, but C, which lies before it, has no order. One such obstacle is
             // enough to refuse.
             test.AddTarget('C');
             test.TakeEvents();
         },
         "no path "},
    };
    for (auto& [name, change, answer] : cases) {
        SCOPED_TRACE(name);
        // Orders, stock and occupied points would carry over from one case to the next, so each
        // gets a fresh level.
        OneOrder test;
        test.stock.Push({{2, Wood}});
        test.worker = &test.AddWorker('B');
        auto& target = test.AddTarget('F', {{2, Wood}});
        // Runs when wood, worker and target are there but before the order, so that a case can
        // alter any of them.
        change(test, target);
        test.tasks->TryPushTask(target, false);
        EXPECT_EQ(test.events, answer);
    }
}

}  // namespace Game::Level
