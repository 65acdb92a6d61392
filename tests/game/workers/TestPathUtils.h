/*
 * Builds way points by the road that content takes: points and links are written out as JSON,
 * parsed as an object template and instantiated in the given world. The caller gets pointers to
 * components that the world's objects hold. A ready network with two obstacles is built on the
 * same function.
 */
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
    // An explicit empty array, since a default value would be null and not a list if there were no
    // points.
    nlohmann::ordered_json paths{{"name", "Paths"}, {"children", nlohmann::ordered_json::array()}};
    for (auto& point : points) {
        // Each link is looked at from both ends: {"1", "2"} puts 2 in the list of 1, and 1 in the
        // list of 2. A point without links keeps an empty array.
        auto neighbours = nlohmann::ordered_json::array();
        for (auto& [one, other] : links) {
            if (one == point.name) neighbours.push_back(other);
            if (other == point.name) neighbours.push_back(one);
        }
        // The doubled braces matter: "components" becomes an array holding one object, not an
        // object itself.
        paths["children"].push_back({{"name", point.name},
                                     {"position", {point.position.x, point.position.y, 0}},
                                     {"components",
                                      {{{"type", "WayPoint"},
                                        {"ConnectedWayPoints", neighbours},
                                        {"Type", Engine::EnumToText(point.type)}}}}});
    }
    return world.Instantiate(*Engine::ObjectTemplate::Parse(paths.dump(), "paths")).FindAll<WayPoint>(true);
}

// Whoever walks over it has to clear something away first.
inline void BlockWayPoint(WayPoint& wayPoint) {
    wayPoint.AddGameObjectLink(wayPoint.GetObject().GetWorld().CreateObject("Blocker"));
}

// Two ways lead from 0 to 5, and something stands on each. None leads to 7.
//
//        6
//        |
//        2*          7
//       / \.
//   0--1   4*--5
//       \ /
//        3
inline std::vector<WayPoint*> GetTestWayPoints(Engine::World& world) {
    // The way by 3 meets one obstacle, at 4; the way by 2 meets two, at 2 and 4. Point 6 can be
    // reached only through 2.
    const std::vector<Point> points{{"0", {0, 0}}, {"1", {1, 0}}, {"2", {2, 1}}, {"3", {2, -1}},
                                    {"4", {3, 0}}, {"5", {4, 0}}, {"6", {2, 2}}, {"7", {10, 10}}};
    const std::vector<Link> links{{"0", "1"}, {"1", "2"}, {"1", "3"}, {"3", "4"},
                                  {"2", "4"}, {"4", "5"}, {"2", "6"}};
    auto wayPoints = CreateWayPoints(world, points, links);
    // Uses the points' places in the list as their names, which needs CreateWayPoints to return
    // them in the order given.
    for (int blocked : {2, 4}) BlockWayPoint(*wayPoints[blocked]);
    return wayPoints;
}

}  // namespace Game::Level::TestPathUtils
