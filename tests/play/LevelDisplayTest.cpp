/*
 * Plays the first level and checks what its bars, hints, counters and choices show. SetUp brings
 * each test into Gameplay; the test then mostly fires signals on the level's own bus, steps the
 * game and reads the nodes under the scene's Canvas. The stubs below stand in for level objects
 * and are passed in the signals, so a start and its stop must name the same stub. Expected fills
 * follow from played time, at 60 frames a second.
 */
#include <gmock/gmock.h>

#include "engine/scene/Context.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Label.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/UiImage.h"
#include "game/core/flow/GamePauseManager.h"
#include "game/hud/bonuses/UIBonusDisplay.h"
#include "game/hud/choice/UISelectableResources.h"
#include "game/hud/goals/GoalAttentionManager.h"
#include "game/level/Bars.h"
#include "game/level/Bonuses.h"
#include "game/level/IResourceManager.h"
#include "game/level/ITaskManager.h"
#include "game/level/IWorkerHandlerProvider.h"
#include "game/level/Input.h"
#include "game/level/TaskSignals.h"
#include "game/rules/bonuses/BonusManager.h"
#include "game/rules/goals/GoalManager.h"
#include "game/windows/WindowSignals.h"
#include "tests/play/GameFixture.h"

using namespace Game::Level;
using Engine::Vec3;
using Game::Managers::GameManager::GamePauseManager;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

// An owner for bars whose two positions can be set freely. The base is virtual so that a stub
// which also takes another interface with the same virtual base has one copy of it, answered by
// these two positions.
struct Place : virtual IProgressBarSettingsProvider {
    Vec3 GetProgressBarPosition() const override { return linear; }
    Vec3 GetRoundProgressBarPosition() const override { return round; }
    Vec3 linear{1, 2, 0};
    Vec3 round{-1, 2, 0};
};

// What the first level shows while it is played.
class LevelDisplayTest : public GameFixture {
protected:
    void SetUp() override {
        BeginInMenu();
        PressPlay();
        Await(GameState::PreGameplay);
        Settle();
        // The level waits in PreGameplay for a touch. The point is the middle of the 270 by 480
        // screen that Options() sets up. This tap may hit an object and leave a hint behind, which
        // some tests wait out.
        Session().Tap(Engine::Vec2(135, 240));
        Await(GameState::Gameplay);
    }

    // Takes a path below the Canvas of the level scene. Neither lookup is checked, so the level
    // has to be loaded and the node has to exist.
    Engine::Object& Node(const std::string& name) {
        return *Session().Find("GameSceneContext")->FindChild("Canvas/" + name);
    }
    // This is the bus of the level's container, reached through the scene's context, and not the
    // one of Root().
    Engine::SignalBus& Signals() {
        return Session().Find("GameSceneContext")->Find<Engine::Context>()->GetContainer().Signals();
    }
    void Pause(bool isPaused) { Get<GamePauseManager>().SetGamePaused(isPaused); }
    // Turns seconds into whole frames and drops the rest: 1.5 seconds are 90 frames.
    void Play(double seconds) { Session().Step(static_cast<int>(seconds * 60)); }

    // Of each bar that is shown, rounded to tenths.
    std::vector<float> Bars(const std::string& node) {
        std::vector<float> fills;
        for (auto& bar : Node(node).Children()) {
            // Hidden children are skipped, so an empty result means that no bar is shown, even if
            // bar objects remain under the node.
            if (!bar->IsActive()) continue;
            // Rounding absorbs a frame more or less: a bar of 10 seconds moves by 1/600 in a
            // frame. It also means that 0.75 reads as 0.8.
            fills.push_back(
                std::round(bar->FindChild("Fill")->Find<Engine::UiImage>()->GetFillAmount() * 10) / 10);
        }
        return fills;
    }
    std::string Texts(const std::string& node) {
        // The labels are joined with nothing between them, so the texts of two labels run into
        // one.
        std::string texts;
        for (auto* label : Node(node).FindAll<Engine::Label>(false)) texts += label->GetText();
        return texts;
    }

    Place state;
};

