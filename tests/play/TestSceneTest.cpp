/*
 * Plays levels in a scene made for tests, without the menu: two shipped levels, and one put
 * together by hand from a hut and whatever each test adds. TestScene loads or starts the level and
 * gives a finger that taps in it. Objects are found by name or resolved from the level's
 * container, and frames are stepped until tasks, workers or input signals show the result. The
 * order matters: services and bindings come first, then the objects, then Start.
 */
#include "tests/drive/TestScene.h"

#include "engine/assets/Assets.h"
#include "engine/physics/Collider.h"
#include "engine/scene/ObjectTemplate.h"
#include "game/core/flow/LevelSettingsManager.h"
#include "game/level/IPathGraph.h"
#include "game/level/ITaskManager.h"
#include "game/level/ITaskTarget.h"
#include "game/level/IWorker.h"
#include "game/workers/clan/WorkerView.h"
#include "game/workers/tasks/ResourceManager.h"
#include "tests/drive/GameSimulationController.h"
#include "tests/drive/TestContextInstaller.h"
#include "tests/drive/TestInputManager.h"
#include "tests/drive/TestPathUtils.h"
#include "tests/play/GameFixture.h"

namespace {

using Drive::TestContextInstaller;
using namespace Game::Level;

// Levels without the way through the menu.
class TestSceneTest : public GameFixture {
protected:
    // The install function receives the container while TestScene is being made, in time to change
    // bindings before a level is played.
    void BeginScene(const std::function<void(Engine::Container&)>& install = {}) {
        Begin();
        scene = std::make_unique<Drive::TestScene>(Session(), install);
    }

