/*
 * Tests how level packs are fetched, repaired and reported to the player, with a local HTTP server
 * in the place of the real one. A test sets up server and options, begins a session, sets the
 * saved level and then either asks the pack manager directly or taps Play and looks at which
 * window opens. Level 59 serves as a level of the second pack. Downloads run in real time and the
 * game in stepped frames, so waits for the network go through WaitFor, not through a number of
 * frames.
 */
#include <chrono>
#include <thread>

#include "engine/assets/SceneLoader.h"
#include "engine/data/Files.h"
#include "engine/net/Reachability.h"
#include "game/core/flow/LevelSettingsManager.h"
#include "game/persistence/packs/PackManager.h"
#include "game/persistence/packs/PackSignals.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/shared/INetworkManager.h"
#include "game/shared/NetworkSignals.h"
#include "game/windows/ComingSoonWindow.h"
#include "game/windows/GenericErrorWindow.h"
#include "game/windows/LoadingPackWindow.h"
#include "game/windows/NetworkErrorWindow.h"
#include "game/windows/SceneWindowManagers.h"
#include "game/windows/WindowManager.h"
#include "tests/play/GameFixture.h"
#include "tests/support/HttpServer.h"

namespace Game::Managers {
namespace {

using PackManager::ECheckingPackState;
using TestSupport::HttpServerResponse;

class LevelPackTest : public GameFixture {
protected:
    // The second pack belongs to the game, whatever the shipped one ends with.
    Drive::SessionOptions OptionsWithPacks() {
        auto options = Options();
        // Replaces the settings file chosen by Options(). The folder is this class's own and hides
        // the private one of the same name in the base.
        options.launch.settings = _settings / "settings.json";
        Engine::Files::Write(options.launch.settings,
                             R"({"GameManagerInstaller": {"GameSettings": {"MaxLevel": 120}}})");
        return options;
    }

