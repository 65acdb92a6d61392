/*
 * Runs the home of a cloud in three states: blocked at 0, open at 1, gathering strength at 2.
 * Repair leaves state 0 and creates the cloud; a building that starts at 1 or later creates it in
 * `Initialize`. From then on the cloud's entry moves the building to 2 and sets `_timeout`, which
 * `Tick` counts down until it sends the cloud out, and the cloud's exit moves the building back to
 * 1. The acceleration multiplier shortens that countdown as well as marking the cloud.
 */
#include "game/mapobjects/buildings/Geyser.h"

#include <algorithm>

#include "engine/fields/ContentReport.h"
#include "engine/time/Clock.h"
#include "game/core/flow/GameManager.h"
#include "game/level/Bars.h"
#include "game/level/IAIFacade.h"
#include "game/level/IWorkerManager.h"
#include "game/mapobjects/BaseState.h"

namespace Game::MapObjects {

using Managers::BoosterManager::BoosterType;
using Managers::GameManager::GameState;

BRENNVALE_COMPONENT(Geyser, StateController);

namespace {

// The cloud begins to show itself so many seconds before it is ready.
constexpr float appearingSeconds = 0.1f;

IAIFacade* FacadeOf(const IWorker& worker) {
    return worker.GetObject().Find<IAIFacade>();
}

}  // namespace

void Geyser::Construct(IBuildingManager& buildingManager, IWorkerManager& workerManager,
                       Managers::GameManager::GameManager& gameManager, const Engine::Clock& clock) {
    _buildingManager = &buildingManager;
    _workerManager = &workerManager;
    _gameManager = &gameManager;
    _clock = &clock;
}

void Geyser::Fields(Engine::FieldVisitor& visit) {
    StateController::Fields(visit);
    visit("WorkerBuildingSettings", _settings)("WorkerType", _workerType);
}

void Geyser::CheckContent(Engine::ContentReport& report) const {
    StateController::CheckContent(report);
    const auto states = GetObject().FindAll<IPathSettingsProvider>(true);
    // The indices 0, 1 and 2 are fixed in `OnInteractionFinished`, `WorkerExit` and `WorkerEnter`,
    // so another number of states would not fit them.
    report.Check(states.size() == 3, "StartState",
                 "needs three states: blocked, open, and gathering strength");
    for (auto* state : states) {
        report.Check(state->GetPathSettings().Attached, "PathSettings",
                     "has to be Attached in every state: all ways home end there");
    }
}

void Geyser::Initialize() {
    StateController::Initialize();
    _buildingManager->RegisterBuilding(*this);
    if (GetCurrentStateIndex() >= 1) CreateWorker();
}

// ---- The cloud

void Geyser::CreateWorker() {
    auto* worker = _workerManager->CreateWorker(_workerType, 0);
    if (!worker) return;
    // One that comes with the level makes itself known when play begins.
    auto state = _gameManager->GetCurrentState();
    if (state >= GameState::BoosterApplying && state <= GameState::Gameplay)
        _workerManager->RegisterWorker(*worker);
    auto& object = worker->GetObject();
    // Its number is the count before it is added below, so the first cloud gets 0 and the first
    // start position.
    object.GetTransform().SetPosition(GetWorkerPosition(WorkerCount()));
    object.SetName("Cloud" + std::to_string(WorkerCount()));
    _workers.emplace_back(*worker);
    worker->SetSpeedMultiplier(_boosterMultiplier);
    if (_boosterMultiplier > 1) ShowFaster(*worker);
    // This pair uses up `_isIgnoreInitial`: the entry leaves the state alone and the exit clears
    // the flag, so the next entry is the first to start gathering.
    WorkerEnter(*worker);
    WorkerExit(*worker);
}

void Geyser::WorkerEnter(IWorker& worker) {
    worker.WorkerEnter(*this);
    if (_isIgnoreInitial) return;
    SetState(2);
    auto* state = CurrentAs<BaseState>();
    auto* balance = state ? state->GetBalanceSettings() : nullptr;
    // Without a `BaseState` or its balance the time is 0, and `Tick` lets the cloud go almost at
    // once.
    _timeout = balance ? balance->InteractionTime : 0;
    if (state) Signals().TryFire(ProducingStartSignal{*state, _timeout, _boosterMultiplier});
}

void Geyser::WorkerExit(IWorker&) {
    if (std::exchange(_isIgnoreInitial, false)) return;
    // Fired before the change of state, so the signal still carries the state that is being left.
    if (auto* state = CurrentAs<BaseState>()) Signals().TryFire(ProducingStopSignal{*state});
    SetState(1);
}

void Geyser::Tick() {
    StateController::Tick();
    if (!IsLastState()) return;
    auto* cloud = _workers.empty() ? nullptr : _workers.front().Get();
    if (cloud && _timeout < appearingSeconds) {
        auto& animation = FacadeOf(*cloud)->GetAnimationController();
        if (animation.GetState() != EAIAnimationState::Appearing)
            animation.SetState(EAIAnimationState::Appearing);
    }
    // Tested before time is taken off, so the cloud leaves a tick after the count has passed zero.
    // `Reset` sets 0, which first gives the appearing animation and then, once time has moved on,
    // the exit.
    if (cloud && _timeout < 0) cloud->WorkerExit();
    // With an `InteractionTime` of 10 and a multiplier of 2 the wait lasts about 5 seconds.
    _timeout -= _clock->DeltaTime() * _boosterMultiplier;
}

std::vector<Vec3> Geyser::GetWorkerPositions() const {
    std::vector<Vec3> positions;
    for (auto& start : _settings.WorkerStartPositions) positions.push_back(OwnPosition() + start.position);
    return positions;
}

Vec3 Geyser::GetWorkerPosition(int number) const {
    auto& starts = _settings.WorkerStartPositions;
    auto index = static_cast<std::size_t>(number);
    return index < starts.size() ? OwnPosition() + starts[index].position : OwnPosition();
}

Vec3 Geyser::GetWorkerPosition(const IWorker& worker) const {
    auto found = std::ranges::find(_workers, &worker, &Engine::Weak<IWorker>::Get);
    return found == _workers.end() ? OwnPosition()
                                   : GetWorkerPosition(static_cast<int>(found - _workers.begin()));
}

// ---- Its states

void Geyser::OnInteractionFinished(int multiplier) {
    StateController::OnInteractionFinished(multiplier);
    if (GetCurrentStateIndex() != 0) return;
    NextState();
    Signals().Fire(UpdateBonusSignal{BonusType::MultifunctionalHammer});
    CreateWorker();
}

void Geyser::AppliedBooster(BoosterType type, const BoosterEffects& effects) {
    StateController::AppliedBooster(type, effects);
    if (type != BoosterType::Acceleration) return;
    // This also speeds up a countdown already running, since `Tick` reads it each time.
    _boosterMultiplier = effects.AccelerationMultiplier;
    for (auto& worker : _workers) {
        if (worker) ShowFaster(*worker.Get());
    }
}

}  // namespace Game::MapObjects
