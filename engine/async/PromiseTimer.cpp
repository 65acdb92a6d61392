#include "engine/async/PromiseTimer.h"

#include <algorithm>

namespace Engine {
namespace {

// Frame times are rounded sums.
constexpr double roundingSlack = 1e-5;

}  // namespace

Promise<> PromiseTimer::WaitFor(double seconds) {
    return _waits.emplace_back(Wait{_time + seconds - roundingSlack, {}}).promise;
}

void PromiseTimer::Update(double deltaTime) {
    _time += deltaTime;
    // Those whom a continuation makes wait anew are not looked at before the next time.
    const auto due = std::stable_partition(_waits.begin(), _waits.end(),
                                           [this](const Wait& wait) { return wait.end > _time; });
    std::vector<Wait> over(std::make_move_iterator(due), std::make_move_iterator(_waits.end()));
    _waits.erase(due, _waits.end());
    for (const Wait& wait : over) wait.promise.Resolve();
}

}  // namespace Engine
