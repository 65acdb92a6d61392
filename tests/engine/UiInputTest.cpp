/*
 * Builds small canvases from JSON text, sends touches, wheel turns and typed text through UiInput
 * and checks which object receives them and what it does. Send puts one touch in a frame of its
 * own, hands it to the input, then advances the clock and runs the frame; events passed to Process
 * directly run no frame. Listener components write what they hear into a list shared by all tests.
 * The tests cover hit testing, clicks, buttons, toggles, scrolling, a camera canvas, text fields
 * and springy buttons.
 */
#include "engine/ui/UiInput.h"

#include <gmock/gmock.h>

#include "engine/base/Log.h"
#include "engine/scene/ObjectTemplate.h"
#include "engine/time/Clock.h"
#include "engine/ui/Button.h"
#include "engine/ui/CanvasGroup.h"
#include "engine/ui/PressHandler.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/TextInput.h"
#include "engine/ui/Toggle.h"
#include "engine/ui/UiImage.h"
#include "tests/support/AllocationCount.h"
#include "tests/support/UiFixture.h"

namespace UiInputTest {

using namespace Engine;
using testing::ElementsAre;

// Global because the listeners are created from the canvas text, where no test could hand them a
// list.
std::vector<std::string> events;

// Notes what it is told.
class Listener final : public UiComponent, public IPointerHandler, public IClickHandler, public NamedActions {
public:
    void OnPointerDown(const PointerEvent&) override { events.push_back(GetObject().Name() + " down"); }
    void OnPointerUp(const PointerEvent&) override { events.push_back(GetObject().Name() + " up"); }
    void OnPointerExit(const PointerEvent&) override { events.push_back(GetObject().Name() + " exit"); }
    void OnPointerClick(const PointerEvent&) override { events.push_back(GetObject().Name() + " click"); }
    // Offers an action under a name, through which a button's "actions" entry or
    // NamedActions::Call can reach it.
    void Actions(ActionVisitor& visit) override {
        visit("OnPlayClick", [this] { events.push_back(GetObject().Name() + " plays"); });
    }
};
// Makes "Listener" usable as a component type in the canvas texts below.
BRENNVALE_COMPONENT(Listener, UiComponent);

class UiTouch : public TestSupport::UiFixture {
protected:
    UiTouch() {
        // Members are built before this body runs, so the clock exists when it is bound. The event
        // list outlives each test and has to be emptied here.
        engine.BindInstance(clock);
        events.clear();
    }

    // Clearing first leaves exactly one touch, always of finger 0. The input is processed before
    // the frame runs, so components update with the touch already delivered.
    void Send(TouchPhase phase, Vec2 position) {
        platform.Clear();
        platform.touches.push_back({0, phase, position});
        input.Process(platform);
        clock.Advance(1.0 / 60);
        Frame();
    }
    // Takes two frames, as press and release are sent apart.
    void Tap(Vec2 position) {
        Send(TouchPhase::Began, position);
        Send(TouchPhase::Ended, position);
    }
    // Gives an empty name where nothing is hit, so a miss can be compared like a hit.
    std::string NameAt(Vec2 position) const {
        auto* found = input.FindAt(position);
        return found ? found->GetObject().Name() : "";
    }

    // A square of 100 with its lower left corner there.
    static std::string Square(const std::string& name, int x, int y, const std::string& more = {},
                              const std::string& children = {}) {
        // Doubled braces stand for single ones in the format string. Further components go in
        // without a leading comma, which is added here; several children must bring the commas
        // between them. Positions count from the parent's lower left corner.
        return fmt::format(R"({{"name": "{}", "components": [{{"type": "RectTransform", "anchorMin": [0, 0],
            "anchorMax": [0, 0], "pivot": [0, 0], "position": [{}, {}]}}, {{"type": "UiImage"}}{}],
            "children": [{}]}})",
                           name, x, y, more.empty() ? "" : ", " + more, children);
    }

    Clock clock{0};
    UiInput input{canvases, screen};
    PlatformEvents platform;
};

