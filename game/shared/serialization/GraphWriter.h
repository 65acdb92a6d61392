#pragma once

#include <string>

#include "game/shared/serialization/ObjectGraph.h"

namespace Game::Serialization {

// The message for a graph whose root is a class.
std::string WriteGraph(const ObjectGraph& graph);

}  // namespace Game::Serialization
