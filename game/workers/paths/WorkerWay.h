#pragma once

#include "game/level/IPathGraph.h"
#include "game/level/IWorker.h"

namespace Game::Level {

// Where a worker's next way begins: at the waypoint that he was last heading for, else at the nearest one.
inline int WayPointIndexOf(const IPathGraph& pathGraph, const IWorker& worker) {
    const int latest = pathGraph.GetWayPointIndex(worker.GetLatestWayPoint());
    if (latest >= 0) return latest;
    return pathGraph.GetWayPointIndex(pathGraph.GetWayPoint(worker.GetObject().GetTransform().Position()));
}

}  // namespace Game::Level
