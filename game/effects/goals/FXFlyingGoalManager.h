#pragma once

#include <string>
#include <unordered_map>

#include "engine/Forward.h"
#include "engine/container/Hooks.h"
#include "engine/scene/Component.h"
#include "engine/scene/Pool.h"
#include "engine/tween/Tween.h"
#include "game/level/Effects.h"
#include "game/level/Forward.h"
#include "game/shared/GameSignals.h"

namespace Game::Effects {

class FXFlyingGoal final : public Engine::Component {
public:
    using Pool = Engine::Pool<FXFlyingGoal, Engine::Vec3, std::string>;

    void Construct(UI::IUIIconLocator& iconLocator) { _iconLocator = &iconLocator; }
    void Spawned(const Engine::Vec3& position, const std::string& goalIcon);

private:
    UI::IUIIconLocator* _iconLocator = nullptr;
};

// What a map object delivers for a goal shows itself in the middle of the level and goes on to the goal's
// counter. The goal has counted it already; the victory waits until all have landed.
class FXFlyingGoalManager final : public Level::IFXFlyingGoalManager, public Engine::IInitializable {
public:
    FXFlyingGoalManager(Level::IGoalDisplay& goalDisplay, FXFlyingGoal::Pool& pool,
                        Engine::SignalBus& signalBus, Engine::TweenRunner& tweens, Engine::Random& random)
        : _goalDisplay(goalDisplay), _pool(pool), _signalBus(signalBus), _tweens(tweens), _random(random) {}
    void Initialize() override;

    void DropGoal(const Engine::Vec3& position, const std::string& goalId,
                  std::function<void()> callback) override;
    bool IsInProgress() const override { return !_flying.empty(); }

private:
    void Land(FXFlyingGoal& goal, const std::function<void()>& callback);
    void OnPauseChanged(const Managers::GameManager::GamePauseChangedSignal& signal);

    Level::IGoalDisplay& _goalDisplay;
    FXFlyingGoal::Pool& _pool;
    Engine::SignalBus& _signalBus;
    Engine::TweenRunner& _tweens;
    Engine::Random& _random;
    std::unordered_map<FXFlyingGoal*, Engine::Tween> _flying;
};

}  // namespace Game::Effects
