/*
 * Checks downloads against a test HTTP server: how they fail, how they are repeated and how a
 * prefetch deals with a missing file. Each test registers handlers, starts its requests and then
 * calls RunUntil, which drives the client and the routines until the results have settled.
 */
#include "game/shared/AsyncWebRequest.h"

#include <gtest/gtest.h>

#include <thread>

#include "engine/time/Clock.h"
#include "game/shared/FilePrefetcher.h"
#include "tests/support/HttpServer.h"

using namespace Game::Systems;

class AsyncWebRequestTest : public testing::Test {
protected:
    // Frames of one second each for the game, as short as the transfers allow.
    bool RunUntil(const std::function<bool()>& condition) {
        // The bound makes a hanging transfer fail the test instead of blocking it: 5000 rounds are
        // 5000 seconds for the game but, at one millisecond of sleep each, only some seconds in
        // reality.
        for (int i = 0; i < 5000 && !condition(); ++i) {
            _clock.Advance(1);
            http.Update();
            runner.Step();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return condition();
    }

    TestSupport::HttpServer server;
    Engine::HttpClient http;

private:
    // Declared ahead of runner, which is built from it; the order of the members decides.
    Engine::Clock _clock{0};

protected:
    Engine::RoutineRunner runner{_clock};
    Engine::Lifetime life;
};

TEST_F(AsyncWebRequestTest, TellsAMissingFileFromAMissingAnswer) {
    server.Handle("/empty", [](auto&) { return TestSupport::HttpServerResponse{}; });
    // The answer would take 30 seconds while the request below allows 0.1, so it ends as a network
    // error.
    server.Handle("/slow", [](auto&) { return TestSupport::HttpServerResponse{.delaySeconds = 30}; });
    auto empty = AsyncWebRequest::Download(http, server.Url("/empty"), life.GetToken());
    auto missing = AsyncWebRequest::Download(http, server.Url("/missing"), life.GetToken());
    auto slow = AsyncWebRequest::Download(http, server.Url("/slow"), life.GetToken(), 0.1);
    ASSERT_TRUE(RunUntil([&] { return !empty.IsPending() && !missing.IsPending() && !slow.IsPending(); }));
    EXPECT_TRUE(empty.IsResolved());
    EXPECT_EQ(missing.GetRejection().text, AsyncWebRequest::notFound);
    EXPECT_EQ(slow.GetRejection().text, AsyncWebRequest::networkError);
}

TEST_F(AsyncWebRequestTest, AsksAgainUntilAnAnswerComes) {
    std::atomic<int> calls = 0;
    server.Handle("/file", [&](auto&) {
        TestSupport::HttpServerResponse response{.body = "text"};
        // The first two answers break off early and the third is whole, so the download succeeds
        // at the third call.
        if (++calls < 3) response.cutOffAfter = 1;
        return response;
    });
    auto file = AsyncWebRequest::DownloadUntilSuccess(http, runner, server.Url("/file"), life.GetToken(), 60);
    auto missing =
        AsyncWebRequest::DownloadUntilSuccess(http, runner, server.Url("/missing"), life.GetToken(), 60);
    ASSERT_TRUE(RunUntil([&] { return !file.IsPending() && !missing.IsPending(); }));
    EXPECT_EQ(file.GetValue(), "text");
    EXPECT_EQ(missing.GetRejection().text, AsyncWebRequest::notFound);
}

TEST_F(AsyncWebRequestTest, PrefetchEndsWithWhatCouldBeFetched) {
    server.Handle("/ab.json", [](auto&) { return TestSupport::HttpServerResponse{.body = "{}"}; });
    FilePrefetcher prefetcher(http);
    // No handler exists for sale.json; done still resolves, and ab.json alone counts as fetched.
    auto done =
        prefetcher.PreFetch({{server.Url("/ab.json"), "ab.json"}, {server.Url("/sale.json"), "sale.json"}});
    ASSERT_TRUE(RunUntil([&] { return !done.IsPending(); }));
    EXPECT_TRUE(done.IsResolved());
    EXPECT_EQ(prefetcher.GetPreFetched("ab.json"), "{}");
    EXPECT_FALSE(prefetcher.IsPreFetched("sale.json"));
}
