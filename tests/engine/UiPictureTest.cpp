/*
 * Draws a canvas into memory and compares it with a kept picture, then checks that a label's
 * height follows its text and that a resting interface allocates nothing. Square writes the JSON
 * of one image, FramedSprite supplies a sprite on which stretching shows, and Draw takes the
 * canvas from the batcher to an Image.
 */
#include <fmt/format.h>
#include <gtest/gtest.h>

#include <fstream>
#include <iterator>

#include "engine/render/Texture.h"
#include "engine/time/Clock.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/Label.h"
#include "engine/ui/UiImage.h"
#include "tests/support/AllocationCount.h"
#include "tests/support/OffscreenCanvas.h"
#include "tests/support/UiFixture.h"

namespace UiPictureTest {

using namespace Engine;

// Its frame is 3 pixels wide and white.
SpritePtr FramedSprite() {
    Image image(12, 12);
    for (int y = 0; y < 12; ++y) {
        for (int x = 0; x < 12; ++x) {
            // Inside the frame, green and blue rise with y from 60 to 160, so a stretched,
            // repeated or cut middle can be told apart from a whole one.
            const bool isFrame = x < 3 || y < 3 || x >= 9 || y >= 9;
            std::uint8_t* pixel = image.Pixel(x, y);
            pixel[0] = 255;
            pixel[1] = pixel[2] = isFrame ? 255 : static_cast<std::uint8_t>(20 * y);
            pixel[3] = 255;
        }
    }
    // The sprite is copied into an object of its own, which can then be given the border that
    // matches the painted frame.
    auto sprite = std::make_shared<Sprite>(*Sprite::FromTexture(
        std::make_shared<Texture>("framed", std::move(image), TextureFilter::Nearest), {12, 12}));
    sprite->border = {3, 3, 3, 3};
    return sprite;
}

class UiPicture : public TestSupport::UiFixture {
protected:
    // Takes x and y as the lower left corner, 36 by 24 in size. At least one component has to be
    // given in more, as a comma stands before it. Doubled braces are how fmt writes a single one.
    static std::string Square(const char* name, int x, int y, const std::string& more,
                              const char* inside = "") {
        return fmt::format(R"({{"name": "{}", "components": [{{"type": "RectTransform", "anchorMin": [0, 0],
            "anchorMax": [0, 0], "pivot": [0, 0], "position": [{}, {}], "size": [36, 24]}}, {}],
            "children": [{}]}})",
                           name, x, y, more, inside);
    }
    Image Draw() {
        picture.Begin({0.2f, 0.4f, 0.2f, 1});
        root->Find<Canvas>()->DrawOverlay(picture.batcher, screen.size);
        return picture.End();
    }

    TestSupport::OffscreenCanvas picture{160, 90};
};

TEST_F(UiPicture, ShowsAllKindsOfImagesAsKept) {
    // Screen and reference size agree, so one unit is one pixel. Steps of 40 and 28 leave gaps of
    // 4 between the squares, and the last column ends at 124 + 36 = 160. Inner starts in the
    // middle of Masked and is as large, so the mask has to cut off 18 on the right and 12 at the
    // top.
    screen.size = {160, 90};
    MakeCanvas(
        Square("Simple", 4, 4, R"({"type": "UiImage"})") + "," +
            Square("Sliced", 44, 4, R"({"type": "UiImage", "mode": "Sliced", "color": "#80FFFF"})") + "," +
            Square("Tiled", 84, 4, R"({"type": "UiImage", "mode": "Tiled"})") + "," +
            Square("Aspect", 124, 4, R"({"type": "UiImage", "preservesAspect": true})") + "," +
            Square("Bar", 4, 32, R"({"type": "UiImage", "mode": "Filled", "fillAmount": 0.7})") + "," +
            Square("Ring", 44, 32,
                   R"({"type": "UiImage", "mode": "Filled", "fillMethod": "Radial", "fillAmount": 0.6})") +
            "," + Square("Faded", 84, 32, R"({"type": "CanvasGroup", "alpha": 0.5}, {"type": "UiImage"})") +
            "," +
            Square("Masked", 4, 60, R"({"type": "Mask"}, {"type": "UiImage"})",
                   Square("Inner", 18, 12, R"({"type": "UiImage", "color": "#FF8000"})").c_str()) +
            "," + Square("Plain", 124, 32, R"({"type": "UiImage", "color": "#0000FF80"})"),
        R"(, "referenceSize": [160, 90])");
    // Plain keeps no sprite, to show an image that is colour alone.
    for (auto* image : root->FindAll<UiImage>(true)) {
        if (image->GetObject().Name() != "Plain") image->SetSprite(FramedSprite());
    }
    EXPECT_LT(TestSupport::DifferenceFromKept(Draw(), "interface.png"), 0.01);
}

TEST_F(UiPicture, LabelsAskForTheRoomTheyNeedAndRestCostsNoMemory) {
    MakeCanvas(R"({"name": "Text", "components": [
        {"type": "RectTransform", "size": [200, 10]}, {"type": "ContentSizeFitter", "height": true},
        {"type": "Label", "text": "two words", "size": 30}]})");
    std::ifstream file(TEST_FONT, std::ios::binary);
    const std::vector<char> bytes{std::istreambuf_iterator<char>(file), {}};
    const auto* first = reinterpret_cast<const std::byte*>(bytes.data());
    auto& label = *Child("Text").Find<Label>();
    TextStyle style = label.GetStyle();
    style.font = Font::FromData("test", {first, first + bytes.size()});
    label.SetStyle(style);
    // The fitter works during a frame, so one has to run before the height is read.
    const auto height = [&] {
        Frame();
        return label.GetRect().GetSize().y;
    };
    const float oneLine = height();
    EXPECT_GT(oneLine, 30);
    label.SetText("two words that go on");
    EXPECT_NEAR(height(), 2 * oneLine, 1);
    label.GetRect().SetSizeDelta({1000, 0});
    EXPECT_NEAR(height(), oneLine, 1);

    // Whatever is set up or grown by drawing should be in place after two pictures. The counted
    // part then leaves out End, whose Image needs memory of its own.
    Draw();
    Draw();
    const auto before = CountAllocations();
    Frame();
    picture.Begin();
    root->Find<Canvas>()->DrawOverlay(picture.batcher, screen.size);
    EXPECT_EQ(CountAllocations(), before);
    picture.End();
}

}  // namespace UiPictureTest
