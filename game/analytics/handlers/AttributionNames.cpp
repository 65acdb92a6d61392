/*
 * Brings the keys of the attribution service to one spelling with the prefix "af_" and lets only
 * three of them through.
 */
#include "game/analytics/handlers/AttributionNames.h"

#include <algorithm>
#include <iterator>

namespace Game::Systems::AnalyticsSystem::Handlers {

std::optional<std::string> FindAttributionName(const std::string& key) {
    static constexpr const char* kept[] = {"af_media_source", "af_campaign", "af_adgroup"};
    auto name = key.starts_with("af_") ? key : "af_" + key;
    // Compares the characters, not the pointers, because `name` is a std::string.
    if (std::ranges::find(kept, name) == std::end(kept)) return std::nullopt;
    return name;
}

}  // namespace Game::Systems::AnalyticsSystem::Handlers
