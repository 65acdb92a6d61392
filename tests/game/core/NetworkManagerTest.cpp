/*
 * Checks how NetworkManager decides whether the server can be reached, and beside it the version
 * comparison of UpdateManager and the mails of WebMailSender. A local HTTP server plays the other
 * side, and a frame loop with its own clock drives the requests. Tests watch three things: the
 * manager's state, the requests the server received and the states that listeners saw.
 */
#include "game/core/network/NetworkManager.h"

#include <gtest/gtest.h>

#include <algorithm>

#include "game/core/network/UpdateManager.h"
#include "game/core/network/WebMailSender.h"
#include "game/persistence/packs/UrlSettings.h"
#include "game/shared/GameVersion.h"
#include "game/shared/LogSystem.h"
#include "game/shared/NetworkSignals.h"
#include "tests/game/core/Frames.h"
#include "tests/support/HttpServer.h"
#include "tests/support/LogLines.h"

using namespace Game;
using namespace Game::Managers::NetworkManager;
using Managers::UpdateManager::UpdateManager;

class NetworkManagerTest : public testing::Test {
protected:
    // Signals are declared before anything subscribes or fires, and the listener is in place
    // before Initialize so that it sees the first change too. The listener asks the manager
    // instead of reading the signal, which proves that the state is already new when the signal
    // goes out.
    NetworkManagerTest() {
        signals.Declare<NetworkErrorSignal>();
        signals.Declare<NetworkForceCheckSignal>();
        signals.Declare<NetworkStatusChangedSignal>();
        signals.Subscribe<NetworkStatusChangedSignal>(
            life, [this](auto&) { seen.push_back(manager.IsNetworkAviability()); });
        reachability.Override(Engine::Reachability::None);
        manager.Initialize();
    }

    // The manager does nothing by itself here: Tick has to run with every frame, or its waits and
    // answers would never be handled.
    bool RunUntil(const std::function<bool()>& condition) {
        return frames.RunUntil(condition, [this] { manager.Tick(); });
    }
    // Each look of the manager is one request to the server, so the request count tells how often
    // it looked.
    std::size_t Looks() const { return server.Requests().size(); }

    Engine::Lifetime life;
    TestSupport::LogLines lines;
    TestSupport::HttpServer server;
    TestSupport::Frames frames;
    Engine::SignalBus signals;
    Engine::ReachabilityMonitor reachability;
    Systems::LogSystem log{Managers::VersionManager::GameVersion{"1.0.0"}, {}};
    std::vector<bool> seen;
    // Declared last because its initializer uses the members above, including the server's address
    // through MakeUrls.
    NetworkManager manager{MakeUrls(), signals, log, frames.http, reachability, frames.clock};

private:
    Managers::PackManager::UrlSettings MakeUrls() const {
        Managers::PackManager::UrlSettings urls;
        urls.UrlPackServer = server.Url("/");
        return urls;
    }
};

// No handler is set for "/", so the server replies with an error. The reply alone proves that
// there is a connection.
TEST_F(NetworkManagerTest, AServerThatAnswersWithAnErrorIsThere) {
    EXPECT_FALSE(manager.IsNetworkAviability());
    ASSERT_TRUE(RunUntil([&] { return manager.IsNetworkAviability(); }));
    EXPECT_EQ(Looks(), 1u);

    // A good state is left alone until something happens.
    for (int i = 0; i < 100; ++i) {
        frames.clock.Advance(1);
        manager.Tick();
    }
    EXPECT_TRUE(manager.IsNetworkAviability());
    EXPECT_EQ(Looks(), 1u);
}

TEST_F(NetworkManagerTest, ASlowAnswerTakesNobodyOffline) {
    ASSERT_TRUE(RunUntil([&] { return manager.IsNetworkAviability(); }));
    // The delay keeps each look open for several frames; a manager that went offline while waiting
    // would be caught in them.
    server.Handle("/", [](auto&) { return TestSupport::HttpServerResponse{.delaySeconds = 0.1}; });
    seen.clear();
    const std::function<void()> causes[] = {
        [&] { manager.ForceCheck(); },
        [&] { signals.Fire(NetworkForceCheckSignal{}); },
        [&] { reachability.Override(Engine::Reachability::Carrier); },
    };
    // Starts at 1 because the first contact above has already logged one "True" line. Each cause
    // must add exactly one, although the check signal is fired again with every frame.
    int answers = 1;
    for (auto& cause : causes) {
        cause();
        ++answers;
        ASSERT_TRUE(RunUntil([&] {
            // Asking again and again changes nothing.
            signals.Fire(NetworkForceCheckSignal{});
            EXPECT_TRUE(manager.IsNetworkAviability());
            return lines.CountOf("[Trace] Current network aviability status: True") == answers;
        }));
    }
    EXPECT_EQ(std::ranges::count(seen, false), 0);
}

