/*
 * Forwards both comics requests to one IComicsProvider and keeps no cache or state of its own;
 * whether and when a callback runs is up to the provider.
 */
#pragma once

#include <utility>

#include "game/persistence/packs/IComicsProvider.h"

namespace Game::Managers::ComicsManager {

// Where the menu asks for comics.
class ComicsManager final {
public:
    explicit ComicsManager(IComicsProvider& comicsProvider) : _comicsProvider(comicsProvider) {}

    void GetComicsForNameAsync(const std::string& comics, const Engine::Lifetime::Token& owner,
                               IComicsProvider::ComicsCallback callback) {
        _comicsProvider.GetComicsForNameAsync(comics, owner, std::move(callback));
    }
    void GetComicsForLevelAsync(int level, const Engine::Lifetime::Token& owner,
                                IComicsProvider::ComicsCallback callback) {
        _comicsProvider.GetComicsForLevelAsync(level, owner, std::move(callback));
    }

private:
    // Not owned: the provider must outlive this object.
    IComicsProvider& _comicsProvider;
};

}  // namespace Game::Managers::ComicsManager
