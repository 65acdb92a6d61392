/*
 * Declares the manager that pairs each lit slot with an effect borrowed from a pool, so that Hide
 * can find the right one.
 */
#pragma once

#include <unordered_map>

#include "engine/render/ParticleSystem.h"
#include "engine/scene/Pool.h"
#include "game/level/Effects.h"

namespace Game::Effects {

// Lights up the slot of a chosen bonus.
class FXBonusSlotManager final : public Level::IFXBonusSlotManager {
public:
    using Pool = Engine::Pool<Engine::ParticleSystem>;

    explicit FXBonusSlotManager(Pool& pool) : _pool(pool) {}
    void Show(const Engine::Object& slot) override;
    void Hide(const Engine::Object& slot) override;

private:
    Pool& _pool;
    // The slot's address serves only as a key. The effects belong to the pool, and an entry lasts
    // until Hide is called for that slot.
    std::unordered_map<const Engine::Object*, Engine::ParticleSystem*> _effects;
};

}  // namespace Game::Effects
