/*
 * Lets a worker's job succeed or fail by the player's taps. The state keeps a stage and a draining
 * count: the start of work opens the stage, taps raise the count, and Tick lowers it until the
 * work fails. The controller reads that stage in Settle, both when the worker finishes and on
 * later ticks, because taps may still be deciding the outcome after he has gone. Success pays the
 * gems and moves on, failure resets the same state for another try.
 */
#include "game/mapobjects/taps/ManyInteractState.h"

#include "engine/fields/ContentReport.h"
#include "engine/time/Clock.h"
#include "game/level/Bars.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(ManyInteractState, BaseState);
BRENNVALE_COMPONENT(ManyInteractController, ForwardStateController);

void ManyInteractState::CheckContent(Engine::ContentReport& report) const {
    BaseState::CheckContent(report);
    report.Check(GetBalanceSettings(), "BalanceSettings", "is needed");
    CheckBalance(
        report, [](auto& balance) { return balance.FloatParam0 > 0; }, "needs its taps in FloatParam0");
}

void ManyInteractState::Enter() {
    BaseState::Enter();
    ResetState();
}

void ManyInteractState::Tick() {
    // Nothing drains before the first tap, so a player who is slow to notice loses nothing while
    // the worker is busy.
    if (!IsStarted() || !_isHelped) return;
    _count -= static_cast<float>(_clock->DeltaTime());
    if (_count <= 0) return Fail();
    Services().signals.TryFire(TapableBarUpdatedSignal{*this, _count / NeededTaps()});
}

bool ManyInteractState::HandleTap() {
    if (!IsStarted()) return false;
    _isHelped = true;
    // The worker's start already counts as 1 and the limit has to be exceeded. With `FloatParam0`
    // at 3, taps lead to 2, 3 and 4, less what has drained since the first, so the third completes
    // it if less than a second has passed.
    if (++_count > NeededTaps()) {
        _stage = EState::Complete;
        // The bar gets a plain 1, since the count is above the limit here and the quotient would
        // be more than full.
        Services().signals.TryFire(TapableBarUpdatedSignal{*this, 1});
    }
    return true;
}

void ManyInteractState::OnInteractionStarted() {
    BaseState::OnInteractionStarted();
    ++_count;
    Services().signals.TryFire(TapableBarStartedSignal{*this, _count / NeededTaps()});
    _stage = EState::Process;
}

void ManyInteractState::OnInteractionFinished(int multiplier) {
    Jump();
    BaseState::OnInteractionFinished(multiplier);
    Services().signals.TryFire(TapableBarStopedSignal{*this});
    // Without a single tap the work fails as the worker ends. With one, the stage stays open and
    // the count goes on deciding.
    if (IsStarted() && !_isHelped) Fail();
    // Comes after the check above, so that the hammer also overrules a failure for want of taps.
    // The exchange clears the flag, so it serves one finish only.
    if (std::exchange(_isHammered, false)) _stage = EState::Complete;
}

void ManyInteractState::ApplyHammerBonus(float multiplier) {
    BaseState::ApplyHammerBonus(multiplier);
    _isHammered = true;
}

void ManyInteractState::OnInteractionCancelled() {
    BaseState::OnInteractionCancelled();
    // Its cost was paid back, so what the taps have reached is void.
    ResetState();
}

void ManyInteractState::Fail() {
    _stage = EState::Fail;
    // Further taps are in vain.
    Services().signals.TryFire(TapableBarStopedSignal{*this});
}

void ManyInteractState::ResetState() {
    _stage = EState::None;
    _count = 0;
    _isHelped = false;
    Services().signals.TryFire(TapableBarStopedSignal{*this});
}

// ---- ManyInteractController

void ManyInteractController::OnInteractionFinished(int multiplier) {
    // The state has to hear of it first: its own OnInteractionFinished sets the stage that Settle
    // reads.
    Tell(&IInteractableTarget::OnInteractionFinished, multiplier);
    if (!CurrentAs<ManyInteractState>()) {
        NextState();
    } else {
        // If the outcome is still open this does nothing, and Tick settles it later.
        Settle();
    }
    Signals().Fire(UpdateBonusSignal{BonusType::MultifunctionalHammer});
}

void ManyInteractController::Tick() {
    ForwardStateController::Tick();
    // Taps may decide it after the worker has left.
    auto* state = CurrentAs<ManyInteractState>();
    if (state && !state->IsInteraction() && Settle()) {
        Signals().Fire(UpdateBonusSignal{BonusType::MultifunctionalHammer});
    }
}

bool ManyInteractController::Settle() {
    // Both callers have made sure that the current state is a ManyInteractState; the pointer is
    // not tested again.
    auto& state = *CurrentAs<ManyInteractState>();
    if (!state.IsEndInteraction()) return false;
    if (state.IsCompleted()) {
        state.Reward();
        NextState();
    } else {
        // Back at None the state no longer counts as ended, so Tick does not settle the same
        // failure again.
        state.ResetState();
    }
    return true;
}

}  // namespace Game::MapObjects
