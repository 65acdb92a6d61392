#pragma once

#include "engine/Forward.h"
#include "game/mapobjects/Forward.h"
#include "game/mapobjects/droppable/DroppableBaseState.h"
#include "game/shared/Forward.h"

namespace Game::MapObjects {

// A spot, not seen itself, from which an object on the same waypoint is served: a cloud is dropped here,
// flies there and rains, and the flower goes on by one state. One worker at a time.
class HiddenDroppableProviderState final : public DroppableBaseState {
public:
    void CheckContent(Engine::ContentReport& report) const override;
    void Enter() override;
    void Exit() override;

    bool IsInteractable() const override { return IsServing() && BaseState::IsInteractable(); }
    bool IsAvailable() const override { return IsServing() && BaseState::IsAvailable(); }
    bool IsShowingOutline() const override { return IsServing() && BaseState::IsShowingOutline(); }
    bool IsDroppableState() const override;
    bool IsCheckPathToTarget() const override { return false; }
    void ProvisionCustomPipeline(IAIController& aiController, const std::shared_ptr<Task>& task,
                                 IAIFacade& aiFacade, float multiplier, bool isPrimaryMode) override;
    void OnInteractionFinished(int multiplier) override;
    // The booster's hurry is not for clouds.
    void AppliedBooster(Managers::BoosterManager::BoosterType type, const BoosterEffects& effects) override {
        BaseState::AppliedBooster(type, effects);
    }

private:
    // There is somebody to serve, and he wants it.
    bool IsServing() const;
    void OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal);
    void FindServed();
    void Take(IAIFacade& worker);
    void Release();

    Engine::Collider* _collider = nullptr;
    Engine::Weak<ISelectStateProvider> _served;
};

}  // namespace Game::MapObjects
