#pragma once

#include <vector>

#include "engine/async/Promise.h"

namespace Engine {

// Promises that are kept after a time. The owner advances it by whatever time it counts.
class PromiseTimer final {
public:
    // Kept by the first later Update that has reached it, so never at once.
    Promise<> WaitFor(double seconds);
    void Update(double deltaTime);

private:
    struct Wait {
        double end;
        Promise<> promise;
    };

    double _time = 0;
    std::vector<Wait> _waits;
};

}  // namespace Engine