TEST_F(UiTouch, GoesToTheFrontmostThatTakesIt) {
    MakeCanvas(
        Square("Back", 0, 0) + "," +
        Square("Window", 0, 0, R"({"type": "CanvasGroup"}, {"type": "Mask"})", Square("Inner", 50, 50)));
    auto& front = Child("Window");
    auto& group = *front.Find<CanvasGroup>();
    // Inner reaches from 50 to 150, but the window masks at 100. So the last point lies within
    // Inner and is still cut off.
    const Vec2 both{20, 20}, inner{70, 70}, outside{120, 120};

    EXPECT_EQ(NameAt(both), "Window");
    EXPECT_EQ(NameAt(inner), "Inner");
    EXPECT_EQ(NameAt(outside), "") << "the mask cuts it off";
    // At scale 0 the square covers no area, and the touch falls through to the window.
    Child("Window/Inner").GetTransform().SetLocalScale({0, 0});
    EXPECT_EQ(NameAt(inner), "Window");
    // Later siblings lie in front, so index 0 puts the window behind Back.
    front.SetSiblingIndex(0);
    EXPECT_EQ(NameAt(both), "Back");
    front.SetAsLastSibling();
    group.SetAlpha(0);
    EXPECT_EQ(NameAt(both), "Window") << "unseen, but still in the way";
    // Only this lets touches through; being invisible was not enough.
    group.SetBlocksTouches(false);
    EXPECT_EQ(NameAt(both), "Back");
    group.SetBlocksTouches(true);
    front.SetActive(false);
    EXPECT_EQ(NameAt(both), "Back");

    // Another canvas in front, until its order changes.
    auto* first = root->Find<Canvas>();
    MakeCanvas(Square("Other", 0, 0));
    EXPECT_EQ(NameAt(both), "Other");
    first->SetSortOrder(1);
    EXPECT_EQ(NameAt(both), "Back");
    first->SetEnabled(false);
    EXPECT_EQ(NameAt(both), "Other");
    root->Destroy();
    // The destroyed canvas is gone once the frame has run. The first one is still disabled, so
    // nothing is left to hit.
    Frame();
    EXPECT_FALSE(input.IsOverUi(both));
}

TEST_F(UiTouch, TellsUpBeforeClickAndNoClickAfterSlidingOff) {
    MakeCanvas(Square("A", 0, 0, R"({"type": "Listener"})", Square("Icon", 10, 10)) + "," +
               Square("B", 200, 0, R"({"type": "Listener"})"));
    // Hits the icon, which handles no presses itself, so the events go up to its parent A.
    Tap({50, 50});
    EXPECT_THAT(events, ElementsAre("A down", "A up", "A click")) << "through its icon";

    events.clear();
    Send(TouchPhase::Began, {50, 50});
    Send(TouchPhase::Moved, {250, 50});
    Send(TouchPhase::Stationary, {250, 50});
    Send(TouchPhase::Ended, {250, 50});
    // The finger is lifted over B, yet the up goes to A, where it was pressed, and neither gets a
    // click.
    EXPECT_THAT(events, ElementsAre("A down", "A exit", "A up"));

    events.clear();
    Send(TouchPhase::Began, {50, 50});
    Send(TouchPhase::Canceled, {50, 50});
    // A canceled touch still releases what was pressed, but makes no click.
    EXPECT_THAT(events, ElementsAre("A down", "A up"));

    // A finger that rests on a button costs nothing.
    Send(TouchPhase::Began, {50, 50});
    Send(TouchPhase::Stationary, {50, 50});
    // Counting starts after one resting frame, so memory taken on first use does not matter.
    const auto before = CountAllocations();
    for (int i = 0; i < 10; ++i) Send(TouchPhase::Stationary, {50, 50});
    EXPECT_EQ(CountAllocations(), before);

    events.clear();
    EXPECT_TRUE(NamedActions::Call(Child("B"), "OnPlayClick"));
    // The result tells whether the object knows the action by that name.
    EXPECT_FALSE(NamedActions::Call(Child("B"), "OnOther"));
    EXPECT_THAT(events, ElementsAre("B plays"));
}

