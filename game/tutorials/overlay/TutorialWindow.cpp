/*
 * Runs one tutorial step from its opening to its callback. SetParams stores the step, Show takes
 * it over, and Open fills the stage, the text and the touch filter. After that the input signals,
 * a change of the game's state or Update decide when it ends; some touches end it at once, others
 * only set _isDown and leave the end to the next release. Close hands the hiding to the window
 * manager, and Hide clears up before it calls the callback.
 */
#include "game/tutorials/overlay/TutorialWindow.h"

#include <utility>

#include "engine/fields/FieldVisitor.h"
#include "engine/signals/SignalBus.h"
#include "engine/time/Clock.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/CanvasGroup.h"
#include "game/core/audio/UIAudioSignals.h"
#include "game/core/flow/GameManager.h"
#include "game/core/flow/GamePauseManager.h"
#include "game/core/flow/PlayedLevel.h"
#include "game/level/Bonuses.h"
#include "game/level/ITaskManager.h"
#include "game/level/IWorkerHandlerProvider.h"
#include "game/level/IWorkerManager.h"
#include "game/shared/GameSignals.h"
#include "game/tutorials/overlay/TextContent.h"
#include "game/tutorials/overlay/TutorialBonus.h"
#include "game/tutorials/overlay/TutorialStage.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::UI {

using namespace Level;
using Managers::GameManager::GameState;

BRENNVALE_COMPONENT(TutorialWindow, Engine::Component);

namespace {

// Who taps on and on has not read the step yet.
constexpr double readingSeconds = 0.3;
// A touch sooner than this is not marked as a miss.
constexpr double missSeconds = 0.6;
constexpr float pauseAfterPress = 0.5f;

// Does nothing for a target that is gone or has no such effect.
void StopLighting(const Engine::Weak<Engine::Object>& target) {
    auto* light = target ? target->Find<IBonusEffectProvider>() : nullptr;
    if (light) light->StopLighting();
}

}  // namespace

// The subscriptions last beyond a single step, so the handlers have to check for themselves
// whether one is showing.
void TutorialWindow::Construct(GameWindowManager& windowManager, Engine::SignalBus& signalBus,
                               const Engine::Clock& clock, Managers::GameManager::GameManager& gameManager,
                               Managers::GameManager::GamePauseManager& gamePauseManager,
                               const Managers::LevelSettingsManager::PlayedLevel& level,
                               ITaskManager& taskManager, const IWorkerManager& workerManager,
                               const IMapInput& mapInput, InputBlockedHandler& inputBlocker) {
    _windowManager = &windowManager;
    _signalBus = &signalBus;
    _clock = &clock;
    _gameManager = &gameManager;
    _gamePauseManager = &gamePauseManager;
    _level = &level;
    _taskManager = &taskManager;
    _workerManager = &workerManager;
    _mapInput = &mapInput;
    _inputBlocker = &inputBlocker;
    windowManager.RegisterWindow(*this);
    signalBus.Subscribe<InputPreDownSignal>(this, &TutorialWindow::OnInputPreDown);
    signalBus.Subscribe<InputDownSignal>(this, &TutorialWindow::OnInputDown);
    signalBus.Subscribe<InputUpSignal>(this, &TutorialWindow::OnInputUp);
    signalBus.Subscribe<InputOverSignal>(this, &TutorialWindow::OnInputOver);
    signalBus.Subscribe<InputOutSignal>(this, &TutorialWindow::OnInputOut);
    signalBus.Subscribe<StartBonusSignal>(this, &TutorialWindow::OnStartBonus);
    signalBus.Subscribe<Managers::GameManager::GameStateChangedSignal>(this,
                                                                       &TutorialWindow::OnGameStateChanged);
}

void TutorialWindow::Fields(Engine::FieldVisitor& visit) {
    visit("Canvas", _canvas)("Stage", _stage)("Bonus", _bonus)("Text", _text);
}

// The group has to exist before SetOpen, which uses it at once.
void TutorialWindow::Awake() {
    _canvasGroup = &GetObject().Add<Engine::CanvasGroup>();
    SetOpen(false);
}

// The object itself stays active, so Update keeps running while closed and returns early.
void TutorialWindow::SetOpen(bool isOpen) {
    _isShowing = isOpen;
    _canvasGroup->SetInteractable(isOpen);
    _canvasGroup->SetBlocksTouches(isOpen);
    _canvas->SetEnabled(isOpen);
}

// Hide resets the step to None, so a closed window has no slot.
const Engine::Object* TutorialWindow::GetBonusSlot() const {
    return IsBonusStep(_step.State) ? _bonus->GetSlot() : nullptr;
}

