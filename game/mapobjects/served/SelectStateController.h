#pragma once

#include "engine/Forward.h"
#include "game/mapobjects/ISelectStateProvider.h"
#include "game/mapobjects/StateController.h"

namespace Game::MapObjects {

// A flower that wants rain, bears fruit and rests: whoever serves it brings it from one state to the next, a
// worker who finishes something on it sends it to the last one. After that one's `InteractionTime` it begins
// anew.
class SelectStateController final : public StateController, public ISelectStateProvider {
public:
    void Construct(const Engine::Clock& clock) { _clock = &clock; }
    void CheckContent(Engine::ContentReport& report) const override;

    void Blocked() override;
    void Unblocked() override { _isBlocked = false; }
    bool IsBlocked() const override;
    void NextSelectState() override { StateController::NextState(); }

    void NextState() override;
    void OnInteractionFinished(int multiplier) override;
    void AppliedBooster(Managers::BoosterManager::BoosterType type, const BoosterEffects& effects) override;
    bool IsLastState() const override { return GetCurrentStateIndex() == GetStatesCount() - 1; }
    bool IsInteractable() const override { return !_isBlocked && StateController::IsInteractable(); }
    bool IsShowingHint() const override { return !_isBlocked && StateController::IsShowingHint(); }
    bool IsShowingOutline() const override { return !_isBlocked && StateController::IsShowingOutline(); }
    bool IsAvailableBonus() const override { return !_isBlocked && StateController::IsAvailableBonus(); }
    ResourceStacks GetProvidedResourcesForDeadlockManager() const override;
    bool IsInteractableOrWorkingForDeadlockManager() const override { return true; }

protected:
    void Tick() override;

private:
    void Rest();
    void BeginAnew();

    const Engine::Clock* _clock = nullptr;
    bool _isBlocked = false;
    float _timeout = 0;
    float _multiplier = 1;
};

}  // namespace Game::MapObjects
