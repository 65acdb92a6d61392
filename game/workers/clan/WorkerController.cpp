/*
 * Runs one worker by filling a queue of steps that is worked off later. RunTask prepares at once,
 * then queues the walk, the wait, the work and the delivery. Then wraps an action as a step, so
 * code inside it sees the world as it is when its turn comes, and steps it pushes land behind
 * those already queued. Whoever interrupts him calls ResetSteps first. State, current task and
 * signals change together in SetBusy and SetFree, and _load carries the resources from TakeLoad to
 * Deliver.
 */
#include "game/workers/clan/WorkerController.h"

#include "engine/physics/Collider.h"
#include "game/level/IBuilding.h"
#include "game/level/IInteractableTarget.h"
#include "game/level/WayPoint.h"
#include "game/persistence/save/ISaveStorage.h"
#include "game/workers/clan/WorkerFacade.h"
#include "game/workers/clan/WorkerModel.h"
#include "game/workers/clan/WorkerMovementController.h"
#include "game/workers/clan/WorkerView.h"

namespace Game::Level {

namespace {

constexpr float normalWalk = 0;
constexpr float carryingWalk = 1;
// Applied only for the hidden trip home; ShowAgain sets the factor back to 1.
constexpr float rushHomeMultiplier = 100;

bool IsDroppingAbove(const Engine::Object& object, float height) {
    const auto* states = object.Find<IStateController>();
    // A null state is fine here: the cast below yields null and the height is not asked for.
    const auto* state = states ? states->GetCurrentState() : nullptr;
    return dynamic_cast<const IResourceDropSettingsProvider*>(state) && state->GetPosition().y > height;
}

// The waypoint beside the first occupied one, if something there drops from above `position`; else null.
WayPoint* FindWayAside(const WayPoint& latest, const Engine::Vec3& position) {
    const auto neighbours = latest.GetWayPoints();
    auto occupied = std::find_if(neighbours.begin(), neighbours.end(),
                                 [](auto* neighbour) { return neighbour->GetGameObjectsCount() > 0; });
    if (occupied == neighbours.end() || neighbours.size() < 2) return nullptr;
    const auto objects = (*occupied)->GetGameObjects();
    const bool isBelowDrop = std::any_of(objects.begin(), objects.end(),
                                         [&](auto* object) { return IsDroppingAbove(*object, position.y); });
    if (!isBelowDrop) return nullptr;
    // With three neighbours, an occupied first or third one both lead to the second. The size
    // check above guarantees that the one before the last exists.
    return occupied + 1 == neighbours.end() ? *(occupied - 1) : *(occupied + 1);
}

}  // namespace

void WorkerController::Then(std::function<void()> action) {
    Push(Steps().Function([action = std::move(action)](IAIFacade&) { action(); }));
}

void WorkerController::ThenSetStatus(const TaskPointer& task, ETaskStatus status) {
    Then([this, task, status] { _services.taskManager.SetTaskStatus(task, status); });
}

void WorkerController::RunTask(const TaskPointer& task) {
    BeginTask(task);
    auto* target = task->GetTarget();
    // BeginTask has already made him busy with this task, so CancelTask has to undo that and
    // announce him free.
    if (!target) return CancelTask();
    const bool isPrimary = task->IsFirstWorkerAssigned(GetWorker());
    // Must come before the choice below, because IsContainsResources is asked now, while the steps
    // are being queued, and not when the work is done.
    if (isPrimary) TakeLoad(*target);
    PushPipeline(task, *target, isPrimary);

    // From a hut he need not go home.
    const bool isAtHut = target->GetObject().Find<IWorkerProviderBuilding>();
    const float goHomeDelay = isAtHut ? 0 : _services.settings.GoHomeTimeout;
    // Others stop here: finishing the task and delivering the load are left to the first worker,
    // so neither happens twice.
    if (!isPrimary) {
        Then([this, goHomeDelay] { EndTask(goHomeDelay); });
        return;
    }
    ThenSetStatus(task, ETaskStatus::Finished);
    const bool isReturnHome =
        GetWorker().GetHome() && _services.saveManager.GetActiveStorage()->GetIsReturnHome();
    if (isReturnHome && IsContainsResources()) {
        Then([this] { CarryHome(); });
        return;
    }
    // Copied now, so that the queued delivery does not depend on the target still being there.
    const Engine::Vec3 position = target->GetObject().GetTransform().Position();
    // Reached with a return home only if there is nothing to carry. A step that EndTask queues
    // from in here runs after the one queued below.
    Then([this, isReturnHome, position, goHomeDelay] {
        if (!isReturnHome) Deliver(position);
        EndTask(goHomeDelay);
    });
    // What he has built may be taller than what stood there.
    ThenStandInSight(target->GetObject());
}

// Clears what an earlier order left behind, including the ignored pause that Sad or the exit
// sequence may have set, before the new task is entered in the model.
void WorkerController::BeginTask(const TaskPointer& task) {
    GetWorker().WorkerExit();
    ResetSteps();
    _isReturningHome = false;
    GetWorker().GetAnimationController().SetIgnorePause(false);
    SetBusy();
    _services.model.SetCurrentTask(task);
}

void WorkerController::TakeLoad(const ITaskTarget& target) {
    _load.reset();
    const auto* provider = target.GetObject().Find<IResourceProvider>();
    if (!provider) return;
    _load = provider->GetDropResources();
    // Gems go to the player by themselves.
    std::erase_if(_load->ResourceStacks,
                  [](auto& stack) { return stack.ResourceType == EResourceType::HardGem; });
}

// The target's object must have an IInteractableTarget. The multiplier is fixed when the steps are
// queued, for example 1.5 * 2 = 3; later changes are announced by FireWorkSpeed.
void WorkerController::PushPipeline(const TaskPointer& task, ITaskTarget& target, bool isPrimary) {
    auto& interactable = *target.GetObject().Find<IInteractableTarget>();
    const float multiplier = _multiplier * _totemMultiplier;
    // The target queues its own steps here for each worker; RunTask still adds the ending behind
    // them.
    if (interactable.IsProvideCustomPipeline()) {
        _services.taskManager.SetTaskStatus(task, ETaskStatus::Preparing);
        interactable.ProvisionCustomPipeline(_services.steps, task, GetWorker(), multiplier, isPrimary);
        return;
    }

    const auto* provider = target.GetObject().Find<IBalanceSettingsProvider>();
    const auto* settings = provider ? provider->GetBalanceSettings() : nullptr;
    const Entities::BalanceSettings balance = settings ? *settings : Entities::BalanceSettings();
    const auto interactionType = static_cast<float>(balance.InteractionType);
    // Preparing is set at once, while WaitingOthers and Running are queued, so they follow his
    // arrival and the end of the wait.
    if (isPrimary) _services.taskManager.SetTaskStatus(task, ETaskStatus::Preparing);
    PushMovement(target);
    ThenStandInSight(target.GetObject());
    if (isPrimary) ThenSetStatus(task, ETaskStatus::WaitingOthers);
    Push(Steps().WaitForOtherWorkers(task));
    if (!isPrimary) {
        Push(Steps().SecondaryInteract(balance.InteractionTime, interactionType, interactable, multiplier));
        return;
    }
    ThenSetStatus(task, ETaskStatus::Running);
    Push(Steps().Interact(balance.InteractionTime, interactionType, interactable, multiplier));
}

void WorkerController::PushMovement(ITaskTarget& target) {
    Push(Steps().MoveToObject(target.GetObject(), normalWalk, false));
}

void WorkerController::ThenStandInSight(const Engine::Object& object) {
    // Held weakly, since the object may be gone when the step runs; then nothing is shown.
    Then([this, object = Engine::Weak<const Engine::Object>(object)] {
        const auto* picture = object ? object->Find<IBounds>() : nullptr;
        if (picture) GetWorker().GetView().ShowBeside(picture->GetBounds());
    });
}

void WorkerController::Deliver(const Engine::Vec3& position) {
    if (!_load) return;
    const auto& stacks = _load->ResourceStacks;
    if (_services.dropResources) _services.dropResources->DropResources(position, stacks, false);
    // The player gets the resources even if neither effects manager is there.
    _services.resourceManager.Push(stacks);
    if (_services.dropResources && _load->AdditionalResources) {
        _services.dropResources->DropResources(position, stacks, true);
    }
    if (_services.floatingResources) _services.floatingResources->DropResources(position, stacks, false);
}

void WorkerController::EndTask(float goHomeDelay) {
    _load.reset();
    // Goes before SetFree, which leaves queued steps alone: he may step aside while already free.
    // A new task would drop that step through BeginTask.
    GoHomeTask(goHomeDelay);
    SetFree();
}

// Needs a home. When he is blocked, the queue first holds RushHome and the delivery. RushHome then
// adds its own steps at the end, so the load arrives before he vanishes.
void WorkerController::CarryHome() {
    auto& home = GetWorker().GetHome()->GetObject();
    if (GetWorker().IsWorkerBlocked()) {
        TeleportationToHome();
        ThenDeliver(home.GetTransform().Position());
        return;
    }
    // The flag covers just the walk with the load. After it he delivers, is free, and only then
    // goes to his place.
    Then([this] { _isReturningHome = true; });
    Push(Steps().MoveToObject(home, carryingWalk, false));
    Then([this] { _isReturningHome = false; });
    ThenDeliver(home.GetTransform().Position());
    GoToPlaceAtHome();
}

void WorkerController::ThenDeliver(const Engine::Vec3& position) {
    Then([this, position] {
        Deliver(position);
        _load.reset();
        SetFree();
    });
}

// Ignores the delay and uses the waypoint he reached last; without one he stays where he is.
void WorkerController::GoHomeTask(float) {
    const auto* latest = GetWorker().GetLatestWayPoint();
    const auto position = GetWorker().GetObject().GetTransform().Position();
    const auto* aside = latest ? FindWayAside(*latest, position) : nullptr;
    if (aside) Push(Steps().MoveToPosition(aside->Position(), normalWalk, true));
}

bool WorkerController::CanTeleportHome() const {
    if (!GetWorker().GetHome()) return false;
    const auto from = GetWorker().GetObject().GetTransform().Position();
    return _services.pathGraph.SearchPath(from, GetPlaceAtHome()).WayPoints.size() > 1;
}

void WorkerController::TeleportationToHome() {
    // What is queued until then, such as a load that has to arrive, goes first.
    Then([this] { RushHome(); });
}

void WorkerController::RushHome() {
    if (!CanTeleportHome()) {
        // A worker who is still busy is left so, because a step behind this one, such as the
        // delivery, will free him.
        if (!_services.model.IsBusy()) SetState(EWorkerState::Free);
        return;
    }
    Then([this] {
        SetState(EWorkerState::Busy);
        // Tells ResetSteps that he is hidden, in case the trip is broken off.
        _isRushingHome = true;
        GetWorker().GetView().ShowTeleportationEffect();
        GetWorker().GetView().SetVisibility(false);
        GetWorker().GetMovement().SetTeleportMultiplier(rushHomeMultiplier);
    });
    GoToPlaceAtHome();
    Then([this] {
        ShowAgain();
        GetWorker().GetView().ShowTeleportationEffect();
        SetFree();
    });
}

void WorkerController::ShowAgain() {
    _isRushingHome = false;
    GetWorker().GetMovement().SetTeleportMultiplier(1);
    GetWorker().GetView().SetVisibility(true);
}

// Must only be called for a worker with a home. The reset drops the walk together with its queued
// delivery but keeps _load, so the delivery is queued anew.
void WorkerController::TeleportWhileReturningHome() {
    ResetSteps();
    _isReturningHome = false;
    TeleportationToHome();
    ThenDeliver(GetWorker().GetHome()->GetObject().GetTransform().Position());
}

void WorkerController::CancelTask() {
    GetWorker().StopMoveAudio();
    SetState(EWorkerState::Free);
    ResetSteps();
    _isReturningHome = false;
    _load.reset();
    // The free signal goes out only if there was a task to give up.
    if (_services.model.GetCurrentTask()) SetFree();
    if (GetWorker().GetMovement().IsTeleporting()) LeaveTeleporter();
}

void WorkerController::LeaveTeleporter() {
    const auto* latest = GetWorker().GetMovement().GetLatestTeleportWayPoint();
    // The latest teleport waypoint is tried first, then its neighbours; the first that is a
    // teleport of type Main wins. If there is no latest one, or none fits, he just becomes visible
    // where he is.
    std::vector<const WayPoint*> exits{latest};
    if (latest) {
        for (const auto* neighbour : latest->GetWayPoints()) exits.push_back(neighbour);
    }
    for (const auto* exit : exits) {
        if (!exit || !exit->IsTeleport() || exit->Type() != EWayPointType::Main) continue;
        return GoToSpawnPoint(exit->Position());
    }
    ShowAgain();
}

void WorkerController::UpdateTouchable() {
    auto* collider = GetWorker().GetCollider();
    if (!collider) return;
    collider->SetEnabled(_services.interactables.IsDroppableTargets() && !_services.model.IsBusy());
}

// He is free from the start, so he can be given work on the way, and is announced free again on
// arrival.
void WorkerController::GoToSpawnPoint(const Engine::Vec3& point) {
    ResetSteps();
    SetFree();
    Push(Steps().MoveToPosition(point, normalWalk, true));
    Then([this] { SetFree(); });
}

void WorkerController::DragAndDrop(const Engine::Vec3& lastPosition) {
    // Has to be read before WorkerExit takes him out of the building.
    auto* camp = GetWorker().IsWorkerInBuilding() ? GetWorker().GetHome() : nullptr;
    GetWorker().WorkerExit();
    ResetSteps();
    SetBusy();
    Push(Steps().Drag());
    Push(Steps().Drop(lastPosition));
    Then([this, camp] {
        SetFree();
        if (!camp) return;
        camp->WorkerEnter(GetWorker());
        // Entering may have switched his collider off, as AdditionalWorkerFacade does, so the
        // common rule is applied again.
        UpdateTouchable();
    });
}

void WorkerController::StartExitSequence(Engine::Object* exitTarget, float danceSeconds) {
    CancelTask();
    // Keeps him from being picked up, since UpdateTouchable disables the collider of a busy
    // worker.
    SetState(EWorkerState::Busy);
    Then([this] {
        GetWorker().GetAnimationController().SetIgnorePause(true);
        GetWorker().GetAnimationController().SetState(EAIAnimationState::Dancing);
    });
    if (!exitTarget) return;
    Push(Steps().Timeout(danceSeconds));
    Then([this] {
        // Both are doubled, the animation and the movement, for the way to the exit.
        GetWorker().GetAnimationController().SetSpeedMultiplier(2);
        GetWorker().GetMovement().SetSpeedMultiplier(2);
    });
    Push(Steps().MoveToObject(*exitTarget, normalWalk, true));
    Then([this] { GetWorker().GetView().SetVisibility(false); });
}

void WorkerController::Sad() {
    GetWorker().GetAnimationController().SetIgnorePause(true);
    GetWorker().GetAnimationController().SetState(EAIAnimationState::Sad);
}

void WorkerController::SetSpeedMultiplier(float multiplier) {
    _multiplier = multiplier;
    FireWorkSpeed();
}

void WorkerController::SetTotemMultiplier(float multiplier) {
    _totemMultiplier = multiplier;
    FireWorkSpeed();
}

void WorkerController::FireWorkSpeed() {
    // Sends the product of both factors, so either setter gives listeners the full value: 1.5 and
    // 2 arrive as 3.
    _services.signalBus.Fire(SpeedInteractUpdatedSignal{GetWorker(), _multiplier * _totemMultiplier});
}

void WorkerController::SetState(EWorkerState state) {
    _services.model.SetWorkerState(state);
    UpdateTouchable();
}

void WorkerController::SetBusy() {
    SetState(EWorkerState::Busy);
    _services.signalBus.Fire(WorkerBusySignal{GetWorker()});
}

void WorkerController::SetFree() {
    SetState(EWorkerState::Free);
    _services.model.SetCurrentTask(nullptr);
    // Fired last, so that listeners find him free and without a task.
    _services.signalBus.Fire(WorkerFreeSignal{GetWorker()});
}

void WorkerController::ResetSteps() {
    _services.steps.Reset();
    // The step that would have shown him again has just been dropped; without this he would stay
    // invisible and a hundred times as fast.
    if (_isRushingHome) ShowAgain();
}

// Each has his own, so that nobody hides another or stands behind the hut.
void WorkerController::GoToPlaceAtHome() {
    Push(Steps().MoveToPlace(
        GetWorker().GetHome()->GetObject(), [this](IAIFacade&) { return GetPlaceAtHome(); }, nullptr));
}

// Needs a home; callers check for one or rely on it.
Engine::Vec3 WorkerController::GetPlaceAtHome() const {
    return GetWorker().GetHome()->GetWorkerPosition(GetWorker());
}

}  // namespace Game::Level
