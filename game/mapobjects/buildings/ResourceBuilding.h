#pragma once

#include "game/level/IBuilding.h"
#include "game/mapobjects/buildings/Levels.h"

namespace Game::MapObjects {

// A building that delivers by itself and can be upgraded. Its states are its levels.
class ResourceBuilding : public StateController, public IResourceProviderBuilding, public IUpgradeProvider {
public:
    void Construct(IBuildingManager& buildingManager) { _buildingManager = &buildingManager; }
    void Fields(Engine::FieldVisitor& visit) override;
    void Initialize() override;

    float GetLastTime() const override;
    ResourceStacks GetGiveResources() const override;

    int GetMaxState() const override { return _maximumState; }
    bool IsLastState() const override { return GetCurrentStateIndex() == _maximumState; }
    bool IsInteractable() const override;
    bool IsAvailableBonus() const override { return StateController::IsAvailableBonus() && IsInteractable(); }
    void OnInteractionFinished(int multiplier) override;
    void AppliedBooster(Managers::BoosterManager::BoosterType type, const BoosterEffects& effects) override;

protected:
    virtual void CloseLevels();
    // Of its current state alone, whatever its level.
    bool IsStateInteractable() const { return StateController::IsInteractable(); }

private:
    IBuildingManager* _buildingManager = nullptr;
    int _maximumState = 0;
};

// Can be worked on at every level; the last one is repeated.
class ProducingBuilding final : public ResourceBuilding {
public:
    bool IsInteractable() const override { return IsStateInteractable(); }
    void OnInteractionFinished(int multiplier) override;

protected:
    void CloseLevels() override;
};

// The same, with levels as content opens and closes them.
class ResourceBuildingWithWorker final : public ResourceBuilding {
public:
    bool IsInteractable() const override { return IsStateInteractable(); }
    void OnInteractionFinished(int multiplier) override;

protected:
    void CloseLevels() override {}
};

}  // namespace Game::MapObjects
