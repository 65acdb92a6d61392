#pragma once

#include <any>
#include <vector>

namespace Game {

// What the opener of a window or the one who changes the game's state hands over. Each window and state says
// what it expects at which place.
using Arguments = std::vector<std::any>;

}  // namespace Game
