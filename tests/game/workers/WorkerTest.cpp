#include <gmock/gmock.h>

#include "engine/audio/AudioDevice.h"
#include "engine/base/Random.h"
#include "engine/physics/ColliderSpace.h"
#include "engine/tween/TweenRunner.h"
#include "game/core/audio/AudioManager.h"
#include "game/core/flow/AlignManager.h"
#include "game/core/flow/PlayedLevel.h"
#include "game/level/Bonuses.h"
#include "game/level/Input.h"
#include "game/workers/ai/AITaskFactory.h"
#include "game/workers/clan/PlayTime.h"
#include "game/workers/clan/WorkerFacade.h"
#include "game/workers/registries/BuildingManager.h"
#include "game/workers/registries/InteractableManager.h"
#include "game/workers/registries/WorkerManager.h"
#include "game/workers/tasks/ResourceManager.h"
#include "game/workers/tasks/TaskManager.h"
#include "tests/game/persistence/SavingRoot.h"
#include "tests/game/workers/TestLevel.h"
#include "tests/support/LogLines.h"
#include "tests/support/TemporaryFolder.h"

namespace Game::Level {

using namespace Managers::GameManager;

namespace {

class NoCancelCommands final : public ICancelCommandFactory {
    void Create(ECancelCommandType, IWorker&, const TaskPointer&) override {}
};

// Real workers in a small valley: the hut H, the place before it A, and a path B C D E F.
class WorkerTest : public TestLevel {
protected:
    WorkerTest() {
        MakePaths({{"H", {0, 1}},
                   {"A", {0, 0}},
                   {"B", {1, 0}},
                   {"C", {2, 0}},
                   {"D", {3, 0}},
                   {"E", {4, 0}},
                   {"F", {5, 0}}},
                  {"HA", "AB", "BC", "CD", "DE", "EF"});
        hut = &Put<FakeHut>('H', true);
        saves.Start();
        DeclareSignals();
        BindServices();
        engine.InjectAll();
        engine.InitializeAll();
        engine.Resolve<IBuildingManager>().RegisterBuilding(*hut);
    }

    void DeclareSignals() {
        signals.Declare<GameStateChangedSignal>();
        signals.Declare<GamePauseChangedSignal>();
        signals.Declare<Managers::AudioManager::AudioSettingsUpdatedSignal>();
        signals.Declare<WorkerCreatedSignal>();
        signals.Declare<WorkerBusySignal>();
        signals.Declare<WorkerFreeSignal>();
        signals.Declare<SpeedInteractUpdatedSignal>();
        signals.Declare<ResourceChangedSignal>();
        signals.Declare<InteractableCreatedSignal>();
        signals.Declare<InteractableDestroyedSignal>();
        signals.Declare<DroppableTargetCreatedSignal>();
        signals.Declare<InputOverSignal>();
        signals.Declare<UpdateBonusSignal>();
        signals.Declare<TaskCreatedSignal>();
        signals.Declare<TaskRemovedSignal>();
        signals.Declare<TaskFirstWorkerAssignedSignal>();
        signals.Declare<TaskStatusChangedSignal>();
        signals.Subscribe<TaskStatusChangedSignal>(
            engine.GetLifetime(), [this](auto& signal) { statuses.push_back(signal.ETaskStatus); });
    }

    void BindServices() {
        engine.BindInstance(clock);
        engine.BindInstance(world);
        engine.BindInstance(world.CreateObject("Level"));
        engine.BindInstance<IPathGraph>(*graph);
        engine.BindInstance(saves.Saves());
        engine.BindInstance(device);
        engine.BindInstance(tweens);
        engine.BindInstance(random);
        engine.BindInstance(colliders);
        engine.BindInstance(gameManager);
        engine.Bind<GamePauseManager>();
        engine.Bind<Managers::AudioManager::AudioSettings>();
        engine.Bind<Managers::AudioManager::AudioManager>();
        engine.Bind<Managers::AlignManager::AlignManager>();
        engine.BindValue(Managers::LevelSettingsManager::PlayedLevel());
        engine.BindValue(TaskManagerSettings());
        engine.BindValue(WorkerPrefabs());
        engine.Bind<ResourceManager>().As<IResourceManager>().From([](Engine::Container& container) {
            return std::make_unique<ResourceManager>(container.Signals(), ResourceStacks());
        });
        engine.Bind<BuildingManager>().As<IBuildingManager>();
        engine.Bind<InteractableManager>().As<IInteractableManager>();
        engine.Bind<WorkerManager>().As<IWorkerManager>();
        engine.Bind<NoCancelCommands>().As<ICancelCommandFactory>();
        engine.Bind<TaskManager>().As<ITaskManager>();
        engine.Bind<WorkTime>();
        engine.Bind<PlayTime>();
        engine.Bind<AITaskFactory>();
    }

