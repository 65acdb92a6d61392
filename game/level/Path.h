#pragma once

#include <vector>

#include "engine/base/Geometry.h"
#include "game/level/Forward.h"

namespace Game::Level {

// Something stands on the way: the path is still there, but cannot be walked yet.
enum class EPathStatus : int { Ok = 0, NotFound = 1, Blocked = 2 };

// One search's answer: the waypoints from start to end. It does not follow later changes of the level; search
// again on PathChangedSignal.
struct Path {
    // Of a path that cannot be: longer than any other.
    static constexpr float Unreachable = 3.4028235e38f;

    EPathStatus PathStatus = EPathStatus::NotFound;
    std::vector<Engine::Vec3> Vector3Points;
    std::vector<WayPoint*> WayPoints;

    Path() = default;
    Path(EPathStatus status, std::vector<WayPoint*> wayPoints);

    // Ends one point earlier, so that the walker stops before what stands at the end.
    void RemoveLatest();
    // On the map's plane. `Unreachable` without points and where all points of several lie on one spot.
    float Length() const;
    // How many of its points have something standing on them, both ends included.
    int CountBlockedPoints() const;
    bool OnPath(const WayPoint& point) const;

    // The dots of a dotted line, from the end back to the start; none inside a teleporter.
    std::vector<Engine::Vec3> GetSteppedPathFull(float step) const;
    // The same up to the first obstacle.
    std::vector<Engine::Vec3> GetSteppedPathToBlocker(float step) const;

private:
    std::vector<Engine::Vec3> GetSteppedPath(float step, bool toBlocker) const;
};

}  // namespace Game::Level
