#pragma once

#include "game/level/Forward.h"
#include "game/mapobjects/BaseState.h"
#include "game/mapobjects/Forward.h"
#include "game/mapobjects/teams/InteractPositionSettings.h"

namespace Game::MapObjects {

// Too big for one worker: the whole team has to stand ready before they begin. The first one stands at the
// first place, the others at the second.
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
    // It doesn't remember who is who: the first place.
    Vec3 GetWorkerPosition(const IWorker&) const override { return GetWorkerPosition(0); }

private:
    ITaskManager* _taskManager = nullptr;
    IAITaskFactory* _steps = nullptr;
    StateController* _owner = nullptr;
    InteractPositionSettings _places;
};

}  // namespace Game::MapObjects
