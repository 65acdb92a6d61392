#pragma once

#include <optional>

#include "engine/async/Routine.h"
#include "engine/base/Lifetime.h"

namespace Engine {

// One started routine, from its start to its end.
struct RoutineRun final {
    RoutineRun(const Clock& clock, Routine routine) : clock(clock), routine(std::move(routine)) {}

    const Clock& clock;
    std::optional<Routine> routine;
    Lifetime::Hook ownerHook;
    bool stopped = false;
    bool executing = false;

    void Stop();
    // Runs the first or the next stretch.
    void Execute(bool first);
};

}  // namespace Engine
