/*
 * Plays whole levels by taps, presses and stepped frames, and checks what the tutorials explain,
 * pause and let through. The first fixture opens a level and names the state in which a lesson's
 * graph stands; its tests mostly act, step some frames and compare that name. The second fixture,
 * built on the first, puts a lesson written as JSON into a running level and moves it on by an
 * event, so the test decides when the next state begins.
 */
#include <fmt/format.h>

#include "engine/scene/ObjectTemplate.h"
#include "game/core/flow/GamePauseManager.h"
#include "game/hud/bars/ProgressBar.h"
#include "game/hud/bars/TapableBar.h"
#include "game/hud/hints/UIHintManager.h"
#include "game/level/IInteractableTarget.h"
#include "game/level/IResourceManager.h"
#include "game/level/ITaskManager.h"
#include "game/level/ITaskTarget.h"
#include "game/level/IWorkerManager.h"
#include "game/level/Input.h"
#include "game/mapobjects/buildings/Geyser.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/rules/bonuses/BonusManager.h"
#include "game/shared/DevModeSignals.h"
#include "game/tutorials/graph/StateMachine.h"
#include "game/tutorials/overlay/TutorialWindow.h"
#include "game/windows/SceneWindowManagers.h"
#include "tests/play/GalleryLevelFixture.h"

