/*
 * Downloads a list of text files side by side and keeps each text under its id. A failed download
 * leaves its id absent and does not hold up the others.
 */
#include "game/shared/FilePrefetcher.h"

#include "game/shared/AsyncWebRequest.h"

namespace Game::Systems {

Engine::Promise<> FilePrefetcher::PreFetch(
    const std::vector<std::pair<std::string, std::string>>& addressesAndIds) {
    constexpr double timeoutSeconds = 10;
    std::vector<Engine::Promise<>> downloads;
    for (const auto& [address, id] : addressesAndIds) {
        // If an id occurs twice, emplace keeps the text that arrived first.
        auto download = AsyncWebRequest::Download(_http, address, _lifetime.GetToken(), timeoutSeconds);
        auto stored =
            download.Then([this, id = id](const std::string& text) { _prefetchedFiles.emplace(id, text); },
                          _lifetime.GetToken());
        // Readers do without what could not be fetched.
        downloads.push_back(stored.Catch([] {}));
    }
    // Failures were caught one by one above, so one of them does not reject the whole.
    return Engine::Promise<>::All(downloads).Then([] {});
}

}  // namespace Game::Systems
