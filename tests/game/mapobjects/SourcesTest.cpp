/*
 * Checks objects that give again and again: bushes that regrow, a mine, a mill that needs somebody
 * inside, and a tree whose gift the player picks. Most tests put one object on point D, finish its
 * work with a worker or directly through OnInteractionFinished, and then compare its look or the
 * stock after a measured time. Pause, ice and bonuses change how that time counts, so the waits
 * are chosen to end shortly before or after a stage is due.
 */
#include "engine/render/Sprite.h"
#include "game/mapobjects/sources/ProducingProviderState.h"
#include "game/mapobjects/sources/RestoreableState.h"
#include "game/mapobjects/sources/SwitchRestoreableState.h"
#include "tests/game/mapobjects/MapObjectTest.h"

namespace Game::MapObjects {
namespace {

class SourcesTest : public MapObjectTest {
protected:
    // The full regrowth takes 10 seconds. The type can be changed because the storage and the tree
    // are built from the same balance.
    StateController& MakeBush(const std::string& type = "RestoreableState",
                              const std::string& gives = "2 Wood") {
        return MakeObject('D', "StateController",
                          {State(type, {{"FloatParam0", 10}, {"Give", Stacks(gives)}})});
    }
    // Which of its looks is seen.
    static std::string LookOf(const StateController& object) {
        // The names of all visible looks are joined, so two that show at once give something like
        // "EmptyHalf" and fail the comparison.
        std::string seen;
        for (auto& look : object.GetCurrentState()->GetObject().Children()) {
            if (look->IsActiveSelf()) seen += look->Name();
        }
        return seen;
    }
};

TEST_F(SourcesTest, ABushRegrowsInStagesAndRestsInAPause) {
    MakeHut();
    auto& bush = MakeBush();
    EXPECT_EQ(LookOf(bush), "Full");
    Tap(bush);
    Run(4);
    EXPECT_EQ(Stock(EResourceType::Wood), 2);
    EXPECT_EQ(LookOf(bush), "Empty");
    EXPECT_FALSE(bush.IsInteractable());
    EXPECT_TRUE(bush.IsInteractableOrWorking());
    // The worker took the wood somewhere in the first 4 seconds, so the bush has now grown for at
    // least 6 and less than 10.
    Run(6);
    EXPECT_EQ(LookOf(bush), "Half");
    SetPaused(true);
    // Ten more seconds would make it full if the pause did not hold it. The 5 played seconds
    // afterwards bring it to at least 11.
    Run(10);
    SetPaused(false);
    EXPECT_EQ(LookOf(bush), "Half");
    Run(5);
    EXPECT_EQ(LookOf(bush), "Full");
    EXPECT_TRUE(bush.IsInteractable());
}

TEST_F(SourcesTest, ItStaysInItsPlaceWhenItIsTappedAsSoonAsItIsRipe) {
    auto& bush = MakeBush();
    auto& state = dynamic_cast<BaseState&>(*bush.GetCurrentState());
    const auto height = [&] { return state.GetObject().GetTransform().Position().y; };
    const float ground = height();
    bush.OnInteractionFinished(1);
    // Waits until the ripe bush starts to move. The limit of 200 steps, 20 seconds in all, keeps
    // the test from hanging if it never does, and the check below then fails.
    for (int step = 0; step < 200 && height() == ground; ++step) Run(0.1);
    Run(0.25);
    ASSERT_GT(std::abs(height() - ground), 0.001f) << "it has come to rest already";
    // The task starts in the middle of the movement. The bush must end at the height it had
    // before, not where it was caught.
    state.NotifyStartTask();
    Run(2);
    EXPECT_FLOAT_EQ(height(), ground);
}

TEST_F(SourcesTest, IceThatWasThereBeforeStopsItToo) {
    auto& mine = MakeObject('D', "ForwardStateController",
                            {State("BaseState"), State("ResourceProviderState",
                                                       {{"FloatParam0", 1}, {"Give", Stacks("1 Wood")}})});
    // The ice comes while the first state is active. The providing state starts later and never
    // gets this signal itself, so it must find out in another way that it is frozen.
    signals.Fire(FrozenStateChangedSignal{&PointAt('D'), true});
    mine.OnInteractionFinished(1);
    Run(3);
    EXPECT_EQ(Stock(EResourceType::Wood), 1) << "only what it begins with";
    signals.Fire(FrozenStateChangedSignal{&PointAt('D'), false});
    Run(1.1);
    EXPECT_EQ(Stock(EResourceType::Wood), 2);
}

// Twice as fast halves the time, and ice stops it.
TEST_F(SourcesTest, BonusesAndIceChangeHowFastItRegrows) {
    auto& bush = MakeBush();
    bush.OnInteractionFinished(1);
    signals.Fire(StartBonusSignal{BonusType::QuickResourceRecovery});
    signals.Fire(FrozenStateChangedSignal{&PointAt('D'), true});
    Run(10);
    EXPECT_EQ(LookOf(bush), "Empty");
    signals.Fire(FrozenStateChangedSignal{&PointAt('D'), false});
    // At double speed 4.8 seconds count as 9.6, just short of the 10 it needs. Another 0.4 make it
    // 10.4. The 10 frozen seconds before count for nothing.
    Run(4.8);
    EXPECT_EQ(LookOf(bush), "Half");
    Run(0.4);
    EXPECT_EQ(LookOf(bush), "Full");
}

TEST_F(SourcesTest, AStorageBeginsEmpty) {
    EXPECT_EQ(LookOf(MakeBush("StorageRestoreableState")), "Empty");
}

// At victory what is left turns into time, but a price cannot be taken any more.
TEST_F(SourcesTest, OnlyWhatIsFreeIsLeftOver) {
    const auto leftOf = [&](const Json& balance) {
        return MakeObject('D', "StateController", {State("RestoreableState", balance)})
            .GetGiveResources()
            .size();
    };
    EXPECT_EQ(leftOf({{"FloatParam0", 10}, {"Give", Stacks("2 Wood")}}), 1u);
    EXPECT_EQ(leftOf({{"FloatParam0", 10}, {"Give", Stacks("2 Wood")}, {"Cost", Stacks("1 Food")}}), 0u);
}

TEST_F(SourcesTest, ThePlayerChoosesWhatATreeGives) {
    MakeHut();
    auto opened = Count<ResourcesSelectingSignal>();
    auto closed = Count<ResourcesSelectedSignal>();
    auto& tree = MakeBush("SwitchRestoreableState", "2 Wood 3 Bone");
    // The counter of closings is set back to 0 once the tree stands, so only what the player does
    // from here on is counted.
    auto& choice = dynamic_cast<SwitchRestoreableState&>(*tree.GetCurrentState());
    *closed = 0;

    Tap(tree);
    EXPECT_EQ(*opened, 1);
    // The tap alone sends nobody. A task exists only after OnClick has named a resource.
    EXPECT_EQ(Tasks().GetTaskForTarget(tree), nullptr);
    choice.OnCancel();
    EXPECT_EQ(*closed, 1);

    Tap(tree);
    signals.Fire(FrozenStateChangedSignal{&PointAt('D'), true});
    choice.OnClick(EResourceType::Bone);
    EXPECT_EQ(Tasks().GetTaskForTarget(tree), nullptr) << "it froze while he chose";
    signals.Fire(FrozenStateChangedSignal{&PointAt('D'), false});

    Tap(tree);
    choice.OnClick(EResourceType::Bone);
    EXPECT_NE(Tasks().GetTaskForTarget(tree), nullptr);
    Run(0.5);
    // Calling the worker off must make the tree ready again, or the next tap could not open the
    // choice.
    Tasks().TryCancelTask(tree);
    Run(0.1);
    EXPECT_TRUE(choice.IsReady());

    Tap(tree);
    choice.OnClick(EResourceType::Bone);
    // Asks whether work that costs this much could be ordered now. No bone has been brought yet,
    // so a yes can come only from the 3 that are on order.
    auto isTaken = [&](const std::string& cost) {
        auto& site = MakeObject('D', "StateController", {State("BaseState", {{"Cost", Stacks(cost)}})});
        return Tasks().CheckAbilityCreateTask(site);
    };
    EXPECT_TRUE(isTaken("3 Bone")) << "orders may count on what he chose";
    EXPECT_FALSE(isTaken("1 Wood"));
    Run(5);
    EXPECT_EQ(Stock(EResourceType::Bone), 3);
    EXPECT_EQ(Stock(EResourceType::Wood), 0);
    EXPECT_TRUE(choice.IsRestore());
}

TEST_F(SourcesTest, AProducerWorksWhileSomebodyIsInside) {
    MakeHut(2);
    auto& mill = MakeObject('D', "StateController",
                            {State("ProducingProviderState",
                                   {{"FloatParam0", 2}, {"Give", Stacks("1 Wood")}, {"WorkerCount", 2}})});
    Tap(mill);
    Run(2);
    EXPECT_EQ(Stock(EResourceType::Wood), 0);
    // The walk decides when the first round of 2 seconds begins, so at least one Wood is asked for
    // here, and the exact count is taken from the stock afterwards.
    Run(2.5);
    EXPECT_GE(Stock(EResourceType::Wood), 1) << "nobody left because the other one was late";
    const int made = Stock(EResourceType::Wood);
    Run(2);
    EXPECT_EQ(Stock(EResourceType::Wood), made + 1);
    // Ends the work for the whole team: no more wood comes, and both workers are free again.
    Tasks().TryCancelTask(mill);
    Run(5);
    EXPECT_EQ(Stock(EResourceType::Wood), made + 1);
    EXPECT_TRUE(engine.Resolve<IWorkerManager>().HasFreeWorkers(EWorkerType::Worker, 2));
}

}  // namespace
}  // namespace Game::MapObjects
