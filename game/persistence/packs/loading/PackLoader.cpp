/*
 * Works through a queue of packs with one routine that loads the front pack and takes it off only
 * after LoadPack has ended. Load starts that routine when the queue was empty, and Remove of the
 * front pack stops it and starts another for the rest.
 */
#include "game/persistence/packs/loading/PackLoader.h"

#include <algorithm>

namespace Game::Managers::PackManager {

bool PackLoader::Contains(const LevelPack& pack) const {
    return std::find(_currentLoadingLevelPacks.begin(), _currentLoadingLevelPacks.end(), &pack) !=
           _currentLoadingLevelPacks.end();
}

void PackLoader::Load(LevelPack& pack) {
    _currentLoadingLevelPacks.push_back(&pack);
    // With more than one entry the routine is already under way and will reach this pack by
    // itself.
    if (_currentLoadingLevelPacks.size() == 1) StartLoading();
}

void PackLoader::Remove(LevelPack& pack) {
    if (!Contains(pack)) return;
    const bool isBeingLoaded = _currentLoadingLevelPacks.front() == &pack;
    std::erase(_currentLoadingLevelPacks, &pack);
    if (!isBeingLoaded) return;
    // Remove can be called from within LoadPack, through a signal. The changed count then keeps
    // the old routine from popping the front, which may be the next pack.
    ++_withdrawals;
    _loading.Stop();
    _isLoading = false;
    if (!_currentLoadingLevelPacks.empty()) StartLoading();
}

void PackLoader::StartLoading() {
    _isLoading = true;
    _loading = _runner.Start(Loading(), _lifetime.GetToken());
}

Engine::Routine PackLoader::Loading() {
    while (!_currentLoadingLevelPacks.empty()) {
        const int withdrawals = _withdrawals;
        co_await LoadPack(*_currentLoadingLevelPacks.front());
        // Whoever hears that the pack is there may have withdrawn it.
        if (withdrawals != _withdrawals) co_return;
        _currentLoadingLevelPacks.pop_front();
    }
    _isLoading = false;
}

OpeningBundle::~OpeningBundle() {
    if (_isTaken) return;
    // The opening may still be under way here, so the callback keeps its own copy of the result
    // and unloads the bundle once it arrives.
    _load.OnCompleted(
        [load = _load] {
            if (load.Result()) load.Result()->Unload();
        },
        {});
}

Engine::BundlePtr OpeningBundle::Take() {
    _isTaken = true;
    return _load.Result();
}

}  // namespace Game::Managers::PackManager
