/*
 * Checks which drawables the pipeline shows and in what order, how the camera maps between screen
 * and world, what a quiet frame allocates and how many particles an emitter holds. The fixture
 * binds a hand-driven clock, a screen and a pipeline into a container, and its world creates
 * objects on top of that container. A test moves time with the fixture's frame step, then reads
 * counts and bounds, or draws to an offscreen canvas and looks at the result.
 */
#include "engine/render/RenderPipeline.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <random>
#include <vector>

#include "engine/container/Container.h"
#include "engine/render/Camera.h"
#include "engine/render/ParticleSystem.h"
#include "engine/render/SpriteRenderer.h"
#include "engine/render/Texture.h"
#include "engine/scene/World.h"
#include "engine/time/Clock.h"
#include "tests/support/AllocationCount.h"
#include "tests/support/OffscreenCanvas.h"

namespace Engine {
namespace {

// One white pixel a unit.
SpritePtr WhiteSprite() {
    Image white(1, 1);
    white.pixels.assign(4, 255);
    return Sprite::FromTexture(std::make_shared<Texture>("white", std::move(white)), {1, 1}, 1);
}

class RenderPipelineTest : public testing::Test {
protected:
    RenderPipelineTest() {
        engine.BindInstance(clock);
        engine.BindInstance(screen);
        engine.BindInstance(pipeline);
    }

    // The sprite is one unit wide and high, so the scale is also the size in units. The world owns
    // the object, and the returned reference is good only as long as that object lives.
    SpriteRenderer& Show(Vec3 position, Vec2 scale, Color color) {
        Object& object = world.CreateObject("sprite");
        object.GetTransform().SetPosition(position);
        object.GetTransform().SetLocalScale(scale);
        auto& renderer = object.Add<SpriteRenderer>();
        renderer.SetSprite(WhiteSprite());
        renderer.SetColor(color);
        return renderer;
    }

    // The screen takes the canvas size first, because the camera works out its view from the
    // screen and must agree with the size the pipeline is given.
    Image Draw(TestSupport::OffscreenCanvas& canvas) {
        screen.size = canvas.window.GetSize();
        canvas.Begin();
        pipeline.Draw(canvas.batcher, screen.size);
        return canvas.End();
    }

    // Time moves before the updates, so that they see the step of this frame. Marked objects are
    // destroyed last, when no update is running over them any more.
    void Frame(double seconds) {
        clock.Advance(seconds);
        world.RunStarts();
        world.RunUpdates();
        world.RunLateUpdates();
        world.DestroyMarked();
    }

