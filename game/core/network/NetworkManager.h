#pragma once

#include <string>

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "engine/net/Http.h"
#include "engine/net/Reachability.h"
#include "engine/signals/SignalBus.h"
#include "game/persistence/Forward.h"
#include "game/shared/Forward.h"
#include "game/shared/INetworkManager.h"
#include "game/shared/helpers/Timer.h"

namespace Game::Managers::NetworkManager {

// Looks whether the pack server answers: when the device's connection changes, on request, and every half
// minute as long as it does not. Each look ends with a NetworkStatusChangedSignal. A slow answer takes nobody
// offline: what the last look has shown holds until the next one has ended.
class NetworkManager final : public INetworkManager, public Engine::IInitializable, public Engine::ITickable {
public:
    NetworkManager(const PackManager::UrlSettings& urls, Engine::SignalBus& signalBus,
                   Systems::LogSystem& logSystem, Engine::HttpClient& http,
                   Engine::ReachabilityMonitor& reachability, const Engine::Clock& clock);

    void Initialize() override;
    void Tick() override;

    bool IsNetworkAviability() const override { return _isAvailable; }
    void ForceCheck() override;

private:
    void OnNetworkError();
    void OnChecked(const Engine::HttpResult& result);

    std::string _url;
    Engine::SignalBus& _signalBus;
    Systems::LogSystem& _logSystem;
    Engine::HttpClient& _http;
    Engine::ReachabilityMonitor& _reachability;
    const Engine::Clock& _clock;
    Engine::Reachability _lastReachability = Engine::Reachability::None;
    bool _isAvailable = false;
    // Due at once, so that the first frame looks.
    Timer _timer{0, 1};
    // The look that is under way.
    Engine::HttpRequest _look;
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Managers::NetworkManager
