/*
 * Draws with SpriteBatcher on an offscreen canvas and reads the pixels back, to check shapes,
 * masks, views and how textures arrive, lose detail and leave memory. A frame starts with
 * canvas.Begin, which fills the ground, and ends with canvas.End, which returns the picture; draw
 * call counts are read after that. Tests of textures draw several frames in a row, because what a
 * frame shows depends on what earlier frames asked for. The test of image files stands apart and
 * uses no canvas.
 */
#include "engine/render/SpriteBatcher.h"

#include <gmock/gmock.h>

#include <array>
#include <atomic>
#include <numbers>

#include "engine/async/BackgroundWork.h"
#include "engine/render/Texture.h"
#include "tests/support/LogLines.h"
#include "tests/support/OffscreenCanvas.h"

namespace Engine {
namespace {

using TestSupport::OffscreenCanvas;

constexpr Color red{1, 0, 0, 1};
constexpr Color green{0, 1, 0, 1};
constexpr Color blue{0, 0, 1, 1};

// Images keep their top row first, while the tests count from below as the canvas does. In a
// picture 40 high, row 0 from below is row 39 of the image. Alpha is left out.
std::array<int, 3> PixelAt(const Image& image, int x, int yFromBelow) {
    const std::uint8_t* pixel = image.Pixel(x, image.height - 1 - yFromBelow);
    return {pixel[0], pixel[1], pixel[2]};
}

// Its frame is 4 pixels wide and dark, the inside is divided into four colours.
std::shared_ptr<Texture> FramedTexture() {
    Image image(16, 16);
    for (int y = 0; y < 16; ++y) {
        for (int x = 0; x < 16; ++x) {
            // The inside runs from 4 to 11 and is split at 8. Its quarters are (255, 200, 0) and
            // (255, 0, 0) above, (0, 200, 255) and (0, 0, 255) below, so a mirrored or turned
            // picture can't pass for the right one.
            const bool isFrame = x < 4 || y < 4 || x >= 12 || y >= 12;
            const bool isLeft = x < 8;
            const bool isTop = y < 8;
            std::uint8_t* pixel = image.Pixel(x, y);
            pixel[0] = isFrame ? 90 : isTop ? 255 : 0;
            pixel[1] = isFrame ? 60 : isLeft ? 200 : 0;
            pixel[2] = isFrame ? 40 : isTop ? 0 : 255;
            pixel[3] = 255;
        }
    }
    return std::make_shared<Texture>("framed", std::move(image), TextureFilter::Nearest);
}

Sprite FramedSprite() {
    Sprite sprite = *Sprite::FromTexture(FramedTexture(), {16, 16}, 1);
    // As wide as the dark frame of the texture, so slicing keeps the frame's thickness and
    // stretches only the four colours.
    sprite.border = {4, 4, 4, 4};
    return sprite;
}

TEST(SpriteBatcher, DrawsAllKindsOfPicturesAsKept) {
    OffscreenCanvas canvas(160, 120);
    SpriteBatcher& batcher = canvas.batcher;
    const Sprite sprite = FramedSprite();
    const auto at = [](float x, float y) { return Affine::Translation({x, y}); };
    const Rect square{{0, 0}, {32, 32}};

    Material glowing{Shader::Interactive, BlendMode::Normal, {}};
    MaterialProperties highlight;
    // These values belong to one drawn object and not to the material. Two pictures below share
    // the glowing material and differ only by them.
    highlight.SetFloat(MaterialProperty::HighlightVisibility, 0.7f);
    MaterialProperties flash;
    flash.SetFloat(MaterialProperty::Flash, 0.5f);
    Material plant{Shader::Plant, BlendMode::Normal, {}};
    plant.properties.SetFloat(MaterialProperty::Skew, 20);
    Material fog{Shader::Fog, BlendMode::Normal, {}};
    fog.properties.SetFloat(MaterialProperty::EnableFogColor, 1);
    fog.properties.SetColor(MaterialProperty::Color, {0.6f, 0.7f, 1, 0.6f});
    const Material light{Shader::Sprite, BlendMode::Additive, {}};
    const Material shade{Shader::Sprite, BlendMode::Multiply, {}};
    Material dimmer{Shader::Spotlight, BlendMode::Normal, {}};
    dimmer.properties.SetFloat(MaterialProperty::Alpha, 0.6f);
    dimmer.properties.SetVector(MaterialProperty::Hole1, {0.15f, 0.5f, 0.2f, 0.2f});
    dimmer.properties.SetFloat(MaterialProperty::Width, 0.1f);
    dimmer.properties.SetFloat(MaterialProperty::Height, 0.15f);

    canvas.Begin({0.5f, 0.6f, 0.5f, 1});
    batcher.DrawSprite(sprite, {{2, 0}, {0, 2}, {20, 100}}, {});
    // The axes (1.4, 1.4) and (-1.4, 1.4) turn the sprite by 45 degrees and enlarge it by 1.4
    // times the root of 2, about 1.98.
    batcher.DrawSprite(sprite, {{1.4f, 1.4f}, {-1.4f, 1.4f}, {60, 98}}, {});
    batcher.DrawSliced(sprite, {{0, 0}, {60, 24}}, 1, at(90, 90), {});
    batcher.DrawFilled(sprite, square, {FillMethod::Horizontal, 0.6f}, at(4, 45), {});
    batcher.DrawFilled(sprite, square, {FillMethod::Vertical, 0.6f, true}, at(40, 45), {});
    batcher.DrawFilled(sprite, square, {FillMethod::Radial, 0.7f}, at(76, 45), {});
    batcher.DrawFilled(sprite, square, {FillMethod::Radial, 0.3f, true}, at(112, 45), {});
    batcher.DrawImage(sprite, square, at(4, 4), {{}, &glowing, &highlight});
    batcher.DrawImage(sprite, square, at(40, 4), {{}, &glowing, &flash});
    batcher.DrawImage(sprite, square, at(70, 4), {{}, &plant});
    batcher.DrawImage(sprite, square, at(116, 4), {{}, &fog});
    // Additive and multiplying colours need something beneath them, here the ground that Begin has
    // filled. The dimmer comes last, since it has to darken what is already there in the lowest 40
    // rows.
    batcher.DrawRect({{0, 0}, {12, 80}}, at(148, 0), {{0.5f, 0.5f, 0, 1}, &light});
    batcher.DrawRect({{0, 0}, {12, 40}}, at(148, 80), {{0.5f, 0.5f, 1, 1}, &shade});
    batcher.DrawRect({{0, 0}, {160, 40}}, {}, {{0, 0, 0, 1}, &dimmer});
    EXPECT_LT(TestSupport::DifferenceFromKept(canvas.End(), "sprites.png"), 0.01);
}

// Seen from afar, its middle would have the colour of its frame.
TEST(SpriteBatcher, ASqueezedMiddleStaysSharp) {
    // Only alpha is written: the four leftmost columns are transparent and the rest is opaque. On
    // a white ground, any transparency that leaks into the black part shows as a brighter pixel.
    Image image(64, 64);
    for (int i = 0; i < 64 * 64; ++i)
        image.pixels[static_cast<std::size_t>(i) * 4 + 3] = i % 64 < 4 ? 0 : 255;
    auto sprite = *Sprite::FromTexture(
        std::make_shared<Texture>("page", std::move(image), TextureFilter::Smooth), {64, 64}, 1);
    // Two borders of 20 leave 2 of the 42 rows for a middle that has 24 rows in the texture, a
    // squeeze of 12 times. Choosing a smaller level for that would spoil column 6: at an eighth of
    // the size, one texel mixes columns 0 to 7, half of them transparent.
    sprite.border = {20, 20, 20, 20};
    OffscreenCanvas canvas(64, 42);
    canvas.Begin({1, 1, 1, 1});
    canvas.batcher.DrawSliced(sprite, {{0, 0}, {64, 42}}, 1, {}, {});
    const auto drawn = canvas.End();
    for (int y = 0; y < 42; ++y) EXPECT_THAT(PixelAt(drawn, 6, y), testing::Each(0)) << y;
}

TEST(SpriteBatcher, DrawsOneAtlasInOneCallWhateverTheObjectsOwnParameters) {
    OffscreenCanvas canvas(64, 64);
    const Sprite sprite = FramedSprite();
    const Material glowing{Shader::Interactive, BlendMode::Normal, {}};
    const Material light{Shader::Sprite, BlendMode::Additive, {}};
    canvas.Begin();
    // 20000 sprites overfill one buffer, so a second call is allowed. Masks, blend modes and flash
    // values change from sprite to sprite, and a batch that broke at any of them would need
    // thousands of calls.
    for (int i = 0; i < 20000; ++i) {
        MaterialProperties own;
        own.SetFloat(MaterialProperty::Flash, static_cast<float>(i % 7) / 7);
        canvas.batcher.PushMask({{0, 0}, {static_cast<float>(i % 64), 64}});
        canvas.batcher.DrawSprite(sprite, Affine::Translation({32, 32}),
                                  {{}, i % 2 ? &glowing : &light, &own});
        canvas.batcher.PopMask();
    }
    canvas.End();
    // The buffer holds 16384 quads.
    EXPECT_LE(canvas.batcher.GetStatistics().drawCalls, 2);
}

TEST(SpriteBatcher, CutsWhateverItDrawsAtTheMasks) {
    OffscreenCanvas canvas(40, 40);
    canvas.Begin();
    // Masks nest by intersection: x from 10 to 30 and 0 to 20 leaves 10 to 20, y from 10 to 40 and
    // 0 to 30 leaves 10 to 30.
    canvas.batcher.PushMask({{10, 10}, {30, 40}});
    canvas.batcher.PushMask({{0, 0}, {20, 30}});
    // A square on its corner, larger than the screen.
    const float side = 100 / std::numbers::sqrt2_v<float>;
    // Its corners lie about 141 pixels from the centre along the axes, so it covers the whole
    // canvas and only the masks can cut it. Being tilted, it has no edge parallel to theirs.
    canvas.batcher.DrawRect({{-1, -1}, {1, 1}}, {{side, side}, {-side, side}, {20, 20}}, {red});
    canvas.batcher.PopMask();
    canvas.batcher.PopMask();
    const Image image = canvas.End();
    for (int y = 0; y < 40; ++y) {
        for (int x = 0; x < 40; ++x) {
            const bool isInside = x >= 10 && x < 20 && y >= 10 && y < 30;
            ASSERT_EQ(PixelAt(image, x, y)[0], isInside ? 255 : 0) << x << ", " << y;
        }
    }
}

TEST(SpriteBatcher, ShowsEachViewInItsPartOfTheScreen) {
    OffscreenCanvas canvas(40, 40);
    canvas.Begin(blue);
    // One unit of this view fills the left half of the screen, 20 pixels. The red rectangle ends
    // at 100.5, so it should reach pixel 10: pixel 5 is red and pixel 15 still shows the ground.
    canvas.batcher.SetView({{100, 100}, {101, 101}}, {{0, 0}, {0.5f, 1}});
    canvas.batcher.DrawRect({{90, 90}, {100.5f, 110}}, {}, {red});
    // Without a second argument the view takes the whole screen again, so green starts at pixel
    // 30. What the first view drew has to stay.
    canvas.batcher.SetView({{0, 0}, {40, 40}});
    canvas.batcher.DrawRect({{30, 0}, {40, 40}}, {}, {green});
    const Image image = canvas.End();
    EXPECT_THAT(PixelAt(image, 5, 20), testing::ElementsAre(255, 0, 0));
    EXPECT_THAT(PixelAt(image, 15, 20), testing::ElementsAre(0, 0, 255));
    EXPECT_THAT(PixelAt(image, 25, 20), testing::ElementsAre(0, 0, 255));
    EXPECT_THAT(PixelAt(image, 35, 20), testing::ElementsAre(0, 255, 0));
}

TEST(SpriteBatcher, SurvivesLostGraphicsAndAnotherWindowSize) {
    OffscreenCanvas canvas(40, 40);
    const Sprite sprite = FramedSprite();
    const auto draw = [&] {
        canvas.Begin();
        canvas.batcher.DrawImage(sprite, {{0, 0}, canvas.window.GetSize()}, {}, {});
        return canvas.End();
    };
    const Image before = draw();
    // The next draw must bring the texture back by itself, as nothing here hands it over again.
    canvas.batcher.RestoreGraphics();
    EXPECT_EQ(draw().pixels, before.pixels);
    canvas.window.Resize(80, 60);
    const Image larger = draw();
    EXPECT_EQ(larger.width, 80);
    // The picture is stretched over the window, so the top right corner shows the same part of the
    // frame at either size.
    EXPECT_EQ(PixelAt(larger, 79, 59), PixelAt(before, 39, 39));
}

TEST(Texture, ShowsAPlaceholderForADamagedPictureAndNothingForOneToCome) {
    OffscreenCanvas canvas(16, 16);
    const auto broken = Sprite::FromTexture(std::make_shared<Texture>("broken"), {16, 16}, 1);
    // A source that returns nothing counts as damaged and gives the magenta placeholder. The other
    // sprite has no source yet, which is no failure, so the ground stays visible.
    broken->texture->SetSource([] { return std::nullopt; });
    const auto late = Sprite::FromTexture(std::make_shared<Texture>("late"), {16, 16}, 1);
    const auto show = [&](const Sprite& sprite) {
        canvas.Begin(green);
        canvas.batcher.DrawImage(sprite, {{0, 0}, {16, 16}}, {}, {});
        return PixelAt(canvas.End(), 1, 14);
    };
    EXPECT_THAT(show(*broken), testing::ElementsAre(255, 0, 255));
    EXPECT_THAT(show(*late), testing::ElementsAre(0, 255, 0));
    late->texture->SetImage(Image(1, 1));
    EXPECT_THAT(show(*late), testing::ElementsAre(0, 255, 0));
    // A source set later replaces the image set before. As uploads are not limited here, the very
    // next frame already shows yellow.
    late->texture->SetSource([] {
        Image image(1, 1);
        image.pixels = {255, 255, 0, 255};
        return TextureData::From(std::move(image), TextureFilter::Linear);
    });
    EXPECT_THAT(show(*late), testing::ElementsAre(255, 255, 0));
}

TEST(Texture, ArrivesInSlicesWhereUploadsAreLimited) {
    OffscreenCanvas canvas(16, 16);
    Image white(16, 16);
    std::fill(white.pixels.begin(), white.pixels.end(), std::uint8_t{255});
    const auto sprite = Sprite::FromTexture(std::make_shared<Texture>("white", white), {16, 16}, 1);
    BackgroundWork background;
    // The picture has 16 * 16 * 4 = 1024 bytes and a frame may upload 512. The first frame
    // therefore shows only the ground, and the second completes the picture; a half uploaded one
    // must not be seen.
    canvas.batcher.LimitUploads(white.pixels.size() / 2, background);
    for (const int expected : {0, 255}) {
        canvas.Begin({0, 0, 0, 1});
        canvas.batcher.DrawImage(*sprite, {{0, 0}, {16, 16}}, {}, {});
        EXPECT_THAT(PixelAt(canvas.End(), 8, 8), testing::Each(expected));
    }
}

TEST(Texture, IsUnpackedBesideTheFramesWhenItIsFirstDrawn) {
    OffscreenCanvas canvas(16, 16);
    BackgroundWork background;
    background.SetWaiting(true);
    // A mebibyte is far more than this picture of 4 bytes needs, so the delay below comes from
    // reading the source and not from slicing the upload.
    canvas.batcher.LimitUploads(1 << 20, background);
    const auto sprite = Sprite::FromTexture(std::make_shared<Texture>("page"), {16, 16}, 1);
    // Atomic, because the source may be read on another thread than the one that draws.
    std::atomic<int> timesRead = 0;
    sprite->texture->SetSource([&] {
        ++timesRead;
        Image image(1, 1);
        image.pixels = {255, 255, 255, 255};
        return TextureData::From(std::move(image), TextureFilter::Linear);
    });
    background.Update();
    // Setting a source does not start the reading; only drawing does.
    EXPECT_EQ(timesRead, 0);
    // The first frame asks for the picture and shows the ground, the Update after it brings the
    // result, and the second frame shows it. The third proves that it stays without being read
    // again.
    for (const int expected : {0, 255, 255}) {
        canvas.Begin({0, 0, 0, 1});
        canvas.batcher.DrawImage(*sprite, {{0, 0}, {16, 16}}, {}, {});
        EXPECT_THAT(PixelAt(canvas.End(), 8, 8), testing::Each(expected));
        background.Update();
    }
    EXPECT_EQ(timesRead, 1);
}

// A page whose largest level is white and whose others are black.
TEST(Texture, ComesWithoutItsLargestLevelOnASmallScreen) {
    const auto sprite =
        Sprite::FromTexture(std::make_shared<Texture>("page", TextureFilter::Smooth), {16, 16}, 1);
    sprite->texture->SetSource([] {
        Image white(16, 16);
        std::fill(white.pixels.begin(), white.pixels.end(), std::uint8_t{255});
        auto data = TextureData::From(std::move(white), TextureFilter::Smooth);
        // Level 0 stays white, so the brightness on screen tells whether the largest level was
        // there to draw from.
        for (std::size_t i = 1; i < data.levels.size(); ++i) std::ranges::fill(data.levels[i].pixels, 0);
        return data;
    });
    OffscreenCanvas canvas(16, 16);
    // The screen is 16 wide. Made for 32, everything appears at half size and the largest level is
    // not needed. Made for 20, the scale is 0.8, for which half the size would be too coarse. The
    // sprite is the same throughout, so the level must also come back after it was left out.
    for (const auto& [madeFor, shown] : {std::pair(16, 255), {32, 0}, {20, 255}}) {
        canvas.batcher.FitDetail(Vec2(madeFor));
        canvas.Begin({0, 0, 0, 1});
        canvas.batcher.DrawImage(*sprite, {{0, 0}, {16, 16}}, {}, {});
        EXPECT_EQ(PixelAt(canvas.End(), 8, 8)[0], shown) << madeFor;
    }
}

TEST(Texture, LeavesForOthersWhenItHasNotBeenDrawnForLong) {
    OffscreenCanvas canvas(16, 16);
    // Two of three fit.
    canvas.batcher.LimitMemory(2 * 16 * 16 * 4);
    // Declared before the sprites, whose sources keep references to these counters.
    std::array<int, 3> timesRead{};
    std::vector<SpritePtr> sprites;
    for (int& times : timesRead) {
        auto texture = std::make_shared<Texture>("page");
        texture->SetSource([&times] {
            ++times;
            Image image(16, 16);
            std::fill(image.pixels.begin(), image.pixels.end(), std::uint8_t{255});
            return TextureData::From(std::move(image), TextureFilter::Linear);
        });
        sprites.push_back(Sprite::FromTexture(std::move(texture), {16, 16}, 1));
    }
    // Each frame must show white at once, so a picture that had left is read again within the
    // frame that draws it. The lambda returns nothing, as ASSERT_THAT demands.
    const auto show = [&](const std::vector<std::size_t>& shown, int frames) {
        for (int frame = 0; frame < frames; ++frame) {
            canvas.Begin({0, 0, 0, 1});
            for (const std::size_t i : shown)
                canvas.batcher.DrawImage(*sprites[i], {{0, 0}, {16, 16}}, {}, {});
            ASSERT_THAT(PixelAt(canvas.End(), 8, 8), testing::Each(255));
        }
    };
    show({0, 1}, 1);
    // These 100 frames make picture 0 the one not drawn for long, so it gives way when picture 2
    // comes.
    show({1}, 100);
    show({1, 2}, 1);
    EXPECT_THAT(timesRead, testing::ElementsAre(1, 1, 1));
    // Picture 0 is read a second time. Picture 2 was drawn a frame ago and is not old enough to
    // leave, so all three stay for now, above the limit.
    show({0, 1}, 1);
    EXPECT_THAT(timesRead, testing::ElementsAre(2, 1, 1)) << "it had gone";
    show({0, 1, 2}, 3);
    EXPECT_THAT(timesRead, testing::ElementsAre(2, 1, 1)) << "what is shown stays";
    // Now picture 2 grows old while the memory is over its limit, so it leaves and the last frame
    // has to read it again.
    show({0, 1}, 100);
    show({0, 1, 2}, 1);
    EXPECT_THAT(timesRead, testing::ElementsAre(2, 1, 2)) << "there were too many";
}

TEST(Image, ComesBackFromItsFileAsItWasUnlessThatIsDamagedOrTooLarge) {
    Image image(2, 1);
    // The first pixel is nearly transparent. Multiplying its colour by alpha on the way would turn
    // 1 * 4 / 255 into 0, and a lossy format would alter it too, so equal pixels rule out both.
    image.pixels = {1, 2, 3, 4, 250, 251, 252, 255};
    TestSupport::LogLines log;
    for (const auto encode : {EncodePng, EncodeWebp}) {
        const auto file = encode(image);
        EXPECT_EQ(FindPictureSize(file), Vec2(2, 1));
        const auto decoded = DecodePicture(file, "whole");
        ASSERT_TRUE(decoded);
        EXPECT_EQ(decoded->pixels, image.pixels);
        EXPECT_FALSE(DecodePicture(std::span(file).first(file.size() - 15), "half"));
        EXPECT_FALSE(DecodePicture(encode(Image(4097, 1)), "wide"));
    }
    // Two, because the loop goes through both formats and each must log its failure once.
    EXPECT_EQ(log.CountOf("Damaged picture half"), 2);
    EXPECT_EQ(log.CountOf("wide is too large"), 2);
}

}  // namespace
TEST(SpriteBatcher, ShowsEveryChangeOfALandscapeThatStoodStill) {
    OffscreenCanvas canvas(64, 64);
    const Sprite sprite = FramedSprite();
    const Rect everything{{0, 0}, {64, 64}};
    const auto draw = [&](Color ground, float x) {
        canvas.Begin();
        // Three layers over the whole canvas that are the same in each frame, beneath a sprite
        // that moves. Only the layers can be kept from one frame to the next.
        for (int layer = 0; layer < 3; ++layer) canvas.batcher.DrawRect(everything, {}, {ground});
        canvas.batcher.DrawSprite(sprite, Affine::Translation({x, 32}), {});
        return canvas.End();
    };
    const Color green{0, 1, 0, 1}, red{1, 0, 0, 1};
    // Longer than it takes to notice what stands still.
    for (int frame = 0; frame < 100; ++frame) {
        // The sprite's centre runs from 10 to 49 and its edges lie 8 to either side, so pixels 1
        // and 62 are never covered. Pixel 4 + frame % 40 is 6 left of the centre, inside the dark
        // frame.
        const Image picture = draw(green, static_cast<float>(10 + frame % 40));
        ASSERT_EQ(PixelAt(picture, 1, 32), (std::array{0, 255, 0})) << frame;
        ASSERT_EQ(PixelAt(picture, 62, 32), (std::array{0, 255, 0})) << frame;
        ASSERT_EQ(PixelAt(picture, 4 + frame % 40, 32), (std::array{90, 60, 40})) << frame;
    }
    // The ground is not drawn any more.
    EXPECT_EQ(canvas.batcher.GetStatistics().drawCalls, 1);
    // A new ground colour must show in the very next frame, although the old one had been kept.
    EXPECT_EQ(PixelAt(draw(red, 20), 62, 32), (std::array{255, 0, 0}));
}

}  // namespace Engine
