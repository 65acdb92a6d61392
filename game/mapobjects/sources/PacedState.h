#pragma once

#include "engine/Forward.h"
#include "game/level/IPathGraph.h"
#include "game/mapobjects/BaseState.h"

namespace Game::MapObjects {

// A state that counts time by itself: what regrows, what produces. Boosters and bonuses make it faster, the
// latest one counts; ice on its waypoint stops it.
class PacedState : public BaseState, public IRecoveryBonusProvider {
public:
    void Construct(const Engine::Clock& clock) { _clock = &clock; }
    void Enter() override;
    void Exit() override;

    void AppliedBooster(Managers::BoosterManager::BoosterType type, const BoosterEffects& effects) override;
    void StartLightRestorable() override;
    void StopLightRestorable() override;
    void SetSpeedMultiplier(float multiplier) override;
    bool TrySetSpeedMultiplier(float multiplier) override;

protected:
    // Tells its bar.
    virtual void FireSpeed(float multiplier) = 0;
    // 0 while it is frozen.
    float CurrentMultiplier() const { return _isFrozen ? 0 : _speedMultiplier; }
    bool IsFrozen() const { return _isFrozen; }
    // For what pays or regrows every `FloatParam0` seconds.
    void CheckPeriod(Engine::ContentReport& report) const;
    // Seconds of its own time that this frame took.
    float PassedTime() const;

private:
    void OnFrozenStateChanged(const FrozenStateChangedSignal& signal);

    const Engine::Clock* _clock = nullptr;
    float _speedMultiplier = 1;
    bool _isFrozen = false;
};

}  // namespace Game::MapObjects
