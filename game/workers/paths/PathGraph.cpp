/*
 * Finds ways between waypoints and tells whether objects block them. The constructor turns the
 * waypoints into indices, positions and links with costs; Search then spreads costs from the start
 * and collects the way back from the end. IsPathOk first tries regions of connected free
 * waypoints, which spares it most of the work of a search. Search and the regions share
 * _collected, so a result must be read before the other one runs. Links must run both ways,
 * because ways are also followed backwards from their end.
 */
#include "game/workers/paths/PathGraph.h"

#include <algorithm>
#include <cmath>
#include <functional>
#include <limits>

#include "engine/time/Clock.h"
#include "game/level/WayPoint.h"

namespace Game::Level {

namespace {

// Only for comparing: adding a cost to it would overflow.
constexpr int unreached = std::numeric_limits<int>::max();
// As much as a walk of about 100 units. A free way of 900 is preferred to one of 200 with an
// object on it, which costs 10200.
constexpr int costOfObstacle = 10000;
constexpr int noRegion = -1;

int CostOfWalk(const Engine::Vec3& from, const Engine::Vec3& to) {
    // A distance of 1.5 costs 151. The added 1 keeps each link above zero even between waypoints
    // at the same place, so costs rise with every step and Collect can follow them down.
    return 1 + static_cast<int>(std::nearbyint(100 * glm::distance(from, to)));
}

float PlanarDistance(const Engine::Vec3& from, const Engine::Vec3& to) {
    return glm::distance(Engine::Vec2(from), Engine::Vec2(to));
}

}  // namespace

PathGraph::PathGraph(std::vector<WayPoint*> wayPoints, Engine::SignalBus& signalBus,
                     const Engine::Clock& clock)
    : _signalBus(signalBus), _clock(clock), _wayPoints(std::move(wayPoints)) {
    for (auto* wayPoint : _wayPoints) {
        _indices.emplace(wayPoint, static_cast<int>(_positions.size()));
        _positions.push_back(wayPoint->Position());
    }
    // Needs a second pass, since a neighbour may come later in the list and have no index before.
    // Neighbours outside this graph are dropped.
    for (std::size_t i = 0; i < _wayPoints.size(); ++i) {
        auto& links = _links.emplace_back();
        for (auto* neighbour : _wayPoints[i]->GetWayPoints()) {
            const int target = GetWayPointIndex(neighbour);
            if (target >= 0) links.push_back({target, CostOfWalk(_positions[i], _positions[target])});
        }
    }
    _costs.resize(_wayPoints.size());
    _averageDistance = AverageLinkLength();
}

// Leaves out links that are much longer than the others. The mean begins at 1.
float PathGraph::AverageLinkLength() const {
    // Lengths 1, 1.2 and 4: the first two pass, the mean is then 3.2 / 3, and 4 is over 1.5 times
    // that. The result is 2.2 / 2 = 1.1. The order of the links matters, as the mean grows along
    // with them.
    constexpr float muchLonger = 1.5f;
    float sum = 1, sumOfAll = 0;
    int count = 1, countOfAll = 0;
    for (std::size_t i = 0; i < _links.size(); ++i) {
        for (auto& link : _links[i]) {
            const float distance = PlanarDistance(_positions[i], _positions[link.target]);
            sumOfAll += distance;
            ++countOfAll;
            if (distance >= sum / static_cast<float>(count) * muchLonger) continue;
            sum += distance;
            ++count;
        }
    }
    if (count > 1) return (sum - 1) / static_cast<float>(count - 1);
    // Reached when each link is 1.5 or longer: then the plain mean counts, so 2 and 4 give 3.
    // Without links it is 0.
    return countOfAll > 0 ? sumOfAll / static_cast<float>(countOfAll) : 0;
}

Path PathGraph::SearchPath(int from, int to) {
    return MakePath(from, to, false);
}

Path PathGraph::SearchPath(const Engine::Vec3& from, const Engine::Vec3& to) {
    // An empty graph gives -1 for both ends, which Search refuses, so the path comes back empty.
    return MakePath(Nearest(from, false), Nearest(to, false), false);
}

// Objects on the first and last waypoint count as blocking too, which SearchPath overlooks.
Path PathGraph::SearchPathFull(int from, int to) {
    return MakePath(from, to, true);
}

Path PathGraph::SearchPathFull(const Engine::Vec3& from, const Engine::Vec3& to) {
    return MakePath(Nearest(from, false), Nearest(to, false), true);
}

// A free way that costs less than one obstacle is always taken. Only of longer ones a search has to tell.
bool PathGraph::IsPathOk(int wayPoint, int homeWayPoint) {
    if (!AreValid(wayPoint, homeWayPoint)) return false;
    if (wayPoint == homeWayPoint) return true;
    UpdateRegions();
    bool isThereAny = false;
    for (auto& out : _links[wayPoint]) {
        // Direct neighbours have nothing between them that could block, and the ends themselves
        // are not looked at.
        if (out.target == homeWayPoint) return true;
        const auto& start = _places[out.target];
        if (start.region == noRegion) continue;
        for (auto& in : _links[homeWayPoint]) {
            const auto& end = _places[in.target];
            if (end.region != start.region) continue;
            // Both region costs lead to the region's first waypoint, so the sum is that of a real
            // free way, though perhaps not the shortest: 101 + 300 + 400 + 101 = 902 is enough.
            if (out.cost + start.cost + end.cost + in.cost < costOfObstacle) return true;
            isThereAny = true;
        }
    }
    // If no region touches both ends there is no free way and the search is spared. Search must
    // come before IsBlocked, which reads the way it collected.
    return isThereAny && Search(wayPoint, homeWayPoint) && !IsBlocked(false);
}

// What has died leaves its waypoint without a word, so they hold for one frame at most.
void PathGraph::UpdateRegions() {
    // The exchange comes first, so the flag is cleared whenever this runs. Further calls in the
    // same frame use the same regions.
    if (!std::exchange(_areRegionsOld, false) && _frameOfRegions == _clock.Frame()) return;
    _frameOfRegions = _clock.Frame();
    _places.assign(_wayPoints.size(), {noRegion, 0});
    for (std::size_t i = 0; i < _wayPoints.size(); ++i) {
        const bool isFree = _wayPoints[i]->GetGameObjectsCount() == 0;
        if (isFree && _places[i].region == noRegion) SpreadRegion(static_cast<int>(i), static_cast<int>(i));
    }
}

// Spreads over free waypoints in order of links, not of cost, so a cost here is that of some way
// to `first`, not always the cheapest.
void PathGraph::SpreadRegion(int first, int region) {
    _places[first] = {region, 0};
    _collected.assign(1, first);
    // By index, because _collected is the queue and grows during the loop.
    for (std::size_t next = 0; next < _collected.size(); ++next) {
        const int index = _collected[next];
        for (auto& link : _links[index]) {
            auto& place = _places[link.target];
            if (place.region != noRegion || _wayPoints[link.target]->GetGameObjectsCount() > 0) continue;
            place = {region, _places[index].cost + link.cost};
            _collected.push_back(link.target);
        }
    }
}

bool PathGraph::AreValid(int from, int to) const {
    const int size = static_cast<int>(_wayPoints.size());
    return from >= 0 && to >= 0 && from < size && to < size;
}

Path PathGraph::MakePath(int from, int to, bool withEnds) {
    if (!Search(from, to)) return {};
    std::vector<WayPoint*> wayPoints;
    wayPoints.reserve(_collected.size());
    // Collect went from the end to the start, so the way is turned round here. A blocked way is
    // returned in full as well.
    for (auto index = _collected.rbegin(); index != _collected.rend(); ++index) {
        wayPoints.push_back(_wayPoints[*index]);
    }
    return {IsBlocked(withEnds) ? EPathStatus::Blocked : EPathStatus::Ok, std::move(wayPoints)};
}

bool PathGraph::Search(int from, int to) {
    if (!AreValid(from, to)) return false;
    Spread(from, to);
    if (_costs[to] == unreached) return false;
    Collect(to);
    return true;
}

// Costs from the start, up to that of `to`: collecting the path looks at none that is higher.
void PathGraph::Spread(int from, int to) {
    std::fill(_costs.begin(), _costs.end(), unreached);
    _costs[from] = 0;
    _front.assign(1, {0, from});
    while (!_front.empty()) {
        // With std::greater the heap gives the lowest cost first, so `to` has its final cost once
        // it is taken out.
        std::pop_heap(_front.begin(), _front.end(), std::greater());
        const auto [cost, index] = _front.back();
        _front.pop_back();
        if (index == to) return;
        // A waypoint is pushed again whenever a cheaper way to it turns up; its older entries are
        // skipped here.
        if (cost > _costs[index]) continue;
        for (auto& link : _links[index]) {
            const int walked = cost + link.cost;
            // The walk alone is already too dear, so the objects need not be counted.
            if (walked >= _costs[link.target]) continue;
            // Two objects on the waypoint: 200 + 151 + 20000 = 20351. Objects at the start cost
            // nothing, as its cost is set to 0 and cannot fall.
            const int total = walked + costOfObstacle * _wayPoints[link.target]->GetGameObjectsCount();
            if (total >= _costs[link.target]) continue;
            _costs[link.target] = total;
            _front.push_back({total, link.target});
            std::push_heap(_front.begin(), _front.end(), std::greater());
        }
    }
}

// Goes from the end to the cheapest neighbour until none is cheaper: at 302 with neighbours of 151
// and 201 it takes 151. Costs fall at each step, so it cannot circle, and it stops at the start,
// the only waypoint with cost 0.
void PathGraph::Collect(int end) {
    _collected.assign(1, end);
    while (true) {
        int next = _collected.back();
        for (auto& link : _links[_collected.back()]) {
            if (_costs[link.target] < _costs[next]) next = link.target;
        }
        if (next == _collected.back()) return;
        _collected.push_back(next);
    }
}

bool PathGraph::IsBlocked(bool withEnds) const {
    const std::size_t skipped = withEnds ? 0 : 1;
    // Adding on the left avoids an underflow of the unsigned size. Of four waypoints 1 and 2 are
    // checked; a way of one or two has nothing between its ends.
    for (std::size_t i = skipped; i + skipped < _collected.size(); ++i) {
        if (_wayPoints[_collected[i]]->GetGameObjectsCount() > 0) return true;
    }
    return false;
}

WayPoint* PathGraph::GetWayPoint(const Engine::Object& object) const {
    for (auto* wayPoint : _wayPoints) {
        if (wayPoint->HasGameObject(object)) return wayPoint;
    }
    return nullptr;
}

std::vector<WayPoint*> PathGraph::GetWayPoints(const Engine::Object& object) const {
    std::vector<WayPoint*> found;
    for (auto* wayPoint : _wayPoints) {
        if (wayPoint->HasGameObject(object)) found.push_back(wayPoint);
    }
    return found;
}

// Height is ignored, on equal distances the lower index wins, and -1 means that nothing fits.
// GetWayPoint turns that into null.
int PathGraph::Nearest(const Engine::Vec3& position, bool onlyMain) const {
    int nearest = -1;
    float shortest = std::numeric_limits<float>::max();
    for (std::size_t i = 0; i < _wayPoints.size(); ++i) {
        if (onlyMain && _wayPoints[i]->Type() != EWayPointType::Main) continue;
        const float distance = PlanarDistance(position, _positions[i]);
        if (distance >= shortest) continue;
        shortest = distance;
        nearest = static_cast<int>(i);
    }
    return nearest;
}

WayPoint* PathGraph::GetWayPoint(const Engine::Vec3& position) const {
    return GetWayPoint(Nearest(position, false));
}

WayPoint* PathGraph::GetMainWayPoint(const Engine::Vec3& position) const {
    return GetWayPoint(Nearest(position, true));
}

WayPoint* PathGraph::GetWayPoint(int index) const {
    return index >= 0 && index < static_cast<int>(_wayPoints.size()) ? _wayPoints[index] : nullptr;
}

int PathGraph::GetWayPointIndex(const Engine::Object& object) const {
    for (std::size_t i = 0; i < _wayPoints.size(); ++i) {
        // Accepts the waypoint's own object as well as one attached to it; the first match counts.
        if (&_wayPoints[i]->GetObject() == &object || _wayPoints[i]->HasGameObject(object)) {
            return static_cast<int>(i);
        }
    }
    return -1;
}

int PathGraph::GetWayPointIndex(const WayPoint* wayPoint) const {
    auto found = _indices.find(wayPoint);
    return found == _indices.end() ? -1 : found->second;
}

void PathGraph::ToggleGameObjectAttachment(WayPoint& wayPoint, Engine::Object& object, bool flag) {
    // Without a change nobody is told, and the regions stay valid.
    if (wayPoint.HasGameObject(object) == flag) return;
    if (flag) {
        wayPoint.AddGameObjectLink(object);
    } else {
        wayPoint.RemoveGameObjectLink(object);
    }
    // Set before the signal, so a listener that asks IsPathOk at once gets new regions.
    _areRegionsOld = true;
    _signalBus.Fire(PathChangedSignal{});
}

}  // namespace Game::Level
