#include "engine/async/RoutineRunner.h"

#include "engine/async/RoutineRun.h"

namespace Engine {

void RoutineRun::Stop() {
    stopped = true;
    if (executing) return;
    ownerHook.Drop();
    // What the frame holds may look at this run, or stop it again, while it goes.
    auto ending = std::exchange(routine, std::nullopt);
}

void RoutineRun::Execute(bool first) {
    executing = true;
    const bool ended = first ? routine->Begin(*this) : routine->Step();
    executing = false;
    if (ended || stopped) Stop();
}

bool RoutineHandle::IsRunning() const {
    return _run && !_run->stopped;
}

void RoutineHandle::Stop() const {
    // The routine's frame may hold this very handle.
    if (auto run = _run) run->Stop();
}

RoutineHandle RoutineRunner::Start(Routine routine, const Lifetime::Token& owner) {
    if (_isOver || !owner.IsAlive()) return {};
    auto run = std::make_shared<RoutineRun>(_clock, std::move(routine));
    run->ownerHook = owner.OnEnd([weak = std::weak_ptr(run)] {
        if (auto ending = weak.lock()) ending->Stop();
    });
    _runs.push_back(run);
    run->Execute(true);
    return RoutineHandle(std::move(run));
}

void RoutineRunner::Step() {
    // Those started meanwhile have had their stretch of this frame.
    const std::size_t count = _runs.size();
    for (std::size_t i = 0; i < count && i < _runs.size(); ++i) {
        if (auto run = _runs[i]; !run->stopped) run->Execute(false);
    }
    std::erase_if(_runs, [](const auto& run) { return run->stopped; });
}

void RoutineRunner::StopAll() {
    _isOver = true;
    while (!_runs.empty()) {
        auto run = std::move(_runs.back());
        _runs.pop_back();
        run->Stop();
    }
}

}  // namespace Engine
