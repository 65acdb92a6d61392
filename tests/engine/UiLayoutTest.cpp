/*
 * Makes small canvases from JSON and checks where their rectangles end up, in canvas units counted
 * from the lower left corner. Box writes the JSON, MakeCanvas makes objects of it, and RectOf
 * reads a rectangle back by its path for IsRect to compare. The first test makes a new canvas for
 * each row of a table. The other two change one canvas step by step, so their later checks rest on
 * the earlier steps.
 */
#include <gmock/gmock.h>

#include "engine/ui/LayoutGroup.h"
#include "tests/support/AllocationCount.h"
#include "tests/support/UiFixture.h"

namespace UiLayoutTest {

using namespace Engine;
using Layout = TestSupport::UiFixture;

// Edges may be off by less than 0.05, which leaves room for rounding when sizes are scaled or
// shared out. NaN fails, as its comparison is false.
MATCHER_P4(IsRect, left, bottom, right, top, "") {
    const auto isNear = [](float a, double b) { return std::abs(a - b) < 0.05; };
    *result_listener << "which is " << arg.min.x << ", " << arg.min.y << " to " << arg.max.x << ", "
                     << arg.max.y;
    return isNear(arg.min.x, left) && isNear(arg.min.y, bottom) && isNear(arg.max.x, right) &&
           isNear(arg.max.y, top);
}

// Here rect holds bare fields for inside the RectTransform's braces, while more holds whole
// components and children whole objects, already joined by commas. The comma before rect or more
// is left out when nothing follows it, as JSON would not parse with it.
std::string Box(const std::string& name, const std::string& rect, const std::string& more = {},
                const std::string& children = {}) {
    return R"({"name": ")" + name + R"(", "components": [{"type": "RectTransform")" +
           (rect.empty() ? "" : ", " + rect) + "}" + (more.empty() ? "" : ", " + more) +
           R"(], "children": [)" + children + "]}";
}

struct Expected {
    const char* path;
    float left, bottom, right, top;
};

TEST_F(Layout, GivesEveryRectangleItsPlace) {
    // Differ in both directions, so that a wrong order or axis shows. In a column with a spacing
    // of 4 they need 100 by 40 + 60 + 20 + 2 * 4 = 128; margins of 20 at the sides and 10 above
    // and below make the frame 140 by 148, so it ends at 1920 - 148 = 1772.
    const std::string three = Box("A", R"("size": [100, 40])") + "," + Box("B", R"("size": [50, 60])") + "," +
                              Box("C", R"("size": [30, 20])");
    // The text must not be empty, as a comma stands before it. Preferred widths of 60 and 120 in a
    // row of 300 leave 120, half for each: 120 and 180. Two that want 100 and can shrink to 50
    // meet half way in a row of 150, at 75 each.
    const auto wish = [](const std::string& name, const std::string& wish) {
        return Box(name, "", R"({"type": "LayoutElement", )" + wish + "}");
    };
    struct Case {
        const char* what;
        Vec2 screen;
        std::string children;
        std::vector<Expected> expected;
    };
    // Pins a group's upper left corner to the canvas's, so its children count from x = 0 and down
    // from y = 1920.
    const std::string corner = R"("anchorMin": [0, 1], "anchorMax": [0, 1], "pivot": [0, 1], )";
    // A screen of 1536 by 2048 gives a canvas of 1440 by 1920. Size adds to the stretch between
    // the anchors, so -40 leaves 1400 of it. ScaleToCover takes the larger factor: 540 by 720 on
    // 1080 by 2160 grows by max(2, 3) = 3. At a factor of 2, a focus of -100 would sink to -200,
    // so the picture moves up by 100; one that fits exactly has nothing to spare and stays.
    const Case cases[] = {
        {"a point anchor keeps size and distance",
         {1080, 1920},
         Box("X", R"("anchorMin": [1, 0], "anchorMax": [1, 0], "position": [-100, 80], "size": [60, 40])"),
         {{"X", 950, 60, 1010, 100}}},
        {"on a square tablet the canvas is wider than the reference",
         {1536, 2048},
         Box("X", R"("anchorMin": [0, 0], "anchorMax": [1, 1], "size": [-40, -20])"),
         {{"X", 20, 10, 1420, 1910}}},
        {"on a narrow phone it is higher",
         {1080, 2520},
         Box("Bar", R"("anchorMin": [0, 1], "anchorMax": [1, 1], "pivot": [0.5, 1], "size": [0, 120])") +
             "," + Box("Middle", R"("size": [1080, 1920])"),
         {{"Bar", 0, 2400, 1080, 2520}, {"Middle", 0, 300, 1080, 2220}}},
        {"content names the usual anchors",
         {1080, 1920},
         Box("Fill", R"("anchor": "Fill")") + "," +
             Box("Corner", R"("anchor": "UpperRight", "position": [-10, -20])") + "," +
             Box("Bar", R"("anchor": "Bottom", "size": [-40, 90], "position": [0, 10])"),
         {{"Fill", 0, 0, 1080, 1920}, {"Corner", 970, 1800, 1070, 1900}, {"Bar", 20, 10, 1060, 100}}},
        {"anchors follow the parent through every level",
         {1080, 1920},
         Box("P", R"("size": [400, 200])", "",
             Box("Q", R"("anchorMin": [0, 0], "anchorMax": [0.5, 1], "size": [0, 0])", "",
                 Box("R", R"("anchorMin": [1, 1], "anchorMax": [1, 1], "size": [10, 10])"))),
         {{"P/Q", 340, 860, 540, 1060}, {"P/Q/R", 535, 1055, 545, 1065}}},
        {"a column keeps the children's sizes",
         {1080, 1920},
         Box("L", corner + R"("size": [200, 300])",
             R"({"type": "VerticalLayout", "spacing": 10, "margins": {"left": 5, "top": 7}})", three),
         {{"L/A", 5, 1873, 105, 1913}, {"L/B", 5, 1803, 55, 1863}, {"L/C", 5, 1773, 35, 1793}}},
        {"a centred row",
         {1080, 1920},
         Box("L", corner + R"("size": [300, 100])",
             R"({"type": "HorizontalLayout", "spacing": 10, "alignment": "MiddleCenter"})", three),
         {{"L/A", 50, 1850, 150, 1890}, {"L/B", 160, 1840, 210, 1900}, {"L/C", 220, 1860, 250, 1880}}},
        {"expanding shares the room that is left, to the last pixel",
         {1080, 1920},
         Box("L", corner + R"("size": [300, 100])",
             R"({"type": "HorizontalLayout", "controlsWidth": true, "expandsWidth": true,
                 "controlsHeight": true, "expandsHeight": true})",
             wish("A", R"("preferred": [60, -1])") + "," + wish("B", R"("preferred": [120, -1])")),
         {{"L/A", 0, 1820, 120, 1920}, {"L/B", 120, 1820, 300, 1920}}},
        {"too little room goes from the preferred towards the smallest sizes",
         {1080, 1920},
         Box("L", corner + R"("size": [150, 100])", R"({"type": "HorizontalLayout", "controlsWidth": true})",
             wish("A", R"("minimum": [50, -1], "preferred": [100, -1])") + "," +
                 wish("B", R"("minimum": [50, -1], "preferred": [100, -1])")),
         {{"L/A", 0, 1820, 75, 1920}, {"L/B", 75, 1820, 150, 1920}}},
        {"inactive children and those that ignore the layout take no cell",
         {1080, 1920},
         Box("L", corner + R"("size": [250, 300])",
             R"({"type": "GridLayout", "cellSize": [100, 50], "spacing": [10, 5],
                 "constraint": "Columns", "constraintCount": 2})",
             Box("A", "") +
                 R"(, {"name": "Off", "active": false, "components": [{"type": "RectTransform"}]}, )" +
                 wish("Free", R"("ignoresLayout": true)") + "," + Box("B", "") + "," + Box("C", "")),
         {{"L/A", 0, 1870, 100, 1920}, {"L/B", 110, 1870, 210, 1920}, {"L/C", 0, 1815, 100, 1865}}},
        {"a list grows with its rows, and its frame with the list",
         {1080, 1920},
         Box("Frame", corner + R"("size": [10, 10])",
             R"({"type": "VerticalLayout", "margins": {"left": 20, "right": 20, "top": 10, "bottom": 10},
                 "controlsWidth": true, "controlsHeight": true},
                {"type": "ContentSizeFitter", "width": true, "height": true})",
             Box("List", "", R"({"type": "VerticalLayout", "spacing": 4})", three)),
         {{"Frame", 0, 1772, 140, 1920},
          {"Frame/List", 20, 1782, 120, 1910},
          {"Frame/List/C", 20, 1782, 50, 1802}}},
        {"a picture covers the screen without being stretched",
         {1080, 2160},
         Box("X", "", R"({"type": "AspectRatioFitter", "mode": "EnvelopeParent", "ratio": 0.75})") + "," +
             Box("Y", "", R"({"type": "AspectRatioFitter", "mode": "FitInParent", "ratio": 2})"),
         {{"X", -270, 0, 1350, 2160}, {"Y", 0, 810, 1080, 1350}}},
        {"what stands on a picture grows with it",
         {1080, 2160},
         Box("X", R"("size": [540, 720])", R"({"type": "ScaleToCover"})",
             Box("Y", R"("position": [100, 0], "size": [10, 10])")),
         {{"X", -270, 0, 1350, 2160}, {"X/Y", 825, 1065, 855, 1095}}},
        {"what matters on a picture stays in its place, as far as the picture reaches",
         {1080, 1920},
         Box("X", R"("size": [540, 1200])", R"({"type": "ScaleToCover", "focus": -100})") + "," +
             Box("Y", R"("size": [540, 960])", R"({"type": "ScaleToCover", "focus": -100})"),
         {{"X", 0, -140, 1080, 2260}, {"Y", 0, 0, 1080, 1920}}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        // Set before the canvas is made, so that it is laid out for this case and not for the one
        // before.
        screen.size = c.screen;
        MakeCanvas(c.children);
        for (const auto& e : c.expected)
            EXPECT_THAT(RectOf(e.path), IsRect(e.left, e.bottom, e.right, e.top)) << e.path;
    }
}

