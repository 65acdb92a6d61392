#pragma once

#include "game/level/IPathGraph.h"
#include "game/level/IWorkerHandlerProvider.h"
#include "game/mapobjects/BaseState.h"

namespace Engine {
class Clock;
}

namespace Game::MapObjects {

// Puts what it gives into the stock when it is entered, and again every `FloatParam0` seconds of play. Nobody
// works there.
class ResourceProviderState : public BaseState, public IRecoveryBonusProvider {
public:
    void Construct(const Engine::Clock& clock);
    void Enter() override;
    void Exit() override;
    void Tick() override;

    bool IsInteractableOrWorking() const override { return true; }
    void StartLightRestorable() override;
    void StopLightRestorable() override;
    void AppliedBooster(Managers::BoosterManager::BoosterType type, const BoosterEffects& effects) override;
    void SetSpeedMultiplier(float multiplier) override;
    bool TrySetSpeedMultiplier(float multiplier) override;

    // Seconds to the next delivery; the largest float while it is frozen.
    virtual float GetLastTime() const;

protected:
    virtual void Deliver();
    virtual void Restart() { _currentTimeout = Period(); }
    virtual void FireSpeed(float multiplier);
    // True in the frame in which the period ends.
    bool CountDown();
    float Period() const { return GetBalanceSettings()->FloatParam0; }
    // 0 while it is frozen.
    float CurrentMultiplier() const { return _isFrozen ? 0 : _speedMultiplier; }
    void ListenToIce();

private:
    void OnFrozenStateChanged(const FrozenStateChangedSignal& signal);

    const Engine::Clock* _clock = nullptr;
    float _currentTimeout = 0;
    float _speedMultiplier = 1;
    bool _isFrozen = false;
};

// The same; objects are told apart by it.
class ResourceWithWorkerProviderState final : public ResourceProviderState {};

}  // namespace Game::MapObjects