    std::unique_ptr<Drive::TestScene> scene;
};

// He taps whatever comes first, and buys time.
TEST_F(TestSceneTest, TheFirstLevelIsWonByWhoeverTapsAnything) {
    BeginScene([](Engine::Container& root) {
        // The pack is opened before the rebinding that names settings by their path.
        root.Resolve<Engine::Assets>().OpenNow(GAME_CONTENT "/windows/levelpack1_settings");
        TestContextInstaller::RebindLevelSettingsTo(root, "levels/0/Level0SettingsC");
    });
    auto& level = scene->Play(0);
    EXPECT_EQ(Get<Game::Managers::LevelSettingsManager::LevelSettingsManager>().GetLevelSettings().FullTime,
              276)
        << "of another group than the player's";

    auto player = level.Create<Drive::GameSimulationController>();
    // The player is created from the level's container and needs its scene context before Watch
    // runs him.
    player->InjectSceneContext(level);
    EXPECT_TRUE(scene->Watch(*player, 900));
    player->Dispose();
}

TEST_F(TestSceneTest, WhoBuildsATallHouseIsNotLostBehindIt) {
    BeginScene();
    auto& level = scene->Play(29);
    Session().Find("Tutorials")->SetActive(false);
    Session().Step(60);
    Session().Tap({135, 20});
    // Enough wood in stock, so that the task is not held up by a lack of it.
    level.Resolve<IResourceManager>().Push({{.ResourceCount = 20, .ResourceType = EResourceType::Wood}});
    auto& house = *Session().Find("Objects/Hooks");
    auto& tasks = level.Resolve<ITaskManager>();
    auto& work = *house.Find<ITaskTarget>();
    ASSERT_TRUE(tasks.TryPushTask(work, false));
    // A task gets its workers some frames after it is pushed, and the next lines take the first of
    // them.
    Session().Step(3);
    ASSERT_FALSE(tasks.GetTaskForTarget(work)->GetAssignedWorkers().empty());
    // Refers to the worker's object and not to the task's set, so it stays usable after the task
    // is done and gone.
    const auto& worker = (*tasks.GetTaskForTarget(work)->GetAssignedWorkers().begin())->GetObject();
    // The view is a child that can be moved aside while the worker itself stays at his place on
    // the path.
    const auto& view = *worker.FindInChildren<WorkerView>(false);
    const auto isBeside = [&](const Engine::Object& object) {
        // Measured anew at each call, as the house may change while it is built. An object is
        // beside it when its centre is at least about half the width away: for a width of 2, more
        // than 0.99.
        const auto picture = house.Find<IBounds>()->GetBounds();
        const float x = object.GetTransform().Position().x - picture.Center.x;
        return std::abs(x) > picture.Size.x / 2 - 0.01f;
    };
    // Asks for the status of a task that must still exist; the end of the work is told by
    // GetTaskForTarget returning null, as in the wait further down.
    const auto hasBegun = [&] { return tasks.GetTaskForTarget(work)->GetStatus() == ETaskStatus::Running; };
    ASSERT_TRUE(Session().StepUntil(hasBegun, 30));
    Session().Step(60);
    EXPECT_TRUE(isBeside(view.GetObject())) << "at work";

    ASSERT_TRUE(Session().StepUntil([&] { return !tasks.GetTaskForTarget(work); }, 30));
    Session().Step(60);
    EXPECT_TRUE(isBeside(view.GetObject())) << "afterwards";
    EXPECT_FALSE(isBeside(worker)) << "his next way is as long as before";
    const auto seen = view.GetPosition();
    // The collider has to reach the place where he is seen, or a tap on the picture would miss
    // him.
    EXPECT_TRUE(worker.Find<Engine::Collider>()->Overlaps({seen.x, seen.y + 0.5f}, 0)) << "to lift him";

    ASSERT_TRUE(tasks.TryPushTask(*Session().Find("Objects/Tree1")->Find<ITaskTarget>(), false));
    Session().Step(90);
    // On his next way the shift is taken back, and the picture stands on the worker again.
    EXPECT_EQ(view.GetTransform().LocalPosition().x, 0);
}

// Only the hut, what the clan can reach and what it cannot, on the game's own rules.
class HandMadeLevelTest : public TestSceneTest {
protected:
    void SetUp() override {
        // The session and the scene have to exist before the world and the templates can be asked
        // for. The level is made next, since Put needs it as the parent.
        BeginScene();
        auto& world = Session().GetApplication().Services().Resolve<Engine::World>();
        points = TestPathUtils::GetTestWayPoints(world);
        const auto context = scene->Read("templates/GameSceneContext");
        // The display stands below it.
        const Drive::Json content{{"name", "Level"},
                                  {"components", {{{"type", "Context"}, {"scope", "Scene"}}}},
                                  {"children", context["children"]}};
        level = &world.Instantiate(
            *Engine::ObjectTemplate::Parse(content.dump(), "level"),
            {.install = [&](Engine::Container& container) {
                // The resource manager and its signal are set up by hand below, with a
                // ResourceStacks made by default.
                TestContextInstaller::InstallContext(container, context, {"ResourceManagerInstaller"});
                container.Signals().Declare<ResourceChangedSignal>();
                container.Bind<ResourceManager>().As<IResourceManager>().From([](Engine::Container& own) {
                    return std::make_unique<ResourceManager>(own.Signals(), ResourceStacks());
                });
            }});
        Put("WorkerHut", 0);
    }
    // Places a template at a way point and attaches it to the path graph there; the position alone
    // would not tell the graph about it. The point has to be a valid index into points, as it is
    // not checked.
    Engine::Object& Put(const std::string& name, int point) {
        auto& world = level->GetWorld();
        auto source =
            Root().Resolve<Engine::IAssetSource>().Find<Engine::ObjectTemplate>("templates/" + name);
        auto& object = world.Instantiate(*source, {.parent = level, .position = points[point]->Position()});
        level->GetContainer().Resolve<IPathGraph>().ToggleGameObjectAttachment(*points[point], object, true);
        return object;
    }

