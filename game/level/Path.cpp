/*
 * Keeps a way as waypoints with their positions beside them, and measures it or cuts it into
 * steps. The constructor and RemoveLatest change both lists together, so one index fits both,
 * which the stepping relies on. Lengths are measured in the plane, while a step moves through all
 * three coordinates.
 */
#include "game/level/Path.h"

#include <algorithm>

#include "game/level/WayPoint.h"

namespace Game::Level {

namespace {

// A worker crosses so many of a teleporter's waypoints: outer, central and inner, on both sides.
constexpr int pointsOfTeleporter = 6;

float PlanarDistance(const Engine::Vec3& a, const Engine::Vec3& b) {
    return glm::distance(Engine::Vec2(a), Engine::Vec2(b));
}

Engine::Vec3 MoveTowards(const Engine::Vec3& from, const Engine::Vec3& to, float step) {
    const float distance = glm::distance(from, to);
    return distance <= step ? to : from + (to - from) * (step / distance);
}

}  // namespace

Path::Path(EPathStatus status, std::vector<WayPoint*> wayPoints)
    : PathStatus(status), WayPoints(std::move(wayPoints)) {
    Vector3Points.reserve(WayPoints.size());
    for (auto* wayPoint : WayPoints) Vector3Points.push_back(wayPoint->Position());
}

void Path::RemoveLatest() {
    if (WayPoints.empty()) return;
    WayPoints.pop_back();
    Vector3Points.pop_back();
}

float Path::Length() const {
    // Without this, a single point would end up as Unreachable below, as an empty way does.
    if (Vector3Points.size() == 1) return 0;
    float length = 0;
    for (std::size_t i = 1; i < Vector3Points.size(); ++i) {
        length += PlanarDistance(Vector3Points[i - 1], Vector3Points[i]);
    }
    return length > 0 ? length : Unreachable;
}

int Path::CountBlockedPoints() const {
    return static_cast<int>(std::count_if(WayPoints.begin(), WayPoints.end(),
                                          [](auto* point) { return point->GetGameObjectsCount() > 0; }));
}

bool Path::OnPath(const WayPoint& point) const {
    return std::find(WayPoints.begin(), WayPoints.end(), &point) != WayPoints.end();
}

std::vector<Engine::Vec3> Path::GetSteppedPathFull(float step) const {
    return GetSteppedPath(step, false);
}

std::vector<Engine::Vec3> Path::GetSteppedPathToBlocker(float step) const {
    return GetSteppedPath(step, true);
}

// Goes from the last point back until the first is less than a step away: x = 0 and 10 with a step
// of 4 give 10, 6, 2.
std::vector<Engine::Vec3> Path::GetSteppedPath(float step, bool toBlocker) const {
    std::vector<Engine::Vec3> points;
    // A step of 0 would never move the position, and the loop would not end.
    if (Vector3Points.empty() || step <= 0) return points;

    auto isTeleport = [](const WayPoint* point) { return point->IsTeleport(); };
    auto teleports = std::count_if(WayPoints.begin(), WayPoints.end(), isTeleport);
    const WayPoint* counted = nullptr;
    Engine::Vec3 position = Vector3Points.back();
    std::size_t at = Vector3Points.size() - 1;
    while (at > 0) {
        // The last two waypoints are exempt: of five, only indexes 2 and 1 are tested.
        if (toBlocker && at + 2 < WayPoints.size() && WayPoints[at]->GetGameObjectsCount() > 0) break;
        // Inside a teleporter only some of its points are left to come.
        if (teleports % pointsOfTeleporter == 0) points.push_back(position);
        while (at > 0 && PlanarDistance(position, Vector3Points[at - 1]) < step) {
            --at;
            // One waypoint a round, so that the test above sees each.
            if (toBlocker) break;
        }
        if (at > 0) position = MoveTowards(position, Vector3Points[at - 1], step);
        // Several steps can fall to one waypoint; `counted` keeps it from being subtracted twice
        // in a row.
        if (WayPoints[at] != counted && isTeleport(WayPoints[at])) {
            --teleports;
            counted = WayPoints[at];
        }
    }
    return points;
}

}  // namespace Game::Level
