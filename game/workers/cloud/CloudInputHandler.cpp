/*
 * Turns a touch on the cloud into a task for the nearest target of its worker type. The target is
 * chosen ahead, when signals tell that the level has changed, and a touch only checks whether it
 * can be used now. Initialize subscribes first and then makes the first choice.
 */
#include "game/workers/cloud/CloudInputHandler.h"

#include "engine/physics/Collider.h"
#include "game/workers/clan/WorkerFacade.h"
#include "game/workers/clan/WorkerModel.h"

namespace Game::Level {

using Managers::GameManager::GameStateChangedSignal;

void CloudInputHandler::Initialize() {
    _signalBus.Subscribe<InputPreDownSignal>(this, &CloudInputHandler::OnInputPreDown);
    _signalBus.Subscribe<GameStateChangedSignal>(this, &CloudInputHandler::OnGameStateChanged);
    _signalBus.Subscribe<DroppableTargetCreatedSignal>(this, &CloudInputHandler::ChooseTarget);
    _signalBus.Subscribe<InteractableDestroyedSignal>(this, &CloudInputHandler::OnInteractableDestroyed);
    _signalBus.Subscribe<WorkerDropedSignal>(this, &CloudInputHandler::OnWorkerDroped);
    ChooseTarget();
}

void CloudInputHandler::OnGameStateChanged(const GameStateChangedSignal& signal) {
    if (signal.NewGameState == Managers::GameManager::GameState::PreGameplay) ChooseTarget();
}

void CloudInputHandler::ChooseTarget() {
    // The cloud can be touched only while there are droppable targets.
    if (auto* collider = _worker.GetCollider())
        collider->SetEnabled(_interactableManager.IsDroppableTargets());
    // When nothing is found the earlier choice stays; OnInteractableDestroyed is what clears it.
    if (auto* target = FindNearestTarget(nullptr)) _target = Engine::Weak<ITaskTarget>(*target);
}

void CloudInputHandler::OnInteractableDestroyed(const InteractableDestroyedSignal& signal) {
    const auto* destroyed = &signal.InteractableTarget.GetObject();
    // The loss of an object that was not chosen changes nothing.
    if (!_target || &_target->GetObject() != destroyed) return;
    auto* next = FindNearestTarget(destroyed);
    _target = next ? Engine::Weak<ITaskTarget>(*next) : nullptr;
}

ITaskTarget* CloudInputHandler::FindNearestTarget(const Engine::Object* except) const {
    ITaskTarget* nearest = nullptr;
    float least = 0;
    const Engine::Vec2 position = _worker.GetTransform().Position();
    for (auto* interactable : _interactableManager.GetInteractableTargets()) {
        auto& object = interactable->GetObject();
        auto* target = object.Find<ITaskTarget>();
        if (&object == except || !target || target->GetWorkerType() != _worker.GetWorkerType()) continue;
        const float distance = glm::distance(position, Engine::Vec2(object.GetTransform().Position()));
        // On equal distances the first one in the list stays: of 5, 3 and 3 the second is taken.
        // Until one is found, `least` has no meaning.
        if (nearest && distance >= least) continue;
        nearest = target;
        least = distance;
    }
    return nearest;
}

void CloudInputHandler::OnInputPreDown(const InputPreDownSignal& signal) {
    if (signal.GameObject != &_worker.GetObject() || !_target) return;
    if (!_playTime.IsTouchable() || _worker.GetModel().IsBusy()) return;
    // Asked at the touch, since the target may have changed since it was chosen.
    const auto* interactable = _target->GetObject().Find<IInteractableTarget>();
    if (interactable && interactable->IsInteractable()) _taskManager.TryPushTask(*_target.Get(), true);
}

void CloudInputHandler::OnWorkerDroped() {
    _worker.GetAnimationController().SetState(EAIAnimationState::Staying);
}

}  // namespace Game::Level
