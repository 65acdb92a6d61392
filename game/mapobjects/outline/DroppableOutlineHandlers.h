#pragma once

#include "game/mapobjects/outline/OutlineHandler.h"

namespace Game::MapObjects {

// For an object that is served from a spot: shown only while somebody is dragged who could do it.
class DroppableOutlineHandler final : public OutlineHandler {
public:
    DroppableOutlineHandler(Engine::SignalBus& signalBus, StateController& object,
                            IFXOutlineManager* outlines, IWorkerManager& workerManager,
                            ITaskManager& taskManager, IDroppableTarget* droppableTarget,
                            IWorkerHandlerProvider* workers)
        : OutlineHandler(signalBus, object, outlines, workerManager, taskManager, droppableTarget),
          _workers(workers) {}

protected:
    Line Choose() const override;
    void OnWorkerDraged(const WorkerDragedSignal& signal) override;
    void OnWorkerDroped() override;

private:
    IWorkerHandlerProvider* _workers;
    bool _isDragedAvailableWorker = false;
};

// For an object that takes workers one by one, such as a boat: shown while there is room for one more.
class DroppableProducingOutlineHandler final : public OutlineHandler {
public:
    DroppableProducingOutlineHandler(Engine::SignalBus& signalBus, StateController& object,
                                     IFXOutlineManager* outlines, IWorkerManager& workerManager,
                                     ITaskManager& taskManager, IDroppableTarget* droppableTarget,
                                     IWorkerHandlerProvider* workers, IBuildingManager& buildingManager)
        : OutlineHandler(signalBus, object, outlines, workerManager, taskManager, droppableTarget),
          _workers(workers),
          _buildingManager(buildingManager) {}
    void Initialize() override;

protected:
    Line Choose() const override;
    int GetWorkerCount() const override;

private:
    void OnPathAvailable();

    IWorkerHandlerProvider* _workers;
    IBuildingManager& _buildingManager;
    bool _isPathToHome = false;
};

// For an object that takes its workers one by one: shown until it is full, also while some work on it.
class SeveralWorkerOutlineHandler final : public OutlineHandler {
public:
    SeveralWorkerOutlineHandler(Engine::SignalBus& signalBus, StateController& object,
                                IFXOutlineManager* outlines, IWorkerManager& workerManager,
                                ITaskManager& taskManager, IDroppableTarget* droppableTarget,
                                IWorkerHandlerProvider& workers)
        : OutlineHandler(signalBus, object, outlines, workerManager, taskManager, droppableTarget),
          _workers(workers) {}
    void Initialize() override;

protected:
    Line Choose() const override;
    int NeededFreeWorkers() const override { return 1; }

private:
    void OnStopBonus(const StopBonusSignal& signal);

    IWorkerHandlerProvider& _workers;
};

}  // namespace Game::MapObjects
