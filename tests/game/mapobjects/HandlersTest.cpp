/*
 * Checks what the hammer bonus, the outlines and the cooldown do to map objects that real workers
 * can reach. The fixture binds fakes for the bonus and the effects, and the game's handlers write
 * into them which object has a hammer or an outline. A hammer has two steps: a tap hands its
 * callback to FakeEffects, and the test calls land to let it strike. Objects are made first and
 * Begin is called after them, so that they are in place when play starts.
 */
#include <map>
#include <set>

#include "game/level/Effects.h"
#include "game/level/IBonus.h"
#include "game/mapobjects/steps/CooldownState.h"
#include "game/mapobjects/taps/ManyInteractState.h"
#include "game/records/BonusBalanceSettings.h"
#include "tests/game/mapobjects/MapObjectTest.h"

namespace Game::MapObjects {
namespace {

using Effects::EOutlineType;
using namespace Managers::BonusManager;

class FakeHammer final : public IBonus, public IBonusManager {
public:
    BonusPlayerSettings& Settings() override { return settings; }
    const BonusBalanceSettings& BalanceSettings() const override { return balance; }
    void Start(const StartBonusSignal&) override {}
    void Stop(const StopBonusSignal&) override {}
    void Cancel(const CancelBonusSignal&) override {}
    std::string GetBonusIcon() const override { return {}; }
    float GetLastTime() const override { return 0; }
    float GetNormalLastTime() const override { return 0; }
    // One object is both the manager and the bonus for whatever type is asked. The method is const
    // but has to return a reference that can be changed, hence the cast.
    IBonus& GetBonus(BonusType) const override { return const_cast<FakeHammer&>(*this); }

    BonusPlayerSettings settings;
    BonusBalanceSettings balance;
};

// Remembers what is shown where; hammers land when the test says so.
class FakeEffects final : public IFXHammerManager, public IFXOutlineManager {
public:
    void Show(IHammerBonusProvider& provider) override { hammers.insert(&provider.GetObject()); }
    void Hide(IHammerBonusProvider& provider) override { hammers.erase(&provider.GetObject()); }
    // Keeps the callback instead of calling it, so a test can look at the object while the hammer
    // is in the air. It holds one callback, and a second hammer would replace the first.
    void Apply(IHammerBonusProvider&, std::function<void()> callback) override { land = std::move(callback); }
    void Show(IOutlineProvider& provider, EOutlineType type) override { outlines[&provider] = type; }
    void Hide(IOutlineProvider& provider) override { outlines.erase(&provider); }

    std::set<const Engine::Object*> hammers;
    std::map<const IOutlineProvider*, EOutlineType> outlines;
    std::function<void()> land;
};

class HandlersTest : public MapObjectTest {
protected:
    HandlersTest() {
        engine.BindInstance<IBonusManager>(hammer);
        engine.BindInstance<IFXHammerManager>(effects);
        engine.BindInstance<IFXOutlineManager>(effects);
    }
    // What is bound here ends before the rest.
    ~HandlersTest() override { engine.Dispose(); }

    StateController& MakeRocks(char place) {
        return MakeObject(
            place, "ForwardStateController",
            {State("BaseState", {{"Cost", Stacks("3 Food")}, {"InteractionTime", 2}}), Cleared()});
    }
    // As a level does before it is played.
    void Begin() {
        // The base constructor has already entered Gameplay, so this goes back a step to let the
        // start happen again with the objects made since.
        ChangeState(GameState::PreGameplay);
        ChangeState(GameState::Gameplay);
    }
    bool HasHammer(const StateController& object) { return effects.hammers.contains(&object.GetObject()); }
    std::string OutlineOf(const StateController& object) {
        // The key is the IOutlineProvider part of the object. The pointer is converted to it here,
        // just as it was when Show stored it.
        auto found = effects.outlines.find(&object);
        if (found == effects.outlines.end()) return "none";
        return found->second == EOutlineType::Green ? "green" : "red";
    }

