#pragma once

#include "game/level/Forward.h"
#include "game/level/IBuilding.h"
#include "game/mapobjects/buildings/Levels.h"

namespace Game::MapObjects {

// Heard on the hut's own bus, by what shows its workers; `Level::WorkerCreatedSignal` is for the whole level.
namespace Hut {

struct WorkerCreatedSignal {
    IWorker& Worker;
};
struct WorkerEnterSignal {
    IWorker& Worker;
};
struct WorkerExitSignal {
    IWorker& Worker;
};

}  // namespace Hut

struct StartPosition {
    enum class EState { Inside, Outside };
    Vec3 position{0, 0, 0};
    EState state = EState::Inside;

    void Fields(Engine::FieldVisitor& visit) { visit("position", position)("state", state); }
};

// Offsets from the hut.
struct WorkerBuildingSettings {
    std::vector<Vec3> WorkerIcons;
    std::vector<StartPosition> WorkerStartPositions;

    void ReverseIcon() {
        for (auto& icon : WorkerIcons) icon.x = -icon.x;
    }
    void Fields(Engine::FieldVisitor& visit) {
        visit("WorkerIcons", WorkerIcons)("WorkerStartPositions", WorkerStartPositions);
    }
};

class IWorkerIconProvider {
public:
    virtual ~IWorkerIconProvider() = default;
    virtual std::vector<Vec3> GetPositionWorkerIcons() const = 0;
    virtual Vec3 GetPositionWorkerIcon(int number) const = 0;
    virtual bool IsReverseIcon() const = 0;
};

// He leaves a trail from now on.
void ShowFaster(const IWorker& worker);

// The home of workers. Its states are its levels: at level n it has n workers, and each upgrade brings one
// more. It creates them, gives each his place and counts who is inside.
class WorkerBuilding : public StateController,
                       public IWorkerProviderBuilding,
                       public IWorkerIconProvider,
                       public IUpgradeProvider {
public:
    void Construct(IBuildingManager& buildingManager, IWorkerManager& workerManager,
                   Managers::GameManager::GameManager& gameManager);
    void Fields(Engine::FieldVisitor& visit) override;
    void CheckContent(Engine::ContentReport& report) const override;
    void Initialize() override;

    // ---- Who lives there
    bool IsProvideWorkers() const override { return true; }
    EWorkerType GetProvidedWorkerType() const override { return _workerType; }
    void WorkerEnter(IWorker& worker) override;
    void WorkerExit(IWorker& worker) override;
    int WorkerCount() const override { return static_cast<int>(_workers.size()); }
    int WorkerInBuildingCount() const override { return static_cast<int>(_workersInBuilding.size()); }
    std::vector<Vec3> GetWorkerPositions() const override;
    Vec3 GetWorkerPosition(int number) const override;
    Vec3 GetWorkerPosition(const IWorker& worker) const override;
    std::vector<Vec3> GetPositionWorkerIcons() const override;
    Vec3 GetPositionWorkerIcon(int number) const override;
    bool IsReverseIcon() const override;

    // ---- Its levels
    int GetMaxState() const override { return _maximumState; }
    bool IsLastState() const override { return GetCurrentStateIndex() == _maximumState; }
    bool IsInteractable() const override;
    bool IsAvailableBonus() const override { return StateController::IsAvailableBonus() && IsInteractable(); }
    bool IsShowingHint() const override { return !IsLastState() && StateController::IsShowingHint(); }
    void OnInteractionFinished(int multiplier) override;
    void AppliedBooster(Managers::BoosterManager::BoosterType type, const BoosterEffects& effects) override;

protected:
    using Workers = std::vector<Engine::Weak<IWorker>>;

    void CreateWorker();
    const Workers& GetWorkers() const { return _workers; }

private:
    IBuildingManager* _buildingManager = nullptr;
    IWorkerManager* _workerManager = nullptr;
    Managers::GameManager::GameManager* _gameManager = nullptr;
    // In the order of their creation, which is each worker's number.
    Workers _workers;
    std::vector<IWorker*> _workersInBuilding;
    // Workers created from now on get it. Whom it makes faster of the others is the booster's affair.
    float _boosterMultiplier = 1;
    WorkerBuildingSettings _settings;
    EWorkerType _workerType = EWorkerType::Worker;
    int _maximumState = 0;
};

}  // namespace Game::MapObjects
