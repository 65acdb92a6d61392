#pragma once

#include <cstdint>

namespace Engine {

// All time in the game comes from here, so that a test steps it: the platform's loop (or the test) calls
// `Advance` once a frame. A pause of the game is a flag of the game and never touches the time scale.
class Clock final {
public:
    // `utcStart`: seconds since 1970 at which the run begins.
    explicit Clock(double utcStart) : _utcStart(utcStart) {}

    // Begins a frame `seconds` of real time after the last one.
    void Advance(double seconds) {
        Pass(seconds);
        BeginFrame(seconds);
    }

    // Real time goes on, also while there are no frames.
    void Pass(double seconds) { _realTime += seconds; }
    // The frame's own time is capped, so that a stall does not become one huge step.
    void BeginFrame(double seconds) {
        _unscaledDeltaTime = static_cast<float>(seconds < longestFrame ? seconds : longestFrame);
        _time += DeltaTime();
        ++_frame;
    }

    float DeltaTime() const { return _unscaledDeltaTime * _timeScale; }
    float UnscaledDeltaTime() const { return _unscaledDeltaTime; }
    // Scaled seconds since the start.
    double Time() const { return _time; }
    // Real seconds since the start.
    double RealTime() const { return _realTime; }
    // The device's clock: seconds since 1970, UTC.
    double Utc() const { return _utcStart + _realTime; }
    // The device's clock was set anew, or the application slept.
    void SetUtc(double utc) { _utcStart = utc - _realTime; }
    std::uint64_t Frame() const { return _frame; }

    float TimeScale() const { return _timeScale; }
    void SetTimeScale(float scale) { _timeScale = scale < 0 ? 0 : scale; }

private:
    static constexpr double longestFrame = 1.0 / 3;

    double _utcStart;
    double _realTime = 0;
    double _time = 0;
    float _unscaledDeltaTime = 0;
    float _timeScale = 1;
    std::uint64_t _frame = 0;
};

}  // namespace Engine
