/*
 * Plays decorations such as plants, fish and nameplates and checks when they move and when they
 * rest. Make builds a thing from JSON components, and the tests advance time with Run and then
 * read the transform, the animation time or the active children. Where a component picks a random
 * time or place between two limits, the tests give it two equal ones, so the moment of change is
 * known. Most checks stand just before and just after that moment.
 */
#include <set>

#include "engine/animation/AnimatorComponent.h"
#include "engine/animation/SkeletonPlayer.h"
#include "engine/render/SpriteRenderer.h"
#include "tests/game/mapobjects/MapObjectTest.h"

namespace Game::MapObjects {
namespace {

class SceneryTest : public MapObjectTest {
protected:
    // The sprite is empty; it only has to exist for a plant to have a picture.
    SceneryTest() { assets.all["Fern"] = std::make_shared<Engine::Sprite>(); }

    // Lasts two seconds.
    Json Skeleton() {
        assets.all["Thing"] = Engine::SkeletonData::Parse(
            R"({"bones": {"part": {}}, "slots": {}, "skins": {"default": {}}, "animations": {"live": {"duration": 2}}})",
            "Thing");
        // The animation loops, so its time starts again after 2 seconds. A test that wants to see
        // it stand still must not wait a multiple of 2.
        return {{"type", "SkeletonRenderer"}, {"skeleton", "Thing"}, {"animation", "live"}, {"loop", true}};
    }
    static float AnimationTime(Engine::Transform& thing) {
        return thing.GetObject()
            .FindInChildren<Engine::SkeletonPlayer>(true)
            ->GetCurrentEntry()
            ->AnimationTime();
    }

