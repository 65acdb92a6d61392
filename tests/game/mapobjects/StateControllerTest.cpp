/*
 * Checks how an object on the map moves through its states and what that does to the stock, the
 * path, the ice, the boosters and the workers. Many tests skip the worker and call
 * OnInteractionFinished, which moves the object on at once, while others go through Tap and Run to
 * include the walk and the payment. Two small components stand in for real ones: one counts the
 * hits it receives, the other changes what a state gives. The stock starts with 5 Food, against
 * which the prices are reckoned.
 */
#include "engine/animation/SkeletonData.h"
#include "game/level/Hints.h"
#include "game/mapobjects/BaseState.h"
#include "game/mapobjects/ObjectSignals.h"
#include "tests/game/mapobjects/MapObjectTest.h"

namespace Game::MapObjects {

// A target that does nothing but count how often a worker's blow reaches it, so the number of
// animation events can be compared with the time worked.
class Anvil final : public Level::FakeTarget {
public:
    void OnInteractionProcessed(std::string_view) override { ++hits; }
    int hits = 0;
};
BRENNVALE_COMPONENT(Anvil, Level::FakeTarget);

namespace {

using StateControllerTest = MapObjectTest;
using Managers::BoosterManager::BoosterType;

ResourceStack StackOf(EResourceType type, int count) {
    ResourceStack stack;
    stack.ResourceType = type;
    stack.ResourceCount = count;
    return stack;
}

// The whole way of one order: paid when the worker leaves, gems at the object, the rest by him, and the way
// behind the obstacle is open.
TEST_F(StateControllerTest, AnObstacleIsPaidForClearedAndGone) {
    MakeHut();
    auto& rocks =
        MakeObject('D', "ForwardStateController",
                   {State("BaseState", {{"Cost", Stacks("3 Food")}, {"Give", Stacks("2 Wood 1 HardGem")}})});
    auto destroyed = Count<InteractableDestroyedSignal>();
    EXPECT_EQ(graph->SearchPath(Index('A'), Index('G')).PathStatus, EPathStatus::Blocked);

    Tap(rocks);
    // A tenth of a second is too short to arrive, so 5 - 3 = 2 Food shows that the price is taken
    // at the start. The second tap, while he is under way, must not take it again.
    Run(0.1);
    EXPECT_EQ(Food(), 2);
    Tap(rocks);
    Run(5);
    EXPECT_EQ(Food(), 2) << "paid once";
    EXPECT_EQ(Stock(EResourceType::HardGem), 1);
    EXPECT_EQ(Stock(EResourceType::Wood), 2);
    EXPECT_EQ(*destroyed, 1);
    EXPECT_EQ(graph->SearchPath(Index('A'), Index('G')).PathStatus, EPathStatus::Ok);
}

TEST_F(StateControllerTest, AForwardObjectLiesFurtherBackOnceNothingIsLeftToDo) {
    auto& bridge =
        MakeObject('D', "ForwardStateController", {State("BaseState"), State("BaseState"), Cleared()});
    auto layer = [&] { return static_cast<int>(bridge.GetVirtualSortingLayer()); };
    const int before = layer();
    // From the first state there is still another one to work through, so finishing it would not
    // open the way. At index 1 only the cleared state follows, and the answer turns to true.
    EXPECT_FALSE(bridge.IsPathWillUnblocked());
    bridge.OnInteractionFinished(1);
    EXPECT_EQ(layer(), before);
    EXPECT_TRUE(bridge.IsPathWillUnblocked());
    EXPECT_TRUE(PointAt('D').HasGameObject(bridge.GetObject()));
    // Reaching the cleared state does two things together: the bridge moves one layer back, and
    // its point no longer holds it.
    bridge.OnInteractionFinished(1);
    EXPECT_EQ(layer(), before - 1);
    EXPECT_FALSE(PointAt('D').HasGameObject(bridge.GetObject()));
    bridge.ToEndState();
    EXPECT_FALSE(bridge.GetObject().IsDestroying()) << "a bridge stays";

    // The tower keeps its layer in the cleared state because of IsTower. Comparing with the
    // bridge's first layer works as all of them start on the same one.
    auto& tower =
        MakeObject('F', "ForwardStateController", {State("BaseState"), Cleared()}, {{"IsTower", true}});
    tower.OnInteractionFinished(1);
    EXPECT_TRUE(tower.IsLastState());
    EXPECT_EQ(static_cast<int>(tower.GetVirtualSortingLayer()), before) << "it hides who passes behind it";

    // Without buttons it opens at once.
    auto& gate = MakeObject('G', "SteeringStateController", {State("BaseState"), Cleared()});
    EXPECT_TRUE(gate.IsLastState());
    EXPECT_EQ(static_cast<int>(gate.GetVirtualSortingLayer()), before) << "people go through, not over it";
}

TEST_F(StateControllerTest, AnObjectGoesOnce) {
    auto& object = MakeObject('D', "ForwardStateController", {State("BaseState")});
    auto destroyed = Count<InteractableDestroyedSignal>();
    object.SafeDestroy();
    // The second call finds the object already on its way out and must not announce its end again,
    // or whoever counts destroyed objects would count it twice.
    object.SafeDestroy();
    EXPECT_EQ(*destroyed, 1);
}

TEST_F(StateControllerTest, OnlyPlayedStatesTick) {
    auto& bush =
        MakeObject('D', "ResourceBuilding",
                   {State("ResourceProviderState", {{"FloatParam0", 1}, {"Give", Stacks("1 Wood")}})});
    EXPECT_EQ(Stock(EResourceType::Wood), 1) << "at once";
    // The first Wood is there from the start, and one more comes each second, so 1.1 seconds give
    // exactly one.
    Run(1.1);
    EXPECT_EQ(Stock(EResourceType::Wood), 2);
    SetPaused(true);
    // Both waits of 5 seconds would bring several more if time counted, first in the pause and
    // then before the game has begun.
    Run(5);
    SetPaused(false);
    ChangeState(GameState::PreGameplay);
    Run(5);
    EXPECT_EQ(Stock(EResourceType::Wood), 2);
    EXPECT_TRUE(bush.IsInteractableOrWorking());
}

// Gives twice what is written of it.
class GenerousState final : public BaseState {
    // Only this one method is replaced. The expectations hold only if the controller and the load
    // ask the state and do not read the balance on their own.
    ResourceStacks GetProvidedResources() const override {
        return Entities::Times(BaseState::GetProvidedResources(), 2);
    }
};
BRENNVALE_COMPONENT(GenerousState, BaseState);

TEST_F(StateControllerTest, AStateAloneSaysWhatItsObjectGives) {
    auto& object =
        MakeObject('D', "StateController", {State("GenerousState", {{"Give", Stacks("2 Wood 1 HardGem")}})});
    EXPECT_EQ(object.GetProvidedResources().front().ResourceCount, 4);
    EXPECT_EQ(object.GetDropResources().ResourceStacks.front().ResourceCount, 4);
    // The gem is doubled as well, from 1 to 2, and goes into the stock without a worker.
    object.OnInteractionFinished(1);
    EXPECT_EQ(Stock(EResourceType::HardGem), 2);
}

// A booster's extras: with the load, and only with what is given at once.
TEST_F(StateControllerTest, ABoostersExtrasAreGivenOnce) {
    auto& object =
        MakeObject('D', "StateController", {State("BaseState", {{"Give", Stacks("2 Wood 1 HardGem")}})});
    BoosterEffects effects;
    // The pack holds Wood, which the object gives too, and Food, which it does not. The load adds
    // 2 + 3 = 5 Wood, keeps the 1 gem and leaves the Food out, so it still has two stacks.
    effects.StartPack = {StackOf(EResourceType::Wood, 3), StackOf(EResourceType::Food, 4)};
    object.AppliedBooster(BoosterType::StartPack, effects);
    auto load = object.GetDropResources();
    EXPECT_TRUE(load.AdditionalResources);
    ASSERT_EQ(load.ResourceStacks.size(), 2u);
    EXPECT_EQ(load.ResourceStacks[0].ResourceCount, 5);
    EXPECT_EQ(load.ResourceStacks[1].ResourceCount, 1);
    object.OnInteractionFinished(1);
    EXPECT_EQ(Stock(EResourceType::HardGem), 1);
    EXPECT_EQ(Stock(EResourceType::Wood), 0) << "the worker brings it";
}

TEST_F(StateControllerTest, IceClosesAnObjectAndCallsItsWorkerOff) {
    MakeHut();
    auto& object = MakeObject('D', "StateController", {State("BaseState", {{"Cost", Stacks("2 Food")}})});
    Tap(object);
    Run(0.5);
    EXPECT_EQ(Food(), 3);
    // The worker is called off and his 2 Food come back within the signal, from 3 to 5, as no time
    // passes before the check.
    signals.Fire(FrozenStateChangedSignal{&PointAt('D'), true});
    EXPECT_EQ(Food(), 5);
    EXPECT_FALSE(object.IsInteractable());
    EXPECT_FALSE(object.IsAvailable());
    signals.Fire(FrozenStateChangedSignal{&PointAt('D'), false});
    EXPECT_TRUE(object.IsInteractable());
}

// ---- Taps

struct TapCase {
    // Serves as the name of the case in the test output, so it must be unique and made of letters,
    // digits or underscores only.
    const char* what;
    GameState state;
    bool isPaused;
    bool isTaken;
};
class TapTest : public MapObjectTest, public testing::WithParamInterface<TapCase> {};

TEST_P(TapTest, CountsOnlyWhileTheLevelIsPlayed) {
    MakeHut();
    auto& bush = MakeObject('D', "StateController", {State("BaseState")});
    // The fixture already plays the level, so the state is changed only for the cases that need
    // another one.
    if (GetParam().state != GameState::Gameplay) ChangeState(GetParam().state);
    SetPaused(GetParam().isPaused);
    Tap(bush);
    // A tap counts when it leaves a task behind. Before the game begins it is accepted as well,
    // while a pause, loading or victory swallows it.
    EXPECT_EQ(Tasks().GetTaskForTarget(bush) != nullptr, GetParam().isTaken);
}

INSTANTIATE_TEST_SUITE_P(, TapTest,
                         testing::Values(TapCase{"Played", GameState::Gameplay, false, true},
                                         TapCase{"Paused", GameState::Gameplay, true, false},
                                         TapCase{"Before", GameState::PreGameplay, false, true},
                                         TapCase{"Loading", GameState::LevelLoading, false, false},
                                         TapCase{"Won", GameState::Victory, false, false}),
                         [](auto& test) { return test.param.what; });

// ---- Huts

TEST_F(StateControllerTest, AHutGrowsWithItsWorkersUpToItsLastLevel) {
    auto& hut = MakeHut(1);
    auto& workers = engine.Resolve<IWorkerManager>();
    EXPECT_EQ(workers.GetWorkerCount(EWorkerType::Worker), 1);
    EXPECT_TRUE(hut.IsInteractable());
    auto& home = dynamic_cast<IWorkerProviderBuilding&>(hut);
    // Lets a worker enter who is at home already. The count must stay at 1, or the hut would
    // believe in a worker who does not exist.
    home.WorkerEnter(*workers.GetWorker(EWorkerType::Worker));
    EXPECT_EQ(home.WorkerInBuildingCount(), 1) << "he was inside already";
    Tap(hut);
    Run(3);
    EXPECT_EQ(workers.GetWorkerCount(EWorkerType::Worker), 2);
    EXPECT_FALSE(hut.IsInteractable());
    EXPECT_TRUE(hut.IsLastState());
    // The hut is on its last level, so an upgrade must neither fail nor add a third worker.
    hut.AppliedBooster(BoosterType::UpgradeBuildings, {});
    EXPECT_EQ(workers.GetWorkerCount(EWorkerType::Worker), 2) << "the booster finds nothing to do";
}

// ---- Work

TEST_F(StateControllerTest, OnlyTheHitsThatAreSeenCount) {
    // A hut without workers of its own, so the smith built below is the only one who can take the
    // order.
    auto& hut = MakeHut(0);
    // One turn of the animation takes a second and has a single hit in its middle. It is stored
    // under the name that the renderers below ask for.
    assets.all["Smith"] = Engine::SkeletonData::Parse(
        R"({"bones": {"body": {}}, "slots": {}, "skins": {"default": {}},
            "animations": {"work": {"duration": 1, "events": [[0.5, "hit"]]}}})",
        "Smith");
    auto looks = Json::array();
    // Three directions play the same animation, each with its own hit event. If the hidden ones
    // counted too, there would be 12 hits instead of 4.
    for (auto* name : {"down", "down_right", "up_right"}) {
        looks.push_back(
            {{"name", name},
             {"components", {{{"type", "SkeletonRenderer"}, {"skeleton", "Smith"}, {"animation", "work"}}}}});
    }
    Json smith{
        {"name", "Smith"},
        {"components", {{{"type", "Context"}}, {{"type", "WorkerInstaller"}}, {{"type", "WorkerFacade"}}}},
        {"children", {{{"name", "View"}, {"components", {{{"type", "WorkerView"}}}}, {"children", looks}}}}};
    auto& worker = *world
                        .Instantiate(*Engine::ObjectTemplate::Parse(smith.dump(), "Smith"),
                                     {.position = PointAt('C').Position()})
                        .Find<IWorker>();
    // The smith does not come from the hut, so he has to be put into it and made known to the
    // manager by hand before he can be given work.
    dynamic_cast<IWorkerProviderBuilding&>(hut).WorkerEnter(worker);
    engine.Resolve<IWorkerManager>().RegisterWorker(worker);
    auto& anvil = Put<Anvil>('E', true);
    anvil.balance.WorkerCount = 1;
    anvil.balance.InteractionTime = 4;
    ASSERT_TRUE(Tasks().TryPushTask(anvil, false));
    // Leaves up to 4 seconds for the walk beside the 4 of work. The exact count also shows that he
    // stops hitting once the work is done.
    Run(8);
    EXPECT_EQ(anvil.hits, 4) << "one a second, whichever way he faces";
}

}  // namespace
}  // namespace Game::MapObjects
