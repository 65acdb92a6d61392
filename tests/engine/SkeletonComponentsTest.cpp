/*
 * Checks the components that show a skeleton, one on a canvas and one in the world, alone and
 * together with a state machine. A small asset source supplies sprites, a skeleton and state
 * machine data by path, and the components are built from JSON that names those paths. The tests
 * set the clock and run frames separately, then read pixels, bounds, track times and events. A
 * frame does not move the clock, so running several after one advance plays the same time step
 * again each time.
 */
#include <gmock/gmock.h>

#include <array>
#include <map>

#include "engine/animation/AnimatorComponent.h"
#include "engine/animation/SkeletonGraphic.h"
#include "engine/animation/SkeletonRenderer.h"
#include "engine/render/Texture.h"
#include "engine/scene/ObjectTemplate.h"
#include "engine/time/Clock.h"
#include "tests/support/OffscreenCanvas.h"
#include "tests/support/UiFixture.h"

namespace Engine {
namespace {

// Squares of one colour, and what hangs them up.
class Puppets final : public IAssetSource {
public:
    // The sprites go in first, because the skeleton is parsed with this object as its source and
    // may ask it for the pictures by name. The one transition has no "from", so it can be taken
    // from any state. The single move key in "lift" holds the body 20 units up for the whole
    // animation.
    Puppets() {
        AddSprite("red", {255, 0, 0, 255});
        AddSprite("blue", {0, 0, 255, 255});
        Add<SkeletonData>("puppet", SkeletonData::Parse(R"({
            "bones": {"body": {}},
            "slots": {"hand": {"bone": "body", "show": "hand"}},
            "skins": {"red": {"hand": {"hand": {"picture": "red", "at": [10, 5], "size": [4, 4]}}},
                      "blue": {"hand": {"hand": {"picture": "blue", "at": [10, 5], "size": [4, 4]}}}},
            "animations": {"stand": {"duration": 1},
                           "lift": {"duration": 1, "events": [[0.2, "step"], [0.5, "step"]], "bones": {"body": {"move": [[0, 0, 20]]}}}}
        })",
                                                        "puppet", this));
        Add<AnimatorData>("moods", AnimatorData::Parse(R"({
            "parameters": {"happy": "bool"},
            "states": {"calm": {"animation": "stand"}, "happy": {"animation": "lift"}},
            "transitions": [{"to": "happy", "when": ["happy"]}]
        })",
                                                       "moods"));
    }

    std::shared_ptr<const void> FindAsset(std::type_index type, const std::string& path) override {
        // Type and path together form the key, so assets of different types may share a path. A
        // pair that is not known yields a null pointer.
        return _assets[{type, path}];
    }

private:
    template <class T>
    void Add(const std::string& path, std::shared_ptr<const T> asset) {
        _assets[{typeid(T), path}] = std::move(asset);
    }

    void AddSprite(const std::string& name, std::array<std::uint8_t, 4> color) {
        Image image(4, 4);
        // Four bytes make a pixel, so the index modulo 4 picks the channel and each pixel gets the
        // same colour.
        for (std::size_t i = 0; i < image.pixels.size(); ++i) image.pixels[i] = color[i % 4];
        Add<Sprite>(name, Sprite::FromTexture(std::make_shared<Texture>(name, std::move(image)), {4, 4}));
    }

    std::map<std::pair<std::type_index, std::string>, std::shared_ptr<const void>> _assets;
};

class SkeletonComponentsTest : public TestSupport::UiFixture {
protected:
    static constexpr std::array<int, 3> black{0, 0, 0};
    static constexpr std::array<int, 3> red{255, 0, 0};
    static constexpr std::array<int, 3> blue{0, 0, 255};

    SkeletonComponentsTest() {
        engine.BindInstance(clock);
        engine.BindInstance(puppets).As<IAssetSource>();
        screen.size = {100, 100};
    }

    // Draws afresh on each call, so a change can be seen without running a frame first. Rows of
    // the image count from the top while y counts upwards: y = 55 of 100 is row 44.
    std::array<int, 3> PixelAt(int x, int y) {
        window.Begin();
        root->Find<Canvas>()->DrawOverlay(window.batcher, screen.size);
        const Image image = window.End();
        const std::uint8_t* pixel = image.Pixel(x, image.height - 1 - y);
        return {pixel[0], pixel[1], pixel[2]};
    }

    Clock clock{0};
    Puppets puppets;
    TestSupport::OffscreenCanvas window{100, 100};
};

