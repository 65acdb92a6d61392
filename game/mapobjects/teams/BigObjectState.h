/*
 * Declares a state whose work is done by a team, together with the positions where its members
 * stand. _places holds the configured offsets, while _taken remembers which index each worker got.
 * Asking for a worker's position joins the two: the index from _taken selects the offset in
 * _places.
 */
#pragma once

#include "game/level/Forward.h"
#include "game/mapobjects/BaseState.h"
#include "game/mapobjects/Forward.h"
#include "game/mapobjects/teams/InteractPositionSettings.h"
#include "game/mapobjects/teams/WorkPlaces.h"

namespace Game::MapObjects {

// Too big for one worker: the whole team has to stand ready before they begin.
class BigObjectState final : public BaseState, public IWorkerPositionProvider {
public:
    void Construct(ITaskManager& taskManager, IAITaskFactory& steps, StateController& owner);
    void Fields(Engine::FieldVisitor& visit) override;
    void CheckContent(Engine::ContentReport& report) const override;
    bool IsProvideCustomPipeline() const override { return true; }
    void ProvisionCustomPipeline(IAIController& aiController, const std::shared_ptr<Task>& task,
                                 IAIFacade& aiFacade, float multiplier, bool isPrimaryMode) override;

    std::vector<Vec3> GetWorkerPositions() const override;
    Vec3 GetWorkerPosition(int number) const override;
    // A worker who has taken no place yet gets number 0, and so the first position.
    Vec3 GetWorkerPosition(const IWorker& worker) const override {
        return GetWorkerPosition(_taken.NumberOf(worker));
    }

private:
    ITaskManager* _taskManager = nullptr;
    IAITaskFactory* _steps = nullptr;
    StateController* _owner = nullptr;
    InteractPositionSettings _places;
    WorkPlaces _taken;
};

}  // namespace Game::MapObjects
