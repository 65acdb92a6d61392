/*
 * Keeps the numbers of the packs being downloaded, as told by signals, and holds the screen awake
 * while there are some. Started adds a number, loaded and stopped take one away, and each of them
 * ends in CheckScreenState. Nothing happens before Initialize has subscribed.
 */
#include "game/persistence/packs/loading/ScreenUnsleepHandler.h"

#include <algorithm>

#include "engine/platform/Window.h"
#include "game/persistence/packs/PackSignals.h"
#include "game/shared/LogSystem.h"

namespace Game::Managers::PackManager {

using namespace Signals;

ScreenUnsleepHandler::ScreenUnsleepHandler(Engine::Window* window, Engine::SignalBus& signalBus,
                                           const Systems::LogSystem& logSystem)
    : _window(window), _signalBus(signalBus), _logSystem(logSystem) {}

void ScreenUnsleepHandler::Initialize() {
    _signalBus.Subscribe<StartedLoadingLevelPackSignal>(this, &ScreenUnsleepHandler::OnStartedLoading);
    _signalBus.Subscribe<LoadedLevelPackSignal>(this, &ScreenUnsleepHandler::OnLoaded);
    _signalBus.Subscribe<StoppedLoadingLevelPackSignal>(this, &ScreenUnsleepHandler::OnStopped);
}

void ScreenUnsleepHandler::OnStartedLoading(const StartedLoadingLevelPackSignal& signal) {
    _loadingPacks.push_back(signal.Number);
    CheckScreenState();
}

void ScreenUnsleepHandler::OnLoaded(const LoadedLevelPackSignal& signal) {
    Forget(signal.Number);
}

void ScreenUnsleepHandler::OnStopped(const StoppedLoadingLevelPackSignal& signal) {
    Forget(signal.Number);
}

void ScreenUnsleepHandler::Forget(int number) {
    const auto pack = std::find(_loadingPacks.begin(), _loadingPacks.end(), number);
    // The number can be missing: the offline loader fires LoadedLevelPackSignal without a started
    // signal before it. Erasing the end iterator would be undefined behaviour.
    if (pack != _loadingPacks.end()) _loadingPacks.erase(pack);
    CheckScreenState();
}

void ScreenUnsleepHandler::CheckScreenState() const {
    // With packs 2 and 3 in the list, the end of 2 leaves the screen awake; only the end of 3 lets
    // it sleep.
    const bool isAwake = !_loadingPacks.empty();
    if (_window) _window->KeepAwake(isAwake);
    _logSystem.LogTrace(isAwake ? "Screen never sleep" : "Screen can sleep");
}

}  // namespace Game::Managers::PackManager
