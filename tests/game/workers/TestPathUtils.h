#pragma once

#include <nlohmann/json.hpp>
#include <string>
#include <utility>
#include <vector>

#include "engine/scene/ObjectTemplate.h"
#include "engine/scene/World.h"
#include "game/level/WayPoint.h"

// Networks of paths as content has them, without a level around.
namespace Game::Level::TestPathUtils {

struct Point {
    std::string name;
    Engine::Vec2 position;
    EWayPointType type = EWayPointType::Main;
};
// The names of two neighbours; it leads both ways.
using Link = std::pair<std::string, std::string>;

inline std::vector<WayPoint*> CreateWayPoints(Engine::World& world, const std::vector<Point>& points,
                                              const std::vector<Link>& links) {
    nlohmann::ordered_json paths{{"name", "Paths"}, {"children", nlohmann::ordered_json::array()}};
    for (auto& point : points) {
        auto neighbours = nlohmann::ordered_json::array();
        for (auto& [one, other] : links) {
            if (one == point.name) neighbours.push_back(other);
            if (other == point.name) neighbours.push_back(one);
        }
        paths["children"].push_back({{"name", point.name},
                                     {"position", {point.position.x, point.position.y, 0}},
                                     {"components",
                                      {{{"type", "WayPoint"},
                                        {"ConnectedWayPoints", neighbours},
                                        {"Type", Engine::EnumToText(point.type)}}}}});
    }
    return world.Instantiate(*Engine::ObjectTemplate::Parse(paths.dump(), "paths")).FindAll<WayPoint>(true);
}

}  // namespace Game::Level::TestPathUtils
