/*
 * Checks the content files of two figures against what the engine will ask of them. The state
 * machine and the skeletons of the views are parsed separately, so only a test like this shows
 * that their animation names agree. It also plays the walk to see that a standing foot keeps pace
 * with the ground. Each test runs once for each figure.
 */
#include <gmock/gmock.h>

#include <filesystem>

#include "engine/animation/Animator.h"
#include "engine/animation/SkeletonAnimation.h"
#include "engine/data/Files.h"

// The figures of the game, as content has them.
namespace Engine {
namespace {

std::string ReadContent(const std::string& file) {
    const std::filesystem::path content = std::filesystem::path(TEST_DATA) / "../../content";
    const auto text = Files::Read(content / file);
    // Throwing fails the test with the name of the file, where an empty text would only show up as
    // a parse error.
    if (!text) throw std::runtime_error("no " + file);
    return *text;
}

class CharactersTest : public testing::TestWithParam<const char*> {};

INSTANTIATE_TEST_SUITE_P(Content, CharactersTest, testing::Values("worker", "dinosaur"));

TEST_P(CharactersTest, EveryViewCanDoAllThatTheStatesAskFor) {
    const std::string name = GetParam();
    const auto states = AnimatorData::Parse(ReadContent("animators/" + name + ".json"), name);
    for (const char* view : {"down", "down_right", "up_right"}) {
        const std::string file = name + "_" + view;
        const auto skeleton = SkeletonData::Parse(ReadContent("skeletons/" + file + ".json"), file);
        for (const AnimatorData::State& state : states->states) {
            for (const std::string& animation : state.animations) {
                const auto* found = skeleton->FindAnimation(animation);
                ASSERT_TRUE(found) << file << ": " << animation;
                const bool isWork = state.name == "work";
                // Holds in both directions: an animation of the "work" state must have events, and
                // one of another state must have none.
                EXPECT_EQ(isWork, !found->events.empty()) << file << ": " << animation;
            }
        }
    }
}

// While a foot stands, it moves back as fast as the figure walks: a unit (100 pixels) a second.
TEST_P(CharactersTest, StandingFeetDoNotSlide) {
    const std::string file = std::string(GetParam()) + "_down_right";
    const auto data = SkeletonData::Parse(ReadContent("skeletons/" + file + ".json"), file);
    const int foot = data->FindBone("near_foot");
    SkeletonAnimation skeleton(data);
    const float duration = skeleton.Set("walk", true)->Duration();
    // The foot is measured from a tenth to four tenths of the cycle, when it must be on the
    // ground. With a cycle of one second it should move about 30 pixels in 0.3 seconds.
    skeleton.Update(duration * 0.1f);
    const Vec2 before = skeleton.Pose().BoneTransform(foot).origin;
    skeleton.Update(duration * 0.3f);
    const Vec2 after = skeleton.Pose().BoneTransform(foot).origin;
    EXPECT_NEAR((after.x - before.x) / (duration * 0.3f), 100, 8);
    // A change in height of more than a pixel would mean that the foot was lifted during the
    // measurement.
    EXPECT_NEAR(after.y, before.y, 1);
}

}  // namespace
}  // namespace Engine
