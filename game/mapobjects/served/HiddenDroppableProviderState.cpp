/*
 * Sends a worker to a spot from which it serves another object on the path, and keeps both locked
 * meanwhile. When the game leaves PreGameplay, FindServed looks up that object; until then the
 * spot is not interactable. ProvisionCustomPipeline lines up the steps: Take locks, then the
 * worker flies in and interacts. OnInteractionFinished unlocks and moves the served object on. If
 * the flight or the interaction is stopped early, the Watched wrapper has the locking undone
 * instead.
 */
#include "game/mapobjects/served/HiddenDroppableProviderState.h"

#include <stdexcept>

#include "engine/fields/ContentReport.h"
#include "engine/physics/Collider.h"
#include "game/level/IAIFacade.h"
#include "game/level/ITaskManager.h"
#include "game/level/WayPoint.h"
#include "game/mapobjects/ISelectStateProvider.h"
#include "game/mapobjects/StateController.h"
#include "game/mapobjects/WorkerSteps.h"
#include "game/shared/GameSignals.h"

namespace Game::MapObjects {

using Managers::GameManager::GameState;
using Managers::GameManager::GameStateChangedSignal;

BRENNVALE_COMPONENT(HiddenDroppableProviderState, DroppableBaseState);

namespace {

// How near to the spot counts as there.
constexpr float nearEnough = 0.2f;

// A step that tells when it was stopped before its end.
class Watched final : public AITask {
public:
    Watched(AITaskPointer step, IAITaskFactory::Action onCancelled)
        : _step(std::move(step)), _onCancelled(std::move(onCancelled)) {}

    void Start(IAIFacade& worker) override {
        AITask::Start(worker);
        _step->Start(worker);
    }
    // The result is kept, so that Stop can tell an end from an interruption.
    bool Tick(IAIFacade& worker) override { return _isDone = _step->Tick(worker); }
    void Stop(IAIFacade& worker) override {
        AITask::Stop(worker);
        _step->Stop(worker);
        // Comes last, so that the callback runs after the inner step has been stopped.
        if (!_isDone) _onCancelled(worker);
    }
    float LastTime() const override { return _step->LastTime(); }
    void SendEvent(std::string_view event) override { _step->SendEvent(event); }

private:
    AITaskPointer _step;
    IAITaskFactory::Action _onCancelled;
    bool _isDone = false;
};

}  // namespace

void HiddenDroppableProviderState::CheckContent(Engine::ContentReport& report) const {
    // Workers fly here, so that it may stand off the path.
    CheckBalance(
        report, [](auto& balance) { return balance.WorkerCount > 0 && balance.InteractionTime > 0; },
        "needs a WorkerCount and an InteractionTime");
}

void HiddenDroppableProviderState::Enter() {
    DroppableBaseState::Enter();
    Services().signals.Subscribe<GameStateChangedSignal>(this,
                                                         &HiddenDroppableProviderState::OnGameStateChanged);
    _collider = GetObject().Find<Engine::Collider>();
}

void HiddenDroppableProviderState::Exit() {
    DroppableBaseState::Exit();
    Services().signals.TryUnsubscribe<GameStateChangedSignal>(
        this, &HiddenDroppableProviderState::OnGameStateChanged);
}

void HiddenDroppableProviderState::OnGameStateChanged(const GameStateChangedSignal& signal) {
    if (signal.OldGameState == GameState::PreGameplay) FindServed();
}

void HiddenDroppableProviderState::FindServed() {
    // The first match wins, so the order of the waypoints and of their objects decides if several
    // could be served.
    for (auto* point : Services().path.GetWayPoints()) {
        if (!point) continue;
        for (auto* object : point->GetGameObjects()) {
            auto* served = object->Find<ISelectStateProvider>();
            if (!served) continue;
            _served = Engine::Weak(*served);
            return;
        }
    }
    throw std::logic_error(GetObject().Path() + ": Need attach to point with fruit's flower or etc.");
}

bool HiddenDroppableProviderState::IsServing() const {
    return _served && !_served->IsBlocked();
}

// Unlike IsServing, this says yes while nothing has been found yet, such as before the game leaves
// PreGameplay.
bool HiddenDroppableProviderState::IsDroppableState() const {
    return !_served || !_served->IsBlocked();
}

// Blocking the served object makes IsServing false, which keeps a second worker away until
// Release.
void HiddenDroppableProviderState::Take(IAIFacade& worker) {
    Admit(worker);
    if (auto* collider = worker.GetObject().Find<Engine::Collider>()) collider->SetEnabled(false);
    if (_collider) _collider->SetEnabled(false);
    if (_served) _served->Blocked();
}

void HiddenDroppableProviderState::Release() {
    if (_collider) _collider->SetEnabled(true);
    if (_served) _served->Unblocked();
}

void HiddenDroppableProviderState::ProvisionCustomPipeline(IAIController& aiController,
                                                           const TaskPointer& task, IAIFacade& aiFacade,
                                                           float multiplier, bool) {
    auto& balance = *GetBalanceSettings();
    auto* worker = aiFacade.GetObject().Find<IWorker>();
    // Stands before the steps are made: without a worker or a served object the method ends with
    // nothing locked, and the last step below can rely on `_served`.
    if (!worker || !_served) return;
    WorkerSteps steps(*this, Steps(), TaskManager(), aiController, task);
    // Undoes what Take did, for a worker stopped on the way or at work. A task that has already
    // ended keeps its status.
    auto calledOff = steps.WhileAlive([this, task](IAIFacade& facade) {
        Dismiss(facade);
        Release();
        // Or nobody else could be sent.
        if (!IsEnded(task->GetStatus())) TaskManager().SetTaskStatus(task, ETaskStatus::Cancelled);
        if (auto* collider = facade.GetObject().Find<Engine::Collider>()) collider->SetEnabled(true);
    });
    // Only the flight and the interaction are wrapped. A stop during the last wait calls nothing
    // off, as the task is Finished by then.
    auto watch = [&](AITaskPointer step) { return std::make_unique<Watched>(std::move(step), calledOff); };

    // Duration, speed and multiplier are read now, while the steps are lined up, not when the
    // worker gets there.
    steps.Then([this](IAIFacade& facade) { Take(facade); })
        .ThenSetStatus(ETaskStatus::Preparing)
        .Then(
            watch(Steps().DragAndDrop(GetWorkerSpawnPosition(), worker->GetSpeed() * multiplier, nearEnough)))
        .ThenSetStatus(ETaskStatus::Running)
        .Then(watch(Steps().Interact(balance.InteractionTime, static_cast<float>(balance.InteractionType),
                                     Owner(), CurrentMultiplier())))
        .Then([this](IAIFacade& facade) {
            Dismiss(facade);
            if (auto* view = facade.GetViewController()) view->SetVisibility(false);
        })
        .ThenSetStatus(ETaskStatus::Finished)
        // Until the fruit is picked.
        .Then(Steps().WaitAviability(*_served->GetObject().Find<IStateController>()));
}

// Release comes first, so that the served object is no longer locked when it changes its state.
void HiddenDroppableProviderState::OnInteractionFinished(int multiplier) {
    Release();
    DroppableBaseState::OnInteractionFinished(multiplier);
    if (_served) _served->NextSelectState();
}

}  // namespace Game::MapObjects
