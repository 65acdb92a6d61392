#pragma once

#include "game/mapobjects/Looks.h"
#include "game/mapobjects/StateController.h"
#include "game/mapobjects/sources/PacedState.h"

namespace Game::MapObjects {

// A source that regrows: a bush, a tree, a pile of bones. Once harvested it restores for `FloatParam0`
// seconds of play. Its direct children are its looks: the first one is ready, the others lead from harvested
// to nearly regrown. A child named "WorkingAnimation" is seen instead of them while somebody works.
class RestoreableState : public PacedState {
public:
    void CheckContent(Engine::ContentReport& report) const override;
    void Construct(StateController& stateController);
    void Awake() override;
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
    void ToEndState() override { _looks.Show(1); }

protected:
    // The middle two are the player's choice between several resources.
    enum class EState { Ready, WaitingCommand, Waiting, Restore };

    void FireSpeed(float multiplier) override;
    // Silently: without its sound.
    virtual void SetReady(bool isSilently);
    void SetRestore();
    EState Stage() const { return _stage; }
    void SetStage(EState stage) { _stage = stage; }
    StateController& Owner() const { return *_stateController; }

private:
    void ShowWorking(bool isShown);

    StateController* _stateController = nullptr;
    Looks _looks;
    Engine::Object* _working = nullptr;
    EState _stage = EState::Ready;
    float _currentTimeout = 0;
    float _maxTimeout = 0;
};

// Begins empty: entered while the level is played, it restores first.
class StorageRestoreableState final : public RestoreableState {
public:
    void Construct(Managers::GameManager::GameManager& gameManager) { _gameManager = &gameManager; }
    void Enter() override;
    void Exit() override;

private:
    Managers::GameManager::GameManager* _gameManager = nullptr;
};

}  // namespace Game::MapObjects
