#include "game/core/network/NetworkManager.h"

#include "engine/net/Http.h"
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
    _signalBus.Subscribe<NetworkForceCheckSignal>(this, &NetworkManager::OnNetworkForceCheck);
}

void NetworkManager::Tick() {
    const auto reachability = _reachability.Get();
    if (reachability == _lastReachability) return;
    _lastReachability = reachability;
    ForceCheck();
    _signalBus.Fire(NetworkStatusChangedSignal{});
}

void NetworkManager::LateTick() {
    const bool isAskedFor =
        _state == ENetworkState::ForceCheckWithInternet || _state == ENetworkState::ForceCheckWithoutInternet;
    if (isAskedFor || (_state == ENetworkState::Error && _timer.Tick(_clock.DeltaTime()))) ForceCheck();
}

bool NetworkManager::IsNetworkAviability() const {
    return _state == ENetworkState::Aviability || _state == ENetworkState::CheckingWithInternet ||
           _state == ENetworkState::ForceCheckWithInternet;
}

void NetworkManager::ForceCheck() {
    _logSystem.LogTrace("Start check network on url: " + _url);
    _state = _state == ENetworkState::ForceCheckWithInternet ? ENetworkState::CheckingWithInternet
                                                             : ENetworkState::CheckingWithoutInternet;
    _http.Get(_url, _lifetime.GetToken(), [this](const Engine::HttpResult& result) { OnChecked(result); });
}

void NetworkManager::OnChecked(const Engine::HttpResult& result) {
    // A server that answers with an error can be reached.
    const bool isAvailable = result.IsSuccess() || result.failure == Engine::HttpFailure::Status;
    _logSystem.LogTrace(fmt::format("Current network aviability status: {}", isAvailable ? "True" : "False"));
    _state = isAvailable ? ENetworkState::Aviability : ENetworkState::Error;
    _timer.Restart(30);
    _signalBus.Fire(NetworkStatusChangedSignal{});
}

void NetworkManager::OnNetworkError() {
    _state = ENetworkState::Error;
    _signalBus.Fire(NetworkStatusChangedSignal{});
}

void NetworkManager::OnNetworkForceCheck() {
    _state = _state == ENetworkState::Aviability ? ENetworkState::ForceCheckWithInternet
                                                 : ENetworkState::ForceCheckWithoutInternet;
}

}  // namespace Game::Managers::NetworkManager