// The bar takes 10 seconds at speed 1, so 5 seconds fill half of it. Neither the pause nor speed 0
// moves it. Then 1.5 seconds at speed 2 add 3, which makes 8 of 10, and 5 more seconds would
// overshoot, so the fill stays at 1. The second start names the same owner, and exactly one bar at
// 0 shows that it replaced the full one.
TEST_F(LevelDisplayTest, ABarCountsByItselfAtItsSpeedWhileTheLevelIsPlayed) {
    Signals().Fire(ProducingStartSignal{state, 10, 1});
    Play(5);
    EXPECT_THAT(Bars("ProducingBar"), ElementsAre(0.5f));
    Pause(true);
    Play(2);
    EXPECT_THAT(Bars("ProducingBar"), ElementsAre(0.5f)) << "paused";
    Pause(false);
    Signals().Fire(ProducingSpeedChangedSignal{state, 0});
    Play(2);
    EXPECT_THAT(Bars("ProducingBar"), ElementsAre(0.5f)) << "frozen";
    Signals().Fire(ProducingSpeedChangedSignal{state, 2});
    Play(1.5);
    EXPECT_THAT(Bars("ProducingBar"), ElementsAre(0.8f));
    Play(5);
    EXPECT_THAT(Bars("ProducingBar"), ElementsAre(1)) << "it waits to be stopped";
    Signals().Fire(ProducingStartSignal{state, 10, 1});
    EXPECT_THAT(Bars("ProducingBar"), ElementsAre(0)) << "a new one takes its place";
    Signals().Fire(ProducingStopSignal{state});
    EXPECT_THAT(Bars("ProducingBar"), IsEmpty());
}

// One second with one worker gives 1 of 10. Half full after 2 more seconds means that three
// workers add about 4, a speed of about 2, as when each worker after the first adds half of the
// base speed. The text is the number of workers.
TEST_F(LevelDisplayTest, ABarOfSeveralWorkersShowsThemAndIsFasterWithEach) {
    Signals().Fire(SeveralWorkerInteractStartSignal{state, 1, 10, 1, 1.5f});
    Play(1);
    Signals().Fire(SeveralWorkerInteractChangedSignal{state, 3, 10, 1, 1.5f});
    Play(2);
    EXPECT_THAT(Bars("DroppableBar"), ElementsAre(0.5f));
    EXPECT_EQ(Texts("DroppableBar"), "3");
}

// The second start for the same owner neither adds a tap bar nor changes the 0.3. The cooldown has
// 6 of 12 seconds, which is 0.5. The restoring bar has 5 of 20 seconds to go, so it stands at
// about 0.75 and is read as 0.8. Losing the level removes the last two, while the tap bar keeps
// its fill.
TEST_F(LevelDisplayTest, OnlyTapBarsOutliveTheLevel) {
    Signals().Fire(TapableBarStartedSignal{state, 0.3f});
    Signals().Fire(TapableBarStartedSignal{state, 0.7f});
    Signals().Fire(CooldownStartSignal{state, 6, 12});
    Signals().Fire(RestoreableStartRestoreSignal{state, EResourceType::Food, 5, 20, 1});
    Play(0.1);
    EXPECT_THAT(Bars("TapableBar"), ElementsAre(0.3f)) << "the first one stays";
    EXPECT_THAT(Bars("CooldownBar"), ElementsAre(0.5f));
    EXPECT_THAT(Bars("RestoreableBar"), ElementsAre(0.8f));
    Session().Execute({"lose"});
    Await(GameState::GameOver);
    EXPECT_THAT(Bars("TapableBar"), ElementsAre(0.3f));
    EXPECT_THAT(Bars("CooldownBar"), IsEmpty());
    EXPECT_THAT(Bars("RestoreableBar"), IsEmpty());
}

