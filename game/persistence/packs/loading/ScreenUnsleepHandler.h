#pragma once

#include <vector>

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "engine/signals/SignalBus.h"
#include "game/shared/Forward.h"

namespace Game::Managers::PackManager {

namespace Signals {
struct LoadedLevelPackSignal;
struct StartedLoadingLevelPackSignal;
struct StoppedLoadingLevelPackSignal;
}  // namespace Signals

// Keeps the screen awake while a level pack is being downloaded.
class ScreenUnsleepHandler final : public Engine::IInitializable {
public:
    // `window`: null where there is no screen.
    ScreenUnsleepHandler(Engine::Window* window, Engine::SignalBus& signalBus,
                         const Systems::LogSystem& logSystem);

    void Initialize() override;

private:
    void OnStartedLoading(const Signals::StartedLoadingLevelPackSignal& signal);
    void OnLoaded(const Signals::LoadedLevelPackSignal& signal);
    void OnStopped(const Signals::StoppedLoadingLevelPackSignal& signal);
    void Forget(int number);
    void CheckScreenState() const;

    Engine::Window* _window;
    Engine::SignalBus& _signalBus;
    const Systems::LogSystem& _logSystem;
    std::vector<int> _loadingPacks;
};

}  // namespace Game::Managers::PackManager
