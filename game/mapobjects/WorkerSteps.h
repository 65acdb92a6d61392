#pragma once

#include <functional>

#include "engine/base/Weak.h"
#include "game/level/AITask.h"
#include "game/level/Forward.h"
#include "game/level/Task.h"

namespace Game::MapObjects {

// Queues steps for one worker of a map object that leads its workers itself. What it queues does nothing any
// more once that object has gone.
class WorkerSteps final {
public:
    WorkerSteps(const Engine::ISceneEntity& owner, Level::IAITaskFactory& factory,
                Level::ITaskManager& taskManager, Level::IAIController& worker, Level::TaskPointer task)
        : _owner(owner),
          _factory(factory),
          _taskManager(taskManager),
          _worker(worker),
          _task(std::move(task)) {}

    WorkerSteps& Then(Level::AITaskPointer step);
    WorkerSteps& Then(std::function<void(Level::IAIFacade&)> action);
    WorkerSteps& ThenSetStatus(Level::ETaskStatus status);
    // Out of his hut, if he is in one.
    WorkerSteps& ThenShowWorker();
    // `onCancelled` if he is called off on the way.
    WorkerSteps& ThenWalkTo(const Engine::Vec3& place, Level::IAITaskFactory::Action onCancelled);
    // He comes out of his hut, walks there, and waits until all whom the task needs are in place.
    WorkerSteps& ThenArriveAt(Engine::Object& place);
    // From now on he stays until the player calls him back, by a button over the target.
    WorkerSteps& ThenOfferCancel(Level::ICancelButtonManager* buttons, Level::ITaskTarget& target);

    // Does nothing any more once the object has gone.
    Level::IAITaskFactory::Action WhileAlive(Level::IAITaskFactory::Action action) const;

private:
    Engine::Weak<const Engine::ISceneEntity> _owner;
    Level::IAITaskFactory& _factory;
    Level::ITaskManager& _taskManager;
    Level::IAIController& _worker;
    Level::TaskPointer _task;
};

}  // namespace Game::MapObjects
