/*
 * Drives coroutines frame by frame. `Begin` runs one to its first wait, which notes itself and the
 * frame number in the coroutine's promise; `Step` asks that wait and resumes the coroutine once it
 * is over.
 */
#include "engine/async/Routine.h"

#include "engine/async/RoutineRun.h"
#include "engine/base/Log.h"
#include "engine/time/Clock.h"

namespace Engine {
namespace {

// Frame times are rounded sums: a wait of 2 s ends with frame 120 of 1/60 s, not with the one after.
constexpr double roundingSlack = 1e-5;

}  // namespace

Routine::~Routine() {
    // Destroys the locals and the current wait too, including a nested routine.
    if (_frame) _frame.destroy();
}

bool Routine::Begin(RoutineRun& run) {
    _frame.promise().run = &run;
    _frame.resume();
    return _frame.done();
}

bool Routine::Step() {
    auto& promise = _frame.promise();
    const Clock& clock = promise.run->clock;
    // Without the frame check, a routine started and stepped in the same frame would pass
    // `NextFrame` at once.
    if (promise.waitingSince == clock.Frame() || !promise.wait->IsOver(clock)) return false;
    // What it waited for may have stopped it.
    if (promise.run->stopped) return false;
    _frame.resume();
    return _frame.done();
}

// The exception goes no further: the frame counts as done, and a routine waiting for this one goes
// on.
void Routine::promise_type::unhandled_exception() const noexcept {
    try {
        throw;
    } catch (const std::exception& exception) {
        Log::Error("Routine {} ended by an exception: {}", name, exception.what());
    } catch (...) {
        Log::Error("Routine {} ended by an unknown exception", name);
    }
}

void RoutineWait::await_suspend(Routine::Frame frame) {
    auto& promise = frame.promise();
    promise.wait = this;
    promise.waitingSince = promise.run->clock.Frame();
    Begin(*promise.run);
}

void Seconds::Begin(RoutineRun& run) {
    // Begun at 10, a wait of 2 s is over from 11.99999 on.
    _end = run.clock.Time() + _seconds - roundingSlack;
}
bool Seconds::IsOver(const Clock& clock) {
    return clock.Time() >= _end;
}

void RealSeconds::Begin(RoutineRun& run) {
    _end = run.clock.RealTime() + _seconds - roundingSlack;
}
bool RealSeconds::IsOver(const Clock& clock) {
    return clock.RealTime() >= _end;
}

bool Until::IsOver(const Clock&) {
    try {
        return _condition();
    } catch (...) {
        // Kept for `await_resume`, which throws it inside the routine.
        _thrown = std::current_exception();
        return true;
    }
}

}  // namespace Engine
