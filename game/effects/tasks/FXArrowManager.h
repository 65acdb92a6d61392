#pragma once

#include "engine/Forward.h"
#include "engine/scene/Pool.h"
#include "engine/ui/UiImage.h"

namespace Game::Effects {

// An arrow that hops twice where the player should look.
class FXArrowManager final {
public:
    using Pool = Engine::Pool<Engine::UiImage>;

    FXArrowManager(Pool& pool, Engine::TweenRunner& tweens) : _pool(pool), _tweens(tweens) {}
    void Show(const Engine::Vec3& position);

private:
    Pool& _pool;
    Engine::TweenRunner& _tweens;
};

}  // namespace Game::Effects
