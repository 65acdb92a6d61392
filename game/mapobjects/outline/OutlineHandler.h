#pragma once

#include "engine/container/Hooks.h"
#include "game/level/Forward.h"
#include "game/level/IWorker.h"
#include "game/mapobjects/StateController.h"

namespace Game::Level {
class IFXOutlineManager;
class IWorkerHandlerProvider;
struct ResourceChangedSignal;
struct WorkerBusySignal;
struct WorkerCreatedSignal;
struct WorkerFreeSignal;
}  // namespace Game::Level

namespace Game::MapObjects {

struct PathAviabilityChangedSignal;
struct ResourcesAviabilityChangedSignal;

// Draws a line around the object while a tap on it would be useful: green if work would start, red if
// something is still missing. What it depends on is kept, and asked for again only when a signal says that it
// may have changed.
class OutlineHandler : public Engine::IInitializable, public Engine::IDisposable {
public:
    OutlineHandler(Engine::SignalBus& signalBus, StateController& object, IFXOutlineManager* outlines,
                   IWorkerManager& workerManager, ITaskManager& taskManager,
                   IDroppableTarget* droppableTarget);

    void Initialize() override;
    void Dispose() override { Hide(); }

protected:
    enum class Line { None, Red, Green };

    virtual Line Choose() const;
    virtual int NeededFreeWorkers() const { return GetWorkerCount(); }
    virtual int GetWorkerCount() const;
    virtual void OnWorkerDraged(const WorkerDragedSignal& signal);
    virtual void OnWorkerDroped();
    void CheckOutline();

    // What every outline needs, whatever runs on the object.
    bool CanBeWorkedOn() const;
    bool IsInDroppableState() const;
    EWorkerType GetWorkerType() const { return _object.GetWorkerType(); }

    Engine::SignalBus& _signalBus;
    StateController& _object;
    ITaskManager& _taskManager;
    IDroppableTarget* _droppableTarget;
    bool _isPathAvailable = false;
    bool _isResourcesAvailable = false;
    // More than one only where workers are taken one by one.
    int _taskCount = 0;
    bool _isWorkerAvailable = true;
    bool _isWorkerPathAvailable = true;
    bool _isDraged = false;

private:
    void Hide();
    void OnPathAviabilityChanged(const PathAviabilityChangedSignal& signal);
    void OnResourcesAviabilityChanged(const ResourcesAviabilityChangedSignal& signal);
    void OnPathChanged();
    void OnTaskCreated(const TaskCreatedSignal& signal);
    void OnTaskRemoved(const TaskRemovedSignal& signal);
    void OnWorkerBusy(const WorkerBusySignal& signal);
    void OnWorkerFree(const WorkerFreeSignal& signal);
    void OnWorkerCreated(const WorkerCreatedSignal& signal);
    void CheckWorkers(EWorkerType changed);

    IFXOutlineManager* _outlines;
    IWorkerManager& _workerManager;
};

}  // namespace Game::MapObjects
