/*
 * Runs a map object as a row of states, of which one is current, and answers for the object in
 * front of the rest of the level. Construct stores the services and checks the start index,
 * Initialize prepares all states and enters the first, and after that SetState and NextState move
 * the index. Most other methods pass a question or an event on to the states, with a fallback for
 * those that don't offer the interface. Changes are announced on the signal bus, and some also to
 * an object graph if one is there. Whether the object can be reached and paid for is left to
 * AviabilityHandler.
 */
#include "game/mapobjects/StateController.h"

#include <algorithm>

#include "engine/fields/ContentReport.h"
#include "engine/scene/Scene.h"
#include "game/core/flow/GameManager.h"
#include "game/core/flow/GamePauseManager.h"
#include "game/level/IPathGraph.h"
#include "game/level/ITaskManager.h"
#include "game/level/WayPoint.h"
#include "game/mapobjects/AviabilityHandler.h"
#include "game/mapobjects/BaseState.h"
#include "game/mapobjects/ObjectSignals.h"

namespace Game::MapObjects {

BRENNVALE_COMPONENT(StateController, MapEntity);

namespace {

// From the middle of the map. Beyond it the edge of a narrow screen would cut the marker.
constexpr float farthestMarker = 4.95f;

}  // namespace

void StateController::Construct(States& states, IPathGraph& pathGraph,
                                Managers::GameManager::GamePauseManager& gamePauseManager,
                                AviabilityHandler& aviabilityHandler, Engine::SignalBus& signalBus,
                                ITaskManager& taskManager, Managers::GameManager::GameManager& gameManager) {
    _states = states;
    _pathGraph = &pathGraph;
    _gamePauseManager = &gamePauseManager;
    _aviability = &aviabilityHandler;
    _signalBus = &signalBus;
    _taskManager = &taskManager;
    _gameManager = &gameManager;
    // A waypoint that names this object comes first; only without one is it looked up by position.
    // It may still be null, so the methods that use it check.
    _wayPoint = pathGraph.GetWayPoint(StateController::GetObject());
    if (!_wayPoint) _wayPoint = pathGraph.GetWayPoint(OwnPosition());
    // Also catches an object without states: the start index 0 is then not below the count 0.
    // Later code relies on the current index being valid.
    if (_startState < 0 || _startState >= GetStatesCount()) {
        throw std::out_of_range(GetObject().Path() + " has no state " + std::to_string(_startState));
    }
    // The index is set already here, but the state is entered only in Initialize.
    _currentState = _startState;
}

void StateController::Fields(Engine::FieldVisitor& visit) {
    MapEntity::Fields(visit);
    visit("StartState", _startState);
}

// Reports the same bad start index that Construct would throw on, and objects that block the way
// without being named by a waypoint.
void StateController::CheckContent(Engine::ContentReport& report) const {
    const auto states = GetObject().FindAll<IState>(true);
    report.Check(_startState >= 0 && _startState < static_cast<int>(states.size()), "StartState",
                 "there is no such state");
    const auto blocks = [](IState* state) {
        // A state that has no path settings doesn't block.
        auto* path = dynamic_cast<IPathSettingsProvider*>(state);
        return path && path->GetPathSettings().Attached;
    };
    auto* scene = GetObject().GetScene();
    // The waypoint matters only if at least one state attaches to the path, and it can be looked
    // for only within a scene.
    if (!scene || std::ranges::none_of(states, blocks)) return;
    report.Check(std::ranges::any_of(scene->FindAll<WayPoint>(true),
                                     [&](auto* wayPoint) { return wayPoint->HasGameObject(GetObject()); }),
                 "StartState", "stands on no waypoint; name it in its ConnectedGameObjects");
}

void StateController::Initialize() {
    MapEntity::Initialize();
    for (auto* state : _states) {
        auto& object = state->GetObject();
        // Who touches a state touches the whole object.
        if (&object != &GetObject()) object.Add<InputProxy>().SetTarget(GetObject());
        // Every state is switched off and inited before the start state is entered below, so Enter
        // never runs while a sibling is still without its Init.
        object.SetActive(false);
        state->Init();
    }
    GetCurrentState()->GetObject().SetActive(true);
    GetCurrentState()->Enter();
    // Both signals come after Enter, so listeners that ask the object at once get the answers of a
    // state already entered. The creation is told before the first change.
    _signalBus->Fire(InteractableCreatedSignal{*this});
    _signalBus->Fire(StateChangedSignal{});
}

void StateController::Tick() {
    // States stand still while the game is paused or in any other phase than Gameplay, so times
    // they count in Tick don't run on.
    if (IsPlayed()) GetCurrentState()->Tick();
}

bool StateController::IsPlayed() const {
    return _gameManager->GetCurrentState() == Managers::GameManager::GameState::Gameplay &&
           !_gamePauseManager->IsPaused();
}

Vec3 StateController::OwnPosition() const {
    return GetTransform().Position();
}

// ---- Its states

IState* StateController::GetPreviousState(const IState& relative) const {
    // Compares addresses, not contents. Null comes back for the first state and also for one that
    // doesn't belong to this object.
    auto found = std::ranges::find(_states, &relative);
    return found == _states.begin() || found == _states.end() ? nullptr : *std::prev(found);
}

bool StateController::IsLastState() const {
    // A state that can't be worked on counts as the last, even if others follow: with three states
    // and index 1 the answer is true as soon as IsInteractable is false.
    return !IsInteractable() || _currentState == GetStatesCount() - 1;
}

bool StateController::IsPreLastState() const {
    // With three states this is index 1. A single state counts too, though its index 0 is also the
    // last.
    return GetStatesCount() == 1 || _currentState == GetStatesCount() - 2;
}

bool StateController::IsAttachedState() const {
    auto* path = CurrentAs<IPathSettingsProvider>();
    return path && path->GetPathSettings().Attached;
}

// Doesn't check the index. SetState tests the range before, and NextState comes here only when a
// further state exists. The object is switched on before Enter, so the state starts active.
void StateController::EnterState(int stateIndex) {
    _currentState = stateIndex;
    GetCurrentState()->GetObject().SetActive(true);
    GetCurrentState()->Enter();
    // A running bonus follows into the new state.
    if (_isLightRestorable) StartLightRestorable();
}

void StateController::SetState(int stateIndex) {
    // Asking for the current state is no restart: neither Exit nor Enter runs and no signal is
    // sent.
    if (stateIndex < 0 || stateIndex >= GetStatesCount() || stateIndex == _currentState) return;
    GetCurrentState()->Exit();
    GetCurrentState()->GetObject().SetActive(false);
    EnterState(stateIndex);
    _signalBus->Fire(StateChangedSignal{});
}

void StateController::NextState() {
    // Has to be read before the index moves, since IsAttachedState looks at the current state.
    bool wasAttached = IsAttachedState();
    GetCurrentState()->Exit();
    GetCurrentState()->GetObject().SetActive(false);
    // Finishing the last state removes the whole object. With three states, index 2 leads to
    // SafeDestroy and indexes 0 and 1 to the next state.
    if (_currentState == GetStatesCount() - 1) {
        SafeDestroy();
    } else {
        EnterState(_currentState + 1);
        // Sent only on the step from a state that blocks the way to one that doesn't. It goes out
        // after the new state is entered, so listeners already see the free way.
        if (wasAttached && !IsAttachedState()) _signalBus->Fire(InteractableDeattachedSignal{*this});
        _signalBus->Fire(StateChangedSignal{});
    }
    if (IsLastState()) SendFsmEvent("ON_RESOURCE_TASK_FINISHED");
}

void StateController::SafeDestroy() {
    if (_isGone) return;
    // Set before anything is sent, so a listener that calls SafeDestroy again returns at once and
    // the signals aren't repeated.
    _isGone = true;
    SendFsmEvent("ON_RESOURCE_TASK_FINISHED");
    // The waypoint is released and the destruction announced while the object still exists,
    // because the signal carries a reference to it.
    DetachFromPath();
    _signalBus->Fire(InteractableDestroyedSignal{*this});
    GetObject().Destroy();
}

void StateController::SendFsmEvent(std::string_view name) const {
    // The graph is optional; without it the event is dropped.
    if (auto* graph = GetObject().Find<IObjectGraph>()) graph->SendEvent(name);
}

// ---- Work

EWorkerType StateController::GetWorkerType() const {
    // Balance settings may be missing, as for a state that costs nothing to define. This and the
    // next three methods then answer with plain defaults: Worker, Tap, no workers and no cost.
    auto* balance = GetBalanceSettings();
    return balance ? balance->WorkerType : EWorkerType::Worker;
}

EHandleType StateController::GetHandleType() const {
    auto* balance = GetBalanceSettings();
    return balance ? balance->HandleType : EHandleType::Tap;
}

int StateController::GetWorkerCount() const {
    auto* balance = GetBalanceSettings();
    return balance ? balance->WorkerCount : 0;
}

ResourceStacks StateController::GetRequireResourceStack() const {
    auto* balance = GetBalanceSettings();
    return balance ? balance->Cost : ResourceStacks();
}

void StateController::OnInteractionStarted() {
    // The graph hears of the start before the state does. The finish below keeps the same order,
    // with the signal last.
    SendFsmEvent("ON_INTERACTION_STARTED");
    Tell(&IInteractableTarget::OnInteractionStarted);
}

void StateController::OnInteractionProcessed(std::string_view event) {
    Tell(&IInteractableTarget::OnInteractionProcessed, event);
}

void StateController::OnInteractionFinished(int multiplier) {
    SendFsmEvent("ON_INTERACTION_FINISHED");
    Tell(&IInteractableTarget::OnInteractionFinished, multiplier);
    // Comes after the state has dealt with the result, so listeners find the object as the
    // finished work left it.
    _signalBus->Fire(InteractionFinishedSignal{});
}

void StateController::OnInteractionCancelled() {
    Tell(&IInteractableTarget::OnInteractionCancelled);
}

bool StateController::IsInteractable() const {
    // The second argument of Ask is the answer when the state doesn't offer the interface. Here it
    // makes such a state one that can't be worked on.
    return Ask(&IInteractableTarget::IsInteractable, false);
}

bool StateController::IsInteractableOrWorking() const {
    return Ask(&IInteractableTarget::IsInteractableOrWorking, false);
}

bool StateController::IsAvailable() const {
    return _aviability->IsAvailable();
}

bool StateController::IsProvideCustomPipeline() const {
    return Ask(&IInteractableTarget::IsProvideCustomPipeline, false);
}

void StateController::ProvisionCustomPipeline(IAIController& aiController, const std::shared_ptr<Task>& task,
                                              IAIFacade& aiFacade, float multiplier, bool isPrimaryMode) {
    Tell(&IInteractableTarget::ProvisionCustomPipeline, aiController, task, aiFacade, multiplier,
         isPrimaryMode);
}

bool StateController::IsAllWorkersAtOnce() const {
    // The fallbacks of the task questions describe an ordinary task: all workers at once,
    // cancelled as a task, with the path checked.
    return Ask(&ITaskStateProvider::IsAllWorkersAtOnce, true);
}

ECancelCommandType StateController::GetCancelType() const {
    return Ask(&ITaskStateProvider::GetCancelType, ECancelCommandType::Task);
}

bool StateController::IsCheckPathToTarget() const {
    return Ask(&ITaskStateProvider::IsCheckPathToTarget, true);
}

// ---- The way

void StateController::AttachToPath() {
    // An object without a waypoint lies off the paths and has nothing to block.
    if (_wayPoint) _pathGraph->ToggleGameObjectAttachment(*_wayPoint, GetObject(), true);
}

void StateController::DetachFromPath() {
    if (!_wayPoint) return;
    // Listeners are told before the graph drops the attachment, so at this moment the graph still
    // holds the object. SafeDestroy comes through here as well, which puts this signal ahead of
    // the one for destruction.
    _signalBus->Fire(InteractableDeattachedSignal{*this});
    _pathGraph->ToggleGameObjectAttachment(*_wayPoint, GetObject(), false);
}

// Ice can be tapped away, so what lies below it still gives.
bool StateController::IsInteractableOrWorkingForDeadlockManager() const {
    return IsInteractableOrWorking() || !_aviability->IsFrozenAvailable();
}

bool StateController::IsAvailableForDeadlockManager() const {
    // Asks for path and resources separately instead of using IsAvailable, so the answer rests on
    // these two conditions alone.
    return _aviability->IsPathAvailable() && _aviability->IsResourcesAvailable();
}

bool StateController::IsPathAvailable() const {
    return _aviability->IsPathAvailable();
}

// ---- Resources

const Entities::BalanceSettings* StateController::GetBalanceSettings() const {
    return Ask(&IBalanceSettingsProvider::GetBalanceSettings, nullptr);
}

ResourceStacks StateController::GetProvidedResources() const {
    return Ask(&IResourceProvider::GetProvidedResources, {});
}

DropResources StateController::GetDropResources() const {
    return Ask(&IResourceProvider::GetDropResources, {});
}

// Joins the costs of all states that can be worked on, not just of the current one, so it tells
// what the object may still ask for. States without balance settings add nothing.
ResourceStacks StateController::GetAllConsumedResources() const {
    ResourceStacks all;
    ForEachState<IInteractableTarget>([&](const IInteractableTarget& state) {
        if (!state.IsInteractable()) return;
        auto* provider = dynamic_cast<const IBalanceSettingsProvider*>(&state);
        auto* balance = provider ? provider->GetBalanceSettings() : nullptr;
        if (balance) all = Entities::Concat(all, balance->Cost);
    });
    return all;
}

// Unlike GetProvidedResources, which asks for a single answer, this joins what all states give,
// including those not yet reached.
ResourceStacks StateController::GetProvidedResourcesForAttention() const {
    ResourceStacks all;
    ForEachState<IResourceProvider>(
        [&](const IResourceProvider& state) { all = Entities::Concat(all, state.GetProvidedResources()); });
    return all;
}

ResourceStacks StateController::GetGiveResources() const {
    return Ask(&IWinProvider::GetGiveResources, {});
}

void StateController::ToEndState() {
    Tell(&IWinProvider::ToEndState);
}

void StateController::AppliedBooster(Managers::BoosterManager::BoosterType type,
                                     const BoosterEffects& effects) {
    // Goes to all states, so a booster also counts in those entered later.
    ForEachState<IBoosterProvider>([&](IBoosterProvider& state) { state.AppliedBooster(type, effects); });
}

// ---- How it answers the player

void StateController::NotifyStartTask() {
    Tell(&IPlayerNotifyController::NotifyStartTask);
}

void StateController::NotifyPathBlocked() {
    Tell(&IPlayerNotifyController::NotifyPathBlocked);
}

void StateController::NotifyCanProvideResources(bool softMode) {
    Tell(&IPlayerNotifyController::NotifyCanProvideResources, softMode);
}

void StateController::NotifyFailedTask(ETaskFailedReason reason) {
    Tell(&IPlayerNotifyController::NotifyFailedTask, reason);
    // The general event is sent for every reason. A lack of resources adds a second one, so a
    // graph can react to either.
    SendFsmEvent("TASK_FAILED");
    if (reason == ETaskFailedReason::NotEnoughResources) SendFsmEvent("TASK_FAILED_BY_RESOURCES");
}

void StateController::NotifyHighlightGoal() {
    Tell(&IPlayerNotifyController::NotifyHighlightGoal);
}

void StateController::NotifyHighlightEntity() {
    Tell(&IPlayerNotifyController::NotifyHighlightEntity);
}

const HighlightSettings* StateController::GetHighlightSettings() const {
    return Ask(&IPlayerNotifyController::GetHighlightSettings, nullptr);
}

bool StateController::IsShowingHint() const {
    return Ask(&IHintProvider::IsShowingHint, false);
}

void StateController::OnHintShown(IHint& hint) {
    Tell(&IHintProvider::OnHintShown, hint);
}

const OutlineSettings* StateController::GetOutlineSettings() const {
    return Ask(&IOutlineProvider::GetOutlineSettings, nullptr);
}

bool StateController::IsShowingOutline() const {
    return Ask(&IOutlineProvider::IsShowingOutline, false);
}

bool StateController::IsCheckPath() const {
    return Ask(&IOutlineProvider::IsCheckPath, false);
}

EInputType StateController::GetInputType() const {
    return Ask(&IInputProvider::GetInputType, EInputType::Simple);
}

// ---- Places

Bounds StateController::GetBounds() const {
    // A state without bounds still gets a box around where the object stands, so callers need no
    // special case. The other places below fall back to the object's own position in the same way.
    return Ask(&IBounds::GetBounds, {OwnPosition(), {1, 1, 1}});
}

Vec3 StateController::GetFXPosition() const {
    return Ask(&IFXSettingsProvider::GetFXPosition, OwnPosition());
}

Vec3 StateController::GetHintPosition(EHintPositionType type) const {
    // What follows the fallback is handed to the asked method, so the type comes after the
    // position.
    return Ask(&IHintProvider::GetHintPosition, OwnPosition(), type);
}

Vec3 StateController::GetOutlinePosition() const {
    return Ask(&IOutlineProvider::GetOutlinePosition, OwnPosition());
}

Vec3 StateController::GetProgressBarPosition() const {
    return Ask(&IProgressBarSettingsProvider::GetProgressBarPosition, OwnPosition());
}

Vec3 StateController::GetRoundProgressBarPosition() const {
    return Ask(&IProgressBarSettingsProvider::GetRoundProgressBarPosition, OwnPosition());
}

// Whoever comes to work stands on the side of the path; a marker beside the object leaves his face free.
Vec3 StateController::GetTaskMarkerPosition() const {
    auto position = Ask(&ITaskMarkerPositionProvider::GetTaskMarkerPosition, OwnPosition());
    // Measured from the object, so the sign tells on which side the marker stands; 0 means
    // straight above or below.
    const float aside = position.x - OwnPosition().x;
    // Equal signs mean that marker and path share a side, and the marker is mirrored. With the
    // object at x = 2, the marker at 2.85 and the path to the right, aside is 0.85 and the marker
    // moves to 1.15.
    if (aside * GetSideOfPath() > 0) position.x -= 2 * aside;
    // Comes after the mirroring, which may itself push the marker outwards. A marker at 5.35 is
    // brought back to 4.95.
    position.x = std::clamp(position.x, -farthestMarker, farthestMarker);
    return position;
}

// Only the sign is used by the marker: positive if the first neighbouring waypoint lies to the
// right, negative if to the left. Without a waypoint or neighbours it is 0, and the marker stays
// where it was set.
float StateController::GetSideOfPath() const {
    const auto neighbours = _wayPoint ? _wayPoint->GetWayPoints() : std::vector<WayPoint*>();
    return neighbours.empty() ? 0 : neighbours.front()->Position().x - _wayPoint->Position().x;
}

Vec3 StateController::GetCancelButtonPosition() const {
    return Ask(&ITaskMarkerPositionProvider::GetCancelButtonPosition, OwnPosition());
}

Vec3 StateController::GetHammerBonusIconPosition() const {
    return Ask(&IHammerBonusProvider::GetHammerBonusIconPosition, OwnPosition());
}

Vec3 StateController::GetGoalAttentionPosition() const {
    return Ask(&IGoalAttentionSettingsProvider::GetGoalAttentionPosition, OwnPosition());
}

// ---- Bonuses

void StateController::SetSpeedMultiplier(float multiplier) {
    // Reaches all states, so the speed also holds after the next change of state.
    ForEachState<IRecoveryBonusProvider>(
        [=](IRecoveryBonusProvider& state) { state.SetSpeedMultiplier(multiplier); });
}

bool StateController::TrySetSpeedMultiplier(float multiplier) {
    bool isSet = false;
    ForEachState<IRecoveryBonusProvider>(
        [&](IRecoveryBonusProvider& state) { isSet = state.TrySetSpeedMultiplier(multiplier); });
    return isSet;
}

bool StateController::IsAvailableBonus() const {
    // A state that doesn't say anything about the hammer allows it, but the object must be
    // reachable in either case.
    return Ask(&IHammerBonusProvider::IsAvailableBonus, true) && IsPathAvailable();
}

void StateController::ApplyHammerBonus(float multiplier) {
    // The state learns of the bonus first, then a running task is called off, and only then is the
    // work finished. Cancelling after the finish would reach an object that may already have moved
    // on.
    Tell(&IHammerBonusProvider::ApplyHammerBonus, multiplier);
    _taskManager->TryCancelTask(*this);
    // The fraction is cut off: 2.0 finishes with 2, and 1.5 with 1.
    OnInteractionFinished(static_cast<int>(multiplier));
    // Goals count it as done, though nobody worked.
    auto task = std::make_shared<Task>(*this, ResourceStacks(), 0.f, false, ETaskType::Sync);
    _taskManager->SetTaskStatus(task, ETaskStatus::Finished);
}

void StateController::SetApplyingBonus(bool flag) {
    Tell(&IHammerBonusProvider::SetApplyingBonus, flag);
}

void StateController::StartLighting() {
    Tell(&IBonusEffectProvider::StartLighting);
    _isLight = true;
}

void StateController::StopLighting() {
    // Starting concerns one state, but stopping goes to all, because the object may have changed
    // its state since and left the light on in an earlier one.
    ForEachState<IBonusEffectProvider>([](IBonusEffectProvider& state) { state.StopLighting(); });
    _isLight = false;
}

// Also called by EnterState while the bonus lasts, so it can run several times before one stop.
void StateController::StartLightRestorable() {
    Tell(&IBonusEffectProvider::StartLightRestorable);
    _isLightRestorable = true;
}

void StateController::StopLightRestorable() {
    ForEachState<IBonusEffectProvider>([](IBonusEffectProvider& state) { state.StopLightRestorable(); });
    // Without clearing this, EnterState would light the next state again after the bonus has
    // ended.
    _isLightRestorable = false;
}

}  // namespace Game::MapObjects
