#pragma once

#include <chrono>
#include <functional>
#include <thread>

#include "engine/async/RoutineRunner.h"
#include "engine/net/Http.h"
#include "engine/time/Clock.h"

namespace TestSupport {

// The part of the engine's frame that real servers are waited for in.
class Frames final {
public:
    // Until the condition holds; false when that takes too long. `frame` is called in each one.
    bool RunUntil(const std::function<bool()>& condition, const std::function<void()>& frame = {},
                  double frameSeconds = 1.0 / 60) {
        for (int i = 0; i < 5000 && !condition(); ++i) {
            clock.Advance(frameSeconds);
            http.Update();
            if (frame) frame();
            routines.Step();
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        return condition();
    }

    Engine::Clock clock{1.8e9};
    Engine::HttpClient http;
    Engine::RoutineRunner routines{clock};
};

}  // namespace TestSupport
