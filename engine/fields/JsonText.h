#pragma once

#include <nlohmann/json_fwd.hpp>
#include <string>
#include <string_view>

namespace Engine {

// Reads JSON from outside. Throws ContentError, which begins with `name`, when it is damaged or nested deeper
// than any real content: what walks the result may then call itself without fear for the stack.
nlohmann::ordered_json ParseJson(std::string_view text, std::string_view name);

}  // namespace Engine
