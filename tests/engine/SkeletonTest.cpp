/*
 * Checks the skeleton data, its playback and the state machine on top, without a scene or a
 * renderer. Each test parses JSON held in this file, moves playback on by given seconds and
 * compares bone positions, picture names, events and track times. In the state machine tests the
 * animator first chooses the animation and the skeleton then plays the time of that step. Two
 * further tests damage the JSON piece by piece and expect a refusal that names the file.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/animation/Animator.h"
#include "engine/animation/SkeletonAnimation.h"
#include "engine/base/ContentError.h"
#include "tests/support/AllocationCount.h"

namespace Engine {
namespace {

using testing::ElementsAre;
using testing::HasSubstr;

// The arm hangs on the body and so stands at (10, 10) at rest. The skin "red" has no pictures for
// the hand, which lets the tests see where they come from then. The damage test searches this text
// for exact pieces, so a change in wording or spacing here has to be repeated there.
constexpr const char* arm = R"({
    "bones": {"body": {"at": [0, 10]}, "arm": {"parent": "body", "at": [10, 0]}},
    "slots": {"body": {"bone": "body", "show": "plain"}, "hand": {"bone": "arm", "show": "open"}},
    "skins": {
        "grey": {"body": {"plain": {"picture": "grey", "size": [4, 4]}},
                 "hand": {"open": {"picture": "open", "size": [2, 2]}, "fist": {"picture": "fist", "size": [2, 2]}}},
        "red": {"body": {"plain": {"picture": "red", "size": [4, 4]}}}
    },
    "animations": {
        "lift": {"duration": 1, "bones": {"arm": {"rotate": [[0, 0, "linear"], [1, 90]], "move": [[0, 0, 0], [1, 0, 5]]}}},
        "knock": {"duration": 1, "slots": {"hand": {"show": [[0.5, "fist"]], "tint": [[0, "#ff000080"]]}},
                  "order": [[0.5, {"hand": "body"}]], "events": [[0, "start"], [0.5, "hit"], [1, "end"]]}
    }
})";

class SkeletonTest : public testing::Test {
protected:
    // Lists the pictures in drawing order, from back to front, which makes skins, shown pictures
    // and order visible in one comparison.
    std::vector<std::string> Pictures() {
        std::vector<std::string> names;
        skeleton.Pose().ForEachPicture({}, {}, [&](const SkeletonPose::Picture& picture) {
            names.push_back(data->Attachments()[picture.attachment].picture);
        });
        return names;
    }

    std::shared_ptr<const SkeletonData> data = SkeletonData::Parse(arm, "arm.json");
    // Built from the data, so it has to be declared after it.
    SkeletonAnimation skeleton{data};
    Lifetime life;
};

TEST_F(SkeletonTest, BonesFollowTheirParentsAndTheAnimation) {
    const Affine turned = Affine::Scale({-2, 2});
    skeleton.Set("lift", false);
    skeleton.Update(0.5f);
    std::vector<Vec2> centers;
    skeleton.Pose().ForEachPicture(turned, {}, [&](const SkeletonPose::Picture& picture) {
        centers.push_back(picture.placement.origin);
    });
    ASSERT_EQ(centers.size(), 2u);
    // Halfway the arm has moved up by 2.5 to (10, 12.5). The outer transform doubles that and
    // mirrors x, which gives (-20, 25).
    EXPECT_EQ(centers[1], Vec2(-20, 25));
    // The bone's own transform leaves out the outer one. Halfway to 90 degrees is 45, where both
    // parts of the axis are the root of one half.
    const Vec2 along = skeleton.Pose().BoneTransform(1).xAxis;
    EXPECT_NEAR(along.x, std::sqrt(0.5f), 1e-5f);
    EXPECT_NEAR(along.y, std::sqrt(0.5f), 1e-5f);
}

TEST_F(SkeletonTest, SkinsPicturesTintAndOrderChangeWhatIsDrawn) {
    EXPECT_THAT(Pictures(), ElementsAre("grey", "open"));
    EXPECT_TRUE(skeleton.SetSkin("red"));
    // An unknown skin is refused and the red one stays on.
    EXPECT_FALSE(skeleton.SetSkin("blue"));
    skeleton.Set("knock", false);
    // The red skin has nothing for the hand, so its picture still comes from the grey one.
    EXPECT_THAT(Pictures(), ElementsAre("red", "open"));
    skeleton.Update(0.6f);
    // At 0.5 the hand changes to the fist and moves behind the body, so it is now drawn first.
    EXPECT_THAT(Pictures(), ElementsAre("fist", "red"));
    skeleton.Pose().ForEachPicture({}, {1, 1, 1, 0.5f}, [&](const SkeletonPose::Picture& picture) {
        const bool isHand = data->Attachments()[picture.attachment].picture == "fist";
        // The tint's alpha of 0x80 is about 0.5 and is multiplied by the 0.5 passed in. The body
        // has no tint and keeps 0.5.
        EXPECT_NEAR(picture.color.a, isHand ? 0.25f : 0.5f, 0.01f);
    });
    skeleton.Clear();
    EXPECT_EQ(skeleton.Current(), nullptr);
    // Clearing takes picture and order back to rest, but the skin is no part of the animation and
    // remains.
    EXPECT_THAT(Pictures(), ElementsAre("red", "open"));
}

TEST_F(SkeletonTest, RaisesEachEventOnceARound) {
    std::vector<std::string> heard;
    skeleton.OnEvent(life.GetToken(), [&](std::string_view event) { heard.emplace_back(event); });
    skeleton.Set("knock", true);
    for (int frame = 0; frame < 10; ++frame) skeleton.Update(0.25f);
    // Ten steps of 0.25 are two and a half rounds. An event exactly at the end of a step belongs
    // to that step, so the hit at 2.5 is still heard, and at each turn both the end of one round
    // and the start of the next are raised.
    EXPECT_THAT(heard, ElementsAre("start", "hit", "end", "start", "hit", "end", "start", "hit"));

    heard.clear();
    // Jumping raises nothing by itself, and the step from 0.001 to 0.101 passes no event, as the
    // start at 0 already lies behind.
    skeleton.Current()->SetTrackTime(0.001f);
    skeleton.Update(0.1f);
    EXPECT_THAT(heard, ElementsAre());
    life.End();
    skeleton.Update(1);
    EXPECT_THAT(heard, ElementsAre());
}

TEST_F(SkeletonTest, CompletesAndHandsOverWithoutDelay) {
    std::vector<std::string> heard;
    // The text is captured by value, since the returned listener outlives this call.
    const auto note = [&](const char* what) {
        return [&heard, what](TrackEntry& entry) { heard.push_back(entry.AnimationName() + what); };
    };
    const auto lift = skeleton.Set("lift", false);
    const auto knock = skeleton.Queue("knock", true);
    lift->OnComplete(life.GetToken(), note(" complete"));
    lift->OnEnd(life.GetToken(), note(" end"));
    knock->OnComplete(life.GetToken(), note(" complete"));
    // The lift ends after 1 second, and the remaining 0.25 go to the queued animation within the
    // same update, so no time is lost at the change.
    skeleton.Update(1.25f);
    EXPECT_THAT(heard, ElementsAre("lift complete", "lift end"));
    EXPECT_EQ(skeleton.Current(), knock);
    EXPECT_FLOAT_EQ(knock->TrackTime(), 0.25f);
    skeleton.Update(1);
    skeleton.Update(1);
    // A looping animation completes once each round: from 0.25 to 1.25 it passes 1, and then on to
    // 2.25 it passes 2.
    EXPECT_THAT(heard, ElementsAre("lift complete", "lift end", "knock complete", "knock complete"));
}

TEST_F(SkeletonTest, ACompletionCanRewindAndFreezeOrForgetItself) {
    int completions = 0;
    const auto entry = skeleton.Set("lift", false);
    int id = 0;
    // The listener needs its own number to remove itself, so it captures the variable by
    // reference; the number is filled in before any update can call it.
    id = entry->OnComplete(life.GetToken(), [&](TrackEntry& done) {
        ++completions;
        done.SetTrackTime(0.001f);
        done.SetTimeScale(0);
        done.ForgetComplete(id);
    });
    skeleton.Update(2);
    skeleton.Update(2);
    EXPECT_EQ(completions, 1);
    // The rewind made inside the listener stands: the rest of the update does not overwrite it,
    // and at scale 0 the second update adds nothing.
    EXPECT_FLOAT_EQ(entry->TrackTime(), 0.001f);
    entry->SetTimeScale(1);
    skeleton.Update(2);
    // The animation runs through its end once more, but the listener has been forgotten.
    EXPECT_EQ(completions, 1);
    EXPECT_TRUE(entry->IsComplete());
}

// The delay runs at the skeleton's scale alone, and the entry's own scale counts only after it.
// Track time keeps growing, while animation time goes round within the stretch from 0.25 to 0.75.
TEST_F(SkeletonTest, TimeRunsAtBothScalesWithinTheStretchAfterTheDelay) {
    const auto entry = skeleton.Set("lift", true);
    entry->SetAnimationStart(0.25f);
    entry->SetAnimationEnd(0.75f);
    entry->SetDelay(0.5f);
    entry->SetTimeScale(2);
    skeleton.SetTimeScale(0.5f);
    skeleton.Update(0.5f);
    // Half a second at scale 0.5 uses up 0.25 of the delay, so the animation still waits at the
    // start of its stretch.
    EXPECT_FLOAT_EQ(entry->AnimationTime(), 0.25f);
    skeleton.Update(0.6f);
    // Another 0.3 passes: 0.25 finishes the delay, and the 0.05 left over count double.
    EXPECT_NEAR(entry->TrackTime(), 0.1f, 1e-5f);
    skeleton.Update(0.5f);
    // The track is at 0.1 + 0.5 * 0.5 * 2 = 0.6. The stretch is 0.5 long, so this is 0.1 into its
    // second round, at 0.25 + 0.1.
    EXPECT_NEAR(entry->AnimationTime(), 0.35f, 1e-5f);
    skeleton.SetTimeScale(0);
    skeleton.Update(10);
    EXPECT_NEAR(entry->AnimationTime(), 0.35f, 1e-5f);
}

TEST_F(SkeletonTest, ListenersMayStartAnotherAnimation) {
    skeleton.OnEvent(life.GetToken(), [&](std::string_view event) {
        // Replaces the playing animation from within its own update, so the update has to cope
        // with the current entry changing under it.
        if (event == "hit") skeleton.Set("lift", false);
    });
    skeleton.Set("knock", true);
    skeleton.Update(1);
    ASSERT_NE(skeleton.Current(), nullptr);
    EXPECT_EQ(skeleton.Current()->AnimationName(), "lift");
    // An unknown name gives no entry and leaves the current animation alone.
    EXPECT_EQ(skeleton.Set("no such", true), nullptr);
    EXPECT_EQ(skeleton.Current()->AnimationName(), "lift");
}

TEST_F(SkeletonTest, SteadyPlayAllocatesNothing) {
    int events = 0;
    skeleton.OnEvent(life.GetToken(), [&](std::string_view) { ++events; });
    skeleton.Set("knock", true);
    // One update before the count gives playback the chance to set up what it keeps. The 200
    // frames after it cover more than three rounds, so turns and events are part of what is
    // measured.
    skeleton.Update(0.1f);
    const std::size_t before = CountAllocations();
    for (int frame = 0; frame < 200; ++frame) {
        skeleton.Update(1.0f / 60);
        skeleton.Pose().ForEachPicture({}, {}, [](const SkeletonPose::Picture&) {});
    }
    EXPECT_EQ(CountAllocations(), before);
    EXPECT_GT(events, 5);
}

TEST(SkeletonDataTest, ADamagedFileIsRefusedByName) {
    struct Case {
        const char* from;
        const char* to;
        const char* message;
    };
    // Each case swaps one piece of the good text for a bad one and names a part of the expected
    // message, which leads to the spot. Keys and events are counted from 1 there, so the second
    // rotation key is "key 2" and the hit is "event 2".
    const Case cases[] = {
        {"{", "", "arm.json"},
        {R"("parent": "body")", R"("parent": "arm")", R"(bone "arm": parent: there is no bone "arm")"},
        {R"("at": [10, 0])", R"("at": [10])", R"(bone "arm": at: must be two numbers)"},
        {R"("at": [10, 0])", R"("at": [1e300, 0])", R"(bone "arm": at: x: the number is too large)"},
        {R"("show": "open")", R"("show": "shut")", R"(slot "hand": show: there is no picture "shut")"},
        {R"("bone": "arm")", R"("bones": "arm")", R"(slot "hand": unknown field "bones")"},
        {R"("size": [4, 4])", R"("size": [4, 0])", R"(skin "grey": slot "body": picture "plain": size)"},
        {R"([1, 90])", R"([0, 90])", R"(animation "lift": bone "arm": rotate: key 2: must be later)"},
        {R"([1, 90])", R"([1, "x"])",
         R"(animation "lift": bone "arm": rotate: key 2: value: must be a number)"},
        {R"([1, 90])", R"([2, 90])", R"(key 2: time: lies outside the animation)"},
        {R"("linear")", R"("wavy")", R"(unknown curve "wavy")"},
        {R"({"hand": "body"})", R"({"hand": "hand"})",
         R"(animation "knock": order: key 1: value: slot "hand")"},
        {R"("#ff000080")", R"("red")", R"(animation "knock": slot "hand": tint)"},
        {R"([0.5, "hit"])", R"([0.5])", R"(animation "knock": events: event 2)"},
    };
    for (const Case& damage : cases) {
        std::string text = arm;
        // Only the first occurrence is replaced. If the piece is not in the text at all, replace
        // throws std::out_of_range outside the try block, so an outdated case fails instead of
        // passing unnoticed.
        text.replace(text.find(damage.from), std::string(damage.from).size(), damage.to);
        try {
            SkeletonData::Parse(text, "arm.json");
            ADD_FAILURE() << "accepted: " << damage.to;
        } catch (const ContentError& error) {
            EXPECT_THAT(error.what(), HasSubstr("arm.json"));
            EXPECT_THAT(error.what(), HasSubstr(damage.message));
        }
    }
}

TEST(SkeletonDataTest, SmoothCurvesRunThroughTheirKeysWithoutSwingingBeyond) {
    const auto data = SkeletonData::Parse(R"({
        "bones": {"b": {}}, "slots": {}, "skins": {"s": {}},
        "animations": {"a": {"duration": 4, "bones": {"b": {"move": [[0, 0, 0], [1, 1, 1], [2, 10, 1], [4, 0, 0]]}}}}
    })",
                                          "b.json");
    SkeletonPose pose(data);
    // Apply sets the pose for the time, and PlaceBones then works out the transforms, so both have
    // to run before one is read.
    const auto at = [&](float time) {
        pose.Apply(data->Animations()[0], time);
        pose.PlaceBones();
        return pose.BoneTransform(0).origin;
    };
    EXPECT_EQ(at(1), Vec2(1, 1));
    // The curve goes through the key at 1 with speed instead of stopping there: x gains more than
    // 0.005 within the next 0.01 seconds.
    EXPECT_GT(at(1.01f).x, 1.005f);
    float highest = 0;
    for (float time = 0; time < 4; time += 0.01f) highest = std::max(highest, at(time).y);
    // Two neighbouring keys have y = 1. A curve that swung out between them would rise above 1
    // somewhere in the samples.
    EXPECT_FLOAT_EQ(highest, 1);
}

// The first transition has no "from" and so holds in any state. "walk" chooses between two
// animations by the value of "load", and "greet" does not loop, so that it can be done.
constexpr const char* machine = R"({
    "parameters": {"speed": "float", "load": "float", "hello": "trigger", "busy": "bool"},
    "states": {
        "stand": {"animation": "lift"},
        "walk": {"choose": "load", "animations": ["lift", "knock"], "speed": 0.5},
        "greet": {"animation": "knock", "loop": false}
    },
    "transitions": [
        {"to": "walk", "when": ["speed > 0.1"], "blend": 0.2},
        {"from": "walk", "to": "stand", "when": ["speed < 0.1"]},
        {"from": "stand", "to": "greet", "when": ["hello", "not busy"]},
        {"from": "greet", "to": "stand", "when": ["done"]}
    ]
})";

class AnimatorTest : public SkeletonTest {
protected:
    // The animator goes first, so that a state entered in this step already plays the step's
    // seconds.
    void Step(float seconds) {
        animator.Update();
        skeleton.Update(seconds);
    }
    Animator animator{AnimatorData::Parse(machine, "machine.json"), skeleton};
};

TEST_F(AnimatorTest, ParametersLeadFromStateToState) {
    EXPECT_TRUE(animator.HasParameter("speed"));
    EXPECT_FALSE(animator.HasParameter("sad"));
    // Setting a parameter that does not exist is allowed and has no effect.
    animator.SetBool("sad", true);
    animator.SetFloat("speed", 1);
    Step(0.5f);
    EXPECT_EQ(animator.CurrentState(), "walk");
    // The state "walk" plays at speed 0.5, so half a second moves the track by 0.25.
    EXPECT_FLOAT_EQ(skeleton.Current()->TrackTime(), 0.25f);
    animator.SetFloat("load", 1);
    Step(0);
    EXPECT_EQ(skeleton.Current()->AnimationName(), "knock");
    // Changing the load swaps the animation within the state but keeps its time, so the movement
    // does not begin again.
    EXPECT_FLOAT_EQ(skeleton.Current()->TrackTime(), 0.25f);
    animator.SetFloat("speed", 0);
    Step(0);
    EXPECT_EQ(animator.CurrentState(), "stand");
}

TEST_F(AnimatorTest, ATriggerWorksOnceAndWaitsOutAFreeze) {
    animator.SetBool("busy", true);
    animator.SetTrigger("hello");
    Step(0.1f);
    // A trigger is used up only by a transition that is taken. As "busy" still forbids this one,
    // the trigger stays set.
    EXPECT_EQ(animator.CurrentState(), "stand");
    animator.SetSpeed(0);
    animator.SetBool("busy", false);
    Step(0.1f);
    // At speed 0 no transition is taken although its conditions now hold, and the track stays at
    // 0.1.
    EXPECT_EQ(animator.CurrentState(), "stand");
    EXPECT_FLOAT_EQ(skeleton.Current()->TrackTime(), 0.1f);
    animator.SetSpeed(1);
    Step(0.5f);
    EXPECT_EQ(animator.CurrentState(), "greet");
    Step(0.6f);
    // The step before brings the greeting past its end at 1 second, but the animator had already
    // looked by then. It takes the way back at the start of this one.
    Step(0.1f);
    EXPECT_EQ(animator.CurrentState(), "stand");
    Step(0.1f);
    // The trigger was spent on the first greeting, so there is no second.
    EXPECT_EQ(animator.CurrentState(), "stand");
}

TEST_F(AnimatorTest, PlaysAStateFromWithin) {
    EXPECT_TRUE(animator.Play("greet", 0.5f));
    EXPECT_FLOAT_EQ(skeleton.Current()->TrackTime(), 0.5f);
    // An unknown state is refused, and the current one plays on.
    EXPECT_FALSE(animator.Play("sleep"));
    EXPECT_EQ(animator.CurrentState(), "greet");
}

TEST_F(AnimatorTest, ACrowdDoesNotMoveAsOne) {
    std::string text = machine;
    const std::string stand = R"("animation": "lift")";
    text.replace(text.find(stand), stand.size(), stand + R"(, "startsAnywhere": true)");
    // Starts its first state as it is constructed, on the same skeleton that the fixture's
    // animator uses. The last argument decides the first place: a quarter of the duration.
    Animator anywhere(AnimatorData::Parse(text, "machine.json"), skeleton, 0.25f);
    const float first = skeleton.Current()->TrackTime();
    EXPECT_FLOAT_EQ(first, skeleton.Current()->Duration() * 0.25f);
    anywhere.Play("stand");
    // Entering the state again picks another place, so the given number is only the beginning of a
    // sequence.
    EXPECT_NE(skeleton.Current()->TrackTime(), first);
}

TEST(AnimatorDataTest, ADamagedFileIsRefusedByName) {
    // Among the cases are an unknown parameter, a comparison with something that is no number,
    // words left over after a condition, a target state that does not exist and a state without an
    // animation. The message only has to begin its complaint with the file name.
    const std::pair<const char*, const char*> cases[] = {
        {R"("speed > 0.1")", R"("sped > 0.1")"},
        {R"("speed > 0.1")", R"("speed > fast")"},
        {R"("speed > 0.1")", R"("speed > 0.1 now")"},
        {R"("to": "walk")", R"("to": "run")"},
        {R"("done")", ""},
        {R"("trigger")", R"("text")"},
        {R"("choose": "load")", R"("choose": "mood")"},
        {R"("animation": "lift")", R"("loop": true)"},
    };
    for (const auto& [from, to] : cases) {
        std::string text = machine;
        text.replace(text.find(from), std::string(from).size(), to);
        EXPECT_THAT([&] { AnimatorData::Parse(text, "machine.json"); },
                    testing::ThrowsMessage<ContentError>(HasSubstr("machine.json: ")))
            << to;
    }
}

}  // namespace
}  // namespace Engine
