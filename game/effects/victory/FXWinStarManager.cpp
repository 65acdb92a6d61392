/*
 * Moves the victory star in two flights: from a world position to a waiting point on the screen,
 * and from there into the win window. Show spawns it and ends while it still flies; Continue waits
 * for the window and replaces the first flight by the second. _star is null again once the star is
 * back in the pool, be it by landing or by leaving the victory state.
 */
#include "game/effects/victory/FXWinStarManager.h"

#include "engine/render/Camera.h"
#include "engine/render/Screen.h"
#include "engine/signals/SignalBus.h"
#include "engine/tween/Sequence.h"
#include "engine/tween/TransformTweens.h"
#include "engine/tween/TweenRunner.h"
#include "engine/ui/RectTransform.h"
#include "game/core/flow/CameraManager.h"
#include "game/effects/RandomPoints.h"

namespace Game::Effects {

using Engine::Vec3;

BRENNVALE_COMPONENT(FXWinStar, Engine::Component);

void FXWinStar::Awake() {
    // The object must have a RectTransform. Its anchors are noted here, before a borrower can
    // change them.
    _rectTransform = GetObject().Find<Engine::RectTransform>();
    _anchorMin = _rectTransform->GetAnchorMin();
    _anchorMax = _rectTransform->GetAnchorMax();
}

void FXWinStar::Spawned(const Vec3& position) {
    GetTransform().SetPosition(position);
}

void FXWinStar::Despawned() {
    // Undoes the flights too, which leave a scale of 2.5 and a turn of -15, since Spawned sets
    // nothing but the position.
    _rectTransform->SetAnchors(_anchorMin, _anchorMax);
    GetTransform().SetLocalScale({1, 1});
    GetTransform().SetLocalRotation(0);
}

void FXWinStarManager::Initialize() {
    _signalBus.Subscribe<Managers::GameManager::GameStateChangedSignal>(
        this, &FXWinStarManager::OnGameStateChanged);
}

Vec3 FXWinStarManager::ToScreen(const Vec3& world) const {
    return Vec3(_camera.GetView().GetViewCamera().ToScreen(world), 0);
}

Vec3 FXWinStarManager::GetWaitingPoint() const {
    // On a screen of 1920 by 1080 this is (384, 324).
    return {0.2f * _screen.size.x, 0.3f * _screen.size.y, 0};
}

Engine::Routine FXWinStarManager::Show(Vec3 startPosition, std::function<void()> startAction) {
    const auto start = ToScreen(startPosition);
    const auto wait = GetWaitingPoint();
    _star = &_pool.Spawn(start);
    startAction();
    auto& place = _star->GetTransform();
    Engine::Sequence flight(_star->GetLifetime().GetToken());
    flight.Append(MoveAlong(place, {(start + wait) * 0.5f + Vec3(0, -10, 0), wait}, 0.9))
        .Insert(0.2, ScaleTo(place, 3.0f, 0.7));
    _flight = _tweens.Play(flight);
    // Shorter than the flight of 0.9 s, so the caller goes on while the star is in the air.
    co_await Engine::Seconds(0.12);
}

Engine::Routine FXWinStarManager::Continue(Level::IWinWindow& window, std::function<void()> endAction) {
    co_await Engine::Until([&window] { return window.IsShowing(); });
    co_await Engine::Seconds(0.1);
    // The victory may have been left during the waits.
    if (!_star) co_return;
    // It may still be on its way to where it waits.
    _flight.Kill();
    const auto end = ToScreen(window.GetStarPosition());
    const auto bend = (GetWaitingPoint() + end) * 0.5f + Vec3(0, 2, 0) + RandomInCircle(_random) * 10.0f;
    auto& place = _star->GetTransform();
    Engine::Sequence flight(_star->GetLifetime().GetToken());
    flight.Append(MoveAlong(place, {bend, end}, 0.8))
        .Insert(0, ScaleTo(place, 2.5f, 0.6))
        .Insert(0.2, RotateTo(place, -15, 0.3));
    _flight = _tweens.Play(flight.OnComplete([this, &window, endAction = std::move(endAction)] {
        endAction();
        window.EnableStar();
        // Cleared in the same step, so that a later change of state does not despawn the star
        // twice.
        _pool.Despawn(*std::exchange(_star, nullptr));
    }));
}

void FXWinStarManager::OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal) {
    if (signal.OldGameState != Managers::GameManager::GameState::Victory) return;
    // Stopped first, as the flight still moves the star and its completion would use it.
    _flight.Kill();
    if (_star) _pool.Despawn(*std::exchange(_star, nullptr));
}

}  // namespace Game::Effects
