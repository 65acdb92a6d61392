/*
 * Starts a session against a local HTTP server that hands out the built packs, puts the save on
 * the wanted level and taps through the menu until that level is started. Open creates the session
 * itself, so it comes before any call that needs Session(). The fixture owns the server and the
 * settings folder that the session is pointed at. Game time is stepped frame by frame, while the
 * waits for the pack are bounded in real time.
 */
#pragma once

#include <chrono>
#include <thread>

#include "engine/net/Reachability.h"
#include "game/persistence/packs/PackManager.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/shared/INetworkManager.h"
#include "game/windows/SceneWindowManagers.h"
#include "tests/play/GameFixture.h"
#include "tests/support/HttpServer.h"

// Plays levels in which things stand side by side to be tried. Players never see them: their pack is fetched
// from a server.
class GalleryLevelFixture : public GameFixture {
protected:
    void Open(int galleryLevel) {
        using namespace Game::Managers;
        server.Serve(GAME_PACK_SERVER);
        auto options = Options();
        options.launch.packServer = server.Url();
        // This path replaces the one Options() filled in, so the FSMMap entry written there has no
        // part here and ClearMenu deals with a tutorial in the menu.
        options.launch.settings = settings / "settings.json";
        Engine::Files::Write(options.launch.settings,
                             R"({"GameManagerInstaller": {"GameSettings": {"MaxLevel": 120}}})");
        Begin(options);
        // The monitor belongs to the session's services, so it can be overridden no earlier than
        // after Begin.
        Session().GetApplication().Services().Resolve<Engine::ReachabilityMonitor>().Override(
            Engine::Reachability::LocalArea);
        Await(GameState::Menu);
        Settle();
        Get<SaveManager::ISaveManager>().GetActiveStorage()->SetCurrentLevel(galleryLevel);
        ASSERT_TRUE(WaitFor([&] { return Get<NetworkManager::INetworkManager>().IsNetworkAviability(); }));
        // Whoever has got this far is shown his daily gift.
        Get<Game::UI::MenuWindowManagerMirror>().GetManager()->HideAll();
        Session().Step(30);
        ClearMenu();
        Tap("PlayButton");
        ASSERT_TRUE(
            WaitFor([&] { return Get<PackManager::PackManager>().IsLoadedLevelPackForLevel(galleryLevel); }));
        Settle();
        // The first tap need not lead to the briefing, for instance while the pack is still on its
        // way. Then the menu is cleared and tapped once more.
        if (!Session().Find("BriefingWindow")) {
            ClearMenu();
            Tap("PlayButton");
        }
        Session().Step(20);
        Tap("Play");
    }
    // Gives up after 20 real seconds. The pause after each frame leaves the server time to answer,
    // and the last check counts a condition met in the final frame.
    bool WaitFor(const std::function<bool()>& condition) {
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(20);
        while (!condition() && std::chrono::steady_clock::now() < end) {
            Session().Step(1);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return condition();
    }

private:
    TestSupport::TemporaryFolder settings;
    TestSupport::HttpServer server;
};
