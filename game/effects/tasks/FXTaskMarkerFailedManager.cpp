/*
 * Puts a sprite over a task target when creating a task on it fails, and fades it out again. The
 * failure signals lead through one template handler to Show; a marker then leaves through Hide,
 * either from Tick when its time is up or from OnTaskCreated when a task on the same target
 * succeeds. Shown markers sit in _markers until their fade begins.
 */
#include "game/effects/tasks/FXTaskMarkerFailedManager.h"

#include <algorithm>

#include "engine/signals/SignalBus.h"
#include "engine/time/Clock.h"
#include "engine/tween/ComponentTweens.h"
#include "engine/tween/TweenRunner.h"
#include "game/level/PlayerFeedback.h"

namespace Game::Effects {

namespace {

constexpr float secondsShown = 1;
constexpr double secondsOfFade = 0.3;

}  // namespace

template <class Signal>
void FXTaskMarkerFailedManager::OnFailed(const Signal& signal) {
    Show(signal.TaskTarget);
}

void FXTaskMarkerFailedManager::Initialize() {
    using Self = FXTaskMarkerFailedManager;
    using namespace Level;
    _signalBus.Subscribe<TaskCreationFailedNotEnoughFreeWorkersSignal>(
        this, &Self::OnFailed<TaskCreationFailedNotEnoughFreeWorkersSignal>);
    _signalBus.Subscribe<TaskCreationFailedNotEnoughResourcesSignal>(
        this, &Self::OnFailed<TaskCreationFailedNotEnoughResourcesSignal>);
    _signalBus.Subscribe<TaskCreationFailedNotEnoughWorkersSignal>(
        this, &Self::OnFailed<TaskCreationFailedNotEnoughWorkersSignal>);
    _signalBus.Subscribe<TaskCreationFailedPathBlockedSignal>(
        this, &Self::OnFailed<TaskCreationFailedPathBlockedSignal>);
    _signalBus.Subscribe<TaskCreatedSignal>(this, &Self::OnTaskCreated);
}

// At most one goes a frame.
void FXTaskMarkerFailedManager::Tick() {
    for (auto& marker : _markers) marker.timeout -= _clock.DeltaTime();
    // The timeout has to fall below zero: with frames of 0.25 s it goes 0.75, 0.5, 0.25, 0, -0.25,
    // so the marker leaves on the fifth Tick.
    auto expired = std::ranges::find_if(_markers, [](auto& marker) { return marker.timeout < 0; });
    if (expired != _markers.end()) Hide(expired);
}

FXTaskMarkerFailedManager::Markers::iterator FXTaskMarkerFailedManager::Find(
    const Level::ITaskTarget* target) {
    return std::ranges::find_if(_markers, [&](auto& marker) { return IsSameObject(marker.target, target); });
}

void FXTaskMarkerFailedManager::Show(Level::ITaskTarget& target) {
    // A repeated failure neither adds a sprite nor restarts the second.
    if (Find(&target) != _markers.end()) return;
    auto& sprite = _pool.Spawn();
    // A reused sprite still has the alpha of 0 from its last fade.
    sprite.SetColor({1, 1, 1, 1});
    auto* place = target.GetObject().Find<Level::ITaskMarkerPositionProvider>();
    sprite.GetTransform().SetPosition(place ? place->GetTaskMarkerPosition()
                                            : target.GetObject().GetTransform().Position());
    _markers.push_back({Engine::Weak<Level::ITaskTarget>(target), &sprite, secondsShown});
}

void FXTaskMarkerFailedManager::Hide(Markers::iterator marker) {
    // Taken before erase, which invalidates the iterator. The entry goes before the fade ends, so
    // a new failure in these 0.3 s gets a sprite of its own.
    auto& sprite = *marker->sprite;
    _markers.erase(marker);
    _tweens.Play(FadeTo(sprite, 0, secondsOfFade).OnComplete([this, &sprite] { _pool.Despawn(sprite); }));
}

void FXTaskMarkerFailedManager::OnTaskCreated(const Level::TaskCreatedSignal& signal) {
    auto marker = Find(signal.Task->GetTarget());
    if (marker != _markers.end()) Hide(marker);
}

}  // namespace Game::Effects
