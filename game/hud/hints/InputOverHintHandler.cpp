/*
 * Puts a Give hint on the object of an InputOverSignal and takes it off when the input leaves,
 * when a task for the object is created or finished, or when the object is destroyed.
 * `_currentObject`, `_currentProvider` and `_currentHint` are set together, once the manager has
 * given out the hint. A refused order is handled apart: the pointers are dropped without a call to
 * the manager, because an error hint takes that place.
 */
#include "game/hud/hints/InputOverHintHandler.h"

#include <utility>

#include "game/core/flow/GameManager.h"
#include "game/core/flow/GamePauseManager.h"
#include "game/hud/hints/CrewRow.h"
#include "game/hud/hints/UIHintManager.h"
#include "game/level/IInteractableTarget.h"
#include "game/level/ITaskManager.h"
#include "game/level/Input.h"
#include "game/level/TaskSignals.h"

namespace Game::UI {

using namespace Level;

void InputOverHintHandler::Initialize() {
    _signalBus.Subscribe<InputOverSignal>(this, &InputOverHintHandler::OnInputOver);
    _signalBus.Subscribe<InputOutSignal>(this, &InputOverHintHandler::Leave);
    _signalBus.Subscribe<TaskCreatedSignal>(_lifetime,
                                            [this](auto& signal) { LeaveIfOver(signal.Task->GetTarget()); });
    _signalBus.Subscribe<TaskStatusChangedSignal>(_lifetime, [this](auto& signal) {
        if (signal.ETaskStatus == ETaskStatus::Finished) LeaveIfOver(signal.Task->GetTarget());
    });
    _signalBus.Subscribe<InteractableDestroyedSignal>(
        _lifetime, [this](auto& signal) { LeaveIfOver(signal.InteractableTarget); });
    ForgetOn<TaskCreationFailedNotEnoughResourcesSignal>();
    ForgetOn<TaskCreationFailedNotEnoughFreeWorkersSignal>();
    ForgetOn<TaskCreationFailedNotEnoughWorkersSignal>();
    ForgetOn<TaskCreationFailedPathBlockedSignal>();
}

void InputOverHintHandler::OnInputOver(const InputOverSignal& signal) {
    auto* object = signal.GameObject;
    // A lesson may be about just this.
    const bool isExplaining = _tutorial && _tutorial->IsShowing();
    const bool isPlaying = _gameManager.GetCurrentState() == Managers::GameManager::GameState::Gameplay &&
                           !_gamePauseManager.IsPaused();
    if (!object || !(isPlaying || isExplaining)) return;
    // Comes before the tests below, so that a press on an object without a hint still clears the
    // last one.
    Leave();
    auto* target = object->Find<ITaskTarget>();
    if (target && _taskManager.GetTaskForTarget(*target)) return;
    auto* provider = object->Find<IHintProvider>();
    if (!provider || object->Find<IWorker>() || !provider->IsShowingHint()) return;
    auto* shown = _hintManager.GetActiveHint(*provider);
    // A hint that already stands at this provider stays, except ErrorNeedFood, which GetHint then
    // replaces.
    if (shown && shown->GetHintType() != UIHintType::ErrorNeedFood) return;
    _currentHint = &_hintManager.GetHint(*provider, UIHintType::Give);
    _currentObject = object;
    _currentProvider = provider;
    // The provider goes first, so the crew row stands below any rows it adds.
    provider->OnHintShown(*_currentHint);
    if (target && target->GetWorkerType() != EWorkerType::Player)
        _currentHint->AddRow(CrewRow(*target, _workerManager)).FitToScreen();
}

void InputOverHintHandler::Leave() {
    _currentObject = nullptr;
    // `_currentHint` is null before the manager is called, so a second Leave removes nothing.
    // `_currentProvider` keeps its old value and is read only while there is a hint.
    if (_currentHint) _hintManager.RemoveHint(*_currentProvider, *std::exchange(_currentHint, nullptr));
}

void InputOverHintHandler::LeaveIfOver(const Engine::EntityReference& target) {
    if (_currentObject && target.GetObject() == _currentObject) Leave();
}

// Leave would be wrong here: RemoveHint matches by address, and the pool may hand out the same
// bubble again for the error.
void InputOverHintHandler::ForgetIfOver(const Engine::EntityReference& target) {
    if (target.GetObject() != _currentObject) return;
    _currentObject = nullptr;
    _currentHint = nullptr;
}

template <class Signal>
void InputOverHintHandler::ForgetOn() {
    _signalBus.Subscribe<Signal>(_lifetime,
                                 [this](const Signal& signal) { ForgetIfOver(signal.TaskTarget); });
}

}  // namespace Game::UI
