/*
 * Checks which orders the player can still take back, and for how long. `Order` puts a new worker
 * on the map and records a command for him, `Pass` moves the clock and ticks, and a bonus signal
 * of type CancelTask asks for the latest command to be undone. What happened shows in the workers'
 * `cancelled` counts and in `stopped`.
 */
#include "game/workers/tasks/CancelManager.h"

#include "game/core/flow/PlayedLevel.h"
#include "game/level/ITaskManager.h"
#include "tests/game/workers/TestLevel.h"

namespace Game::Level {

class CancelManagerTest : public TestLevel {
protected:
    CancelManagerTest() {
        // The signals are declared before the subscription and before `Initialize`, and the row of
        // points has to exist before a test puts anything on it.
        signals.Declare<WorkerFreeSignal>();
        signals.Declare<StartBonusSignal>();
        signals.Declare<StopBonusSignal>();
        signals.Declare<UpdateBonusSignal>();
        signals.Subscribe<StopBonusSignal>(life, [this](auto&) { ++stopped; });
        commands.Initialize();
        MakeRow(2);
    }
    // Each call makes a worker of its own, so the counts tell which order was taken back.
    FakeWorker& Order(ECancelCommandType type, const TaskPointer& task = nullptr) {
        auto& worker = Put<FakeWorker>('A', false);
        commands.Create(type, worker, task);
        return worker;
    }
    void Pass(double seconds) {
        clock.Advance(seconds);
        commands.Tick();
    }

    Engine::Lifetime life;
    int stopped = 0;
    Managers::LevelSettingsManager::PlayedLevel level;
    CancelManager commands{signals, clock, Engine::Lazy<ITaskManager>(engine), nullptr, level};
};

TEST_F(CancelManagerTest, TakesBackTheLatestOrderThatStillCanBe) {
    auto& first = Order(ECancelCommandType::ManyWorker);
    auto& second = Order(ECancelCommandType::ManyWorker);
    auto& third = Order(ECancelCommandType::Uncancel);
    signals.Fire(StartBonusSignal{BonusType::CancelTask});
    EXPECT_EQ(first.cancelled, 0);
    // The third order is newer but cannot be undone, so the search goes on to the second and stops
    // there.
    EXPECT_EQ(second.cancelled, 1);
    EXPECT_EQ(third.cancelled, 0);
    EXPECT_EQ(stopped, 1);

    // Once the first worker is free, his order is no longer worth taking back, and none is left.
    signals.Fire(WorkerFreeSignal{first});
    EXPECT_FALSE(commands.IsAviability());
    signals.Fire(StartBonusSignal{BonusType::CancelTask});
    EXPECT_EQ(stopped, 2) << "also when nothing is left";
}

TEST_F(CancelManagerTest, LetsThePlayerThinkAgainForTenSeconds) {
    Order(ECancelCommandType::Move);
    // Ten seconds exactly is still in time; the limit is passed with the next tenth.
    Pass(10);
    EXPECT_TRUE(commands.IsAviability());
    int updates = 0;
    signals.Subscribe<UpdateBonusSignal>(life, [&](auto&) { ++updates; });
    Pass(0.1);
    Pass(0.1);
    EXPECT_FALSE(commands.IsAviability());
    // Two more ticks but one signal: it tells of the change, not of every tick.
    EXPECT_EQ(updates, 1);

    auto& target = Put<FakeTarget>('B', true);
    // The task carries the time 0, while the clock is at 10.2. Its age counts, not that of the new
    // order, so even a tick of no length removes it.
    auto old = std::make_shared<Task>(target, ResourceStacks(), 0.f, false, ETaskType::Sync);
    Order(ECancelCommandType::Hold, old);
    Pass(0);
    EXPECT_FALSE(commands.IsAviability()) << "its task was ordered long ago";
}

TEST_F(CancelManagerTest, LeavesTasksAloneThatEndedOrCannotBeCancelled) {
    auto& target = Put<FakeTarget>('B', true);
    auto task = std::make_shared<Task>(target, ResourceStacks(), 0.f, true, ETaskType::Sync);
    Order(ECancelCommandType::Task, task);
    EXPECT_FALSE(commands.IsAviability());
    // No tick is needed: the answer follows the task's flag and status at the moment of asking.
    task->SetIgnoreCancel(false);
    EXPECT_TRUE(commands.IsAviability());
    task->SetStatus(ETaskStatus::Finished, 0);
    EXPECT_FALSE(commands.IsAviability());
}

}  // namespace Game::Level
