/*
 * Turns requests for worker steps into task objects. Each method passes its arguments on to one
 * task class and adds the shared services that class needs, such as the clock or the signal bus.
 * Callbacks are moved into the task, which calls them later. Nothing is started here: a task
 * begins to act when its Start is called. Interact also looks at the target's balance and the
 * save, and Drop fetches the services that were left lazy.
 */
#include "game/workers/ai/AITaskFactory.h"

#include "game/level/IStateController.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/workers/ai/AIDragTasks.h"
#include "game/workers/ai/AIInteractTasks.h"
#include "game/workers/ai/AIMoveTasks.h"
#include "game/workers/ai/AIProducingTasks.h"
#include "game/workers/ai/AIWaitTasks.h"

namespace Game::Level {

// The lazy services are only stored here, not fetched, so the factory can be built before they are
// available.
AITaskFactory::AITaskFactory(const WorkTime& time, Engine::SignalBus& signalBus,
                             Managers::SaveManager::ISaveManager& saveManager,
                             Engine::ColliderSpace& colliders, Engine::Lazy<IMapInput> input,
                             Engine::Lazy<InputManagerSettings> inputSettings,
                             Engine::Lazy<ITaskManager> taskManager)
    : _time(time),
      _signalBus(signalBus),
      _saveManager(saveManager),
      _colliders(colliders),
      _input(input),
      _inputSettings(inputSettings),
      _taskManager(taskManager) {}

AITaskPointer AITaskFactory::MoveToObject(Engine::Object& target, float moveType, bool inclusive) {
    return std::make_unique<AIMoveToObjectTask>(target, moveType, inclusive);
}

AITaskPointer AITaskFactory::MoveToPosition(const Engine::Vec3& target, float moveType, bool inclusive) {
    // The empty callback means that nobody is told if the walk is cut short.
    return std::make_unique<AIMoveToPositionTask>(target, moveType, inclusive, nullptr);
}

AITaskPointer AITaskFactory::MoveToPositionWithCancelCallback(const Engine::Vec3& target, float moveType,
                                                              Action cancelCallback) {
    // With a cancel callback the walk is always inclusive; callers have no choice here as they
    // have in MoveToPosition.
    return std::make_unique<AIMoveToPositionTask>(target, moveType, true, std::move(cancelCallback));
}

AITaskPointer AITaskFactory::MoveToPlace(Engine::Object& target, ChoosePlace choosePlace,
                                         Action cancelCallback) {
    // No move type is passed, since AIMoveToPlaceTask always walks with type 0.
    return std::make_unique<AIMoveToPlaceTask>(target, std::move(choosePlace), std::move(cancelCallback));
}

AITaskPointer AITaskFactory::TeleportToPosition(const Engine::Vec2& target) {
    // Needs no clock, as the worker is moved in a single step when the task stops.
    return std::make_unique<AITeleportToPositionTask>(target);
}

AITaskPointer AITaskFactory::DragAndDrop(const Engine::Vec3& target, float speed, float epsilon) {
    // The clock turns the speed into a distance for each frame.
    return std::make_unique<AIDragAndDropTask>(_time, target, speed, epsilon);
}

AITaskPointer AITaskFactory::Timeout(float timeout) {
    return std::make_unique<AITimeoutTask>(_time, timeout);
}

AITaskPointer AITaskFactory::Function(Action action) {
    // The action runs once, in the task's Start, and not when this method is called.
    return std::make_unique<AIFunctionTask>(std::move(action));
}

AITaskPointer AITaskFactory::Interact(float timeout, float interactionType, IInteractableTarget& target,
                                      float multiplier) {
    // Not every target has balance settings: the provider may be missing, or may return null. Both
    // cases count as nothing to carry.
    const auto* provider = target.GetObject().Find<IBalanceSettingsProvider>();
    const auto* balance = provider ? provider->GetBalanceSettings() : nullptr;
    // True if the work gives something and the save says that workers return home. With two
    // entries in Give and the flag set he carries home; with an empty Give he doesn't, and the
    // save isn't even asked. The answer is fixed for this task, so a later change of the flag
    // affects only new ones.
    const bool isCarryingHome =
        balance && !balance->Give.empty() && _saveManager.GetActiveStorage()->GetIsReturnHome();
    // The flag changes only the task's LastTime, not how long the work itself takes.
    return std::make_unique<AIInteractTask>(_time, _signalBus, timeout, interactionType, target, multiplier,
                                            isCarryingHome);
}

AITaskPointer AITaskFactory::SecondaryInteract(float timeout, float interactionType,
                                               IInteractableTarget& target, float multiplier) {
    // Takes no account of carrying home, and the task never reports to the target. A helper made
    // this way works off his own timeout beside the first worker.
    return std::make_unique<AISecondaryInteractTask>(_time, _signalBus, timeout, interactionType, target,
                                                     multiplier);
}

AITaskPointer AITaskFactory::InteractProgressPrimary(float interactionType, IInteractableTarget& target,
                                                     Action callbackSuccess, Action callbackFail,
                                                     CheckProgress checkProgress) {
    // Exactly one of the two callbacks runs when the task stops, depending on checkProgress, or
    // neither if the target has gone.
    return std::make_unique<AIInteractProgressPrimaryTask>(interactionType, target,
                                                           std::move(callbackSuccess),
                                                           std::move(callbackFail), std::move(checkProgress));
}

AITaskPointer AITaskFactory::InteractProgressOther(float interactionType, IInteractableTarget& target,
                                                   Action callback, CheckProgress checkProgress) {
    // Has a single callback, for leaving early. Success is reported by the primary worker's task.
    return std::make_unique<AIInteractProgressOtherTask>(interactionType, target, std::move(callback),
                                                         std::move(checkProgress));
}

AITaskPointer AITaskFactory::PressingButton(IProducingProvider& provider, IInteractableTarget& target) {
    return std::make_unique<AIPressingButtonTask>(provider, target);
}

AITaskPointer AITaskFactory::WaitForOtherWorkers(const TaskPointer& task) {
    // The workers who are to wait for each other must get the same task here, because they count
    // themselves ready on it.
    return std::make_unique<AIWaitForOtherWorkers>(task);
}

AITaskPointer AITaskFactory::WaitWhileBusy(IProducingProvider& provider, IInteractableTarget& target) {
    return std::make_unique<AIWaitWhileBusyTask>(provider, target);
}

AITaskPointer AITaskFactory::WaitAndFunction(Action endAction, IInteractableTarget& target) {
    // The task doesn't end by itself while the target exists, so the caller has to arrange for its
    // end.
    return std::make_unique<AIWaitAndFunction>(std::move(endAction), target);
}

AITaskPointer AITaskFactory::WaitAviability(IStateController& target) {
    // Ends as soon as the target is no longer in its state before the last, or has gone.
    return std::make_unique<AIWaitAviabilityTask>(target);
}

AITaskPointer AITaskFactory::WaitFood(IHungryProvider& hungryProvider) {
    // The clock is needed for the delay that follows once he is no longer hungry.
    return std::make_unique<AIWaitFoodTask>(_time, hungryProvider);
}

AITaskPointer AITaskFactory::Drag() {
    return std::make_unique<AIDragTask>(_signalBus);
}

AITaskPointer AITaskFactory::Drop(const Engine::Vec2& lastPosition) {
    // The lazy services are fetched here, when a worker is dropped. Services keeps them by
    // reference, so they must outlive the task.
    const AIDropTask::Services services{_time,      _signalBus,        _input.Get(), _inputSettings.Get(),
                                        _colliders, _taskManager.Get()};
    return std::make_unique<AIDropTask>(services, lastPosition);
}

}  // namespace Game::Level
