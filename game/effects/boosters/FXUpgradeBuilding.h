#pragma once

#include "engine/scene/Object.h"
#include "game/effects/resources/FXDropResourcesManager.h"

namespace Game::Effects {

class FXDustManager;

// A hammer flies to a building; there it is built in a cloud of dust, with a bar over it, and then it is
// better.
class FXUpgradeBuilding final : public Level::IFXUpgradeBuilding {
public:
    FXUpgradeBuilding(FXDroppableResource::Pool& pool, Engine::SignalBus& signalBus, FXDustManager& dust,
                      Engine::TweenRunner& tweens, Engine::Random& random)
        : _pool(pool), _signalBus(signalBus), _dust(dust), _tweens(tweens), _random(random) {}
    Engine::Routine Show(Level::IBoosterProvider& building, std::function<void()> callback) override;

private:
    Engine::Tween FlyTo(const Engine::Vec3& position);

    FXDroppableResource::Pool& _pool;
    Engine::SignalBus& _signalBus;
    FXDustManager& _dust;
    Engine::TweenRunner& _tweens;
    Engine::Random& _random;
};

}  // namespace Game::Effects
