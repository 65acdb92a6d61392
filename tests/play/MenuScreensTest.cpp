/*
 * Opens windows over the menu and checks what the player sees and hears there: the pointing hand,
 * the answers to feedback, a long text in its field and a change of language. Tests that need
 * their own settings write them to a temporary file before the menu starts, with a local HTTP
 * server standing in for the network. Message waits for the error window, which also carries good
 * news, reads it and closes it again.
 */
#include "engine/net/Reachability.h"
#include "engine/ui/Label.h"
#include "engine/ui/RectTransform.h"
#include "engine/ui/TextInput.h"
#include "engine/ui/UiInput.h"
#include "game/core/localization/LocalizationSystem.h"
#include "game/menu/settings/FeedbackInputWindow.h"
#include "game/rewards/login/FacebookSDK.h"
#include "game/windows/GenericErrorWindow.h"
#include "game/windows/SceneWindowManagers.h"
#include "tests/play/GameFixture.h"
#include "tests/support/HttpServer.h"
#include "tests/support/LogLines.h"

namespace {

using TestSupport::HttpServerResponse;

class MenuScreensTest : public GameFixture {
protected:
    void BeginWith(const std::string& settings) {
        auto options = Options();
        options.launch.settings = _folder / "settings.json";
        options.launch.packServer = server.Url("/");
        Engine::Files::Write(options.launch.settings, settings);
        BeginInMenu(options);
    }
    Game::UI::MenuWindowManager& Windows() { return *Get<Game::UI::MenuWindowManagerMirror>().GetManager(); }
    // What the player is told, once he is.
    std::string Message() {
        auto& window = Get<Game::UI::WindowManager>().GetWindow<Game::UI::GenericErrorWindow>();
        const auto isTold = [&] {
            // An answer over HTTP takes real time and not stepped frames, so each check sleeps for
            // a real millisecond.
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            return window.IsShowing();
        };
        // If no window shows up in time the result is empty, and the caller's comparison fails
        // instead of waiting on.
        if (!Session().StepUntil(isTold, 30)) return "";
        const auto text = window.GetObject().FindChild("Panel/Message")->Find<Engine::Label>()->GetText();
        // The window has to be gone before the next call, or that call would read the old message
        // again.
        Get<Game::UI::WindowManager>().Hide(window);
        Session().Step(60);
        return text;
    }

    TestSupport::HttpServer server;

private:
    TestSupport::TemporaryFolder _folder;
};

TEST_F(MenuScreensTest, TheHandThatPointsAtPlayDoesNotShowBehindAWindow) {
    BeginInMenu();
    const auto* hand = Session().Find("HomeTab")->FindChild("Safe/Pointer/Hand");
    Session().Step(120);
    EXPECT_TRUE(hand->IsActiveSelf());
    Tap("PlayButton");
    // The hand needed at most 120 frames to appear, so in 400 it would have come back if the
    // window did not hold it off.
    Session().Step(400);
    EXPECT_FALSE(hand->IsActiveSelf());
}

TEST_F(MenuScreensTest, FeedbackArrivesAsItWasWrittenOrThePlayerHearsThatItDidNot) {
    BeginWith(R"({"UrlSettingsInstaller": {"UrlSettings": {"UrlFirebaseSendEmailFunction": ")" +
              server.Url("/mail") + R"("}}, "FSMMap": {"IsPlayed": false}})");
    // The handler holds this by reference, so setting it to 200 further down changes the answer of
    // the same server.
    int status = 503;
    server.Handle("/mail", [&](auto&) { return HttpServerResponse{.status = status}; });
    const auto send = [&] {
        Windows().Show<Game::UI::FeedbackInputWindow>({"Bad rating ", "?"});
        Session().Step(30);
        TapIn("FeedbackInputWindow", "Panel/Send");
        return Message();
    };
    // Nothing is written yet, and this has its own message. A letter that had met the 503 would
    // have brought the other one.
    EXPECT_EQ(send(), "Please write something first.");
    auto& input = *Session().Find("FeedbackInputWindow")->FindChild("Panel/Input")->Find<Engine::TextInput>();
    input.SetText("a&b=c");
    EXPECT_EQ(send(), "Your message could not be sent. Please try again later.");
    EXPECT_EQ(input.GetText(), "a&b=c") << "the player wants to try again";
    status = 200;
    EXPECT_EQ(send(), "Thank you for writing to us!");
    std::string body;
    // Each match overwrites the one before, so the body of the last letter remains, the one
    // answered with 200.
    for (auto& request : server.Requests()) {
        if (request.path == "/mail") body = request.body;
    }
    // Compares from the field's name to the end, so body has to come last. The & and = inside the
    // letter must arrive as %26 and %3D, or they would read as the start of another field.
    EXPECT_EQ(body.substr(body.find("&body=")), "&body=a%26b%3Dc");
}