    Engine::Transform& Make(const Json& components, const Json& children = Json::array()) {
        Json object{{"name", "Thing"}, {"components", components}, {"children", children}};
        return world.Instantiate(*Engine::ObjectTemplate::Parse(object.dump(), "Thing"), {}).GetTransform();
    }
};

TEST_F(SceneryTest, StandsStillOnlyWhileAPlayedGameIsPaused) {
    auto& fern =
        Make({{{"type", "SpriteRenderer"}, {"sprite", "Fern"}}, {{"type", "Plant"}, {"SkewAmount", 5}}});
    auto& bare = Make({{{"type", "SpriteRenderer"}}, {{"type", "Plant"}, {"RndScaleAmount", 0.5}}});
    const auto lean = [&] {
        auto& properties = fern.GetObject().Find<Engine::SpriteRenderer>()->GetProperties();
        return properties.GetFloat(Engine::MaterialProperty::Skew);
    };
    // A pause stops the plant in Gameplay and GameOver, but not in PreGameplay or Victory.
    const struct {
        GameState state;
        bool isPaused, moves;
    } rows[] = {{GameState::Gameplay, false, true},
                {GameState::Gameplay, true, false},
                {GameState::GameOver, true, false},
                {GameState::PreGameplay, true, true},
                {GameState::Victory, true, true}};
    for (auto& row : rows) {
        ChangeState(row.state);
        SetPaused(row.isPaused);
        // Is read after the state and the pause are set, so the comparison covers only the 0.3
        // seconds that follow.
        const float before = lean();
        Run(0.3);
        EXPECT_EQ(lean() != before, row.moves) << static_cast<int>(row.state) << row.isPaused;
        EXPECT_LE(std::abs(lean()), 5);
    }
    // It was given a random scale of 0.5 but no sprite, and so it keeps its size.
    EXPECT_EQ(bare.LocalScale().x, 1) << "there is no picture to vary";
}

TEST_F(SceneryTest, APterodactylRestsCrossesTheSkyAndRestsAgain) {
    for (const std::string direction : {"Left", "Right"}) {
        // Both limits of a pair are equal, which leaves nothing to chance: a rest takes 2 seconds,
        // and the flight joins (-4, 1) and (4, 5).
        const Json setting{{"Time1", 2},
                           {"Time2", 2},
                           {"LeftBorder1", {-4, 1}},
                           {"LeftBorder2", {-4, 1}},
                           {"RightBorder1", {4, 5}},
                           {"RightBorder2", {4, 5}}};
        auto& place =
            Make({Skeleton(),
                  {{"type", "Pterodactyl"}, {"Direction", direction}, {"Speed", 4}, {"Setting", setting}}});
        // Turns the signs around for the flight to the left, so one set of checks serves both: it
        // starts at -4 * way and ends at 4 * way.
        const float way = direction == "Left" ? -1 : 1;
        Run(1.9);
        EXPECT_EQ(place.Position().x, 0) << "it rests";
        Run(0.2);
        EXPECT_NEAR(place.Position().x, -4 * way, 0.5);
        // The line rises 4 over a width of 8, and the arc tangent of 0.5 is 26.57 degrees. Flying
        // left it goes down the same line, so the angle is the same.
        EXPECT_NEAR(place.LocalRotation(), 26.57, 0.1) << "along its way, back up";
        SetPaused(true);
        // One frame passes before the values are taken, so they belong to the paused game.
        Run(0.02);
        const float held = place.Position().x, beat = AnimationTime(place);
        Run(1);
        EXPECT_EQ(place.Position().x, held);
        EXPECT_EQ(AnimationTime(place), beat) << "its wings rest too";
        SetPaused(false);
        // The way is about 8.9 long, which takes 2.2 seconds at speed 4. With the 0.1 flown before
        // the pause this is enough to arrive, and some 0.4 seconds of the next rest are already
        // over.
        Run(2.5);
        EXPECT_NEAR(place.Position().x, 4 * way, 0.1);
        Run(1.2);
        EXPECT_NEAR(place.Position().x, 4 * way, 0.1) << "it rests where it came to";
        // The rest has now lasted longer than 2 seconds, so a new flight has begun, once more from
        // the side where the first one started.
        Run(0.8);
        EXPECT_LT(place.Position().x * way, 0) << "and sets out anew";
    }
}

TEST_F(SceneryTest, ThingsOfAKindDontMoveInStep) {
    std::set<float> moments;
    for (int i = 0; i < 3; ++i) {
        auto& place = Make({Skeleton(), {{"type", "SkeletonAnimationOffset"}}});
        // Only the starts are run and no time passes, so the animation times can differ only by
        // the offset given to them.
        world.RunStarts();
        moments.insert(AnimationTime(place));
    }
    EXPECT_EQ(moments.size(), 3u);

    auto& late = Make({Skeleton(), {{"type", "SkeletonAnimationDelay"}, {"Delay", 1}}});
    // The delay lasts exactly this long, so the animation has not moved yet; half a second later
    // it has.
    Run(1);
    EXPECT_EQ(AnimationTime(late), 0);
    Run(0.5);
    EXPECT_GT(AnimationTime(late), 0.3);
}

TEST_F(SceneryTest, AFishJumpsAndItsSurfaceIsCalmInBetween) {
    // The fish switches between two children, one with the skeleton and one for the calm surface.
    // Both idle limits are 3, so a jump is due after 3 seconds.
    auto& fish = Make({{{"type", "FishAnimator"},
                        {"FishAnimation", "Leap"},
                        {"FishGameObject", "Leap"},
                        {"TopGameObject", "Calm"},
                        {"IdleTimeoutMin", 3},
                        {"IdleTimeoutMax", 3}}},
                      {{{"name", "Leap"}, {"components", {Skeleton()}}}, {{"name", "Calm"}}});
    const auto isJumping = [&] {
        const bool jumps = fish.GetObject().FindChild("Leap")->IsActive();
        // Is checked with every call: exactly one of the two children is visible.
        EXPECT_NE(fish.GetObject().FindChild("Calm")->IsActive(), jumps);
        return jumps;
    };
    // The fish keeps its rhythm although the game is paused during the whole test.
    SetPaused(true);
    for (int round = 0; round < 2; ++round) {
        EXPECT_FALSE(isJumping());
        Run(2.9);
        EXPECT_FALSE(isJumping());
        Run(0.2);
        EXPECT_TRUE(isJumping()) << round;
        // A round takes 2.9 + 0.2 + 2 = 5.1 seconds, and the fish needs 3 of calm and 2 for the
        // leap, so the next round starts in the calm again.
        Run(2);
    }
}

TEST_F(SceneryTest, ANameplateSwingsNowAndThenOrAllTheTime) {
    auto& gusty =
        Make({Skeleton(), {{"type", "NameplateAnimator"}, {"NameplateAnimation", "."}, {"IdleTimeout", 4}}});
    // Without an IdleTimeout there is no rest between the swings.
    auto& stormy = Make({Skeleton(), {{"type", "NameplateAnimator"}, {"NameplateAnimation", "."}}});
    int gusts = 0, storms = 0;
    const auto moves = [](Engine::Transform& plate, float& before) {
        return std::exchange(before, AnimationTime(plate)) != before;
    };
    float gustyBefore = 0, stormyBefore = 0;
    // A thousand frames are 20 seconds. The time is compared after each frame, so the counters
    // hold the number of frames in which a plate moved.
    for (int i = 0; i < 1000; ++i) {
        Run(0.02);
        gusts += moves(gusty, gustyBefore);
        storms += moves(stormy, stormyBefore);
    }
    EXPECT_GT(storms, 950);
    // Two seconds of about eight.
    EXPECT_GT(gusts, 150);
    EXPECT_LT(gusts, 400);
}

// Out of reach until the rock in its way has gone.
TEST_F(SceneryTest, AnItemStirsWhenItBecomesAvailable) {
    MakeHut();
    const Json item{{"type", "ForwardItemAnimator"}, {"Animation", "."}};
    // Stands on C between the hut and the shrine on E, so the shrine is out of reach until the
    // rock is cleared.
    auto& rock = MakeObject('C', "ForwardStateController", {State("BaseState"), Cleared()});
    const Json look{{"name", "Look"}, {"components", {Skeleton(), item}}};
    // Is written out here because MakeObject gives its states only empty looks, and this one needs
    // a skeleton and an animator inside.
    const Json shrine{
        {"name", "Shrine"},
        {"components",
         {{{"type", "Context"}}, {{"type", "InteractableInstaller"}}, {{"type", "StateController"}}}},
        {"children", {{{"name", "Whole"}, {"components", {State("BaseState")}}, {"children", {look}}}}}};
    auto& place = world
                      .Instantiate(*Engine::ObjectTemplate::Parse(shrine.dump(), "Shrine"),
                                   {.position = PointAt('E').Position()})
                      .GetTransform();
    ChangeState(GameState::PreGameplay);
    ChangeState(GameState::Gameplay);
    Run(3);
    const float atRest = AnimationTime(place);
    // The item holds still in the middle of its 2 seconds while it cannot be reached.
    EXPECT_EQ(atRest, 1);
    Tap(rock);
    // Enough for a worker to walk from A to C, work for one second and open the way to E.
    Run(4.5);
    EXPECT_EQ(rock.GetCurrentStateIndex(), 1);
    EXPECT_NE(AnimationTime(place), atRest);
    Run(3);
    const float stirred = AnimationTime(place);
    // Five seconds are no multiple of the 2 the loop lasts, so a skeleton that was still playing
    // would show another time.
    Run(5);
    EXPECT_EQ(AnimationTime(place), stirred) << "once is enough";
}

TEST_F(SceneryTest, BubblesRiseAfterEachPause) {
    // Bubbles does not loop, and its transition returns to Calm when the animation is done, so the
    // component only has to start it.
    assets.all["Water"] = Engine::AnimatorData::Parse(
        R"({"parameters": {}, "states": {"Calm": {"animation": "live"}, "Bubbles": {"animation": "live", "loop": false}},
            "transitions": [{"from": "Bubbles", "to": "Calm", "when": ["done"]}]})",
        "Water");
    auto& bubbles = Make({{{"type", "Bubble"}, {"Settings", {{"Time1", 5}, {"Time2", 5}, {"Speed", 2}}}},
                          Skeleton(),
                          {{"type", "AnimatorComponent"}, {"states", "Water"}}});
    auto& animator = *bubbles.GetObject().Find<Engine::AnimatorComponent>()->GetAnimator();
    Run(4.9);
    EXPECT_EQ(animator.CurrentState(), "Calm");
    // The animation of 2 seconds takes 1 at double speed: it starts at 5 and is over at 6.1. The
    // next check comes after about 10.15 seconds, so the 5 seconds count from one start to the
    // next and not from the end of the bubbles.
    for (int round = 0; round < 2; ++round) {
        Run(0.2);
        EXPECT_EQ(animator.CurrentState(), "Bubbles") << round;
        Run(1);
        EXPECT_EQ(animator.CurrentState(), "Calm") << "twice as fast";
        Run(3.85);
    }
}