namespace {

using namespace Game;

class TutorialTest : public GalleryLevelFixture {
protected:
    // The level is set in the save between the menu and the press, as the press itself names no
    // level. Afterwards the tests expect to stand in the lesson's first step.
    void Play(int level) {
        BeginInMenu(Options(true));
        Get<Managers::SaveManager::ISaveManager>().GetActiveStorage()->SetCurrentLevel(level);
        PressPlay();
        // Nobody taps: the tutorial starts the level.
        Await(GameState::Gameplay);
        Session().Step(60);
    }
    // Looked up anew at each call, so a test that plays two levels doesn't hold on to the
    // container of the first one.
    Engine::Container& Level() { return Session().Find("GameSceneContext")->GetContainer(); }
    // Asks the overlay, not a lesson: when two lessons run, this alone doesn't tell which of them
    // is explaining.
    bool IsExplaining() { return Level().Resolve<Level::ITutorialOverlay>().IsShowing(); }
    bool IsPointing() { return Session().Find("TutorialWindow")->FindChild("Arrow")->IsActive(); }
    bool IsPaused() { return Get<Managers::GameManager::GamePauseManager>().IsPaused(); }
    // Of the level's first lesson, or of the one with that name.
    std::string Step(const char* lesson = "Tutorial") {
        // A state is named after the object that carries it, so the step names in these tests are
        // object names. `lesson` may also be a path, as with the gems.
        auto* graph = Session().Find(lesson)->FindInChildren<FSMCustom::StateMachine>(false);
        return graph->GetState()->GetObject().Name();
    }
    // Only asks and gives no order. It takes the full path, "Objects/Tree", while TapObject puts
    // "Objects/" in front itself.
    bool IsAllowed(const char* object) {
        return Level().Resolve<Level::IMapInput>().IsObjectAllowed(Session().Find(object));
    }
    // Name and overlay have to fit at the same moment: the name alone wouldn't prove that anything
    // is shown. False if that doesn't happen within the limit.
    bool AwaitStep(const std::string& step, const char* lesson = "Tutorial") {
        return Session().StepUntil([&] { return Step(lesson) == step && IsExplaining(); }, 60);
    }
    // An object is tapped through the child that stands for its current state, so the path is
    // asked for at each tap. The three frames let the tap take effect before the caller checks it.
    void TapObject(const std::string& object) {
        auto* controller = Session().Find("Objects/" + object)->Find<Level::IStateController>();
        Tap(controller->GetCurrentState()->GetObject().Path());
        Session().Step(3);
    }
    // A long press first.
    void Drag(Engine::Vec2 from, Engine::Vec2 to) {
        Session().Press(from);
        Session().Step(45);
        EXPECT_FALSE(IsPaused()) << "he has to walk";
        for (int i = 1; i <= 10; ++i) {
            // Ten moves of a tenth of the way, two frames apart. From (212, 405) to (135, 155) the
            // first goes to (204.3, 380), and the tenth lands on the target itself, where the
            // finger is lifted.
            Session().Move(from + (to - from) * (i / 10.0f));
            Session().Step(2);
        }
        Session().Release();
        Session().Step(5);
    }
    // For steps that end with a tap anywhere: a point where no object and no button should be hit.
    static constexpr Engine::Vec2 emptyGround{135, 20};
};

// The wrong taps come first, on the tree and the pause button, and must change nothing. The right
// one then has to do two things, end the step and send somebody to the berries.
TEST_F(TutorialTest, TheFirstLevelTeachesByDoing) {
    Play(0);
    ASSERT_EQ(Step(), "Berries");
    EXPECT_TRUE(IsExplaining() && IsPointing() && IsPaused());
    EXPECT_FALSE(IsAllowed("Objects/Tree"));
    TapObject("Tree");
    Tap("PauseButton");
    EXPECT_TRUE(IsExplaining()) << "only the berries end the step";
    EXPECT_FALSE(Session().Find("PauseWindow"));

    TapObject("Berries1");
    EXPECT_FALSE(IsExplaining() || IsPaused());
    EXPECT_TRUE(IsAllowed("Objects/Tree"));
    auto* berries = Session().Find("Objects/Berries1")->Find<Level::ITaskTarget>();
    EXPECT_TRUE(Level().Resolve<Level::ITaskManager>().GetTaskForTarget(*berries))
        << "the tap was an order as well";

    ASSERT_TRUE(AwaitStep("Wood"));
    TapObject("Tree");
    EXPECT_FALSE(IsExplaining() || IsPaused());
    // The tap that was ignored during the berries' step has to open the window now that the step
    // is over.
    Tap("PauseButton");
    Session().Step(20);
    EXPECT_TRUE(Session().Find("PauseWindow"));
}

// Two taps lead from "Cost" through "Clock" to "Time for the hut". While the clock is explained,
// the level's own one is hidden, and it has to come back with the end of that step.
TEST_F(TutorialTest, OneTapEndsOneStep) {
    Play(1);
    ASSERT_EQ(Step(), "Cost");
    Session().Step(60);
    EXPECT_FALSE(IsPointing()) << "nothing has to be tapped";
    Session().Tap(emptyGround);
    Session().Step(5);
    EXPECT_EQ(Step(), "Clock");
    EXPECT_TRUE(IsExplaining() && IsPaused());
    EXPECT_TRUE(Session().Find("TutorialTimebar"));
    const auto* clock = Session().Find("TimeDisplayCanvas")->FindChild("TimeDisplay");
    EXPECT_FALSE(clock->IsActive()) << "one clock is enough";
    // A tap that follows closely on the one before is ignored, as the next test shows, so time has
    // to pass before the second.
    Session().Step(60);
    Session().Tap(emptyGround);
    Session().Step(5);
    EXPECT_EQ(Step(), "Time for the hut");
    EXPECT_FALSE(IsExplaining() || IsPaused());
    EXPECT_TRUE(clock->IsActive());
}

// Three taps for two steps. The first ends "Step 0", the second comes 5 frames later and must be
// lost, and the third, 30 frames after that, ends "Step 1".
TEST_F(TutorialTest, WhatIsExplainedInTwoStepsIsReadBeforeHePlaysOn) {
    Play(26);
    ASSERT_EQ(Step(), "Step 0");
    Session().Tap(emptyGround);
    Session().Step(5);
    EXPECT_EQ(Step(), "Step 1");
    EXPECT_TRUE(IsExplaining());
    Session().Tap(emptyGround);
    Session().Step(30);
    EXPECT_TRUE(IsExplaining()) << "a double tap was not meant for it";
    Session().Tap(emptyGround);
    Session().Step(5);
    EXPECT_FALSE(IsExplaining() || IsPaused());
}

// Two graphs run side by side: the main one stays in "Time for the hut" while that of the gems
// goes from "Gems" through "Help" and "Another try" to "End".
TEST_F(TutorialTest, LessonsDontWaitForEachOther) {
    constexpr auto lesson = "Tutorials/Tutorial/Gems";
    Play(1);
    // Brings the main lesson past "Cost" and "Clock"; the 60 frames keep the two taps from being
    // taken for a double one.
    for (int step = 0; step < 2; ++step) {
        Session().Tap(emptyGround);
        Session().Step(60);
    }
    ASSERT_TRUE(AwaitStep("Gems", lesson));
    EXPECT_EQ(Step(), "Time for the hut");
    TapObject("Gems");
    ASSERT_TRUE(AwaitStep("Help", lesson));
    Session().Step(3);
    const auto* hand =
        Session().Find("TapableBar")->FindInChildren<UI::TapableBar>(false)->GetObject().FindChild("Hand");
    EXPECT_FALSE(hand->IsActive()) << "the lesson has its own";
    TapObject("Gems");
    EXPECT_TRUE(hand->IsActive());
    // The lesson gives a second chance but no third: a single tap in "Help" leads here, and a
    // single tap here leads to "End" instead of round again.
    ASSERT_TRUE(AwaitStep("Another try", lesson)) << "one tap is too little";
    TapObject("Gems");
    Session().Step(2);
    EXPECT_EQ(Step(lesson), "End") << "who taps slowly again is left alone";
}

// Holding the finger on the pier shows its hint while the lesson goes on explaining. The step ends
// only when the finger is lifted.
TEST_F(TutorialTest, WhoHoldsWhatALessonSpeaksOfSeesItsPrice) {
    Play(2);
    Session().Tap(emptyGround);
    ASSERT_TRUE(AwaitStep("Hold"));
    Session().Step(60);
    // Pressed by its place on the screen, because the finger has to stay down; TapObject would
    // lift it at once.
    Session().Press({122, 425});
    Session().Step(45);
    EXPECT_TRUE(IsExplaining());
    auto* pier = Session().Find("Objects/Pier")->Find<Level::IHintProvider>();
    EXPECT_TRUE(Level().Resolve<UI::UIHintManager>().GetActiveHint(*pier));
    Session().Release();
    Session().Step(5);
    EXPECT_FALSE(IsExplaining());
}

// The pause window is opened between two steps and left open for 300 frames, in which nothing may
// be explained. The next step has to come once the window is closed.
TEST_F(TutorialTest, AStepWaitsForThePause) {
    Play(0);
    TapObject("Berries1");
    Tap("PauseButton");
    Session().Step(300);
    EXPECT_FALSE(IsExplaining()) << "the pause window is open";
    TapIn("PauseWindow", "Panel/Pause");
    EXPECT_TRUE(AwaitStep("Wood"));
}

// A step that asks for an order is worth showing only when somebody can carry it out. So the tap
// on the red button has to create a task, although the orders before it kept the workers busy.
TEST_F(TutorialTest, WhoIsToldToSendAWorkerHasOne) {
    Play(6);
    TapObject("Plate1");
    // The other worker is kept busy meanwhile.
    for (int order = 0; order < 12 && Step() != "Button"; ++order) {
        // Even rounds order the first berries, odd ones the second. The loop stops when the graph
        // reaches "Button", or after twelve orders, so a lesson that never gets there fails at the
        // assertion below instead of running for ever.
        TapObject(order % 2 == 0 ? "Berries1" : "Berries2");
        Session().Step(90);
    }
    ASSERT_TRUE(AwaitStep("Button"));
    TapObject("ButtonRed");
    auto* button = Session().Find("Objects/ButtonRed")->Find<Level::ITaskTarget>();
    EXPECT_TRUE(Level().Resolve<Level::ITaskManager>().GetTaskForTarget(*button));
}

// Both orders are given before the second one is explained, so there is nothing left to teach.
TEST_F(TutorialTest, WhoIsAheadIsNotToldAgain) {
    Play(0);
    TapObject("Berries1");
    TapObject("Tree");
    // Ends on either outcome, a needless explanation or the step after it. The check that follows
    // tells which of them it was.
    ASSERT_TRUE(Session().StepUntil([&] { return IsExplaining() || Step() == "Time for the bridge"; }, 60));
    EXPECT_FALSE(IsExplaining());
}

// The hut is worked on first, and only then does the stock get what it asks for next. A lesson
// that looked at the resources alone would now speak of paying; this one has to go to "End".
TEST_F(TutorialTest, WhoHasBuiltIsNotToldToPayForMore) {
    Play(1);
    for (int step = 0; step < 2; ++step) {
        Session().Tap(emptyGround);
        Session().Step(60);
    }
    ASSERT_EQ(Step(), "Time for the hut");
    auto& hut = *Session().Find("Objects/Hut");
    // Finishes the work directly, so no worker has to be sent and waited for.
    hut.Find<Level::IInteractableTarget>()->OnInteractionFinished(1);
    // The required resources are read after the work on the hut is finished, so this is what it
    // asks for from then on.
    Level().Resolve<Level::IResourceManager>().Push(
        hut.Find<Level::ITaskTarget>()->GetRequireResourceStack());
    Session().Step(120);
    EXPECT_EQ(Step(), "End");
}

// A tap that ends a step must also do its work in the level. That is tried with dropped food,
// which has to reach the stock, and in another level with a mole, which has to change its state.
TEST_F(TutorialTest, TheTapThatIsAskedForCounts) {
    Play(11);
    ASSERT_TRUE(AwaitStep("Step 0"));
    const auto food = [&] {
        return Level().Resolve<Level::IResourceManager>().GetResourceCount(Level::EResourceType::Food);
    };
    const int before = food();
    Tap("DroppedResource");
    Session().Step(60);
    EXPECT_GT(food(), before);

    Play(16);
    TapObject("Berries3");
    ASSERT_TRUE(AwaitStep("Step 1"));
    auto* mole = Session().Find("Objects/MolesA")->Find<Level::IStateController>();
    const auto* hole = mole->GetCurrentState();
    TapObject("MolesA");
    EXPECT_NE(mole->GetCurrentState(), hole);
}

// The level is left in the middle of a step, and the explanation has to be gone at once, without a
// frame in between. Back in play, a pause window is opened and closed; if the step still held the
// pause, the game would not go on.
TEST_F(TutorialTest, LeavingTheLevelEndsTheStep) {
    Play(0);
    ASSERT_TRUE(IsExplaining());
    Get<Managers::GameManager::GameManager>().ChangeState(GameState::GameOver);
    EXPECT_FALSE(IsExplaining());
    Get<Managers::GameManager::GameManager>().ChangeState(GameState::Gameplay);
    auto& windows = *Get<UI::GameWindowManagerMirror>().GetManager();
    Session().Step(5);
    Tap("PauseButton");
    Session().Step(20);
    windows.HideAll();
    EXPECT_FALSE(IsPaused()) << "no step is still counted as open";
}

// One lesson with three steps that need more than a single tap: two pages, two objects, and a
// worker dragged to a certain place. After the first half of each, the graph must still stand in
// the same step.
TEST_F(TutorialTest, PagesTwoObjectsAndADraggedWorkerTakeTheirTime) {
    Open(95);
    Await(GameState::Gameplay);
    Session().Step(60);
    ASSERT_EQ(Step(), "Pages");
    Session().Tap(emptyGround);
    Session().Step(60);
    EXPECT_EQ(Step(), "Pages") << "the first tap turns the page";
    Session().Tap(emptyGround);
    Session().Step(60);

    ASSERT_EQ(Step(), "Both");
    TapObject("Bush1");
    Session().Step(60);
    EXPECT_EQ(Step(), "Both");
    TapObject("Bush2");
    Session().Step(60);
    ASSERT_EQ(Step(), "Drag");
    // Places on the screen: the worker is picked up at `camp`, only `boat` fulfils the step, and
    // `ground` is the wrong goal that is tried first.
    const Engine::Vec2 camp(212, 405), boat(135, 155), ground(60, 220);
    Drag(camp, ground);
    // Time for the worker to get to the wrong place, so that a step which took any goal would be
    // caught.
    Session().Step(240);
    EXPECT_TRUE(IsExplaining()) << "he is not in the boat";
    Drag(camp, boat);
    EXPECT_TRUE(Session().StepUntil([&] { return Step() == "End"; }, 20));
    EXPECT_FALSE(IsExplaining() || IsPaused());
}

// The same step as above with fewer hands: one order is already given when the two bushes are
// asked for. The step has to end after both taps, even if nobody is free for the second bush.
TEST_F(TutorialTest, TwoObjectsDontWaitForWorkersWhoAreBusyElsewhere) {
    Open(95);
    Await(GameState::Gameplay);
    Session().Step(60);
    auto* hut = Session().Find("Objects/Hut")->Find<Level::ITaskTarget>();
    // Handed to the task manager directly, since a tap on the hut could be taken for one on the
    // open page.
    ASSERT_TRUE(Level().Resolve<Level::ITaskManager>().TryPushTask(*hut, false));
    for (int page = 0; page < 2; ++page) {
        Session().Tap(emptyGround);
        Session().Step(60);
    }
    TapObject("Bush1");
    Session().Step(60);
    ASSERT_EQ(Step(), "Both") << "there was somebody for the first";
    TapObject("Bush2");
    Session().Step(60);
    EXPECT_EQ(Step(), "Drag");
}

// A lesson of what no other one uses yet. Between its states it waits for the test.
class WholeLessonTest : public TutorialTest {
protected:
    // Unlike in Play, the menu is passed over, and a tap is needed to get from PreGameplay into
    // the level.
    void Enter(int level) {
        Open(level);
        Await(GameState::PreGameplay);
        Settle();
        Session().Tap(emptyGround);
        Await(GameState::Gameplay);
    }
    // The new object hangs under "Objects", so TapObject and paths find it like the level's own.
    // It has lived through three frames when the caller gets it.
    Engine::Object& Put(const Engine::ObjectTemplate& content) {
        auto* objects = Session().Find("Objects");
        auto& object = objects->GetWorld().Instantiate(content, {.parent = objects});
        Session().Step(3);
        return object;
    }
    // The actions of one state after another.
    void Teach(const std::vector<std::string>& states) {
        // State i is named "i", and its NEXT leads to "i + 1": two entries give "0" to "1" and "1"
        // to "2". There is no state "2", so Next may be called at most once less than there are
        // entries.
        std::string content;
        for (std::size_t i = 0; i < states.size(); ++i) {
            // Doubled braces come out of fmt as single ones, and a plain pair takes a value. Each
            // entry follows GraphState in the same JSON array, so it must hold at least one
            // component, several of them parted by commas.
            content += fmt::format(R"({}{{"name": "{}", "components": [
                {{"type": "GraphState", "Transitions": {{"NEXT": "{}"}}}}, {}]}})",
                                   i ? "," : "", i, i + 1, states[i]);
        }
        content =
            R"({"name": "Lesson", "components": [{"type": "StateMachine"}], "children": [)" + content + "]}";
        // The graph is on the lesson itself, the states are its children. The first state has
        // already acted when Teach returns, and the tests check its effects right away.
        auto& lesson = Put(*Engine::ObjectTemplate::Parse(content, "lesson"));
        _graph = lesson.Find<FSMCustom::StateMachine>();
    }
    // Needs Teach before it, which sets `_graph`. The three frames let the new state act.
    void Next() {
        _graph->SendEvent("NEXT");
        Session().Step(3);
    }
    // Asks the state, not the graph: a state can be done while the graph stays in it until Next.
    bool IsFinished() { return _graph->GetState()->IsFinished(); }

