/*
 * Follows a producer through its cycle: an egg lies there, a tap collects it, and the hen works
 * until the next one comes. The handler named in MakeHen decides how the skeleton shows that work,
 * and the tests read it from the speed of the animation, the sound and the visible children. An
 * egg has to lie there before it can be tapped, so tests run some frames before they use Egg.
 */
#include "engine/animation/SkeletonPlayer.h"
#include "engine/audio/AudioClip.h"
#include "game/mapobjects/taps/ResourceTap.h"
#include "tests/game/mapobjects/MapObjectTest.h"
#include "tests/support/OggFile.h"

namespace Game::MapObjects {
namespace {

// A hen that lays an egg, with a picture and a skeleton that plays for one second.
class ProducersTest : public MapObjectTest {
protected:
    ProducersTest() {
        // The hen's ResourcePrefab refers to this key, so the egg has to be registered before a
        // hen lays one.
        assets.all["Egg"] = Engine::ObjectTemplate::Parse(
            R"({"name": "Egg", "components": [{"type": "Context"}, {"type": "InteractableInstaller"}, {"type": "ResourceTap"}],
                "children": [{"name": "Lying", "components": [{"type": "ResourceTapState", "Interactable": false}]}]})",
            "Egg");
        assets.all["Hen"] = Engine::SkeletonData::Parse(
            R"({"bones": {"body": {}}, "slots": {}, "skins": {"default": {}}, "animations": {"work": {"duration": 1}}})",
            "Hen");
        assets.all["Rattle"] = rattle;
    }
    StateController& MakeHen(const std::string& handler) {
        auto state =
            State("ResourceTapProviderState", {{"FloatParam0", 4}, {"Give", Stacks("1 Food")}},
                  {{"ResourceDropSettings", {{"ResourcePrefab", "Egg"}, {"EndDropPosition", {1, 0, 0}}}},
                   {"AudioSettings", {{"Interaction", "Rattle"}}}});
        Json object{
            {"name", "Hen"},
            {"components",
             {{{"type", "Context"}}, {{"type", "InteractableInstaller"}}, {{"type", "StateController"}}}}};
        const Json skeleton{{"type", "SkeletonRenderer"}, {"skeleton", "Hen"}, {"animation", "work"}};
        const Json looks{{{"name", "Skeleton"}, {"components", Json::array({skeleton})}},
                         {{"name", "Picture"}, {"components", Json::array({{{"type", "SpriteRenderer"}}})}}};
        // The handler sits beside the state on the same child, and the skeleton and the picture
        // are children of that one.
        object["children"] = Json::array(
            {{{"name", "Laying"}, {"components", {state, {{"type", handler}}}}, {"children", looks}}});
        auto content = Engine::ObjectTemplate::Parse(object.dump(), "Hen");
        return *world.Instantiate(*content, {.position = PointAt('D').Position()}).Find<StateController>();
    }
    StateController* Egg() {
        // Looks through the scenes because the hen spawns the egg itself and the test is handed no
        // reference. Returns null while there is none.
        for (auto& scene : world.Scenes()) {
            auto eggs = scene->FindAll<ResourceTap>(true);
            if (!eggs.empty()) return eggs.front();
        }
        return nullptr;
    }
    static float SpeedOf(const StateController& hen) {
        // This is the speed of the current animation, which the handlers set. The player has a
        // time scale of its own, which the pause test uses.
        return hen.GetObject().FindInChildren<Engine::SkeletonPlayer>(true)->GetCurrentEntry()->TimeScale();
    }

    // Whoever plays the clip shares its ownership, so the use count tells whether it is heard.
    const std::shared_ptr<const Engine::AudioClip> rattle =
        Engine::AudioClip::FromOgg("Rattle", TestSupport::MakeOgg(1, 8000));
};

