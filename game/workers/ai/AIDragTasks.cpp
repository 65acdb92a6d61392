/*
 * Lets the player pick a worker up and put him down on something. AIDragTask ties him to the
 * finger through input signals and ends when that finger is lifted. AIDropTask then takes the
 * place where he stands, looks for the nearest object that accepts a drop and offers it to the
 * task manager. If that comes to nothing, he slides back to _lastPosition.
 */
#include "game/workers/ai/AIDragTasks.h"

#include "engine/physics/Collider.h"
#include "engine/physics/ColliderSpace.h"
#include "engine/signals/SignalBus.h"
#include "game/level/IAIFacade.h"
#include "game/level/ITaskManager.h"
#include "game/level/IWorkerHandlerProvider.h"
#include "game/workers/ai/MoveTowards.h"
#include "game/workers/ai/WorkTime.h"

namespace Game::Level {

using Managers::AlignManager::EVirtualLayer;

namespace {

// Units a second.
constexpr float slideBackSpeed = 20;

// Touching a proxy means its target; workers are no drop targets.
Engine::Object* ResolveProxy(Engine::Object& touched) {
    if (touched.Find<IWorker>()) return nullptr;
    if (const auto* proxy = touched.Find<InputProxy>()) return proxy->GetTarget();
    return &touched;
}

}  // namespace

void AIDragTask::Start(IAIFacade& worker) {
    AITask::Start(worker);
    worker.GetAnimationController().SetState(EAIAnimationState::Dancing);
    if (auto* view = worker.GetViewController()) view->SetVisibility(true);
    auto& transform = worker.GetObject().GetTransform();
    // Both input subscriptions hang on this object, and Stop ends them by resetting it. Their
    // handlers hold references to the worker, so they must not outlive the drag.
    _drag.emplace();
    _signalBus.Subscribe<InputPreMovedSignal>(
        *_drag, [this, &worker, &transform](const InputPreMovedSignal& signal) {
            // Other fingers have nothing to do with him.
            if (signal.GameObject != &worker.GetObject()) return;
            // Taken once, at the first move, so that he doesn't jump: with him at (5, 5) and the
            // finger at (4, 5) it is (1, 0).
            if (!_deltaPosition) _deltaPosition = Engine::Vec2(transform.Position()) - signal.CurrentPosition;
            transform.SetPosition2D(signal.CurrentPosition + *_deltaPosition);
        });
    _signalBus.Subscribe<InputPreUpSignal>(*_drag, [this, &worker](const InputPreUpSignal& signal) {
        // Once set it stays set, whatever other fingers do before the next Tick reads it.
        _isReleased |= signal.GameObject == &worker.GetObject();
    });
    _signalBus.Fire(WorkerDragedSignal{worker});
    if (auto* view = worker.GetObject().FindInChildren<MapEntity>(true)) {
        _lastLayer = view->GetVirtualSortingLayer();
        view->SetVirtualSortingLayer(EVirtualLayer::Layer10);
    }
}

// An offset of 1 shrinks to 0.8, 0.64 and 0.512 in three ticks. He himself only moves with the
// next InputPreMovedSignal.
bool AIDragTask::Tick(IAIFacade&) {
    // He swings onto the finger.
    if (_deltaPosition) *_deltaPosition *= 0.8f;
    return _isReleased;
}

void AIDragTask::Stop(IAIFacade& worker) {
    AITask::Stop(worker);
    _drag.reset();
    // His next way begins where he was put down, not where he was heading for.
    worker.GetMovementController().Reset();
    if (auto* view = worker.GetObject().FindInChildren<MapEntity>(true))
        view->SetVirtualSortingLayer(_lastLayer);
    worker.GetAnimationController().SetState(EAIAnimationState::Staying);
}

void AIDropTask::Start(IAIFacade& worker) {
    AITask::Start(worker);
    _services.signalBus.Fire(WorkerDropedSignal{});
    auto* object = FindDropTarget(worker.GetObject().GetTransform().Position());
    auto* target = object ? object->Find<ITaskTarget>() : nullptr;
    auto* self = worker.GetObject().Find<IWorker>();
    if (!target || !self) return;
    // Stays false if the task manager declines, and Tick then takes him back.
    _isDrop = _services.taskManager.TryPushDropTask(*target, *self);
}

bool AIDropTask::Tick(IAIFacade& worker) {
    if (_isDrop) return true;
    // A frame of 0.05 seconds allows a step of 1 unit.
    const float step = slideBackSpeed * _services.time.DeltaTime();
    return MoveTowards(worker.GetObject().GetTransform(), _lastPosition, step) < 0.001f;
}

Engine::Object* AIDropTask::FindDropTarget(const Engine::Vec2& place) const {
    // A finger over the interface drops him on nothing, even if a target lies beneath.
    if (_services.input.IsUnderUI(place)) return nullptr;
    Engine::Object* nearest = nullptr;
    float least = 0;
    for (auto* collider :
         _services.colliders.FindInCircle(place, _services.inputSettings.RaycastDropRadius)) {
        auto* object = ResolveProxy(collider->GetObject());
        const auto* droppable = object ? object->Find<IDroppableTarget>() : nullptr;
        if (!droppable || !droppable->IsDroppableState()) continue;
        const float distance = glm::distance(place, Engine::Vec2(object->GetTransform().Position()));
        // At equal distance the one found first wins. The distance is that of the resolved object,
        // not of the collider that was touched.
        if (nearest && distance >= least) continue;
        nearest = object;
        least = distance;
    }
    return nearest;
}

}  // namespace Game::Level