private:
    // Null until Teach; the object belongs to the level's world.
    FSMCustom::StateMachine* _graph = nullptr;
};

// Six states and five calls to Next. Taps and bars are taken away and given back, cancelling is
// forbidden, a worker who is nearly done counts as free and then no longer does, and in the last
// state cancelling works again.
TEST_F(WholeLessonTest, ChangesWhatThePlayerMayDo) {
    Enter(90);
    auto& tasks = Level().Resolve<Level::ITaskManager>();
    auto& bush = *Session().Find("Objects/BerryBush")->Find<Level::ITaskTarget>();
    auto& eggs = *Session().Find("Objects/Eggs")->Find<Level::ITaskTarget>();
    const auto hasBars = [&] {
        return !Session().Find("CooldownBar")->FindAll<UI::ProgressBar>(false).empty();
    };
    // Shows that the level has bars at all; otherwise finding none after Teach would prove
    // nothing.
    EXPECT_TRUE(hasBars());
    Teach({R"({"type": "InputBlockToggle", "Toggle": true}, {"type": "ToggleUIElements"},
              {"type": "BonusCountChange", "Count": 9})",
           R"({"type": "InputBlockToggle"}, {"type": "ToggleUIElements", "ToggleCooldownBars": true})",
           R"({"type": "CancelToggle"})", R"({"type": "TutorialModeToggle", "Toggle": true})",
           R"({"type": "TutorialModeToggle"})", R"({"type": "InputToggle"})"});
    EXPECT_FALSE(IsAllowed("Objects/Hut") || hasBars());
    using Managers::BonusManager::BonusType;
    auto& bonuses = Level().Resolve<Managers::BonusManager::BonusManager>();
    EXPECT_EQ(bonuses.GetBonus(BonusType::MultifunctionalHammer).Settings().CountBonus, 9);
    Next();
    EXPECT_TRUE(IsAllowed("Objects/Hut") && hasBars());

    ASSERT_TRUE(tasks.TryPushTask(bush, false));
    Next();
    EXPECT_FALSE(tasks.TryCancelTask(bush));
    const auto* worker = *tasks.GetTaskForTarget(bush)->GetAssignedWorkers().begin();
    // The worker has to be nearly done, but not done, while the free ones are counted below. The
    // three calls to Next that follow take only nine frames.
    ASSERT_TRUE(Session().StepUntil([&] { return worker->GetLastTimeCurrentTask() < 0.8f; }, 20));
    Next();
    // The measure for both later counts: if one worker is found here, the tutorial mode has to
    // make it two, and its end one again.
    const auto free = tasks.CheckFreeWorkerAvailable(eggs).size();
    Next();
    EXPECT_EQ(tasks.CheckFreeWorkerAvailable(eggs).size(), free + 1) << "with who will be there soon";
    Next();
    EXPECT_EQ(tasks.CheckFreeWorkerAvailable(eggs).size(), free);
    // Also proves that the task was still there during the counts, so the extra worker came from
    // the mode alone.
    EXPECT_TRUE(tasks.TryCancelTask(bush));
}