    Container engine{"engine"};
    Clock clock{0};
    Screen screen{{90, 160}};
    RenderPipeline pipeline;
    // Declared last and so destroyed first: the objects go while the container, clock, screen and
    // pipeline still exist.
    World world{engine};
};

TEST_F(RenderPipelineTest, TransparentEdgesAreNoPartOfTheBounds) {
    auto& renderer = Show({3, 0, 0}, {2, 2}, {1, 1, 1, 1});
    Sprite lowerLeft = *WhiteSprite();
    lowerLeft.size = {4, 4};
    // Content is measured from the lower left corner of the sprite, while the position is its
    // middle. In x, 0 to 2 of a width of 4 is -2 to 0 from the middle, doubled -4 to 0, and moved
    // by 3 it is -1 to 3. In y, 0 to 1 becomes -4 to -2.
    lowerLeft.content = {{0, 0}, {2, 1}};
    renderer.SetSprite(std::make_shared<Sprite>(lowerLeft));
    EXPECT_EQ(renderer.GetWorldBounds().min, Vec2(-1, -4));
    EXPECT_EQ(renderer.GetWorldBounds().max, Vec2(3, -2));
}

TEST_F(RenderPipelineTest, DrawsTheNearerInFrontAndNothingInactive) {
    TestSupport::OffscreenCanvas canvas(90, 160);
    auto& camera = world.CreateObject("camera").Add<Camera>();
    camera.SetSize(8);
    const auto middle = [&] {
        const Image image = Draw(canvas);
        const std::uint8_t* pixel = image.Pixel(45, 80);
        return Color{pixel[0] / 255.0f, pixel[1] / 255.0f, pixel[2] / 255.0f, 1};
    };
    const Color red{1, 0, 0, 1}, green{0, 1, 0, 1}, blue{0, 0, 1, 1};
    // A smaller z is nearer, so red at -5 covers the larger green at 3 until it moves back to 9.
    SpriteRenderer& near = Show({0, 0, -5}, {2, 2}, red);
    SpriteRenderer& far = Show({0, 0, 3}, {4, 4}, green);
    EXPECT_EQ(middle(), red);
    near.GetTransform().SetPosition({0, 0, 9});
    EXPECT_EQ(middle(), green);
    // At equal depth, layer and order the sprite made later lies on top. A higher order then beats
    // that, which brings green back.
    SpriteRenderer& same = Show({0, 0, 3}, {4, 4}, blue);
    EXPECT_EQ(middle(), blue);
    far.SetOrder(1);
    EXPECT_EQ(middle(), green);
    far.GetObject().SetActive(false);
    EXPECT_EQ(middle(), blue);
    // In this layer blue no longer covers the middle, and red shows although it is the farthest
    // away.
    same.SetLayer(2000);
    EXPECT_EQ(middle(), red);
}

TEST_F(RenderPipelineTest, DrawsFromBackToFrontHoweverManyHaveMoved) {
    struct Thing final : Drawable {
        SortKey GetSortKey() const override { return {0, depth, 0}; }
        // Around the origin, where the camera stands, so that each of them is in view and the
        // count of drawn things can be checked.
        Rect GetWorldBounds() const override { return {{-1, -1}, {1, 1}}; }
        void Draw(SpriteBatcher&) override { drawn->push_back(this); }
        float depth = 0;
        std::vector<const Thing*>* drawn = nullptr;
    };
    TestSupport::OffscreenCanvas canvas(90, 160);
    world.CreateObject("camera").Add<Camera>();
    std::vector<const Thing*> drawn;
    // Filled to its final size before any element is added to the pipeline, since growing the
    // vector would move the things away from the addresses handed out.
    std::vector<Thing> things(200);
    for (Thing& thing : things) {
        thing.drawn = &drawn;
        pipeline.Add(thing);
    }
    std::mt19937 random(7);
    // Runs from nothing moved over a few to as many moves as there are things, so that both a
    // nearly sorted and a thoroughly mixed list are put in order.
    for (const std::size_t moving : {0, 200, 0, 1, 5, 40, 200}) {
        for (std::size_t i = 0; i < moving; ++i) {
            // Few places, so that many stand at the same one.
            things[random() % things.size()].depth = static_cast<float>(random() % 20);
        }
        drawn.clear();
        Draw(canvas);
        ASSERT_EQ(drawn.size(), things.size());
        EXPECT_TRUE(std::ranges::is_sorted(drawn,
                                           [](const Thing* a, const Thing* b) {
                                               // Farther things come first. Among equal depths the
                                               // address decides, which here is the order of
                                               // adding, as the things lie side by side in one
                                               // vector.
                                               return a->depth != b->depth ? a->depth > b->depth : a < b;
                                           }))
            << moving << " have moved";
    }
    // The pipeline outlives this local vector, so the things must be taken out before they go.
    for (Thing& thing : things) pipeline.Remove(thing);
}

TEST_F(RenderPipelineTest, KeepsTheWidthOnNarrowScreensAndFindsPoints) {
    auto& camera = world.CreateObject("camera").Add<Camera>();
    camera.SetSize(8);
    camera.GetTransform().SetPosition({100, 50, 0});
    // Size is half the height: 8 gives 16 units for 160 pixels, and so 9 units for 90 pixels.
    EXPECT_FLOAT_EQ(camera.GetView().Size().x, 9);
    EXPECT_EQ(camera.FromScreen({45, 80}), Vec2(100, 50));
    // Screen points count from the lower left corner, which lies at 100 - 4.5 and 50 - 8.
    EXPECT_EQ(camera.ToScreen({95.5f, 42}), Vec2(0, 0));
    // By height alone the view would shrink to 16 * 90 / 210, about 6.9 units. The width of 9 is
    // kept instead, while a wider screen does gain width: 16 * 120 / 160 = 12.
    screen.size = {90, 210};
    EXPECT_FLOAT_EQ(camera.GetView().Size().x, 9);
    screen.size = {120, 160};
    EXPECT_FLOAT_EQ(camera.GetView().Size().x, 12);
    EXPECT_EQ(camera.ToViewport(camera.FromViewport({0.25f, 1})), Vec2(0.25f, 1));
}

TEST_F(RenderPipelineTest, TakesNoMemoryInAQuietFrame) {
    TestSupport::OffscreenCanvas canvas(90, 160);
    world.CreateObject("camera").Add<Camera>();
    for (int i = 0; i < 300; ++i) Show({0, 0, -i}, {2, 2}, {}).GetProperties();
    const auto drawFrame = [&] {
        Frame(0.01);
        screen.size = canvas.window.GetSize();
        const std::size_t before = CountAllocations();
        canvas.Begin();
        pipeline.Draw(canvas.batcher, screen.size);
        return CountAllocations() - before;
    };
    // The first frame may allocate while buffers grow to their size; only the second has to do
    // without. The batch must be ended in between, before the next one begins.
    drawFrame();
    canvas.batcher.End();
    EXPECT_EQ(drawFrame(), 0u);
    const std::size_t before = CountAllocations();
    canvas.batcher.End();
    canvas.window.PollEvents();
    EXPECT_EQ(CountAllocations(), before);
}

TEST_F(RenderPipelineTest, LeavesATrailOfParticlesWhereItMoves) {
    Object& runner = world.CreateObject("runner");
    auto& dust = runner.Add<ParticleSystem>();
    ParticleEmitter emitter;
    emitter.isLooping = true;
    emitter.ratePerUnit = 2;
    emitter.life = {9, 9};
    dust.SetEmitter(emitter);
    Frame(0.25);
    EXPECT_EQ(dust.GetParticleCount(), 0) << "it stands";
    runner.GetTransform().SetPosition({3, 4, 0});
    Frame(0.25);
    // From the origin to (3, 4) is 5 units, and 2 particles a unit make 10. The life of 9 seconds
    // keeps age out of the count.
    EXPECT_EQ(dust.GetParticleCount(), 10);
    runner.SetActive(false);
    // These 47 units would make 94 particles if the way were measured across the time the object
    // was inactive.
    runner.GetTransform().SetPosition({50, 4, 0});
    runner.SetActive(true);
    Frame(0.25);
    EXPECT_EQ(dust.GetParticleCount(), 0) << "where it was put while it was away leaves none";
}

TEST_F(RenderPipelineTest, LetsParticlesLiveOutTheirLifeAfterStop) {
    Object& parent = world.CreateObject("effect");
    auto& particles = world.CreateObject("sparks", &parent).Add<ParticleSystem>();
    auto& outer = parent.Add<ParticleSystem>();
    ParticleEmitter emitter;
    emitter.sprite = Asset<Sprite>(WhiteSprite());
    emitter.isLooping = true;
    emitter.rate = 10;
    emitter.bursts = {{0, 5}};
    emitter.life = {0.75f, 0.75f};
    emitter.gravity = {0, -10};
    particles.SetEmitter(emitter);

    Frame(0.25);
    // The burst of 5 and 10 * 0.25 = 2.5 from the rate, of which 2 are whole. The half is carried
    // over, so at 0.5 seconds there are 5 + 5 = 10.
    EXPECT_EQ(particles.GetParticleCount(), 7);
    Frame(0.25);
    EXPECT_EQ(particles.GetParticleCount(), 10);
    EXPECT_LT(particles.GetWorldBounds().min.y, -0.5f);
    // Stopping the system on the parent object also stops the one on its child: nothing new comes,
    // but what is there lives on.
    outer.Stop();
    Frame(0.25);
    EXPECT_EQ(particles.GetParticleCount(), 10);
    Frame(0.3);
    // After 1.05 seconds the burst and the two particles of the first frame have passed their 0.75
    // seconds, and the three of the second frame are left.
    EXPECT_EQ(particles.GetParticleCount(), 3);
    Frame(0.3);
    EXPECT_EQ(particles.GetParticleCount(), 0);
    outer.Play();
    // Playing and emitting are separate switches: the child plays again with its parent, yet
    // brings forth nothing until emitting is allowed.
    particles.SetEmitting(false);
    Frame(0.25);
    EXPECT_EQ(particles.GetParticleCount(), 0);
    particles.SetEmitting(true);
    Frame(0.25);
    EXPECT_GT(particles.GetParticleCount(), 0);
    outer.Clear();
    EXPECT_EQ(particles.GetParticleCount(), 0);
}

}  // namespace
}  // namespace Engine
