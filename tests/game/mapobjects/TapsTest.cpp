/*
 * Plays the tappable things of a small map and checks what they pay, which state they reach and
 * which points they hold. Each test builds its objects from descriptions of states, drives them by
 * Tap or by the interaction calls a worker would make, and lets simulated time pass with Run.
 * Counts and timers move on only inside Run, so taps without a Run between them fall into the same
 * moment. Stock, the state index and the graph's points then show the outcome.
 */
#include "game/mapobjects/taps/ManyInteractState.h"
#include "game/mapobjects/taps/ManyTapState.h"
#include "game/mapobjects/taps/ResourceTap.h"
#include "tests/game/mapobjects/MapObjectTest.h"

namespace Game::MapObjects {
namespace {

class TapsTest : public MapObjectTest {
protected:
    // What lies on the ground.
    std::vector<ResourceTap*> Dropped() {
        std::vector<ResourceTap*> found;
        for (auto& scene : world.Scenes()) {
            // The pointers are borrowed from the scenes, so a list taken before Run must not be
            // used after it: what is collected disappears.
            for (auto* tap : scene->FindAll<ResourceTap>(true)) found.push_back(tap);
        }
        return found;
    }
    StateController& MakeDropped(const std::string& gives) {
        return MakeObject('D', "ResourceTap", {State("ResourceAttachTapState", {{"Give", Stacks(gives)}})});
    }
};

// Paying may win the level, and then everything that lies about collects itself: what pays already must not.
TEST_F(TapsTest, WhatIsTappedPaysOnceEvenIfItWinsTheLevel) {
    auto& egg = MakeDropped("2 Wood");
    MakeDropped("1 Bone");
    // The check of the state lets just the first payment win the level. Later payments, from what
    // collects itself, arrive during Victory and change nothing.
    signals.Subscribe<ResourceChangedSignal>(engine.GetLifetime(), [this](auto&) {
        if (gameManager.GetCurrentState() == GameState::Gameplay) ChangeState(GameState::Victory);
    });
    Tap(egg);
    // A stock of 4 would mean that the egg was paid once for the tap and once more by the
    // collecting at the victory.
    EXPECT_EQ(Stock(EResourceType::Wood), 2);
    EXPECT_EQ(Stock(EResourceType::Bone), 1) << "nothing is lost at the victory";
    Run(0.1);
    EXPECT_TRUE(Dropped().empty());
}

// The worker begins the count, every tap adds to it, and from the first one on it falls.
TEST_F(TapsTest, TapsHelpAWorkerOrHeHasToTryAgain) {
    MakeHut();
    // Cleared is the second state, so index 1 stands for a stone that has been dealt with, and
    // index 0 for one that still waits.
    auto& stone =
        MakeObject('C', "ManyInteractController",
                   {State("ManyInteractState",
                          {{"FloatParam0", 3}, {"InteractionTime", 4}, {"Give", Stacks("2 HardGem")}}),
                    Cleared()});
    auto& state = dynamic_cast<ManyInteractState&>(*stone.GetCurrentState());
    Tap(stone);
    // Longer than the interaction time of 4, so an attempt without help is over by now, and it has
    // to leave the stone as it was.
    Run(5.5);
    EXPECT_EQ(stone.GetCurrentStateIndex(), 0) << "nobody helped him";
    EXPECT_EQ(Stock(EResourceType::HardGem), 0);
    EXPECT_FALSE(state.IsEndInteraction());

    // Declared before Count subscribes to it, and counted from here on, so that the first attempt
    // plays no part in the numbers below.
    signals.Declare<TapableBarStopedSignal>();
    auto stopped = Count<TapableBarStopedSignal>();
    Tap(stone);
    Run(1);
    Tap(stone);
    EXPECT_EQ(*stopped, 0);
    // That makes 3.1 seconds since the first tap of this attempt, less than the interaction time
    // of 4, and still the state already reports its end.
    Run(2.1);
    EXPECT_TRUE(state.IsEndInteraction()) << "one tap was too little";
    EXPECT_EQ(*stopped, 1) << "nothing asks for taps that don't count";
    Run(2);

    Tap(stone);
    Run(2.5);
    EXPECT_TRUE(state.IsStarted()) << "who taps late has lost nothing";
    // No time passes between these taps, so the count cannot fall before it reaches its goal.
    for (int i = 0; i < 4; ++i) Tap(stone);
    EXPECT_TRUE(state.IsCompleted());
    EXPECT_EQ(stone.GetCurrentStateIndex(), 0) << "he is still at it";
    // Completing the count neither pays nor changes the index by itself; both follow once the
    // worker's time is up.
    Run(4);
    EXPECT_EQ(stone.GetCurrentStateIndex(), 1);
    EXPECT_EQ(Stock(EResourceType::HardGem), 2);
}

TEST_F(TapsTest, HelpCountsAlsoAfterTheWorkerHasLeft) {
    auto& stone = MakeObject(
        'C', "ManyInteractController",
        {State("ManyInteractState", {{"FloatParam0", 3}, {"Give", Stacks("2 HardGem")}}), Cleared()});
    // There is no hut here: the test itself makes the calls of a worker, so that it decides when
    // he leaves.
    stone.OnInteractionStarted();
    // The start and two taps are not enough for the goal of 3. The worker's finish therefore
    // leaves index 0, and it takes one more tap to reach index 1 and the gems.
    for (int i = 0; i < 2; ++i) Tap(stone);
    stone.OnInteractionFinished(1);
    EXPECT_EQ(stone.GetCurrentStateIndex(), 0);
    Tap(stone);
    Run(0.1);
    EXPECT_EQ(stone.GetCurrentStateIndex(), 1);
    EXPECT_EQ(Stock(EResourceType::HardGem), 2);
}

TEST_F(TapsTest, AManyTapStateForgetsSlowly) {
    auto& ice = MakeObject('C', "StateController", {State("ManyTapState", {{"FloatParam0", 3}})});
    auto& state = dynamic_cast<ManyTapState&>(*ice.GetCurrentState());
    // Each round adds one to the count and then lets a tenth of a second pass, so the count has
    // already fallen a little when the round ends.
    auto begin = [&](int count) {
        for (int i = 0; i < count; ++i) {
            ice.OnInteractionStarted();
            Run(0.1);
        }
    };
    // Three rounds give 3 - 3 * 0.1 = 2.7, just short of the goal of 3; the round after it lifts
    // the count to 3.7.
    begin(3);
    EXPECT_TRUE(state.IsStarted()) << "each tenth of a second costs a tenth";
    begin(1);
    EXPECT_TRUE(state.IsCompleted());
    state.ResetState();
    begin(2);
    // Two rounds leave 1.8, which two seconds use up completely, so the state is back where it
    // began.
    Run(2);
    EXPECT_FALSE(state.IsStarted());
    // Without the loss three rounds are exactly 3 and suffice, where the same three rounds failed
    // above.
    state.SetCooldown(false);
    begin(3);
    EXPECT_TRUE(state.IsCompleted());
}

TEST_F(TapsTest, AMeteorFallsWhenItsPlaceIsFreeAndBlocksItUntilItIsTapped) {
    // Stands at the meteor's point and holds it until its only state is finished.
    auto& rock = MakeObject('D', "ForwardStateController", {State("BaseState")});
    auto& meteor =
        MakeObject('D', "MeteorStateController",
                   {Cleared(), State("MeteorState", {{"FloatParam0", 3}}), Cleared()}, {{"DelayFalling", 1}});
    // Taken before the fall, because falling moves this very transform.
    const auto place = meteor.GetTransform().Position();
    // Far longer than the delay of 1 second, so it is the rock that holds the meteor back and not
    // the delay.
    Run(3);
    EXPECT_FALSE(meteor.GetCurrentState()->GetObject().IsActive());
    rock.OnInteractionFinished(1);
    // One second of delay and half a second of falling: the meteor is still more than one unit up,
    // but the point below is already taken.
    Run(1.5);
    EXPECT_TRUE(PointAt('D').HasGameObject(meteor.GetObject()));
    EXPECT_GT(meteor.GetTransform().Position().y, place.y + 1);
    Run(1.5);
    EXPECT_EQ(meteor.GetCurrentStateIndex(), 1);
    EXPECT_EQ(meteor.GetTransform().Position().y, place.y);
    Tap(meteor);
    Run(0.1);
    EXPECT_EQ(meteor.GetCurrentStateIndex(), 2);
    EXPECT_FALSE(PointAt('D').HasGameObject(meteor.GetObject()));
}

TEST_F(TapsTest, AMoleComesUpInItsOtherHole) {
    auto content = Engine::ObjectTemplate::Parse(R"({"name": "Mole",
        "components": [{"type": "Context"}, {"type": "InteractableInstaller"}, {"type": "Molehills"}], "children": [
            {"name": "Left", "position": [-1, 0, 0], "components": [
                {"type": "MoleState", "BalanceSettings": {"InteractionTime": 0.5}}]},
            {"name": "Right", "position": [1, 0, 0], "components": [
                {"type": "MoleState", "BalanceSettings": {"InteractionTime": 0.5}}]}]})",
                                                 "Mole");
    // Runs while the mole is being installed and attaches it to the points of both holes.
    // Afterwards just the point of the hole it looks out of may still hold it.
    auto stand = [&](Engine::Container& container) {
        for (char place : {'B', 'D'}) {
            graph->ToggleGameObjectAttachment(PointAt(place), container.Resolve<Engine::Object>(), true);
        }
    };
    auto& mole = *world.Instantiate(*content, {.position = PointAt('C').Position(), .install = stand})
                      .Find<StateController>();
    auto isAt = [&](char place) { return PointAt(place).HasGameObject(mole.GetObject()); };
    EXPECT_TRUE(isAt('B'));
    EXPECT_FALSE(isAt('D'));
    Tap(mole);
    // Together with the next Run this pins the time underground to somewhere between 2.9 and 3.1
    // seconds.
    Run(2.9);
    EXPECT_FALSE(isAt('B') || isAt('D')) << "underground";
    Run(0.2);
    EXPECT_TRUE(isAt('D'));
    // As long as the InteractionTime of the hole, after which the mole must have its full size.
    Run(0.5);
    EXPECT_FLOAT_EQ(mole.GetCurrentState()->GetObject().GetTransform().Scale().x, 1);
    Tap(mole);
    Run(3.1);
    EXPECT_TRUE(isAt('B'));
}

}  // namespace
}  // namespace Game::MapObjects
