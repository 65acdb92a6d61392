/*
 * Makes assets from the unpacked bytes of an entry: text takes them over unchanged and unchecked,
 * while JSON is parsed at once.
 */
#include "engine/assets/TextAsset.h"

#include "engine/fields/AssetType.h"
#include "engine/fields/JsonText.h"

namespace Engine {

static std::shared_ptr<const TextAsset> ReadText(AssetInput input) {
    return std::make_shared<TextAsset>(TextAsset{std::move(input.bytes)});
}
BRENNVALE_ASSET(TextAsset, ReadText);

static std::shared_ptr<const JsonAsset> ReadJson(AssetInput input) {
    return std::make_shared<JsonAsset>(JsonAsset{ParseJson(input.bytes, input.name)});
}
BRENNVALE_ASSET(JsonAsset, ReadJson);

}  // namespace Engine
