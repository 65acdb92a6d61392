/*
 * Checks how windows share the pause, the darkening of the game and the player's taps. Bare
 * windows that only remember whether they are shown test the rules of the managers, while the
 * game's own windows test fading and tapping. The global manager is fetched directly, that of a
 * level through a mirror. A window must be registered with its manager before it is shown, and
 * tests that register windows of their own call End while these still live.
 */
#include "game/windows/WindowManager.h"

#include "engine/ui/CanvasGroup.h"
#include "engine/ui/UiImage.h"
#include "game/core/flow/GamePauseManager.h"
#include "game/levelwindows/PauseWindow.h"
#include "game/shared/SceneSignals.h"
#include "game/windows/GenericDialogWindow.h"
#include "game/windows/ICurtain.h"
#include "game/windows/SceneWindowManagers.h"
#include "tests/play/GameFixture.h"

namespace {

using Game::UI::GameWindowManagerMirror;
using Game::UI::WindowManager;

// Shows and hides at once, without a fade, so no frames are needed between a call and its check.
class PlainWindow : public Game::UI::IWindow {
public:
    void Show() override { _isShowing = true; }
    void Hide() override { _isShowing = false; }
    bool IsShowing() const override { return _isShowing; }

private:
    bool _isShowing = false;
};

// Differs from a plain window by its type alone, so different treatment can only come from
// ICurtain.
class Curtain final : public PlainWindow, public Game::UI::ICurtain {};

class WindowManagerTest : public GameFixture {
protected:
    void BeginLevel() {
        BeginInMenu();
        PressPlay();
        Await(GameState::PreGameplay);
    }
    bool IsPaused() { return Get<Game::Managers::GameManager::GamePauseManager>().IsPaused(); }
};

// A closing global window resumes the game only if no other window is open, neither global nor of
// the level, and only in PreGameplay or Gameplay. A closing window of the level doesn't ask about
// the global ones.
TEST_F(WindowManagerTest, TheLastWindowOfALevelResumesTheGame) {
    BeginLevel();
    auto& global = Get<WindowManager>();
    auto& level = *Get<GameWindowManagerMirror>().GetManager();
    PlainWindow first, second, ofLevel;
    EXPECT_THROW(global.Show(first), std::logic_error);
    EXPECT_FALSE(IsPaused());
    global.RegisterWindow(first);
    global.RegisterWindow(second);
    level.RegisterWindow(ofLevel);

    global.Show(first);
    // Shown twice but hidden once below: a window is open or not, and the calls are not counted.
    global.Show(first);
    global.Show(second);
    global.Hide(first);
    EXPECT_TRUE(IsPaused());
    global.Hide(second);
    EXPECT_FALSE(IsPaused());

    level.Show(ofLevel);
    for (auto state : {GameState::PreGameplay, GameState::Gameplay}) {
        // BeginLevel ends in PreGameplay, so the first round changes nothing and the second moves
        // on to Gameplay.
        if (State() != state) Get<Game::Managers::GameManager::GameManager>().ChangeState(state);
        global.Show(first);
        global.Hide(first);
        EXPECT_TRUE(IsPaused()) << "a window of the level is still open";
    }
    global.Show(first);
    level.Hide(ofLevel);
    EXPECT_FALSE(IsPaused()) << "the level's windows look at each other only";
    global.Hide(first);

    Get<Game::Managers::GameManager::GameManager>().ChangeState(GameState::Victory);
    global.Show(first);
    global.Hide(first);
    EXPECT_TRUE(IsPaused()) << "only play is resumed";
    // The managers still know the three local windows, so the game has to end before they are
    // destroyed.
    End();
}

// The darkness of the pause window alone is the measure. A window opened over it takes over
// exactly this value while the lower one drops to 0, and closing the upper one gives it back.
TEST_F(WindowManagerTest, OnlyTheTopmostWindowDarkensTheGame) {
    BeginLevel();
    Settle();
    const auto darkness = [&](const char* window) {
        return Session().Find(window)->Find<Engine::UiImage>()->GetAlpha();
    };
    Session().Execute({"window", "PauseWindow"});
    Session().Step(30);
    const float alone = darkness("PauseWindow");
    EXPECT_GT(alone, 0);
    // Of another canvas.
    Session().Execute({"window", "BuyEnergyWindow"});
    Session().Step(30);
    EXPECT_EQ(darkness("PauseWindow"), 0);
    EXPECT_EQ(darkness("BuyEnergyWindow"), alone);
    TapIn("BuyEnergyWindow", "Panel/Close");
    Session().Step(30);
    EXPECT_EQ(darkness("PauseWindow"), alone);
}

// Hide begins a fade in which the window still counts as showing, and a Show in that time has to
// call the closing off. It is tried early in the fade and late, after 6 and 15 frames.
TEST_F(WindowManagerTest, AWindowThatIsOpenedAgainWhileItFadesOutStays) {
    BeginLevel();
    EXPECT_FALSE(Get<Game::UI::MenuWindowManagerMirror>().GetManager());
    auto& level = *Get<GameWindowManagerMirror>().GetManager();
    auto& pause = level.GetWindow<Game::UI::PauseWindow>();
    level.Show(pause);
    Session().Step(30);
    // Also when nothing is seen of it any more.
    for (const int frames : {6, 15}) {
        level.Hide(pause);
        Session().Step(frames);
        EXPECT_TRUE(pause.IsShowing());
        level.Show(pause);
        // A closing that was not called off gets the time to finish here, and would hide the
        // window after all.
        Session().Step(60);
        EXPECT_TRUE(pause.IsShowing()) << frames;
        EXPECT_TRUE(IsPaused());
        EXPECT_EQ(Session().Find("PauseWindow")->Find<Engine::CanvasGroup>()->GetAlpha(), 1);
    }

    level.Hide(pause);
    Session().Step(6);
    level.Hide(pause);
    EXPECT_FALSE(pause.IsShowing()) << "a second close ends the first one at once";
    Tap("PauseButton");
    Session().Step(60);
    EXPECT_TRUE(pause.IsShowing());
}

// Closing answers with the given cancel action, first "yes ", then "no ". The tap on Yes right
// after it must add nothing, or the first round alone would give "yes yes ".
TEST_F(WindowManagerTest, AQuestionIsAnsweredOnce) {
    BeginInMenu();
    std::string answers;
    // `given` is copied because the outer call is over when the window answers; `answers` outlives
    // both rounds and is held by reference.
    const auto answer = [&](const char* given) { return [&answers, given] { answers += given; }; };
    for (auto cancel : {Game::UI::EDialogCancelAction::Yes, Game::UI::EDialogCancelAction::No}) {
        Get<WindowManager>().Show<Game::UI::GenericDialogWindow>(
            {answer("yes "), answer("no "), "?", "?", "y", "n", cancel});
        Session().Step(30);
        TapIn("GenericDialogWindow", "Panel/Close");
        Session().Tap("Yes");
        Session().Step(30);
    }
    EXPECT_EQ(answers, "yes no ");
}

// Two taps at the same point, 12 or 14 frames apart. The first opens or closes a window, and the
// second must not press the button that has come to lie under the finger.
TEST_F(WindowManagerTest, ADoubleTapIsOnlyForWhatItsFirstHalfMeets) {
    BeginInMenu();
    ClearMenu();
    // Where the briefing has its own button.
    const Engine::Vec2 play(135, 350);
    const auto tapTwice = [&](int framesBetween) {
        Session().Tap(play);
        Session().Step(framesBetween);
        Session().Tap(play);
        Session().Step(60);
    };
    tapTwice(12);
    EXPECT_EQ(State(), GameState::Menu);
    ASSERT_TRUE(Session().Find("BriefingWindow")) << "nobody has read it yet";

    // A question that lies over that button.
    std::string answers;
    Get<WindowManager>().Show<Game::UI::GenericDialogWindow>({[&] { answers += "yes "; },
                                                              [&] { answers += "no "; }, "?", "?", "y", "n",
                                                              Game::UI::EDialogCancelAction::No});
    Session().Step(60);
    auto& yes = *Session().Find("GenericDialogWindow")->FindChild("Panel/Yes");
    // Puts Yes exactly over the briefing's Play: the first tap answers the question, and the
    // second would start the level if it got through.
    yes.GetTransform().SetPosition2D(
        Session().Find("BriefingWindow")->FindChild("Panel/Play")->GetTransform().Position());
    tapTwice(14);
    EXPECT_EQ(answers, "yes ");
    EXPECT_EQ(State(), GameState::Menu) << "the second half went through to the briefing";
    // A single tap after 60 quiet frames does start the level, which proves that the point was
    // right all along.
    Session().Tap(play);
    Await(GameState::PreGameplay);
}

// Both windows are registered and shown alike, and the signal closes only the plain one. The
// curtain then holds the pause alone until it is hidden.
TEST_F(WindowManagerTest, AChangeOfScenesClosesAllButTheCurtains) {
    BeginLevel();
    auto& windows = Get<WindowManager>();
    PlainWindow window;
    Curtain curtain;
    // A list in braces needs elements of one type, hence the cast.
    for (PlainWindow* one : {&window, static_cast<PlainWindow*>(&curtain)}) {
        windows.RegisterWindow(*one);
        windows.Show(*one);
    }
    Root().Signals().Fire(Game::Managers::SceneManager::SceneUnloadSignal{});
    EXPECT_FALSE(window.IsShowing());
    EXPECT_TRUE(curtain.IsShowing());
    EXPECT_TRUE(IsPaused());
    windows.Hide(curtain);
    EXPECT_FALSE(IsPaused());
    End();
}

}  // namespace
