#pragma once

#include "game/mapobjects/Looks.h"
#include "game/mapobjects/droppable/DroppableBaseState.h"

namespace Game::MapObjects {

// Pays `Give` every `FloatParam0` seconds for each worker inside; they stay until they are taken out. Of its
// direct children that one is seen whose number is that of the workers.
class DroppableProducingProviderState final : public DroppableBaseState {
public:
    void CheckContent(Engine::ContentReport& report) const override;
    void Awake() override { _looks = Looks(GetObject()); }
    void Enter() override;
    void Tick() override;

    void ProvisionCustomPipeline(IAIController& aiController, const std::shared_ptr<Task>& task,
                                 IAIFacade& aiFacade, float multiplier, bool isPrimaryMode) override;
    void OnInteractionStarted() override;
    void OnInteractionFinished(int multiplier) override;
    bool IsInteractableOrWorking() const override { return IsInteractable(); }
    ResourceStacks GetGiveResources() const override;

private:
    float Period() const { return GetBalanceSettings()->FloatParam0; }
    void Pay();
    void Count(int change);
    template <class Signal>
    void FireWorkers();

    Looks _looks;
    // Of those inside; a worker is admitted one step before he counts.
    int _currentWorkerCount = 0;
    float _currentTimeout = 0;
    // How many have ever come.
    int _counter = 0;
};

}  // namespace Game::MapObjects