// Each state waits for something different: a tap, enough resources, a geyser that is reset, an
// object to tap. The test brings these about itself and also looks beforehand, so a state that
// ends too early fails as well.
TEST_F(WholeLessonTest, WaitsForWhatTheLevelBrings) {
    Enter(93);
    Teach({R"({"type": "TutorialTwoTargetFSMProvider", "FSMMessage": "tutorial.both",
               "OneTargetObject": "Hut", "TwoTargetObject": "Geyser"})",
           R"({"type": "WaitResourcesForObject", "WatchedObject": "HungryNest"})",
           R"({"type": "ResetObjectProvider", "TargetObject": "Geyser"})",
           R"({"type": "TutorialTapFSMProvider", "FSMMessage": "tutorial.both"})"});
    EXPECT_TRUE(IsExplaining());
    Session().Step(60);
    Session().Tap(emptyGround);
    Session().Step(5);
    EXPECT_TRUE(IsFinished() && !IsExplaining());

    auto& geyser = *Session().Find("Objects/Geyser")->Find<MapObjects::Geyser>();
    auto& stock = Level().Resolve<Level::IResourceManager>();
    const auto price =
        Session().Find("Objects/HungryNest")->Find<Level::IResourceConsumer>()->GetConsumedResources();
    // Takes out all there is, so the state can't end by what the level began with. The price was
    // read before and is later pushed as it is, which has to be just enough.
    stock.Pop(stock.GetStack());
    Next();
    Session().Step(60);
    EXPECT_FALSE(IsFinished());
    stock.Push(price);
    Session().Step(60);
    EXPECT_TRUE(IsFinished());

    geyser.OnInteractionFinished(1);
    Next();
    EXPECT_FALSE(IsFinished()) << "the cloud has not worked yet";
    // The cloud is handed to the geyser directly, so its way there needn't be waited for.
    geyser.WorkerEnter(*Level().Resolve<Level::IWorkerManager>().GetWorker(Level::EWorkerType::Cloud));
    Session().Step(30);
    EXPECT_TRUE(IsFinished());
    EXPECT_FALSE(geyser.IsLastState()) << "it has its strength at once";

    Next();
    // The last state has no object to point at yet and must stay silent all this time.
    Session().Step(120);
    EXPECT_FALSE(IsExplaining());
    // With this name, and under "Objects", the treasure can be reached by TapObject.
    Put(*Get<Engine::IAssetSource>().Find<Engine::ObjectTemplate>("templates/Treasure")).SetName("Find");
    ASSERT_TRUE(Session().StepUntil([&] { return IsExplaining(); }, 5));
    Session().Step(60);
    TapObject("Find");
    EXPECT_TRUE(IsFinished() && !IsExplaining());
}

// The level of pages, two objects and a drag once more, but without a tap from the test: after the
// signal the bot has to reach "End" alone. If it doesn't, the message names the step where it
// stands.
TEST_F(TutorialTest, TheBotFollowsEveryKindOfStep) {
    Open(95);
    Await(GameState::Gameplay);
    Root().Signals().Fire(DevModeCommandSignal{DevModeCommandSignal::ECommand::Autoplay});
    EXPECT_TRUE(Session().StepUntil([&] { return Step() == "End"; }, 60)) << "It stays at " << Step();
}

}  // namespace
