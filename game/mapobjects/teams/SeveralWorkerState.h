#pragma once

#include "engine/Forward.h"
#include "game/level/Forward.h"
#include "game/level/IWorkerHandlerProvider.h"
#include "game/mapobjects/BaseState.h"
#include "game/mapobjects/Forward.h"
#include "game/mapobjects/teams/InteractPositionSettings.h"
#include "game/mapobjects/teams/WorkPlaces.h"

namespace Game::MapObjects {

class WorkerSteps;

// Work that one worker begins and others join, one a tap. Each further one adds `FloatParam0` - 1 to the
// speed. It ends for all when the first one leaves before it is done.
class SeveralWorkerState final : public BaseState,
                                 public IWorkerHandlerProvider,
                                 public IWorkerPositionProvider,
                                 public IRecoveryBonusProvider,
                                 public IProgressProvider {
public:
    void Construct(const Engine::Clock& clock, ITaskManager& taskManager, IAITaskFactory& steps,
                   StateController& owner);
    void Fields(Engine::FieldVisitor& visit) override;
    void CheckContent(Engine::ContentReport& report) const override;
    void Enter() override;
    void Exit() override;

    void OnInteractionProcessed(std::string_view event) override;
    void ApplyHammerBonus(float multiplier) override;
    bool IsShowingHint() const override { return BaseState::IsShowingHint() && _currentWorkerCount == 0; }
    bool IsAllWorkersAtOnce() const override { return false; }
    ECancelCommandType GetCancelType() const override { return ECancelCommandType::ManyWorker; }
    bool IsProvideCustomPipeline() const override { return true; }
    void ProvisionCustomPipeline(IAIController& aiController, const std::shared_ptr<Task>& task,
                                 IAIFacade& aiFacade, float multiplier, bool isPrimaryMode) override;

    // Those on their way count too.
    int GetCurrentWorkerCount() const override { return static_cast<int>(_workers.size()); }
    IWorker* GetWorker() const override { return _workers.empty() ? nullptr : _workers.back().Get(); }
    Vec3 GetWorkerSpawnPosition() const override { return GetWorkerPosition(_currentWorkerCount); }
    std::vector<Vec3> GetWorkerPositions() const override;
    Vec3 GetWorkerPosition(int number) const override;
    Vec3 GetWorkerPosition(const IWorker& worker) const override {
        return GetWorkerPosition(_taken.NumberOf(worker));
    }
    void SetSpeedMultiplier(float multiplier) override { _multiplier = multiplier; }
    bool TrySetSpeedMultiplier(float multiplier) override;
    float GetCurrentProgress() const override;
    bool IsDone() const { return _progress <= 0; }

private:
    void PushPrimary(WorkerSteps& steps, const std::shared_ptr<Task>& task);
    void PushOther(WorkerSteps& steps, const std::shared_ptr<Task>& task);
    void Restart();
    // The first worker has left before the work was done.
    void Abandon(const std::shared_ptr<Task>& task);
    void SendHome();
    void OnFrozenStateChanged(const FrozenStateChangedSignal& signal);
    void Forget(const IAIFacade& worker);
    void CountOut(const IAIFacade& worker);
    template <class Signal>
    void FireWorkers();

    const Engine::Clock* _clock = nullptr;
    ITaskManager* _taskManager = nullptr;
    IAITaskFactory* _steps = nullptr;
    StateController* _owner = nullptr;
    InteractPositionSettings _places;
    WorkPlaces _taken;
    // Everybody who was sent here, and how many of them have arrived.
    std::vector<Engine::Weak<IWorker>> _workers;
    int _currentWorkerCount = 0;
    // Seconds of work that are left for one worker.
    float _progress = 0;
    float _multiplier = 1;
};

}  // namespace Game::MapObjects
