#pragma once

#include <span>
#include <string>

#include "engine/container/Hooks.h"
#include "engine/net/Reachability.h"
#include "engine/signals/SignalBus.h"
#include "game/shared/INetworkManager.h"
#include "game/shared/helpers/Timer.h"

namespace Engine {
class Clock;
class HttpClient;
struct HttpResult;
}  // namespace Engine
namespace Game::Managers::PackManager {
struct UrlSettings;
}
namespace Game::Systems {
class LogSystem;
}

namespace Game::Managers::NetworkManager {

enum class ENetworkState : int {
    // The last look reached the server.
    Aviability = 0,
    // Looking again, by request, after a look that reached it.
    CheckingWithInternet = 1,
    CheckingWithoutInternet = 2,
    // A look by request is due; the server was within reach or not.
    ForceCheckWithInternet = 3,
    ForceCheckWithoutInternet = 4,
    Error = 5,
};

// Looks whether the pack server answers: when the device's connection changes, on request, and every half
// minute as long as it does not. Each look ends with a NetworkStatusChangedSignal.
class NetworkManager final : public INetworkManager,
                             public Engine::IInitializable,
                             public Engine::ITickable,
                             public Engine::ILateTickable {
public:
    NetworkManager(const PackManager::UrlSettings& urls, Engine::SignalBus& signalBus,
                   Systems::LogSystem& logSystem, Engine::HttpClient& http,
                   Engine::ReachabilityMonitor& reachability, const Engine::Clock& clock);

    void Initialize() override;
    void Tick() override;
    void LateTick() override;

    bool IsNetworkAviability() const override;
    bool IsAbsoluteNetworkAviability() const override { return _state == ENetworkState::Aviability; }
    void ForceCheck() override;

private:
    void OnNetworkError();
    void OnNetworkForceCheck();
    void OnChecked(const Engine::HttpResult& result);

    std::string _url;
    Engine::SignalBus& _signalBus;
    Systems::LogSystem& _logSystem;
    Engine::HttpClient& _http;
    Engine::ReachabilityMonitor& _reachability;
    const Engine::Clock& _clock;
    Engine::Reachability _lastReachability = Engine::Reachability::None;
    ENetworkState _state = ENetworkState::Error;
    // Due at once, so that the first frame looks.
    Timer _timer{0, 1};
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Managers::NetworkManager
