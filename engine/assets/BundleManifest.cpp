/*
 * Reads a bundle's manifest, but only when its format is the one this build knows.
 */
#include "engine/assets/BundleManifest.h"

#include <fmt/format.h>

#include <nlohmann/json.hpp>

#include "engine/base/ContentError.h"
#include "engine/fields/FieldReader.h"
#include "engine/fields/JsonText.h"

namespace Engine {

BundleManifest BundleManifest::Parse(std::string_view text, const std::string& place) {
    const auto json = ParseJson(text, place);
    // A missing or non-integer format counts as 0, which never matches. Checking before the record
    // is read makes another format fail with this message, not with one about its fields.
    const int format = json.is_object() && json.contains("format") && json["format"].is_number_integer()
                           ? json["format"].get<int>()
                           : 0;
    if (format != currentFormat) {
        throw ContentError(
            fmt::format("{}: has format {}, this build reads {}", place, format, currentFormat));
    }
    return ReadPlainRecord<BundleManifest>(json, place);
}

}  // namespace Engine
