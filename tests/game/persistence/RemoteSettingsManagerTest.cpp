/*
 * Runs the manager of remote settings against a test server and checks which values are in effect:
 * those of a patch just loaded, of the copy kept from an earlier run, or the caller's own default.
 * RemoteRun wires the container and steps the game, the HTTP client and the routines on the test's
 * thread, and `loaded` counts the signals that tell of a finished load. Runs that share the folder
 * follow each other like restarts of the game.
 */
#include "game/persistence/remote/RemoteSettingsManager.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <thread>

#include "game/persistence/packs/PackSignals.h"
#include "tests/game/persistence/FakeNetwork.h"
#include "tests/game/persistence/SavingRoot.h"
#include "tests/support/HttpServer.h"
#include "tests/support/LogLines.h"
#include "tests/support/TemporaryFolder.h"

namespace Game::Managers {
using PackManager::Signals::LevelGroupChangedSignal;
using RemoteSettingsManager::RemoteSettingsLoadedSignal;
using TestSupport::HttpServerResponse;
using VersionManager::GameLevelGroup;

namespace {

// Level "4" of the document is index 3 in the calls of GetLevelFullTime below.
std::string LevelPatch(int time) {
    return R"({"_v": "L", "levels": {"4": {"level_gold_time": 1, "level_time": )" + std::to_string(time) +
           "}}}";
}

class RemoteRun final {
public:
    RemoteRun(const std::filesystem::path& folder, const TestSupport::HttpServer& server,
              bool hasNetwork = true)
        : root(folder) {
        network.isThere = hasNetwork;
        auto& container = root.container;
        container.Signals().Declare<LevelGroupChangedSignal>();
        container.Signals().Declare<RemoteSettingsLoadedSignal>();
        // Subscribed before Start, so that a signal sent during the start is counted too.
        container.Signals().Subscribe<RemoteSettingsLoadedSignal>(container.GetLifetime(),
                                                                  [this](const auto&) { ++loaded; });
        container.BindInstance(http);
        container.BindInstance(runner);
        container.BindInstance<NetworkManager::INetworkManager>(network);
        container.BindValue(Engine::AppFolders{{}, folder, {}});
        PackManager::UrlSettings urls;
        urls.UrlPackServer = server.Url();
        container.BindValue(urls);
        container.Bind<RemoteSettingsManager::RemoteSettingsManager>();
        root.Start();
    }
    // Stops the routines while the container, the client and the network they may use still exist;
    // the members are destroyed only after this body.
    ~RemoteRun() { runner.StopAll(); }

    auto& Manager() { return root.container.Resolve<RemoteSettingsManager::RemoteSettingsManager>(); }
    // Gives up after 5000 frames, which take at least five seconds because each sleeps for a
    // millisecond. The condition is asked once more at the end, since the last frame may have met
    // it.
    bool RunUntil(const std::function<bool()>& condition) {
        for (int i = 0; i < 5000 && !condition(); ++i) Frame();
        return condition();
    }
    void Frame() {
        root.Frame();
        http.Update();
        runner.Step();
        // The game's clock moves by its own step in each frame; this real pause gives the server
        // time to answer.
        std::this_thread::sleep_for(std::chrono::milliseconds(1));
    }
    void ChangeGroup(GameLevelGroup group) {
        // The signal carries no group, so the save must hold the new one before it is fired.
        root.Active().SetLevelGroup(group);
        root.container.Signals().Fire(LevelGroupChangedSignal{});
    }

    int loaded = 0;
    // The network and the client stand before `root` and so outlive the container that refers to
    // them. The runner stands after it, because it is built from the root's clock.
    TestSupport::FakeNetwork network;
    Engine::HttpClient http;
    TestSupport::SavingRoot root;
    Engine::RoutineRunner runner{root.clock};
};

class RemoteSettingsManagerTest : public testing::Test {
protected:
    void Publish(const std::string& path, const std::string& body) {
        // The body is captured by value, as the handler is called long after Publish has returned.
        server.Handle(path, [body](auto&) { return HttpServerResponse{.body = body}; });
    }

