#pragma once

#include <fmt/format.h>

#include <cmath>
#include <initializer_list>
#include <nlohmann/json.hpp>
#include <string>
#include <string_view>

#include "engine/base/ContentError.h"

namespace Engine {

// Reads values out of a damaged or hostile JSON text: whatever is not as asked throws ContentError with a
// message that leads from the file to the field. For source files only, since it brings the JSON library with
// it.
class JsonFields final {
public:
    using Json = nlohmann::ordered_json;

    JsonFields(const Json& json, std::string where) : _json(json), _where(std::move(where)) {}

    const Json& Value() const { return _json; }

    [[noreturn]] void Fail(std::string_view problem) const {
        throw ContentError(fmt::format("{}: {}", _where, problem));
    }

    // Where a part of this value stands, for reading the part.
    std::string Where(std::string_view part) const { return fmt::format("{}: {}", _where, part); }

    JsonFields Named(std::string_view kind, const std::string& name, const Json& value) const {
        return {value, Where(fmt::format("{} \"{}\"", kind, name))};
    }

    // An absent field reads as null.
    JsonFields operator[](const char* name) const {
        static const Json absent;
        const auto found = _json.find(name);
        return {found == _json.end() ? absent : *found, Where(name)};
    }

    // Throws unless this is an object of no more than `limit` fields.
    const Json& Object(std::size_t limit) const {
        static const Json none = Json::object();
        if (_json.is_null()) return none;
        if (!_json.is_object()) Fail("must be an object");
        CheckSize(limit);
        return _json;
    }

    const Json& List(std::size_t limit) const {
        static const Json none = Json::array();
        if (_json.is_null()) return none;
        if (!_json.is_array()) Fail("must be a list");
        CheckSize(limit);
        return _json;
    }

    void AllowOnly(std::initializer_list<std::string_view> names) const {
        if (!_json.is_object()) Fail("must be an object");
        for (const auto& [name, value] : _json.items()) {
            if (std::find(names.begin(), names.end(), name) == names.end()) {
                Fail(fmt::format("unknown field \"{}\"", name));
            }
        }
    }

    std::string Text() const {
        if (!_json.is_string()) Fail("must be a text");
        return _json.get<std::string>();
    }

    std::string Text(std::string_view absent) const { return _json.is_null() ? std::string(absent) : Text(); }

    bool Flag(bool absent) const {
        if (_json.is_null()) return absent;
        if (!_json.is_boolean()) Fail("must be true or false");
        return _json.get<bool>();
    }

    float Number() const {
        constexpr double largest = 100000;
        if (!_json.is_number()) Fail("must be a number");
        const double value = _json.get<double>();
        if (!(std::abs(value) <= largest)) Fail("the number is too large");
        return static_cast<float>(value);
    }

    float Number(float absent) const { return _json.is_null() ? absent : Number(); }

private:
    void CheckSize(std::size_t limit) const {
        if (_json.size() > limit) Fail(fmt::format("more than {} entries", limit));
    }

    const Json& _json;
    std::string _where;
};

}  // namespace Engine
