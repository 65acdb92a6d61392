#pragma once

#include <vector>

#include "engine/base/Weak.h"
#include "game/level/Forward.h"
#include "game/mapobjects/Forward.h"
#include "game/mapobjects/StateSettings.h"

namespace Game::MapObjects {

// Who of a team stands where, so that no two stand in the same place.
class WorkPlaces final {
public:
    // The nearest of the places that nobody else of this task has; he gives back the one that he had. If
    // there are too few, the last one is shared.
    Vec3 Take(const std::vector<Vec3>& places, const IAIFacade& worker, const Task& task);
    // The first one for who has none.
    int NumberOf(const IWorker& worker) const;

private:
    std::vector<Engine::Weak<IWorker>> _owners;
};

}  // namespace Game::MapObjects