    // The game's time runs as fast as the server's answers allow.
    bool WaitFor(const std::function<bool()>& condition) {
        // The limit is in real time, since a number of frames says nothing about how far a
        // download is. The condition is checked once more after the loop, so success in the last
        // frame counts.
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(20);
        while (!condition() && std::chrono::steady_clock::now() < end) {
            Session().Step(1);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return condition();
    }

    template <class Window>
    bool IsInMenu() {
        // Looks among the windows of the menu, so it is of use while the menu scene is there.
        // Windows that belong to the general WindowManager are asked for directly in the tests.
        return Get<Game::UI::MenuWindowManagerMirror>().GetManager()->GetWindow<Window>().IsShowing();
    }
    void SetLevel(int level) { Get<SaveManager::ISaveManager>().GetActiveStorage()->SetCurrentLevel(level); }

private:
    TestSupport::TemporaryFolder _settings;
};

TEST_F(LevelPackTest, DownloadsTheNextPackThoughTheServerGoesAwayAndPlaysFromIt) {
    const std::string scenes = "/1.0.0/windows/levelpack2";
    auto server = std::make_unique<TestSupport::HttpServer>();
    server->Serve(GAME_PACK_SERVER);
    // This handler takes over one path from the folder served above. It sends 100 bytes every 0.05
    // seconds, slowly enough for the server to be taken away in the middle of the pack.
    server->Handle(scenes, [&](const auto&) {
        return HttpServerResponse{.body = *Engine::Files::Read(GAME_PACK_SERVER + scenes),
                                  .secondsPerChunk = 0.05,
                                  .chunkSize = 100};
    });
    // The session is given its address once, so the server that comes back later has to listen on
    // the same port.
    const int port = server->Port();
    auto options = Options();
    options.launch.packServer = server->Url();
    BeginInMenu(options);

    Engine::Lifetime life;
    int networkErrors = 0;
    Root().Signals().Subscribe<NetworkManager::NetworkErrorSignal>(life,
                                                                   [&](const auto&) { ++networkErrors; });
    auto& packs = Get<PackManager::PackManager>();
    Get<SaveManager::ISaveManager>().GetActiveStorage()->SetCurrentLevel(59);
    EXPECT_EQ(packs.TryLoadNextLevelPack(), ECheckingPackState::Load);
    ASSERT_TRUE(WaitFor([&] { return packs.GetDownloadProgress() > 0; }));
    // Some bytes have arrived by now, so this cuts off a running download and not one that has yet
    // to start.
    server = nullptr;
    ASSERT_TRUE(WaitFor([&] { return networkErrors == 1; }));
    // With the server gone, 100 more frames must not make the pack count as loaded.
    Session().Step(100);
    EXPECT_FALSE(packs.IsLoadedCurrentLevelPack());

    server = std::make_unique<TestSupport::HttpServer>(port);
    server->Serve(GAME_PACK_SERVER);
    ASSERT_TRUE(WaitFor([&] { return packs.IsLoadedCurrentLevelPack(); })) << "without being asked again";
    EXPECT_EQ(packs.TryLoadNextLevelPack(), ECheckingPackState::Complete);

    // Goes straight to loading, without menu or briefing, to show that the scene comes out of the
    // fetched pack.
    Get<GameManager::GameManager>().ChangeState(GameState::LevelLoading);
    Await(GameState::PreGameplay);
    EXPECT_TRUE(Session().GetApplication().Services().Resolve<Engine::SceneLoader>().IsLoaded("level_59"));
    auto& settings = Get<LevelSettingsManager::LevelSettingsManager>();
    EXPECT_EQ(settings.GetCurrentLevel(), 59);
    EXPECT_EQ(settings.GetLevelSettings().Level, 59);

    // A few wrong bytes on the device: the next start fetches the pack again.
    End();
    const auto file = options.launch.data / "windows/levelpack2";
    const std::string whole = *Engine::Files::Read(file);
    std::string damaged = whole;
    // Flips one bit in the middle. The size stays the same, so a check of the length alone would
    // not notice it.
    damaged[damaged.size() / 2] ^= 1;
    Engine::Files::Write(file, damaged);
    // The same options mean the same data folder, so this session finds the damaged file and the
    // server that is still running.
    Begin(options);
    Await(GameState::Menu);
    ASSERT_TRUE(WaitFor([&] { return Get<PackManager::PackManager>().IsLoadedLevelPackForLevel(59); }));
    // Being loaded is not enough: the file must have its old bytes back.
    EXPECT_EQ(*Engine::Files::Read(file), whole);
}

TEST_F(LevelPackTest, PlayShowsHowFarTheLevelsPackIsAndPlaysOnceItIsThere) {
    const std::string scenes = "/1.0.0/windows/levelpack2";
    TestSupport::HttpServer server;
    server.Serve(GAME_PACK_SERVER);
    server.Handle(scenes, [&](const auto&) {
        return HttpServerResponse{.body = *Engine::Files::Read(GAME_PACK_SERVER + scenes),
                                  .secondsPerChunk = 0.02,
                                  .chunkSize = 100};
    });
    auto options = OptionsWithPacks();
    options.launch.packServer = server.Url();
    Begin(options);
    Session().GetApplication().Services().Resolve<Engine::ReachabilityMonitor>().Override(
        Engine::Reachability::LocalArea);
    Await(GameState::Menu);
    Settle();
    // The game has to know that it is online before Play is tapped, or the tap could be answered
    // with a network error.
    ASSERT_TRUE(WaitFor([&] { return Get<NetworkManager::INetworkManager>().IsNetworkAviability(); }));

    SetLevel(59);
    Tap("PlayButton");
    ASSERT_TRUE(IsInMenu<Game::UI::LoadingPackWindow>());
    // Progress above zero while the window is still open shows that it stays through the download.
    // It then has to close without a tap.
    EXPECT_TRUE(WaitFor([&] { return Get<PackManager::PackManager>().GetDownloadProgress() > 0; }));
    EXPECT_TRUE(IsInMenu<Game::UI::LoadingPackWindow>());
    ASSERT_TRUE(WaitFor([&] { return !IsInMenu<Game::UI::LoadingPackWindow>(); }));
    // Level 58 lies below the maximum of 120 and the pack is there, but the pack does not hold it.
    // That leads to the window for levels to come, not to another download.
    SetLevel(58);
    Tap("PlayButton");
    EXPECT_TRUE(IsInMenu<Game::UI::ComingSoonWindow>()) << "the pack lacks this one";
    Tap("Ok");
    Settle();
    SetLevel(59);
    PressPlay();
    Await(GameState::PreGameplay);
}

TEST_F(LevelPackTest, PlayTellsWhyALevelCannotBePlayed) {
    Begin(OptionsWithPacks());
    Session().GetApplication().Services().Resolve<Engine::ReachabilityMonitor>().Override(
        Engine::Reachability::None);
    Await(GameState::Menu);
    Settle();
    SetLevel(59);
    Tap("PlayButton");
    EXPECT_TRUE(IsInMenu<Game::UI::NetworkErrorWindow>());
    Tap("Ok");
    Settle();
    // The maximum itself is already out of reach, as are the levels after it. The device is still
    // offline here, so for these levels the end of the game is told before the lack of a network.
    const int end = Get<GameManager::GameManager>().GetGameSettings().MaxLevel;
    for (int level : {end, end + 1, 1000}) {
        SetLevel(level);
        Tap("PlayButton");
        EXPECT_TRUE(IsInMenu<Game::UI::ComingSoonWindow>()) << level;
        Tap("Ok");
        Settle();
    }
    EXPECT_EQ(State(), GameState::Menu);
}

TEST_F(LevelPackTest, PlayTellsOnceThatTheServerLacksTheLevels) {
    // Nothing is served, so the server can be reached but has no pack to give. This must be told
    // by the generic error and not as a network error.
    TestSupport::HttpServer server;
    auto options = OptionsWithPacks();
    options.launch.packServer = server.Url();
    Begin(options);
    Session().GetApplication().Services().Resolve<Engine::ReachabilityMonitor>().Override(
        Engine::Reachability::LocalArea);
    Await(GameState::Menu);
    Settle();
    ASSERT_TRUE(WaitFor([&] { return Get<NetworkManager::INetworkManager>().IsNetworkAviability(); }));
    SetLevel(59);
    Tap("PlayButton");
    auto& error = Get<Game::UI::WindowManager>().GetWindow<Game::UI::GenericErrorWindow>();
    ASSERT_TRUE(WaitFor([&] { return error.IsShowing(); }));
    Settle();
    Tap("Ok");
    Settle();
    // These 3600 frames are a minute of game time. Another attempt in the background may fail
    // again, but neither window may come back. The frame number in the message tells when one did.
    for (int frame = 0; frame < 3600; ++frame) {
        Session().Step(1);
        ASSERT_FALSE(error.IsShowing() || IsInMenu<Game::UI::NetworkErrorWindow>()) << frame;
    }
}

TEST_F(LevelPackTest, AWindowThatClosesItselfFadesOut) {
    BeginInMenu();
    Get<Game::UI::MenuWindowManagerMirror>().GetManager()->Show<Game::UI::LoadingPackWindow>();
    int frames = 0;
    // The limit of 60 frames ends the loop if the window never closes, and the last check then
    // fails. At least 10 frames mean that it faded and did not vanish at once.
    while (IsInMenu<Game::UI::LoadingPackWindow>() && frames < 60) {
        Session().Step(1);
        ++frames;
    }
    EXPECT_GE(frames, 10) << "nothing is being loaded, so it goes at once, but gently";
    EXPECT_LT(frames, 60);
}

TEST_F(LevelPackTest, TellsOfAFullDiskInTheMenuOnly) {
    BeginInMenu();
    auto& error = Get<Game::UI::WindowManager>().GetWindow<Game::UI::GenericErrorWindow>();
    Root().Signals().Fire(FreeSpaceManager::SpaceErrorSignal{});
    EXPECT_TRUE(error.IsShowing());
    Tap("Ok");
    Settle();
    PressPlay();
    Await(GameState::PreGameplay);
    // The same signal on the same bus is now fired outside the menu, where the window must stay
    // closed.
    Root().Signals().Fire(FreeSpaceManager::SpaceErrorSignal{});
    EXPECT_FALSE(error.IsShowing());
}

}  // namespace
}  // namespace Game::Managers
