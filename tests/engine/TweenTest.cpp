/*
 * Plays tweens and sequences on a TweenRunner, steps it in frames of a sixtieth of a second and
 * compares the values written to the targets and the order of the callbacks. Most tests share a
 * fixture with one stone as the target, a list of the words its callbacks say and the runner. A
 * tween is found by the address of its target and lives no longer than the lifetime token given
 * with it. Later tests do the same with scene objects, UI components, material properties and a
 * sound source.
 */
#include <gmock/gmock.h>

#include <cmath>
#include <memory>
#include <string>
#include <vector>

#include "engine/audio/AudioDevice.h"
#include "engine/audio/AudioSource.h"
#include "engine/container/Container.h"
#include "engine/scene/World.h"
#include "engine/tween/AudioTweens.h"
#include "engine/tween/ComponentTweens.h"
#include "engine/tween/Sequence.h"
#include "engine/tween/TransformTweens.h"
#include "engine/tween/TweenRunner.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/RectTransform.h"
#include "tests/support/AllocationCount.h"

namespace Engine {
namespace {

using testing::ElementsAre;

// Something to move about.
struct Stone {
    // Stands first on purpose of addresses: Place() uses the stone's own address as its target,
    // and a field such as alpha standing here could share it, so that the two targets could not be
    // told apart.
    Vec3 place{0};
    float alpha = 1;
    int count = 0;
    // Declared last and so destroyed first: the tokens end before the fields that the getters and
    // setters reach through this.
    Lifetime life;

    TweenProperty Place() {
        return TweenProperty::Of(
            {this, life.GetToken()}, [this] { return place; }, [this](Vec3 v) { place = v; });
    }
    // A target of its own.
    TweenProperty Alpha() {
        return TweenProperty::Of(
            {&alpha, life.GetToken()}, [this] { return alpha; }, [this](float v) { alpha = v; });
    }
    TweenProperty Count() {
        return TweenProperty::Of(
            {&count, life.GetToken()}, [this] { return count; }, [this](int v) { count = v; });
    }
};

class TweenTest : public testing::Test {
protected:
    static constexpr float frame = 1.0f / 60;

    // Rounds to whole frames, so Run(0.15) makes nine updates. Cutting off the fraction could lose
    // a frame where the product falls just below a whole number.
    void Run(double seconds) {
        for (int i = static_cast<int>(std::lround(seconds * 60)); i > 0; --i) tweens.Update(frame);
    }
    // Copies the text into the callback, which is called long after this function has returned.
    std::function<void()> Say(std::string text) {
        return [this, text] { heard.push_back(text); };
    }
    // Sets the whole vector, so x and z are driven to 0 as well.
    Tween MoveY(float y, double seconds) { return ChangeTo(stone.Place(), Vec3(0, y, 0), seconds); }