TEST_F(NetworkManagerTest, LooksAgainAfterHalfAMinuteWithoutServer) {
    // The reply is cut off at 0, so the request counts as a look but brings no answer.
    server.Handle("/", [](auto&) { return TestSupport::HttpServerResponse{.body = "x", .cutOffAfter = 0}; });
    ASSERT_TRUE(RunUntil([&] { return !seen.empty(); }));
    EXPECT_FALSE(manager.IsNetworkAviability());
    const double before = frames.clock.Time();
    ASSERT_TRUE(RunUntil([&] { return Looks() == 2; }));
    // `before` is read only after the failed look has been announced, so the bound stays a little
    // under the full 30 seconds.
    EXPECT_GT(frames.clock.Time() - before, 29);
}

TEST_F(NetworkManagerTest, AReportedErrorIsSeenByTheListeners) {
    ASSERT_TRUE(RunUntil([&] { return manager.IsNetworkAviability(); }));
    seen.clear();
    signals.Fire(NetworkErrorSignal{});
    // The state turns and the listeners hear of it within Fire, without a Tick, and only once.
    EXPECT_EQ(seen, std::vector<bool>{false});
}

TEST_F(NetworkManagerTest, LooksWhenTheDevicesConnectionChanges) {
    ASSERT_TRUE(RunUntil([&] { return manager.IsNetworkAviability(); }));
    reachability.Override(Engine::Reachability::Carrier);
    // Both conditions are needed: the state was already true before the second look.
    ASSERT_TRUE(RunUntil([&] { return Looks() == 2 && manager.IsNetworkAviability(); }));
}

TEST(UpdateManagerTest, ComparesVersionsAsNumbers) {
    // `answer` is the sign of build against minimum over three parts. 1.4.10 is above 1.4.2
    // because 10 > 2, which a text comparison would get wrong. A part that the minimum lacks and a
    // fourth part don't count, a line break at the end does no harm, and an empty minimum demands
    // nothing. Reading "x" as 0 would give 1 for "1.x.3" instead of -1.
    struct {
        const char* build;
        const char* minimum;
        int answer;
    } const cases[] = {{"1.4.2", "1.5.0", -1},    {"1.4.2", "1.4.2", 0}, {"1.4.2", "1.4", 0},
                       {"1.4.2", "1.4.10\n", -1}, {"2.0.0", "1.9.9", 1}, {"1.4.2.7", "1.4.2.9", 0},
                       {"1.4.2", "1.x.3", -1},    {"1.4.2", "", 0}};
    for (auto& one : cases) {
        EXPECT_EQ(UpdateManager::CompareVersion(one.build, one.minimum), one.answer) << one.minimum;
    }
}

TEST(WebMailSenderTest, PostsTheMailAndLogsWhatGoesWrong) {
    TestSupport::LogLines lines;
    TestSupport::HttpServer server;
    TestSupport::Frames frames;
    server.Handle("/mail", [](auto&) { return TestSupport::HttpServerResponse{.body = "ok"}; });
    // A mail without a subject is not sent, so the server sees just one request below.
    Systems::WebMailSender::SendMail(frames.http, server.Url("/mail"), "", "text");
    Systems::WebMailSender::SendMail(frames.http, server.Url("/mail"), "Rating 1", "a & b");
    ASSERT_TRUE(frames.RunUntil([&] { return lines.CountOf("[Trace] Send feedback email: ok") == 1; }));
    ASSERT_EQ(server.Requests().size(), 1u);
    // Both fields are percent-encoded; a bare "&" in the text would otherwise start a new field.
    EXPECT_EQ(server.Requests()[0].body, "subject=Rating%201&body=a%20%26%20b");

    server.Handle("/full", [](auto&) {
        return TestSupport::HttpServerResponse{.status = 507, .body = "The mailbox is full"};
    });
    Systems::WebMailSender::SendMail(frames.http, server.Url("/full"), "Rating 1", "text");
    ASSERT_TRUE(frames.RunUntil([&] { return lines.CountOf("[Warning] The mailbox is full") == 1; }));
    // An error status logs two warnings: the server's own text and this general line.
    EXPECT_EQ(lines.CountOf("[Warning] Can't send feedback email, because of error."), 1);
}
