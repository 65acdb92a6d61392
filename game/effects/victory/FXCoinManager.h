#pragma once

#include <vector>

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "engine/scene/Component.h"
#include "engine/scene/Pool.h"
#include "engine/tween/Tween.h"
#include "game/core/Forward.h"
#include "game/level/Victory.h"
#include "game/shared/GameSignals.h"

namespace Game::Effects {

// The coins and the star of a victory are alike: over everything, in pixels of the screen.
class FXCoin final : public Engine::Component {
public:
    using Pool = Engine::Pool<FXCoin, Engine::Vec3>;
    void Spawned(const Engine::Vec3& position);
};

// Coins that wait in the air until the win window is there, and then drop into its purse. They only show: the
// wallet has them already. Nothing of it stays when the victory is left.
class FXCoinManager final : public Level::IFXCoinManager, public Engine::IInitializable {
public:
    FXCoinManager(FXCoin::Pool& pool, Managers::CameraManager::InterfaceCamera& camera,
                  const Engine::Screen& screen, Engine::SignalBus& signalBus, Engine::TweenRunner& tweens,
                  Engine::Random& random)
        : _pool(pool),
          _camera(camera),
          _screen(screen),
          _signalBus(signalBus),
          _tweens(tweens),
          _random(random) {}
    void Initialize() override;

    Engine::Routine Show(Engine::Vec3 startPosition, int count, std::function<void()> endAction,
                         std::function<void()> startAction) override;
    Engine::Routine Continue(Level::IWinWindow& window, std::function<void()> endAction) override;

private:
    void Throw(const Engine::Vec3& start, double seconds, const std::function<void()>& endAction);
    void Collect(FXCoin& coin, double delay, Level::IWinWindow& window,
                 const std::function<void()>& endAction);
    Engine::Vec3 GetWaitingPoint() const;
    bool IsFlying() const;
    void OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal);

    FXCoin::Pool& _pool;
    Managers::CameraManager::InterfaceCamera& _camera;
    const Engine::Screen& _screen;
    Engine::SignalBus& _signalBus;
    Engine::TweenRunner& _tweens;
    Engine::Random& _random;
    // In the order in which they were thrown.
    std::vector<FXCoin*> _coins;
    std::vector<Engine::Tween> _flights;
};

}  // namespace Game::Effects
