#pragma once

#include "game/level/IInteractableTarget.h"
#include "game/level/IWorkerHandlerProvider.h"
#include "game/workers/Forward.h"
#include "game/workers/clan/WorkerView.h"

namespace Game::Level {

// Hides while it is hungry. It is fed for good once the level has no work left for its kind.
class DinosaurHungryView final : public WorkerView, public IHungryProvider {
public:
    void Construct(Engine::SignalBus& signalBus, const WorkerFacade& worker,
                   const IInteractableManager& interactableManager);
    void Initialize() override;
    void Start() override;

    bool IsHungry() const override { return _isHungry; }
    void Feed() override;
    void Hungry() override;
    bool IsAllFeed() const override { return _targets.empty(); }

private:
    void OnInteractableDestroyed(const InteractableDestroyedSignal& signal);

    Engine::SignalBus* _signalBus = nullptr;
    const WorkerFacade* _worker = nullptr;
    const IInteractableManager* _interactableManager = nullptr;
    // What it can still work on. Compared only: they may have died.
    std::vector<const IInteractableTarget*> _targets;
    bool _isHungry = false;
};

}  // namespace Game::Level
