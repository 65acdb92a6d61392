/*
 * Hands out standing places by distance and remembers the owner of each by index.
 */
#include "game/mapobjects/teams/WorkPlaces.h"

#include <algorithm>
#include <limits>

#include "game/level/IAIFacade.h"
#include "game/level/IWorker.h"
#include "game/level/Task.h"

namespace Game::MapObjects {

Vec3 WorkPlaces::Take(const std::vector<Vec3>& places, const IAIFacade& worker, const Task& task) {
    auto& self = *worker.GetObject().Find<IWorker>();
    const Engine::Vec2 position = worker.GetObject().GetTransform().Position();
    _owners.resize(places.size());
    // The list must not be empty: its last index is the fallback when every place is held.
    std::size_t nearest = places.size() - 1;
    float least = std::numeric_limits<float>::max();
    for (std::size_t i = 0; i < places.size(); ++i) {
        // His old place is freed before the check below, so he may be given it again.
        if (_owners[i] == &self) _owners[i] = {};
        // Who has left the task needs no place any more.
        if (_owners[i] && task.IsAssigned(*_owners[i].Get())) continue;
        const float distance = glm::distance(position, Engine::Vec2(places[i]));
        // Of two equally near places the earlier one wins.
        if (distance >= least) continue;
        least = distance;
        nearest = i;
    }
    _owners[nearest] = Engine::Weak<IWorker>(self);
    return places[nearest];
}

int WorkPlaces::NumberOf(const IWorker& worker) const {
    const auto found = std::ranges::find(_owners, &worker, &Engine::Weak<IWorker>::Get);
    return found == _owners.end() ? 0 : static_cast<int>(found - _owners.begin());
}

}  // namespace Game::MapObjects
