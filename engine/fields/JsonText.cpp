#include "engine/fields/JsonText.h"

#include <fmt/format.h>

#include <nlohmann/json.hpp>

#include "engine/base/ContentError.h"

namespace Engine {

namespace {

constexpr int deepest = 200;

int DepthOf(std::string_view text) {
    int depth = 0;
    int most = 0;
    bool isInText = false;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const char c = text[i];
        if (isInText && c == '\\') {
            ++i;
        } else if (c == '"') {
            isInText = !isInText;
        } else if (!isInText && (c == '{' || c == '[')) {
            most = std::max(most, ++depth);
        } else if (!isInText && (c == '}' || c == ']')) {
            --depth;
        }
    }
    return most;
}

}  // namespace

nlohmann::ordered_json ParseJson(std::string_view text, std::string_view name) {
    if (DepthOf(text) > deepest) throw ContentError(fmt::format("{}: is nested too deeply", name));
    try {
        return nlohmann::ordered_json::parse(text);
    } catch (const nlohmann::json::exception& error) {
        throw ContentError(fmt::format("{}: {}", name, error.what()));
    }
}

}  // namespace Engine
