#pragma once

#include <nlohmann/json.hpp>
#include <string>

namespace Engine {

// A text file of a bundle, as it is.
struct TextAsset {
    std::string text;
};

// A JSON file that no record stands for, such as the texts of a language. For source files only, since it
// brings the JSON library with it.
struct JsonAsset {
    nlohmann::ordered_json json;
};

}  // namespace Engine
