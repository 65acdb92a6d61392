/*
 * Wires the services for paths, resources, buildings, workers and tasks into a level's container.
 * An installer binds its class, mostly under the interfaces that the other services take in their
 * constructors, and declares the signals that belong to it. Two installers also carry values of
 * their own, which they show through Fields and hand to the one class that needs them. The
 * services depend on each other through their constructors, so a level that uses one needs the
 * installers of those it asks for.
 */
#include "engine/fields/FieldVisitor.h"
#include "engine/scene/Context.h"
#include "engine/scene/Scene.h"
#include "engine/time/Clock.h"
#include "game/core/flow/LevelSettingsManager.h"
#include "game/level/TaskSignals.h"
#include "game/level/WayPoint.h"
#include "game/workers/paths/PathGraph.h"
#include "game/workers/registries/BuildingManager.h"
#include "game/workers/registries/InteractableManager.h"
#include "game/workers/registries/WorkerManager.h"
#include "game/workers/tasks/CancelManager.h"
#include "game/workers/tasks/DeadlockManager.h"
#include "game/workers/tasks/ResourceManager.h"
#include "game/workers/tasks/TaskAudioHandler.h"
#include "game/workers/tasks/TaskManager.h"

// The services of a level that workers and their tasks need, one installer each, for the context of its
// scene.
namespace Game::Level {

class PathServiceInstaller final : public Engine::Installer {
    void InstallBindings(Engine::Container& container) override {
        container.Signals().Declare<PathChangedSignal>();
        container.Bind<PathGraph>().As<IPathGraph>().From([](Engine::Container& level) {
            // The waypoints are objects of the scene and no service, so they are collected from it
            // here. The graph takes the list over, and this function keeps nothing of it.
            auto wayPoints = level.Resolve<Engine::Object>().GetScene()->FindAll<WayPoint>(false);
            return std::make_unique<PathGraph>(std::move(wayPoints), level.Signals(),
                                               level.Resolve<Engine::Clock>());
        });
    }
};
BRENNVALE_COMPONENT(PathServiceInstaller, Engine::Installer);

class ResourceManagerInstaller final : public Engine::Installer {
    void InstallBindings(Engine::Container& container) override {
        container.Signals().Declare<ResourceChangedSignal>();
        container.Bind<ResourceManager>().As<IResourceManager>().From([](Engine::Container& level) {
            // They are there before the level: its scene waits for them.
            auto& settings = level.Resolve<Managers::LevelSettingsManager::LevelSettingsManager>();
            // The grant is a plain list and not a service, so it is passed by hand. The manager
            // holds a list of its own and books it when it is initialized.
            return std::make_unique<ResourceManager>(level.Signals(),
                                                     settings.GetLevelSettings().ResourcesOnStart);
        });
    }
};
BRENNVALE_COMPONENT(ResourceManagerInstaller, Engine::Installer);

class BuildingManagerInstaller final : public Engine::Installer {
    void InstallBindings(Engine::Container& container) override {
        // The task manager uses this to find the home of a worker type, and its checks to see
        // which buildings will soon give resources.
        container.Bind<BuildingManager>().As<IBuildingManager>();
    }
};
BRENNVALE_COMPONENT(BuildingManagerInstaller, Engine::Installer);

class InteractableManagerInstaller final : public Engine::Installer {
    void InstallBindings(Engine::Container& container) override {
        // The signals about objects that come, go, detach or freeze stand beside the manager of
        // these objects, so that they are declared in one place.
        container.Signals().Declare<InteractableCreatedSignal>();
        container.Signals().Declare<InteractableDestroyedSignal>();
        container.Signals().Declare<InteractableDeattachedSignal>();
        container.Signals().Declare<FrozenStateChangedSignal>();
        container.Signals().Declare<DroppableTargetCreatedSignal>();
        container.Bind<InteractableManager>().As<IInteractableManager>();
    }
};
BRENNVALE_COMPONENT(InteractableManagerInstaller, Engine::Installer);

class WorkerManagerInstaller final : public Engine::Installer {
public:
    // The name given to the visitor is independent of the member's name, so the member can be
    // renamed without changing what the visitor sees.
    void Fields(Engine::FieldVisitor& visit) override { visit("WorkerPrefabs", _workerPrefabs.List); }

private:
    void InstallBindings(Engine::Container& container) override {
        container.Signals().Declare<WorkerBusySignal>();
        container.Signals().Declare<WorkerFreeSignal>();
        container.Signals().Declare<WorkerCreatedSignal>();
        // Meant for the worker manager alone, so that the list does not become a value that every
        // class of the level can ask for. It must be filled before the manager is built.
        container.BindValue(_workerPrefabs).WhenInjectedInto<WorkerManager>();
        container.Bind<WorkerManager>().As<IWorkerManager>();
    }

    WorkerPrefabs _workerPrefabs;
};
BRENNVALE_COMPONENT(WorkerManagerInstaller, Engine::Installer);

class CancelManagerInstaller final : public Engine::Installer {
    void InstallBindings(Engine::Container& container) override {
        // One class stands behind two interfaces: the task manager takes the factory to create a
        // cancel command for each worker it starts, while others can ask about cancelling without
        // being able to create one.
        container.Bind<CancelManager>().As<ICancelCommandFactory, ICancelAviability>();
    }
};
BRENNVALE_COMPONENT(CancelManagerInstaller, Engine::Installer);

class TaskManagerInstaller final : public Engine::Installer {
public:
    // The other member of the settings object, if one is added, has to be named here too before it
    // can be set from outside.
    void Fields(Engine::FieldVisitor& visit) override {
        visit("PredictionTimeForNewTask", _settings.PredictionTimeForNewTask);
    }

private:
    void InstallBindings(Engine::Container& container) override {
        auto& signals = container.Signals();
        signals.Declare<TaskCreatedSignal>();
        signals.Declare<TaskRemovedSignal>();
        signals.Declare<TaskFirstWorkerAssignedSignal>();
        signals.Declare<TaskStatusChangedSignal>();
        // These four refusals and the creation signal above are what the sound handler subscribes
        // to.
        signals.Declare<TaskCreationFailedNotEnoughResourcesSignal>();
        signals.Declare<TaskCreationFailedNotEnoughWorkersSignal>();
        signals.Declare<TaskCreationFailedPathBlockedSignal>();
        signals.Declare<TaskCreationFailedNotEnoughFreeWorkersSignal>();
        container.BindValue(_settings).WhenInjectedInto<TaskManager>();
        // The three interfaces have to lead to the same object: how far the checks look ahead and
        // whether cancelling is allowed are states that its orders read.
        container.Bind<TaskManager>().As<ITaskManager, ITaskPredictionProvider, ITaskCancelControl>();
        // Bound under no interface, as it works through its subscriptions alone.
        container.Bind<TaskAudioHandler>();
    }

    TaskManagerSettings _settings;
};
BRENNVALE_COMPONENT(TaskManagerInstaller, Engine::Installer);

class DeadlockManagerInstaller final : public Engine::Installer {
    // Nobody has to call it: it acts through its Initialize and Tick hooks. Its constructor asks
    // for the managers of objects, workers, tasks and resources, so their installers are needed
    // along with this one.
    void InstallBindings(Engine::Container& container) override { container.Bind<DeadlockManager>(); }
};
BRENNVALE_COMPONENT(DeadlockManagerInstaller, Engine::Installer);

}  // namespace Game::Level
