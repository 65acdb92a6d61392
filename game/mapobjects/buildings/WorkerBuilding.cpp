/*
 * Runs a home whose level decides how many workers live in it. `Initialize` settles the last
 * level, closes the levels from there on and creates one worker for each level already passed;
 * after that each finished upgrade moves one level up and asks for one more. `_workers` holds them
 * weakly in order of creation, and a worker's index there picks his start position.
 * `_workersInBuilding` is a separate list, kept by `WorkerEnter` and `WorkerExit`, which also tell
 * the building's own signals.
 */
#include "game/mapobjects/buildings/WorkerBuilding.h"

#include <algorithm>

#include "engine/fields/ContentReport.h"
#include "engine/scene/Scene.h"
#include "game/core/flow/GameManager.h"
#include "game/level/IAIFacade.h"
#include "game/level/IWorkerManager.h"
#include "game/level/WayPoint.h"
#include "game/mapobjects/BaseState.h"
#include "game/mapobjects/ObjectSignals.h"

namespace Game::MapObjects {

using Managers::BoosterManager::BoosterType;
using Managers::GameManager::GameState;

BRENNVALE_COMPONENT(WorkerBuilding, StateController);

void WorkerBuilding::Construct(IBuildingManager& buildingManager, IWorkerManager& workerManager,
                               Managers::GameManager::GameManager& gameManager) {
    _buildingManager = &buildingManager;
    _workerManager = &workerManager;
    _gameManager = &gameManager;
}

void WorkerBuilding::Fields(Engine::FieldVisitor& visit) {
    StateController::Fields(visit);
    visit("WorkerBuildingSettings", _settings)("WorkerType", _workerType)("MaximumState", _maximumState);
}

void WorkerBuilding::CheckContent(Engine::ContentReport& report) const {
    StateController::CheckContent(report);
    for (auto* state : GetObject().FindAll<IPathSettingsProvider>(true)) {
        report.Check(state->GetPathSettings().Attached, "PathSettings",
                     "has to be Attached in every level: all ways home end there");
    }
    auto* scene = GetObject().GetScene();
    if (!scene) return;
    const auto isFree = [](WayPoint* wayPoint) { return wayPoint->GetGameObjectsCount() == 0; };
    for (auto* wayPoint : scene->FindAll<WayPoint>(true)) {
        if (!wayPoint->HasGameObject(GetObject())) continue;
        report.Check(std::ranges::any_of(wayPoint->GetWayPoints(), isFree), "WorkerBuildingSettings",
                     "needs a free waypoint beside it, where its workers stand");
    }
}

void WorkerBuilding::Initialize() {
    // Comes before the rest because it turns an unset maximum into a real index, which closing the
    // levels and `IsLastState` need.
    _maximumState = LastLevel(_maximumState, GetStates());
    CloseLevelsFrom(_maximumState, GetStates());
    StateController::Initialize();
    // Icon positions are built by adding the offsets without the transform's scale, so a mirrored
    // hut has to turn them itself. A second pass would turn them back.
    if (IsReverseIcon()) _settings.ReverseIcon();
    _buildingManager->RegisterBuilding(*this);
    // Starting at level 2 creates workers 0 and 1.
    for (int level = 0, count = GetCurrentStateIndex(); level < count; ++level) CreateWorker();
    HideOthers(*this);
}

// ---- Who lives there

void WorkerBuilding::CreateWorker() {
    // Taken before the worker is added, so it equals his index in `_workers`.
    int number = WorkerCount();
    auto* worker = _workerManager->CreateWorker(_workerType, number);
    if (!worker) return;
    auto state = _gameManager->GetCurrentState();
    // Depends on the order of the `GameState` values. Outside this range he is not registered
    // here.
    if (state >= GameState::LevelLoading && state <= GameState::Gameplay)
        _workerManager->RegisterWorker(*worker);
    auto& object = worker->GetObject();
    object.GetTransform().SetPosition(GetWorkerPosition(number));
    object.SetName("Worker" + std::to_string(number));
    _workers.emplace_back(*worker);
    worker->SetSpeedMultiplier(_boosterMultiplier);
    if (_boosterMultiplier > 1) ShowFaster(*worker);
    // He is in `_workers` by now, so a listener can ask for his position. It is told of him before
    // he enters.
    Signals().TryFire(Hut::WorkerCreatedSignal{*worker});
    WorkerEnter(*worker);
}

void WorkerBuilding::WorkerEnter(IWorker& worker) {
    // Called off in his hut, he comes home once more.
    if (std::ranges::find(_workersInBuilding, &worker) == _workersInBuilding.end()) {
        // Listed twice he would count twice, and one `WorkerExit` would leave him behind in the
        // list.
        _workersInBuilding.push_back(&worker);
    }
    worker.WorkerEnter(*this);
    Signals().TryFire(Hut::WorkerEnterSignal{worker});
}

void WorkerBuilding::WorkerExit(IWorker& worker) {
    auto found = std::ranges::find(_workersInBuilding, &worker);
    // The signal below goes out even if he was not listed.
    if (found != _workersInBuilding.end()) _workersInBuilding.erase(found);
    Signals().TryFire(Hut::WorkerExitSignal{worker});
}

std::vector<Vec3> WorkerBuilding::GetWorkerPositions() const {
    std::vector<Vec3> positions;
    for (auto& start : _settings.WorkerStartPositions) positions.push_back(OwnPosition() + start.position);
    return positions;
}

Vec3 WorkerBuilding::GetWorkerPosition(int number) const {
    // A negative number becomes a huge index, so it falls back to the hut's own position like one
    // past the list.
    auto index = static_cast<std::size_t>(number);
    auto& starts = _settings.WorkerStartPositions;
    return index < starts.size() ? OwnPosition() + starts[index].position : OwnPosition();
}

Vec3 WorkerBuilding::GetWorkerPosition(const IWorker& worker) const {
    auto found = std::ranges::find(_workers, &worker, &Engine::Weak<IWorker>::Get);
    return found == _workers.end() ? OwnPosition()
                                   : GetWorkerPosition(static_cast<int>(found - _workers.begin()));
}

std::vector<Vec3> WorkerBuilding::GetPositionWorkerIcons() const {
    std::vector<Vec3> positions;
    for (auto& icon : _settings.WorkerIcons) positions.push_back(OwnPosition() + icon);
    return positions;
}

Vec3 WorkerBuilding::GetPositionWorkerIcon(int number) const {
    auto index = static_cast<std::size_t>(number);
    return index < _settings.WorkerIcons.size() ? OwnPosition() + _settings.WorkerIcons[index]
                                                : OwnPosition();
}

bool WorkerBuilding::IsReverseIcon() const {
    return GetTransform().LocalScale().x < 0;
}

// ---- Its levels

bool WorkerBuilding::IsInteractable() const {
    return GetCurrentStateIndex() < _maximumState && StateController::IsInteractable();
}

void WorkerBuilding::OnInteractionFinished(int multiplier) {
    StateController::OnInteractionFinished(multiplier);
    // Going from level 1 to 2 brings the second worker, numbered 1, which keeps the count equal to
    // the level.
    NextState();
    CreateWorker();
}

void WorkerBuilding::AppliedBooster(BoosterType type, const BoosterEffects& effects) {
    StateController::AppliedBooster(type, effects);
    // Takes the way of finished work, which in this class adds the level's worker too.
    if (type == BoosterType::UpgradeBuildings && !IsLastState()) OnInteractionFinished(1);
    if (type != BoosterType::Acceleration) return;
    // Kept for workers created later; those already here only get the effect.
    _boosterMultiplier = effects.AccelerationMultiplier;
    for (auto& worker : _workers) {
        if (auto* alive = worker.Get()) ShowFaster(*alive);
    }
}

void ShowFaster(const IWorker& worker) {
    auto* facade = worker.GetObject().Find<IAIFacade>();
    // No effect is shown if either the facade or its view is missing.
    if (auto* view = facade ? facade->GetViewController() : nullptr) view->ShowBoosterRunEffect();
}

}  // namespace Game::MapObjects
