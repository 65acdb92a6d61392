#pragma once

#include "engine/Forward.h"
#include "game/level/IBuilding.h"
#include "game/mapobjects/buildings/WorkerBuilding.h"

namespace Game::MapObjects {

// Something that takes its time, which a lesson may cut short.
class IFastResetProvider {
public:
    virtual ~IFastResetProvider() = default;
    virtual void Reset() = 0;
    virtual bool IsAviabilityReset() const = 0;
};

// The home of a cloud. Its first state waits for repair, which brings the cloud; in the second one the cloud
// is free or at work, and in the third it gathers strength, for that state's `InteractionTime`.
class Geyser final : public StateController, public IWorkerProviderBuilding, public IFastResetProvider {
public:
    void Construct(IBuildingManager& buildingManager, IWorkerManager& workerManager,
                   Managers::GameManager::GameManager& gameManager, const Engine::Clock& clock);
    void Fields(Engine::FieldVisitor& visit) override;
    void CheckContent(Engine::ContentReport& report) const override;
    void Initialize() override;
    void OnInteractionFinished(int multiplier) override;
    bool IsLastState() const override { return GetCurrentStateIndex() == GetStatesCount() - 1; }
    bool IsShowingHint() const override { return !IsLastState() && StateController::IsShowingHint(); }
    bool IsAvailableBonus() const override { return StateController::IsAvailableBonus() && IsInteractable(); }
    void AppliedBooster(Managers::BoosterManager::BoosterType type, const BoosterEffects& effects) override;

    bool IsProvideWorkers() const override { return true; }
    EWorkerType GetProvidedWorkerType() const override { return _workerType; }
    void WorkerEnter(IWorker& worker) override;
    void WorkerExit(IWorker& worker) override;
    int WorkerCount() const override { return static_cast<int>(_workers.size()); }
    // It doesn't follow where they are.
    int WorkerInBuildingCount() const override { return WorkerCount(); }
    std::vector<Vec3> GetWorkerPositions() const override;
    Vec3 GetWorkerPosition(int number) const override;
    Vec3 GetWorkerPosition(const IWorker& worker) const override;

    void Reset() override { _timeout = 0; }
    bool IsAviabilityReset() const override { return IsLastState(); }

protected:
    void Tick() override;

private:
    void CreateWorker();

    IBuildingManager* _buildingManager = nullptr;
    IWorkerManager* _workerManager = nullptr;
    Managers::GameManager::GameManager* _gameManager = nullptr;
    const Engine::Clock* _clock = nullptr;
    std::vector<Engine::Weak<IWorker>> _workers;
    float _boosterMultiplier = 1;
    // A new cloud goes in and out once without gathering strength.
    bool _isIgnoreInitial = true;
    float _timeout = 0;
    WorkerBuildingSettings _settings;
    EWorkerType _workerType = EWorkerType::Cloud;
};

}  // namespace Game::MapObjects
