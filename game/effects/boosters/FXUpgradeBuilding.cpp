/*
 * Plays a building's upgrade as one coroutine: an icon flies to it, then dust, a task signal and a
 * series of hops run together, and the callback comes last. The Running and Finished signals carry
 * the same task. The dust manager throws on a second cloud for one object, so two shows must not
 * overlap on the same building.
 */
#include "game/effects/boosters/FXUpgradeBuilding.h"

#include "engine/signals/SignalBus.h"
#include "engine/tween/Sequence.h"
#include "engine/tween/TransformTweens.h"
#include "engine/tween/TweenRunner.h"
#include "game/effects/RandomPoints.h"
#include "game/effects/boosters/FXDustManager.h"
#include "game/level/Bars.h"
#include "game/level/IBuilding.h"
#include "game/level/IStateController.h"

namespace Game::Effects {

using Engine::Vec3;

namespace {

constexpr float secondsOfWork = 2;
constexpr int hops = 4;

// Passes over a building that has no state controller or whose current state takes no such notice.
void Hop(const Engine::Object& building) {
    auto* controller = building.Find<Level::IStateController>();
    auto* state =
        controller ? dynamic_cast<Level::IPlayerNotifyController*>(controller->GetCurrentState()) : nullptr;
    if (state) state->NotifyStartTask();
}

}  // namespace

Engine::Tween FXUpgradeBuilding::FlyTo(const Vec3& position) {
    auto& icon = _pool.Spawn({0, 0, 0}, {}, FXDroppableResource::EType::Named);
    icon.ShowIcon("Build");
    auto& place = icon.GetTransform();
    Engine::Sequence flight(icon.GetLifetime().GetToken());
    // One second of growing and shrinking, then one of flight. Half of `position` is the midpoint
    // of the way because the icon starts at the origin.
    flight.Append(ScaleTo(place, 5.0f, 0.5))
        .Append(ScaleTo(place, 1.0f, 0.5))
        .Append(MoveAlong(place, {position * 0.5f + RandomInSphere(_random) * 3.0f, position}, 1));
    return _tweens.Play(flight.OnComplete([this, &icon] { _pool.Despawn(icon); }));
}

Engine::Routine FXUpgradeBuilding::Show(Level::IBoosterProvider& building, std::function<void()> callback) {
    auto* target = dynamic_cast<Level::ITaskTarget*>(&building);
    // What is no task target gets no show, but the callback still runs so that the caller can go
    // on.
    if (!target) co_return callback();
    auto& object = target->GetObject();
    // Only the bar over the building knows of it.
    const Level::Task task(*target, {Level::ResourceStack{}}, secondsOfWork, false, Level::ETaskType::Sync);
    co_await FlyTo(object.GetTransform().Position());
    _signalBus.TryFire(Level::FXUpgradeBuildingSignal{task, Level::ETaskStatus::Running});
    _dust.Show(object);
    for (int i = 0; i < hops; ++i) {
        Hop(object);
        // 2 s over 4 hops makes 0.5 s each, so the hops fill the time given to the task.
        co_await Engine::Seconds(secondsOfWork / hops);
    }
    _dust.Hide(object);
    _signalBus.TryFire(Level::FXUpgradeBuildingSignal{task, Level::ETaskStatus::Finished});
    callback();
}

}  // namespace Game::Effects
