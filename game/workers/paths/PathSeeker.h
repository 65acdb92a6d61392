#pragma once

#include "engine/Forward.h"
#include "game/level/IPathGraph.h"

namespace Game::Level {

// Leads one worker from waypoint to waypoint. Whether he may go at all is the task manager's business:
// blocked paths are walked like open ones.
class PathSeeker final {
public:
    PathSeeker(IPathGraph& pathGraph, Engine::Object& worker);

    // Not `inclusive`: the path ends one waypoint short. Without any path he stays where he is.
    void SetTarget(const Engine::Object& target, bool inclusive);
    void SetTarget(const Engine::Vec3& target, bool inclusive);
    // He leaves the paths for a moment: the waypoint at which he stands stays the one to go to.
    void Stay();
    bool IsBeside(const Engine::Object& target) const;
    // The next walk starts from the waypoint that he was heading for.
    void Reset();

    // The one to go to; null at the end of the path.
    WayPoint* GetCurrentWayPoint() const;
    void CompleteWayPoint() { ++_index; }
    // The one nearest to him.
    WayPoint* GetWayPoint() const;

private:
    void Follow(WayPoint* end, bool inclusive);
    WayPoint* GetStart() const { return _lastWayPoint ? _lastWayPoint : GetWayPoint(); }
    WayPoint* FindWayPoint(const Engine::Object& target) const;

    IPathGraph& _pathGraph;
    Engine::Object& _worker;
    Path _path;
    std::size_t _index = 0;
    WayPoint* _lastWayPoint = nullptr;
};

}  // namespace Game::Level
