#pragma once

#include "game/level/IWorkerHandlerProvider.h"
#include "game/mapobjects/StateController.h"

namespace Game::MapObjects {

// An object on which several workers share the work. It goes on by one state when that is done.
class SeveralWorkerStateController final : public StateController,
                                           public IWorkerPositionProvider,
                                           public IWorkerHandlerProvider {
public:
    void OnInteractionFinished(int multiplier) override;
    ResourceStacks GetGiveResources() const override;
    void ToEndState() override;
    // Only once no work is left on it.
    bool IsCountGoals() const override;

    std::vector<Vec3> GetWorkerPositions() const override;
    Vec3 GetWorkerPosition(int number) const override;
    Vec3 GetWorkerPosition(const IWorker& worker) const override;
    int GetCurrentWorkerCount() const override;
    IWorker* GetWorker() const override;
    Vec3 GetWorkerSpawnPosition() const override;
};

}  // namespace Game::MapObjects