TEST_F(ProducersTest, TheNextOneComesAfterTheLastWasPickedUp) {
    auto& hen = MakeHen("SkeletonAnimationProducingHandler");
    Run(10);
    ASSERT_TRUE(Egg());
    EXPECT_NEAR(Egg()->GetTransform().Position().x, hen.GetTransform().Position().x + 1, 0.01)
        << "it was thrown";
    EXPECT_EQ(Egg()->GetCurrentState()->GetPosition(), Egg()->GetTransform().Position())
        << "its food flies from there";
    // The hen waits while her egg has not been picked up.
    EXPECT_EQ(SpeedOf(hen), 0);
    Tap(*Egg());
    EXPECT_EQ(Food(), 6);
    Run(0.1);
    EXPECT_FALSE(Egg());
    // The animation lasts 1 second and laying takes 4, so it is slowed to 1 / 4 = 0.25.
    EXPECT_FLOAT_EQ(SpeedOf(hen), 0.25f) << "once over the whole time";
    signals.Fire(StartBonusSignal{BonusType::QuickResourceRecovery});
    EXPECT_FLOAT_EQ(SpeedOf(hen), 0.5f);
    // With the bonus the 4 seconds shrink to about 2: after 1.8 there is no egg yet, and after 2.1
    // there is.
    Run(1.8);
    EXPECT_FALSE(Egg());
    Run(0.3);
    EXPECT_TRUE(Egg());
    EXPECT_EQ(SpeedOf(hen), 0);
}

TEST_F(ProducersTest, WorkIsHeardUntilItEndsOrTheLevelIsWon) {
    MakeHen("SkeletonAnimationProducingHandler");
    Run(0.1);
    // An egg lies there from the start, long before 4 seconds are over, so the hen is idle and
    // this is the count without sound.
    const auto silent = rattle.use_count();
    const auto pickUp = [&] {
        Tap(*Egg());
        Run(0.1);
    };
    pickUp();
    EXPECT_GT(rattle.use_count(), silent);
    // Five seconds are more than the 4 of work, so the sound has ended and a new egg is ready for
    // the second pickUp.
    Run(5);
    EXPECT_EQ(rattle.use_count(), silent);
    pickUp();
    EXPECT_GT(rattle.use_count(), silent);
    ChangeState(GameState::Victory);
    // No frame is run after the victory, so the sound has to stop with the change of state itself.
    EXPECT_EQ(rattle.use_count(), silent);
}

TEST_F(ProducersTest, APictureStandsThereUntilTheSkeletonWorks) {
    auto& hen = MakeHen("SkeletonAnimationAndSpriteProducingHandler");
    const auto isShown = [&](const char* name) {
        return hen.GetObject().FindChild("Laying")->FindChild(name)->IsActive();
    };
    Run(10);
    // An egg is waiting, so the hen is idle and the picture stands in for the skeleton.
    EXPECT_TRUE(isShown("Picture") && !isShown("Skeleton"));
    Tap(*Egg());
    Run(0.1);
    EXPECT_TRUE(!isShown("Picture") && isShown("Skeleton"));
    EXPECT_FLOAT_EQ(SpeedOf(hen), 0.25f);
}

TEST_F(ProducersTest, WorkAtItsOwnPaceStopsInTheIce) {
    auto& hen = MakeHen("SkeletonAnimationWhileProducingHandler");
    Run(0.1);
    Tap(*Egg());
    Run(0.1);
    // This handler leaves the animation at its natural speed instead of stretching it to 0.25.
    EXPECT_EQ(SpeedOf(hen), 1);
    signals.Fire(FrozenStateChangedSignal{&PointAt('D'), true});
    EXPECT_EQ(SpeedOf(hen), 0);
    signals.Fire(FrozenStateChangedSignal{&PointAt('D'), false});
    EXPECT_EQ(SpeedOf(hen), 1);
}

// The signal comes also when nothing has changed.
TEST_F(ProducersTest, SkeletonsMoveOnAfterAPauseThatWasAnnouncedTwice) {
    auto& hen = MakeHen("SkeletonAnimationProducingHandler");
    auto& skeleton = *hen.GetObject().FindInChildren<Engine::SkeletonPlayer>(true);
    skeleton.SetTimeScale(0.5f);
    SetPaused(true);
    // The second announcement finds the skeleton already at 0. If that were remembered as the
    // speed to go back to, the skeleton would stand still after the pause.
    SetPaused(true);
    EXPECT_EQ(skeleton.GetTimeScale(), 0);
    SetPaused(false);
    EXPECT_EQ(skeleton.GetTimeScale(), 0.5f);
}

}  // namespace
}  // namespace Game::MapObjects
