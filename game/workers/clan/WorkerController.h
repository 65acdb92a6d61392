#pragma once

#include <optional>

#include "engine/signals/SignalBus.h"
#include "game/level/Effects.h"
#include "game/level/Forward.h"
#include "game/level/IPathGraph.h"
#include "game/level/IStateController.h"
#include "game/level/ITaskManager.h"
#include "game/persistence/save/ISaveManager.h"
#include "game/workers/ai/AIController.h"
#include "game/workers/ai/AITaskFactory.h"
#include "game/workers/clan/WorkerSettings.h"

namespace Game::Level {

class WorkerFacade;
class WorkerModel;

// Turns an order into the steps of one worker: he walks, waits for the others, works, brings home what he got
// (or leaves it there) and is free again. Other kinds of workers change single steps.
class WorkerController {
public:
    // What a worker's controller works with; bound as one, so that each kind can pass it on.
    struct Services {
        IFXDropResourcesManager* dropResources;
        IFXFloatingResourcesManager* floatingResources;
        AIController& steps;
        AITaskFactory& stepFactory;
        WorkerFacade& worker;
        WorkerModel& model;
        const WorkerSettings& settings;
        Engine::SignalBus& signalBus;
        IPathGraph& pathGraph;
        ITaskManager& taskManager;
        IResourceManager& resourceManager;
        Managers::SaveManager::ISaveManager& saveManager;
        IInteractableManager& interactables;
    };

    explicit WorkerController(const Services& services) : _services(services) {}
    virtual ~WorkerController() = default;

    virtual void RunTask(const TaskPointer& task);
    // Drops everything, also what he carries, and is free.
    void CancelTask();
    // What he does when he is free. This one steps aside where something is about to drop.
    virtual void GoHomeTask(float delay);
    void GoToSpawnPoint(const Engine::Vec3& point);
    // The player has picked him up. If nobody takes him, he slides back to `lastPosition`, or
    // into his home.
    void DragAndDrop(const Engine::Vec3& lastPosition);
    // While he can be picked up, in levels with something to drop him on. Else he must not catch the taps for
    // what he stands at.
    void UpdateTouchable();
    // The level is won. `exitTarget` may be null: then he stays and dances.
    void StartExitSequence(Engine::Object* exitTarget, float danceSeconds);
    void Sad();

    // False at home and where no path leads there.
    bool CanTeleportHome() const;
    // His way is closed: he vanishes and comes out at home.
    void TeleportationToHome();
    // The same for one who carries something; it arrives too.
    void TeleportWhileReturningHome();
    // Walks home with a load.
    bool IsReturningHome() const { return _isReturningHome; }
    bool IsContainsResources() const { return _load && !_load->ResourceStacks.empty(); }
    float GetLastTimeCurrentTask() const { return _services.steps.GetLastTimeCurrentTask(); }

    // How fast he works.
    void SetSpeedMultiplier(float multiplier);
    void SetTotemMultiplier(float multiplier);

protected:
    const Services& GetServices() const { return _services; }
    WorkerFacade& GetWorker() const { return _services.worker; }
    float GetSpeedMultiplier() const { return _multiplier; }
    AITaskFactory& Steps() const { return _services.stepFactory; }

    // ---- For the end of the queue
    void Push(AITaskPointer task) { _services.steps.PushTask(std::move(task)); }
    void Then(std::function<void()> action);
    void ThenSetStatus(const TaskPointer& task, ETaskStatus status);
    // All until the work is done. A target may lead him itself.
    void PushPipeline(const TaskPointer& task, ITaskTarget& target, bool isPrimary);

    // Leaves his home and all he did before.
    void BeginTask(const TaskPointer& task);
    void SetBusy();
    void SetFree();

private:
    // How he gets to his work.
    virtual void PushMovement(ITaskTarget& target);
    void SetState(EWorkerState state);
    void TakeLoad(const ITaskTarget& target);
    // Behind something taller than he is he would be lost.
    void ThenStandInSight(const Engine::Object& object);
    void Deliver(const Engine::Vec3& position);
    void EndTask(float goHomeDelay);
    void CarryHome();
    void ThenDeliver(const Engine::Vec3& position);
    void RushHome();
    void ShowAgain();
    void LeaveTeleporter();
    void ResetSteps();
    // Where he stands when he has nothing to do.
    void GoToPlaceAtHome();
    Engine::Vec3 GetPlaceAtHome() const;
    void FireWorkSpeed();

    Services _services;
    // What he got from his target. Only the first worker of a task takes it.
    std::optional<DropResources> _load;
    float _multiplier = 1;
    float _totemMultiplier = 1;
    bool _isReturningHome = false;
    // Invisible and very fast.
    bool _isRushingHome = false;
};

}  // namespace Game::Level
