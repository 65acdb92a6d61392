#include "game/tutorials/actions/WaitActions.h"

#include "engine/fields/ContentReport.h"
#include "engine/scene/Object.h"
#include "engine/time/Clock.h"
#include "game/level/IInteractableTarget.h"
#include "game/level/IStateController.h"
#include "game/level/ITaskManager.h"
#include "game/level/ITaskTarget.h"
#include "game/level/IWorkerManager.h"
#include "game/mapobjects/buildings/Geyser.h"
#include "game/mapobjects/taps/ManyInteractState.h"

namespace Game::FSMCustom {

BRENNVALE_COMPONENT(ObjectWait, GraphAction);
BRENNVALE_COMPONENT(WaitForObjectAviability, ObjectWait);
BRENNVALE_COMPONENT(WaitResourcesForObject, ObjectWait);
BRENNVALE_COMPONENT(WaitWorkerForObject, ObjectWait);
BRENNVALE_COMPONENT(CheckIntetactableTagret, GraphAction);
BRENNVALE_COMPONENT(WatchTapping, GraphAction);
BRENNVALE_COMPONENT(ResetObjectProvider, GraphAction);
BRENNVALE_COMPONENT(Wait, GraphAction);

namespace {
constexpr float neededSeconds = 0.2f;
constexpr std::string_view begun = "BEGUN", failed = "FAILED", gone = "GONE";
}  // namespace

// ---- For a map object

void ObjectWait::Construct(const Level::IResourceManager& resourceManager,
                           const Level::IWorkerManager& workerManager, const Engine::Clock& clock) {
    _clock = &clock;
    _resourceManager = &resourceManager;
    _workerManager = &workerManager;
}

void ObjectWait::CheckContent(Engine::ContentReport& report) const {
    const bool isWork = _watchedObject && _watchedObject->Find<Level::IResourceConsumer>() &&
                        _watchedObject->Find<Level::IBalanceSettingsProvider>();
    report.Check(isWork, "WatchedObject", "has to be something to work on");
}

bool ObjectWait::HasResources() const {
    auto* consumer = _watchedObject ? _watchedObject->Find<Level::IResourceConsumer>() : nullptr;
    return !consumer || _resourceManager->HasResources(consumer->GetConsumedResources());
}

bool ObjectWait::HasWorkers() const {
    auto* provider = _watchedObject ? _watchedObject->Find<Level::IBalanceSettingsProvider>() : nullptr;
    auto* balance = provider ? provider->GetBalanceSettings() : nullptr;
    auto* target = _watchedObject ? _watchedObject->Find<Level::ITaskTarget>() : nullptr;
    const int needed = target ? Level::WorkersForATap(*target) : 1;
    return !balance || _workerManager->HasFreeWorkers(balance->WorkerType, needed);
}

bool ObjectWait::IsFinished() const {
    return !_watchedObject || _readySeconds >= neededSeconds;
}

void ObjectWait::OnTick() {
    _readySeconds = IsReady() ? _readySeconds + static_cast<float>(_clock->DeltaTime()) : 0;
}

// ---- Others

void CheckIntetactableTagret::Fields(Engine::FieldVisitor& visit) {
    visit("IntetactableTagret", _target)("SendTrueEvent", _sendTrueEvent)("SendFalseEvent", _sendFalseEvent)(
        "AcceptsOrdered", _acceptsOrdered);
}

bool CheckIntetactableTagret::IsOrdered() const {
    auto* target = _target ? _target->Find<Level::ITaskTarget>() : nullptr;
    return target && !_taskManager->CheckTaskNotDuplicated(*target);
}

void CheckIntetactableTagret::OnEnter() {
    auto* target = _target ? _target->Find<Level::IInteractableTarget>() : nullptr;
    const bool isFree = target && target->IsInteractable() && (_acceptsOrdered || !IsOrdered());
    Send(isFree ? _sendTrueEvent : _sendFalseEvent);
}

void WatchTapping::CheckContent(Engine::ContentReport& report) const {
    report.Check(_target && _target->Find<MapObjects::ManyInteractController>(), "TargetObject",
                 "has to be something that is tapped while somebody works on it");
}

std::vector<std::string_view> WatchTapping::GetEvents() const {
    return {begun, failed, gone};
}

const MapObjects::ManyInteractState* WatchTapping::GetWork() const {
    auto* controller = _target ? _target->Find<MapObjects::ManyInteractController>() : nullptr;
    return controller ? dynamic_cast<const MapObjects::ManyInteractState*>(controller->GetCurrentState())
                      : nullptr;
}

void WatchTapping::OnEnter() {
    auto* work = GetWork();
    _isTapped = work && work->IsStarted();
}

void WatchTapping::OnTick() {
    auto* work = GetWork();
    if (!work) return Send(gone);
    if (work->IsStarted() == _isTapped) return;
    _isTapped = !_isTapped;
    if (!work->IsCompleted()) Send(_isTapped ? begun : failed);
}

void ResetObjectProvider::CheckContent(Engine::ContentReport& report) const {
    report.Check(_targetObject && _targetObject->Find<MapObjects::IFastResetProvider>(), "TargetObject",
                 "has to be something that can begin anew");
}

void ResetObjectProvider::OnTick() {
    auto* provider = _targetObject ? _targetObject->Find<MapObjects::IFastResetProvider>() : nullptr;
    if (provider && !provider->IsAviabilityReset()) return;
    if (provider) provider->Reset();
    Finish();
}

void Wait::OnTick() {
    _rest -= static_cast<float>(_clock->DeltaTime());
    if (_rest <= 0) Finish();
}

}  // namespace Game::FSMCustom
