/*
 * Starts the game against servers that run inside the test and checks what the start does with
 * their answers: the update notice, the time, the cloud save and the way into the menu. The
 * fixture points the options at its HTTP server, begins the game and then declares the network
 * reachable. Game time is stepped by the test while the servers answer in real time, so waits for
 * them go through helpers that let real time pass too.
 */
#include <fmt/format.h>

#include <chrono>
#include <thread>

#include "engine/data/Files.h"
#include "engine/net/Reachability.h"
#include "engine/scene/ObjectTemplate.h"
#include "game/core/audio/AudioManager.h"
#include "game/core/audio/MusicManager.h"
#include "game/core/network/UpdateManager.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/persistence/save/SaveSignals.h"
#include "game/shared/INetworkTimeManager.h"
#include "game/shared/NetworkSignals.h"
#include "game/windows/GenericErrorWindow.h"
#include "game/windows/NetworkErrorWindow.h"
#include "game/windows/SceneWindowManagers.h"
#include "game/windows/UpdateWindow.h"
#include "tests/play/GameFixture.h"
#include "tests/support/HttpServer.h"
#include "tests/support/UdpResponder.h"

namespace Game::Managers {
namespace {

using TestSupport::HttpServerResponse;

class StartTest : public GameFixture {
protected:
    // Set before any test can begin a game, so each start asks this server for its packs.
    StartTest() { _options.launch.packServer = server.Url("/"); }

    // With settings that go before the shipped ones.
    void BeginWith(const std::string& settings) {
        const auto file = _folder / "settings.json";
        Engine::Files::Write(file, settings);
        _options.launch.settings = file;
        BeginOnline();
    }
    void BeginOnline(const std::string& timeServer = {}) {
        _options.launch.timeServer = timeServer;
        Begin(_options);
        // The monitor is a service of the running application, so it can be overridden once Begin
        // has made one, and again after every new start.
        Service<Engine::ReachabilityMonitor>().Override(Engine::Reachability::LocalArea);
    }
    template <class T>
    T& Service() {
        return Session().GetApplication().Services().Resolve<T>();
    }
    template <class Window>
    bool IsInMenu() {
        // Null while the menu scene has not registered its windows; that reads as not showing, so
        // the method can be polled during the start.
        auto* windows = Get<Game::UI::MenuWindowManagerMirror>().GetManager();
        return windows && windows->GetWindow<Window>().IsShowing();
    }
    // The server answers in time of its own, which the game's must not outrun.
    bool Comes(const std::function<bool()>& condition) {
        const auto wait = [&] {
            // StepUntil asks the condition between frames; the pause gives the server a
            // millisecond each time.
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
            return condition();
        };
        return Session().StepUntil(wait, 60);
    }

    TestSupport::HttpServer server;

private:
    TestSupport::TemporaryFolder _folder;
    Drive::SessionOptions _options = Options();
};

TEST_F(StartTest, AFirstSceneThatOnlyLoadsLeadsToTheMenuToo) {
    BeginOnline();
    auto& world = Service<Engine::World>();
    auto& first = world.ActiveScene();
    auto& scene = world.CreateScene("first");
    // The new scene becomes the active one before the old one is destroyed, so the world is not
    // left without an active scene.
    world.SetActiveScene(scene);
    world.DestroyScene(first);
    world.Instantiate(*Engine::ObjectTemplate::Parse(R"({"name": "Loading", "components": [
        {"type": "Context", "scope": "Scene"}, {"type": "AutoLoadScene"}]})",
                                                     "first"),
                      {.scene = &scene});
    Await(GameState::Menu);
    EXPECT_FALSE(Session().Find("Loading"));
}

TEST_F(StartTest, ABuildThatIsTooOldIsToldSoInTheMenu) {
    // Set up before the start, so that the first request already finds it. The line break at the
    // end has to be tolerated by the version check.
    server.Handle("/global/min_version.txt", [](auto&) { return HttpServerResponse{.body = "9.0.0\n"}; });
    BeginOnline();
    Await(GameState::Menu);
    ASSERT_TRUE(Comes([&] { return Get<UpdateManager::UpdateManager>().IsNeedToUpdate(); }));
    ASSERT_TRUE(Comes([&] { return IsInMenu<Game::UI::UpdateWindow>(); }));
    Settle();
    TapIn("UpdateWindow", "Panel/Close");
    Settle();
    EXPECT_FALSE(IsInMenu<Game::UI::UpdateWindow>());
}

