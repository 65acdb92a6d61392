#pragma once

#include <cstdint>
#include <unordered_map>

#include "engine/Forward.h"
#include "engine/signals/SignalBus.h"
#include "game/level/IPathGraph.h"

namespace Game::Level {

// One for each level. The network itself never changes while a level is played, only what stands on it.
//
// A way costs its length, and very much more for everything that stands on it. From its end a path goes back
// to whichever neighbour is nearest the start by that cost, which need not be the cheapest way of all.
class PathGraph final : public IPathGraph {
public:
    PathGraph(std::vector<WayPoint*> wayPoints, Engine::SignalBus& signalBus, const Engine::Clock& clock);

    Path SearchPath(int from, int to) override;
    Path SearchPath(const Engine::Vec3& from, const Engine::Vec3& to) override;
    Path SearchPathFull(int from, int to) override;
    Path SearchPathFull(const Engine::Vec3& from, const Engine::Vec3& to) override;
    bool IsPathOk(int wayPoint, int homeWayPoint) override;

    WayPoint* GetWayPoint(const Engine::Object& object) const override;
    std::vector<WayPoint*> GetWayPoints(const Engine::Object& object) const override;
    WayPoint* GetWayPoint(const Engine::Vec3& position) const override;
    WayPoint* GetMainWayPoint(const Engine::Vec3& position) const override;
    WayPoint* GetWayPoint(int index) const override;
    int GetWayPointIndex(const Engine::Object& object) const override;
    int GetWayPointIndex(const WayPoint* wayPoint) const override;

    void ToggleGameObjectAttachment(WayPoint& wayPoint, Engine::Object& object, bool flag) override;
    float AverageDistanceBetweenPoints() const override { return _averageDistance; }

private:
    struct Link {
        int target;
        int cost;
    };
    struct Reached {
        int cost;
        int index;
        friend bool operator>(const Reached& a, const Reached& b) { return a.cost > b.cost; }
    };

    // The free points that hang together.
    struct Place {
        int region;
        // Of some way from the region's first point.
        int cost;
    };

    float AverageLinkLength() const;
    bool AreValid(int from, int to) const;
    void UpdateRegions();
    void SpreadRegion(int first, int region);
    // Leaves the path in `_collected`, from end to start; false if there is none.
    bool Search(int from, int to);
    void Spread(int from, int to);
    void Collect(int end);
    bool IsBlocked(bool withEnds) const;
    Path MakePath(int from, int to, bool withEnds);
    int Nearest(const Engine::Vec3& position, bool onlyMain) const;

    Engine::SignalBus& _signalBus;
    const Engine::Clock& _clock;
    std::vector<WayPoint*> _wayPoints;
    std::vector<Engine::Vec3> _positions;
    std::unordered_map<const WayPoint*, int> _indices;
    std::vector<std::vector<Link>> _links;
    float _averageDistance;

    // All map objects ask whether they can be reached whenever anything has moved; this answers most of them.
    std::vector<Place> _places;
    std::uint64_t _frameOfRegions = 0;
    bool _areRegionsOld = true;

    // Of the latest search, kept so that searching allocates nothing.
    std::vector<int> _costs;
    std::vector<Reached> _front;
    std::vector<int> _collected;
};

}  // namespace Game::Level
