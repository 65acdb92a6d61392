#pragma once

namespace Game {

// A countdown that its owner advances with whatever time it is to count, and asks each time whether it has
// elapsed. Each countdown begins when the last one was due, so a timer does not fall behind.
class Timer final {
public:
    static constexpr int endless = -1;

    // Elapses `count` times; from then on every `Tick` answers true, until a restart.
    Timer(float period, int count) : _defaultCount(count), _count(count), _period(period), _rest(period) {}

    // At most one elapse a call; what is left over counts for the next.
    bool Tick(float seconds);
    void Restart(float period);

    float GetRest() const { return _rest; }
    // 0 at the start, 1 when due.
    float Progress() const { return 1 - _rest / _period; }
    // Takes seconds off the wait.
    void Append(float seconds) { _rest -= seconds; }

private:
    int _defaultCount;
    int _count;
    float _period;
    float _rest;
};

}  // namespace Game
