/*
 * Checks how marked up text is parsed, broken into lines, measured and drawn. ParseRichText is
 * tested alone through Shown, which turns its items into a plain string. The layout tests load a
 * real font, call Set with a text, style and box, and then ask for lines, sizes or cursor places;
 * each Set replaces the result of the one before. Widths are measured first and boxes derived from
 * them, so the tests don't depend on the font's exact measures.
 */
#include "engine/render/TextLayout.h"

#include <gmock/gmock.h>

#include <fstream>
#include <iterator>

#include "engine/render/Texture.h"
#include "tests/support/OffscreenCanvas.h"

namespace Engine {
namespace {

using TestSupport::OffscreenCanvas;

std::shared_ptr<Font> LoadFont() {
    std::ifstream file(TEST_FONT, std::ios::binary);
    const std::vector<char> text{std::istreambuf_iterator<char>(file), {}};
    const auto* bytes = reinterpret_cast<const std::byte*>(text.data());
    return Font::FromData("test font", {bytes, bytes + text.size()});
}

// What is left once the tags have done their work; icons are "*".
std::string Shown(std::string_view text) {
    // An empty sprite will do, since only its presence counts. For other names the lookup gives
    // null, and the tag then stays visible as text.
    const SpritePtr icon = std::make_shared<Sprite>();
    std::string shown;
    for (const RichTextItem& item :
         ParseRichText(text, 20, [&](std::string_view name) { return name == "Wood" ? icon : nullptr; })) {
        shown += item.icon ? '*' : item.character < 128 ? static_cast<char>(item.character) : '?';
    }
    return shown;
}

TEST(RichText, ShowsDamagedTagsAndBytesInsteadOfFailing) {
    // A question mark stands for any character beyond ASCII, valid or replaced. In the last case
    // the proper two-byte letter gives one, a lone lead byte one, the overlong C0 80 two and the
    // encoded surrogate ED A0 80 one.
    const std::pair<const char*, const char*> cases[]{
        {"a<b>b</b>c", "abc"},
        {"<color=#FF0000>r</color><color=#FF000080>s", "rs"},
        {"<size=150%>x</size><size=\"30\">y</size>", "xy"},
        {"<sprite name=Wood><sprite name=\"Wood\">5", "**5"},
        {"<sprite name=Gold>", "<sprite name=Gold>"},
        {"1 < 2 <b", "1 < 2 <b"},
        {"</b><color=#12>x<color=red><size=-1><size=nan%><>",
         "</b><color=#12>x<color=red><size=-1><size=nan%><>"},
        {"\xD0\x96|\xD0|\xFF|\xC0\x80|\xED\xA0\x80", "?|?|?|??|?"},
    };
    for (const auto& [text, shown] : cases) EXPECT_EQ(Shown(text), shown) << text;
}

TEST(TextLayout, WrapsAtWordsAndShrinksToFit) {
    TextStyle style;
    style.font = LoadFont();
    ASSERT_TRUE(style.font);
    style.size = 20;
    TextLayout layout;
    layout.Set("one two three", style, {1000, 100});
    const float width = layout.GetTextSize().x;
    EXPECT_EQ(layout.GetLineCount(), 1);
    // One unit less than the text needs is enough to force a break.
    layout.Set("one two three", style, {width - 1, 100});
    EXPECT_EQ(layout.GetLineCount(), 2);
    // The line break at the end opens a third, empty line.
    layout.Set("one\ntwo\n", style, {1000, 100});
    EXPECT_EQ(layout.GetLineCount(), 3);
    // No space to break at, so the word itself is split.
    layout.Set("unbreakable", style, {30, 500});
    EXPECT_GT(layout.GetLineCount(), 2);

    style.isAutoSized = true;
    style.minSize = 5;
    // The box is half as wide as the text and only as high as the font size, so two lines at size
    // 20 don't fit and the text has to shrink.
    layout.Set("one two three", style, {width / 2, layout.GetSize()});
    EXPECT_LT(layout.GetSize(), 20);
    EXPECT_GE(layout.GetSize(), 5);
    EXPECT_LE(layout.GetTextSize().x, width / 2 + 0.1f);
    // With automatic size a long word shrinks until it fits instead of being split.
    layout.Set("unbreakable", style, {60, 500});
    EXPECT_EQ(layout.GetLineCount(), 1);
}

TEST(TextLayout, LeavesNoWordAloneOnTheLastLine) {
    TextStyle style;
    style.font = LoadFont();
    style.size = 20;
    const std::string_view text = "aaaa aaaa aaaa aa";
    TextLayout layout;
    layout.Set(text, style, {1000, 100});
    const float width = layout.GetTextSize().x;
    // Filling the first line would leave "aa" alone, with 14 of 17 characters above it, about 0.8
    // of the width. Balanced lines have 9 and 7, so the wider one stays near 0.5.
    layout.Set(text, style, {width - 1, 100});
    EXPECT_EQ(layout.GetLineCount(), 2);
    EXPECT_LT(layout.GetTextSize().x, width * 0.6f);
    // What players write breaks where it has to.
    style.horizontal = HorizontalAlign::Left;
    layout.Set(text, style, {width - 1, 100});
    EXPECT_GT(layout.GetTextSize().x, width * 0.7f);
}

TEST(TextLayout, PlacesTheCursorBetweenCharacters) {
    TextStyle style;
    style.font = LoadFont();
    style.size = 20;
    style.isPlain = true;
    style.horizontal = HorizontalAlign::Left;
    TextLayout layout;
    // Positions are counted in bytes: the Cyrillic letter takes 0 and 1, the tag 2 to 4, the line
    // break 5 and the x 6. As the style is plain, the tag is kept as three characters.
    const std::string_view text = "\xD0\x96<b>\nx";
    layout.Set(text, style, {200, 100});
    EXPECT_FLOAT_EQ(layout.GetCursor(0).x, 0);
    EXPECT_NEAR(layout.GetCursor(2).x, 20 * style.font->GetAdvance(U'\u0416', {}), 0.01f);
    EXPECT_GT(layout.GetCursor(5).x, layout.GetCursor(4).x);
    EXPECT_FLOAT_EQ(layout.GetCursor(6).x, 0);
    // The second line has the smaller y, as y grows upwards.
    EXPECT_LT(layout.GetCursor(6).y, layout.GetCursor(5).y);
    EXPECT_GT(layout.GetCursor(text.size()).x, 0);
}

TEST(TextLayout, DrawsLatinAndCyrillicWithOutlineAsKept) {
    OffscreenCanvas canvas(240, 160);
    TextStyle style;
    style.font = LoadFont();
    style.size = 26;
    const auto icons = std::make_shared<SpriteAtlas>();
    // The style and the local pointer share one atlas, so the icon added below is found by the
    // layout.
    style.icons = icons;
    Image square(1, 1);
    square.pixels = {200, 120, 40, 255};
    Sprite wood = *Sprite::FromTexture(std::make_shared<Texture>("square", std::move(square)), {16, 16});
    wood.name = "Wood";
    icons->Add(wood);
    TextLayout layout;
    // The last three bytes are U+E000, a private use character, to include one without a standard
    // shape.
    layout.Set(
        "Wood <sprite name=Wood> <b>Дерево</b>\n<i>Щёлк</i> <color=#FFD040>gold</color> "
        "<size=60%>small</size> "
        "\xEE\x80\x80",
        style, {240, 160});
    canvas.Begin({0.3f, 0.5f, 0.4f, 1});
    layout.Draw(canvas.batcher, {0, 0}, {},
                {{1, 1, 1, 1}, {0.2f, 0.1f, 0, 1}, 0.08f, {0, 0, 0, 0.5f}, {0, -0.12f}}, {});
    const Image image = canvas.End();
    EXPECT_LT(TestSupport::DifferenceFromKept(image, "text.png"), 0.03);
    // Text and icon and text.
    EXPECT_LE(canvas.batcher.GetStatistics().drawCalls, 3);
}

TEST(Font, RefusesADamagedFile) {
    // A hundred zero bytes are no font, and the answer must be null rather than an exception.
    EXPECT_EQ(Font::FromData("broken.ttf", std::vector<std::byte>(100)), nullptr);
}

}  // namespace
}  // namespace Engine
