/*
 * Finishes work on button objects, by hand or through real workers, and checks which state they
 * end in and what their listener heard. The button reports a press or a release to FakeGate, and
 * the gate answers by calling Complete on it while accepts is set. A gate is connected before the
 * first press, because it counts only what it is told after that.
 */
#include "game/mapobjects/buttons/ButtonController.h"
#include "tests/game/mapobjects/MapObjectTest.h"

namespace Game::MapObjects {

class FakeGate final : public Engine::Component, public IButtonListener {
public:
    void OnPressed(IButton& button) override {
        ++pressed;
        if (accepts) button.Complete();
    }
    void OnReleased(IButton&) override { ++released; }

    bool accepts = false;
    int pressed = 0;
    int released = 0;
};
BRENNVALE_COMPONENT(FakeGate, Engine::Component);

namespace {

class ButtonsTest : public MapObjectTest {
protected:
    FakeGate& Connect(StateController& button) {
        auto& gate = world.CreateObject("Gate").Add<FakeGate>();
        // Subscribes the same gate twice. The first test then expects one press, so a repeated
        // listener must still be told only once.
        for (int i = 0; i < 2; ++i) dynamic_cast<IButton&>(button).Subscrube(gate);
        return gate;
    }
};

TEST_F(ButtonsTest, AButtonComesUpAgainUnlessSomebodyAcceptsThePress) {
    auto& button = MakeObject('D', "ButtonController", {State("BaseState"), Cleared()});
    auto& gate = Connect(button);
    // Ends the work directly, so this test needs neither hut nor worker.
    button.OnInteractionFinished(1);
    EXPECT_EQ(gate.pressed, 1);
    EXPECT_EQ(button.GetCurrentStateIndex(), 0);
    const auto layer = button.GetVirtualSortingLayer();
    button.OnInteractionFinished(1);
    EXPECT_EQ(button.GetVirtualSortingLayer(), layer) << "it sinks no deeper with each press";
    gate.accepts = true;
    button.OnInteractionFinished(1);
    EXPECT_EQ(button.GetCurrentStateIndex(), 1);
    dynamic_cast<IButton&>(button).Return();
    EXPECT_EQ(button.GetCurrentStateIndex(), 0);
    gate.GetObject().Destroy();
    // Run ends its frames with DestroyMarked, which takes the gate away before the next press.
    Run(0.1);
    button.OnInteractionFinished(1);
    EXPECT_EQ(button.GetCurrentStateIndex(), 0) << "nobody is left to accept it";
}

TEST_F(ButtonsTest, AHeldButtonIsReleasedByASecondTap) {
    MakeHut();
    auto& button = MakeObject('D', "ClampedButtonController", {State("BaseState"), State("BaseState")}, {},
                              "ClampedButtonInstaller");
    auto& gate = Connect(button);
    Tap(button);
    // Leaves time for the walk from A to D and the one second of work that State sets by default.
    Run(4);
    EXPECT_EQ(gate.pressed, 1);
    EXPECT_EQ(gate.released, 0);
    EXPECT_EQ(button.GetCurrentStateIndex(), 1);
    Run(20);
    EXPECT_EQ(gate.released, 0) << "he holds it as long as he is left alone";
    Tap(button);
    Run(0.1);
    EXPECT_EQ(gate.released, 1);
    EXPECT_EQ(button.GetCurrentStateIndex(), 0);
}

TEST_F(ButtonsTest, NobodyLetsGoBecauseTheOtherOneIsLate) {
    MakeHut(2);
    const auto heavy = State("BaseState", {{"WorkerCount", 2}});
    auto& button = MakeObject('D', "ClampedButtonController", {heavy, heavy}, {}, "ClampedButtonInstaller");
    auto& gate = Connect(button);
    Tap(button);
    Run(10);
    // Both workers count as a press, and the one who came first has to stay until the second is
    // there.
    EXPECT_EQ(gate.pressed, 2);
    EXPECT_EQ(gate.released, 0);
}

}  // namespace
}  // namespace Game::MapObjects
