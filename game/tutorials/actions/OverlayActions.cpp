/*
 * Builds the steps with which a tutorial graph points at something in the level. An action
 * collects target, place and arrows into a TutorialStep and gives it to ShowOverlay, which adds
 * the sentence and the callback and holds the step back while the game is paused. The window then
 * gets it once, and the callback finishes the action when the step ends. All build the step on
 * entering their state, but for the one that waits for a thing to pick up, which does so in its
 * tick.
 */
#include "game/tutorials/actions/OverlayActions.h"

#include <algorithm>
#include <utility>

#include "engine/fields/ContentReport.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/signals/SignalBus.h"
#include "engine/time/Clock.h"
#include "game/core/flow/GamePauseManager.h"
#include "game/hud/goals/UIGoalDisplay.h"
#include "game/hud/resources/UIResourceDisplay.h"
#include "game/level/IInteractableTarget.h"
#include "game/level/ITaskTarget.h"
#include "game/level/IWorkerManager.h"
#include "game/mapobjects/taps/ResourceTap.h"
#include "game/rules/goals/GoalManager.h"
#include "game/tutorials/overlay/TutorialWindow.h"
#include "game/windows/SceneWindowManagers.h"

namespace Game::FSMCustom {

using Engine::Object;
using Engine::Weak;

BRENNVALE_COMPONENT(OverlayAction, GraphAction);
BRENNVALE_COMPONENT(TutorialFSMProvider, OverlayAction);
BRENNVALE_COMPONENT(TutorialGoalFSMProvider, TutorialFSMProvider);
BRENNVALE_COMPONENT(TutorialHintAndResourceFSMProvider, OverlayAction);
BRENNVALE_COMPONENT(TutorialDragAndDropFSMProvider, OverlayAction);
BRENNVALE_COMPONENT(TutorialStarFSMProvider, OverlayAction);
BRENNVALE_COMPONENT(TutorialTapFSMProvider, OverlayAction);
BRENNVALE_COMPONENT(TutorialTwoObjectFSMProvider, OverlayAction);
BRENNVALE_COMPONENT(TutorialTwoTargetFSMProvider, OverlayAction);
BRENNVALE_COMPONENT(TutorialWorkerFSMProvider, OverlayAction);

namespace {

// Seconds from the appearance of the thing to the step about it.
constexpr float tapDelay = 0.4f;

// Both the content check and OnEnter ask this, so a state that is added here may be shown with an
// empty target link.
bool NeedsNoTarget(ETutorialState state) {
    return UI::IsBonusStep(state) || state == ETutorialState::TimeBar;
}

bool IsMapObject(const Engine::Link<Object>& target) {
    return target && target->Find<Level::MapEntity>();
}

void CheckMapObject(Engine::ContentReport& report, const Engine::Link<Object>& target,
                    std::string_view field) {
    report.Check(IsMapObject(target), field, "has to be a map object");
}

// A Weak is made from a reference, so null has to become an empty handle here and must not be
// dereferenced.
Weak<Object> Handle(Object* object) {
    return object ? Weak<Object>(*object) : Weak<Object>();
}

}  // namespace

// ---- All

void OverlayAction::Construct(UI::GameWindowManager& windowManager,
                              const Managers::GameManager::GamePauseManager& gamePauseManager) {
    _windowManager = &windowManager;
    _gamePauseManager = &gamePauseManager;
}

void OverlayAction::Fields(Engine::FieldVisitor& visit) {
    visit("FSMMessage", _message);
    // Every action here comes through this check, by inheriting Fields or by calling it first, so
    // a missing sentence is reported for each of them.
    visit.Check(!_message.IsEmpty(), "FSMMessage", "is missing");
}

void OverlayAction::ShowOverlay(TutorialStep step) {
    // Replaces whatever text the caller put into the step. A callback of the caller's is kept, and
    // then it has to finish the action itself.
    step.Text = _message;
    if (!step.Callback) step.Callback = FinishLater();
    // Stored first and tried at once: without a pause the window opens within this call, else a
    // later tick opens it.
    _waiting = std::move(step);
    ShowWaiting();
}

// An override has to call this, or a step that was held back by a pause would never be shown.
void OverlayAction::OnTick() {
    ShowWaiting();
}

void OverlayAction::ShowWaiting() {
    if (!_waiting || _gamePauseManager->IsPaused()) return;
    // The exchange empties _waiting before Show is called, so a later tick cannot open the window
    // again for the same step.
    _windowManager->Show<UI::TutorialWindow>(*std::exchange(_waiting, std::nullopt));
}

// ---- One object

void TutorialFSMProvider::Fields(Engine::FieldVisitor& visit) {
    OverlayAction::Fields(visit);
    visit("TargetObject", _targetObject)("Enum", _state)("Arrow", _arrow)("IsAboutCross", _isAboutCross);
}

void TutorialFSMProvider::CheckContent(Engine::ContentReport& report) const {
    if (!NeedsNoTarget(_state)) CheckMapObject(report, _targetObject, "TargetObject");
}

void TutorialFSMProvider::OnEnter() {
    auto* target = GetTarget();
    // A bonus step or the time bar goes on with a null target. Its step then gets an empty handle
    // and the place (0, 0, 0), and GetPlace is not called.
    if (!target && !NeedsNoTarget(_state)) return;
    // Stays null if the step is not about the cross or if the target cannot tell where its cancel
    // button is. Detail is then empty.
    const auto* marked =
        target && _isAboutCross ? target->Find<Level::ITaskMarkerPositionProvider>() : nullptr;
    ShowOverlay({.State = _state,
                 .Target = Handle(target),
                 .Arrow = _arrow,
                 .Detail = marked ? std::optional(marked->GetCancelButtonPosition()) : std::nullopt,
                 .Place = target ? GetPlace(*target) : Engine::Vec3(0)});
}

void TutorialGoalFSMProvider::Construct(const UI::UIGoalDisplay& goalDisplay,
                                        const Managers::GoalManager::GoalManager& goalManager) {
    _goalDisplay = &goalDisplay;
    _goalManager = &goalManager;
}

Engine::Vec3 TutorialGoalFSMProvider::GetPlace(const Object& target) const {
    auto* goalTarget = target.Find<Level::IGoalTarget>();
    const auto goals = _goalManager->GetAllGoals();
    // The first goal that has this target wins. A target that is no IGoalTarget matches none, so
    // the search runs to the end and the step points at the object's own position.
    const auto goal =
        std::ranges::find_if(goals, [&](auto* each) { return goalTarget && each->HasTarget(*goalTarget); });
    if (goal == goals.end()) return target.GetTransform().Position();
    auto place = _goalDisplay->GetGoalIconPosition((*goal)->GetId());
    // Only x and y of the icon are used; its depth is dropped.
    place.z = 0;
    return place;
}

// ---- What it costs

void TutorialHintAndResourceFSMProvider::Fields(Engine::FieldVisitor& visit) {
    OverlayAction::Fields(visit);
    visit("TargetObject", _targetObject);
}

void TutorialHintAndResourceFSMProvider::CheckContent(Engine::ContentReport& report) const {
    report.Check(_targetObject && _targetObject->Find<Level::ITaskTarget>(), "TargetObject",
                 "has to be something to work on");
}

void TutorialHintAndResourceFSMProvider::OnEnter() {
    auto* target = _targetObject ? _targetObject->Find<Level::ITaskTarget>() : nullptr;
    if (!target) return;
    const auto cost = target->GetRequireResourceStack();
    // Only the first resource of the cost is pointed at: if something costs two kinds, the second
    // counter stays as it is. With an empty cost, or without an icon for that resource, the step
    // falls back to the position of the object.
    auto* slot = cost.empty() ? nullptr : _resourceDisplay->GetResourceIcon(cost.front().ResourceType);
    TutorialStep step{.State = ETutorialState::Resource, .Target = Handle(_targetObject.Get())};
    step.Place = slot ? slot->GetTransform().Position() : _targetObject->GetTransform().Position();
    if (slot) {
        // Begins before ShowOverlay, so the counter is marked even while the step waits for the
        // end of a pause. The callback below undoes it, and the two have to stay paired.
        slot->VisibleSlot();
        // Takes the place of the default callback, so it has to call finish itself. The slot is
        // held weakly, since it may be gone by the time the player ends the step.
        step.Callback = [finish = FinishLater(), flashing = Weak<UI::UIResourceDisplaySlot>(*slot)] {
            finish();
            if (flashing) flashing->UnvisibleSlot();
        };
    }
    ShowOverlay(std::move(step));
}

// ---- Dragging

void TutorialDragAndDropFSMProvider::Fields(Engine::FieldVisitor& visit) {
    OverlayAction::Fields(visit);
    visit("DropTargetObject", _dropTargetObject);
}

void TutorialDragAndDropFSMProvider::CheckContent(Engine::ContentReport& report) const {
    CheckMapObject(report, _dropTargetObject, "DropTargetObject");
}

void TutorialDragAndDropFSMProvider::OnEnter() {
    auto* worker = _workerManager->GetWorker(Level::EWorkerType::DroppableWorker);
    if (!_dropTargetObject || !worker) return;
    // The object to drop on is the first target and the worker who is dragged is the second.
    ShowOverlay({.State = ETutorialState::DragAndDrop,
                 .Target = Handle(_dropTargetObject.Get()),
                 .SecondTarget = Handle(&worker->GetObject())});
}

// ---- The star

void TutorialStarFSMProvider::OnEnter() {
    ShowOverlay({.State = ETutorialState::Star});
}

// ---- Something to pick up

void TutorialTapFSMProvider::Construct(Engine::SignalBus& signalBus, const Engine::Clock& clock) {
    _clock = &clock;
    // Subscribed on construction and not on entering the state, so that a thing can be noted
    // before the first tick.
    signalBus.Subscribe<Level::InteractableCreatedSignal>(this,
                                                          &TutorialTapFSMProvider::OnInteractableCreated);
}

void TutorialTapFSMProvider::OnInteractableCreated(const Level::InteractableCreatedSignal& signal) {
    auto& object = signal.InteractableTarget.GetObject();
    // Keeps the first tap that comes and ignores others while it exists. If it disappears before
    // the step is shown, the weak handle is empty, so the next one is taken and the delay starts
    // anew.
    if (_isShown || _tapObject || !object.Find<MapObjects::ResourceTap>()) return;
    _tapObject = Weak<Object>(object);
    _time = tapDelay;
}

void TutorialTapFSMProvider::OnTick() {
    // Has to run even after the step was made, as it may still be waiting for the end of a pause.
    OverlayAction::OnTick();
    if (_isShown || !_tapObject) return;
    // Counts down from 0.4: with frames of 0.25 seconds, 0.15 is left after the first tick and the
    // second one shows the step.
    _time -= static_cast<float>(_clock->DeltaTime());
    if (_time > 0) return;
    // Not set back anywhere in this class, so one instance makes its step only once.
    _isShown = true;
    ShowOverlay({.State = ETutorialState::TargetClick, .Target = _tapObject});
}

// ---- Two objects

void TutorialTwoObjectFSMProvider::Fields(Engine::FieldVisitor& visit) {
    OverlayAction::Fields(visit);
    visit("FirstTargetObject", _firstTargetObject)("SecondTargetObject", _secondTargetObject)(
        "IsTargetClick", _isTargetClick)("FirstArrow", _firstArrow)("SecondArrow", _secondArrow);
}

void TutorialTwoObjectFSMProvider::CheckContent(Engine::ContentReport& report) const {
    CheckMapObject(report, _firstTargetObject, "FirstTargetObject");
    CheckMapObject(report, _secondTargetObject, "SecondTargetObject");
}

void TutorialTwoObjectFSMProvider::OnEnter() {
    // Only the first object is needed to show the step. An empty second link becomes an empty
    // handle, although the content check asks for both.
    if (!_firstTargetObject) return;
    ShowOverlay(
        {.State = _isTargetClick ? ETutorialState::TwoObjectTargetClick : ETutorialState::TwoObjectAnyClick,
         .Target = Handle(_firstTargetObject.Get()),
         .Arrow = _firstArrow,
         .SecondTarget = Handle(_secondTargetObject.Get()),
         .SecondArrow = _secondArrow});
}

void TutorialTwoTargetFSMProvider::Fields(Engine::FieldVisitor& visit) {
    OverlayAction::Fields(visit);
    visit("OneTargetObject", _oneTargetObject)("TwoTargetObject", _twoTargetObject)("Enum", _state);
}

void TutorialTwoTargetFSMProvider::CheckContent(Engine::ContentReport& report) const {
    CheckMapObject(report, _oneTargetObject, "OneTargetObject");
    // This object only lends its position, so unlike the first it need not be a map object.
    report.Check(_twoTargetObject.Get(), "TwoTargetObject", "is missing");
}

void TutorialTwoTargetFSMProvider::OnEnter() {
    if (!_oneTargetObject || !_twoTargetObject) return;
    // The place is read once, on entering. If the second object moves later, the step still has
    // the old position.
    ShowOverlay({.State = _state,
                 .Target = Handle(_oneTargetObject.Get()),
                 .Place = _twoTargetObject->GetTransform().Position()});
}

// ---- A worker

void TutorialWorkerFSMProvider::Fields(Engine::FieldVisitor& visit) {
    OverlayAction::Fields(visit);
    visit("WorkerType", _workerType)("Arrow", _arrow);
}

void TutorialWorkerFSMProvider::OnEnter() {
    // Content names only the type of the worker, so he is looked up when the state is entered and
    // not through a link.
    auto* worker = _workerManager->GetWorker(_workerType);
    if (!worker) return;
    ShowOverlay(
        {.State = ETutorialState::TargetClick, .Target = Handle(&worker->GetObject()), .Arrow = _arrow});
}

}  // namespace Game::FSMCustom
