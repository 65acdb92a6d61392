/*
 * Switches a source between ready and regrowing. Finished work leads to SetRestore, Tick then
 * counts the time down and shows growing looks, and SetReady ends it. Both setters hide the
 * working animation before they show a look, and send the signals that end or begin the bar. The
 * storage variant also starts to regrow when it is entered during play.
 */
#include "game/mapobjects/sources/RestoreableState.h"

#include <cmath>

#include "engine/animation/SkeletonPlayer.h"
#include "engine/fields/ContentReport.h"
#include "game/core/flow/GameManager.h"
#include "game/level/Bars.h"
#include "game/mapobjects/ObjectSignals.h"
#include "game/shared/LogSystem.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(RestoreableState, PacedState);
BRENNVALE_COMPONENT(StorageRestoreableState, RestoreableState);

void RestoreableState::CheckContent(Engine::ContentReport& report) const {
    PacedState::CheckContent(report);
    CheckPeriod(report);
    const Looks looks(GetObject(), GetObject().FindChild("WorkingAnimation"));
    report.Check(looks.Count() >= 2, "BalanceSettings", "needs two looks below it, ready and harvested");
}

void RestoreableState::Construct(StateController& stateController) {
    _stateController = &stateController;
    if (auto* balance = GetBalanceSettings()) _maxTimeout = balance->FloatParam0;
    _currentTimeout = _maxTimeout;
}

void RestoreableState::Awake() {
    _working = GetObject().FindChild("WorkingAnimation");
    _looks = Looks(GetObject(), _working);
    SetReady(true);
}

void RestoreableState::Tick() {
    if (!IsRestore()) return;
    _currentTimeout -= PassedTime();
    if (_currentTimeout <= 0) {
        SetReady(false);
        Punch();
        // Has to leave here, or the lines below would replace the ready look that SetReady has
        // just shown.
        return;
    }
    float grown = 1 - _currentTimeout / _maxTimeout;
    // Look 0 is kept for ready, so growth is spread over the others. With four looks and 10
    // seconds it starts at look 1; with 5 left, grown is 0.5, times 2 is 1, so look 2; near the
    // end it is look 3. With two looks it stays at 1.
    _looks.Show(1 + static_cast<int>(std::nearbyint(grown * static_cast<float>(_looks.Count() - 2))));
}

void RestoreableState::ShowWorking(bool isShown) {
    if (!_working) return;
    _working->SetActive(isShown);
    // Hiding the animation brings no look back, so callers have to show one afterwards.
    if (isShown) _looks.Show(-1);
}

void RestoreableState::OnInteractionStarted() {
    BaseState::OnInteractionStarted();
    if (!_working) return;
    ShowWorking(true);
    auto* skeleton = _working->Find<Engine::SkeletonPlayer>();
    auto entry = skeleton ? skeleton->GetCurrentEntry() : nullptr;
    if (!entry) return;
    // Begins a fresh run for each piece of work. A run of 2 seconds for 4 seconds of work gets a
    // time scale of 0.5.
    entry->SetTrackTime(0);
    // One run takes as long as the work.
    entry->SetTimeScale(entry->Duration() / GetBalanceSettings()->InteractionTime);
}

void RestoreableState::OnInteractionFinished(int multiplier) {
    // The base call and SetRestore are both left out here, so the countdown that is under way
    // isn't set back.
    if (!IsReady()) {
        Systems::LogSystem::Error(GetObject().Path() + " was harvested before it had regrown");
        SetInteraction(false);
        ShowWorking(false);
        return;
    }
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
    // The bar shows only the first resource of Give, which must not be empty; CheckPeriod reports
    // that.
    Services().signals.TryFire(
        RestoreableStartRestoreSignal{*this, GetBalanceSettings()->Give.front().ResourceType, _currentTimeout,
                                      _maxTimeout, CurrentMultiplier()});
}

void RestoreableState::FireSpeed(float multiplier) {
    Services().signals.TryFire(RestoreableSpeedChangedSignal{*this, multiplier});
}

// ---- StorageRestoreableState

void StorageRestoreableState::Enter() {
    RestoreableState::Enter();
    // In any other game state it keeps the stage it had, which is ready after Awake.
    if (_gameManager->GetCurrentState() == Managers::GameManager::GameState::Gameplay) SetRestore();
}

void StorageRestoreableState::Exit() {
    RestoreableState::Exit();
    // The state can be left halfway through regrowing, when SetReady has not yet ended the bar.
    Services().signals.TryFire(RestoreableStopRestoreSignal{*this});
}

}  // namespace Game::MapObjects
