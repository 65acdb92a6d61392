/*
 * Watches the flying and pooled effects of the menu and of a level by counting the active objects
 * under their parent nodes after a set number of frames. One fixture stops in the menu, the one
 * derived from it goes on into a running level and reaches the services in that level's own
 * container. Most checks are about time: what is in the air at a given moment, what a pause holds
 * back, and whether callbacks run exactly as often as they should, even if the run is cut short.
 * The times in the tests are therefore bound to the lengths of the effects.
 */
#include <algorithm>

#include "engine/assets/Assets.h"
#include "engine/scene/Context.h"
#include "engine/scene/ObjectTemplate.h"
#include "engine/signals/SignalBus.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/UiImage.h"
#include "game/core/flow/AsyncManager.h"
#include "game/core/flow/GamePauseManager.h"
#include "game/effects/goals/FXFlyingGoalManager.h"
#include "game/effects/outline/FXOutlineManager.h"
#include "game/effects/rewards/FXChestItemManager.h"
#include "game/effects/rewards/FXDroppableItemManager.h"
#include "game/level/Effects.h"
#include "game/level/IInteractableTarget.h"
#include "game/level/ITaskTarget.h"
#include "game/level/Path.h"
#include "game/level/TaskSignals.h"
#include "game/level/Victory.h"
#include "game/level/WayPoint.h"
#include "game/persistence/abtests/ABTests.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "tests/play/GameFixture.h"

using namespace Game::Effects;
using namespace Game::Level;
using Engine::Vec3;
using Game::Managers::GameManager::GamePauseManager;

namespace {

class EffectsTest : public GameFixture {
protected:
    EffectsTest() { BeginInMenu(); }
    // What is seen at the moment.
    int Count(std::string_view node) {
        // Direct children are looked at, and inactive ones are left out, because an ended effect
        // may stay behind as an inactive object and be used again.
        auto& children = Session().Find(node)->Children();
        return static_cast<int>(
            std::ranges::count_if(children, [](auto& child) { return child->IsActive(); }));
    }
    // At 60 steps a second, 0.5 gives 30 steps. Fractions of a step are cut off, so 0.01 would
    // make none at all.
    void Seconds(double seconds) { Session().Step(static_cast<int>(seconds * 60)); }
};

// The base constructor has already reached the menu when this one presses play, so every test here
// starts in Gameplay.
class LevelEffectsTest : public EffectsTest {
protected:
    LevelEffectsTest() {
        PressPlay();
        Await(GameState::PreGameplay);
        Settle();
        Session().Tap(Engine::Vec2(135, 300));
        Await(GameState::Gameplay);
    }
    // The level has a container apart from the root's. It is looked up on each call and belongs to
    // the scene that is loaded then.
    Engine::Container& Level() {
        return Session().Find("GameSceneContext")->Find<Engine::Context>()->GetContainer();
    }
    template <class T>
    T& InLevel() {
        return Level().Resolve<T>();
    }
    void SetPaused(bool flag) { Get<GamePauseManager>().SetGamePaused(flag); }
};

// A counter of the menu.
class Counter final : public Engine::Component, public IUIDisplayEffectProvider {
public:
    Vec3 GetPosition() const override { return {200, 400, 0}; }
    void DropEffect() override { ++effects; }
    int effects = 0;
};
BRENNVALE_COMPONENT(Counter, Engine::Component);

}  // namespace

TEST_F(LevelEffectsTest, ResourcesFlyByTheHandfulAndRestInAPause) {
    const ResourceStacks reward{{3, EResourceType::Food}, {5, EResourceType::Club, {}}};
    InLevel<IFXDropResourcesManager>().DropResources({0, 0, 0}, reward, false);
    Seconds(0.45);
    // Three units of food are shown as seven pieces, so the number in the air is not the number in
    // the reward.
    EXPECT_EQ(Count("FXDroppableResources"), 7) << "of food; clubs are no matter of this level";
    SetPaused(true);
    Seconds(2);
    // One piece may still finish, but after two paused seconds the others must be there. Unpaused,
    // a single second is enough to clear them all.
    EXPECT_GE(Count("FXDroppableResources"), 6);
    SetPaused(false);
    Seconds(1);
    EXPECT_EQ(Count("FXDroppableResources"), 0);
}

TEST_F(LevelEffectsTest, AGoalIsUnderWayUntilItsCallbackIsThrough) {
    auto& goals = InLevel<IFXFlyingGoalManager>();
    bool wasInProgress = false;
    // The callback asks the manager itself, because the goal must still count as under way while
    // its own callback runs.
    goals.DropGoal({2, 2, 0}, "nothing", [&] { wasInProgress = goals.IsInProgress(); });
    Seconds(1);
    SetPaused(true);
    // The flight needs no more than 1.5 seconds of running time, so it would be over by now if the
    // pause did not hold it.
    Seconds(2);
    EXPECT_TRUE(goals.IsInProgress()) << "it rests while the game does";
    auto& flying = *Session().Find("GameSceneContext")->FindInChildren<FXFlyingGoal>(false);
    EXPECT_FALSE(flying.GetObject().Find<Engine::UiImage>()->IsEnabled()) << "there is no picture of nothing";
    SetPaused(false);
    Seconds(0.5);
    EXPECT_TRUE(wasInProgress);
    EXPECT_FALSE(goals.IsInProgress());
}