// A hint lasts one second of played time. It gets half a second before the pause and half after
// it, and the 3 paused seconds do not count.
TEST_F(LevelDisplayTest, ARefusedOrderSaysWhatIsMissingUntilTheGameGoesOn) {
    Tap("Bridge");
    Play(0.5);
    EXPECT_EQ(Texts("Hints"), "0/4");
    Pause(true);
    Play(3);
    EXPECT_EQ(Texts("Hints"), "0/4") << "paused";
    Pause(false);
    Play(0.5);
    EXPECT_EQ(Texts("Hints"), "");

    // Each tap starts the second anew. The first tap is 1.5 seconds back at the check and the last
    // one 0.7, so the hint would be gone if it ran from the first.
    for (int taps = 0; taps < 3; ++taps) {
        Tap("Bridge");
        Play(0.4);
    }
    Play(0.3);
    EXPECT_EQ(Texts("Hints"), "0/4") << "it is not a second since the last tap";
    auto& bridge = *Session().Find("Bridge")->Find<ITaskTarget>();
    Signals().Fire(
        TaskCreatedSignal{std::make_shared<Task>(bridge, ResourceStacks(), 0.f, false, ETaskType::Sync)});
    Play(0.4);
    EXPECT_EQ(Texts("Hints"), "") << "it is done now";
}

TEST_F(LevelDisplayTest, OnlyCountersOfWhatIsMissingFlashWhenAnOrderIsRefused) {
    auto& level = Session().Find("GameSceneContext")->Find<Engine::Context>()->GetContainer();
    // One food is now in stock, so of the price of one food and one wood just the wood is missing.
    level.Resolve<IResourceManager>().Push({{1, EResourceType::Food}});
    const ResourceStacks price{{1, EResourceType::Food}, {1, EResourceType::Wood}};
    Signals().Fire(
        TaskCreationFailedNotEnoughResourcesSignal{*Session().Find("Bridge")->Find<ITaskTarget>(), price});
    // The flash passes, so the colours are read while it is still going on.
    Play(0.2);
    // A slot counts as red once its green falls below 0.9. The order of the results is that of the
    // slots on the display.
    std::vector<bool> isRed;
    for (auto& slot : Node("Static/ResourceDisplay").Children())
        isRed.push_back(slot->Find<Engine::UiImage>()->GetColor().g < 0.9f);
    EXPECT_THAT(isRed, ElementsAre(false, true)) << "food, wood";
}

TEST_F(LevelDisplayTest, AMissingDinosaurIsNotShownAsAWorker) {
    // Waits out a hint that the tap in SetUp may have caused, or the empty text below would not
    // hold.
    Play(2);
    auto& bridge = *Session().Find("Bridge")->Find<ITaskTarget>();
    Signals().Fire(TaskCreationFailedNotEnoughWorkersSignal{bridge, EWorkerType::Worker});
    EXPECT_EQ(Texts("Hints"), "") << "a picture says it";
    Signals().Fire(TaskCreationFailedNotEnoughWorkersSignal{bridge, EWorkerType::Dinosaur});
    EXPECT_EQ(Texts("Hints"), "0/1");
}

TEST_F(LevelDisplayTest, AFingerTakesAwayNoHintButItsOwn) {
    auto* berries = Session().Find("Berries1");
    // The tap that began the level may have asked for something.
    Play(2);
    Signals().Fire(InputOverSignal{berries});
    Play(0.5);
    EXPECT_EQ(Texts("Hints"), "+21/1") << "food, and whom it takes";
    // A tutorial clears the map; then the bubble serves another object.
    Signals().Fire(Game::UI::HideAllHintSignal{});
    Play(0.2);
    Tap("Bridge");
    Play(0.4);
    // The finger leaves the berries after the bubble has gone over to the bridge. The bridge's
    // hint is 0.8 seconds old at the check, less than the second it lasts, so if it were missing,
    // the late signal would have taken it away.
    Signals().Fire(InputOutSignal{berries});
    Play(0.4);
    EXPECT_EQ(Texts("Hints"), "0/4");
}

