#pragma once

#include "engine/async/RoutineRunner.h"
#include "engine/container/Hooks.h"
#include "engine/signals/SignalBus.h"
#include "game/core/network/NtpTime.h"
#include "game/shared/DateTime.h"
#include "game/shared/GameSignals.h"
#include "game/shared/INetworkTimeManager.h"

namespace Game::Managers::NetworkTimeManager {

// Whoever waits for the network time can look at it: the server has answered or will not.
struct NetworkTimeReloadedSignal {};

// Keeps the time of a server, or of the device as long as there is none, and counts on from there. It asks at
// the start and whenever the application is back on the screen or the device has slept.
class NetworkTimeManager final : public INetworkTimeManager,
                                 public Engine::IInitializable,
                                 public Engine::ITickable {
public:
    NetworkTimeManager(const NetworkTimeSettings& settings, Engine::RoutineRunner& routines,
                       const Engine::Clock& clock, Engine::SignalBus& signalBus);

    void Initialize() override;
    void Tick() override;

    double GetTotalSeconds() const override;
    DateTime GetUTCDateTime() const;
    bool IsTrustedTime() const override { return _isTrusted; }
    // Whether the first request has ended.
    bool IsTimeLoaded() const { return _isTimeLoaded; }

private:
    void OnApplicationPause(const GameManager::ApplicationPauseSignal& signal);
    void Refresh();
    Engine::Routine AskServer();
    void SetTime(bool isTrusted, double seconds);

    NetworkTimeSettings _settings;
    Engine::RoutineRunner& _routines;
    const Engine::Clock& _clock;
    Engine::SignalBus& _signalBus;
    bool _isTrusted = false;
    bool _isTimeLoaded = false;
    // The time when it was taken, and when that was by the clock's real time.
    double _seconds = 0;
    double _takenAt = 0;
    double _lastFrame = 0;
    Engine::RoutineHandle _request;
    Engine::Lifetime _lifetime;
};

}  // namespace Game::Managers::NetworkTimeManager
