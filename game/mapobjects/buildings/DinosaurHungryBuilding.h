#pragma once

#include "game/mapobjects/BaseState.h"
#include "game/mapobjects/buildings/WorkerBuilding.h"

namespace Game::MapObjects {

// The home of dinosaurs that want to be fed between their tasks. Once all of them are hungry they sleep
// inside, and a worker can bring what the current state costs. Its level stays as it is.
class DinosaurHungryBuilding final : public WorkerBuilding {
public:
    void CheckContent(Engine::ContentReport& report) const override;
    void Awake() override;
    void OnInteractionFinished(int multiplier) override;
    bool IsInteractable() const override { return IsHungry() && WorkerBuilding::IsInteractable(); }
    bool IsShowingHint() const override { return IsHungry() && WorkerBuilding::IsShowingHint(); }
    bool IsShowingOutline() const override;

protected:
    void Tick() override;

private:
    bool IsHungry() const;
    void FeedAll();

    // Seen while they wait for food; null without a skeleton.
    Engine::Object* _sleeper = nullptr;
    bool _isCheckHungry = true;
};

// What such a hut looks like and what its food costs.
class DinosaurHungryState final : public BaseState {};

}  // namespace Game::MapObjects
