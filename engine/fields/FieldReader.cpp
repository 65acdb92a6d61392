/*
 * Fills records from JSON by keeping a stack of levels, from the outermost record down to the
 * value being read. The visitor's Begin calls push or check a level, the value functions read the
 * topmost one, and the End calls pop it or look for unknown fields. A value that does not fit is
 * left as it was, and a message with its place joins the caller's list. Links are only collected
 * here, for the caller to resolve.
 */
#include "engine/fields/FieldReader.h"

#include <fmt/format.h>

#include <algorithm>
#include <cmath>
#include <nlohmann/json.hpp>

#include "engine/base/Text.h"
#include "engine/base/TypeName.h"

namespace Engine {

using Json = nlohmann::ordered_json;

// One JSON value on the way from the outermost record to the field being read.
struct FieldReader::Level {
    // Points into the caller's document, which has to outlive the reader.
    const Json* json;
    std::string name;
    // Fields of a record that were asked for.
    std::vector<std::string> known;
};

// `errors` may already hold messages of other readers; `_errorsBefore` makes the limit count only
// those added since.
FieldReader::FieldReader(const Json& json, std::string place, IAssetSource& assets,
                         std::vector<std::string>& errors)
    : _place(std::move(place)), _assets(assets), _errors(errors), _errorsBefore(errors.size()) {
    // The outermost level has no name and is never popped, so `Current` and `ReportUnknown` can
    // rely on it.
    _levels.push_back({&json, {}, {}});
    if (!json.is_object()) Error("has to be a record");
}

// Defined here because `Level` is incomplete in the header.
FieldReader::~FieldReader() = default;

const Json& FieldReader::Current() const {
    return *_levels.back().json;
}

// With `_place` "Shop" and levels "", "items", "[2]" and "price" this gives "Shop.items[2].price":
// an index follows without a dot.
std::string FieldReader::Place() const {
    std::string place = _place;
    for (auto& level : _levels) {
        if (level.name.empty()) continue;
        if (level.name[0] != '[' && !place.empty()) place += '.';
        place += level.name;
    }
    return place;
}

void FieldReader::Error(const std::string& message) {
    if (!HasGivenUp()) _errors.push_back(Place() + ": " + message);
}

// Rules are checked after the fields were visited, when the field's own level is gone, so its name
// is added by hand.
void FieldReader::Fail(std::string_view field, std::string_view message) {
    if (!HasGivenUp()) _errors.push_back(fmt::format("{}.{}: {}", Place(), field, message));
}

bool FieldReader::BeginField(std::string_view name) {
    // Noted before anything can return, so that a field that was asked for never counts as
    // unknown.
    _levels.back().known.emplace_back(name);
    auto& json = Current();
    if (!json.is_object() || HasGivenUp()) return false;
    auto found = json.find(name);
    // On false the visitor skips `EndField`, so a level may be pushed only on the way to true.
    if (found == json.end()) return false;
    _levels.push_back({&*found, std::string(name), {}});
    return true;
}

void FieldReader::EndField() {
    _levels.pop_back();
}

void FieldReader::Value(bool& value) {
    if (!Current().is_boolean()) return Error("has to be true or false");
    value = Current().get<bool>();
}

void FieldReader::Value(std::int64_t& value, std::int64_t least, std::int64_t most) {
    if (!Current().is_number_integer()) return Error("has to be a whole number");
    // Converted to signed, such a number would wrap: 18446744073709551615 would become -1 and
    // could pass the range check below.
    if (Current().is_number_unsigned() && Current().get<std::uint64_t>() > std::uint64_t{INT64_MAX}) {
        return Error("is too large");
    }
    auto number = Current().get<std::int64_t>();
    if (number < least || number > most) return Error(fmt::format("has to be from {} to {}", least, most));
    value = number;
}

void FieldReader::Value(double& value) {
    if (!Current().is_number()) return Error("has to be a number");
    value = Current().get<double>();
}

void FieldReader::Value(std::string& value) {
    if (!Current().is_string()) return Error("has to be a text");
    value = Current().get<std::string>();
}

void FieldReader::Numbers(float* values, int count) {
    auto& json = Current();
    // All elements are checked before the first is written, so a vector is never half filled.
    bool fits = json.is_array() && json.size() == static_cast<std::size_t>(count) &&
                std::all_of(json.begin(), json.end(), [](const Json& n) { return n.is_number(); });
    if (!fits) return Error(fmt::format("has to be a list of {} numbers", count));
    for (int i = 0; i < count; ++i) values[i] = json[static_cast<std::size_t>(i)].get<float>();
}

void FieldReader::Value(Color& value) {
    if (Current().is_array()) return Numbers(&value.r, 4);
    const auto color =
        Current().is_string() ? ParseColor(Current().get_ref<const std::string&>()) : std::nullopt;
    if (!color) return Error("has to be a colour such as \"#FFCC00\" or \"#FFCC0080\"");
    value = *color;
}

// `index` is the position in `names`. Without a match it stays as the visitor set it, and the
// enumeration keeps its value.
void FieldReader::Choice(const std::vector<std::string_view>& names, int& index) {
    auto text = Current().is_string() ? Current().get<std::string>() : std::string();
    auto found = std::find(names.begin(), names.end(), text);
    if (found == names.end()) return Error(fmt::format("has to be one of {}", fmt::join(names, ", ")));
    index = static_cast<int>(found - names.begin());
}

std::size_t FieldReader::BeginList(std::size_t current) {
    if (!Current().is_array()) {
        Error("has to be a list");
        // The visitor resizes the list to this answer; the current size keeps the default
        // elements.
        return current;
    }
    return Current().size();
}

void FieldReader::BeginElement(std::size_t index) {
    // Stands in for elements that the JSON lacks, as when defaults are kept. Being null, it passes
    // for no bool, number or text.
    static const Json nothing;
    auto& json = Current();
    bool exists = json.is_array() && index < json.size();
    _levels.push_back({exists ? &json[index] : &nothing, fmt::format("[{}]", index), {}});
}

void FieldReader::EndElement() {
    _levels.pop_back();
}

void FieldReader::EndList() {}

// Only keys from the JSON are answered, so default entries under other keys stay untouched. The
// visitor then reads each key through `BeginField`.
std::vector<std::string> FieldReader::BeginTable(std::vector<std::string>) {
    std::vector<std::string> keys;
    if (!Current().is_object()) {
        Error("has to be a table");
        return keys;
    }
    for (auto& entry : Current().items()) keys.push_back(entry.key());
    return keys;
}

void FieldReader::EndTable() {}

void FieldReader::BeginRecord() {
    // No need to stop here: `BeginField` answers false for every field of something that is no
    // object.
    if (!Current().is_object()) Error("has to be a record");
}

void FieldReader::EndRecord() {
    // The record's level is still on top, since `EndField` or `EndElement` pops it only
    // afterwards.
    ReportUnknownAt(_levels.back(), {});
}

void FieldReader::AssetValue(std::type_index type, std::string& path, std::shared_ptr<const void>& asset) {
    Value(path);
    if (path.empty()) return;
    asset = _assets.FindAsset(type, path);
    // The path is kept even if nothing was found; only the asset is null.
    if (!asset) Error(fmt::format("there is no {} \"{}\"", TypeName(type), path));
}

void FieldReader::NameValue(NameKind kind, std::string& name) {
    Value(name);
    if (name.empty() || _assets.HasName(kind, name)) return;
    Error(fmt::format("there is no {} \"{}\"", WordFor(kind), name));
}

// The place is written out now, as the levels are gone when links are resolved. `link` points into
// the record, which must stay where it is until then.
void FieldReader::LinkValue(std::string& path, TypeId type, void* link, AcceptObject accept) {
    Value(path);
    if (!path.empty()) _links.push_back({Place(), path, type, link, accept});
}

std::vector<PendingLink> FieldReader::TakeLinks() {
    return std::move(_links);
}

void FieldReader::ReportUnknown(std::initializer_list<std::string_view> alsoKnown) {
    ReportUnknownAt(_levels.front(), alsoKnown);
}

void FieldReader::ReportUnknownAt(const Level& level, std::initializer_list<std::string_view> alsoKnown) {
    if (!level.json->is_object()) return;
    for (auto& entry : level.json->items()) {
        if (HasGivenUp()) return;
        // Generic, because `known` holds strings and `alsoKnown` views.
        auto is = [&](auto& name) { return name == entry.key(); };
        if (std::none_of(level.known.begin(), level.known.end(), is) &&
            std::none_of(alsoKnown.begin(), alsoKnown.end(), is)) {
            Error("there is no field \"" + entry.key() + "\"");
        }
    }
}

}  // namespace Engine