TEST_F(SkeletonComponentsTest, ACanvasShowsASkeletonThatParametersMove) {
    MakeCanvas(R"({"name": "Puppet", "components": [
        {"type": "SkeletonGraphic", "skeleton": "puppet"},
        {"type": "AnimatorComponent", "states": "moods"}]})",
               R"(, "referenceSize": [100, 100])");
    Frame();
    // The reference size equals the screen, so one unit is one pixel. The puppet stands in the
    // middle at (50, 50), and its picture at (10, 5) from there is centred on (60, 55).
    EXPECT_EQ(PixelAt(60, 55), red);
    EXPECT_EQ(PixelAt(40, 55), black);

    auto& player = *Child("Puppet").Find<SkeletonPlayer>();
    // Mirroring turns the offset of 10 into -10, which puts the picture at x = 40.
    player.SetMirrored(true);
    EXPECT_TRUE(player.SetSkin("blue"));
    EXPECT_EQ(PixelAt(40, 55), blue);

    Child("Puppet").Find<AnimatorComponent>()->GetAnimator()->SetBool("happy", true);
    clock.Advance(0.1);
    Frame();
    EXPECT_EQ(player.GetAnimationName(), "lift");
    // The lift raises it from 55 to 75, and mirroring and skin stay as they were.
    EXPECT_EQ(PixelAt(40, 75), blue);

    player.Initialize(true);
    Frame();
    Frame();
    EXPECT_EQ(player.GetAnimationName(), "lift") << "the state machine takes it up again";
}

TEST_F(SkeletonComponentsTest, InTheWorldOnlyTheViewThatIsSeenPlaysOn) {
    auto& figure =
        world.Instantiate(*ObjectTemplate::Parse(R"({"name": "Figure", "position": [2, 3, 0], "components": [
        {"type": "SkeletonRenderer", "skeleton": "puppet", "animation": "stand"}]})",
                                                 "figure"));
    auto& renderer = *figure.Find<SkeletonRenderer>();
    const Rect bounds = renderer.GetWorldBounds();
    // In the world 100 skeleton units make one unit. The left edge is 2 + (10 - 2) / 100 and the
    // upper edge 3 + (5 + 2) / 100.
    EXPECT_NEAR(bounds.min.x, 2.08f, 1e-4f);
    EXPECT_NEAR(bounds.max.y, 3.07f, 1e-4f);

    clock.Advance(0.1);
    Frame();
    renderer.SetEnabled(false);
    Frame();
    // Without a state machine a disabled view stands still: the frame just run had a step of 0.1
    // to play, but did not use it.
    EXPECT_FLOAT_EQ(renderer.GetCurrentEntry()->TrackTime(), 0.1f);
    renderer.SetEnabled(true);
    Frame();
    EXPECT_FLOAT_EQ(renderer.GetCurrentEntry()->TrackTime(), 0.2f);
}

// With a state machine the hidden view goes on playing, so that it shows the right moment when it
// comes back. Events passed while hidden are dropped and not made up for later.
TEST_F(SkeletonComponentsTest, AHiddenViewStaysInStepButSilent) {
    auto& figure = world.Instantiate(*ObjectTemplate::Parse(R"({"name": "Figure", "components": [
        {"type": "SkeletonRenderer", "skeleton": "puppet"},
        {"type": "AnimatorComponent", "states": "moods"}]})",
                                                            "figure"));
    auto& renderer = *figure.Find<SkeletonRenderer>();
    int steps = 0;
    renderer.GetAnimation()->OnEvent(figure.GetLifetime().GetToken(), [&](std::string_view) { ++steps; });
    renderer.SetEnabled(false);
    figure.Find<AnimatorComponent>()->GetAnimator()->SetBool("happy", true);
    clock.Advance(0.3);
    Frame();
    EXPECT_EQ(renderer.GetAnimationName(), "lift");
    EXPECT_FLOAT_EQ(renderer.GetCurrentEntry()->TrackTime(), 0.3f);
    // The event at 0.2 was passed on the way to 0.3, but nobody could see the view.
    EXPECT_EQ(steps, 0);
    renderer.SetEnabled(true);
    Frame();
    EXPECT_FLOAT_EQ(renderer.GetCurrentEntry()->TrackTime(), 0.6f);
    // The same step of 0.3 leads from 0.3 to 0.6 and passes the event at 0.5, the only one that is
    // heard.
    EXPECT_EQ(steps, 1);
}

TEST_F(SkeletonComponentsTest, InitializingAgainStartsAnew) {
    MakeCanvas(R"({"name": "Puppet", "components": [
        {"type": "SkeletonGraphic", "skeleton": "puppet", "animation": "stand", "timeScale": 0.5}]})");
    auto& player = *Child("Puppet").Find<SkeletonPlayer>();
    clock.Advance(0.2);
    Frame();
    player.SetAnimationName("lift");
    // Without the argument a player that is already set up keeps its current animation. With true,
    // further down, it goes back to the one its description names.
    player.Initialize();
    EXPECT_EQ(player.GetAnimationName(), "lift");
    Frame();
    // The new animation began at 0, and half speed makes 0.1 out of the step of 0.2.
    EXPECT_FLOAT_EQ(player.GetCurrentEntry()->TrackTime(), 0.1f);
    player.Initialize(true);
    EXPECT_EQ(player.GetAnimationName(), "stand");
    player.SetAnimationName("");
    EXPECT_EQ(player.GetCurrentEntry(), nullptr);
}

}  // namespace
}  // namespace Engine