    Stone stone;
    std::vector<std::string> heard;
    // Declared after the stone and the list and so destroyed before them, while everything its
    // tweens and callbacks refer to still exists.
    TweenRunner tweens;
};

TEST(Ease, StartsAndEndsExactlyAndHasNoJumps) {
    // OutQuad is 1 - (1 - t)², which gives 1 - 0.25 = 0.75 halfway. OutBack has to overshoot its
    // end.
    EXPECT_DOUBLE_EQ(ApplyEase(Ease::OutQuad, 0.5), 0.75);
    EXPECT_GT(ApplyEase(Ease::OutBack, 0.7), 1);
    // Counts through the enum up to InOutBounce, so an ease added behind that one would go
    // untested.
    for (int i = 0; i <= static_cast<int>(Ease::InOutBounce); ++i) {
        const auto ease = static_cast<Ease>(i);
        EXPECT_EQ(ApplyEase(ease, 0), 0);
        EXPECT_EQ(ApplyEase(ease, 1), 1);
        // A difference of 0.02 over a step of 0.0001 allows a slope of 200, enough for steep
        // curves but not for a jump.
        for (double t = 0; t < 1; t += 1e-4) {
            EXPECT_NEAR(ApplyEase(ease, t), ApplyEase(ease, t + 1e-4), 0.02) << i << " at " << t;
        }
    }
}

TEST_F(TweenTest, RunsToTheExactEndInItsTimeWithTheDefaultEase) {
    auto tween = tweens.Play(MoveY(0.3f, 0.3).OnComplete(Say("done")));
    Run(0.15);
    // The default ease has covered three quarters of the way at half time, as OutQuad does.
    EXPECT_NEAR(stone.place.y, 0.3f * 0.75f, 1e-4);
    Run(0.15);
    EXPECT_EQ(stone.place.y, 0.3f);
    EXPECT_FALSE(tween.IsRunning());
    EXPECT_THAT(heard, ElementsAre("done"));
    // A finished tween must not write again, so a value set from outside has to survive another
    // second.
    stone.place.y = 5;
    Run(1);
    EXPECT_EQ(stone.place.y, 5);
}

TEST_F(TweenTest, EndsInThreeWaysAndIsFoundByItsTarget) {
    // Completing jumps to the end value 2, with or without the callbacks still due; killing leaves
    // the stone where half a second of the first step brought it, at 0.5.
    const struct {
        std::size_t (TweenRunner::*end)(const void*);
        float y;
        std::vector<std::string> heard;
    } cases[] = {
        {&TweenRunner::CompleteAll, 2, {"step", "done"}},
        {&TweenRunner::CompleteAllSilently, 2, {}},
        {&TweenRunner::KillAll, 0.5, {"killed"}},
    };
    for (const auto& test : cases) {
        heard.clear();
        stone.place = {};
        Sequence sequence(stone.life.GetToken());
        sequence.Append(MoveY(1, 1).Ease(Ease::Linear)).AppendCallback(Say("step")).Append(MoveY(2, 1));
        sequence.OnComplete(Say("done")).OnKill(Say("killed"));
        tweens.Play(sequence);
        // Runs beside the sequence on a different target, so ending everything on the stone must
        // leave it alone.
        tweens.Play(ChangeTo(stone.Alpha(), 0, 1));
        Run(0.5);
        EXPECT_TRUE(tweens.IsTweening(&stone));
        EXPECT_EQ((tweens.*test.end)(&stone), 1u);
        // The first call counted the sequence as one, not its steps; now nothing is left to end.
        EXPECT_EQ((tweens.*test.end)(&stone), 0u);
        EXPECT_FALSE(tweens.IsTweening(&stone));
        EXPECT_TRUE(tweens.IsTweening(&stone.alpha));
        Run(3);
        EXPECT_NEAR(stone.place.y, test.y, 1e-4);
        EXPECT_EQ(heard, test.heard);
    }
}

TEST_F(TweenTest, IsDroppedWithItsTargetOrOwner) {
    auto target = std::make_unique<Stone>();
    auto owner = std::make_unique<Lifetime>();
    // When the target goes, the tween goes silently: neither its completion nor its kill callback
    // is called.
    tweens.Play(ChangeTo(target->Place(), Vec3(1), 1).OnComplete(Say("never")).OnKill(Say("never")));
    Sequence owned(owner->GetToken());
    tweens.Play(owned.Append(MoveY(1, 1)).AppendCallback(Say("never")));
    // Here only the target of one step dies while the owner lives on. The step falls away without
    // its callback, and the sequence still reaches its last one at one second.
    Sequence outliving(stone.life.GetToken());
    outliving.Append(ChangeTo(target->Alpha(), 0, 1).OnComplete(Say("never"))).AppendCallback(Say("goes on"));
    tweens.Play(outliving);
    Run(0.5);
    const float y = stone.place.y;
    // Kept only for comparing; the stone behind it is gone when IsTweening is asked.
    const void* address = target.get();
    target.reset();
    owner.reset();
    // Asked before the next update, so the ended lifetimes must already count by themselves.
    EXPECT_FALSE(tweens.IsTweening(address));
    EXPECT_FALSE(tweens.IsTweening(&stone));
    Run(1);
    EXPECT_EQ(stone.place.y, y);
    EXPECT_THAT(heard, ElementsAre("goes on"));
}

TEST_F(TweenTest, AppendsAfterTheWholeLengthAndReadsStartsWhenAStepBegins) {
    Sequence sequence(stone.life.GetToken());
    // The inserted move runs from 0.25 to 1.25 and outlasts the fade, so the next Append starts at
    // 1.25, not at 0.5.
    sequence.Append(ChangeTo(stone.Alpha(), 0, 0.5)).Insert(0.25, MoveY(1, 1));
    EXPECT_DOUBLE_EQ(sequence.Duration(), 1.25);
    // The joined change shares the start at 1.25 and has no length, which is why alpha is still 0
    // at 1.2 seconds and 1 at 1.3.
    sequence.Append(ChangeBy(stone.Place(), Vec3(0, 1, 0), 0.25)).Join(ChangeTo(stone.Alpha(), 1, 0));
    sequence.AppendInterval(0.5).AppendCallback(Say("end"));
    EXPECT_DOUBLE_EQ(sequence.Duration(), 2);
    tweens.Play(sequence);
    Run(1.2);
    EXPECT_EQ(stone.alpha, 0);
    Run(0.1);
    EXPECT_EQ(stone.alpha, 1);
    Run(0.2);
    // The relative step adds 1 to the y of 1 that it finds when it begins. Had it read its start
    // while the sequence was built, it would end at 1.
    EXPECT_EQ(stone.place.y, 2);
    EXPECT_TRUE(heard.empty());
    Run(0.5);
    EXPECT_THAT(heard, ElementsAre("end"));
}

TEST_F(TweenTest, AStepWithoutLengthStillCallsBackInOrder) {
    tweens.Play(ChangeTo(stone.Alpha(), 0, 0).OnComplete(Say("alone")));
    Sequence sequence(stone.life.GetToken());
    sequence.Append(MoveY(1, 0).OnComplete(Say("first"))).AppendCallback(Say("second"));
    // The last callback is attached to what Play returns, so it would come too late if steps
    // without length were already finished inside Play.
    tweens.Play(sequence.Append(MoveY(2, 0).OnComplete(Say("third")))).OnComplete(Say("all"));
    tweens.Update(frame);
    EXPECT_THAT(heard, ElementsAre("alone", "first", "second", "third", "all"));
    EXPECT_EQ(stone.place.y, 2);
}

TEST_F(TweenTest, RepeatsFromTheStartOrBackAndForth) {
    const struct {
        LoopKind kind;
        int loops;
        // Values at eight moments half a second apart. With two rounds, Restart stays at the end
        // and Yoyo back at the start.
        float atQuarters[8];
    } cases[] = {
        {LoopKind::Restart, Tween::endless, {0.5, 1, 0.5, 1, 0.5, 1, 0.5, 1}},
        {LoopKind::Yoyo, Tween::endless, {0.5, 1, 0.5, 0, 0.5, 1, 0.5, 0}},
        {LoopKind::Restart, 2, {0.5, 1, 0.5, 1, 1, 1, 1, 1}},
        {LoopKind::Yoyo, 2, {0.5, 1, 0.5, 0, 0, 0, 0, 0}},
    };
    for (const auto& test : cases) {
        for (bool inSequence : {false, true}) {
            stone.place = {};
            heard.clear();
            Tween tween = MoveY(1, 1).Ease(Ease::Linear);
            if (inSequence) {
                tween = Sequence(stone.life.GetToken())
                            .Append(MoveY(0.5f, 0.5).Ease(Ease::Linear))
                            .AppendCallback(Say("half"))
                            .Append(MoveY(1, 0.5).Ease(Ease::Linear));
            }
            tweens.Play(tween.Loops(test.loops, test.kind));
            // A little before each half second, where the rounds do not meet.
            Run(0.45);
            for (float y : test.atQuarters) {
                // Samples are taken 0.05 seconds early, so a linear move is off by 0.05, just
                // within the tolerance: 0.45 for an expected 0.5.
                EXPECT_NEAR(stone.place.y, y, 0.051)
                    << static_cast<int>(test.kind) << test.loops << inSequence;
                Run(0.5);
            }
            // By now 4.45 seconds have run. The callback in the middle is due at 0.5, 1.5, 2.5 and
            // 3.5 seconds, on the way back too, and only the first two fall within two rounds.
            EXPECT_EQ(heard.size(), !inSequence ? 0u : test.loops == 2 ? 2u : 4u);
            // An endless tween would otherwise go on writing to the stone during the next case.
            tween.Kill();
        }
    }
}

TEST_F(TweenTest, AnEndlessOneCompletesAtTheEndOfItsRound) {
    auto pulse = tweens.Play(Sequence(stone.life.GetToken())
                                 .Append(Punch(stone.Place(), Vec3(0.15f), 1, 5, 7))
                                 .Loops(Tween::endless)
                                 .OnComplete(Say("done")));
    // Ten rounds in a row: if a round started from an offset left by the one before, the punches
    // would add up and leave the bound.
    for (int i = 0; i < 600; ++i) {
        tweens.Update(frame);
        ASSERT_LE(std::abs(stone.place.x), 0.151f);
    }
    // Moves into the next round, so that Complete has a way to go before the stone is at rest.
    Run(0.1);
    EXPECT_NE(stone.place, Vec3(0));
    pulse.Complete();
    EXPECT_EQ(stone.place, Vec3(0));
    EXPECT_THAT(heard, ElementsAre("done"));
}

TEST_F(TweenTest, CallbacksMayEndAndPlayTweensOfTheSameTarget) {
    Tween again = MoveY(1, 0.1);
    int rounds = 0;
    // Plays the very tween that is just completing. Each round takes 0.1 seconds, so two are over
    // after 0.2 and the third, which plays no more, after 0.3.
    again.OnComplete([&] {
        if (++rounds < 3) tweens.Play(again);
    });
    tweens.Play(again);
    Run(0.2);
    EXPECT_EQ(rounds, 2);
    Run(0.2);
    EXPECT_EQ(rounds, 3);
    again = {};

    Sequence sequence(stone.life.GetToken());
    // Completes the sequence from inside its own first callback. The remaining steps run at once,
    // saying "step" and "old", and only then does the new move to 7 start, undisturbed by the old
    // one.
    sequence.AppendCallback([&] {
        tweens.CompleteAll(&stone);
        tweens.Play(MoveY(7, 0.1)).OnComplete(Say("new"));
    });
    tweens.Play(sequence.Append(MoveY(1, 1)).AppendCallback(Say("step"))).OnComplete(Say("old"));
    Run(1);
    EXPECT_THAT(heard, ElementsAre("step", "old", "new"));
    EXPECT_EQ(stone.place.y, 7);

    heard.clear();
    Tween suicide = MoveY(0, 1);
    // Kills itself during its first update; the kill callback must come once and the completion
    // not at all.
    suicide.OnUpdate([&] { suicide.Kill(); }).OnComplete(Say("never")).OnKill(Say("killed"));
    tweens.Play(suicide);
    Run(1);
    EXPECT_THAT(heard, ElementsAre("killed"));
    suicide = {};
}

TEST_F(TweenTest, WaitsPausesAndStartsFromAGivenValue) {
    auto tween = tweens.Play(MoveY(1, 0.5).From(Vec3(0, 3, 0)).Delay(0.5));
    // The given start is written on Play already, not only when the delay is over.
    EXPECT_EQ(stone.place.y, 3);
    Run(0.4);
    tween.SetPaused(true);
    EXPECT_TRUE(tween.IsRunning());
    EXPECT_FALSE(tween.IsPlaying());
    Run(5);
    EXPECT_EQ(stone.place.y, 3);
    tween.SetPaused(false);
    // Exactly what is left: 0.1 seconds of the delay and the 0.5 seconds of the move.
    Run(0.6);
    EXPECT_EQ(stone.place.y, 1);
}

TEST_F(TweenTest, TurnsTheShortestWayAndCountsInWholeNumbers) {
    stone.place.z = 350;
    // From 350 to 10 the short way is 20 degrees up, so halfway lies at 360 and not at 180. At the
    // end the value asked for is written, 10 and not 370.
    tweens.Play(TurnTo(stone.Place(), Vec3(0, 0, 10), 1).Ease(Ease::Linear));
    // Above 16,777,216 a float can no longer hold every whole number, so counting through floats
    // would miss these odd values.
    stone.count = 20'000'001;
    tweens.Play(ChangeTo(stone.Count(), 20'000'003, 1).Ease(Ease::Linear));
    Run(0.5);
    EXPECT_NEAR(stone.place.z, 360, 1e-3);
    EXPECT_EQ(stone.count, 20'000'002);
    Run(0.5);
    EXPECT_EQ(stone.place.z, 10);
    EXPECT_EQ(stone.count, 20'000'003);
}

TEST_F(TweenTest, ShakesAlikeWithTheSameSeedAndComesToRest) {
    const auto shake = [](std::uint32_t seed) {
        Stone shaken;
        TweenRunner runner(seed);
        runner.Play(Shake(shaken.Place(), Vec3(0, 0.1f, 0), 1));
        std::vector<float> heights;
        for (int i = 0; i < 60; ++i) {
            runner.Update(frame);
            heights.push_back(shaken.place.y);
            // The strength is 0 along x, so that axis must stay untouched.
            EXPECT_EQ(shaken.place.x, 0);
        }
        return heights;
    };
    const auto heights = shake(7);
    EXPECT_EQ(heights, shake(7));
    EXPECT_NE(heights, shake(8));
    EXPECT_EQ(heights.back(), 0);
    // Swings of more than a fifth of the strength to both sides show that it really shakes and
    // does not just sit at 0.
    EXPECT_GT(*std::max_element(heights.begin(), heights.end()), 0.02f);
    EXPECT_LT(*std::min_element(heights.begin(), heights.end()), -0.02f);
}

TEST_F(TweenTest, JumpsAndFollowsPathsThroughEveryPoint) {
    // Two jumps in one second: the first is at its top of 1 after 0.25 seconds and lands after
    // 0.5, halfway along x.
    tweens.Play(Jump(stone.Place(), Vec3(4, 0, 0), 1, 2, 1).Ease(Ease::Linear));
    Run(0.25);
    EXPECT_NEAR(stone.place.y, 1, 1e-3);
    Run(0.25);
    EXPECT_NEAR(stone.place.y, 0, 1e-3);
    EXPECT_NEAR(stone.place.x, 2, 1e-3);
    Run(0.5);
    EXPECT_EQ(stone.place, Vec3(4, 0, 0));

    for (PathKind kind : {PathKind::Linear, PathKind::CatmullRom}) {
        // No points, a single one, and a doubled first point, whose stretch of length zero must
        // not upset the pace.
        for (const std::vector<Vec3>& points :
             {std::vector<Vec3>{}, {{3, 0, 5}}, {{1, 1, 0}, {1, 1, 0}, {5, 0, 2}}}) {
            stone.place = {0, 0, 0};
            tweens.Play(FollowPath(stone.Place(), points, 1, kind).Ease(Ease::Linear));
            // Starts above the limit so that the path has to come near the first point; without
            // points there is nothing to come near, and 0 passes.
            float nearest = points.empty() ? 0 : 10;
            float longest = 0;
            for (int i = 0; i < 60; ++i) {
                const Vec3 before = stone.place;
                tweens.Update(frame);
                longest = std::max(longest, glm::distance(before, stone.place));
                if (!points.empty()) nearest = std::min(nearest, glm::distance(stone.place, points.front()));
            }
            EXPECT_EQ(stone.place, points.empty() ? Vec3(0) : points.back());
            // An even pace.
            EXPECT_LT(longest, 0.13f);
            EXPECT_LT(nearest, 0.1f);
        }
    }
}

TEST_F(TweenTest, RunningTakesNoMemory) {
    Sequence sequence(stone.life.GetToken());
    sequence.Append(MoveY(1, 0.5).OnComplete([this] { ++stone.count; })).Append(MoveY(0, 0.5));
    tweens.Play(sequence.Loops(Tween::endless));
    tweens.Play(Punch(stone.Alpha(), 1, 1).Loops(Tween::endless));
    // One full round goes first, so that memory taken on first use is not counted.
    Run(1);
    const std::size_t before = CountAllocations();
    Run(0.4);
    EXPECT_EQ(CountAllocations(), before);
}

TEST_F(TweenTest, MovesObjectsAndEndsWithThem) {
    Container services{"engine"};
    World world{services};
    Object& hill = world.CreateObject("hill");
    hill.GetTransform().SetLocalPosition({10, 0, 0});
    Object& hut = world.CreateObject("hut", &hill);
    Transform& place = hut.GetTransform();
    // Two moves of the same transform run together, so each may write only its own axis.
    tweens.Play(MoveYTo(place, 4, 0.5));
    tweens.Play(MoveXTo(place, 3, 0.5));
    tweens.Play(ScaleYTo(place, 0, 0.5));
    tweens.Play(RotateTo(place, 270, 0.5));
    Run(0.25);
    // From 0 to 270 the short way is backwards through -90, yet the end reads 270 as asked.
    EXPECT_LT(place.LocalRotation(), 0);
    Run(0.25);
    EXPECT_EQ(place.Position(), Vec3(3, 4, 0));
    // The hill stands at x = 10, so 3 in the world is -7 beside it.
    EXPECT_EQ(place.LocalPosition(), Vec3(-7, 4, 0));
    EXPECT_EQ(place.LocalScale(), Vec2(1, 0));
    EXPECT_EQ(place.LocalRotation(), 270);

    tweens.Play(PunchPosition(place, Vec3(0, 10, 0), 5).OnComplete(Say("never")));
    hut.Destroy();
    // Destroy only marks the object; its tweens last until DestroyMarked removes it, and then end
    // without a callback.
    EXPECT_TRUE(tweens.IsTweening(&place));
    world.DestroyMarked();
    EXPECT_FALSE(tweens.IsTweening(&place));
    Run(5);
    EXPECT_TRUE(heard.empty());
}

TEST_F(TweenTest, AGroupItsTransformAndItsRectangleAreSeparateTargets) {
    Container services{"engine"};
    World world{services};
    Object& window = world.CreateObject("window");
    auto& rectangle = window.Add<RectTransform>();
    auto& group = window.Add<CanvasGroup>();
    rectangle.SetSize({300, 200});
    tweens.Play(FadeTo(group, 0, 0.2).OnComplete(Say("closed")));
    tweens.Play(HeightTo(rectangle, 0, 0.2));
    tweens.Play(ScaleTo(window.GetTransform(), 2, 0.2));
    Run(0.1);
    // Ends the fade alone, although the three targets belong to one object.
    EXPECT_EQ(tweens.CompleteAll(&group), 1u);
    EXPECT_EQ(group.GetAlpha(), 0);
    EXPECT_THAT(heard, ElementsAre("closed"));
    EXPECT_TRUE(tweens.IsTweening(&window.GetTransform()));
    Run(0.1);
    EXPECT_EQ(rectangle.GetSize(), Vec2(300, 0));

    MaterialProperties properties;
    // The properties are given the stone's lifetime here; the tween is over before the local
    // variable goes.
    tweens.Play(MaterialTo(properties, stone.life, MaterialProperty::Flash, 0.5f, 0.4));
    Run(0.4);
    EXPECT_EQ(properties.GetFloat(MaterialProperty::Flash), 0.5f);
}

TEST_F(TweenTest, ANewVolumeFadeTakesThePlaceOfTheOldOne) {
    AudioDevice device{AudioOutputKind::Silent};
    AudioSource music{device};
    const auto fade = [&](float from, float to, double seconds, double delay) {
        return FadeVolume(tweens, music, stone.life.GetToken(), from, to, seconds, delay);
    };
    fade(1, 0, 1, 0);
    // Waits two seconds before rising from 0. The volume is therefore 0 at 1.9 seconds, halfway up
    // at 2.5 and full at 3.
    fade(0, 1, 1, 2);
    Run(1.9);
    EXPECT_EQ(music.Volume(), 0);
    Run(0.6);
    EXPECT_NEAR(music.Volume(), 0.5, 1e-3);
    Run(0.5);
    EXPECT_EQ(music.Volume(), 1);
}

}  // namespace
}  // namespace Engine
