/*
 * Checks work and stock that are shared: teams at a boulder, an idol or a boat, the counts of a
 * storage and a trader, and ice that closes its neighbour. The tests place objects on lettered
 * points, start work through Tap or TryPushDropTask, let time pass with Run and then read the
 * state index, the stock and how many workers are free. An expectation with no Run before it
 * demands that the effect comes within the call itself. The fixture starts with 10 Food, so a
 * boulder's price of 4 shows as 6 when it is paid and as 10 again when it is returned.
 */
#include "game/mapobjects/stocks/StorageStateController.h"
#include "game/mapobjects/stocks/TraderStateController.h"
#include "game/mapobjects/taps/ManyTapState.h"
#include "tests/game/mapobjects/MapObjectTest.h"

namespace Game::MapObjects {
namespace {

class SharedWorkTest : public MapObjectTest {
protected:
    SharedWorkTest() : MapObjectTest("10 Food") {}

    // 10 seconds of work for one, 5 for two.
    StateController& MakeBoulder() {
        // All three places are the same spot, because the tests that use this boulder look at
        // time, cost and worker count and not at where anybody stands.
        const Json places{{"Positions", {{0, 0, 0}, {0, 0, 0}, {0, 0, 0}}}};
        const Json balance{
            {"InteractionTime", 10}, {"WorkerCount", 3}, {"FloatParam0", 2}, {"Cost", Stacks("4 Food")}};
        // The same work is there twice before the cleared state. After the first piece is done the
        // boulder rests at index 1 with work left, so a test can see whether anybody goes on with
        // it unasked.
        const auto state = State("SeveralWorkerState", balance, {{"InteractPositionSettings", places}});
        return MakeObject('C', "SeveralWorkerStateController", {state, state, Cleared()}, {},
                          "SeveralWorkerInstaller");
    }
    // Workers get in by drop tasks, and places limits how many the boat takes. Each one inside
    // brings 3 Wood per round of 2 seconds.
    StateController& MakeBoat(int places) {
        const Json balance{{"HandleType", "DragAndDrop"},
                           {"WorkerCount", places},
                           {"FloatParam0", 2},
                           {"Give", Stacks("3 Wood")},
                           {"Cost", Stacks("4 Food")}};
        return MakeObject('C', "DroppableStateController",
                          {State("DroppableProducingProviderState", balance)}, {}, "DroppableInstaller");
    }
    int CountFree() {
        int count = 0;
        // Asks the workers themselves rather than the object, so a worker who was dropped from a
        // team but still thinks he is busy is noticed.
        for (auto* worker : engine.Resolve<IWorkerManager>().GetAllWorkers())
            count += !IsBusy(worker->GetWorkerState());
        return count;
    }
    IWorkerHandlerProvider& Team(StateController& boulder) {
        // The cast to a reference throws std::bad_cast when a controller has no team, so a wrong
        // object ends the test instead of giving a null.
        return dynamic_cast<IWorkerHandlerProvider&>(boulder);
    }
};

TEST_F(SharedWorkTest, EachFurtherWorkerHelps) {
    MakeHut(2);
    auto& boulder = MakeBoulder();
    // A tap calls one worker to this kind of work, so two taps make a team of two.
    Tap(boulder);
    Tap(boulder);
    Run(3);
    EXPECT_EQ(Team(boulder).GetCurrentWorkerCount(), 2);
    EXPECT_EQ(Food(), 6) << "it is paid once";
    // 8.5 seconds have now passed, the walk included. One worker alone would need 10, so index 1
    // is reached only if the second one shortens the work.
    Run(5.5);
    EXPECT_EQ(boulder.GetCurrentStateIndex(), 1);
    Run(3);
    EXPECT_EQ(CountFree(), 2);
}

TEST_F(SharedWorkTest, EachWorkerOfATeamStandsInAPlaceOfHisOwnAndNobodyJumps) {
    MakeHut(2);
    const Json places{{"Positions", {{-0.6, -0.7, 0}, {-0.6, 0.7, 0}}}};
    const Json balance{{"WorkerCount", 2}, {"FloatParam0", 2}, {"InteractionTime", 2}};
    const Json fields{{"InteractPositionSettings", places}};
    // Both kinds of work get the same places and the same time. They differ in how the team is
    // called: one tap brings both workers to the idol, while the boulder needs a tap for each.
    const auto whole = State("BigObjectState", balance, fields);
    const auto shared = State("SeveralWorkerState", balance, fields);
    auto& idol = MakeObject('C', "ForwardStateController", {whole, whole, Cleared()});
    auto& boulder =
        MakeObject('E', "SeveralWorkerStateController", {shared, Cleared()}, {}, "SeveralWorkerInstaller");

    const auto workers = engine.Resolve<IWorkerManager>().GetAllWorkers();
    const auto placeOf = [&](std::size_t i) {
        return Engine::Vec2(workers[i]->GetObject().GetTransform().Position());
    };
    // A step of 0.02 seconds with a limit of 0.1 allows 5 units a second. Walking stays below
    // that, but a worker who is set straight onto his place breaks it. Looking only at the end
    // would miss such a jump.
    const auto watch = [&](double seconds) {
        for (double time = 0; time < seconds; time += 0.02) {
            const std::vector before{placeOf(0), placeOf(1)};
            Run(0.02);
            for (std::size_t i = 0; i < before.size(); ++i)
                ASSERT_LT(glm::distance(before[i], placeOf(i)), 0.1f) << "at " << time;
        }
    };
    // The places lie 0.6 to the left of the object, at -0.7 and 0.7 in height, so a proper team
    // stands 1.4 apart. The absolute difference leaves open who takes which place, and two workers
    // on one spot would give about 0.
    const auto expectTeamAt = [&](const StateController& work) {
        const float x = work.GetTransform().Position().x - 0.6f;
        EXPECT_NEAR(placeOf(0).x, x, 0.2f);
        EXPECT_NEAR(placeOf(1).x, x, 0.2f);
        EXPECT_GT(std::abs(placeOf(0).y - placeOf(1).y), 1.0f);
    };
    Tap(idol);
    watch(5);
    expectTeamAt(idol);
    ASSERT_EQ(idol.GetCurrentStateIndex(), 1);
    Tap(idol);
    // The work takes 2 seconds, so 2.2 leaves no time to walk away and come back between the two
    // states.
    watch(2.2);
    expectTeamAt(idol);
    ASSERT_EQ(idol.GetCurrentStateIndex(), 2) << "who stands there already begins at once";
    Tap(boulder);
    Tap(boulder);
    watch(5);
    expectTeamAt(boulder);
    EXPECT_EQ(boulder.GetCurrentStateIndex(), 1);
}

TEST_F(SharedWorkTest, WithoutPlacesTheyWorkWhereItLies) {
    MakeHut(2);
    // There is no InteractPositionSettings here, so the state has to do without a list of places
    // and still finish its 2 seconds of work.
    const Json balance{{"WorkerCount", 2}, {"InteractionTime", 2}};
    auto& idol = MakeObject('C', "ForwardStateController", {State("BigObjectState", balance), Cleared()});
    Tap(idol);
    Run(5);
    EXPECT_EQ(idol.GetCurrentStateIndex(), 1);
}

TEST_F(SharedWorkTest, AllLeaveWithTheFirstAndTheCostIsPaidBack) {
    MakeHut(2);
    auto& boulder = MakeBoulder();
    Tap(boulder);
    Tap(boulder);
    Run(4);
    auto task = Tasks().GetManyWorkerTask(boulder);
    ASSERT_TRUE(task);
    // Only the first worker is called off. The team has to break up by itself, and the 4 Food that
    // were paid once come back once, from 6 to 10.
    task->GetAssignedWorkers().front()->CancelTask();
    Run(0.2);
    EXPECT_EQ(Team(boulder).GetCurrentWorkerCount(), 0);
    EXPECT_EQ(CountFree(), 2);
    EXPECT_EQ(Food(), 10);
    EXPECT_FALSE(dynamic_cast<BaseState*>(boulder.GetCurrentState())->IsInteraction());
    // Ten seconds are enough for the whole work even at the pace of one worker, so index 0 proves
    // that no work goes on without a team.
    Run(10);
    EXPECT_EQ(boulder.GetCurrentStateIndex(), 0);
}

TEST_F(SharedWorkTest, TheHammerFreesAllWhoAreOnTheirWay) {
    MakeHut(2);
    auto& boulder = MakeBoulder();
    Tap(boulder);
    Tap(boulder);
    Run(0.1);
    ASSERT_EQ(Team(boulder).GetCurrentWorkerCount(), 2);
    // The workers have walked for 0.1 seconds and not begun. The bonus must finish the state and
    // free both at once, as no time passes before the next two expectations.
    boulder.ApplyHammerBonus(1);
    EXPECT_EQ(boulder.GetCurrentStateIndex(), 1);
    EXPECT_EQ(CountFree(), 2);
    // Even one worker would finish the second piece in 10 seconds, so after 20 a worker who had
    // kept his order would have moved the index to 2.
    Run(20);
    EXPECT_EQ(boulder.GetCurrentStateIndex(), 1) << "nobody came to go on";
}

TEST_F(SharedWorkTest, IceTurnsAllOfThemBack) {
    MakeHut(2);
    auto& boulder = MakeBoulder();
    Tap(boulder);
    Tap(boulder);
    Run(0.1);
    signals.Fire(FrozenStateChangedSignal{&PointAt('C'), true});
    Run(0.1);
    EXPECT_EQ(CountFree(), 2);
    EXPECT_EQ(Food(), 10);
}

TEST_F(SharedWorkTest, ABoatHasNoRoomForMoreThoughTheyAreStillOnTheirWay) {
    MakeHut(2);
    auto& boat = MakeBoat(1);
    const auto workers = engine.Resolve<IWorkerManager>().GetAllWorkers();
    EXPECT_TRUE(Tasks().TryPushDropTask(boat, *workers[0]));
    // Nobody has moved yet, so the only place must be taken as soon as the first task is pushed
    // and not when the worker arrives.
    EXPECT_FALSE(Tasks().TryPushDropTask(boat, *workers[1]));
    Run(3);
    EXPECT_EQ(Team(boat).GetCurrentWorkerCount(), 1);
}

TEST_F(SharedWorkTest, WhoWasInsideAProducerIsNotPaidBack) {
    MakeHut(2);
    auto& boat = MakeBoat(2);
    for (auto* worker : engine.Resolve<IWorkerManager>().GetAllWorkers())
        Tasks().TryPushDropTask(boat, *worker);
    Run(3);
    EXPECT_EQ(Team(boat).GetCurrentWorkerCount(), 2);
    // Counted once both are inside, so that wood from before does not matter. The next 2 seconds
    // hold one round: 2 workers with 3 Wood each make 6.
    const int before = Stock(EResourceType::Wood);
    Run(2);
    EXPECT_EQ(Stock(EResourceType::Wood), before + 6) << "each one brings his share";
    // The loop after this asks for a worker anew each time, because cancelling changes the team it
    // reads from. It ends when GetWorker returns null.
    const int food = Food();
    while (auto* worker = Team(boat).GetWorker()) worker->CancelTask();
    Run(5);
    EXPECT_EQ(Food(), food);
    EXPECT_EQ(CountFree(), 2);
    EXPECT_LE(Stock(EResourceType::Wood), before + 6);
}

TEST_F(SharedWorkTest, AStorageShowsHowMuchIsLeft) {
    auto& storage = MakeObject('C', "StorageStateController",
                               {State("BaseState", {{"Give", Stacks("2 Wood")}}),
                                State("BaseState", {{"Give", Stacks("2 Wood")}}), Cleared()},
                               {{"Count", 3}, {"HalfEmptyCount", 3}});
    std::vector<int> states;
    for (int i = 0; i < 3; ++i) {
        // What is left counts for all remaining takes together: 6, then 4, then 2 Wood.
        EXPECT_EQ(storage.GetGiveResources().front().ResourceCount, 2 * (3 - i));
        storage.OnInteractionFinished(1);
        states.push_back(storage.GetCurrentStateIndex());
    }
    // With a HalfEmptyCount of 3 the very first take already changes the look. The second keeps
    // it, and the third empties the storage and leads to the cleared state.
    EXPECT_EQ(states, (std::vector{1, 1, 2}));
}

TEST_F(SharedWorkTest, ATraderNeverTradesLessThanNothing) {
    auto& trader = dynamic_cast<TraderStateController&>(
        MakeObject('C', "TraderStateController", {State("BaseState", {{"Cost", Stacks("2 Food")}})},
                   {{"CountTrading", 2}}, "FishingTraderInstaller"));
    EXPECT_EQ(trader.GetAllConsumedResources().front().ResourceCount, 4);
    trader.OnInteractionFinished(1);
    EXPECT_TRUE(PointAt('C').HasGameObject(trader.GetObject()));
    // One trade is left of the two, so the second call finds the count at 0 and must not take it
    // to -1. The stack of consumed resources remains in the list with 0 Food, and the trader
    // leaves its point.
    for (int i = 0; i < 2; ++i) trader.ForceDecreaseCount();
    EXPECT_EQ(trader.GetCountTrading(), 0);
    EXPECT_EQ(trader.GetAllConsumedResources().front().ResourceCount, 0);
    EXPECT_FALSE(PointAt('C').HasGameObject(trader.GetObject()));
}

TEST_F(SharedWorkTest, TheSignOfATraderFollowsTheHammer) {
    // Written out by hand because the sign has to be a child of the trader beside its state. Open
    // and Sold in the TradeCounter name the two children between which it switches.
    Json trader{{"name", "Trader"},
                {"components",
                 {{{"type", "Context"}},
                  {{"type", "FishingTraderInstaller"}},
                  {{"type", "TraderStateController"}, {"CountTrading", 1}}}},
                {"children",
                 {{{"name", "Open"}, {"components", {State("BaseState", {{"Give", Stacks("1 Food")}})}}},
                  {{"name", "Sign"},
                   {"components", {{{"type", "TradeCounter"}, {"Open", "Trades"}, {"Sold", "Sold"}}}},
                   {"children", {{{"name", "Trades"}}, {{"name", "Sold"}}}}}}}};
    auto content = Engine::ObjectTemplate::Parse(trader.dump(), "Trader");
    auto& sign = *world.Instantiate(*content, {.position = PointAt('C').Position()}).FindChild("Sign");
    Run(0.1);
    EXPECT_FALSE(sign.FindChild("Sold")->IsActive());
    auto& rocks = MakeObject('D', "StateController", {State("BaseState", {{"Cost", Stacks("3 Food")}})});
    // The signal names the rocks on another point, not the trader. It still uses up the single
    // trade, and the sign must follow without a Run.
    signals.Fire(HammerBonusApplied{rocks});
    EXPECT_TRUE(sign.FindChild("Sold")->IsActive());
    EXPECT_FALSE(sign.FindChild("Trades")->IsActive());
}

TEST_F(SharedWorkTest, IceComesBackAndEndsWithWhatItCovers) {
    MakeHut();
    auto& bush = MakeObject('D', "StateController", {State("BaseState", {{"Give", Stacks("1 Wood")}})});
    auto& ice = MakeObject('D', "IceForwardStateController", {State("ManyTapState", {{"FloatParam0", 5}})},
                           {{"FreezingTime", 2}});
    // Holds the ice without keeping it alive, so the end of the test can ask whether it is gone
    // without touching a destroyed object.
    Engine::Weak<Engine::Object> alive(&ice.GetObject(), ice.GetObject().GetLifetime().GetToken());
    // The second round proves that the ice starts its 2 seconds again after it was tapped away,
    // instead of freezing just once.
    for (int round = 0; round < 2; ++round) {
        EXPECT_TRUE(bush.IsInteractable());
        Run(2.5);
        EXPECT_FALSE(bush.IsInteractable()) << "it is frozen";
        // Both signals come while the bush is frozen, and the ice must still be open to taps after
        // them, or nobody could free the bush.
        signals.Fire(PathChangedSignal{});
        signals.Fire(ResourceChangedSignal{});
        EXPECT_TRUE(ice.IsInteractable() && ice.IsAvailable()) << "the ice itself is not";
        EXPECT_TRUE(bush.IsAvailableForDeadlockManager() && bush.IsInteractableOrWorkingForDeadlockManager())
            << "what it gives would be given away";
        Tap(ice);
        Run(0.1);
        EXPECT_TRUE(bush.IsInteractable());
    }
    bush.SafeDestroy();
    Run(0.2);
    EXPECT_FALSE(alive);
}

TEST_F(SharedWorkTest, IceWaitsForWhoIsOnHisWay) {
    MakeHut();
    auto& bush = MakeObject('D', "StateController", {State("BaseState", {{"Give", Stacks("1 Wood")}})});
    MakeObject('D', "IceForwardStateController", {State("ManyTapState", {{"FloatParam0", 5}})},
               {{"FreezingTime", 2}});
    // The tap comes 0.05 seconds before the ice is due. The worker cannot be done by then, so he
    // gets his wood only if the freezing waits for him.
    Run(1.95);
    Tap(bush);
    Run(10);
    EXPECT_EQ(Stock(EResourceType::Wood), 1);
}

}  // namespace
}  // namespace Game::MapObjects
