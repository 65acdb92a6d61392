#pragma once

#include "game/level/IWorkerHandlerProvider.h"
#include "game/mapobjects/buildings/Levels.h"

namespace Game::MapObjects {

// An object that workers are dropped on. Work on it takes it no further.
class DroppableStateController : public StateController,
                                 public IDroppableTarget,
                                 public IWorkerHandlerProvider {
public:
    void OnInteractionFinished(int multiplier) override;
    bool IsDroppableState() const override;
    int GetCurrentWorkerCount() const override;
    IWorker* GetWorker() const override;
    Vec3 GetWorkerSpawnPosition() const override;
};

// The same with levels. Whatever is finished on it brings the next one, up to the last.
class DroppableProducingBuilding final : public DroppableStateController,
                                         public IResourceProviderBuilding,
                                         public IUpgradeProvider {
public:
    void Construct(IBuildingManager& buildingManager) { _buildingManager = &buildingManager; }
    void Fields(Engine::FieldVisitor& visit) override;
    void CheckContent(Engine::ContentReport& report) const override;
    void Initialize() override;
    void OnInteractionFinished(int multiplier) override;
    bool IsLastState() const override { return GetCurrentStateIndex() == _maximumState; }
    int GetMaxState() const override { return _maximumState; }

    // Nobody counts on what it will give: that depends on who is inside.
    float GetLastTime() const override { return std::numeric_limits<float>::max(); }
    ResourceStacks GetGiveResources() const override;

private:
    IBuildingManager* _buildingManager = nullptr;
    int _maximumState = 0;
};

}  // namespace Game::MapObjects