TEST_F(SceneryTest, OnlyWhatCanBeHazyIsVeiled) {
    // One material is used by both things below, as content shares it, so what the component sets
    // must go into a copy.
    auto haze = std::make_shared<Engine::Material>();
    haze->shader = Engine::Shader::Fog;
    assets.all["Haze"] = haze;
    const Json foggy{{"type", "SpriteRenderer"}, {"material", "Haze"}}, plain{{"type", "SpriteRenderer"}};
    for (const bool isFog : {true, false}) {
        auto& thing =
            Make({{{"type", "FogSpineMaterial"}, {"IsFog", isFog}, {"TintColor", "#FF000080"}}, foggy},
                 {{{"name", "Plain"}, {"components", {plain}}}});
        auto& material = *thing.GetObject().Find<Engine::Renderer>()->GetMaterial();
        // The property is 1 or 0 as IsFog says, while the child without a fog material is left
        // with none.
        EXPECT_EQ(material.properties.GetFloat(Engine::MaterialProperty::EnableFogColor), isFog);
        EXPECT_EQ(thing.GetObject().FindChild("Plain")->Find<Engine::Renderer>()->GetMaterial(), nullptr);
    }
    EXPECT_FALSE(haze->properties.Has(Engine::MaterialProperty::EnableFogColor)) << "others share it";
}

}  // namespace
}  // namespace Game::MapObjects
