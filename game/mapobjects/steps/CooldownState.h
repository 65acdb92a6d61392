#pragma once

#include "engine/Forward.h"
#include "game/core/audio/PlayableAudio.h"
#include "game/level/Forward.h"
#include "game/mapobjects/BaseState.h"
#include "game/mapobjects/steps/ForwardStateController.h"
#include "game/shared/Forward.h"

namespace Game::MapObjects {

// Is there for `FloatParam0` seconds only. It jolts and warns in the last fifth of them. A task on it stops
// the time.
class CooldownState final : public BaseState {
public:
    void CheckContent(Engine::ContentReport& report) const override;
    void Construct(StateController& parentStateController, const Engine::Clock& clock);
    void Enter() override;
    void Exit() override;
    void Tick() override;
    void OnInteractionStarted() override;
    void OnInteractionFinished(int multiplier) override;
    void ApplyHammerBonus(float multiplier) override;

    // More for players whose workers carry everything home.
    float GetMaxTime() const;
    bool IsCompleted() const { return _stage == EState::Completed; }

private:
    enum class EState { Start, Waiting, Process, PreComplete, Completed };

    void ShowBar();
    void HideBar();
    void StartWarning();
    void StopWarning();
    void OnTaskCreated(const TaskCreatedSignal& signal);
    void OnTaskRemoved(const TaskRemovedSignal& signal);
    void OnBonusStarted(const StartBonusSignal& signal);
    void OnBonusUpdated(const UpdateBonusSignal& signal);
    void OnBonusStopped(const StopBonusSignal& signal);
    void OnBonusCancelled(const CancelBonusSignal& signal);
    void OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal);

    StateController* _parentStateController = nullptr;
    const Engine::Clock* _clock = nullptr;
    EState _stage = EState::Start;
    float _lastTime = -1;
    float _maxTime = 0;
    bool _isBonusMode = false;
    bool _isInteractionFinished = false;
    // The level is over.
    bool _isSilent = false;
    Engine::Weak<Managers::AudioManager::PlayableAudio> _warning;
};

// Goes on when the time of such a state is up. Work done in time takes the whole object away.
class CooldownStateController final : public ForwardStateController {
public:
    void OnInteractionFinished(int multiplier) override;

protected:
    void Tick() override;
};

}  // namespace Game::MapObjects
