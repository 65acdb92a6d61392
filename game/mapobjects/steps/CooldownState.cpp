/*
 * Gives a state a limited time and moves its object on when that runs out. Enter sets the time and
 * starts Process, and Tick counts down through PreComplete, with jolting and a looping sound, to
 * Completed. CooldownStateController looks for Completed in its own Tick and calls NextState. Task
 * signals stop and restart the countdown, and together with the hammer signals they hide and show
 * the time bar. Work finished in time makes the controller exit the state and destroy the object
 * instead.
 */
#include "game/mapobjects/steps/CooldownState.h"

#include "engine/fields/ContentReport.h"
#include "engine/time/Clock.h"
#include "game/core/audio/AudioManager.h"
#include "game/level/Bars.h"
#include "game/level/TaskSignals.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/shared/GameSignals.h"

namespace Game::MapObjects {

using Managers::GameManager::GameState;
using Managers::GameManager::GameStateChangedSignal;

BRENNVALE_COMPONENT(CooldownState, BaseState);
BRENNVALE_COMPONENT(CooldownStateController, ForwardStateController);

namespace {

// Added to FloatParam0 when the save says so: 30 seconds become 40.
constexpr float secondsToReturnHome = 10;
// The share of _maxTime below which the warning begins: of 30 seconds, when less than 6 are left.
constexpr float warningPart = 0.2f;

}  // namespace

void CooldownState::CheckContent(Engine::ContentReport& report) const {
    BaseState::CheckContent(report);
    // Tick divides by the full time, which is FloatParam0 alone when no extra seconds are added,
    // so it has to be above 0.
    CheckBalance(
        report, [](auto& balance) { return balance.FloatParam0 > 0; }, "needs its seconds in FloatParam0");
}

void CooldownState::Construct(StateController& parentStateController, const Engine::Clock& clock) {
    _parentStateController = &parentStateController;
    _clock = &clock;
}

float CooldownState::GetMaxTime() const {
    bool isReturnHome = Services().saves.GetActiveStorage()->GetIsReturnHome();
    return GetBalanceSettings()->FloatParam0 + (isReturnHome ? secondsToReturnHome : 0);
}

void CooldownState::Enter() {
    BaseState::Enter();
    _isInteractionFinished = false;
    // Both start equal, so the share that Tick compares with warningPart begins at 1.
    _lastTime = _maxTime = GetMaxTime();
    ShowBar();
    _stage = EState::Process;
    auto& signals = Services().signals;
    signals.Subscribe<GameStateChangedSignal>(this, &CooldownState::OnGameStateChanged);
    signals.Subscribe<TaskCreatedSignal>(this, &CooldownState::OnTaskCreated);
    signals.Subscribe<TaskRemovedSignal>(this, &CooldownState::OnTaskRemoved);
    signals.Subscribe<StartBonusSignal>(this, &CooldownState::OnBonusStarted);
    signals.Subscribe<StopBonusSignal>(this, &CooldownState::OnBonusStopped);
    signals.Subscribe<CancelBonusSignal>(this, &CooldownState::OnBonusCancelled);
    signals.Subscribe<UpdateBonusSignal>(this, &CooldownState::OnBonusUpdated);
}

void CooldownState::Exit() {
    BaseState::Exit();
    HideBar();
    auto& signals = Services().signals;
    signals.TryUnsubscribe<GameStateChangedSignal>(this, &CooldownState::OnGameStateChanged);
    signals.TryUnsubscribe<TaskCreatedSignal>(this, &CooldownState::OnTaskCreated);
    signals.TryUnsubscribe<TaskRemovedSignal>(this, &CooldownState::OnTaskRemoved);
    signals.TryUnsubscribe<StartBonusSignal>(this, &CooldownState::OnBonusStarted);
    signals.TryUnsubscribe<StopBonusSignal>(this, &CooldownState::OnBonusStopped);
    signals.TryUnsubscribe<CancelBonusSignal>(this, &CooldownState::OnBonusCancelled);
    signals.TryUnsubscribe<UpdateBonusSignal>(this, &CooldownState::OnBonusUpdated);
    // The sound loops, so it would play on after the state if it were not stopped here.
    StopWarning();
}

void CooldownState::Tick() {
    // In Waiting the time stands still: _lastTime keeps its value until the task is removed.
    if (_stage != EState::Process && _stage != EState::PreComplete) return;
    _lastTime -= static_cast<float>(_clock->DeltaTime());
    // One call makes one change of stage at most. Even if a long frame takes the time from Process
    // to below 0, PreComplete comes first and Completed only in the next Tick.
    if (_stage == EState::PreComplete && _lastTime < 0) {
        _stage = EState::Completed;
        StopJolting();
        StopWarning();
    } else if (_stage == EState::Process && _lastTime / _maxTime < warningPart) {
        _stage = EState::PreComplete;
        StartJolting();
        StartWarning();
    }
}

void CooldownState::ShowBar() {
    Services().signals.TryFire(CooldownStartSignal{*this, _lastTime, _maxTime});
}

void CooldownState::HideBar() {
    Services().signals.TryFire(CooldownStopSignal{*this});
}

void CooldownState::StartWarning() {
    // One loop at a time, and none once _isSilent is set.
    if (_warning || _isSilent) return;
    _warning = Services().audio.Play(Sounds().Special1.Share(),
                                     {.PlayMode = Managers::AudioManager::EPlayMode::Loop});
}

void CooldownState::StopWarning() {
    if (_warning) Services().audio.Stop(_warning);
    // Forgetting the sound lets StopWarning be called repeatedly, and lets StartWarning play it
    // again.
    _warning = nullptr;
}

void CooldownState::OnInteractionStarted() {
    BaseState::OnInteractionStarted();
    HideBar();
    StopWarning();
}

void CooldownState::OnInteractionFinished(int multiplier) {
    BaseState::OnInteractionFinished(multiplier);
    _isInteractionFinished = true;
    StopWarning();
}

void CooldownState::ApplyHammerBonus(float) {
    HideBar();
}

void CooldownState::OnTaskCreated(const TaskCreatedSignal& signal) {
    // Tasks aim at the controller, not at this state, so the parent is what the target is compared
    // with.
    if (!Engine::IsSameObject(signal.Task->GetTarget(), *_parentStateController)) return;
    _stage = EState::Waiting;
    HideBar();
}

void CooldownState::OnTaskRemoved(const TaskRemovedSignal& signal) {
    if (!Engine::IsSameObject(signal.Task->GetTarget(), *_parentStateController)) return;
    if (_stage == EState::PreComplete) StopJolting();
    // Goes back to Process however little is left. With 4 of 30 seconds the next Tick finds a
    // share below 0.2 and enters PreComplete again.
    _stage = EState::Process;
    ShowBar();
}

void CooldownState::OnBonusStarted(const StartBonusSignal& signal) {
    if (signal.BonusType != BonusType::MultifunctionalHammer || _stage != EState::Process) return;
    if (_parentStateController->IsAvailableBonus()) HideBar();
    // Set even if the hammer can't be used on it yet: OnBonusUpdated then hides the bar once it
    // can.
    _isBonusMode = true;
}

void CooldownState::OnBonusUpdated(const UpdateBonusSignal& signal) {
    if (signal.BonusType != BonusType::MultifunctionalHammer || _stage != EState::Process) return;
    if (_isBonusMode && _parentStateController->IsAvailableBonus()) HideBar();
}

void CooldownState::OnBonusStopped(const StopBonusSignal& signal) {
    if (signal.BonusType != BonusType::MultifunctionalHammer || _stage != EState::Process) return;
    ShowBar();
    _isBonusMode = false;
}

void CooldownState::OnBonusCancelled(const CancelBonusSignal& signal) {
    if (signal.BonusType != BonusType::MultifunctionalHammer || _stage != EState::Process) return;
    // After finished work the bar stays hidden.
    if (!_isInteractionFinished) ShowBar();
    _isBonusMode = false;
}

void CooldownState::OnGameStateChanged(const GameStateChangedSignal& signal) {
    if (signal.OldGameState != GameState::Gameplay) return;
    StopWarning();
    // Nothing here sets it back, so a later PreComplete jolts without sound.
    _isSilent = true;
}

// ---- CooldownStateController

void CooldownStateController::Tick() {
    ForwardStateController::Tick();
    auto* state = CurrentAs<CooldownState>();
    // The current state may be of another kind. Then the pointer is null and nothing is timed.
    if (state && state->IsCompleted()) NextState();
}

void CooldownStateController::OnInteractionFinished(int multiplier) {
    auto* state = CurrentAs<CooldownState>();
    if (!state) return ForwardStateController::OnInteractionFinished(multiplier);
    // Goes straight to the state. ForwardStateController would call NextState, which here is the
    // way for time that ran out.
    state->OnInteractionFinished(multiplier);
    // Its time is not up, but nothing is left to do.
    state->Exit();
    // Exit has already dropped the subscriptions, hidden the bar and stopped the sound.
    SafeDestroy();
}

}  // namespace Game::MapObjects
