#pragma once

#include "game/level/Forward.h"
#include "game/level/IWorkerHandlerProvider.h"
#include "game/mapobjects/Forward.h"
#include "game/mapobjects/Looks.h"
#include "game/mapobjects/sources/ResourceProviderState.h"

namespace Game::MapObjects {

// Produces while a worker is inside. He goes in, and stays until the player calls him back. Of two children
// the second one is seen meanwhile.
class ProducingProviderState final : public ResourceProviderState, public IProducingProvider {
public:
    void Construct(ITaskManager& taskManager, IAITaskFactory& steps, StateController& owner,
                   ICancelButtonManager* cancelButtons);
    void Awake() override { _looks = Looks(GetObject()); }
    void Enter() override;
    void Tick() override;

    void OnInteractionStarted() override;
    void OnInteractionFinished(int multiplier) override;
    bool IsInteractableOrWorking() const override { return IsInteractable(); }
    bool IsAvailableBonus() const override { return false; }
    bool IsProvideCustomPipeline() const override { return true; }
    void ProvisionCustomPipeline(IAIController& aiController, const std::shared_ptr<Task>& task,
                                 IAIFacade& aiFacade, float multiplier, bool isPrimaryMode) override;

    bool IsBusy() const override { return _isBusy; }
    bool IsEmpty() const override { return !_isBusy; }
    void SetBusy() override { Fill(true); }
    void SetEmpty() override { Fill(false); }

private:
    void Fill(bool isBusy);
    void StartBar();

    ITaskManager* _taskManager = nullptr;
    IAITaskFactory* _steps = nullptr;
    StateController* _owner = nullptr;
    ICancelButtonManager* _cancelButtons = nullptr;
    Looks _looks;
    bool _isBusy = false;
};

// Led to its place by the state itself; takes workers who are dragged there too. Only plain workers can do
// it.
class ResourceIncreamentProviderState final : public BaseState, public IDroppableTarget {
public:
    void Construct(ITaskManager& taskManager, IAITaskFactory& steps);
    bool IsProvideCustomPipeline() const override { return true; }
    void ProvisionCustomPipeline(IAIController& aiController, const std::shared_ptr<Task>& task,
                                 IAIFacade& aiFacade, float multiplier, bool isPrimaryMode) override;
    bool IsDroppableState() const override { return true; }

private:
    ITaskManager* _taskManager = nullptr;
    IAITaskFactory* _steps = nullptr;
};

}  // namespace Game::MapObjects