    TestSupport::TemporaryFolder folder;
    TestSupport::HttpServer server;
    TestSupport::LogLines log;
};

}  // namespace

TEST_F(RemoteSettingsManagerTest, PatchesAreInEffectAndKeptForARunWithoutNetwork) {
    Publish("/1.4.2/patch_levelA.json", LevelPatch(120));
    Publish("/1.4.2/patch_rate_v2.json", R"({"_v": "R", "trigger": "StarChest"})");
    Publish("/1.4.2/patch_chest_v2A.json", "<html>");
    {
        RemoteRun run(folder.Path(), server);
        // Before any patch has come, the version is "a" and the level time is the default handed
        // in, 7.
        EXPECT_EQ(run.Manager().GetVersion(), "a");
        EXPECT_EQ(run.Manager().GetLevelFullTime(3, 7), 7);
        ASSERT_TRUE(run.RunUntil([&] { return run.loaded == 1; }));
        EXPECT_EQ(run.Manager().GetLevelFullTime(3, 7), 120);
        EXPECT_EQ(run.Manager().GetLevelFullTime(4, 7), 7);
        // The version reported is that of the level patch, not the "R" of the rate patch.
        EXPECT_EQ(run.Manager().GetVersion(), "L");
        EXPECT_TRUE(run.Manager().IsRemoteRateSettings());
        EXPECT_FALSE(run.Manager().IsStoreExists());
        // The chest patch was answered with something that is no JSON, so it does not count as
        // there, and it does not keep the others from loading.
        EXPECT_FALSE(run.Manager().IsStarChestSetsAviable());

        const auto file = folder / "rate.json";
        ASSERT_TRUE(run.Manager().SaveRemoteRateSettings(file));
        EXPECT_THAT(Engine::Files::Read(file), testing::Optional(testing::HasSubstr("StarChest")));
        EXPECT_FALSE(run.Manager().SaveRemotePriceSettings(file)) << "there is none";
    }
    {
        RemoteRun run(folder.Path(), server, false);
        // Nothing can be loaded without a network, so the 120 comes from the copy of the first
        // run.
        EXPECT_EQ(run.Manager().GetLevelFullTime(3, 7), 120);
        for (int i = 0; i < 20; ++i) run.Frame();
        EXPECT_EQ(run.loaded, 0);

        // The server has withdrawn the patch: it stays for this run and is gone in the next.
        server.Handle("/1.4.2/patch_levelA.json", [](auto&) { return HttpServerResponse{.status = 404}; });
        run.network.isThere = true;
        // The load starts by itself once the network is back; the test only steps frames.
        ASSERT_TRUE(run.RunUntil([&] { return run.loaded == 1; }));
        EXPECT_EQ(run.Manager().GetLevelFullTime(3, 7), 120);
        EXPECT_EQ(log.CountOf("Level patch not found, remove it locally."), 1);
    }
    RemoteRun run(folder.Path(), server, false);
    EXPECT_EQ(run.Manager().GetLevelFullTime(3, 7), 7);
    // Only the withdrawn level patch is gone; the copy of the rate patch stays.
    EXPECT_TRUE(run.Manager().IsRemoteRateSettings());
}

TEST_F(RemoteSettingsManagerTest, TheNewerLevelGroupWins) {
    // The delay keeps the answer for group A on its way while the group changes.
    server.Handle("/1.4.2/patch_levelA.json",
                  [](auto&) { return HttpServerResponse{.body = LevelPatch(1), .delaySeconds = 0.1}; });
    Publish("/1.4.2/patch_levelB.json", LevelPatch(2));
    RemoteRun run(folder.Path(), server);
    auto isAsked = [&] {
        for (const auto& request : server.Requests()) {
            if (request.path == "/1.4.2/patch_levelA.json") return true;
        }
        return false;
    };
    // Waits until A has really been asked for; otherwise the change could come before the request
    // and there would be no race to test.
    ASSERT_TRUE(run.RunUntil(isAsked));
    run.ChangeGroup(GameLevelGroup::B);
    ASSERT_TRUE(run.RunUntil([&] { return run.loaded == 1; }));
    // Longer than the delay of 100 milliseconds, so the late answer is there for the frames that
    // follow. It must neither replace the 2 of group B nor count as a second load.
    std::this_thread::sleep_for(std::chrono::milliseconds(120));
    for (int i = 0; i < 20; ++i) run.Frame();
    EXPECT_EQ(run.Manager().GetLevelFullTime(3, 7), 2);
    EXPECT_EQ(run.loaded, 1);

    run.network.isThere = false;
    run.ChangeGroup(GameLevelGroup::C);
    // Holds at once, without a frame: group C has no kept copy, and the patch of B must not go on
    // for it.
    EXPECT_EQ(run.Manager().GetLevelFullTime(3, 7), 7);
}

}  // namespace Game::Managers