    FakeHammer hammer;
    FakeEffects effects;
};

TEST_F(HandlersTest, TheHammerFinishesWhatItHits) {
    MakeHut();
    auto& rocks = MakeRocks('D');
    auto& others = MakeRocks('C');
    auto finished = Count<PostHammerBonusApplied>();
    Begin();
    signals.Fire(StartBonusSignal{BonusType::MultifunctionalHammer});
    // The hut is on A, and the rocks on C stand in the way to D.
    EXPECT_FALSE(HasHammer(rocks)) << "nobody can reach it";
    EXPECT_TRUE(HasHammer(others));
    Tap(others);
    // The tap has only handed over the callback; the state changes when land is called.
    EXPECT_EQ(others.GetCurrentStateIndex(), 0) << "it is in the air";
    effects.land();
    EXPECT_EQ(others.GetCurrentStateIndex(), 1);
    EXPECT_EQ(*finished, 1);
    // The rocks cost 3 Food, yet the whole starting stock of 5 is left, so a hammer works free of
    // charge.
    EXPECT_EQ(Food(), 5);
    EXPECT_TRUE(effects.hammers.empty());
    Tap(rocks);
    EXPECT_NE(Tasks().GetTaskForTarget(rocks), nullptr) << "a tap sends workers again";
}

TEST_F(HandlersTest, AHammerThatComesTooLateIsGivenBack) {
    MakeHut();
    auto& rocks =
        MakeObject('D', "ForwardStateController",
                   {State("BaseState", {{"Cost", Stacks("1 Food")}}), State("BaseState"), Cleared()});
    Begin();
    signals.Fire(StartBonusSignal{BonusType::MultifunctionalHammer});
    Tap(rocks);
    // Finishes the first state while the hammer is still in the air, which moves the index from 0
    // to 1. The landing must then leave the second state alone, or the index would be 2.
    rocks.OnInteractionFinished(1);
    effects.land();
    EXPECT_EQ(rocks.GetCurrentStateIndex(), 1);
    EXPECT_EQ(hammer.settings.CountBonus, 1);
}

TEST_F(HandlersTest, WhatGoesTakesItsHammerAndOutlineAlong) {
    MakeHut();
    auto& rocks = MakeRocks('D');
    Begin();
    signals.Fire(StartBonusSignal{BonusType::MultifunctionalHammer});
    ASSERT_TRUE(HasHammer(rocks));
    rocks.SafeDestroy();
    // SafeDestroy needs frames to take effect, since marked objects go at the end of a frame.
    Run(0.1);
    EXPECT_TRUE(effects.hammers.empty());
    EXPECT_FALSE(effects.outlines.contains(&rocks));
}

TEST_F(HandlersTest, TheHammerStandsForTheTapsOfAPlayer) {
    MakeHut();
    auto& stone =
        MakeObject('D', "ManyInteractController",
                   {State("ManyInteractState", {{"FloatParam0", 3}, {"Cost", Stacks("1 Food")}}), Cleared()});
    Begin();
    signals.Fire(StartBonusSignal{BonusType::MultifunctionalHammer});
    Tap(stone);
    // One landing is enough to reach the next state, after a single tap.
    effects.land();
    EXPECT_EQ(stone.GetCurrentStateIndex(), 1);
}

TEST_F(HandlersTest, AnOutlineSaysWhetherATapIsUseful) {
    MakeHut();
    auto& near = MakeRocks('C');
    auto& far = MakeRocks('E');
    Begin();
    EXPECT_EQ(OutlineOf(near), "green");
    EXPECT_EQ(OutlineOf(far), "none") << "the way is blocked";
    // The signal names the waypoint, not the object; the rocks lose their outline because they
    // stand on it.
    signals.Fire(FrozenStateChangedSignal{&PointAt('C'), true});
    EXPECT_EQ(OutlineOf(near), "none");
    signals.Fire(FrozenStateChangedSignal{&PointAt('C'), false});
    EXPECT_EQ(OutlineOf(near), "green") << "it has thawed";
    // Leaves 2 of the 5 Food, one too few for the cost of 3.
    engine.Resolve<IResourceManager>().Pop({ResourceStack{.ResourceCount = 3}});
    EXPECT_EQ(OutlineOf(near), "red");
    // Brings the stock back to 5. The tap then pays 3, and the 2 that remain explain why the far
    // rocks are red at the end.
    engine.Resolve<IResourceManager>().Push({ResourceStack{.ResourceCount = 3}});
    Tap(near);
    EXPECT_EQ(OutlineOf(near), "none") << "somebody is on the way";
    // Covers the walk to C and the two seconds of work, after which the cleared rocks open the way
    // to E.
    Run(5);
    EXPECT_EQ(near.GetCurrentStateIndex(), 1);
    EXPECT_EQ(OutlineOf(far), "red") << "it can be reached now, but the food is spent";
}

// ---- What is there for a time only

TEST_F(HandlersTest, WhatCoolsDownGoesUnlessSomebodyComes) {
    MakeHut();
    auto make = [this] {
        return &MakeObject('D', "CooldownStateController", {State("CooldownState", {{"FloatParam0", 10}})});
    };
    // Count sees only what is fired after it subscribes, so both counters come before the first
    // object.
    auto bars = Count<CooldownStartSignal>();
    auto gone = Count<InteractableDestroyedSignal>();
    make();
    EXPECT_EQ(*bars, 1);
    // The object lasts 10 seconds: at 9.9 it is still there, at 10.1 it has gone.
    Run(9.9);
    EXPECT_EQ(*gone, 0);
    Run(0.2);
    EXPECT_EQ(*gone, 1);

    auto& egg = *make();
    // By the second check 9 + 1 + 0.5 = 10.5 seconds have passed, more than the 10 it has. It is
    // still there because its time stood still while a worker was ordered.
    Run(9);
    Tap(egg);
    Run(1);
    Tasks().TryCancelTask(egg);
    Run(0.5);
    EXPECT_EQ(*gone, 1) << "the order stopped its time";
    // One start for the first object, one for the second, and one more when the cancelled order
    // let the time run again.
    EXPECT_EQ(*bars, 3);
    Tap(egg);
    Run(4);
    EXPECT_EQ(*gone, 2) << "taken in time";
    EXPECT_EQ(*bars, 3);
}

}  // namespace
}  // namespace Game::MapObjects