TEST_F(StartTest, ALostConnectionIsToldInTheMenuUntilItIsBack) {
    BeginOnline();
    Await(GameState::Menu);
    Settle();
    Root().Signals().Fire(NetworkManager::NetworkErrorSignal{});
    // No frame runs between the signal and this check, so the window has to open within the signal
    // itself. It closes later without a tap, once the connection is found to be there.
    EXPECT_TRUE(IsInMenu<Game::UI::NetworkErrorWindow>());
    EXPECT_TRUE(Comes([&] { return !IsInMenu<Game::UI::NetworkErrorWindow>(); }));
}

TEST_F(StartTest, NewsForAVersionAreShownOnce) {
    const auto settings = R"({"UpdateMessageManagerInstaller": {"Messages": [
        {"Mask": "1.", "Message": "ui.window.updatewindow.info", "MinLevel": 0, "MaxLevel": 5}]}})";
    // Both starts use the same data folder: the first shows the message and remembers it, the
    // second stays silent.
    for (const bool isNew : {true, false}) {
        BeginWith(settings);
        Await(GameState::Menu);
        Settle();
        EXPECT_EQ(Get<Game::UI::WindowManager>().GetWindow<Game::UI::GenericErrorWindow>().IsShowing(),
                  isNew);
    }
}

TEST_F(StartTest, TheTimeComesFromItsServerAndIsAskedForAgainAfterTheBackground) {
    std::atomic<int> requests = 0;
    TestSupport::UdpResponder timeServer([&](const std::string&) {
        ++requests;
        std::string answer(48, '\0');
        answer[0] = 0x1C;
        answer[1] = 2;
        // Four bytes from offset 40, highest first, make the seconds 0xE8F0A2C0. GetTotalSeconds
        // is compared with the same number below, with 60 seconds of tolerance for the time that
        // passes.
        answer.replace(40, 4, "\xE8\xF0\xA2\xC0");
        return answer;
    });
    BeginOnline(fmt::format("127.0.0.1:{}", timeServer.Port()));
    const auto hasAnswers = [&](int count) {
        // The limit is in real time, since the answer comes over a real socket. The count has to
        // match exactly, so asking too often fails as well.
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(10);
        while (requests < count && std::chrono::steady_clock::now() < end) Session().Step(1);
        return requests == count;
    };
    Await(GameState::Menu);
    ASSERT_TRUE(hasAnswers(1));
    const auto& time = Get<NetworkTimeManager::INetworkTimeManager>();
    ASSERT_TRUE(Comes([&] { return time.IsTrustedTime(); }));
    EXPECT_NEAR(time.GetTotalSeconds(), 0xE8F0A2C0, 60);

    int saves = 0;
    Engine::Lifetime life;
    Root().Signals().Subscribe<SaveManager::PostSaveSignal>(life, [&](const auto&) { ++saves; });
    Session().SetInBackground(true);
    // No frame is stepped after going to the background: the save has to be made within the call,
    // whatever was due for the next frame.
    EXPECT_GE(saves, 1) << "what is not saved now may be lost";
    Session().SetInBackground(false);
    EXPECT_TRUE(hasAnswers(2));
}

TEST_F(StartTest, ANewDeviceGoesOnWithTheSaveFromTheCloud) {
    const auto settings = R"({"FolderCloud": {"IsAvailable": true}})";
    // Looks the storage up at each call, because the second game has a storage of its own.
    const auto level = [&] { return Get<SaveManager::ISaveManager>().GetActiveStorage()->GetCurrentLevel(); };
    BeginWith(settings);
    ASSERT_TRUE(Comes([&] { return State() == GameState::Menu; }));
    Settle();
    Get<SaveManager::ISaveManager>().GetActiveStorage()->SetCurrentLevel(7);
    Get<SaveManager::ISaveManager>().Save(false);
    // Gives the save ten seconds of game time to get to the cloud folder before the game ends.
    Session().Step(60 * 10);
    End();

    // Without the local file, level 7 can come from the cloud alone. The removal also has to
    // succeed, which proves that there was a local save to lose.
    ASSERT_TRUE(std::filesystem::remove(Options().launch.data / "preferences"));
    BeginWith(settings);
    ASSERT_TRUE(Comes([&] { return State() == GameState::Menu; }));
    EXPECT_EQ(level(), 7);
}

TEST_F(StartTest, MusicPlaysInTheMenuAndChangesWithTheLevel) {
    BeginOnline();
    Await(GameState::Menu);
    // Held by reference, so the conditions below see each track the manager changes to. It may be
    // empty in between, hence the test before it is used.
    const auto& track = Get<AudioManager::MusicManager>().GetCurrentTrack();
    ASSERT_TRUE(Comes([&] { return bool(track); }));
    const auto menuMusic = track->GetAudioClip();
    Settle();
    PressPlay();
    Await(GameState::PreGameplay);
    ASSERT_TRUE(Comes([&] { return track && track->GetAudioClip() != menuMusic; }));
}

}  // namespace
}  // namespace Game::Managers