TEST_F(MenuScreensTest, ALongLetterScrollsInItsFieldWithTheCursor) {
    BeginWith(R"({"FSMMap": {"IsPlayed": false}})");
    Windows().Show<Game::UI::FeedbackInputWindow>({"", "?"});
    Session().Step(30);
    auto& field = *Session().Find("FeedbackInputWindow")->FindChild("Panel/Input");
    auto& input = *field.Find<Engine::TextInput>();
    const auto bounds = [](const Engine::Object& object) {
        return object.Find<Engine::RectTransform>()->GetWorldBounds();
    };
    auto& text = *field.FindChild("Text");
    for (int i = 0; i < 12; ++i) input.OnText("A line.\n");
    Session().Step(1);
    // After twelve lines the cursor stands at the end, and the text has scrolled until its lower
    // edge meets that of the field.
    EXPECT_NEAR(bounds(text).min.y, bounds(field).min.y, 1);
    auto finger = Engine::UiInput::CenterOf(*field.Find<Engine::RectTransform>());
    // Press counts y from the opposite edge of the window to CenterOf, so the height minus y gives
    // the same point.
    finger.y = Session().GetApplication().GetWindow().GetSize().y - finger.y;
    Session().Press(finger);
    Session().Step(1);
    // Two moves of 30 pixels drag the text until its lower edge lies outside the field. Typing
    // must still go on at the end, as the drag moves the view and not the cursor.
    for (int i = 0; i < 2; ++i) {
        finger.y += 30;
        Session().Move(finger);
        Session().Step(1);
    }
    Session().Release();
    Session().Step(1);
    EXPECT_LT(bounds(text).min.y, bounds(field).min.y - 1);
    input.OnText("The end.");
    EXPECT_TRUE(input.GetText().ends_with("\nThe end.")) << "he has only read what stands above";
    // With the cursor back at the start the view follows, and now the upper edges meet.
    input.OnKey(Engine::Key::Home);
    EXPECT_NEAR(bounds(text).max.y, bounds(field).max.y, 1);
}

TEST_F(MenuScreensTest, AnotherLanguageReachesWhatIsOpen) {
    // Stands before the start of the menu so that it also collects the lines written while the
    // menu is built.
    const TestSupport::LogLines log;
    BeginWith("{}");
    Session().Execute({"window", "SettingsWindow"});
    const auto text = [&](const char* object, const char* path) {
        return Session().Find(object)->FindChild(path)->Find<Engine::Label>()->GetText();
    };
    // The window and the menu are open already, so their labels have to change in place.
    Get<Game::Systems::LocalizationSystem>().SelectAsset("de");
    EXPECT_EQ(text("SettingsWindow", "Panel/Header/Text"), "Einstellungen");
    EXPECT_EQ(text("SettingsWindow", "Panel/Facebook/Text"), "Konto verbinden");
    EXPECT_EQ(text("PlayButton", "Text"), "Spielen");
    EXPECT_EQ(log.CountOf("no found"), 0) << "texts without a key";
}

}  // namespace
