/*
 * Builds a JSON object from the list of properties, with each value in its own JSON type.
 */
#pragma once

#include <nlohmann/json.hpp>

#include "game/core/Reports.h"

namespace Game::Systems::AnalyticsSystem {

inline nlohmann::ordered_json IntoJson(const UserProperties& properties) {
    // Explicitly an object, so that an empty list gives {} and not null.
    auto json = nlohmann::ordered_json::object();
    for (auto& [key, property] : properties) {
        std::visit([&json, &key = key](auto& value) { json[key] = value; }, property);
    }
    return json;
}

}  // namespace Game::Systems::AnalyticsSystem
