#pragma once

#include "engine/Forward.h"
#include "game/level/Path.h"

namespace Game::Level {

// Something moved onto a waypoint or left it: every path may lead elsewhere now.
struct PathChangedSignal {};

// Ice has closed a waypoint, or has freed it.
struct FrozenStateChangedSignal {
    WayPoint* Point = nullptr;
    bool Flag = false;
};

// Finds ways through the level. A waypoint is known by its index too; -1 stands for none. Map objects go
// where they stand on a waypoint, positions to the nearest one.
class IPathGraph {
public:
    virtual ~IPathGraph() = default;

    // Blocked if something stands between the two ends; what stands on the ends does not count.
    virtual Path SearchPath(int from, int to) = 0;
    virtual Path SearchPath(const Engine::Vec3& from, const Engine::Vec3& to) = 0;
    // Both ends have to be free as well.
    virtual Path SearchPathFull(int from, int to) = 0;
    virtual Path SearchPathFull(const Engine::Vec3& from, const Engine::Vec3& to) = 0;
    // Whether SearchPath would answer Ok, without making a path.
    virtual bool IsPathOk(int wayPoint, int homeWayPoint) = 0;

    // The first one that the object stands on; null if there is none.
    virtual WayPoint* GetWayPoint(const Engine::Object& object) const = 0;
    virtual std::vector<WayPoint*> GetWayPoints(const Engine::Object& object) const = 0;
    // The nearest; null in a level without any.
    virtual WayPoint* GetWayPoint(const Engine::Vec3& position) const = 0;
    virtual WayPoint* GetMainWayPoint(const Engine::Vec3& position) const = 0;
    virtual WayPoint* GetWayPoint(int index) const = 0;
    // The object may be a waypoint's own, or one that stands on it.
    virtual int GetWayPointIndex(const Engine::Object& object) const = 0;
    virtual int GetWayPointIndex(const WayPoint* wayPoint) const = 0;

    // Puts the object on the waypoint or takes it off.
    virtual void ToggleGameObjectAttachment(WayPoint& wayPoint, Engine::Object& object, bool flag) = 0;

    // How far apart neighbours usually lie.
    virtual float AverageDistanceBetweenPoints() const = 0;
};

}  // namespace Game::Level
