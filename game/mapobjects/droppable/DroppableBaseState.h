#pragma once

#include "game/level/Forward.h"
#include "game/level/IWorkerHandlerProvider.h"
#include "game/mapobjects/Forward.h"
#include "game/mapobjects/sources/PacedState.h"

namespace Game::MapObjects {

// Offsets from the state.
struct DroppableSettings {
    // Where those go who are taken out.
    Vec3 SpawnPosition{0, 0, 0};
    // Where they come out, in turn; without any, where they go.
    std::vector<Vec3> ExitPositions;

    void Fields(Engine::FieldVisitor& visit) {
        visit("SpawnPosition", SpawnPosition)("ExitPositions", ExitPositions);
    }
};

// Workers come here when the player drops them on it.
class DroppableBaseState : public PacedState, public IDroppableTarget, public IWorkerHandlerProvider {
public:
    void Construct(ITaskManager& taskManager, IAITaskFactory& steps, StateController& owner);
    void Fields(Engine::FieldVisitor& visit) override;
    void CheckContent(Engine::ContentReport& report) const override;

    bool IsDroppableState() const override { return true; }
    EInputType GetInputType() const override { return EInputType::Droppable; }
    ECancelCommandType GetCancelType() const override { return ECancelCommandType::Uncancel; }
    bool IsAvailableBonus() const override { return false; }
    bool IsProvideCustomPipeline() const override { return true; }

    int GetCurrentWorkerCount() const override { return static_cast<int>(_workers.size()); }
    IWorker* GetWorker() const override { return _workers.empty() ? nullptr : _workers.back().Get(); }
    Vec3 GetWorkerSpawnPosition() const override { return GetPosition() + _settings.SpawnPosition; }
    Vec3 GetWorkerExitPosition(int number) const;

protected:
    // The bar learns of it when it begins anew.
    void FireSpeed(float) override {}
    void Admit(const IAIFacade& worker);
    // False if he is not here.
    bool Dismiss(const IAIFacade& worker);

    ITaskManager& TaskManager() const { return *_taskManager; }
    IAITaskFactory& Steps() const { return *_steps; }
    StateController& Owner() const { return *_owner; }

private:
    ITaskManager* _taskManager = nullptr;
    IAITaskFactory* _steps = nullptr;
    StateController* _owner = nullptr;
    DroppableSettings _settings;
    std::vector<Engine::Weak<IWorker>> _workers;
};

}  // namespace Game::MapObjects