// ---- A step comes and goes

void TutorialWindow::Show() {
    _signalBus->TryFire(HideAllHintSignal{});
    const auto state = _gameManager->GetCurrentState();
    // In any other state the step stays in _next, unopened.
    if (state != GameState::PreGameplay && state != GameState::Gameplay) return;
    // One that is still open ends now.
    Hide();
    // Moved into a local first, so _next is already empty if a callback hands over another step.
    auto step = std::exchange(_next, {});
    // If the level unlocks no bonus, the step counts as done at once and whoever waits for the
    // callback goes on.
    if (IsBonusStep(step.State) && !_bonus->Offer()) return step.Callback();
    _step = std::move(step);
    Open();
}

void TutorialWindow::Open() {
    using namespace Managers::AudioManager;
    // HasLasted counts from here.
    _openedAt = _clock->RealTime();
    _inputBlocker->SetFilterObjects({_step.Target.Get(), _step.SecondTarget.Get()}, _step.State);
    _text->NewTutorial(_step.Text, !TutorialRules::Of(_step.State).AsksForTouch);
    SetOpen(true);
    _signalBus->Fire(UIAudioPlaySignal{EUIAudioClip::TutorialOpen});
    _signalBus->Fire(UIGamePauseButtonToggleSignal{false});
    if (IsBonusStep(_step.State)) {
        // The handle is kept so that Release can stop the wait if the step ends before the slot is
        // shown.
        _placement = StartRoutine(ShowBonus());
    } else {
        _stage->Show(_step, nullptr);
    }
}

Engine::Routine TutorialWindow::ShowBonus() {
    // By then the slot has its place.
    co_await Engine::NextFrame();
    if (auto* slot = _bonus->GetSlot()) _stage->Show(_step, slot);
}

void TutorialWindow::Close() {
    _windowManager->Hide(*this);
}

void TutorialWindow::Hide() {
    // Show calls this whether or not a step is open, and a second call must not run the callback
    // again.
    if (!_isShowing) return;
    // Comes before _step is emptied, because it still needs the targets to stop their lighting.
    Release();
    SetOpen(false);
    // The step is taken out before its callback runs, so the callback already finds the window
    // closed and may show the next step.
    const auto step = std::exchange(_step, {});
    if (step.State == ETutorialState::Goal && _level->Index == 0)
        _signalBus->Fire(Managers::GameManager::HighlightGoalsSignal{});
    if (step.Callback) step.Callback();
    _signalBus->Fire(UIGamePauseButtonToggleSignal{true});
}

// Undoes what Open and the touches set up. Both drag flags are reset, so that a finger still down
// cannot end the step that follows.
void TutorialWindow::Release() {
    _placement.Stop();
    _isDown = _isDragged = false;
    _stage->Clear();
    _text->Clear();
    _inputBlocker->SetFilterObjects();
    StopLighting(_step.Target);
    StopLighting(_step.SecondTarget);
}

void TutorialWindow::OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal) {
    // Going from PreGameplay to Gameplay keeps the step open; leaving Gameplay, or entering Menu
    // from anywhere, ends it.
    const bool isOver = signal.OldGameState == GameState::Gameplay || signal.NewGameState == GameState::Menu;
    if (_isShowing && isOver) Close();
}

// ---- What the player does

bool TutorialWindow::IsListening() const {
    // While the text is blocked, presses, taps and releases do not count for the step.
    return _isShowing && !_text->IsBlocked();
}

bool TutorialWindow::HasLasted(double seconds) const {
    return _clock->RealTime() - _openedAt > seconds;
}

void TutorialWindow::Take(ETutorialTouch touch, const Engine::Object* touched) {
    switch (touch) {
        case ETutorialTouch::Nothing:
            return;
        case ETutorialTouch::EndsOnTarget:
            if (IsPartOf(touched, _step.Target)) Close();
            return;
        case ETutorialTouch::Arms:
            _isDown = true;
            return;
        case ETutorialTouch::ArmsLate:
            // A tap 0.2 seconds after opening is dropped, one after 0.4 seconds arms the step.
            if (HasLasted(readingSeconds)) _isDown = true;
            return;
        case ETutorialTouch::StopsArrow:
            if (IsPartOf(touched, _step.Target)) _stage->StopArrow(0);
            // Checked apart from the first target, so each hand goes with its own object.
            if (IsPartOf(touched, _step.SecondTarget)) _stage->StopArrow(1);
            return;
        case ETutorialTouch::EndsAlone:
            // Sent before Close, so that it goes out ahead of the step's callback.
            _signalBus->Fire(InputDelaySignal{pauseAfterPress});
            Close();
            return;
    }
}

