/*
 * Plays the gallery levels 90 to 94 and checks how the objects on the map react to taps, workers,
 * time and pauses. A test opens a level with Play, taps objects by name, steps the session long
 * enough for workers to walk and work, then reads the outcome from state names, looks, stock or
 * way points. Sixty steps make one second of the game, so 20 * 60 is twenty seconds. Many waits
 * just leave time enough, but those for the bush, the raft and the broken pieces are meant to hit
 * certain moments.
 */
#include "engine/assets/Assets.h"
#include "engine/audio/AudioClip.h"
#include "engine/render/Camera.h"
#include "engine/scene/Scene.h"
#include "engine/ui/Label.h"
#include "engine/ui/UiImage.h"
#include "game/core/flow/CameraManager.h"
#include "game/core/flow/GamePauseManager.h"
#include "game/level/Goals.h"
#include "game/level/IInteractableTarget.h"
#include "game/level/IPathGraph.h"
#include "game/level/IResourceManager.h"
#include "game/level/IStateController.h"
#include "game/level/IWorkerHandlerProvider.h"
#include "game/level/IWorkerManager.h"
#include "game/level/TaskSignals.h"
#include "game/level/WayPoint.h"
#include "game/shared/DevModeSignals.h"
#include "tests/play/GalleryLevelFixture.h"
#include "tests/support/LogLines.h"

