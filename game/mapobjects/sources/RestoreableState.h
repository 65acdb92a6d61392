#pragma once

#include "game/level/IPathGraph.h"
#include "game/mapobjects/BaseState.h"
#include "game/mapobjects/Looks.h"
#include "game/mapobjects/StateController.h"

namespace Engine {
class Clock;
}

namespace Game::MapObjects {

// A source that regrows: a bush, a tree, a pile of bones. Once harvested it restores for `FloatParam0` seconds
// of play. Its direct children are its looks: the first one is ready, the others lead from harvested to nearly
// regrown. A child named "WorkingAnimation" is seen instead of them while somebody works.
class RestoreableState : public BaseState, public IRecoveryBonusProvider {
public:
    void Construct(StateController& stateController, const Engine::Clock& clock);
    void CheckContent(Engine::ContentReport& report) const override;
    void Awake() override;
    void Enter() override;
    void Exit() override;
    void Tick() override;

    bool IsReady() const { return _stage == EState::Ready; }
    bool IsRestore() const { return _stage == EState::Restore; }

    bool IsInteractable() const override { return BaseState::IsInteractable() && IsReady(); }
    // A source that restores counts as working.
    bool IsInteractableOrWorking() const override { return BaseState::IsInteractable(); }
    bool IsShowingHint() const override { return BaseState::IsShowingHint() && IsReady(); }
    bool IsAvailableBonus() const override { return BaseState::IsAvailableBonus() && IsReady(); }
    void OnInteractionStarted() override;
    void OnInteractionFinished(int multiplier) override;
    void OnInteractionCancelled() override;
    void AppliedBooster(Managers::BoosterManager::BoosterType type, const BoosterEffects& effects) override;
    void StartLightRestorable() override;
    void StopLightRestorable() override;
    void ToEndState() override { _looks.Show(1); }

    void SetSpeedMultiplier(float multiplier) override;
    bool TrySetSpeedMultiplier(float multiplier) override;

protected:
    // The middle two are the player's choice between several resources.
    enum class EState { Ready, WaitingCommand, Waiting, Restore };

    // Silently: without its sound.
    virtual void SetReady(bool isSilently);
    void SetRestore();
    EState Stage() const { return _stage; }
    void SetStage(EState stage) { _stage = stage; }
    StateController& Owner() const { return *_stateController; }

private:
    void OnFrozenStateChanged(const FrozenStateChangedSignal& signal);
    void ShowWorking(bool isShown);
    // 0 while it is frozen.
    float CurrentMultiplier() const { return _isFrozen ? 0 : _speedMultiplier; }

    StateController* _stateController = nullptr;
    const Engine::Clock* _clock = nullptr;
    Looks _looks;
    Engine::Object* _working = nullptr;
    EState _stage = EState::Ready;
    float _currentTimeout = 0;
    float _maxTimeout = 0;
    float _speedMultiplier = 1;
    bool _isFrozen = false;
};

}  // namespace Game::MapObjects
