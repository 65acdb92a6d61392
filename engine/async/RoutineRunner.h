#pragma once

#include <memory>
#include <utility>
#include <vector>

#include "engine/async/Routine.h"
#include "engine/base/Lifetime.h"

namespace Engine {

// Names a started routine, also after its end. Empty: no routine.
class RoutineHandle final {
public:
    RoutineHandle() = default;

    bool IsRunning() const;
    // Ends the routine and all it waits for, and releases at once what they hold. A routine that stops itself
    // goes on to its next wait and no further.
    void Stop() const;

    friend bool operator==(const RoutineHandle&, const RoutineHandle&) = default;

private:
    friend class RoutineRunner;
    explicit RoutineHandle(std::shared_ptr<RoutineRun> run) : _run(std::move(run)) {}
    std::shared_ptr<RoutineRun> _run;
};

// `co_await handle`: until that routine has ended; it goes on by itself when the waiting one is stopped.
class HandleWait final : public RoutineWait {
public:
    explicit HandleWait(RoutineHandle handle) : _handle(std::move(handle)) {}

private:
    bool IsOver(const Clock&) override { return !_handle.IsRunning(); }
    RoutineHandle _handle;
};

inline HandleWait operator co_await(const RoutineHandle& handle) {
    return HandleWait(handle);
}

// Starts routines and steps them once a frame, in the order in which they were started. The pause of the game
// does not stop them. What outlives its starter belongs to a longer life, by its owner token.
class RoutineRunner final {
public:
    explicit RoutineRunner(const Clock& clock) : _clock(clock) {}
    RoutineRunner(const RoutineRunner&) = delete;
    RoutineRunner& operator=(const RoutineRunner&) = delete;
    ~RoutineRunner() { StopAll(); }

    // Runs the routine's first stretch before it returns. The routine is stopped when `owner` ends; it never
    // begins when that has happened already.
    RoutineHandle Start(Routine routine, const Lifetime::Token& owner);

    void Step();
    // For the end of the run, before what the routines work with is taken apart. None begins after that.
    void StopAll();

private:
    const Clock& _clock;
    std::vector<std::shared_ptr<RoutineRun>> _runs;
    bool _isOver = false;
};

}  // namespace Engine
