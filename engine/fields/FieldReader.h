#pragma once

#include <nlohmann/json_fwd.hpp>
#include <string>
#include <vector>

#include "engine/base/ContentError.h"
#include "engine/fields/Asset.h"
#include "engine/fields/FieldVisitor.h"

namespace Engine {

// A link that waits for all objects to exist.
struct PendingLink {
    std::string place;
    std::string path;
    TypeId type;
    void* link;
    bool (*accept)(void* link, Object& object);
};

// Fills a record from JSON. What does not fit keeps its default and is named in `errors` with its place; so
// is every field that the record does not have. After `mostContentErrors` it reads nothing more.
class FieldReader final : public FieldVisitor {
public:
    FieldReader(const nlohmann::ordered_json& json, std::string place, IAssetSource& assets,
                std::vector<std::string>& errors);
    ~FieldReader() override;

    // Links for the caller to resolve; a record outside a scene has none.
    std::vector<PendingLink> TakeLinks();
    // After all fields of the outermost record were visited. `alsoKnown` are names that the caller reads
    // itself.
    void ReportUnknown(std::initializer_list<std::string_view> alsoKnown = {});

private:
    struct Level;

    bool BeginField(std::string_view name) override;
    void EndField() override;
    void Fail(std::string_view field, std::string_view message) override;
    void Value(bool& value) override;
    void Value(std::int64_t& value, std::int64_t least, std::int64_t most) override;
    void Value(double& value) override;
    void Value(std::string& value) override;
    void Numbers(float* values, int count) override;
    void Value(Color& value) override;
    void Choice(const std::vector<std::string_view>& names, int& index) override;
    bool HasOptional(bool) override { return true; }
    std::size_t BeginList(std::size_t current) override;
    void BeginElement(std::size_t index) override;
    void EndElement() override;
    void EndList() override;
    std::vector<std::string> BeginTable(std::vector<std::string> current) override;
    void EndTable() override;
    void BeginRecord() override;
    void EndRecord() override;
    void AssetValue(std::type_index type, std::string& path, std::shared_ptr<const void>& asset) override;
    void NameValue(NameKind kind, std::string& name) override;
    void LinkValue(std::string& path, TypeId type, void* link, AcceptObject accept) override;

    const nlohmann::ordered_json& Current() const;
    std::string Place() const;
    void Error(const std::string& message);
    bool HasGivenUp() const { return _errors.size() - _errorsBefore >= mostContentErrors; }
    void ReportUnknownAt(const Level& level, std::initializer_list<std::string_view> alsoKnown);

    std::string _place;
    IAssetSource& _assets;
    std::vector<std::string>& _errors;
    std::size_t _errorsBefore;
    std::vector<Level> _levels;
    std::vector<PendingLink> _links;
};

// Reads a whole record, such as a settings file.
template <FieldRecord T>
void ReadFields(T& record, const nlohmann::ordered_json& json, std::string place, IAssetSource& assets,
                std::vector<std::string>& errors) {
    FieldReader reader(json, std::move(place), assets, errors);
    record.Fields(reader);
    reader.ReportUnknown();
}

// Reads a whole record that refers to no assets, such as a file of the engine's own. Throws ContentError for
// the first thing that is wrong.
template <FieldRecord T>
T ReadPlainRecord(const nlohmann::ordered_json& json, const std::string& place) {
    T record;
    std::vector<std::string> errors;
    ReadFields(record, json, place, NoAssets::instance, errors);
    if (!errors.empty()) throw ContentError(errors.front());
    return record;
}

}  // namespace Engine
