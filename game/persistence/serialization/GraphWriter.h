#pragma once

#include "game/persistence/serialization/ObjectGraph.h"

namespace Game::Serialization {

// The message for a graph whose root is a class.
Bytes WriteGraph(const ObjectGraph& graph);

}  // namespace Game::Serialization
