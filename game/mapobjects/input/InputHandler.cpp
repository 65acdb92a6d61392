/*
 * Turns touches on a map object into hammer hits, tasks or cancellations. Construct stores the
 * services and subscribes; as the signals are not meant for one object, each handler first checks
 * that the touch is its own. The base handler offers a touch to the hammer, then to the current
 * state, and only then sends workers. The derived handlers change this course for held buttons,
 * droppable objects and selection, but share the same checks, bonus callback and drag flag.
 */
#include "game/mapobjects/input/InputHandler.h"

#include "game/core/flow/GameManager.h"
#include "game/core/flow/GamePauseManager.h"
#include "game/level/ITaskManager.h"
#include "game/level/IWorkerHandlerProvider.h"
#include "game/mapobjects/StateController.h"
#include "game/mapobjects/input/ITapHandler.h"

namespace Game::MapObjects {

using Managers::GameManager::GameState;

BRENNVALE_COMPONENT(InputHandler, Engine::Component);
BRENNVALE_COMPONENT(ClampedButtonInputHandler, InputHandler);
BRENNVALE_COMPONENT(DroppableInputHandler, InputHandler);
BRENNVALE_COMPONENT(DroppableCustomInputHandler, InputHandler);
BRENNVALE_COMPONENT(SelectInputHandler, InputHandler);

void InputHandler::Construct(Engine::SignalBus& signalBus, ITaskManager& taskManager, StateController& object,
                             Managers::GameManager::GameManager& gameManager,
                             Managers::GameManager::GamePauseManager& gamePauseManager,
                             IDroppableTarget* droppableTarget, ITutorialOverlay* tutorial) {
    _signalBus = &signalBus;
    _taskManager = &taskManager;
    _object = &object;
    _gameManager = &gameManager;
    _gamePauseManager = &gamePauseManager;
    _droppableTarget = droppableTarget;
    _tutorial = tutorial;
    // Has to come last, as Subscribe uses the stored signal bus.
    Subscribe();
}

void InputHandler::Subscribe() {
    _signalBus->Subscribe<InputDownSignal>(this, &InputHandler::OnInputDown);
    _signalBus->Subscribe<WorkerDragedSignal>(this, &InputHandler::OnWorkerDraged);
    _signalBus->Subscribe<WorkerDropedSignal>(this, &InputHandler::OnWorkerDroped);
}

void InputHandler::StartBonus(std::function<void()> callback) {
    _bonus = std::move(callback);
}

bool InputHandler::CheckAbilityInput() const {
    auto state = _gameManager->GetCurrentState();
    if (state != GameState::PreGameplay && state != GameState::Gameplay) return false;
    // A pause shuts out touches except while the hammer bonus is on, so the hammer can still hit
    // in a paused game.
    return !_gamePauseManager->IsPaused() || IsStartHammerBonus();
}

bool InputHandler::CheckGameObject(const Engine::Object* touched) const {
    if (!touched) return false;
    // A touch counts on the object itself or on that of its current state; the objects of its
    // other states do not match.
    return touched == &GetObject() || touched == &_object->GetCurrentState()->GetObject();
}

bool InputHandler::IsAdmitted(const Engine::Object* touched) const {
    // The tutorial can let a touch through that the game state or a pause would refuse, but not
    // one on another object.
    return CheckGameObject(touched) && (CheckAbilityInput() || (_tutorial && _tutorial->IsAskingForOrder()));
}

void InputHandler::CancelHammerElsewhere() {
    if (!IsStartHammerBonus()) _signalBus->Fire(CancelBonusSignal{BonusType::MultifunctionalHammer});
}

void InputHandler::EndDrag() {
    if (_isDraged) _signalBus->Fire(WorkerDropedSignal{});
}

void InputHandler::HitWithHammer() {
    auto* chooser = dynamic_cast<IIgnoreBonusProvider*>(_object);
    // An object that implements IIgnoreBonusProvider decides alone; IsAvailableBonus is not asked
    // then.
    bool isRefused = chooser ? chooser->IsIgnoreHammerBonus() : !_object->IsAvailableBonus();
    if (isRefused) return;
    // It may end the bonus, and so itself.
    auto callback = _bonus;
    callback();
}

bool InputHandler::IsInDroppableState() const {
    return _droppableTarget && _droppableTarget->IsDroppableState();
}

void InputHandler::OnInputDown(const InputDownSignal& signal) {
    if (!IsAdmitted(signal.GameObject)) return;
    CancelHammerElsewhere();
    EndDrag();
    // Comes before the state's own tap handling and before any task, so a touch with the hammer
    // does nothing but hit, even if the object refuses it.
    if (IsStartHammerBonus()) {
        HitWithHammer();
        return;
    }
    auto* tapped = dynamic_cast<ITapHandler*>(_object->GetCurrentState());
    if (tapped && tapped->HandleTap()) return;
    if (!_object->IsInteractable()) return;
    if (_object->IsAllWorkersAtOnce()) {
        _taskManager->TryPushTask(*_object, false);
    } else {
        _taskManager->TryPushManyWorkerTask(*_object);
    }
}

void ClampedButtonInputHandler::OnInputDown(const InputDownSignal& signal) {
    if (!IsAdmitted(signal.GameObject)) return;
    CancelHammerElsewhere();
    EndDrag();
    // Holds for the releasing tap too: a button that was not interactable while held could not be
    // let go from here.
    if (!Target().IsInteractable()) return;
    if (auto task = TaskManager().GetTaskForTarget(Target())) {
        // A task on this button means that it is in use, so this tap releases it and the next one
        // can press again. The flag is lifted first so that it does not stand against the cancel.
        task->SetIgnoreCancel(false);
        TaskManager().TryCancelTask(Target());
    } else {
        TaskManager().TryPushTask(Target(), false);
    }
}

void DroppableInputHandler::OnInputDown(const InputDownSignal& signal) {
    if (!IsInDroppableState()) {
        InputHandler::OnInputDown(signal);
        return;
    }
    // IsAdmitted is not used here, so the tutorial cannot let a touch through in a droppable
    // state. A drag is not ended either.
    if (!CheckAbilityInput() || !CheckGameObject(signal.GameObject)) return;
    CancelHammerElsewhere();
    TaskManager().TryPushRedropTask(Target());
}

void DroppableCustomInputHandler::Subscribe() {
    InputHandler::Subscribe();
    Signals().Subscribe<InputPreDownSignal>(this, &DroppableCustomInputHandler::OnInputPreDown);
    Signals().Subscribe<InputUpSignal>(this, &DroppableCustomInputHandler::OnInputUp);
}

void DroppableCustomInputHandler::OnWorkerDraged(const WorkerDragedSignal& signal) {
    auto* worker = signal.Facade.GetObject().Find<IWorker>();
    // A worker of another type is not passed on to the base class, so dragging him has no effect
    // on this handler.
    if (worker && worker->GetWorkerType() == Target().GetWorkerType()) InputHandler::OnWorkerDraged(signal);
}

void DroppableCustomInputHandler::OnInputPreDown(const InputPreDownSignal& signal) {
    if (!IsAdmitted(signal.GameObject) || !IsInDroppableState() || !IsDraged()) return;
    // With a task already there the drag is left alone: it is neither dropped nor marked for
    // cancelling.
    if (!TaskManager().CheckTaskNotDuplicated(Target())) return;
    if (TaskManager().TryPushTask(Target(), true)) {
        Signals().Fire(WorkerDropedSignal{});
    } else {
        // A refused task does not end the drag at once; the mark makes OnInputUp do so on release.
        _cancelDrag = true;
    }
}

void DroppableCustomInputHandler::OnInputUp() {
    // Reads and clears the mark in one step, so one refusal ends one drag and later releases do
    // nothing.
    if (!std::exchange(_cancelDrag, false)) return;
    Signals().Fire(WorkerDropedSignal{});
}

void SelectInputHandler::OnInputDown(const InputDownSignal& signal) {
    // A touch during a drag is ignored, where the base handler would end the drag and go on.
    if (!IsAdmitted(signal.GameObject) || IsDraged()) return;
    if (IsStartHammerBonus()) {
        HitWithHammer();
        return;
    }
    // Reached only when no hammer bonus is on here, so the cancel signal goes out before the task
    // is tried.
    CancelHammerElsewhere();
    if (!IsStartHammerBonus() && Target().IsInteractable()) TaskManager().TryPushTask(Target(), false);
}

}  // namespace Game::MapObjects
