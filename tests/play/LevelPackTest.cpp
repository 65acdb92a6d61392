#include <chrono>
#include <thread>

#include "engine/data/Files.h"
#include "engine/scene/SceneLoader.h"
#include "game/persistence/packs/PackManager.h"
#include "game/persistence/packs/PackSignals.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/rules/LevelSettingsManager.h"
#include "tests/play/GameFixture.h"
#include "tests/support/HttpServer.h"

namespace {

using namespace Game::Managers;
using PackManager::ECheckingPackState;
using TestSupport::HttpServerResponse;

class LevelPackTest : public GameFixture {
protected:
    // The game's time runs as fast as the server's answers allow.
    bool WaitFor(const std::function<bool()>& condition) {
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(20);
        while (!condition() && std::chrono::steady_clock::now() < end) {
            Session().Step(1);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return condition();
    }
};

TEST_F(LevelPackTest, DownloadsTheNextPackThroughABreakAndPlaysFromIt) {
    TestSupport::HttpServer server;
    server.Serve(GAME_PACK_SERVER);
    int requests = 0;
    server.Handle("/1.0.0/windows/levelpack2_settings", [&](const auto&) {
        HttpServerResponse answer;
        answer.body = *Engine::Files::Read(GAME_PACK_SERVER "/1.0.0/windows/levelpack2_settings");
        if (requests++ == 0) answer.cutOffAfter = answer.body.size() / 2;
        return answer;
    });
    auto options = Options();
    options.launch.packServer = server.Url();
    Begin(options);
    Await(GameState::Menu);
    Settle();

    Engine::Lifetime life;
    int networkErrors = 0;
    Root().Signals().Subscribe<NetworkManager::NetworkErrorSignal>(life,
                                                                   [&](const auto&) { ++networkErrors; });
    auto& packs = Get<PackManager::PackManager>();
    auto& storage = *Get<SaveManager::ISaveManager>().GetActiveStorage();
    storage.SetCurrentLevel(30);
    EXPECT_EQ(packs.TryLoadNextLevelPack(), ECheckingPackState::Load);
    ASSERT_TRUE(WaitFor([&] { return packs.IsLoadedCurrentLevelPack(); }));
    EXPECT_EQ(networkErrors, 1);
    EXPECT_EQ(packs.TryLoadNextLevelPack(), ECheckingPackState::Complete);

    Get<GameManager::GameManager>().ChangeState(GameState::LevelLoading);
    Await(GameState::PreGameplay);
    EXPECT_TRUE(Session().GetApplication().Services().Resolve<Engine::SceneLoader>().IsLoaded("level_30"));
    auto& settings = Get<LevelSettingsManager::LevelSettingsManager>();
    EXPECT_EQ(settings.GetCurrentLevel(), 30);
    EXPECT_EQ(settings.GetLevelSettings().Level, 30);
}

}  // namespace
