#pragma once

#include <optional>

#include "engine/async/AsyncOperation.h"

namespace Game::UI {

// The scene before has gone (or there was none); what nothing refers to any more is about to be released.
struct LoadingLevelPrepareSignal {};

struct LoadingLevelStartedSignal {
    // Of the scene's load, if it has begun.
    std::optional<Engine::AsyncOperation> AsyncOperation;
};

}  // namespace Game::UI