// Workers and what takes dragged workers answer a press and no tap.
bool TutorialWindow::IsPressEnough() const {
    // Rules other than EndsOnTarget always act on the press. A TargetClick on a plain object lets
    // the press pass and ends in OnInputDown instead.
    const auto& target = _step.Target;
    return TutorialRules::Of(_step.State).Press != ETutorialTouch::EndsOnTarget ||
           (target && (target->Find<IWorker>() || target->Find<IDroppableTarget>()));
}

void TutorialWindow::OnInputPreDown(const InputPreDownSignal& signal) {
    if (!IsListening()) return;
    const auto& rules = TutorialRules::Of(_step.State);
    // The bonus is a button and no object of the map, so in that step any touch on the map is a
    // miss.
    const bool isMissed = _step.State == ETutorialState::Bonus || !IsPartOf(signal.GameObject, _step.Target);
    if (rules.AsksForTouch && isMissed && HasLasted(missSeconds)) _stage->WarnOfMiss();
    if (IsPressEnough()) Take(rules.Press, signal.GameObject);
}

void TutorialWindow::OnInputDown(const InputDownSignal& signal) {
    // If the press has already closed the step, IsListening fails here and the tap is not counted
    // a second time.
    if (IsListening()) Take(TutorialRules::Of(_step.State).Tap, signal.GameObject);
}

void TutorialWindow::OnInputUp() {
    if (!IsListening()) return;
    // The table never ends or arms TwoObjectTargetClick, so this test is what completes it: both
    // objects must be settled when the finger is lifted.
    const bool areSettled = _step.State == ETutorialState::TwoObjectTargetClick && IsSettled(_step.Target) &&
                            IsSettled(_step.SecondTarget);
    if (_isDown || areSettled) Close();
}

// Whoever is busy stays so: the game waits for the player.
bool TutorialWindow::IsSettled(const Engine::Weak<Engine::Object>& target) const {
    auto* work = target ? target->Find<ITaskTarget>() : nullptr;
    // A target that is gone or takes no tasks never counts as settled. Otherwise it is enough that
    // its task is already ordered or that no worker of its type is free.
    return work && (!_taskManager->CheckTaskNotDuplicated(*work) ||
                    !_workerManager->HasFreeWorkers(work->GetWorkerType(), 1));
}

void TutorialWindow::OnStartBonus(const Managers::BonusManager::StartBonusSignal& signal) {
    // Starting some other bonus leaves the step open.
    if (_isShowing && _step.State == ETutorialState::Bonus && _bonus->IsOffered(signal.BonusType)) Close();
}

void TutorialWindow::Update() {
    if (!_isShowing) return;
    // A tap on empty ground is no tap on the map, but ends what any tap ends.
    if (_isDown && _mapInput->GetPointerPosition().x < -1e6f) {
        Close();
    } else if (_step.State == ETutorialState::DragAndDrop && !_isDragged) {
        // Runs on each frame without a drag, before the first one as well as after a release.
        FollowDrag();
    }
}

// ---- Dragging

void TutorialWindow::OnInputOver(const InputOverSignal& signal) {
    // Whoever holds something looks at its price.
    if (_isShowing && _step.State == ETutorialState::AnyClick) _stage->Brighten();
    // The second target is the worker to be dragged; the first is where he is to go.
    const bool isWorker =
        _step.State == ETutorialState::DragAndDrop && IsPartOf(signal.GameObject, _step.SecondTarget);
    if (!_isShowing || !isWorker) return;
    // He has to walk.
    _gamePauseManager->SetGamePaused(false);
    _stage->SetDragging(true);
    _isDragged = true;
}

void TutorialWindow::OnInputOut(const InputOutSignal& signal) {
    // Needs no check for an open window, as Release resets _isDragged. The next Update then looks
    // at whether he has arrived.
    if (_isDragged && IsPartOf(signal.GameObject, _step.SecondTarget)) _isDragged = false;
}

// One worker at the target completes the step. With none there, or with the target gone, the hole
// and the second hand come back for another try.
void TutorialWindow::FollowDrag() {
    auto* workers = _step.Target ? _step.Target->Find<IWorkerHandlerProvider>() : nullptr;
    if (workers && workers->GetCurrentWorkerCount() > 0) {
        Close();
    } else {
        _stage->SetDragging(false);
    }
}

}  // namespace Game::UI
