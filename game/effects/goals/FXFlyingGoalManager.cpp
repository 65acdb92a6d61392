/*
 * Sends an icon from a map position to the middle of the level and on to the goal's counter, with
 * a sound at each stage. DropGoal builds the tween and stores it in `_flying`; Land returns the
 * icon to the pool, runs the callback and clears the entry. Pauses act on the tweens in that map,
 * and IsInProgress is true while it has entries.
 */
#include "game/effects/goals/FXFlyingGoalManager.h"

#include "engine/signals/SignalBus.h"
#include "engine/tween/Sequence.h"
#include "engine/tween/TransformTweens.h"
#include "engine/tween/TweenRunner.h"
#include "engine/ui/UiImage.h"
#include "game/core/audio/UIAudioSignals.h"
#include "game/effects/RandomPoints.h"
#include "game/level/Bars.h"
#include "game/level/IUIIconLocator.h"

namespace Game::Effects {

using Engine::Vec3;
using Managers::AudioManager::EUIAudioClip;
using Managers::AudioManager::UIAudioPlaySignal;

BRENNVALE_COMPONENT(FXFlyingGoal, Engine::Component);

void FXFlyingGoal::Spawned(const Vec3& position, const std::string& goalIcon) {
    GetTransform().SetPosition(position);
    GetTransform().SetLocalScale({1, 1});
    auto* image = GetObject().FindInChildren<Engine::UiImage>(true);
    // What has no picture is not seen.
    image->SetEnabled(false);
    // The image is enabled only when a sprite arrives; null leaves it hidden. The token ties the
    // request to this component's lifetime, since the lambda holds a raw pointer to the image.
    _iconLocator->GetGoalIconAsync(goalIcon + "_flying", GetLifetime().GetToken(), [image](auto sprite) {
        image->SetEnabled(sprite != nullptr);
        image->SetSprite(std::move(sprite));
    });
}

void FXFlyingGoalManager::Initialize() {
    _signalBus.Subscribe<Managers::GameManager::GamePauseChangedSignal>(this,
                                                                        &FXFlyingGoalManager::OnPauseChanged);
}

void FXFlyingGoalManager::DropGoal(const Vec3& position, const std::string& goalId,
                                   std::function<void()> callback) {
    // The bend points below halve one end only, which gives a midpoint because the middle is the
    // origin: position (4, 2) gives (2, 1), before the random offset.
    const Vec3 middle{0, 0, 0};
    const auto counter = _goalDisplay.GetGoalIconPosition(goalId);
    auto& goal = _pool.Spawn(position, _goalDisplay.GetGoalIcon(goalId));
    auto& place = goal.GetTransform();
    auto sound = [this](EUIAudioClip clip) {
        return [this, clip] { _signalBus.Fire(UIAudioPlaySignal{clip}); };
    };

    // The moves last 0.5, 0.2 and 0.5 s, 1.2 s in all. The 0.2 s move leads to where the icon
    // already is, so it is a rest in the middle. The scalings start at 0 and 0.6 s and end
    // together with the flight.
    Engine::Sequence flight(goal.GetLifetime().GetToken());
    flight.AppendCallback(sound(EUIAudioClip::GoalFlying))
        .Append(MoveAlong(place, {position * 0.5f + RandomInSphere(_random) * 2.0f, middle}, 0.5))
        .AppendCallback(sound(EUIAudioClip::GoalInCenter))
        .Append(MoveTo(place, middle, 0.2))
        .Append(MoveAlong(place, {counter * 0.5f + RandomInSphere(_random) * 2.0f, counter}, 0.5))
        .Insert(0, ScaleTo(place, 3.0f, 0.6))
        .Insert(0.6, ScaleTo(place, 2.0f, 0.6));
    flight.OnComplete([this, &goal, callback = std::move(callback)] { Land(goal, callback); });
    _flying[&goal] = _tweens.Play(flight);
}

// It counts as flying until the callback is through.
void FXFlyingGoalManager::Land(FXFlyingGoal& goal, const std::function<void()>& callback) {
    _signalBus.Fire(UIAudioPlaySignal{EUIAudioClip::GoalCompleted});
    // Kept for the comparison below: once despawned, the icon can be spawned again by a DropGoal
    // inside the callback, which puts another tween in this entry.
    auto flight = _flying[&goal];
    _pool.Despawn(goal);
    if (callback) callback();
    // The callback may have sent the same icon off again.
    if (_flying[&goal] == flight) _flying.erase(&goal);
}

void FXFlyingGoalManager::OnPauseChanged(const Managers::GameManager::GamePauseChangedSignal& signal) {
    for (auto& [goal, flight] : _flying) flight.SetPaused(signal.Flag);
}

}  // namespace Game::Effects