// A handle must stand for one play and not for the object, since the object is used again for the
// next effect.
TEST_F(LevelEffectsTest, WhoStopsAnEffectThatHasEndedStopsNoOther) {
    using Engine::ObjectTemplate;
    auto& assets = Session().GetApplication().Services().Resolve<Engine::Assets>();
    const FXTemplate dust(assets.Find<ObjectTemplate>("templates/WorkDust"));
    auto& player = InLevel<IFXPlayer>();
    const auto place = std::make_shared<VectorPositionProvider>(Vec3(0, 0, 0));
    auto first = player.Play(dust, place, 1);
    // The address is taken while the handle is still valid, to see later that the object rests and
    // is the one used again.
    auto* object = &first->GetObject();
    Seconds(4);
    ASSERT_FALSE(object->IsActive());
    auto next = player.Play(dust, place, 3);
    // Without this the test would prove nothing: two different objects could not be mixed up.
    ASSERT_EQ(&next->GetObject(), object);
    EXPECT_FALSE(first);
    EXPECT_TRUE(next);
}

TEST_F(LevelEffectsTest, AnEffectFollowsItsPlaceUnlessSomebodyElseMovesIt) {
    auto& place = *Session().Find("GameSceneContext");
    for (const bool isFollowing : {true, false}) {
        const std::string type = isFollowing ? "LoopFXPlayable" : "MovementFXPlayable";
        // The type is set between two pieces of JSON, so both templates are alike but for their
        // second component.
        const FXTemplate trail(Engine::ObjectTemplate::Parse(
            R"({"name": "Trail", "components": [{"type": "ParticleSystem"}, {"type": ")" + type + "\"}]}",
            type));
        auto& moving = place.GetWorld().CreateObject("Moving", &place);
        auto effect = InLevel<IFXPlayer>().Play(
            trail, std::make_shared<TransformPositionProvider>(moving, Vec3(0, 0, 0)), -1);
        // The place moves after the effect has started. A following effect must be at x = 3
        // shortly after, the other must still be at 0.
        moving.GetTransform().SetPosition({3, 0, 0});
        Seconds(0.1);
        EXPECT_EQ(effect->GetObject().GetTransform().Position().x, isFollowing ? 3 : 0) << type;
    }
}

TEST_F(LevelEffectsTest, ABlockedPathIsShownOnceThoughItIsTriedAgain) {
    auto* target = Session().Find("Berries1")->Find<ITaskTarget>();
    std::vector<WayPoint*> points;
    // Takes the first point that has game objects, then the next one that differs from it. Points
    // before the first match are passed over, and two are enough for a path.
    for (auto* point : Session().Find("WayPoints")->FindAll<WayPoint>(true)) {
        if (points.empty() ? point->GetGameObjectsCount() > 0 : point != points.front())
            points.push_back(point);
        if (points.size() == 2) break;
    }
    ASSERT_EQ(points.size(), 2u);
    const Path path(EPathStatus::Blocked, points);
    auto tap = [&] { Level().Signals().Fire(TaskCreationFailedPathBlockedSignal{*target, path}); };
    tap();
    Seconds(0.5);
    // The first arrow is still showing here, so the second try must not add another.
    tap();
    EXPECT_EQ(Count("FXArrow"), 1);
    // This is 2.1 seconds after the first try and 1.6 after the second, and by then the arrow must
    // be gone.
    Seconds(1.6);
    EXPECT_EQ(Count("FXArrow"), 0);
    tap();
    EXPECT_EQ(Count("FXArrow"), 1) << "later it is shown again";
}

