#include "game/workers/paths/PathSeeker.h"

#include "engine/scene/Object.h"

namespace Game::Level {

PathSeeker::PathSeeker(IPathGraph& pathGraph, Engine::Object& worker)
    : _pathGraph(pathGraph), _worker(worker) {}

void PathSeeker::SetTarget(const Engine::Object& target, bool inclusive) {
    auto* end = _pathGraph.GetWayPoint(target);
    if (!end) end = _pathGraph.GetWayPoint(target.GetTransform().Position());
    Follow(end, inclusive);
}

void PathSeeker::SetTarget(const Engine::Vec3& target, bool inclusive) {
    Follow(_pathGraph.GetWayPoint(target), inclusive);
}

void PathSeeker::Follow(WayPoint* end, bool inclusive) {
    auto* start = _lastWayPoint ? _lastWayPoint : GetWayPoint();
    _path = _pathGraph.SearchPath(_pathGraph.GetWayPointIndex(start), _pathGraph.GetWayPointIndex(end));
    if (!inclusive) _path.RemoveLatest();
    _index = 0;
}

void PathSeeker::Reset() {
    _lastWayPoint = GetCurrentWayPoint();
    _path = {};
    _index = 0;
}

WayPoint* PathSeeker::GetCurrentWayPoint() const {
    return _index < _path.WayPoints.size() ? _path.WayPoints[_index] : nullptr;
}

WayPoint* PathSeeker::GetWayPoint() const {
    return _pathGraph.GetWayPoint(_worker.GetTransform().Position());
}

}  // namespace Game::Level