    WorkerFacade& MakeWorker(char place, bool hasHome = true) {
        auto content = Engine::ObjectTemplate::Parse(R"({"name": "Worker", "components": [
            {"type": "Context"}, {"type": "WorkerInstaller"}, {"type": "WorkerFacade"}],
            "children": [{"name": "View", "components": [{"type": "WorkerView"}]}]})",
                                                     "Worker");
        auto& object = world.Instantiate(*content, {.position = PointAt(place).Position()});
        auto& worker = *object.Find<WorkerFacade>();
        if (hasHome) worker.WorkerEnter(*hut);
        signals.Fire(GameStateChangedSignal{GameState::Gameplay, GameState::PreGameplay});
        return worker;
    }
    FakeTarget& MakeBush(char place, int workerCount = 1) {
        auto& bush = Put<FakeTarget>(place, true);
        bush.balance.InteractionTime = 1;
        bush.balance.WorkerCount = workerCount;
        ResourceStack food;
        food.ResourceType = EResourceType::Food;
        food.ResourceCount = 2;
        bush.balance.Give = {food};
        return bush;
    }

    void Run(double seconds) {
        for (int i = 0; i < static_cast<int>(seconds * 50 + 0.5); ++i) {
            clock.Advance(0.02);
            engine.Tick();
        }
    }
    char PlaceOf(const WorkerFacade& worker) {
        return graph->GetWayPoint(worker.GetTransform().Position())->GetObject().Name()[0];
    }
    int Food() { return engine.Resolve<IResourceManager>().GetResourceCount(EResourceType::Food); }
    ITaskManager& Tasks() { return engine.Resolve<ITaskManager>(); }

    TestSupport::LogLines log;
    TestSupport::TemporaryFolder folder;
    TestSupport::SavingRoot saves{folder.Path()};
    Engine::AudioDevice device{Engine::AudioOutputKind::Silent};
    Engine::TweenRunner tweens;
    Engine::Random random{1};
    Engine::ColliderSpace colliders;
    GameManager gameManager;
    FakeHut* hut = nullptr;
    std::vector<ETaskStatus> statuses;
};

TEST_F(WorkerTest, WalksWorksAndLeavesTheRewardThere) {
    auto& worker = MakeWorker('A');
    ASSERT_TRUE(Tasks().TryPushTask(MakeBush('F'), false));
    Run(1);
    EXPECT_EQ(worker.GetWorkerState(), EWorkerState::Busy);
    EXPECT_NEAR(worker.GetTransform().Position().x, 1, 0.1) << "one unit a second";
    Run(4.5);
    EXPECT_EQ(Food(), 2);
    EXPECT_EQ(PlaceOf(worker), 'E') << "before the bush";
    EXPECT_EQ(worker.GetWorkerState(), EWorkerState::Free);
    EXPECT_EQ(worker.GetCurrentTask(), nullptr);
    EXPECT_THAT(statuses, testing::ElementsAre(ETaskStatus::Preparing, ETaskStatus::WaitingOthers,
                                               ETaskStatus::Running, ETaskStatus::Finished));
}

TEST_F(WorkerTest, CarriesTheRewardHomeIfTheGameWantsIt) {
    saves.Active().SetIsReturnHome(true);
    auto& worker = MakeWorker('D');
    Tasks().TryPushTask(MakeBush('F'), false);
    Run(3);
    EXPECT_TRUE(worker.IsContainsResources());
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
    Put<FakeTarget>('C', true);
    Run(0.5);
    EXPECT_EQ(PlaceOf(worker), 'A');
    EXPECT_EQ(worker.GetWorkerState(), EWorkerState::Free);
    worker.GoToSpawnPoint(PointAt('B').Position());
    Run(0.5);
    EXPECT_NEAR(worker.GetTransform().Position().x, 0.5, 0.25) << "at his own speed again";
}

TEST_F(WorkerTest, FinishesHisWorkBeforeHeIsBroughtHome) {
    auto& worker = MakeWorker('D');
    Tasks().TryPushTask(MakeBush('F'), false);
    Run(1.5);
    Put<FakeTarget>('C', true);
    Run(0.1);
    EXPECT_EQ(PlaceOf(worker), 'E');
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
    Put<FakeTarget>('A', true);
    Put<FakeTarget>('C', true);
    Run(1);
    EXPECT_EQ(worker.GetWorkerState(), EWorkerState::Free);
    EXPECT_EQ(log.CountOf("cannot be brought home"), 1);
}

TEST_F(WorkerTest, LeavesAsHeCameWhenHisRushHomeIsCutShort) {
    auto& worker = MakeWorker('D');
    worker.GoToSpawnPoint(PointAt('F').Position());
    Run(3);
    Put<FakeTarget>('C', true);
    Run(0.02);
    worker.CancelTask();
    const float x = worker.GetTransform().Position().x;
    worker.GoToSpawnPoint(PointAt('F').Position());
    Run(0.1);
    EXPECT_NEAR(worker.GetTransform().Position().x, x, 0.3);
}

TEST_F(WorkerTest, LeavesTheRewardThereWithoutAHome) {
    saves.Active().SetIsReturnHome(true);
    MakeWorker('D', false);
    Tasks().TryPushTask(MakeBush('F'), false);
    Run(3);
    EXPECT_EQ(Food(), 2);
}

}  // namespace
}  // namespace Game::Level
