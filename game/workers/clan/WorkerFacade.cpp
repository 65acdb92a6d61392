/*
 * Forwards what the level asks of a worker to the parts set in Construct: orders go to the
 * controller, state and task are read from the model, looks go to the view and walking to the
 * movement controller. It adds the sounds itself, and remembers the chosen skin and the building
 * that the worker last entered. Construct has to run before nearly everything else, since the
 * parts are used without a null check. Only the playing handler may be missing.
 */
#include "game/workers/clan/WorkerFacade.h"

#include "engine/base/Random.h"
#include "engine/fields/FieldVisitor.h"
#include "engine/physics/Collider.h"
#include "game/level/Bonuses.h"
#include "game/level/IBuilding.h"
#include "game/workers/clan/AnimationController.h"
#include "game/workers/clan/WorkerController.h"
#include "game/workers/clan/WorkerModel.h"
#include "game/workers/clan/WorkerMovementController.h"
#include "game/workers/clan/WorkerPlayingHandler.h"
#include "game/workers/clan/WorkerView.h"

namespace Game::Level {

BRENNVALE_COMPONENT(WorkerFacade, Engine::Component);

using Managers::AudioManager::EPlayMode;

void WorkerFacade::Construct(WorkerModel& model, WorkerView& view, WorkerController& controller,
                             WorkerMovementController& movement, AnimationController& animation,
                             WorkerPlayingHandler* playingHandler,
                             Managers::AudioManager::AudioManager& audioManager, Engine::Random& random) {
    _model = &model;
    _view = &view;
    _controller = &controller;
    _movement = &movement;
    _animation = &animation;
    _playingHandler = playingHandler;
    _audioManager = &audioManager;
    _random = &random;
}

void WorkerFacade::Fields(Engine::FieldVisitor& visit) {
    visit("WorkerType", _workerType)("WorkerIconStack", _iconStack)("WorkerSkins", _skins)(
        "Moving", _movingClip)("Win", _winClip);
}

Engine::Collider* WorkerFacade::GetCollider() const {
    return GetObject().Find<Engine::Collider>();
}

void WorkerFacade::SetWorkerIndex(int index) {
    // Without skins the view keeps its look and _skin stays null, which RunTask allows for.
    if (_skins.empty()) return;
    // Indexes beyond the list wrap around, so workers share skins when there are more of them than
    // looks: with 3 skins, index 5 gives 5 % 3 = 2, the last one.
    _skin = &_skins[static_cast<std::size_t>(index) % _skins.size()];
    _view->SetSkin(_skin->Name);
}

void WorkerFacade::SetSpeedMultiplier(float multiplier) {
    // Both need the factor: the movement controller multiplies it into the walking speed, and the
    // controller keeps its own.
    _movement->SetSpeedMultiplier(multiplier);
    _controller->SetSpeedMultiplier(multiplier);
}

void WorkerFacade::SetTotemMultiplier(ETotemType type, float multiplier) {
    // The Speed totem changes only how fast he walks; the other types go to the controller.
    if (type == ETotemType::Speed) {
        _movement->SetTotemMultiplier(multiplier);
    } else {
        _controller->SetTotemMultiplier(multiplier);
    }
}

void WorkerFacade::Sad() {
    _controller->Sad();
}

void WorkerFacade::PlayMoveAudio() {
    // Ends the loop that may still run. Otherwise its handle would be overwritten below and
    // nothing here could stop it any more.
    StopMoveAudio();
    _moveAudio = _audioManager->Play(_movingClip.Share(), {.PlayMode = EPlayMode::Loop});
}

void WorkerFacade::StopMoveAudio() {
    if (_moveAudio) _audioManager->Stop(_moveAudio);
    // Cleared so that a second call, such as the one from OnDestroy, finds nothing to stop.
    _moveAudio = {};
}

EWorkerState WorkerFacade::GetWorkerState() const {
    return _model->GetWorkerState();
}

void WorkerFacade::RunTask(const TaskPointer& task) {
    // A missing skin or one without clips only makes him silent; the task is run either way.
    if (_skin && !_skin->RunTaskClips.empty()) {
        const int count = static_cast<int>(_skin->RunTaskClips.size());
        // The index has to stay below count, which is at least 1 here because of the check above.
        const auto& clip = _skin->RunTaskClips[static_cast<std::size_t>(_random->Below(count))];
        _audioManager->Play(clip.Share(), {});
    }
    _controller->RunTask(task);
}

void WorkerFacade::StartExitSequence(Engine::Object* exitTarget, float danceSeconds) {
    _audioManager->Play(_winClip.Share(), {});
    _controller->StartExitSequence(exitTarget, danceSeconds);
}

void WorkerFacade::GoToSpawnPoint(const Engine::Vec3& point) {
    _controller->GoToSpawnPoint(point);
}

void WorkerFacade::CancelTask() {
    // The old task has to go before the order to walk home is given, or that order would be the
    // one cancelled.
    _controller->CancelTask();
    _controller->GoHomeTask(1);
}

TaskPointer WorkerFacade::GetCurrentTask() const {
    return _model->GetCurrentTask();
}

float WorkerFacade::GetLastTimeCurrentTask() const {
    return _controller->GetLastTimeCurrentTask();
}

float WorkerFacade::GetSpeed() const {
    return _movement->GetSpeed();
}

bool WorkerFacade::IsWorkerBlocked() const {
    // Without a playing handler nobody watches his way home, so he counts as not blocked.
    return _playingHandler && _playingHandler->IsWayClosed();
}

bool WorkerFacade::IsWorkerInBuilding() const {
    return GetWorkerState() == EWorkerState::InBuilding;
}

void WorkerFacade::WorkerEnter(IWorkerProviderBuilding& building) {
    _home = &building;
    _model->SetWorkerState(EWorkerState::InBuilding);
}

void WorkerFacade::WorkerExit() {
    // The building is told while the model still holds the old state. _home is kept afterwards, so
    // GetHome goes on naming the last building.
    if (_home) _home->WorkerExit(*this);
    _model->SetWorkerState(EWorkerState::Free);
    _view->SetVisibility(true);
    // Comes last, so that the controller judges by the new state and not by InBuilding.
    _controller->UpdateTouchable();
}

bool WorkerFacade::IsContainsResources() const {
    return _controller->IsContainsResources();
}

WayPoint* WorkerFacade::GetLatestWayPoint() const {
    return _movement->GetLatestWayPoint();
}

IAIMovementController& WorkerFacade::GetMovementController() const {
    return *_movement;
}

IAIViewController* WorkerFacade::GetViewController() const {
    return _view;
}

IAIAnimationController& WorkerFacade::GetAnimationController() const {
    return *_animation;
}

void WorkerFacade::OnHintShown(IHint& hint) {
    hint.SetType(UIHintType::ErrorNoPath);
}

Engine::Vec3 WorkerFacade::GetHintPosition(EHintPositionType) const {
    return GetTransform().Position() + Engine::Vec3(0, 1.8f, 0);
}

Bounds WorkerFacade::GetBounds() const {
    const auto* collider = GetCollider();
    // Stands in for one without a collider: a box of size 1 around his position.
    if (!collider) return {GetTransform().Position(), {1, 1, 1}};
    const Engine::Rect bounds = collider->GetBounds();
    // The collider is flat, so depth comes from elsewhere: a rectangle centred on (2, 3) with size
    // (1, 2), on a worker at z 5, gives centre (2, 3, 5) and size (1, 2, 1).
    return {Engine::Vec3(bounds.Center(), GetTransform().Position().z), Engine::Vec3(bounds.Size(), 1)};
}

}  // namespace Game::Level
