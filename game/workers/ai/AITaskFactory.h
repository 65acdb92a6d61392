/*
 * Declares the one place where worker tasks are made. The methods of IAITaskFactory serve anyone
 * who leads workers, while the last three are known only to those who hold this class itself. The
 * factory keeps the shared services and hands them to the tasks, but it doesn't keep the tasks,
 * which belong to the caller.
 */
#pragma once

#include "engine/Forward.h"
#include "engine/container/Container.h"
#include "game/level/AITask.h"
#include "game/level/ITaskManager.h"
#include "game/level/IWorkerHandlerProvider.h"
#include "game/level/Input.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/workers/ai/WorkTime.h"

namespace Game::Level {

// Makes all kinds of steps, for the workers themselves and for the map objects that lead them.
class AITaskFactory final : public IAITaskFactory {
public:
    // The references are kept and passed on to tasks, so the services must outlive the factory and
    // the tasks it made.
    AITaskFactory(const WorkTime& time, Engine::SignalBus& signalBus,
                  Managers::SaveManager::ISaveManager& saveManager, Engine::ColliderSpace& colliders,
                  Engine::Lazy<IMapInput> input, Engine::Lazy<InputManagerSettings> inputSettings,
                  Engine::Lazy<ITaskManager> taskManager);

    AITaskPointer MoveToObject(Engine::Object& target, float moveType, bool inclusive) override;
    AITaskPointer MoveToPosition(const Engine::Vec3& target, float moveType, bool inclusive) override;
    // The callback runs if the task is stopped before he has arrived.
    AITaskPointer MoveToPositionWithCancelCallback(const Engine::Vec3& target, float moveType,
                                                   Action cancelCallback) override;
    // The place is chosen only after he has reached the object, so choosePlace can take into
    // account who stands there by then.
    AITaskPointer MoveToPlace(Engine::Object& target, ChoosePlace choosePlace,
                              Action cancelCallback) override;
    AITaskPointer TeleportToPosition(const Engine::Vec2& target) override;
    AITaskPointer DragAndDrop(const Engine::Vec3& target, float speed, float epsilon) override;
    AITaskPointer Timeout(float timeout) override;
    AITaskPointer Function(Action action) override;
    // A timeout of 6 at a multiplier of 3 takes 2 seconds. The multiplier must not be 0, as the
    // remaining time is divided by it.
    AITaskPointer Interact(float timeout, float interactionType, IInteractableTarget& target,
                           float multiplier) override;
    AITaskPointer SecondaryInteract(float timeout, float interactionType, IInteractableTarget& target,
                                    float multiplier) override;
    // checkProgress is asked in each Tick and once more at the end, so it should only look and
    // change nothing.
    AITaskPointer InteractProgressPrimary(float interactionType, IInteractableTarget& target,
                                          Action callbackSuccess, Action callbackFail,
                                          CheckProgress checkProgress) override;
    AITaskPointer InteractProgressOther(float interactionType, IInteractableTarget& target, Action callback,
                                        CheckProgress checkProgress) override;
    AITaskPointer PressingButton(IProducingProvider& provider, IInteractableTarget& target) override;
    // Ends when the task's whole crew is ready, or when its target has gone.
    AITaskPointer WaitForOtherWorkers(const TaskPointer& task) override;
    AITaskPointer WaitWhileBusy(IProducingProvider& provider, IInteractableTarget& target) override;
    AITaskPointer WaitAndFunction(Action endAction, IInteractableTarget& target) override;
    AITaskPointer WaitAviability(IStateController& target) override;

    // ---- For workers alone
    AITaskPointer WaitFood(IHungryProvider& hungryProvider);
    // Lasts until the finger is lifted; Drop is the step that deals with where he was let go.
    AITaskPointer Drag();
    // He slides back to lastPosition if there is no work where he was dropped.
    AITaskPointer Drop(const Engine::Vec2& lastPosition);

private:
    // Shared by the tasks that count time or move by speed, so they all run on the same clock.
    const WorkTime& _time;
    Engine::SignalBus& _signalBus;
    Managers::SaveManager::ISaveManager& _saveManager;
    Engine::ColliderSpace& _colliders;
    // Lazy, like the two below, because only Drop needs them.
    Engine::Lazy<IMapInput> _input;
    Engine::Lazy<InputManagerSettings> _inputSettings;
    Engine::Lazy<ITaskManager> _taskManager;
};

}  // namespace Game::Level
