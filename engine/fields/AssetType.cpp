/*
 * Finds the reader for an asset by registered name or C++ type, and does the JSON part of settings
 * records. `ParseRecord` turns bytes into JSON first. `ReadRecord` later fills the record from it,
 * when other assets can be looked up.
 */
#include "engine/fields/AssetType.h"

#include <nlohmann/json.hpp>
#include <stdexcept>

#include "engine/fields/FieldReader.h"
#include "engine/fields/JsonText.h"

namespace Engine {

namespace {

// Local to the function, so that the list exists before the first registration at file scope.
std::vector<AssetType>& Types() {
    static std::vector<AssetType> types;
    return types;
}

// The pointer leads into the vector, so a later registration may invalidate it.
template <class Matches>
const AssetType* FindType(const Matches& matches) {
    auto& types = Types();
    const auto found = std::find_if(types.begin(), types.end(), matches);
    return found == types.end() ? nullptr : &*found;
}

}  // namespace

const AssetType* AssetType::Find(std::string_view name) {
    return FindType([&](auto& type) { return type.name == name; });
}

const AssetType* AssetType::Find(std::type_index type) {
    return FindType([&](auto& known) { return known.type == type; });
}

bool AssetType::Register(AssetType type) {
    if (Find(type.name)) throw std::logic_error(fmt::format("Two asset types are called {}.", type.name));
    Types().push_back(type);
    return true;
}

namespace Detail {

std::shared_ptr<void> ParseRecord(const AssetInput& input) {
    return std::make_shared<nlohmann::ordered_json>(ParseJson(input.bytes, input.name));
}

std::shared_ptr<const void> ReadRecord(const std::shared_ptr<void>& record,
                                       const std::function<void(FieldVisitor&)>& fields,
                                       const std::shared_ptr<void>& json, const std::string& name,
                                       IAssetSource& assets, std::vector<std::string>& errors) {
    FieldReader reader(*static_cast<const nlohmann::ordered_json*>(json.get()), name, assets, errors);
    fields(reader);
    // "type" names the asset type and is no field of the record; unlisted, it would be reported as
    // unknown.
    reader.ReportUnknown({"type"});
    return record;
}

}  // namespace Detail
}  // namespace Engine
