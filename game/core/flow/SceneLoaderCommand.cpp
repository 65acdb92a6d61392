/*
 * Carries out one scene switch as a chain of step objects: cover the screen, announce the unload,
 * load, uncover. `SceneLoaderCommand::Tick` starts a step, ticks it until it is complete or has
 * failed, then makes the next. The load step does the real work: it has `SceneManager` unload the
 * old scene, releases unused assets, waits for the level settings and then asks `SceneManager` for
 * the new scene. A failure leads straight to the end, without the uncovering.
 */
#include "game/core/flow/SceneLoaderCommand.h"

#include "engine/assets/Assets.h"
#include "game/core/flow/FadeManager.h"
#include "game/core/flow/LevelSettingsManager.h"
#include "game/core/flow/SceneManager.h"
#include "game/persistence/packs/ILevelScenes.h"
#include "game/shared/LoadingSignals.h"
#include "game/shared/SceneSignals.h"

namespace Game::Managers::SceneManager {
namespace {

// Serves both ends of a switch: alpha 1 covers the screen, alpha 0 uncovers it.
class CommandStateFade final : public ISceneLoaderCommandState {
public:
    CommandStateFade(FadeManager::FadeManager& fadeManager, float alpha)
        : _fadeManager(fadeManager), _alpha(alpha) {}
    void Start() override { _fadeManager.SetAlpha(_alpha); }
    bool IsComplete() const override { return _fadeManager.IsFadeCompleted(); }

private:
    FadeManager::FadeManager& _fadeManager;
    float _alpha;
};

// Only announces that the scene is going; the load step unloads it. As the command moves on with
// its next tick, the signal goes out at least one tick before the unloading.
class CommandStateUnload final : public ISceneLoaderCommandState {
public:
    explicit CommandStateUnload(Engine::SignalBus& signalBus) : _signalBus(signalBus) {}
    void Start() override { _signalBus.Fire(SceneUnloadSignal{}); }
    bool IsComplete() const override { return true; }

private:
    Engine::SignalBus& _signalBus;
};

// Releases what the old scene leaves behind before the new one is loaded, so that the two are never held
// together.
class CommandStateLoad final : public ISceneLoaderCommandState {
public:
    CommandStateLoad(const SceneTarget& target, const SceneCallback& callback, SceneManager& sceneManager,
                     PackManager::ICommonAssets& commonAssets,
                     const LevelSettingsManager::LevelSettingsManager& levelSettings, Engine::Assets& assets,
                     Engine::SignalBus& signalBus)
        : _target(target),
          _callback(callback),
          _sceneManager(sceneManager),
          _commonAssets(commonAssets),
          _levelSettings(levelSettings),
          _assets(assets),
          _signalBus(signalBus) {}

    void Start() override {
        if (auto unload = _sceneManager.UnloadCurrentScene()) {
            // The callback holds `this`, so it is tied to the step's own lifetime and is dropped
            // if the step is destroyed first.
            unload->OnCompleted([this] { CleanUp(); }, _lifetime.GetToken());
        } else {
            CleanUp();
        }
        _signalBus.Fire(UI::LoadingLevelStartedSignal{_load});
    }

    // Polls until the old scene is gone, the cleanup is done and no settings are on their way,
    // then asks for the new scene once. `_cleanup` stays empty while the unload is still running.
    void Tick() override {
        // A level reads its settings when it comes up.
        if (!_cleanup || !_cleanup->IsDone() || _levelSettings.IsLoading() || _hasBegun) return;
        // Raised before the checks below, so that `HasFailed` can tell a load that could not be
        // started from one whose turn has not come.
        _hasBegun = true;
        // Failed settings stop only a switch to a level; a scene reached by its name alone is
        // loaded all the same.
        if (_levelSettings.HasFailed() && _target.Level) return;
        _load = _sceneManager.SetCurrentScene(_target, _callback);
    }

    // The scene alone is not enough: the screen stays covered until the common assets are ready
    // too.
    bool IsComplete() const override { return _load && _load->IsDone() && _commonAssets.IsReady(); }
    // Begun with an empty `_load` means that the settings failed or that `SetCurrentScene` found
    // no scene for the level.
    bool HasFailed() const override { return _hasBegun && (!_load || _load->HasFailed()); }

private:
    void CleanUp() {
        // Makes `LevelSettingsManager` load again. It is fired before `_cleanup` is set, and
        // `Tick` waits for `_cleanup`, so the settings are asked for before `IsLoading` is looked
        // at.
        _signalBus.Fire(UI::LoadingLevelPrepareSignal{});
        _cleanup = _assets.ReleaseUnused();
    }

    SceneTarget _target;
    SceneCallback _callback;
    SceneManager& _sceneManager;
    PackManager::ICommonAssets& _commonAssets;
    const LevelSettingsManager::LevelSettingsManager& _levelSettings;
    Engine::Assets& _assets;
    Engine::SignalBus& _signalBus;
    std::optional<Engine::AsyncOperation> _cleanup;
    std::optional<Engine::AsyncOperation> _load;
    bool _hasBegun = false;
    // Declared last and so destroyed first: the unload callback is cut off before the members it
    // uses are gone.
    Engine::Lifetime _lifetime;
};

}  // namespace

SceneLoaderCommand::SceneLoaderCommand(SceneTarget target, SceneCallback callback, SceneManager& sceneManager,
                                       FadeManager::FadeManager& fadeManager,
                                       PackManager::ICommonAssets& commonAssets,
                                       const LevelSettingsManager::LevelSettingsManager& levelSettings,
                                       Engine::Assets& assets, Engine::SignalBus& signalBus)
    : _target(std::move(target)),
      _callback(std::move(callback)),
      _sceneManager(sceneManager),
      _fadeManager(fadeManager),
      _commonAssets(commonAssets),
      _levelSettings(levelSettings),
      _assets(assets),
      _signalBus(signalBus) {}

SceneLoaderCommand::~SceneLoaderCommand() = default;

// Advances by one step at most in a call. The first call finds no step object and goes from
// Initialized (0) to FadeIn (1); completing FadeOut (4) gives Finished (5), which has no object.
void SceneLoaderCommand::Tick() {
    if (IsComplete()) return;
    if (_stateEntity) {
        _stateEntity->Tick();
        _hasFailed = _stateEntity->HasFailed();
        if (!_hasFailed && !_stateEntity->IsComplete()) return;
    }
    // Counting up relies on the values of `EState` being consecutive and in the order of the
    // steps.
    _state = _hasFailed ? EState::Finished : static_cast<EState>(static_cast<int>(_state) + 1);
    // The assignment destroys the step before, and with it the lifetime of its callbacks.
    _stateEntity = CreateState(_state);
    if (_stateEntity) _stateEntity->Start();
}

std::unique_ptr<ISceneLoaderCommandState> SceneLoaderCommand::CreateState(EState state) const {
    switch (state) {
        case EState::FadeIn:
            return std::make_unique<CommandStateFade>(_fadeManager, 1.f);
        case EState::Unload:
            return std::make_unique<CommandStateUnload>(_signalBus);
        case EState::Load:
            return std::make_unique<CommandStateLoad>(_target, _callback, _sceneManager, _commonAssets,
                                                      _levelSettings, _assets, _signalBus);
        case EState::FadeOut:
            return std::make_unique<CommandStateFade>(_fadeManager, 0.f);
        case EState::Initialized:
        case EState::Finished:
            break;
    }
    return nullptr;
}

}  // namespace Game::Managers::SceneManager
