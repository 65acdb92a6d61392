/*
 * Wraps HTTP requests in promises of text. Download makes one attempt and sorts its failures into
 * two reasons. DownloadUntilSuccess starts a routine that repeats Download until the text arrives
 * or the reason is notFound.
 */
#include "game/shared/AsyncWebRequest.h"

#include <utility>

namespace Game::Systems::AsyncWebRequest {
namespace {

// The address and the promise are taken by value, because the routine outlives the call that
// starts it. The client is held by reference and must live longer.
Engine::Routine Repeat(Engine::HttpClient& http, std::string address, double pauseSeconds,
                       Engine::Promise<std::string> promise) {
    // Ends with the routine, and the request with it.
    Engine::Lifetime life;
    // Resolving or rejecting below settles the promise, and that ends the loop.
    while (promise.IsPending()) {
        auto attempt = Download(http, address, life.GetToken());
        co_await Engine::Until([&] { return !attempt.IsPending(); });
        if (attempt.IsResolved()) {
            promise.Resolve(attempt.GetValue());
        } else if (attempt.GetRejection().text == notFound) {
            promise.Reject(std::string(notFound));
        } else {
            // Only a network error leads here; the next attempt starts after the pause.
            co_await Engine::RealSeconds(pauseSeconds);
        }
    }
}

}  // namespace

Engine::Promise<std::string> Download(Engine::HttpClient& http, const std::string& address,
                                      const Engine::Lifetime::Token& owner, double timeoutSeconds) {
    Engine::Promise<std::string> promise;
    http.Get(
        address, owner,
        [promise](const Engine::HttpResult& result) {
            if (result.IsSuccess()) return promise.Resolve(result.body);
            // Any failure other than a network one counts as notFound, and so ends the repeating.
            bool isSilent = result.failure == Engine::HttpFailure::Network;
            promise.Reject(std::string(isSilent ? networkError : notFound));
        },
        timeoutSeconds);
    return promise;
}

Engine::Promise<std::string> DownloadUntilSuccess(Engine::HttpClient& http, Engine::RoutineRunner& runner,
                                                  const std::string& address,
                                                  const Engine::Lifetime::Token& owner, double pauseSeconds) {
    Engine::Promise<std::string> promise;
    runner.Start(Repeat(http, address, pauseSeconds, promise), owner);
    return promise;
}

}  // namespace Game::Systems::AsyncWebRequest
