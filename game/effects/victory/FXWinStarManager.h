#pragma once

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "engine/scene/Component.h"
#include "engine/scene/Pool.h"
#include "engine/tween/Tween.h"
#include "game/core/Forward.h"
#include "game/level/Victory.h"
#include "game/shared/GameSignals.h"

namespace Game::Effects {

class FXWinStar final : public Engine::Component {
public:
    using Pool = Engine::Pool<FXWinStar, Engine::Vec3>;

    void Awake() override;
    void Spawned(const Engine::Vec3& position);
    // Whatever a borrower has done to it.
    void Despawned();
    Engine::RectTransform& GetRectTransform() const { return *_rectTransform; }

private:
    Engine::RectTransform* _rectTransform = nullptr;
    Engine::Vec2 _anchorMin{0, 0};
    Engine::Vec2 _anchorMax{0, 0};
};

// Where lent stars stand: above the windows.
struct LentStars {
    explicit LentStars(FXWinStar::Pool& pool) : pool(pool) {}
    FXWinStar::Pool& pool;
};

// The star of a level leaves the time bar, waits until the win window is there, and flies into it. It only
// shows.
class FXWinStarManager final : public Level::IFXWinStarManager, public Engine::IInitializable {
public:
    FXWinStarManager(FXWinStar::Pool& pool, LentStars& lentStars,
                     Managers::CameraManager::InterfaceCamera& camera, const Engine::Screen& screen,
                     Engine::SignalBus& signalBus, Engine::TweenRunner& tweens, Engine::Random& random)
        : _pool(pool),
          _lentStars(lentStars),
          _camera(camera),
          _screen(screen),
          _signalBus(signalBus),
          _tweens(tweens),
          _random(random) {}
    void Initialize() override;

    Engine::Routine Show(Engine::Vec3 startPosition, std::function<void()> startAction) override;
    // Ends when the star sets off.
    Engine::Routine Continue(Level::IWinWindow& window, std::function<void()> endAction) override;

    // Stars for others, who move them and give them back. The position is in pixels.
    FXWinStar& SpawnCustom(const Engine::Vec3& position) { return _lentStars.pool.Spawn(position); }
    void CustomDespawn(FXWinStar& star) { _lentStars.pool.Despawn(star); }

private:
    Engine::Vec3 ToScreen(const Engine::Vec3& world) const;
    Engine::Vec3 GetWaitingPoint() const;
    void OnGameStateChanged(const Managers::GameManager::GameStateChangedSignal& signal);

    FXWinStar::Pool& _pool;
    LentStars& _lentStars;
    Managers::CameraManager::InterfaceCamera& _camera;
    const Engine::Screen& _screen;
    Engine::SignalBus& _signalBus;
    Engine::TweenRunner& _tweens;
    Engine::Random& _random;
    // Null while there is none.
    FXWinStar* _star = nullptr;
    Engine::Tween _flight;
};

}  // namespace Game::Effects