TEST_F(Layout, FollowsWhatChangesInItsFrameAndRestsOtherwise) {
    MakeCanvas(Box("L", R"("anchorMin": [0, 1], "anchorMax": [0, 1], "pivot": [0, 1], "size": [200, 500])",
                   R"({"type": "VerticalLayout"})",
                   Box("A", R"("size": [200, 50])") + "," + Box("B", R"("size": [200, 50])") + "," +
                       Box("C", R"("size": [200, 50])")));
    auto& list = *Child("L").Find<VerticalLayout>();
    const auto topOf = [&](const char* path) { return 1920 - RectOf(path).max.y; };

    // A gives up its cell, C moves to the front and the column starts 8 lower, all before one
    // frame: C is at 8, B at 8 + 50 = 58.
    Child("L/A").SetActive(false);
    Child("L/C").SetSiblingIndex(0);
    list.SetMargins({0, 0, 8, 0});
    Frame();
    EXPECT_FLOAT_EQ(topOf("L/C"), 8);
    EXPECT_FLOAT_EQ(topOf("L/B"), 58);

    // A row that shrinks away pulls the next ones up.
    Child("L/C").Find<RectTransform>()->SetSize({200, 10});
    Frame();
    EXPECT_FLOAT_EQ(topOf("L/B"), 18);

    // A destroyed object stays until its frame ends, so it takes the second frame to close the
    // gap.
    Child("L/C").Destroy();
    Frame();
    Frame();
    EXPECT_FLOAT_EQ(topOf("L/B"), 8);

    // No frame runs before the check. Margin 8, A's height of 50 and spacing 5 put B at 63.
    list.SetSpacing(5);
    Child("L/A").SetActive(true);
    Child("L").Find<RectTransform>()->RebuildLayout();
    EXPECT_FLOAT_EQ(topOf("L/B"), 63) << "at once when asked for";

    // Nothing changes any more, so ten frames must leave the counter as it is. Keep anything that
    // allocates out from between the two readings.
    const auto before = CountAllocations();
    for (int i = 0; i < 10; ++i) Frame();
    EXPECT_EQ(CountAllocations(), before);
}

