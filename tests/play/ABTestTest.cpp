/*
 * Starts the game against a local server that offers the chest test either switched on or off, and
 * checks that the new player gets that side. Each round has its own server, data folder and game.
 */
#include <chrono>
#include <thread>

#include "game/persistence/abtests/ABTestManager.h"
#include "tests/play/GameFixture.h"
#include "tests/support/HttpServer.h"

namespace {

class ABTestTest : public GameFixture {};

TEST_F(ABTestTest, NewPlayersAreDividedAsTheServerSays) {
    for (const bool isEnabled : {true, false}) {
        TestSupport::HttpServer server;
        server.Handle("/1.0.0/ab.json", [&](const auto&) {
            const char* option = isEnabled ? "CHEST_ENABLED" : "CHEST_DISABLED";
            return TestSupport::HttpServerResponse{
                .body = fmt::format(R"({{"super_ad_chest": {{"option": "{}", "coverage": 100}}}})", option)};
        });
        TestSupport::TemporaryFolder device;
        auto options = Options();
        options.launch.data = device.Path();
        options.launch.packServer = server.Url();
        Begin(options);
        // No faster than the server.
        while (server.Requests().empty() || State() == GameState::Empty) {
            // The server answers in real time while steps pass faster, hence the sleep.
            Session().Step(1);
            std::this_thread::sleep_for(std::chrono::milliseconds(10));
        }
        auto* test = Get<Game::Managers::ABTestManager::ABTestManager>().GetRunningTest("SuperAdChest");
        ASSERT_TRUE(test);
        EXPECT_EQ(test->IsEnabled(), isEnabled);
        // Ended while the server and the folder still exist.
        End();
    }
}

}  // namespace
