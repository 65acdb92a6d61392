/*
 * Counts the starts of interactions against a limit and drains that count over time, with a bar
 * that follows it. Fail is also the resting stage: the first start leads from there to Process,
 * and enough starts, or a finished interaction, lead to Complete. A count that drains away goes
 * back through ResetState. The state does not move its object on; controllers poll IsCompleted.
 * The meteor variant adds a camera shake on entering.
 */
#include "game/mapobjects/taps/ManyTapState.h"

#include "engine/fields/ContentReport.h"
#include "engine/time/Clock.h"
#include "engine/tween/TransformTweens.h"
#include "engine/tween/TweenRunner.h"
#include "game/core/flow/CameraManager.h"
#include "game/level/Bars.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(ManyTapState, TapableState);
BRENNVALE_COMPONENT(MeteorState, ManyTapState);

void ManyTapState::CheckContent(Engine::ContentReport& report) const {
    report.Check(GetBalanceSettings(), "BalanceSettings", "is needed");
    // NeededTaps is a divisor for the bar, so it must not be 0.
    CheckBalance(
        report, [](auto& balance) { return balance.FloatParam0 > 0; }, "needs its taps in FloatParam0");
}

void ManyTapState::Enter() {
    // Has to be stored before ResetState, which moves the object to `_place`.
    _place = GetTransform().LocalPosition();
    ResetState();
    MakeInteractable(true);
    Services().signals.TryFire(UpdateBonusSignal{BonusType::MultifunctionalHammer});
    auto* balance = GetBalanceSettings();
    _startEffect = PlayEffect(Effects().OnStarted, balance ? balance->InteractionTime : -1, {0, 0, -2});
}

void ManyTapState::Exit() {
    TapableState::Exit();
    if (_startEffect) _startEffect->Stop();
    _startEffect = nullptr;
}

void ManyTapState::Tick() {
    if (!_isCooldown || !IsStarted()) return;
    _count -= static_cast<float>(_clock->DeltaTime());
    Services().signals.TryFire(TapableBarUpdatedSignal{*this, _count / NeededTaps()});
    // Drained, the stage is back at Fail, so the next start counts from 0 and opens a new bar.
    if (_count <= 0) ResetState();
}

void ManyTapState::OnInteractionStarted() {
    SetInteraction(true);
    Jump();
    // With `FloatParam0` at 3 and starts a quarter of a second apart, the count reads 1, 1.75, 2.5
    // and 3.25, so the fourth completes it. Without cooldown the third does.
    if (!IsCompleted()) ++_count;
    // Only the first start after a reset opens the bar; later ones just raise the count, which
    // Tick passes on.
    if (_stage == EState::Fail) {
        Services().signals.TryFire(TapableBarStartedSignal{*this, _count / NeededTaps()});
        _stage = EState::Process;
    }
    // The object's controller is not told: it watches whether the state is complete.
    if (_count >= NeededTaps()) OnInteractionFinished(1);
}

void ManyTapState::OnInteractionFinished(int multiplier) {
    Jump();
    TapableState::OnInteractionFinished(multiplier);
    _stage = EState::Complete;
    Services().signals.TryFire(TapableBarStopedSignal{*this});
}

void ManyTapState::ResetState() {
    _stage = EState::Fail;
    _count = 0;
    SetInteraction(false);
    Services().signals.TryFire(TapableBarStopedSignal{*this});
    // A hop still under way would go on moving the object after it has been put back, so running
    // tweens are ended before the position is set.
    Services().tweens.CompleteAll(&GetTransform());
    GetTransform().SetLocalPosition(_place);
}

void ManyTapState::Jump() {
    TapableState::Jump();
    auto& place = GetTransform();
    // The target is its own position, so it lands where it started.
    Services().tweens.Play(JumpTo(place, place.Position(), 0.05, 1, 0.1));
}

void MeteorState::Enter() {
    ManyTapState::Enter();
    Services().signals.TryFire(Managers::CameraManager::CameraShakedSignal{1});
}

}  // namespace Game::MapObjects
