/*
 * Runs HttpClient against a local HttpServer and looks at what reaches the completions. Requests
 * only make progress while the client is updated, so the fixture steps it in a loop as a game
 * would; Keep gathers the results and Finish waits for one and hands it out. The tests cover the
 * kinds of failure, escaping, cancelling, downloads to disk and the number of connections.
 */
#include "engine/net/Http.h"

#include <gtest/gtest.h>

#include <chrono>
#include <thread>

#include "engine/data/Files.h"
#include "tests/support/FullDisk.h"
#include "tests/support/HttpServer.h"
#include "tests/support/TemporaryFolder.h"

using namespace Engine;

class HttpTest : public testing::Test {
protected:
    // Steps the client as a game would, until the condition holds.
    template <class Condition>
    bool UpdateUntil(Condition condition, double seconds = 10) {
        // Gives up after the given seconds, so that a lost answer fails a test instead of hanging
        // it. The steady clock keeps changes of the system time out of this.
        const auto end = std::chrono::steady_clock::now() + std::chrono::duration<double>(seconds);
        while (!condition() && std::chrono::steady_clock::now() < end) {
            client.Update();
            std::this_thread::sleep_for(std::chrono::microseconds(200));
        }
        return condition();
    }
    HttpClient::Completion Keep() {
        // Captures the fixture, so the results have to be taken from the same test that made the
        // request.
        return [this](const HttpResult& answer) { results.push_back(answer); };
    }
    HttpResult Finish() {
        EXPECT_TRUE(UpdateUntil([&] { return !results.empty(); }));
        // Empties the list, so that the next Finish waits for a new answer instead of finding an
        // old one. If nothing came, the default result lets the test go on after the failure noted
        // above.
        return results.empty() ? HttpResult() : std::exchange(results, {}).front();
    }

    // Members are destroyed in reverse order: the client goes before the server it talks to and
    // the folder it writes to.
    TestSupport::TemporaryFolder folder;
    TestSupport::HttpServer server;
    HttpClient client;
    Lifetime owner;
    std::vector<HttpResult> results;
};

TEST_F(HttpTest, TellsAnswersErrorsAndSilenceApart) {
    server.Handle("/text", [](auto&) { return TestSupport::HttpServerResponse{.body = "1.5.0\n"}; });
    server.Handle("/moved", [this](auto&) {
        return TestSupport::HttpServerResponse{.status = 302,
                                               .headers = "Location: " + server.Url("/text") + "\r\n"};
    });
    // Leads to itself, so the client has to give up by its own limit on redirects. The Location is
    // relative here and absolute in "/moved"; both forms have to be understood.
    server.Handle("/loop", [](auto&) {
        return TestSupport::HttpServerResponse{.status = 302, .headers = "Location: /loop\r\n"};
    });
    // A redirect must not lead from HTTP to a local file; asking for such a file directly is
    // refused in the same way below.
    server.Handle("/local", [](auto&) {
        return TestSupport::HttpServerResponse{.status = 302,
                                               .headers = "Location: file:///etc/hostname\r\n"};
    });
    server.Handle("/broken",
                  [](auto&) { return TestSupport::HttpServerResponse{.status = 503, .body = "sorry"}; });
    // Only 4 of the 10 bytes arrive. The result must be a network failure without a body, not a
    // short success.
    server.Handle("/cut", [](auto&) {
        return TestSupport::HttpServerResponse{.body = "half of it", .cutOffAfter = 4};
    });
    server.Handle("/late", [](auto&) { return TestSupport::HttpServerResponse{.delaySeconds = 30}; });
    struct {
        std::string url;
        HttpFailure failure;
        int status;
        std::string body;
    } const cases[] = {
        {server.Url("/text"), HttpFailure::None, 200, "1.5.0\n"},
        {server.Url("/moved"), HttpFailure::None, 200, "1.5.0\n"},
        {server.Url("/missing"), HttpFailure::Status, 404, ""},
        {server.Url("/broken"), HttpFailure::Status, 503, ""},
        {server.Url("/cut"), HttpFailure::Network, 0, ""},
        {server.Url("/late"), HttpFailure::Network, 0, ""},
        {server.Url("/loop"), HttpFailure::Network, 0, ""},
        {"http://127.0.0.1:1/", HttpFailure::Network, 0, ""},
        {server.Url("/local"), HttpFailure::Other, 0, ""},
        {"file:///etc/hostname", HttpFailure::Other, 0, ""},
        {"", HttpFailure::Other, 0, ""},
    };
    for (const auto& expected : cases) {
        // "/late" answers after 30 seconds, but Finish waits no longer than 10, so it is the limit
        // of 0.3 seconds that has to end this request.
        client.Get(expected.url, owner.GetToken(), Keep(), expected.url == server.Url("/late") ? 0.3 : 30);
        // Holds for the empty address as well: even a request that cannot start reports its
        // failure in a later Update, so callers never see a completion before Get has returned.
        EXPECT_TRUE(results.empty()) << "completed inside the call";
        const HttpResult result = Finish();
        EXPECT_EQ(result.failure, expected.failure) << expected.url << ": " << result.message;
        EXPECT_EQ(result.status, expected.status) << expected.url;
        EXPECT_EQ(result.body, expected.body) << expected.url;
    }
}

