#pragma once

#include <coroutine>
#include <cstdint>
#include <exception>
#include <functional>
#include <memory>
#include <type_traits>
#include <utility>

#include "engine/async/AsyncOperation.h"

namespace Engine {

class Clock;
class RoutineWait;

// What the routines of one start share: the outermost one and all those it waits for.
struct RoutineRun;

// A function that goes on over many frames, written as a coroutine:
//
//     Routine Greet(Clan& clan) {
//         co_await Seconds(2);
//         co_await Until([&] { return clan.IsAwake(); });
//         clan.Wave();
//     }
//
// A RoutineRunner starts and steps it. A wait takes at least one frame, also when there is nothing to wait
// for. Parameters live as long as the routine: take by value whatever may not live that long. For the same
// reason a lambda with captures must not be a routine; pass it what it needs.
class [[nodiscard]] Routine final {
public:
    struct promise_type;

    Routine(Routine&& other) noexcept : _frame(std::exchange(other._frame, {})) {}
    Routine& operator=(Routine&& other) noexcept {
        std::swap(_frame, other._frame);
        return *this;
    }
    ~Routine();

private:
    friend struct RoutineRun;
    friend class RoutineWait;
    friend class NestedRoutineWait;

    using Frame = std::coroutine_handle<promise_type>;
    explicit Routine(Frame frame) : _frame(frame) {}

    // Runs the first stretch; true when the routine has ended.
    bool Begin(RoutineRun& run);
    // Runs the next stretch if the wait is over; true when the routine has ended.
    bool Step();

    Frame _frame;
};

// One thing a routine waits for; it lives in the routine's frame and ends with it.
class RoutineWait {
public:
    RoutineWait() = default;
    RoutineWait(const RoutineWait&) = delete;
    RoutineWait& operator=(const RoutineWait&) = delete;
    virtual ~RoutineWait() = default;

    bool await_ready() const noexcept { return false; }
    void await_suspend(Routine::Frame frame);
    void await_resume() const noexcept {}

protected:
    virtual void Begin(RoutineRun&) {}
    // Asked once a frame, from the frame after `Begin` on.
    virtual bool IsOver(const Clock& clock) = 0;

    friend class Routine;
};

struct Routine::promise_type {
    RoutineRun* run = nullptr;
    RoutineWait* wait = nullptr;
    std::uint64_t waitingSince = 0;
    const char* name = "";

    Routine get_return_object(const char* function = __builtin_FUNCTION()) {
        name = function;
        return Routine(Frame::from_promise(*this));
    }
    std::suspend_always initial_suspend() const noexcept { return {}; }
    std::suspend_always final_suspend() const noexcept { return {}; }
    void return_void() const noexcept {}
    void unhandled_exception() const noexcept;
};

// Until the next frame.
class NextFrame final : public RoutineWait {
    bool IsOver(const Clock&) override { return true; }
};

// Scaled game time; over in the first frame that has reached it.
class Seconds final : public RoutineWait {
public:
    explicit Seconds(double seconds) : _seconds(seconds) {}

private:
    void Begin(RoutineRun& run) override;
    bool IsOver(const Clock& clock) override;
    double _seconds;
    double _end = 0;
};

// Real time, whatever the time scale.
class RealSeconds final : public RoutineWait {
public:
    explicit RealSeconds(double seconds) : _seconds(seconds) {}

private:
    void Begin(RoutineRun& run) override;
    bool IsOver(const Clock& clock) override;
    double _seconds;
    double _end = 0;
};

// Until the condition holds. What it throws is thrown in the routine.
class Until final : public RoutineWait {
public:
    template <class Condition>
    explicit Until(Condition&& condition) : _condition(std::forward<Condition>(condition)) {
        static_assert(
            std::is_lvalue_reference_v<Condition> || std::is_trivially_destructible_v<Condition>,
            "Capture by reference: the routine's own variables outlive the wait (and GCC 12 destroys "
            "such a temporary twice)");
    }
    void await_resume() const {
        if (_thrown) std::rethrow_exception(_thrown);
    }

private:
    bool IsOver(const Clock&) override;
    std::function<bool()> _condition;
    std::exception_ptr _thrown;
};

// `co_await operation`: until it is done, failed or not.
class OperationWait : public RoutineWait {
public:
    explicit OperationWait(AsyncOperation operation) : _operation(std::move(operation)) {}

private:
    bool IsOver(const Clock&) override { return _operation.IsDone(); }
    AsyncOperation _operation;
};

inline OperationWait operator co_await(const AsyncOperation& operation) {
    return OperationWait(operation);
}

// `auto bundle = co_await load`: what the operation brought.
template <class T>
class ResultWait final : public OperationWait {
public:
    explicit ResultWait(AsyncResult<T> result) : OperationWait(result), _result(std::move(result)) {}
    T await_resume() const { return _result.Result(); }

private:
    AsyncResult<T> _result;
};

template <class T>
ResultWait<T> operator co_await(const AsyncResult<T>& result) {
    return ResultWait<T>(result);
}

// `co_await Other()`: runs another routine to its end. It is stopped together with the one that waits.
class NestedRoutineWait final : public RoutineWait {
public:
    explicit NestedRoutineWait(Routine routine) : _routine(std::move(routine)) {}

private:
    void Begin(RoutineRun& run) override { _ended = _routine.Begin(run); }
    bool IsOver(const Clock&) override { return _ended || _routine.Step(); }
    Routine _routine;
    bool _ended = false;
};

inline NestedRoutineWait operator co_await(Routine&& routine) {
    return NestedRoutineWait(std::move(routine));
}

}  // namespace Engine
