#pragma once

#include <map>
#include <string>
#include <utility>
#include <vector>

#include "engine/async/Promise.h"
#include "engine/net/Http.h"

namespace Game::Systems {

// Text files that are fetched while the game starts, for readers that come up later. Whoever starts the
// application owns it and offers it to the root context.
class FilePrefetcher final {
public:
    explicit FilePrefetcher(Engine::HttpClient& http) : _http(http) {}

    // Fetches each address under its id. The promise resolves when all have ended, one way or the other.
    Engine::Promise<> PreFetch(const std::vector<std::pair<std::string, std::string>>& addressesAndIds);

    bool IsPreFetched(const std::string& id) const { return _prefetchedFiles.count(id) > 0; }
    // Throws std::out_of_range unless it is there.
    const std::string& GetPreFetched(const std::string& id) const { return _prefetchedFiles.at(id); }

private:
    Engine::HttpClient& _http;
    std::map<std::string, std::string> _prefetchedFiles;
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Systems
