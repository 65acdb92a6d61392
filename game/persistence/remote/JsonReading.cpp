#include "game/persistence/remote/JsonReading.h"

#include <algorithm>
#include <charconv>
#include <cmath>
#include <limits>

namespace Game::RemoteDocuments {
namespace {

constexpr std::size_t longestDocument = 100'000;
// Some 2,147 counts of this size still add up within a 32-bit int.
constexpr int largestCount = 1'000'000;
// In seconds this is 36,000,000, which an int holds easily.
constexpr int mostHours = 10'000;

double ToDouble(const Json& value) {
    if (value.is_number()) return value.get<double>();
    if (!value.is_string()) return 0;
    const auto& text = value.get_ref<const std::string&>();
    double number = 0;
    auto [end, error] = std::from_chars(text.data(), text.data() + text.size(), number);
    // The whole text must be a finite number: "12" gives 12, while "12abc", "inf" and "1e999" give
    // 0.
    return error == std::errc() && end == text.data() + text.size() && std::isfinite(number) ? number : 0;
}

const Json& Require(const Json& value, Json::value_t kind, const char* name) {
    // Static, because callers receive references that must outlive this call.
    static const Json emptyArray = Json::array();
    static const Json emptyObject = Json::object();
    if (value.is_null()) return kind == Json::value_t::array ? emptyArray : emptyObject;
    if (value.type() != kind)
        throw DocumentError(std::string("Expected ") + name + ", found " + value.type_name());
    return value;
}

int ToIntUpTo(int most, const Json& value) {
    // The lower bound is checked first, so -1 is reported as below 0.
    const int number = ToIntFrom(0, value);
    if (number > most) throw DocumentError(value.dump() + " is above " + std::to_string(most));
    return number;
}

}  // namespace

Json Parse(std::string_view text) {
    if (text.size() > longestDocument) throw DocumentError("The document is too long");
    try {
        return Json::parse(text);
    } catch (const Json::exception& error) {
        // Turns the library's exception into the type that callers of this reader expect.
        throw DocumentError(error.what());
    }
}

const Json& Member(const Json& json, std::string_view name) {
    static const Json none;
    if (!json.is_object()) return none;
    auto found = json.find(std::string(name));
    // The reference points into `json` and is valid only as long as that is.
    return found == json.end() ? none : *found;
}

int ToInt(const Json& value) {
    using Limits = std::numeric_limits<int>;
    // Clamped before the cast, since converting a double outside the range of int is undefined:
    // 3e9 becomes 2147483647, and -2.7 becomes -2.
    return static_cast<int>(std::clamp<double>(ToDouble(value), Limits::min(), Limits::max()));
}

int ToIntFrom(int least, const Json& value) {
    const int number = ToInt(value);
    if (number < least) throw DocumentError(value.dump() + " is below " + std::to_string(least));
    return number;
}

int ToCount(const Json& value) {
    return ToIntUpTo(largestCount, value);
}

int ToHours(const Json& value) {
    return ToIntUpTo(mostHours, value);
}

float ToFloat(const Json& value) {
    constexpr double most = std::numeric_limits<float>::max();
    // The lower end is -most, because min() of a floating type is its smallest positive normal
    // value.
    return static_cast<float>(std::clamp(ToDouble(value), -most, most));
}

std::string ToText(const Json& value) {
    if (value.is_string()) return value.get<std::string>();
    // ToEnum relies on this: the number 2 becomes "2" and can match an entry by its value. Arrays
    // and objects give an empty text.
    return value.is_number() || value.is_boolean() ? value.dump() : std::string();
}

const Json& ToArray(const Json& value, std::size_t most) {
    const auto& array = Require(value, Json::value_t::array, "an array");
    if (array.size() > most) throw DocumentError("A list is too long");
    return array;
}

const Json& ToObject(const Json& value) {
    return Require(value, Json::value_t::object, "an object");
}

}  // namespace Game::RemoteDocuments
