#pragma once

#include "game/level/IBuilding.h"

namespace Game::Level {

// Nothing ever leaves it; buildings stay as long as the level.
class BuildingManager final : public IBuildingManager {
public:
    void RegisterBuilding(IBuilding& building) override { _buildings.emplace_back(building); }
    IWorkerProviderBuilding* GetBuildingForWorkerType(EWorkerType type) const override;
    std::vector<IResourceProviderBuilding*> GetResourceProvider() const override;
    std::vector<IBoosterProvider*> GetAllBoosterProvider() const override;

private:
    template <class Kind>
    std::vector<Kind*> FindAll() const;

    std::vector<Engine::Weak<IBuilding>> _buildings;
};

}  // namespace Game::Level
