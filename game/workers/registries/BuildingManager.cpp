/*
 * Answers questions about the registered buildings by casting each one to the interface asked for,
 * so one building can turn up under several kinds.
 */
#include "game/workers/registries/BuildingManager.h"

namespace Game::Level {

template <class Kind>
std::vector<Kind*> BuildingManager::FindAll() const {
    std::vector<Kind*> found;
    for (auto& building : _buildings) {
        // A null pointer casts to null, so an empty entry is skipped like a building of another
        // kind.
        if (auto* match = dynamic_cast<Kind*>(building.Get())) found.push_back(match);
    }
    return found;
}

IWorkerProviderBuilding* BuildingManager::GetBuildingForWorkerType(EWorkerType type) const {
    for (auto* building : FindAll<IWorkerProviderBuilding>()) {
        // The first match in order of registration wins.
        if (building->IsProvideWorkers() && building->GetProvidedWorkerType() == type) return building;
    }
    return nullptr;
}

std::vector<IResourceProviderBuilding*> BuildingManager::GetResourceProvider() const {
    return FindAll<IResourceProviderBuilding>();
}

std::vector<IBoosterProvider*> BuildingManager::GetAllBoosterProvider() const {
    return FindAll<IBoosterProvider>();
}

}  // namespace Game::Level
