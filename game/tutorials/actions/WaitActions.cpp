/*
 * Holds a tutorial graph until the map or the clock is as a state needs it, then finishes or sends
 * an event. An ObjectWait notes the state of its object on entering. Each tick then adds up the
 * time in which an order could be given without a break, and IsFinished asks the same conditions
 * once more. The others look at an object once, follow the taps on it, reset it or let time pass.
 * What is noted on entering is what later ticks compare with, so OnEnter has to come first.
 */
#include "game/tutorials/actions/WaitActions.h"

#include <algorithm>

#include "engine/fields/ContentReport.h"
#include "engine/scene/Object.h"
#include "engine/time/Clock.h"
#include "game/core/flow/GamePauseManager.h"
#include "game/level/Bonuses.h"
#include "game/level/IBonus.h"
#include "game/level/IInteractableTarget.h"
#include "game/level/IStateController.h"
#include "game/level/ITaskManager.h"
#include "game/level/ITaskTarget.h"
#include "game/level/IWorkerHandlerProvider.h"
#include "game/level/Input.h"
#include "game/mapobjects/buildings/Geyser.h"
#include "game/mapobjects/taps/ManyInteractState.h"
#include "game/records/BonusPlayerSettings.h"

namespace Game::FSMCustom {

BRENNVALE_COMPONENT(ObjectWait, GraphAction);
BRENNVALE_COMPONENT(WaitForObjectAviability, ObjectWait);
BRENNVALE_COMPONENT(WaitResourcesForObject, ObjectWait);
BRENNVALE_COMPONENT(WaitWorkerForObject, ObjectWait);
BRENNVALE_COMPONENT(WaitForCrew, ObjectWait);
BRENNVALE_COMPONENT(CheckIntetactableTagret, GraphAction);
BRENNVALE_COMPONENT(WatchTapping, GraphAction);
BRENNVALE_COMPONENT(ResetObjectProvider, GraphAction);
BRENNVALE_COMPONENT(Wait, GraphAction);

namespace {
// Seconds for which the object has to be ready without a break.
constexpr float neededSeconds = 0.2f;
constexpr std::string_view begun = "BEGUN", failed = "FAILED", gone = "GONE";

// Null if the player has nothing to help with there, or no more.
const MapObjects::ManyInteractState* FindTapped(const Engine::Object* object) {
    auto* controller = object ? object->Find<MapObjects::ManyInteractController>() : nullptr;
    // The cast gives null if the controller is in some other state. Callers thus test one pointer
    // for three cases: no object, no controller, or a state without taps.
    return controller ? dynamic_cast<const MapObjects::ManyInteractState*>(controller->GetCurrentState())
                      : nullptr;
}

}  // namespace

// ---- For a map object

void ObjectWait::Construct(const Level::IResourceManager& resourceManager,
                           const Level::ITaskManager& taskManager, const Level::IBonusManager& bonusManager,
                           const Managers::GameManager::GamePauseManager& gamePauseManager,
                           const Level::IMapInput& mapInput, const Engine::Clock& clock) {
    _mapInput = &mapInput;
    _clock = &clock;
    _resourceManager = &resourceManager;
    _taskManager = &taskManager;
    _bonusManager = &bonusManager;
    _gamePauseManager = &gamePauseManager;
}

void ObjectWait::CheckContent(Engine::ContentReport& report) const {
    const bool isWork = _watchedObject && _watchedObject->Find<Level::IResourceConsumer>() &&
                        _watchedObject->Find<Level::IBalanceSettingsProvider>();
    report.Check(isWork, "WatchedObject", "has to be something to work on");
}

bool ObjectWait::HasResources() const {
    auto* consumer = _watchedObject ? _watchedObject->Find<Level::IResourceConsumer>() : nullptr;
    // What consumes nothing counts as supplied, so a missing consumer does not hold up the wait.
    return !consumer || _resourceManager->HasResources(consumer->GetConsumedResources());
}

bool ObjectWait::HasWorkers() const {
    auto* object = _watchedObject ? _watchedObject->Find<Level::IInteractableTarget>() : nullptr;
    auto* target = _watchedObject ? _watchedObject->Find<Level::ITaskTarget>() : nullptr;
    // No way leads to what is done.
    if (!target || (object && !object->IsInteractable())) return true;
    const auto ready =
        std::ranges::count_if(_taskManager->CheckFreeWorkerAvailable(*target), [&](auto* worker) {
            // The way is looked for only if the target asks for it; otherwise each free worker
            // counts as having one.
            const bool hasWay =
                !target->IsCheckPathToTarget() || _taskManager->CheckPathAvailable(*target, *worker);
            return hasWay && !Level::IsBusy(worker->GetWorkerState());
        });
    // A tap may need more than one worker: if it takes 2 and three are offered, one of them busy,
    // then 2 are ready and that is enough.
    return ready >= Level::WorkersForATap(*target);
}

bool ObjectWait::IsManned() const {
    auto* crew = _watchedObject ? _watchedObject->Find<Level::IWorkerHandlerProvider>() : nullptr;
    // Where there is a crew, it alone decides, even when it is empty. The current state is asked
    // only for objects without one, and then being busy with producing counts as manned.
    if (crew) return crew->GetCurrentWorkerCount() > 0;
    auto* object = _watchedObject ? _watchedObject->Find<Level::IStateController>() : nullptr;
    auto* mill = object ? dynamic_cast<Level::IProducingProvider*>(object->GetCurrentState()) : nullptr;
    return mill && mill->IsBusy();
}

bool ObjectWait::IsReadyNow() const {
    // Everything that could keep a tap from becoming an order is asked before the condition of the
    // object itself.
    return !_gamePauseManager->IsPaused() && !_mapInput->IsUIBlocked() && !IsHammerArmed() && IsReady();
}

// Then a tap is a blow and no order.
bool ObjectWait::IsHammerArmed() const {
    using namespace Managers::BonusManager;
    return _bonusManager->GetBonus(BonusType::MultifunctionalHammer).Settings().State == BonusState::Start;
}

const Level::IState* ObjectWait::GetCurrentState() const {
    auto* object = _watchedObject ? _watchedObject->Find<Level::IStateController>() : nullptr;
    return object ? object->GetCurrentState() : nullptr;
}

std::vector<std::string_view> ObjectWait::GetEvents() const {
    return {gone};
}

void ObjectWait::OnEnter() {
    // Only the address of the state is kept and compared later, so any change to another state
    // object counts as gone.
    _state = GetCurrentState();
    _readySeconds = 0;
}

// The player may have ordered something since the last frame.
bool ObjectWait::IsFinished() const {
    // An object that no longer exists ends the wait as finished. Otherwise 0.2 seconds must have
    // been added up, and all conditions must hold again right now, with the object still in the
    // state it had on entering.
    return !_watchedObject || (_readySeconds >= neededSeconds && IsReadyNow() && GetCurrentState() == _state);
}

void ObjectWait::OnTick() {
    // Comes before the time is counted, so a changed object cannot gather more of it. A missing
    // object is left to IsFinished and sends nothing.
    if (_watchedObject && GetCurrentState() != _state) return Send(gone);
    // One frame that is not ready sets the sum back to 0: after 0.15 seconds ready, a break and
    // another 0.15 the wait goes on, although that makes 0.3 in all.
    _readySeconds = IsReadyNow() ? _readySeconds + static_cast<float>(_clock->DeltaTime()) : 0;
}

// ---- Others

void CheckIntetactableTagret::Fields(Engine::FieldVisitor& visit) {
    visit("IntetactableTagret", _target)("SendTrueEvent", _sendTrueEvent)("SendFalseEvent", _sendFalseEvent)(
        "AcceptsOrdered", _acceptsOrdered);
}

// True if taps on it have begun, or if the task manager would take a new task for it as a
// duplicate. An object that offers neither is not ordered.
bool CheckIntetactableTagret::IsOrdered() const {
    auto* target = _target ? _target->Find<Level::ITaskTarget>() : nullptr;
    auto* tapped = FindTapped(_target.Get());
    // While taps still count, another one sends nobody.
    return (tapped && tapped->IsStarted()) || (target && !_taskManager->CheckTaskNotDuplicated(*target));
}

void CheckIntetactableTagret::OnEnter() {
    auto* target = _target ? _target->Find<Level::IInteractableTarget>() : nullptr;
    auto* object = _target ? _target->Find<Level::IStateController>() : nullptr;
    // Moles go underground, and ice melts: then there is nothing to tap.
    const bool isHidden = object && !object->GetCurrentState()->GetObject().IsActive();
    // An empty link ends up as not free. With AcceptsOrdered set, an order that was already given
    // does not matter and IsOrdered is not asked.
    const bool isFree = target && target->IsInteractable() && !isHidden && (_acceptsOrdered || !IsOrdered());
    // One of the two events goes out on entering, so the graph branches here without waiting.
    Send(isFree ? _sendTrueEvent : _sendFalseEvent);
}

void WatchTapping::CheckContent(Engine::ContentReport& report) const {
    report.Check(_target && _target->Find<MapObjects::ManyInteractController>(), "TargetObject",
                 "has to be something that is tapped while somebody works on it");
}

std::vector<std::string_view> WatchTapping::GetEvents() const {
    return {begun, failed, gone};
}

void WatchTapping::OnEnter() {
    auto* work = FindTapped(_target.Get());
    // Taps that had begun before the state was entered are taken as the starting point, so they
    // send no BEGUN.
    _isTapped = work && work->IsStarted();
}

void WatchTapping::OnTick() {
    auto* work = FindTapped(_target.Get());
    if (!work) return Send(gone);
    if (work->IsStarted() == _isTapped) return;
    // Follows each change, even one that sends nothing, so the same change is not noticed again in
    // the next tick.
    _isTapped = !_isTapped;
    // Taps that stop early send FAILED. If they stop because the work is completed, nothing is
    // sent, and GONE follows once the object has left that state.
    if (!work->IsCompleted()) Send(_isTapped ? begun : failed);
}

void ResetObjectProvider::CheckContent(Engine::ContentReport& report) const {
    report.Check(_targetObject && _targetObject->Find<MapObjects::IFastResetProvider>(), "TargetObject",
                 "has to be something that can begin anew");
}

void ResetObjectProvider::OnTick() {
    auto* provider = _targetObject ? _targetObject->Find<MapObjects::IFastResetProvider>() : nullptr;
    // Neither resets nor finishes while the provider does not allow it, so the next tick asks
    // again. Without a provider the action finishes at once.
    if (provider && !provider->IsAviabilityReset()) return;
    if (provider) provider->Reset();
    Finish();
}

void Wait::OnTick() {
    // With 0.5 seconds to wait and frames of 0.2 the rest goes 0.3, 0.1, -0.1, so the third tick
    // finishes, a little late. A rest of 0 finishes on the first tick.
    _rest -= static_cast<float>(_clock->DeltaTime());
    if (_rest <= 0) Finish();
}

}  // namespace Game::FSMCustom
