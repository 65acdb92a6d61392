#pragma once

#include "engine/scene/World.h"

namespace Game::TestDetector {

// Whether a scene made for checks is being played, in which scenes are switched at once.
inline bool CheckTestMode(const Engine::World& world) {
    return world.ActiveScene().Name().starts_with("InitTest");
}

}  // namespace Game::TestDetector
