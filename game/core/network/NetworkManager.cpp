/*
 * Keeps one flag, whether the pack server can be reached, and tells listeners when it may have
 * changed. Tick decides when to look, ForceCheck sends the request, and OnChecked turns the result
 * into the flag and restarts the wait. An error reported by signal clears the flag without a look.
 */
#include "game/core/network/NetworkManager.h"

#include "engine/time/Clock.h"
#include "game/persistence/packs/UrlSettings.h"
#include "game/shared/LogSystem.h"
#include "game/shared/NetworkSignals.h"

namespace Game::Managers::NetworkManager {

NetworkManager::NetworkManager(const PackManager::UrlSettings& urls, Engine::SignalBus& signalBus,
                               Systems::LogSystem& logSystem, Engine::HttpClient& http,
                               Engine::ReachabilityMonitor& reachability, const Engine::Clock& clock)
    : _url(urls.UrlPackServer),
      _signalBus(signalBus),
      _logSystem(logSystem),
      _http(http),
      _reachability(reachability),
      _clock(clock) {}

void NetworkManager::Initialize() {
    _signalBus.Subscribe<NetworkErrorSignal>(this, &NetworkManager::OnNetworkError);
    _signalBus.Subscribe<NetworkForceCheckSignal>(this, &NetworkManager::ForceCheck);
}

void NetworkManager::Tick() {
    const auto reachability = _reachability.Get();
    if (reachability != _lastReachability) {
        _lastReachability = reachability;
        // What comes of a look through the old connection says nothing about the new one.
        _look.Cancel();
        // The cancel has to come first, because ForceCheck returns at once while a look is busy.
        ForceCheck();
        _signalBus.Fire(NetworkStatusChangedSignal{});
    } else if (!_isAvailable && !_look.IsBusy() && _timer.Tick(_clock.DeltaTime())) {
        // The && skips the timer's Tick while the server answers or a look is under way, so the
        // wait runs down only when offline and idle.
        ForceCheck();
    }
}

void NetworkManager::ForceCheck() {
    if (_look.IsBusy()) return;
    _logSystem.LogTrace("Start check network on url: " + _url);
    _look = _http.Get(_url, _lifetime.GetToken(),
                      [this](const Engine::HttpResult& result) { OnChecked(result); });
}

void NetworkManager::OnChecked(const Engine::HttpResult& result) {
    // A server that answers with an error can be reached.
    _isAvailable = result.IsSuccess() || result.failure == Engine::HttpFailure::Status;
    _logSystem.LogTrace(
        fmt::format("Current network aviability status: {}", _isAvailable ? "True" : "False"));
    // Restarted after a success too: the timer then stands still, and a later error signal leaves
    // the whole 30 seconds before Tick looks again.
    _timer.Restart(30);
    _signalBus.Fire(NetworkStatusChangedSignal{});
}

// A look that is under way goes on and may set the flag again when it ends.
void NetworkManager::OnNetworkError() {
    _isAvailable = false;
    _signalBus.Fire(NetworkStatusChangedSignal{});
}

}  // namespace Game::Managers::NetworkManager
