#include "game/mapobjects/sources/RestoreableState.h"

#include <cmath>

#include "engine/animation/SkeletonPlayer.h"
#include "engine/fields/ContentReport.h"
#include "engine/time/Clock.h"
#include "game/level/Bars.h"
#include "game/mapobjects/MaterialAnimator.h"
#include "game/mapobjects/ObjectSignals.h"

namespace Game::MapObjects {

using Managers::BoosterManager::BoosterType;

BRENNVALE_COMPONENT(RestoreableState, BaseState);

void RestoreableState::Construct(StateController& stateController, const Engine::Clock& clock) {
    _stateController = &stateController;
    _clock = &clock;
    if (auto* balance = GetBalanceSettings()) _maxTimeout = balance->FloatParam0;
    _currentTimeout = _maxTimeout;
}

void RestoreableState::CheckContent(Engine::ContentReport& report) const {
    BaseState::CheckContent(report);
    const Looks looks(GetObject(), GetObject().FindChild("WorkingAnimation"));
    report.Check(looks.Count() >= 2, "BalanceSettings", "needs two looks below it, ready and harvested");
    auto* balance = GetBalanceSettings();
    if (!balance) return;
    report.Check(balance->FloatParam0 > 0, "BalanceSettings", "needs the seconds to restore in FloatParam0");
    report.Check(!balance->Give.empty(), "BalanceSettings", "has to Give something");
}

void RestoreableState::Awake() {
    _working = GetObject().FindChild("WorkingAnimation");
    _looks = Looks(GetObject(), _working);
    SetReady(true);
}

void RestoreableState::Enter() {
    BaseState::Enter();
    Services().signals.Subscribe<FrozenStateChangedSignal>(this, &RestoreableState::OnFrozenStateChanged);
}

void RestoreableState::Exit() {
    BaseState::Exit();
    Services().signals.TryUnsubscribe<FrozenStateChangedSignal>(this, &RestoreableState::OnFrozenStateChanged);
}

void RestoreableState::Tick() {
    if (!IsRestore()) return;
    _currentTimeout -= static_cast<float>(_clock->DeltaTime()) * CurrentMultiplier();
    if (_currentTimeout <= 0) {
        SetReady(false);
        Punch();
        return;
    }
    float grown = 1 - _currentTimeout / _maxTimeout;
    _looks.Show(1 + static_cast<int>(std::nearbyint(grown * static_cast<float>(_looks.Count() - 2))));
}

void RestoreableState::ShowWorking(bool isShown) {
    if (!_working) return;
    _working->SetActive(isShown);
    if (isShown) _looks.Show(-1);
}

void RestoreableState::OnInteractionStarted() {
    BaseState::OnInteractionStarted();
    if (!_working) return;
    ShowWorking(true);
    auto* skeleton = _working->Find<Engine::SkeletonPlayer>();
    auto entry = skeleton ? skeleton->GetCurrentEntry() : nullptr;
    if (!entry) return;
    entry->SetTrackTime(0);
    // One run takes as long as the work.
    entry->SetTimeScale(entry->Duration() / GetBalanceSettings()->InteractionTime);
}

void RestoreableState::OnInteractionFinished(int multiplier) {
    BaseState::OnInteractionFinished(multiplier);
    SetRestore();
}

void RestoreableState::OnInteractionCancelled() {
    BaseState::OnInteractionCancelled();
    SetReady(true);
}

void RestoreableState::SetReady(bool isSilently) {
    _stage = EState::Ready;
    ShowWorking(false);
    _looks.Show(0);
    auto& signals = Services().signals;
    signals.TryFire(UpdateBonusSignal{BonusType::MultifunctionalHammer});
    signals.TryFire(RestoreableStopRestoreSignal{*this});
    signals.Fire(StateChangedSignal{});
    if (!isSilently) Play(Sounds().Special1);
    Owner().SendFsmEvent("RESTOREABLE_READY");
}

void RestoreableState::SetRestore() {
    _stage = EState::Restore;
    _currentTimeout = _maxTimeout;
    ShowWorking(false);
    _looks.Show(1);
    Services().signals.TryFire(RestoreableStartRestoreSignal{*this, GetBalanceSettings()->Give.front().ResourceType,
                                                             _currentTimeout, _maxTimeout, CurrentMultiplier()});
}

void RestoreableState::AppliedBooster(BoosterType type, const BoosterEffects& effects) {
    BaseState::AppliedBooster(type, effects);
    if (type == BoosterType::Acceleration) SetSpeedMultiplier(effects.AccelerationMultiplier);
}

void RestoreableState::StartLightRestorable() {
    Services().materials.StartFlashing();
    SetLightRestorable(true);
}

void RestoreableState::StopLightRestorable() {
    Services().materials.StopFlashing();
    SetLightRestorable(false);
}

void RestoreableState::SetSpeedMultiplier(float multiplier) {
    _speedMultiplier = multiplier;
    Services().signals.TryFire(RestoreableSpeedChangedSignal{*this, CurrentMultiplier()});
}

bool RestoreableState::TrySetSpeedMultiplier(float multiplier) {
    SetSpeedMultiplier(multiplier);
    return true;
}

void RestoreableState::OnFrozenStateChanged(const FrozenStateChangedSignal& signal) {
    if (!Services().path.CheckWayPoint(signal.Point)) return;
    _isFrozen = signal.Flag;
    SetSpeedMultiplier(_speedMultiplier);
}

}  // namespace Game::MapObjects
