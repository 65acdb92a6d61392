#pragma once

#include <string>
#include <utility>
#include <vector>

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

std::vector<WayPoint*> CreateWayPoints(Engine::World& world, const std::vector<Point>& points,
                                       const std::vector<Link>& links);

// Whoever walks over it has to clear something away first.
void BlockWayPoint(WayPoint& wayPoint);

// Two ways lead from 0 to 5, and something stands on each. None leads to 7.
//
//        6
//        |
//        2*          7
//       / \.
//   0--1   4*--5
//       \ /
//        3
std::vector<WayPoint*> GetTestWayPoints(Engine::World& world);

}  // namespace Game::Level::TestPathUtils