TEST_F(LevelDisplayTest, PointsAtTheObjectsOfAGoalUntilTheyAreDone) {
    auto& level = Session().Find("GameSceneContext")->Find<Engine::Context>()->GetContainer();
    auto& attention = level.Resolve<Game::UI::GoalAttentionManager>();
    auto icons = [&] { return Node("GoalAttentionIcon").FindAll<Game::UI::GoalAttentionIcon>(false).size(); };
    // The test relies on the first current goal of this level being the one for the bridge.
    auto& bridge = *level.Resolve<Game::Managers::GoalManager::GoalManager>().GetCurrentGoals().front();
    attention.OnGoalCreated(bridge);
    // Announcing the same goal twice must not put a second icon on its object.
    attention.OnGoalCreated(bridge);
    EXPECT_EQ(icons(), 1u);
    attention.OnGoalProgressUpdated(bridge);
    EXPECT_EQ(icons(), 1u);
    auto& object = *Session().Find("Bridge")->Find<IHammerBonusProvider>();
    // One blow has to finish the bridge. The icon is counted after the signal and the progress
    // update, since the goal itself stays the same and just its object is done.
    object.ApplyHammerBonus(1);
    level.Signals().Fire(PostHammerBonusApplied{object});
    attention.OnGoalProgressUpdated(bridge);
    EXPECT_EQ(icons(), 0u);
}

// The slot is hidden until a tutorial signal turns it on. It then stays in Unaviability while
// there is no order to take back, goes to None when the berries are ordered, and returns once the
// tap on it has emptied the task list.
TEST_F(LevelDisplayTest, TheUndoIsPresentedByATutorialAndTakesBackAnOrder) {
    using Game::UI::UIBonusDisplaySlot;
    auto& level = Session().Find("GameSceneContext")->Find<Engine::Context>()->GetContainer();
    auto* slot = level.Resolve<Game::UI::UIBonusDisplay>().GetBonusSlot(BonusType::CancelTask);
    ASSERT_TRUE(slot);
    EXPECT_FALSE(slot->GetObject().IsActive());
    level.Signals().Fire(Game::UI::ToggleBonusSlotSignal{BonusType::CancelTask, true});
    EXPECT_TRUE(slot->GetObject().IsActive());
    EXPECT_EQ(slot->GetState(), UIBonusDisplaySlot::EState::Unaviability);

    auto& tasks = level.Resolve<ITaskManager>();
    Tap(Session().Find("Berries1")->FindChild("Growing")->Path());
    // Gives the order a few frames to become a task and the slot to notice it.
    Play(0.1);
    EXPECT_EQ(slot->GetState(), UIBonusDisplaySlot::EState::None);
    EXPECT_EQ(tasks.GetCurrentTasks().size(), 1u);
    Tap(slot->GetObject().FindChild("RaycastTarget")->Path());
    EXPECT_TRUE(tasks.GetCurrentTasks().empty());
    EXPECT_EQ(slot->GetState(), UIBonusDisplaySlot::EState::Unaviability);
}

// Offers bone first and food second, and notes the clicks in the order they come.
struct Choice final : Place, IResourceChoice {
    ResourceStacks GetChoices() const override {
        return {{2, EResourceType::Bone}, {3, EResourceType::Food}};
    }
    void OnClick(EResourceType type) override { chosen.push_back(type); }
    void OnCancel() override { ++cancelled; }
    std::vector<EResourceType> chosen;
    int cancelled = 0;
};

