/*
 * Parses JSON text in two passes. The first counts nesting on the raw characters, so that text
 * nested too deeply is refused before a tree is built; the second is the parser itself, which
 * reports each name to a duplicate check as it goes. The parser's own errors are turned into
 * ContentError.
 */
#include "engine/fields/JsonText.h"

#include <fmt/format.h>

#include <nlohmann/json.hpp>
#include <unordered_set>

#include "engine/base/ContentError.h"

namespace Engine {

namespace {

constexpr int deepest = 200;
// Each new name is compared with those before it.
constexpr std::size_t mostNames = 5000;

// Brackets inside strings don't count: {"a":["[["]} gives 2. Nothing else is checked here, since
// the parser refuses malformed text.
int DepthOf(std::string_view text) {
    int depth = 0;
    int most = 0;
    bool isInText = false;
    for (std::size_t i = 0; i < text.size(); ++i) {
        const char c = text[i];
        if (isInText && c == '\\') {
            // Skips the escaped character, so that \" does not end the string.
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

// Of two values for one name all but one would be lost without a word.
class DuplicateCheck final {
public:
    explicit DuplicateCheck(std::string_view name) : _name(name) {}

    void See(nlohmann::json::parse_event_t event, const nlohmann::ordered_json& parsed) {
        using Event = nlohmann::json::parse_event_t;
        if (event == Event::object_start) {
            // Each open object has its own set, so the same name may occur again in a nested
            // object or in the next element of an array.
            _keys.emplace_back();
        } else if (event == Event::object_end) {
            _keys.pop_back();
        } else if (event == Event::key) {
            const auto& key = parsed.get_ref<const std::string&>();
            if (!_keys.back().insert(key).second) {
                throw ContentError(fmt::format("{}: \"{}\" stands there twice", _name, key));
            }
            // 5000 names pass and the next one throws. Comparing each with those before it takes
            // about 12.5 million comparisons at that limit.
            if (_keys.back().size() > mostNames)
                throw ContentError(fmt::format("{}: a record has too many names", _name));
        }
    }

private:
    std::string_view _name;
    std::vector<std::unordered_set<std::string>> _keys;
};

}  // namespace

nlohmann::ordered_json ParseJson(std::string_view text, std::string_view name) {
    if (DepthOf(text) > deepest) throw ContentError(fmt::format("{}: is nested too deeply", name));
    DuplicateCheck duplicates(name);
    auto see = [&](int, auto event, auto& parsed) {
        // The event types of the two JSON classes differ to the compiler but have the same
        // enumerators.
        duplicates.See(static_cast<nlohmann::json::parse_event_t>(event), parsed);
        return true;
    };
    try {
        return nlohmann::ordered_json::parse(text, see);
    } catch (const nlohmann::json::exception& error) {
        throw ContentError(fmt::format("{}: {}", name, error.what()));
    }
}

}  // namespace Engine
