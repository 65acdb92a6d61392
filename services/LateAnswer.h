#pragma once

#include <functional>

#include "engine/async/Routine.h"

namespace Services {

// How a stand-in answers as late as the real service would, in real time.
Engine::Routine AnswerAfter(double seconds, std::function<void()> answer);

}  // namespace Services
