/*
 * Gives a state its own pace of time. PassedTime scales each frame by CurrentMultiplier, which is
 * 0 on ice, so the countdowns of derived states stand still without a check of their own. Changes
 * of speed and of ice both end in FireSpeed, which lets a bar keep the same pace.
 */
#include "game/mapobjects/sources/PacedState.h"

#include "engine/fields/ContentReport.h"
#include "engine/time/Clock.h"
#include "game/mapobjects/AviabilityHandler.h"
#include "game/mapobjects/MaterialAnimator.h"

namespace Game::MapObjects {

using Managers::BoosterManager::BoosterType;

BRENNVALE_COMPONENT(PacedState, BaseState);

void PacedState::Enter() {
    BaseState::Enter();
    // The ice may have come or gone while another state was current.
    _isFrozen = !Services().aviability.IsFrozenAvailable();
    Services().signals.Subscribe<FrozenStateChangedSignal>(this, &PacedState::OnFrozenStateChanged);
}

void PacedState::Exit() {
    BaseState::Exit();
    Services().signals.TryUnsubscribe<FrozenStateChangedSignal>(this, &PacedState::OnFrozenStateChanged);
}

void PacedState::CheckPeriod(Engine::ContentReport& report) const {
    // Zero seconds would end a period in nearly every frame, and RestoreableState divides by them.
    // It also reads the first entry of Give.
    CheckBalance(
        report, [](auto& balance) { return balance.FloatParam0 > 0; }, "needs its seconds in FloatParam0");
    CheckBalance(
        report, [](auto& balance) { return !balance.Give.empty(); }, "has to Give something");
}

float PacedState::PassedTime() const {
    return static_cast<float>(_clock->DeltaTime()) * CurrentMultiplier();
}

void PacedState::AppliedBooster(BoosterType type, const BoosterEffects& effects) {
    BaseState::AppliedBooster(type, effects);
    if (type == BoosterType::Acceleration) SetSpeedMultiplier(effects.AccelerationMultiplier);
}

void PacedState::StartLightRestorable() {
    Services().materials.StartFlashing();
    SetLightRestorable(true);
}

void PacedState::StopLightRestorable() {
    Services().materials.StopFlashing();
    SetLightRestorable(false);
}

void PacedState::SetSpeedMultiplier(float multiplier) {
    // Kept even while frozen: a multiplier of 2 set on ice is announced as 0, and the thaw then
    // announces 2.
    _speedMultiplier = multiplier;
    FireSpeed(CurrentMultiplier());
}

bool PacedState::TrySetSpeedMultiplier(float multiplier) {
    SetSpeedMultiplier(multiplier);
    return true;
}

void PacedState::OnFrozenStateChanged(const FrozenStateChangedSignal& signal) {
    // The signal names a point, and ice elsewhere must not stop this object.
    if (!Services().path.CheckWayPoint(signal.Point)) return;
    _isFrozen = signal.Flag;
    FireSpeed(CurrentMultiplier());
}

}  // namespace Game::MapObjects
