#pragma once

#include <deque>
#include <filesystem>

#include "engine/assets/Assets.h"
#include "engine/async/RoutineRunner.h"
#include "engine/container/Hooks.h"
#include "game/persistence/packs/loading/IPackLoader.h"

namespace Game::Managers::PackManager {

// The queue that both kinds of loaders work through. The collector owns the packs and withdraws them before
// they go.
class PackLoader : public IPackLoader, public Engine::IDisposable {
public:
    void Load(LevelPack& pack) override;
    void Remove(LevelPack& pack) override;
    bool IsLoading() const override { return _isLoading; }
    void Dispose() override { _loading.Stop(); }

    // Whether the pack waits or is being loaded.
    bool Contains(const LevelPack& pack) const;

protected:
    explicit PackLoader(Engine::RoutineRunner& runner) : _runner(runner) {}

    // Stopped when the pack is withdrawn.
    virtual Engine::Routine LoadPack(LevelPack& pack) = 0;

private:
    void StartLoading();
    Engine::Routine Loading();

    Engine::RoutineRunner& _runner;
    // The first one is being loaded.
    std::deque<LevelPack*> _currentLoadingLevelPacks;
    bool _isLoading = false;
    int _withdrawals = 0;
    Engine::RoutineHandle _loading;
    Engine::Lifetime _lifetime;
};

// A bundle that is being opened. Nobody has taken it when this ends: it is closed again.
class OpeningBundle final {
public:
    OpeningBundle(Engine::Assets& assets, const std::filesystem::path& file) : _load(assets.Open(file)) {}
    OpeningBundle(const OpeningBundle&) = delete;
    OpeningBundle& operator=(const OpeningBundle&) = delete;
    ~OpeningBundle();

    const Engine::AsyncOperation& Operation() const { return _load; }
    bool IsOpen() const { return _load.Result() != nullptr; }
    Engine::BundlePtr Take();

private:
    Engine::AsyncResult<Engine::BundlePtr> _load;
    bool _isTaken = false;
};

}  // namespace Game::Managers::PackManager
