#pragma once

#include <unordered_map>

#include "engine/render/ParticleSystem.h"
#include "engine/scene/Pool.h"

namespace Game::Effects {

// A cloud of dust around a building at which is worked. One for each; every `Show` has its `Hide`.
class FXDustManager final {
public:
    using Pool = Engine::Pool<Engine::ParticleSystem>;

    explicit FXDustManager(Pool& pool) : _pool(pool) {}
    void Show(const Engine::Object& object);
    void Hide(const Engine::Object& object);

private:
    Pool& _pool;
    std::unordered_map<const Engine::Object*, Engine::ParticleSystem*> _dusts;
};

}  // namespace Game::Effects
