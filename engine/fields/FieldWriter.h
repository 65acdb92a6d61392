/*
 * Walks a record through its own `Fields` method and returns what it holds as ordered JSON, with
 * names in the order in which they were visited. Scalars, paths and number groups replace the
 * value on top of `_levels`, while records, lists and tables put a container there for their
 * children to be added to.
 */
#pragma once

#include <nlohmann/json.hpp>

#include "engine/fields/FieldVisitor.h"

namespace Engine {

// Turns a record's fields into JSON of the form that FieldReader reads, to look into a running game.
class FieldWriter final : public FieldVisitor {
public:
    template <FieldRecord T>
    static nlohmann::ordered_json Write(T& record) {
        FieldWriter writer;
        record.Fields(writer);
        // Once all fields are closed, just the root object is left. A record without fields gives
        // an empty object.
        return std::move(writer._levels.front());
    }

private:
    using Json = nlohmann::ordered_json;

    bool BeginField(std::string_view name) override;
    void EndField() override;
    void Fail(std::string_view, std::string_view) override {}
    void Value(bool& value) override { _levels.back() = value; }
    void Value(std::int64_t& value, std::int64_t, std::int64_t) override { _levels.back() = value; }
    void Value(double& value) override { _levels.back() = value; }
    void Value(std::string& value) override { _levels.back() = value; }
    void Numbers(float* values, int count) override {
        _levels.back() = std::vector<float>(values, values + count);
    }
    // Reads four floats in a row from `r` on, so Color must keep its components adjacent and in
    // that order.
    void Value(Color& value) override { Numbers(&value.r, 4); }
    void Choice(const std::vector<std::string_view>& names, int& index) override;
    std::size_t BeginList(std::size_t current) override;
    void BeginElement(std::size_t index) override;
    void EndElement() override;
    void EndList() override {}
    std::vector<std::string> BeginTable(std::vector<std::string> current) override;
    void EndTable() override {}
    void BeginRecord() override { _levels.back() = Json::object(); }
    void EndRecord() override {}
    void AssetValue(std::type_index, std::string& path, std::shared_ptr<const void>&) override;
    void LinkValue(std::string& path, TypeId, void*, AcceptObject) override { _levels.back() = path; }

    // The value being written, below the one that it goes into.
    std::vector<Json> _levels{Json::object()};
    // Names of the fields still open, innermost last.
    std::vector<std::string> _names;
};

}  // namespace Engine