TEST_F(UiTouch, ButtonCallsItsListenersInOrderWhateverTheyDoToTheList) {
    MakeCanvas(Square("Window", 0, 0, R"({"type": "CanvasGroup"}, {"type": "Listener"})",
                      Square("B", 0, 0, R"({"type": "Button", "actions":
                                            [{"target": "Window", "action": "OnPlayClick"}]})")));
    auto& button = *Child("Window/B").Find<Button>();
    Lifetime first, second;
    button.AddListener(first.GetToken(), [&] {
        events.push_back("first");
        // Added while the list is being called: the new listener must neither disturb the call nor
        // be part of it.
        button.AddListener(second.GetToken(), [] { events.push_back("late"); });
    });
    const int removed = button.AddListener(first.GetToken(), [] { events.push_back("removed"); });
    button.AddListener(second.GetToken(), [] { events.push_back("second"); });
    button.RemoveListener(removed);
    Tap({50, 50});
    // The action named in the canvas text comes before the listeners added in code.
    EXPECT_THAT(events, ElementsAre("Window plays", "first", "second"));

    // Many windows clear the list from inside one of the listeners.
    button.RemoveAllListeners();
    events.clear();
    button.AddListener(first.GetToken(), [&] {
        events.push_back("clears");
        button.RemoveAllListeners();
    });
    button.AddListener(first.GetToken(), [] { events.push_back("cleared"); });
    Tap({50, 50});
    Tap({50, 50});
    // The second listener is already skipped in the tap during which the list is cleared. The
    // action from the canvas text is not part of that list and still runs on both taps.
    EXPECT_THAT(events, ElementsAre("Window plays", "clears", "Window plays"));

    events.clear();
    button.AddListener(second.GetToken(), [] { events.push_back("owner gone"); });
    // Ending the owner's lifetime is enough to silence its listener; nobody removes it.
    second.End();
    auto& group = *Child("Window").Find<CanvasGroup>();
    group.SetInteractable(false);
    // The click counts as delivered although the button, disabled through its group, calls
    // nothing.
    EXPECT_TRUE(input.Click(Child("Window/B")));
    group.SetInteractable(true);
    button.SetInteractable(false);
    Tap({50, 50});
    EXPECT_THAT(events, ElementsAre());
    button.SetInteractable(true);
    EXPECT_TRUE(input.Click(Child("Window/B")));
    EXPECT_THAT(events, ElementsAre("Window plays"));
}

TEST_F(UiTouch, WhatIsPressedTooEarlyIsNotClickedLater) {
    MakeCanvas(
        Square("Behind", 0, 0, R"({"type": "Listener"})") + "," +
        Square("Window", 0, 0, R"({"type": "CanvasGroup"})", Square("B", 0, 0, R"({"type": "Listener"})")));
    auto& group = *Child("Window").Find<CanvasGroup>();
    group.SetIgnoresPresses(true);
    // The window swallows the tap: its button hears nothing, and neither does the listener behind
    // it.
    Tap({50, 50});
    Send(TouchPhase::Began, {50, 50});
    // The press came while presses were ignored, so the release finds nothing pressed, even though
    // the window accepts touches by now.
    group.SetIgnoresPresses(false);
    Send(TouchPhase::Ended, {50, 50});
    EXPECT_THAT(events, ElementsAre());
    Tap({50, 50});
    EXPECT_THAT(events, ElementsAre("B down", "B up", "B click"));
}

TEST_F(UiTouch, PressHandlerFiresAtOnceAlsoOnADisabledButtonAndMayThrow) {
    MakeCanvas(Square("B", 0, 0, R"({"type": "Button", "interactable": false}, {"type": "PressHandler"},
                                    {"type": "Listener"})"));
    Lifetime life;
    // What a handler throws is logged with the path of its object and goes no further, so the
    // listener on the same object still hears the press.
    Child("B").Find<PressHandler>()->AddListener(life.GetToken(), [] { throw std::runtime_error("no row"); });
    std::vector<std::string> lines;
    auto before = Log::SetSink([&](Log::Channel, std::string_view line) { lines.emplace_back(line); });
    Send(TouchPhase::Began, {50, 50});
    // The sink refers to a local list, so the former one must be back before the test ends.
    Log::SetSink(before);
    EXPECT_THAT(lines, ElementsAre("Canvas/B: no row"));
    EXPECT_THAT(events, ElementsAre("B down"));
}

TEST_F(UiTouch, ToggleTellsOfChangesToThoseWhoListenByThen) {
    MakeCanvas(Square("T", 0, 0, R"({"type": "Toggle", "onMark": "Mark"})", Square("Mark", 0, 0)));
    auto& toggle = *Child("T").Find<Toggle>();
    EXPECT_FALSE(Child("T/Mark").IsActive());
    std::vector<bool> values;
    // Nobody listens yet, so this change goes unheard. Setting the same value again below is no
    // change; only the tap, which turns it off, is reported.
    toggle.SetOn(true);
    toggle.AddListener(toggle.GetLifetime().GetToken(), [&](bool isOn) { values.push_back(isOn); });
    toggle.SetOn(true);
    EXPECT_TRUE(Child("T/Mark").IsActive());
    Tap({50, 50});
    EXPECT_THAT(values, ElementsAre(false));
}

TEST_F(UiTouch, ListFollowsTheFingerGlidesAndComesToRestAtItsEnds) {
    // The content is 400 high in a view of 100 and hangs from its top edge, so its offset runs
    // from 0 at the top to 300 at the bottom. The row fills the view at offset 0.
    MakeCanvas(Square("View", 0, 0, R"({"type": "Mask"}, {"type": "ScrollView", "content": "Content"})",
                      R"({"name": "Content", "components": [{"type": "RectTransform", "anchorMin": [0, 1],
                          "anchorMax": [1, 1], "pivot": [0.5, 1], "size": [0, 400]}], "children": [)" +
                          Square("Row", 0, 300, R"({"type": "Listener"})") + "]}"));
    auto& view = *Child("View").Find<ScrollView>();
    auto& content = *Child("View/Content").Find<RectTransform>();
    const auto offset = [&] { return content.GetAnchoredPosition().y; };
    EXPECT_EQ(view.GetNormalizedPosition().y, 1);

    Send(TouchPhase::Began, {50, 10});
    Send(TouchPhase::Moved, {50, 40});
    Send(TouchPhase::Moved, {50, 60});
    Send(TouchPhase::Moved, {50, 90});
    // The first move only starts the drag. The content then follows from 40 to 90, which makes 50
    // and not the 80 since the press.
    EXPECT_NEAR(offset(), 50, 0.01);
    Send(TouchPhase::Ended, {50, 90});
    EXPECT_THAT(events, ElementsAre("Row down", "Row up")) << "a drag is no click";
    const float released = offset();
    // No finger is down any more, so this merely lets a frame pass.
    Send(TouchPhase::Canceled, {0, 0});
    EXPECT_GT(offset(), released) << "glides on";

    // Pulled past the top it follows ever less, then springs back.
    view.SetNormalizedPosition({0, 1});
    EXPECT_NEAR(offset(), 0, 0.01);
    Send(TouchPhase::Began, {50, 90});
    Send(TouchPhase::Moved, {50, 60});
    Send(TouchPhase::Moved, {50, -100});
    // After the drag has started, the finger goes down by another 160, but the content gives less
    // than 100.
    EXPECT_LT(offset(), -20);
    EXPECT_GT(offset(), -100);
    Send(TouchPhase::Ended, {50, -100});
    for (int i = 0; i < 60; ++i) Send(TouchPhase::Canceled, {0, 0});
    EXPECT_NEAR(offset(), 0, 0.01);

    view.SetNormalizedPosition({0, 0});
    // The normalized position counts from the bottom: 0 shows the lower end, at 400 - 100.
    EXPECT_NEAR(offset(), 300, 0.01);
    platform.Clear();
    platform.wheel = 1;
    platform.wheelPosition = {50, 50};
    input.Process(platform);
    // One notch of the wheel moves the content by 120 towards the top, without a frame in between.
    EXPECT_NEAR(offset(), 180, 0.01);
}

