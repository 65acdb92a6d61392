/*
 * Turns a target into a list of waypoints and hands them out one at a time. SetTarget resolves the
 * target to a waypoint and Follow searches a path to it; GetCurrentWayPoint reads the entry at
 * `_index`, which CompleteWayPoint moves on. Reset drops the path but keeps the waypoint under way
 * as the start of the next search.
 */
#include "game/workers/paths/PathSeeker.h"

#include <algorithm>

#include "engine/scene/Object.h"
#include "game/level/WayPoint.h"

namespace Game::Level {

PathSeeker::PathSeeker(IPathGraph& pathGraph, Engine::Object& worker)
    : _pathGraph(pathGraph), _worker(worker) {}

void PathSeeker::SetTarget(const Engine::Object& target, bool inclusive) {
    Follow(FindWayPoint(target), inclusive);
}

void PathSeeker::SetTarget(const Engine::Vec3& target, bool inclusive) {
    Follow(_pathGraph.GetWayPoint(target), inclusive);
}

void PathSeeker::Follow(WayPoint* end, bool inclusive) {
    // Must come before `_lastWayPoint` is cleared, because GetStart prefers it to the nearest
    // waypoint.
    const int start = _pathGraph.GetWayPointIndex(GetStart());
    _lastWayPoint = nullptr;
    _path = _pathGraph.SearchPath(start, _pathGraph.GetWayPointIndex(end));
    if (!inclusive) _path.RemoveLatest();
    _index = 0;
}

void PathSeeker::Stay() {
    _path = {EPathStatus::Ok, {GetStart()}};
    _index = 0;
}

bool PathSeeker::IsBeside(const Engine::Object& target) const {
    const auto* start = GetStart();
    const auto neighbours = start ? start->GetWayPoints() : std::vector<WayPoint*>();
    return std::ranges::find(neighbours, FindWayPoint(target)) != neighbours.end();
}

WayPoint* PathSeeker::FindWayPoint(const Engine::Object& target) const {
    auto* own = _pathGraph.GetWayPoint(target);
    return own ? own : _pathGraph.GetWayPoint(target.GetTransform().Position());
}

void PathSeeker::Reset() {
    // Must be read before the path is emptied. It is null if the path was already walked to its
    // end, and GetStart then falls back on the nearest waypoint.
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