TEST_F(EffectsTest, RewardsAreCreditedWhetherTheyLandOrNot) {
    auto& rewards = Get<FXDroppableItemManager>();
    int credited = 0;
    int completed = 0;
    // The first callback runs once for each coin, the second once for the whole drop.
    auto drop = [&](int count) {
        rewards.DropCoins(
            {100, 100, 0}, count, false, [&] { ++credited; }, [&] { ++completed; });
    };
    auto& object = Get<Engine::Object>().GetWorld().CreateObject("Counter");
    auto& counter = object.Add<Counter>();
    Root().Signals().Fire(UIDisplayEffectRegisterSignal{counter, EDisplayElementType::CoinCounter});

    drop(12);
    EXPECT_EQ(credited, 0);
    Seconds(1.5);
    EXPECT_EQ(credited, 12);
    EXPECT_EQ(counter.effects, 12);
    EXPECT_EQ(completed, 1);

    drop(12);
    Seconds(0.1);
    Session().SetInBackground(true);
    // After 0.1 seconds the coins are still on their way. Going to the background must credit all
    // of them within a step: 12 + 12 = 24.
    Session().Step(1);
    EXPECT_EQ(credited, 24) << "the application may never come back";
    EXPECT_EQ(completed, 2);
    Session().SetInBackground(false);

    object.Destroy();
    // The step lets the removal take effect, so that the next drop finds no counter.
    Session().Step(1);
    drop(3);
    EXPECT_EQ(credited, 24) << "not inside the call";
    Seconds(0.2);
    EXPECT_EQ(credited, 27) << "without a counter";
    EXPECT_EQ(completed, 3);

    Root().Signals().Fire(
        UIDisplayEffectRegisterSignal{Get<Engine::Object>().GetWorld().CreateObject("Counter").Add<Counter>(),
                                      EDisplayElementType::CoinCounter});
    // These seven are in the air when the run ends. The counts are locals of the test and can be
    // read after that: 27 + 7 = 34.
    drop(7);
    Seconds(0.1);
    End();
    EXPECT_EQ(credited, 34) << "at the end of the run";
}

TEST_F(EffectsTest, OutlinesAreNotForPlayersInATestWithoutHints) {
    auto hints = std::make_shared<Game::Managers::ABTestManager::ABTestGeneric>();
    hints->Id = "Hints";
    // The test relies on the storage holding this same object: the loop changes its flag later
    // without adding it again.
    Get<Game::Managers::SaveManager::ISaveManager>().GetActiveStorage()->GetRunningABTests()->push_back(
        hints);
    // The round with hints comes first and shows that this level does have outlines, so their
    // absence in the second round means something.
    for (const bool hasHints : {true, false}) {
        hints->Enabled = hasHints;
        PressPlay();
        Await(GameState::PreGameplay);
        Settle();
        Session().Tap(Engine::Vec2(135, 300));
        Seconds(1);
        auto* level = Session().Find("GameSceneContext");
        // Whatever happens in the level, its objects look at their outlines again.
        level->Find<Engine::Context>()->GetContainer().Signals().Fire(ResourceChangedSignal{});
        auto outlines = level->GetScene()->FindAll<FXOutline>(false);
        EXPECT_EQ(!outlines.empty(), hasHints);
        // The next round presses play again, which needs the menu.
        Get<Game::Managers::GameManager::GameManager>().ChangeState(GameState::Menu);
        Settle();
    }
}

TEST_F(EffectsTest, AVictoryThatIsLeftLeavesNothingInTheAir) {
    auto& async = Get<Game::Managers::AsyncManager::AsyncManager>();
    auto& coins = Get<IFXCoinManager>();
    auto& star = Get<IFXWinStarManager>();
    async.StartRoutine(coins.Show({0, 0, 0}, 3, {}, {}), async.GetLifetime());
    async.StartRoutine(star.Show({0, 0, 0}, [] {}), async.GetLifetime());
    Seconds(2);
    // Three coins and one star.
    EXPECT_EQ(Count("FXWinItems"), 4) << "they wait for the window";
    // The signal is fired by hand, as if Victory had given way to Menu. No step follows, so the
    // items must be gone by the time it returns.
    Root().Signals().Fire(
        Game::Managers::GameManager::GameStateChangedSignal{GameState::Menu, GameState::Victory});
    EXPECT_EQ(Count("FXWinItems"), 0);
}

TEST_F(EffectsTest, ChestItemsComeOutOneByOneAndGoTogether) {
    using Game::Managers::ChestManager::ChestSetItemType;
    auto& chest = Get<FXChestItemManager>();
    bool isComplete = false;
    // Two items for three places: the first goes to x = 50, the second to x = 100, and the last
    // place stays empty.
    chest.SpawnItem({100, 100, 0}, {{5, ChestSetItemType::Coin}, {3, ChestSetItemType::LifeRestore}},
                    {{50, 300, 0}, {100, 300, 0}, {150, 300, 0}}, [&] { isComplete = true; });
    Seconds(0.6);
    EXPECT_EQ(Count("FXChest"), 1);
    Seconds(0.5);
    EXPECT_EQ(Count("FXChest"), 2);
    // Both items are out, but the second is still moving, so completion has to wait for it.
    EXPECT_FALSE(isComplete);
    Seconds(1.1);
    EXPECT_TRUE(isComplete);
    EXPECT_NEAR(chest.GetCurrentItems().back()->GetTransform().Position().x, 100, 1);
    chest.Reset();
    Seconds(1);
    EXPECT_EQ(Count("FXChest"), 0);
}
