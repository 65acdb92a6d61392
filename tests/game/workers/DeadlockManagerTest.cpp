/*
 * Checks when the game gives the player resources because nothing on the map can provide them any
 * more. Real registries and managers run around one idle worker and one hut. `Add` puts targets
 * with a cost and a yield on the map, and `Wait` lets two seconds pass and answers the stock,
 * which shows whether help came and how much.
 */
#include "game/workers/tasks/DeadlockManager.h"

#include "game/core/flow/PlayedLevel.h"
#include "game/shared/GameSignals.h"
#include "game/workers/registries/BuildingManager.h"
#include "game/workers/registries/InteractableManager.h"
#include "game/workers/registries/WorkerManager.h"
#include "game/workers/tasks/CancelManager.h"
#include "game/workers/tasks/ResourceManager.h"
#include "game/workers/tasks/TaskManager.h"
#include "tests/game/workers/TestLevel.h"

namespace Game::Level {

using enum Entities::EResourceType;

// The hut stands at A, everything else around B.
struct Crossing : TestLevel {
    // The paths are made in a base class because `workers` and `tasks` take `*graph` as fields of
    // the derived fixture, before its constructor body runs.
    Crossing() {
        MakePaths({{"A", {0, 0}}, {"B", {1, 0}}, {"C", {1, 1}}, {"D", {2, 0}}}, {"AB", "BC", "BD"});
    }
};

class DeadlockManagerTest : public Crossing {
protected:
    DeadlockManagerTest() {
        engine.BindInstance(clock);
        engine.BindInstance(level);
        engine.Signals().Declare<Managers::GameManager::GameStateChangedSignal>();
        engine.Signals().Declare<ResourceChangedSignal>();
        engine.Signals().Declare<TaskCreatedSignal>();
        engine.Signals().Declare<TaskRemovedSignal>();
        engine.Signals().Declare<WorkerCreatedSignal>();
        engine.Signals().Declare<WorkerFreeSignal>();
        engine.Signals().Declare<StartBonusSignal>();
        engine.Signals().Declare<InteractableCreatedSignal>();
        engine.Signals().Declare<InteractableDestroyedSignal>();
        // Worker and hut are registered directly, while targets are announced by signal in `Add`.
        workers.RegisterWorker(Put<FakeWorker>('B', false));
        buildings.RegisterBuilding(Put<FakeHut>('A', true));
        interactables.Initialize();
        deadlocks.Initialize();
        // Play begins last, after both managers are initialized and can have subscribed.
        signals.Fire(Managers::GameManager::GameStateChangedSignal{
            Managers::GameManager::GameState::Gameplay, Managers::GameManager::GameState::PreGameplay});
    }
    FakeTarget& Add(char point, ResourceStacks cost, ResourceStacks give) {
        auto& target = Put<FakeTarget>(point, true);
        target.balance.Cost = std::move(cost);
        target.balance.Give = std::move(give);
        target.balance.WorkerCount = 1;
        // Sent after the balance is filled in, so whoever hears it sees the final cost and yield.
        signals.Fire(InteractableCreatedSignal{target});
        return target;
    }
    ResourceStacks Wait() {
        // Eight ticks of a quarter second.
        for (int i = 0; i < 8; ++i) {
            clock.Advance(0.25);
            deadlocks.Tick();
        }
        return stock.GetStack();
    }

    Managers::LevelSettingsManager::PlayedLevel level;
    // The managers below take references to one another, so their order is that of their
    // dependencies: `deadlocks` uses `workers`, `tasks` and `stock` and comes last.
    ResourceManager stock{signals, {}};
    BuildingManager buildings;
    InteractableManager interactables{signals};
    WorkerManager workers{signals, *graph, world, world.CreateObject("Level"), WorkerPrefabs()};
    CancelManager commands{signals, clock, Engine::Lazy<ITaskManager>(engine), nullptr, level};
    TaskManager tasks{workers, *graph, buildings, stock, commands, signals, clock, TaskManagerSettings()};
    DeadlockManager deadlocks{signals, clock, level, interactables, workers, tasks, stock, nullptr};
};

TEST_F(DeadlockManagerTest, GivesWhatNothingProvidesAnyMore) {
    stock.Push({{2, Wood}});
    Add('D', {{5, Wood}, {1, Food}}, {});
    // Two wood are there and five are needed, so three are added, and one food.
    EXPECT_EQ(Wait(), (ResourceStacks{{5, Wood}, {1, Food}})) << "all that is missing, and no more";
    stock.Pop({{5, Wood}, {1, Food}});
    auto& bush = Add('C', {}, {{1, Food}});
    // The bush costs nothing and gives food, so no help comes, although wood still has no source.
    EXPECT_EQ(Wait(), (ResourceStacks{{0, Wood}, {0, Food}})) << "there is still something to do";
    bush.isInteractable = false;
    stock.Push({{1, Wood}});
    // With the bush out of use help comes again: one wood is topped up to five. Wood is the first
    // entry because it was pushed first.
    EXPECT_EQ(Wait()[0].ResourceCount, 5);
}

TEST_F(DeadlockManagerTest, TrustsAButtonThatHasToBeHeld) {
    Add('D', {{5, Wood}}, {});
    // Set after the target was announced but before the first tick, which is when it counts.
    Add('C', {}, {}).cancelType = ECancelCommandType::Hold;
    // No entry at all, not even one with a count of zero: nothing was ever pushed.
    EXPECT_TRUE(Wait().empty());
}

}  // namespace Game::Level