TEST_F(Layout, KeepsThePlaceInTheWorldWhenPivotOrParentChange) {
    // P spans 540 to 740 and 860 to 1060. X has its centre on Q's lower left corner, at 40, 1210.
    MakeCanvas(Box("P", R"("position": [100, 0], "size": [200, 200])") + "," +
               Box("Q", R"("position": [-200, 300], "size": [600, 100])", "",
                   Box("X", R"("anchorMin": [0, 0], "anchorMax": [0, 0], "size": [40, 20])")));
    auto& object = Child("Q/X");
    auto& rect = *object.Find<RectTransform>();
    EXPECT_EQ(object.GetTransform().Position(), Vec3(40, 1210, 0));

    // The position stays and the rectangle shifts around it, now reaching right and down from that
    // point.
    rect.SetPivot({0, 1});
    EXPECT_EQ(object.GetTransform().Position(), Vec3(40, 1210, 0));
    EXPECT_THAT(RectOf("Q/X"), IsRect(40, 1190, 80, 1210));

    // P's anchor lies elsewhere, so the anchored position has to change for the rectangle to stay.
    // At zero the pivot then sits on P's lower left corner, 540, 860.
    object.SetParent(&Child("P"));
    EXPECT_THAT(RectOf("P/X"), IsRect(40, 1190, 80, 1210));
    rect.SetAnchoredPosition({0, 0});
    EXPECT_THAT(RectOf("P/X"), IsRect(540, 840, 580, 860));

    // Whoever moves the transform, in screen pixels, moves the rectangle.
    screen.size = {540, 960};
    // The canvas is now shown at half size, so pixel 100, 200 is canvas point 200, 400. Less P's
    // corner at 540, 860 that gives -340, -460.
    Frame();
    object.GetTransform().SetPosition({100, 200, 0});
    EXPECT_THAT(RectOf("P/X"), IsRect(200, 380, 240, 400));
    EXPECT_EQ(rect.GetAnchoredPosition(), Vec2(-340, -460));
    Child("P").Find<RectTransform>()->SetSize({400, 400});
    EXPECT_EQ(rect.GetAnchoredPosition(), Vec2(-340, -460));
}

}  // namespace UiLayoutTest
