#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <typeindex>
#include <utility>
#include <vector>

#include "engine/base/TypeName.h"
#include "engine/fields/Asset.h"
#include "engine/fields/FieldVisitor.h"

namespace Engine {

// The bytes of one asset, with its name for messages.
struct AssetInput {
    std::string name;
    std::string bytes;
};

// What remains to be done on the main thread: look up other assets and hand over the result. What is wrong
// with single fields goes to `errors`; the rest is still made.
using AssetFinish =
    std::function<std::shared_ptr<const void>(IAssetSource& assets, std::vector<std::string>& errors)>;

// How assets of one C++ type are read. Registered once, in the type's source file, with one of the macros
// below; content and code then find them as `Asset<T>` and `Bundle::Load<T>`.
struct AssetType {
    std::string_view name;
    std::type_index type;
    // Does the heavy work on any thread. Throws ContentError for bytes that are of no use.
    AssetFinish (*read)(AssetInput input);

    static const AssetType* Find(std::string_view name);
    static const AssetType* Find(std::type_index type);
    static bool Register(AssetType type);
};

namespace Detail {

std::shared_ptr<const void> ReadRecord(const std::shared_ptr<void>& record,
                                       const std::function<void(FieldVisitor&)>& fields,
                                       const std::shared_ptr<void>& json, const std::string& name,
                                       IAssetSource& assets, std::vector<std::string>& errors);
std::shared_ptr<void> ParseRecord(const AssetInput& input);

template <FieldRecord T>
AssetFinish ReadSettings(AssetInput input) {
    return [json = ParseRecord(input), name = std::move(input.name)](IAssetSource& assets,
                                                                     std::vector<std::string>& errors) {
        auto record = std::make_shared<T>();
        auto fields = [&](FieldVisitor& visit) { record->Fields(visit); };
        return ReadRecord(record, fields, json, name, assets, errors);
    };
}

// `read` answers a finished `std::shared_ptr<const T>` on any thread.
template <class T, auto read>
AssetFinish ReadWhole(AssetInput input) {
    std::shared_ptr<const T> asset = read(std::move(input));
    return [asset](IAssetSource&, std::vector<std::string>&) -> std::shared_ptr<const void> { return asset; };
}

}  // namespace Detail

// At file scope. Content names the type without its namespaces.
//   BRENNVALE_SETTINGS(LevelSettings);         a record with `Fields`, from {"type": "LevelSettings", ...}
//   BRENNVALE_ASSET(AudioClip, ReadClip);      std::shared_ptr<const AudioClip> ReadClip(AssetInput)
//   BRENNVALE_ASSET_IN_STEPS(Skeleton, Read);  AssetFinish Read(AssetInput), for what refers to other assets
#define BRENNVALE_SETTINGS(Class)                                  \
    [[maybe_unused]] static const bool isRegisteredAsset_##Class = \
        ::Engine::AssetType::Register({#Class, typeid(Class), &::Engine::Detail::ReadSettings<Class>})
#define BRENNVALE_ASSET(Class, read)                               \
    [[maybe_unused]] static const bool isRegisteredAsset_##Class = \
        ::Engine::AssetType::Register({#Class, typeid(Class), &::Engine::Detail::ReadWhole<Class, &read>})
#define BRENNVALE_ASSET_IN_STEPS(Class, read)                      \
    [[maybe_unused]] static const bool isRegisteredAsset_##Class = \
        ::Engine::AssetType::Register({#Class, typeid(Class), &read})

}  // namespace Engine