TEST_F(LevelDisplayTest, AChoiceClosesTheMapAndServesOneObjectAtATime) {
    int blocking = 0;
    // Declared after the counter that the handlers change, so it ends before the counter does.
    Engine::Lifetime life;
    Signals().Subscribe<InputUIBlockedSignal>(life, [&](auto&) { ++blocking; });
    Signals().Subscribe<InputUIUnblockedSignal>(life, [&](auto&) { --blocking; });
    // Looks the buttons up anew at each press, because the same node serves one object after
    // another. Exactly two must be found, one for each kind offered, so buttons left over from an
    // earlier choice would fail here.
    auto press = [&](std::size_t index) {
        auto buttons = Node("SelectableResources").FindAll<Game::UI::UISelectableResourcesButton>(false);
        ASSERT_EQ(buttons.size(), 2u);
        buttons[index]->GetObject().Find<Engine::Button>()->Click();
    };

    Choice first, second;
    Signals().Fire(ResourcesSelectingSignal{first});
    EXPECT_EQ(blocking, 1);
    Signals().Fire(ResourcesSelectedSignal{first});
    EXPECT_EQ(blocking, 0);
    Signals().Fire(ResourcesSelectingSignal{second});
    // Button 0 gives food although GetChoices names bone first, so the buttons do not follow the
    // order of that list. A press does not close the choice: the second button still answers, and
    // input stays blocked until the selected signal or the end of the level.
    press(0);
    press(1);
    EXPECT_THAT(first.chosen, IsEmpty());
    EXPECT_THAT(second.chosen, ElementsAre(EResourceType::Food, EResourceType::Bone));

    // The choice of the second object is still open here, so the end of the level has to unblock
    // the input by itself. Otherwise the counter would stay at 1.
    Session().Execute({"lose"});
    Await(GameState::GameOver);
    EXPECT_EQ(blocking, 0);
    Signals().Fire(ResourcesSelectingSignal{first});
    EXPECT_EQ(blocking, 0) << "the level is over";
}

TEST_F(LevelDisplayTest, WhatBelongsToAnObjectAtTheEdgeStaysOnTheScreen) {
    auto isInside = [&](const std::string& path) {
        auto& rect = *Node(path).Find<Engine::RectTransform>();
        const auto shown = rect.GetWorldBounds();
        const auto view = rect.GetCanvas()->GetWorldBounds();
        // Allows a hundredth of a unit, so a rectangle that lies exactly on the edge counts as
        // inside.
        return glm::all(glm::greaterThan(shown.min, view.min - 0.01f)) &&
               glm::all(glm::lessThan(shown.max, view.max + 0.01f));
    };
    // Two opposite corners cover all four edges. A bar or choice centred on such a point would
    // stick out, so it has to be moved inwards.
    for (const Vec3 corner : {Vec3{-5.3, -9.5, 0}, Vec3{5.3, 9.5, 0}}) {
        Choice choice;
        choice.linear = corner;
        state.linear = corner;
        Signals().Fire(ResourcesSelectingSignal{choice});
        Signals().Fire(ProducingStartSignal{state, 10, 1});
        Play(0.1);
        EXPECT_TRUE(isInside("SelectableResources/SelectableResources/Buttons")) << corner.x;
        EXPECT_TRUE(isInside("ProducingBar/ProducingBar")) << corner.x;
        // The choice lives for one round of the loop, so it is closed before it goes. Stopping the
        // bar as well lets the second corner start with a new one.
        Signals().Fire(ResourcesSelectedSignal{choice});
        Signals().Fire(ProducingStopSignal{state});
    }
}

// Somebody inside who notes that he was called back.
struct Inside final : Place, IWorkerHandlerProvider, IProgressProvider {
    int GetCurrentWorkerCount() const override { return count; }
    // Counts the calls, and returns null as there is no worker to hand out. The counter is mutable
    // because the interface makes this method const.
    IWorker* GetWorker() const override {
        ++asked;
        return nullptr;
    }
    Vec3 GetWorkerSpawnPosition() const override { return {0, 0, 0}; }
    float GetCurrentProgress() const override { return 0; }
    int count = 1;
    mutable int asked = 0;
};

// The second start may get the bar object that the first one used. If the click handler of the
// first owner were still attached, the second press would ask it again and first.asked would be 2.
TEST_F(LevelDisplayTest, ABarThatIsUsedAgainCallsBackWorkersOfItsNewObjectOnly) {
    Inside first, second;
    auto press = [&] { Node("DroppableBar").FindInChildren<Engine::Button>(false)->Click(); };
    Signals().Fire(DroppableProducingStartSignal{first, 1, 6, 1});
    press();
    Signals().Fire(DroppableProducingStopSignal{first});
    Signals().Fire(DroppableProducingStartSignal{second, 1, 6, 1});
    press();
    EXPECT_EQ(first.asked, 1);
    EXPECT_EQ(second.asked, 1);
    // The owner is a local of this test, so its bar is stopped before it goes.
    Signals().Fire(DroppableProducingStopSignal{second});
}

}  // namespace