namespace Game::Managers {
using Game::Level::EResourceType;

class MapObjectsTest : public GalleryLevelFixture {
protected:
    // The level waits in PreGameplay for a tap, so the tap has to come after Settle and before the
    // wait for Gameplay.
    void Play(int galleryLevel) {
        Open(galleryLevel);
        Await(GameState::PreGameplay);
        Settle();
        Session().Tap(Engine::Vec2(135, 240));
        Await(GameState::Gameplay);
    }
    // Empty once the object has gone.
    std::string StateOf(const std::string& name) {
        // An object without a state controller gives an empty string too, and so does a misspelt
        // name.
        auto* object = Session().Find("Objects/" + name);
        auto* controller = object ? object->Find<Game::Level::IStateController>() : nullptr;
        return controller ? controller->GetCurrentState()->GetObject().Name() : "";
    }
    // Which of its looks a source shows.
    std::string LookOf(const std::string& name) {
        // The looks are children of the source's first child, and the first active one counts.
        // Unlike StateOf, this needs the object to exist.
        for (auto& look : Session().Find("Objects/" + name)->Children().front()->Children()) {
            if (look->IsActive()) return look->Name();
        }
        return "";
    }
    int Stock(EResourceType type) {
        auto& level = Session().Find("Objects")->GetContainer();
        return level.Resolve<Game::Level::IResourceManager>().GetResourceCount(type);
    }
};

TEST_F(MapObjectsTest, EachDoesItsOwn) {
    Play(90);
    const TestSupport::LogLines log;
    const int bones = Stock(EResourceType::Bone);
    EXPECT_EQ(StateOf("Mole"), "Left");
    for (auto* name : {"Mole", "Eggs", "Shrine", "Thorns"}) Tap(std::string("Objects/") + name);
    Session().Step(20 * 60);
    EXPECT_EQ(StateOf("Mole"), "Right");
    EXPECT_EQ(StateOf("Eggs"), "");
    EXPECT_EQ(StateOf("Thorns"), "Half");
    EXPECT_EQ(StateOf("Shrine"), "Empty");
    EXPECT_EQ(Stock(EResourceType::Bone), bones + 1);

    for (auto* name : {"ButtonHold", "Beehive"}) Tap(std::string("Objects/") + name);
    Session().Step(20 * 60);
    EXPECT_EQ(StateOf("ButtonHold"), "Held");
    EXPECT_EQ(StateOf("Beehive"), "Hive");
    // The game's own reports have a level; complaints of the engine do not.
    for (auto& line : log.All()) EXPECT_TRUE(line.starts_with("[")) << line;
}

TEST_F(MapObjectsTest, AnObstacleIsPaidForPaysCountsAndOpensTheWay) {
    Play(90);
    int goals = 0;
    Session().Find("Objects")->GetContainer().Signals().Subscribe<Game::Level::GoalCompleteSignal>(
        Session().Find("Objects")->GetLifetime(), [&](auto&) { ++goals; });
    // True once the berries are no longer Ready, so a worker got to them within ten seconds. It is
    // run before and after the boulder goes, to show that the way was shut.
    const auto findBerries = [&] {
        Tap("Objects/Berries");
        Session().Step(10 * 60);
        return LookOf("Berries") != "Ready";
    };
    EXPECT_FALSE(findBerries()) << "they grow behind it";

    const int food = Stock(EResourceType::Food), wood = Stock(EResourceType::Wood);
    const int gems = Stock(EResourceType::HardGem);
    Tap("Objects/Boulder");
    // Two frames are too few for the work to be done, so the 3 food are not taken at its end.
    Session().Step(2);
    EXPECT_EQ(Stock(EResourceType::Food), food - 3) << "paid when he leaves";
    Session().Step(10 * 60);
    EXPECT_EQ(StateOf("Boulder"), "Half");
    EXPECT_EQ(goals, 0);
    // The first visit took the boulder to Half and counted for no goal; the second removes it and
    // brings the single goal signal.
    Tap("Objects/Boulder");
    Session().Step(15 * 60);
    EXPECT_EQ(StateOf("Boulder"), "");
    EXPECT_EQ(Stock(EResourceType::Wood), wood + 2);
    EXPECT_EQ(Stock(EResourceType::HardGem), gems + 1);
    EXPECT_EQ(goals, 1);
    EXPECT_TRUE(findBerries());
}

// It takes 15 seconds.
TEST_F(MapObjectsTest, ABushAndItsBarRestInAPause) {
    Play(90);
    // The fill of the active bar, or -1 when none is shown, which no real fill can be.
    const auto bar = [&]() -> float {
        for (auto& shown :
             Session().Find("GameSceneContext")->FindChild("Canvas/RestoreableBar")->Children()) {
            if (shown->IsActive()) return shown->FindChild("Fill")->Find<Engine::UiImage>()->GetFillAmount();
        }
        return -1;
    };
    Tap("Objects/BerryBush");
    // The clock starts when the bush is seen Bare, so the worker's walk does not count towards the
    // 15 seconds.
    ASSERT_TRUE(Session().StepUntil([&] { return LookOf("BerryBush") == "Bare"; }, 20));
    Session().Step(10 * 60);
    EXPECT_EQ(LookOf("BerryBush"), "Half");
    EXPECT_NEAR(bar(), 10.0 / 15, 0.02);
    auto& pause = Get<Game::Managers::GameManager::GamePauseManager>();
    pause.SetGamePaused(true);
    // Ten seconds of pause leave the fill at 10 / 15, about 0.67; had the bush gone on growing, it
    // would be Ready by now.
    Session().Step(10 * 60);
    EXPECT_NEAR(bar(), 10.0 / 15, 0.02);
    pause.SetGamePaused(false);
    // These 290 frames bring the total to 890 of 900, a fill of about 0.99 while the look is still
    // Half. The next 20 pass 900, and the bar goes.
    Session().Step(4 * 60 + 50);
    EXPECT_EQ(LookOf("BerryBush"), "Half");
    EXPECT_GT(bar(), 0.95);
    Session().Step(20);
    EXPECT_EQ(LookOf("BerryBush"), "Ready");
    EXPECT_EQ(bar(), -1);
}

// There is a boat in this level, so people can be picked up.
TEST_F(MapObjectsTest, ATapOnAWorkerIsForWhatHeStandsAt) {
    Play(91);
    auto& boulder = *Session().Find("Objects/GreatBoulder");
    const auto& team = *boulder.Find<Game::Level::IWorkerHandlerProvider>();
    const auto tapNearest = [&] {
        const auto& view = Get<Game::Managers::CameraManager::MainCamera>().GetView();
        const Engine::Vec2 rock = boulder.GetTransform().Position();
        const auto workers = boulder.GetContainer().Resolve<Game::Level::IWorkerManager>().GetAllWorkers();
        // Looked up anew at each call, since the workers have moved; min needs at least one of
        // them.
        const auto nearest = std::ranges::min(workers, {}, [&](auto* worker) {
            return glm::distance(Engine::Vec2(worker->GetObject().GetTransform().Position()), rock);
        });
        // Where his body hides the rock.
        const auto body =
            Engine::Vec2(nearest->GetObject().GetTransform().Position()) + Engine::Vec2(0, 0.5f);
        // Half a unit from the body towards a point 0.9 above the rock's origin, so the tap lands
        // between the two.
        const auto pixel = view.ToScreen(body + 0.5f * glm::normalize(rock + Engine::Vec2(0, 0.9f) - body));
        // ToScreen counts y from the bottom and Tap from the top of a screen 480 high: 100 becomes
        // 380.
        Session().Tap(Engine::Vec2(pixel.x, 480 - pixel.y));
        Session().Step(5);
    };
    Tap("Objects/GreatBoulder");
    Session().Step(5 * 60);
    ASSERT_EQ(team.GetCurrentWorkerCount(), 1);
    tapNearest();
    EXPECT_EQ(team.GetCurrentWorkerCount(), 2) << "he works";

    ASSERT_TRUE(Session().StepUntil([&] { return StateOf("GreatBoulder") == "Half"; }, 30));
    Session().Step(30);
    ASSERT_EQ(team.GetCurrentWorkerCount(), 0);
    tapNearest();
    EXPECT_EQ(team.GetCurrentWorkerCount(), 1) << "he is free";
}

TEST_F(MapObjectsTest, TeamsTradersAndRaftsWork) {
    Play(91);
    const TestSupport::LogLines log;
    const int wood = Stock(EResourceType::Wood);
    // A tap sends one more worker to shared work, so it is tapped once for each of three.
    for (int i = 0; i < 3; ++i) Tap("Objects/GreatBoulder");
    Session().Step(20 * 60);
    EXPECT_EQ(StateOf("GreatBoulder"), "Half");
    for (auto* name : {"Storage", "Trader"}) Tap(std::string("Objects/") + name);
    Session().Step(25 * 60);
    EXPECT_EQ(Stock(EResourceType::Wood), wood + 2);
    for (auto* name : {"Idol", "Raft", "ToothyPlant"}) Tap(std::string("Objects/") + name);
    Session().Step(30 * 60);
    EXPECT_EQ(StateOf("Idol"), "Roped");
    EXPECT_EQ(StateOf("Raft"), "Right");
    EXPECT_EQ(StateOf("ToothyPlant"), "");
    const int food = Stock(EResourceType::Food);
    Tap("Objects/Boat");
    Session().Step(30 * 60);
    EXPECT_GT(Stock(EResourceType::Food), food);
    for (auto& line : log.All()) EXPECT_TRUE(line.starts_with("[")) << line;
}

TEST_F(MapObjectsTest, WhoIsPulledOutOfTheCampRowsTheBoatOrGoesBackIn) {
    using namespace Game::Level;
    Play(91);
    const auto pixelOf = [&](const std::string& name) {
        auto& view = Get<CameraManager::MainCamera>().GetView();
        const auto pixel = view.ToScreen(Session().Find(name)->GetTransform().Position());
        return Engine::Vec2(pixel.x, 480 - pixel.y);
    };
    auto& clan = Session().Find("Objects")->GetContainer().Resolve<IWorkerManager>();
    // Counts the droppable workers inside a building, so whoever is pulled out is missing here
    // until he is back.
    const auto countInside = [&] {
        auto workers = clan.GetAllWorkers();
        return std::ranges::count_if(workers, [](auto* worker) {
            return worker->GetWorkerType() == EWorkerType::DroppableWorker && worker->IsWorkerInBuilding();
        });
    };
    // Another finger rests on the screen and trembles.
    const auto drag = [&](Engine::Vec2 from, Engine::Vec2 to) {
        // Finger 1 stays down throughout and shifts between x 20 and 21, while finger 2 does the
        // dragging.
        const Engine::Vec2 thumb(20, 300);
        Session().Press(thumb, 1);
        Session().Step(5);
        Session().Press(from, 2);
        // The finger rests on its start for 45 frames before it moves, then covers the way in 20
        // moves of 2 frames; the last, 20 / 20, ends on the target.
        Session().Step(45);
        for (int i = 1; i <= 20; ++i) {
            Session().Move(thumb + Engine::Vec2(i % 2, 0), 1);
            Session().Move(from + (to - from) * (i / 20.f), 2);
            Session().Step(2);
        }
        Session().Release(2);
        Session().Step(5 * 60);
        Session().Release(1);
        Session().Step(2);
    };
    const auto camp = pixelOf("Objects/Camp");
    const auto everybody = countInside();
    EXPECT_GT(everybody, 0);
    for (int i = 0; i < 2; ++i) {
        // Dropped away from the boat, he is back inside after the five seconds; the second round
        // shows that the first left nothing behind.
        drag(camp, {135, 240});
        EXPECT_EQ(countInside(), everybody);
    }
    drag(camp, pixelOf("Objects/Boat"));
    EXPECT_EQ(countInside(), everybody - 1);
    EXPECT_EQ(Session().Find("Objects/Boat")->Find<IWorkerHandlerProvider>()->GetCurrentWorkerCount(), 1);
}

TEST_F(MapObjectsTest, AGreatBoulderCountsForAGoalOnceNoneOfItIsLeft) {
    using namespace Game::Level;
    Play(91);
    bool isCounted = false;
    Engine::Lifetime life;
    auto& boulder = *Session().Find("Objects/GreatBoulder")->Find<IGoalTarget>();
    Session().Find("Objects")->GetContainer().Signals().Subscribe<TaskStatusChangedSignal>(
        life, [&](auto& signal) {
            // IsCountGoals is asked at the very moment a task finishes, and once true the flag
            // stays so.
            if (signal.ETaskStatus == ETaskStatus::Finished) isCounted |= boulder.IsCountGoals();
        });
    for (auto* next : {"Half", "Empty"}) {
        Tap("Objects/GreatBoulder");
        Session().Step(25 * 60);
        EXPECT_EQ(StateOf("GreatBoulder"), next);
        EXPECT_EQ(isCounted, next == std::string("Empty"));
    }
}

TEST_F(MapObjectsTest, WhatIsBrokenUpIsSeenToGo) {
    Play(91);
    const auto countPieces = [&] {
        int count = 0;
        // The pieces are roots of the scene, not children of the boulder, and are told by their
        // name; the comparison adds 1 or 0.
        for (auto& object : Session().Find("Objects")->GetScene()->Roots())
            count += object->Name() == "Farewell";
        return count;
    };
    // Ends the work directly, without workers, so that the frames after it count from the break
    // itself.
    Session()
        .Find("Objects/GreatBoulder")
        ->Find<Game::Level::IInteractableTarget>()
        ->OnInteractionFinished(1);
    EXPECT_EQ(StateOf("GreatBoulder"), "Half");
    Session().Step(10);
    EXPECT_EQ(countPieces(), 2);
    Session().Step(90);
    EXPECT_EQ(countPieces(), 0);
}

TEST_F(MapObjectsTest, AnotherHandForSharedWorkIsOneWorker) {
    Play(91);
    // The boulder comes first and again last: the second tap on work already begun asks for one
    // more worker.
    for (auto* name : {"GreatBoulder", "Storage", "Trader", "Raft", "ToothyPlant", "GreatBoulder"}) {
        Tap(std::string("Objects/") + name);
        Session().Step(10);
    }
    std::string hint;
    auto& hints = *Session().Find("GameSceneContext")->FindChild("Canvas/Hints");
    // The texts are joined, so the test also fails when a second label has something to say.
    for (auto* label : hints.FindAll<Engine::Label>(false)) hint += label->GetText();
    EXPECT_EQ(hint, "0/1");
}

// Work on it was begun and called off: whatever it had planned for later must not come.
TEST_F(MapObjectsTest, ARaftThatIsCalledBackBlocksWhereItStands) {
    Play(91);
    auto& raft = *Session().Find("Objects/Raft");
    auto& graph = raft.GetContainer().Resolve<Game::Level::IPathGraph>();
    // The names of the points the raft blocks, in the order the graph gives them, with a space
    // behind each.
    const auto stands = [&] {
        std::string names;
        for (auto* point : graph.GetWayPoints(raft)) names += point->GetObject().Name() + " ";
        return names;
    };
    auto& work = *raft.Find<Game::Level::IInteractableTarget>();
    const auto before = stands();
    work.OnInteractionStarted();
    EXPECT_EQ(stands(), "LeftBank RightBank ");
    // Called off after half a second, before it is half-way. The four seconds that follow are more
    // than the two in which a crossing leaves the left bank, so a leftover step would show.
    Session().Step(30);
    work.OnInteractionCancelled();
    Session().Step(4 * 60);
    EXPECT_EQ(stands(), before);
    work.OnInteractionStarted();
    auto& pause = Get<Game::Managers::GameManager::GamePauseManager>();
    // Five seconds are longer than the raft needs to get half-way, so a timer that ignored the
    // pause would have freed the left bank.
    pause.SetGamePaused(true);
    Session().Step(5 * 60);
    EXPECT_EQ(stands(), "LeftBank RightBank ") << "it waits for whoever rows it";
    pause.SetGamePaused(false);
    Session().Step(2 * 60);
    EXPECT_EQ(stands(), "RightBank ") << "half-way it has left";
    work.OnInteractionCancelled();
    EXPECT_EQ(stands(), before);
    // The hammer finishes what nobody has begun.
    work.OnInteractionFinished(1);
    EXPECT_EQ(stands(), "RightBank ");
}

TEST_F(MapObjectsTest, WorkshopsMakeToolsAndATreasureIsPickedUp) {
    Play(94);
    const int wood = Stock(EResourceType::Wood);
    Tap("Objects/Treasure");
    EXPECT_EQ(Stock(EResourceType::Bone), 2);
    for (auto* name : {"BoneWorkshop", "HookWorkshop", "ClubWorkshop"}) Tap(std::string("Objects/") + name);
    Session().Step(12 * 60);
    EXPECT_EQ(Stock(EResourceType::Wood), wood - 8);
    EXPECT_EQ(Stock(EResourceType::FishingHook), 1);
    EXPECT_EQ(Stock(EResourceType::Club), 1);
    EXPECT_EQ(Stock(EResourceType::Bone), 2) << "nobody is inside yet";
    Tap("Objects/BoneWorkshop");
    Session().Step(18 * 60);
    // A lower bound, since the number of bones made in 18 seconds is left open.
    EXPECT_GE(Stock(EResourceType::Bone), 3);
    EXPECT_EQ(StateOf("BoneWorkshop"), "Level2");
}

TEST_F(MapObjectsTest, ButtonsOpenDoorsAndRunesWantTheirOrder) {
    Play(92);
    const auto press = [&](const std::string& name) {
        Tap("Objects/" + name);
        Session().Step(15 * 60);
    };
    press("ButtonRed");
    EXPECT_EQ(StateOf("Door"), "Open");
    press("ButtonHold");
    EXPECT_EQ(StateOf("HoldDoor"), "Open");
    // Pressing the same button again lets it go, and its door shuts.
    press("ButtonHold");
    EXPECT_EQ(StateOf("HoldDoor"), "Closed");
    press("Rune1");
    EXPECT_EQ(StateOf("Rune1"), "Lit");
    int reopened = 0;
    // Subscribed after Rune1 was lit, so the count holds what the wrong rune causes.
    const Engine::Lifetime life;
    Session()
        .Find("GameSceneContext")
        ->GetContainer()
        .Signals()
        .Subscribe<Game::Level::GoalTargetReopenedSignal>(life, [&](const auto&) { ++reopened; });
    // Rune3 out of turn puts out Rune1 as well, and three signals are counted for the one mistake.
    press("Rune3");
    EXPECT_EQ(StateOf("Rune1") + StateOf("Rune3"), "DarkDark");
    EXPECT_EQ(reopened, 3) << "goals count them again";
    for (auto* name : {"Rune1", "Rune2", "Rune3"}) press(name);
    EXPECT_EQ(StateOf("Rune1") + StateOf("Rune2") + StateOf("Rune3"), "LitLitLit");
    auto& stones = *Session().Find("Objects/RuneStones");
    EXPECT_TRUE(stones.GetContainer().Resolve<Game::Level::IPathGraph>().GetWayPoints(stones).empty())
        << "the way is open";
}

TEST_F(MapObjectsTest, CloudsAndDinosaursLiveAndPortalsLeadOn) {
    Play(93);
    const TestSupport::LogLines log;
    const int food = Stock(EResourceType::Food);
    const auto entering =
        Get<Engine::Assets>().FindAsset(typeid(Engine::AudioClip), "audio/Objects/PortalIn");
    // The number of references before anyone enters is taken as silence; what is above it later
    // counts as sounds being played.
    const auto silent = entering.use_count();
    long loudest = 0;
    // It stands where only the portals lead.
    Tap("Objects/Treasure");
    for (int frame = 0; frame < 20 * 60; ++frame) {
        // One frame at a time, so that two sounds overlapping for a moment are not missed.
        Session().Step(1);
        loudest = std::max(loudest, entering.use_count() - silent);
    }
    EXPECT_GT(Stock(EResourceType::Food), food);
    EXPECT_EQ(loudest, 1) << "heard once each time";

    Tap("Objects/Geyser");
    Session().Step(20 * 60);
    EXPECT_EQ(StateOf("Geyser"), "Open");
    // Called off on its way, it leaves the flower to the next one: itself, once it has gathered strength.
    Tap("Cloud0");
    Session().Step(60);
    Session().Find("Cloud0")->Find<Game::Level::IWorker>()->CancelTask();
    Session().Step(15 * 60);
    EXPECT_EQ(StateOf("Flower"), "Dry");
    Tap("Cloud0");
    Session().Step(15 * 60);
    EXPECT_EQ(StateOf("Flower"), "Fruit");
    Tap("Objects/Flower");
    Session().Step(8 * 60);
    EXPECT_EQ(StateOf("Flower"), "Bud");

    // It covers a bush, and takes the taps for it.
    auto& ice = *Session().Find("Objects/Ice/Ice");
    EXPECT_TRUE(ice.IsActive());
    Tap("Objects/Ice");
    Session().Step(30);
    EXPECT_FALSE(ice.IsActive());

    // The boulder stays Full until the nest has been served, which is why the same tap is made
    // twice.
    Tap("Objects/Boulder1");
    Session().Step(15 * 60);
    EXPECT_EQ(StateOf("Boulder1"), "Full") << "the dinosaur is hungry";
    Tap("Objects/HungryNest");
    Session().Step(15 * 60);
    Tap("Objects/Boulder1");
    Session().Step(20 * 60);
    EXPECT_EQ(StateOf("Boulder1"), "Half");
    for (auto& line : log.All()) EXPECT_TRUE(line.starts_with("[")) << line;
}

// It presses runes in their order, holds no button that opens nobody's way, and knows what clouds are for.
TEST_F(MapObjectsTest, TheBotFindsWhatIsWorthATap) {
    const auto playByBot = [&](int galleryLevel, int seconds) {
        Play(galleryLevel);
        Root().Signals().Fire(Game::DevModeCommandSignal{Game::DevModeCommandSignal::ECommand::Autoplay});
        // 60 seconds give 60 * 60 / 5 = 720 frames, 120 give 1440.
        Session().Step(seconds * 60 / 5);
    };
    playByBot(92, 60);
    EXPECT_EQ(StateOf("Rune1") + StateOf("Rune2") + StateOf("Rune3"), "LitLitLit");
    auto& stones = *Session().Find("Objects/RuneStones");
    EXPECT_TRUE(stones.GetContainer().Resolve<Game::Level::IPathGraph>().GetWayPoints(stones).empty())
        << "the way is open";
    EXPECT_EQ(StateOf("ButtonHold"), "Up");
    playByBot(93, 120);
    EXPECT_NE(StateOf("Flower"), "Dry");
    // Joined, the names differ from FullFull as soon as one of the two boulders has been worked
    // on.
    EXPECT_NE(StateOf("Boulder1") + StateOf("Boulder2"), "FullFull") << "the dinosaur was not sent";
}

}  // namespace Game::Managers
