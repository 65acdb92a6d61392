/*
 * Builds small networks of way points by writing them as JSON and instantiating that like any
 * other template. Points become children of one object, and links become lists of neighbour names
 * in both of their ends. GetTestWayPoints() makes its fixed network this way and then blocks two
 * of its points.
 */
#include "tests/drive/TestPathUtils.h"

#include <nlohmann/json.hpp>

#include "engine/fields/EnumNames.h"
#include "engine/scene/ObjectTemplate.h"

namespace Game::Level::TestPathUtils {

std::vector<WayPoint*> CreateWayPoints(Engine::World& world, const std::vector<Point>& points,
                                       const std::vector<Link>& links) {
    nlohmann::ordered_json paths{{"name", "Paths"}, {"children", nlohmann::ordered_json::array()}};
    for (auto& point : points) {
        // Explicitly an array, because a point without links, such as "7" below, would otherwise
        // get null instead of an empty list.
        auto neighbours = nlohmann::ordered_json::array();
        for (auto& [one, other] : links) {
            // Each link is entered at both ends. In the network below, "2" gets "1", "4" and "6".
            // A link from a point to itself would be entered twice.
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

void BlockWayPoint(WayPoint& wayPoint) {
    wayPoint.AddGameObjectLink(wayPoint.GetObject().GetWorld().CreateObject("Blocker"));
}

std::vector<WayPoint*> GetTestWayPoints(Engine::World& world) {
    const std::vector<Point> points{{"0", {0, 0}}, {"1", {1, 0}}, {"2", {2, 1}}, {"3", {2, -1}},
                                    {"4", {3, 0}}, {"5", {4, 0}}, {"6", {2, 2}}, {"7", {10, 10}}};
    const std::vector<Link> links{{"0", "1"}, {"1", "2"}, {"1", "3"}, {"3", "4"},
                                  {"2", "4"}, {"4", "5"}, {"2", "6"}};
    auto wayPoints = CreateWayPoints(world, points, links);
    // Indices stand for names here: this relies on the way points coming back in the order of
    // `points`, so keep each name equal to its place in the list.
    for (int blocked : {2, 4}) BlockWayPoint(*wayPoints[blocked]);
    return wayPoints;
}

}  // namespace Game::Level::TestPathUtils