TEST_F(HttpTest, PostsFormsEscaped) {
    server.Handle("/mail", [](auto&) { return TestSupport::HttpServerResponse{.body = "sent"}; });
    client.Post(server.Url("/mail"), {{"subject", "a&b=c"}, {"body", "Привет +1"}}, owner.GetToken(), Keep());
    EXPECT_EQ(Finish().body, "sent");
    ASSERT_EQ(server.Requests().size(), 1u);
    EXPECT_EQ(server.Requests()[0].method, "POST");
    // A space becomes %20 and a real plus %2B, so the two stay apart; each Cyrillic letter becomes
    // its two UTF-8 bytes. The fields keep the order in which they were given.
    EXPECT_EQ(server.Requests()[0].body,
              "subject=a%26b%3Dc&body=%D0%9F%D1%80%D0%B8%D0%B2%D0%B5%D1%82%20%2B1");
}

TEST_F(HttpTest, DropsRequestsWithTheirOwner) {
    server.Handle("/text", [](auto&) { return TestSupport::HttpServerResponse{.body = "x"}; });
    Lifetime other;
    const HttpRequest dropped = client.Get(server.Url("/text"), other.GetToken(), Keep());
    other.End();
    EXPECT_FALSE(dropped.IsBusy());
    // A token whose owner has already ended starts nothing.
    EXPECT_FALSE(client.Get(server.Url("/text"), other.GetToken(), Keep()).IsBusy());
    // The condition never holds, so this just steps the client for 0.05 seconds, time enough for
    // an unwanted answer to show up.
    UpdateUntil([] { return false; }, 0.05);
    EXPECT_TRUE(results.empty());
}

TEST_F(HttpTest, ACompletionCanCancelWhatCameWithIt) {
    server.Handle("/text", [](auto&) { return TestSupport::HttpServerResponse{.body = "x"}; });
    std::vector<HttpRequest> requests;
    for (int i = 0; i < 5; ++i) {
        requests.push_back(client.Get(server.Url("/text"), owner.GetToken(), [&](const HttpResult& result) {
            // Cancels all five, the one being completed included. Its result is still used
            // afterwards, so cancelling must not destroy it. The list is full by then, since
            // completions do not run inside Get.
            for (HttpRequest& request : requests) request.Cancel();
            results.push_back(result);
        }));
    }
    Finish();
    UpdateUntil([] { return false; }, 0.05);
    EXPECT_TRUE(results.empty()) << "the others were cancelled";
}