    Engine::Object* level = nullptr;
    std::vector<WayPoint*> points;
};

TEST_F(HandMadeLevelTest, WorkersGatherWhatTheyCanReach) {
    auto& near = Put("BerryBush", 3);
    auto& far = Put("BerryBush", 7);
    auto& stock = level->GetContainer().Resolve<IResourceManager>();
    // Both bushes are in place before the level starts.
    scene->Start();
    // The far bush is tapped first, so an order that cannot be carried out must not hold up the
    // one after it.
    for (auto* bush : {&far, &near}) {
        const auto area = bush->FindInChildren<Engine::Collider>(false)->GetBounds();
        scene->Finger().Click(Engine::Vec3(area.Center(), 0));
        Session().Step(2);
    }
    // Twenty seconds of game time, long enough for a second bush to count if it could be reached.
    Session().Step(20 * 60);
    EXPECT_EQ(stock.GetResourceCount(EResourceType::Food), 2) << "of one bush";
}

TEST_F(HandMadeLevelTest, TheFingerHoversClicksAndHolds) {
    auto& bush = Put("BerryBush", 3);
    std::string events;
    const Engine::Lifetime life;
    // Subscribes to one kind of signal and writes it down as a word and an object name, or
    // "nothing" when the tap hit no object. The signal type cannot be deduced from the arguments,
    // which is why the calls spell out operator().
    const auto note = [&]<class Signal>(const char* what) {
        Root().Signals().Subscribe<Signal>(life, [&events, what](const Signal& signal) {
            events += what + (signal.GameObject ? signal.GameObject->Name() : "nothing") + " ";
        });
    };
    note.operator()<InputOverSignal>("over ");
    note.operator()<InputOutSignal>("out ");
    note.operator()<InputDownSignal>("down ");
    note.operator()<InputUpSignal>("up ");
    const auto during = [&](int frames) {
        Session().Step(frames);
        // Hands over what was noted and empties the string, so each check sees the events of its
        // own frames.
        return std::exchange(events, {});
    };
    auto& finger = scene->Finger();
    const auto area = bush.FindInChildren<Engine::Collider>(false)->GetBounds();
    const Engine::Vec3 onBush(area.Center(), 0), elsewhere(50, 50, 0);
    // Brings the finger to a known place away from the bush; the events of this click are thrown
    // away.
    finger.Click(elsewhere);
    during(1);

    finger.Click(onBush);
    // A plain click goes down and up within one frame.
    EXPECT_EQ(during(1), "over BerryBush down BerryBush up BerryBush ");
    finger.Click(0.5f, elsewhere);
    EXPECT_EQ(during(1), "out BerryBush down nothing ");
    // A hold of 0.5 seconds is about 30 frames. After 1 and 27 frames the finger is still down,
    // and the 5 that follow bring the release.
    EXPECT_EQ(during(27), "");
    EXPECT_TRUE(finger.IsPointerDown());
    EXPECT_EQ(during(5), "up nothing ");
    EXPECT_FALSE(finger.IsPointerDown());
    finger.Click(0, onBush);
    // A click is carried out by the next frame, so nothing is down right after the call.
    EXPECT_FALSE(finger.IsPointerDown());
    EXPECT_EQ(during(1), "over BerryBush down BerryBush up BerryBush ");

    EXPECT_TRUE(finger.IsObjectAllowed(level));
    finger.SetFilters({&bush});
    // A filter lets through the object and what is below it, but not its parent.
    EXPECT_TRUE(finger.IsObjectAllowed(bush.Children()[0].get()));
    EXPECT_FALSE(finger.IsObjectAllowed(level));

    auto& cover = level->GetWorld().Instantiate(*Engine::ObjectTemplate::Parse(R"({"name": "Cover",
        "components": [{"type": "RectTransform"}, {"type": "Canvas"}], "children": [{"name": "Shade",
        "components": [{"type": "RectTransform", "size": [9000, 9000]}, {"type": "UiImage"}]}]})",
                                                                               "cover"));
    // Lets the canvas take its place and drops the events of that change, so the next click is
    // noted alone.
    during(2);
    finger.Click(onBush);
    EXPECT_EQ(during(1), "down nothing up nothing ") << "covered";
    // Instantiated without a parent, so it is not part of the level and is removed here.
    cover.Destroy();
}

}  // namespace
