/*
 * Throws coins from a world position to a waiting point on the screen, then sends them on into the
 * win window. Show spawns them one by one through Throw; Continue waits for the window and gives
 * each coin its last flight through Collect, which returns it to the pool on landing. _coins holds
 * the coins that are out and _flights their tweens, and leaving the victory state stops and
 * empties both.
 */
#include "game/effects/victory/FXCoinManager.h"

#include <algorithm>

#include "engine/render/Camera.h"
#include "engine/render/Screen.h"
#include "engine/signals/SignalBus.h"
#include "engine/tween/Sequence.h"
#include "engine/tween/TransformTweens.h"
#include "engine/tween/TweenRunner.h"
#include "game/core/flow/CameraManager.h"
#include "game/effects/RandomPoints.h"

namespace Game::Effects {

using Engine::Vec3;

BRENNVALE_COMPONENT(FXCoin, Engine::Component);

void FXCoin::Spawned(const Vec3& position) {
    GetTransform().SetPosition(position);
    // A reused coin still has the scale of its last flight, up to 3.
    GetTransform().SetLocalScale({1, 1});
}

void FXCoinManager::Initialize() {
    _signalBus.Subscribe<Managers::GameManager::GameStateChangedSignal>(this,
                                                                        &FXCoinManager::OnGameStateChanged);
}

Vec3 FXCoinManager::GetWaitingPoint() const {
    return {0.2f * _screen.size.x, 0.7f * _screen.size.y, 0};
}

bool FXCoinManager::IsFlying() const {
    return std::ranges::any_of(_flights, &Engine::Tween::IsRunning);
}

Engine::Routine FXCoinManager::Show(Vec3 startPosition, int count, std::function<void()> endAction,
                                    std::function<void()> startAction) {
    const Vec3 start(_camera.GetView().GetViewCamera().ToScreen(startPosition), 0);
    for (int i = 0; i < count; ++i) {
        if (startAction) startAction();
        // Coin i lands 0.8 + 0.22 * i seconds after the first throw: at 0.8, 1.02, 1.24 and so on.
        Throw(start, 0.8 + 0.1 * i, endAction);
        co_await Engine::Seconds(0.12);
    }
}

void FXCoinManager::Throw(const Vec3& start, double seconds, const std::function<void()>& endAction) {
    auto& coin = _pool.Spawn(start);
    auto& place = coin.GetTransform();
    const auto wait = GetWaitingPoint();
    // Bend and end share the offset, so the coins wait spread out and not in one spot.
    const auto offset = RandomInCircle(_random) * 10.0f;
    Engine::Sequence flight(coin.GetLifetime().GetToken());
    flight.Append(MoveAlong(place, {(start + wait) * 0.5f + Vec3(0, 2, 0) + offset, wait + offset}, seconds))
        .Insert(0.2, ScaleTo(place, 3.0f, 0.5));
    _coins.push_back(&coin);
    _flights.push_back(_tweens.Play(flight.OnComplete(endAction)));
}

Engine::Routine FXCoinManager::Continue(Level::IWinWindow& window, std::function<void()> endAction) {
    co_await Engine::Until([&window] { return window.IsShowing(); });
    co_await Engine::Seconds(0.1);
    double delay = 0;
    // Keep this loop free of co_await: a landing erases from _coins and would break the iteration.
    for (auto* coin : _coins) {
        Collect(*coin, delay, window, endAction);
        delay += 0.05;
    }
    // Throws still in the air count too, as both kinds of flight are in _flights. Once the victory
    // is left the list is empty, which ends the wait.
    co_await Engine::Until([this] { return !IsFlying(); });
    _flights.clear();
}

void FXCoinManager::Collect(FXCoin& coin, double delay, Level::IWinWindow& window,
                            const std::function<void()>& endAction) {
    auto& place = coin.GetTransform();
    const Vec3 purse(_camera.GetView().GetViewCamera().ToScreen(window.GetCoinsPosition()), 0);
    const auto bend = (GetWaitingPoint() + purse) * 0.5f + Vec3(0, 2, 0) + RandomInCircle(_random) * 10.0f;
    Engine::Sequence flight(coin.GetLifetime().GetToken());
    // Only the move waits for the delay, the scaling starts at once. The third coin waits 0.1 s
    // and arrives at 0.9.
    flight.AppendInterval(delay)
        .Append(MoveAlong(place, {bend, purse}, 0.8))
        .Insert(0, ScaleTo(place, 2.5f, 0.8));
    _flights.push_back(_tweens.Play(flight.OnComplete([this, &coin, &window, endAction] {
        if (endAction) endAction();
        _pool.Despawn(coin);
        std::erase(_coins, &coin);
        window.IncreaseCoins();
    })));
}

void FXCoinManager::OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal) {
    if (signal.OldGameState != Managers::GameManager::GameState::Victory) return;
    // Flights stop before their coins go back, since a landing would despawn its coin a second
    // time.
    for (auto& flight : std::exchange(_flights, {})) flight.Kill();
    for (auto* coin : std::exchange(_coins, {})) _pool.Despawn(*coin);
}

}  // namespace Game::Effects
