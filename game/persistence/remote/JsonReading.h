#pragma once

#include <nlohmann/json.hpp>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>

#include "engine/fields/EnumNames.h"

// How the documents from the pack server are read: leniently where a value is missing, strictly where it is
// of the wrong kind. Of members with one name the last counts. The documents come from outside, so numbers
// are brought into range.
namespace Game::RemoteDocuments {

using Json = nlohmann::ordered_json;

// A document that is not what it should be; the message is for the log.
class DocumentError : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

// Throws DocumentError, also for a text much longer than any of them needs to be.
Json Parse(std::string_view text);

// A value that is null if there is no such member, or no members at all.
const Json& Member(const Json& json, std::string_view name);

// Truncated toward zero; also of a text that holds a number. 0 for anything else.
int ToInt(const Json& value);
// Likewise, but less than `least` throws DocumentError: a price below 0 would pay the player.
int ToIntFrom(int least, const Json& value);
// A count or a weight. Less than 0, or so much that sums could overflow, throws DocumentError.
int ToCount(const Json& value);
// The same for hours, which are also counted in seconds.
int ToHours(const Json& value);
float ToFloat(const Json& value);
// The written form of a number; empty if missing.
std::string ToText(const Json& value);
// Empty if missing; anything but an array of at most so many throws DocumentError.
const Json& ToArray(const Json& value, std::size_t most);
// Empty if missing; anything else throws DocumentError.
const Json& ToObject(const Json& value);

enum class LetterCase { Exact, Any };

// Also understands the number of a value, written as text. Throws DocumentError.
template <class E>
E ToEnum(const Json& value, LetterCase letterCase) {
    auto text = ToText(value);
    for (const auto& entry : Engine::EnumNames<E>()) {
        bool isName =
            letterCase == LetterCase::Any ? Engine::IsSameIgnoringCase(entry.name, text) : entry.name == text;
        if (isName || std::to_string(static_cast<int>(entry.value)) == text) return entry.value;
    }
    throw DocumentError("Unknown value \"" + text + "\"");
}

}  // namespace Game::RemoteDocuments