TEST_F(UiTouch, ReachesACanvasThroughItsCamera) {
    // Half a pixel per canvas unit: 10.8 units of the world, or 1080 of the canvas, share 540
    // pixels. The square of 100 is thus 50 pixels wide, which is why 25 hits it, 60 misses and its
    // center is at 25.
    screen.size = {540, 960};
    world.Instantiate(*ObjectTemplate::Parse(
        R"({"name": "Camera", "position": [100, 50, 0], "components": [{"type": "Camera", "size": 9.6}]})",
        "test"));
    MakeCanvas(Square("A", 0, 0), R"(, "mode": "Camera")");
    // The camera shows 10.8 x 19.2 units round its place; a canvas unit is a hundredth of one.
    EXPECT_THAT(Child("A").GetTransform().Position().x, testing::FloatNear(94.6f, 1e-3f));
    EXPECT_EQ(NameAt({25, 25}), "A");
    EXPECT_EQ(NameAt({60, 25}), "");
    const Vec2 center = UiInput::CenterOf(*Child("A").Find<RectTransform>());
    EXPECT_THAT(center.x, testing::FloatNear(25, 0.01f));
    EXPECT_THAT(center.y, testing::FloatNear(25, 0.01f));
}

TEST_F(UiTouch, WritesWhatTheFilterLetsThrough) {
    MakeCanvas(Square("Field", 0, 0, R"({"type": "TextInput", "placeholder": "Hint", "limit": 5})",
                      Square("Hint", 0, 0)) +
               "," + Square("Other", 200, 0));
    auto& field = *Child("Field").Find<TextInput>();
    std::vector<std::string> texts;
    field.AddListener(field.GetLifetime().GetToken(),
                      [&](const std::string& text) { texts.push_back(text); });
    // A filter that returns 0 drops the character.
    field.SetFilter([](char32_t c) { return c == '<' ? 0 : c; });
    const auto write = [&](std::vector<std::variant<Key, std::string>> typed) {
        platform.Clear();
        platform.typed = std::move(typed);
        input.Process(platform);
    };
    // No field has been tapped, so typed text goes nowhere.
    write({"unheard"});
    EXPECT_FALSE(input.WantsText());
    Tap({50, 50});
    EXPECT_TRUE(input.WantsText());
    // The filtered '<', the line break and the byte 0xFF, which cannot occur in UTF-8, are left
    // out; the characters of two bytes stay whole.
    write({"\xD0\x96<\n\xFF\xC3\xA9z"});
    EXPECT_FALSE(Child("Field/Hint").IsActive());
    // Left steps before the z, and Backspace removes a whole character of two bytes. Two
    // characters remain, so the limit of 5 lets in only "abc", written at the cursor before the z.
    write({Key::Left, Key::Backspace, Key::Enter, "abcdef"});
    // The last literal is split because the hex escape would otherwise swallow the letters a, b
    // and c as digits.
    EXPECT_THAT(texts, ElementsAre("\xD0\x96\xC3\xA9z", "\xD0\x96z",
                                   "\xD0\x96"
                                   "abcz"));
    // Tapping elsewhere takes the focus from the field.
    Tap({250, 50});
    write({"unheard"});
    EXPECT_EQ(texts.size(), 3u);
    // Text set by code brings the hint back but is not reported to listeners.
    field.SetText("");
    EXPECT_TRUE(Child("Field/Hint").IsActive());
    EXPECT_EQ(texts.size(), 3u);
}

TEST_F(UiTouch, SpringyButtonsGiveUnlessDisabled) {
    MakeCanvas(R"({"name": "Button", "components": [{"type": "RectTransform", "size": [200, 100]},
        {"type": "UiImage"}, {"type": "Button"}, {"type": "Springy"}]})");
    auto& transform = Child("Button").GetTransform();
    const Vec2 middle = screen.size / 2.0f;
    // Lets a second pass without any input, so the finger stays down or up as last sent while the
    // spring settles.
    const auto wait = [&] {
        for (int i = 0; i < 60; ++i) {
            clock.Advance(1.0 / 60);
            Frame();
        }
    };
    Send(TouchPhase::Began, middle);
    wait();
    EXPECT_NEAR(transform.LocalScale().x, 0.93, 0.001);
    Send(TouchPhase::Ended, middle);
    wait();
    EXPECT_NEAR(transform.LocalScale().x, 1, 0.001);

    // A disabled button still receives the touch here but must keep its size.
    Child("Button").Find<Button>()->SetInteractable(false);
    Send(TouchPhase::Began, middle);
    wait();
    EXPECT_NEAR(transform.LocalScale().x, 1, 0.001);
}

}  // namespace UiInputTest
