#pragma once

#include <string_view>

#include "game/shared/serialization/ObjectGraph.h"

namespace Game::Serialization {

// Reads one message; bytes after its end are ignored. The bytes may come from anywhere: every length, count,
// depth and reference is checked, and memory stays in proportion to the input. Throws FormatError.
ObjectGraph ReadGraph(std::string_view message);

}  // namespace Game::Serialization