TEST_F(HttpTest, DownloadsAppearWholeAndShowTheirProgress) {
    const std::string pack(300'000, 'p');
    server.Handle("/pack", [&](auto&) {
        // The pause after each chunk stretches the transfer, so that the test can look at it half
        // done.
        return TestSupport::HttpServerResponse{.body = pack, .secondsPerChunk = 0.002};
    });
    // Neither folder of this path exists yet; the download has to create them.
    const auto file = folder / "linux" / "levelpack2";
    HttpRequest request = client.Download(server.Url("/pack"), file, owner.GetToken(), Keep());
    ASSERT_TRUE(UpdateUntil([&] { return request.Progress().received > 0; }));
    EXPECT_TRUE(request.IsBusy());
    EXPECT_EQ(request.Progress().total, 300'000);
    EXPECT_LT(request.Progress().Percentage(), 100);
    // Bytes have arrived, but nothing may stand under the final name until the file is whole.
    EXPECT_FALSE(std::filesystem::exists(file));
    EXPECT_TRUE(Finish().IsSuccess());
    EXPECT_EQ(request.Progress().Percentage(), 100);
    EXPECT_EQ(Files::Read(file), pack);
    // One entry means that no partial file is left beside the finished one.
    EXPECT_EQ(Files::List(file.parent_path()).size(), 1u);
}

TEST_F(HttpTest, FailedDownloadsLeaveTheOldFile) {
    const std::string pack(300'000, 'p');
    const auto file = folder / "levelpack2";
    ASSERT_TRUE(Files::Write(file, "old"));
    server.Handle("/pack", [&](auto&) { return TestSupport::HttpServerResponse{.body = pack}; });
    server.Handle(
        "/cut", [&](auto&) { return TestSupport::HttpServerResponse{.body = pack, .cutOffAfter = 100'000}; });

    client.Download(server.Url("/cut"), file, owner.GetToken(), Keep());
    EXPECT_EQ(Finish().failure, HttpFailure::Network);
    client.Download(server.Url("/missing"), file, owner.GetToken(), Keep());
    EXPECT_EQ(Finish().failure, HttpFailure::Status);
    {
        // Room for 50,000 of the 300,000 bytes, so writing fails midway. The block gives the room
        // back before the next case.
        TestSupport::FullDisk disk(50'000);
        client.Download(server.Url("/pack"), file, owner.GetToken(), Keep());
        EXPECT_EQ(Finish().failure, HttpFailure::File);
    }
    // A regular file stands where this path needs a folder, so the target cannot be created.
    client.Download(server.Url("/pack"), file / "below a file", owner.GetToken(), Keep());
    EXPECT_EQ(Finish().failure, HttpFailure::File);
    client.Download(server.Url("/pack"), file, owner.GetToken(), Keep()).Cancel();
    // Gives the client a step after the cancelling, before the folder is searched for leftovers.
    client.Update();

    EXPECT_EQ(Files::Read(file), "old");
    EXPECT_EQ(Files::List(folder.Path()).size(), 1u);
}

TEST_F(HttpTest, DownloadsTakeNoMoreThanTheyMay) {
    const std::string body(300'000, 'x');
    server.Handle("/file", [&](auto&) { return TestSupport::HttpServerResponse{.body = body}; });
    // One byte less than the body. The last download of this test allows exactly 300,000 and
    // succeeds, so the limit itself is still allowed.
    client.Download(server.Url("/file"), folder / "file", owner.GetToken(), Keep(), {.mostBytes = 299'999});
    EXPECT_EQ(Finish().failure, HttpFailure::Other);

    std::int64_t asked = 0;
    const auto hasNoRoom = [&](std::int64_t bytes) {
        asked = bytes;
        return false;
    };
    const auto request = client.Download(server.Url("/file"), folder / "file", owner.GetToken(), Keep(),
                                         {.hasRoom = hasNoRoom});
    EXPECT_EQ(Finish().failure, HttpFailure::File);
    EXPECT_EQ(asked, 300'000);
    // The question about room comes before any of the body is taken, with the full size, and a
    // refusal leaves no file behind.
    EXPECT_EQ(request.Progress().received, 0);
    EXPECT_TRUE(std::filesystem::is_empty(folder.Path()));

    client.Download(server.Url("/file"), folder / "file", owner.GetToken(), Keep(), {.mostBytes = 300'000});
    EXPECT_TRUE(Finish().IsSuccess());
}

TEST_F(HttpTest, OpensAtMostTwentyConnectionsToAHost) {
    server.Handle("/slow", [](auto&) { return TestSupport::HttpServerResponse{.delaySeconds = 0.05}; });
    // More requests than connections: those beyond the limit have to wait their turn and still
    // succeed.
    for (int i = 0; i < 50; ++i) client.Get(server.Url("/slow"), owner.GetToken(), Keep());
    EXPECT_TRUE(UpdateUntil([&] { return results.size() == 50; }));
    for (const HttpResult& result : results) EXPECT_TRUE(result.IsSuccess()) << result.message;
    // Shows that requests do run side by side; one connection after another would pass the upper
    // limit too.
    EXPECT_GT(server.MostConnections(), 5);
    // A connection that the client has closed may still count here for a moment.
    EXPECT_LE(server.MostConnections(), 25);
}
