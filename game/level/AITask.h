#pragma once

#include <functional>
#include <memory>
#include <string_view>

#include "engine/Forward.h"
#include "engine/base/Geometry.h"
#include "game/level/Forward.h"

namespace Game::Level {

class IProducingProvider;
class IStateController;
class Task;

// One step of what a worker does: walk, wait, work. It starts when it comes to the front of his queue, is
// ticked each frame until it answers true, and is stopped then, or when the queue is reset. It is used once.
class AITask {
public:
    virtual ~AITask() = default;
    virtual void Start(IAIFacade&) { _isRunning = true; }
    virtual void Stop(IAIFacade&) { _isRunning = false; }
    // True when it is done.
    virtual bool Tick(IAIFacade&) { return true; }
    // Seconds that it will probably still take.
    virtual float LastTime() const { return 10; }
    virtual void SendEvent(std::string_view) {}
    bool IsRunning() const { return _isRunning; }

private:
    bool _isRunning = false;
};
using AITaskPointer = std::unique_ptr<AITask>;

// The queue of one worker's steps.
class IAIController {
public:
    virtual ~IAIController() = default;
    virtual void PushTask(AITaskPointer task) = 0;
    // Stops what runs and forgets the rest.
    virtual void Reset() = 0;
    // Seconds over all steps; the largest float for an empty queue.
    virtual float GetLastTimeCurrentTask() const = 0;
    virtual int GetTaskCount() const = 0;
};

// Makes the steps with which a map object leads its workers itself. What a step is given has to outlive it,
// which a map object makes sure of by cancelling its task before it goes.
class IAITaskFactory {
public:
    using Action = std::function<void(IAIFacade&)>;
    // Where he shall stand; it depends on where he comes from.
    using ChoosePlace = std::function<Engine::Vec3(IAIFacade&)>;
    using CheckProgress = std::function<bool()>;

    virtual ~IAITaskFactory() = default;
    virtual AITaskPointer MoveToObject(Engine::Object& target, float moveType, bool inclusive) = 0;
    virtual AITaskPointer MoveToPosition(const Engine::Vec3& target, float moveType, bool inclusive) = 0;
    virtual AITaskPointer MoveToPositionWithCancelCallback(const Engine::Vec3& target, float moveType,
                                                           Action cancelCallback) = 0;
    // To the target, and there to a place of his own. `cancelCallback` may be empty; it is called if he is
    // cut short.
    virtual AITaskPointer MoveToPlace(Engine::Object& target, ChoosePlace choosePlace,
                                      Action cancelCallback) = 0;
    virtual AITaskPointer TeleportToPosition(const Engine::Vec2& target) = 0;
    // A straight flight, whatever lies between. It arrives within `epsilon` of the target.
    virtual AITaskPointer DragAndDrop(const Engine::Vec3& target, float speed, float epsilon) = 0;
    virtual AITaskPointer Timeout(float timeout) = 0;
    virtual AITaskPointer Function(Action action) = 0;
    virtual AITaskPointer Interact(float timeout, float interactionType, IInteractableTarget& target,
                                   float multiplier) = 0;
    virtual AITaskPointer SecondaryInteract(float timeout, float interactionType, IInteractableTarget& target,
                                            float multiplier) = 0;
    virtual AITaskPointer InteractProgressPrimary(float interactionType, IInteractableTarget& target,
                                                  Action callbackSuccess, Action callbackFail,
                                                  CheckProgress checkProgress) = 0;
    virtual AITaskPointer InteractProgressOther(float interactionType, IInteractableTarget& target,
                                                Action callback, CheckProgress checkProgress) = 0;
    virtual AITaskPointer PressingButton(IProducingProvider& provider, IInteractableTarget& target) = 0;
    virtual AITaskPointer WaitForOtherWorkers(const std::shared_ptr<Task>& task) = 0;
    virtual AITaskPointer WaitWhileBusy(IProducingProvider& provider, IInteractableTarget& target) = 0;
    virtual AITaskPointer WaitAndFunction(Action endAction, IInteractableTarget& target) = 0;
    virtual AITaskPointer WaitAviability(IStateController& target) = 0;
};

}  // namespace Game::Level
