/*
 * Holds a reference time, in seconds since the start of 1900, and counts on from it by the clock's
 * real time. A refresh takes the device's time at once and then starts a routine that asks the
 * server, so there is a time to read while the answer is awaited. IsTrustedTime tells which of the
 * two it rests on.
 */
#include "game/core/network/NetworkTimeManager.h"

#include <utility>

#include "engine/net/Udp.h"
#include "engine/time/Clock.h"

namespace Game::Managers::NetworkTimeManager {

namespace {

// In seconds between two frames: a gap of 61 asks the server again, one of exactly 60 does not.
constexpr double longestStall = 60;

}  // namespace

NetworkTimeManager::NetworkTimeManager(const NetworkTimeSettings& settings, Engine::RoutineRunner& routines,
                                       const Engine::Clock& clock, Engine::SignalBus& signalBus)
    : _settings(settings), _routines(routines), _clock(clock), _signalBus(signalBus) {
    SetTime(false, NtpTime::LocalTime(_clock));
}

void NetworkTimeManager::Initialize() {
    _signalBus.Subscribe<GameManager::ApplicationPauseSignal>(this, &NetworkTimeManager::OnApplicationPause);
    Refresh();
}

// A device that sleeps with the game on its screen sends no pause, but energy and lives want to catch up.
void NetworkTimeManager::Tick() {
    // std::exchange stores this frame's time and gives back that of the frame before.
    if (_clock.RealTime() - std::exchange(_lastFrame, _clock.RealTime()) > longestStall) Refresh();
}

double NetworkTimeManager::GetTotalSeconds() const {
    // 5000 seconds taken at real time 100 give 5000 + 130 - 100 = 5030 at real time 130.
    return _seconds + _clock.RealTime() - _takenAt;
}

DateTime NetworkTimeManager::GetUTCDateTime() const {
    constexpr DateTime start = std::chrono::sys_days(std::chrono::year(1900) / std::chrono::January / 1);
    return start + std::chrono::duration_cast<TimeSpan>(std::chrono::duration<double>(GetTotalSeconds()));
}

void NetworkTimeManager::OnApplicationPause(const GameManager::ApplicationPauseSignal& signal) {
    if (!signal.Flag) Refresh();
}

void NetworkTimeManager::Refresh() {
    // Otherwise the next Tick would measure from before the start or the pause and could refresh a
    // second time.
    _lastFrame = _clock.RealTime();
    // Takes the trusted mark away until the server has answered again.
    SetTime(false, NtpTime::LocalTime(_clock));
    _request.Stop();
    _request = _routines.Start(AskServer(), _lifetime.GetToken());
}

Engine::Routine NetworkTimeManager::AskServer() {
    const Engine::UdpExchange exchange(NtpTime::MakeQuery(_settings));
    co_await Engine::Until([&] { return exchange.IsDone(); });
    const auto seconds = NtpTime::ReadAnswer(exchange.Answer().value_or(""));
    // Without usable seconds the device's time is taken anew, untrusted, and those who wait are
    // still told.
    SetTime(seconds.has_value(), seconds.value_or(NtpTime::LocalTime(_clock)));
    _isTimeLoaded = true;
    _signalBus.Fire(NetworkTimeReloadedSignal{});
}

// _seconds and _takenAt belong together: changing one alone would shift GetTotalSeconds.
void NetworkTimeManager::SetTime(bool isTrusted, double seconds) {
    _isTrusted = isTrusted;
    _seconds = seconds;
    _takenAt = _clock.RealTime();
}

}  // namespace Game::Managers::NetworkTimeManager
